/*
 * Loads and unloads the entities of offers and their conditions as static data comes and goes, and
 * answers which offers may be sold now. Inject resolves the services and starts listening;
 * Initialize must follow it, because the panel manager is given the action service. The queries
 * keep no list of their own: they resolve the offers anew and filter them through IsPurchasable.
 */
using Vantor.Implementation.Offers;

namespace Nerith.Offers;

public class OfferService : IOfferService
{
    IStartup _startup;
    IActionService? _actionService;
    ActionListeners? listeners;
    IEntityResolver _entityResolver;
    IEntityLoaderService _entityLoaderService;
    IEventSchedulerQvNetService _eventSchedulerService;
    OfferPanelManager? _offerPanelManager;

    public void Inject(IResolver resolver)
    {
        _startup = resolver.Resolve<IStartup>();
        _entityResolver = resolver.Resolve<IEntityResolver>();
        _actionService = resolver.Resolve<IActionService>();
        _entityLoaderService = resolver.Resolve<IEntityLoaderService>();
        _eventSchedulerService = resolver.Resolve<IEventSchedulerQvNetService>();
        listeners = new ActionListeners(_actionService)
            .On<StaticDataAddedAction>(OnStaticDataAdded)
            .On<StaticDataRemovedAction>(OnStaticDataRemoved);
    }

    public void Initialize(Action<IService>? onInitialized = null) => _offerPanelManager = new(this, _actionService!, _startup);

    public void Cleanup()
    {
        // The listeners stop first, as their handlers use the resolver and the loader that are set
        // to null below.
        listeners?.Stop();
        _offerPanelManager?.Cleanup();
        _offerPanelManager = null;
        _actionService = null;
        _entityResolver = null!;
        _entityLoaderService = null!;
        _startup = null!;
    }

    protected virtual void OnStaticDataAdded(StaticDataAddedAction action)
    {
        // Conditions are loaded before the offers that come with them. Offers that were already
        // there look for their condition again, since it may have just arrived.
        if (_entityLoaderService.LoadEntities<IOfferCondition, IOfferConditionData>(action.GetIds<IOfferConditionData>()).Length > 0)
            foreach (var offer in GetAllOffers()) offer.FindCondition();
        _entityLoaderService.LoadEntities<IOffer, IOfferData>(action.GetIds<IOfferData>());
    }

    protected virtual void OnStaticDataRemoved(StaticDataRemovedAction action)
    {
        // The reverse of loading: offers go before the conditions that they refer to.
        Unload<IOffer>(action.GetIds<IOfferData>());
        Unload<IOfferCondition>(action.GetIds<IOfferConditionData>());
    }

    /// <summary>
    /// OfType skips null entries, so an id without an entity is passed over.
    /// </summary>
    void Unload<T>(string[] ids) where T : class, IEntity => _entityLoaderService.UnloadEntities(_entityResolver.ResolveAll<T>(ids).OfType<T>().ToArray());

    public IOffer[] GetAllOffers() => _entityResolver.ResolveAll<IOffer>();
    public IEnumerable<IOffer> GetPurchasableOffersForCurrentContent() => GetAllOffers().Where(this.IsPurchasable);

    public IOffer[] GetPurchasableOffersForContentOrderedByTriggerTime() =>
        [.. GetPurchasableOffersForCurrentContent().OrderByDescending(offer => offer.TriggerTime)];

    /// <summary>
    /// FindAll keeps the order, so the latest trigger time still comes first.
    /// </summary>
    public IOffer[] GetUnShownPurchasableOffersForContentOrderedByTriggerTime() =>
        Array.FindAll(GetPurchasableOffersForContentOrderedByTriggerTime(), offer => !offer.OfferSavedData.Shown);

    /// <summary>
    /// Outside an event each offer passes. In an event without settings the chain yields null, and
    /// null == true is false, so nothing is sold.
    /// </summary>
    public bool IsOfferAvailableForContent(string offerId) =>
        !_eventSchedulerService.InEvent || _eventSchedulerService.ScheduledEventSettings?.eventSettingsData.OffersAvailable.Contains(offerId) == true;

    /// <summary>
    /// An offer that isn't timed passes at once; a timed one depends on the stage. Null throws, as
    /// it is an error of the caller and not an offer that can't be sold.
    /// </summary>
    public bool IsOfferAvailableForStage(IOffer offer) => offer is null
        ? throw new ArgumentNullException(nameof(offer), "The offer parameter cannot be null.")
        : !offer.IsTimedOffer || Utils.Stage.HasReachedBundleDownloadStage();
}
