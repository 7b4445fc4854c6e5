/*
 * Fills a fixed row of keys with the offers that the offer service returns as purchasable. Inject
 * resolves the services and hooks Refresh to loads, purchases and triggered offers, and Refresh
 * hands the offers to the OfferAreaItem keys in the service's order. The panel events hide the
 * whole area while a tab screen of the footer is open and bring it back afterwards. HandleDestroy
 * undoes both kinds of subscription.
 */
using Engine.Core;

namespace Nerith.Offers;

/// <summary>The keys over the world by which the offers that are on sale can be opened again, the latest first.</summary>
public class OfferArea : Component, IInjectable
{
    [Data] OfferAreaItem[] items = [];

    IOfferService _offerService;
    IActionService _actionService;
    ITimerService _timerService;
    IEventSchedulerQvNetService _eventSchedulerService;
    ActionListeners? listeners;

    public void Inject(IResolver resolver)
    {
        // A reset of the game injects the area again.
        StopListening();
        _offerService = resolver.Resolve<IOfferService>();
        _actionService = resolver.Resolve<IActionService>();
        _timerService = resolver.Resolve<ITimerService>();
        _eventSchedulerService = resolver.Resolve<IEventSchedulerQvNetService>();
        listeners?.Stop();
        listeners = new ActionListeners(_actionService)
            .On<AsyncLoadCompleteAction>(_ => Refresh(), resolver.Resolve<IStartup>(), priority: 0)
            .On<GameCurrencyOfferPurchaseStateAction>(_ => Refresh())
            .On<IapItemPurchasedAction>(_ => Refresh())
            .On<OfferTriggeredAction>(_ => Refresh());
        PurchaseManager.OnPurchaseManagerInitialized += Refresh;
        PanelManager.onPanelShown += OnPanelShown;
        PanelManager.onPanelHidden += OnPanelHidden;
    }

    protected override void HandleDestroy()
    {
        listeners?.Stop();
        StopListening();
    }

    /// <summary>
    /// The panel and purchase events are reached through their types and not through this object,
    /// so they would go on calling a destroyed area. Removing a handler that was never added does
    /// nothing, which is why Inject can call this the first time too.
    /// </summary>
    void StopListening()
    {
        PurchaseManager.OnPurchaseManagerInitialized -= Refresh;
        PanelManager.onPanelShown -= OnPanelShown;
        PanelManager.onPanelHidden -= OnPanelHidden;
    }

    void OnPanelShown(IPanel panel)
    {
        if (FooterPanel.IsTabScreen(panel)) Object.SetActive(false);
    }

    void OnPanelHidden(IPanel panel)
    {
        // When one tab screen replaces another, the first may be hidden while the second is
        // already active; the area then stays hidden.
        if (!FooterPanel.IsTabScreen(panel) || PanelManager.Instance!.GetActivePanels().Exists(FooterPanel.IsTabScreen)) return;
        // Comes before Refresh, because a key starts its countdown only while it is active in the
        // scene.
        Object.SetActive(true);
        // The keys stopped counting while they were out of sight.
        Refresh();
    }

    public void Refresh()
    {
        var offers = _offerService.GetPurchasableOffersForContentOrderedByTriggerTime();
        foreach (var (i, item) in items.Index())
        {
            // With three keys and five offers the first three are shown; with one offer the second
            // and third keys are switched off. A key is switched on before Configure, which would
            // otherwise not start its countdown.
            item.Object.SetActive(i < offers.Length);
            if (i < offers.Length) item.Configure(offers[i], _actionService, _timerService, _eventSchedulerService);
        }
    }
}
