using System.Collections;
using Engine.Core;
using Vantor.Implementation;

namespace Nerith.Offers;

/// <summary>Opens the panels of offers one after another, never over another panel or during a load.</summary>
public class OfferPanelManager
{
    readonly IOfferService _offerService;
    readonly ActionListeners listeners;
    Queue<IOffer> _availableOffers = [];
    bool _isLoadingPhase;
    Routine? _panelRoutine;

    public OfferPanelManager(IOfferService offerService, IActionService actionService, IStartup startup)
    {
        _offerService = offerService;
        PanelManager.onPanelHidden += OnPanelHidden;
        PurchaseManager.OnPurchaseManagerInitialized += OnShopOpened;
        listeners = new ActionListeners(actionService)
            .On<PreClearContentAction>(_ => _isLoadingPhase = true)
            .On<AdvanceStageStateAction>(_ => _isLoadingPhase = true)
            // Comes after the conditions that a load meets.
            .On<AsyncLoadCompleteAction>(OnAsyncLoadComplete, startup, priority: 0)
            .On<OfferTriggeredAction>(action => TryAndShowOfferPanel(action.Offer))
            .On<OfferPanelRequestAction>(action => TryAndShowOfferPanel(action.Offer));
    }

    public void Cleanup()
    {
        PanelManager.onPanelHidden -= OnPanelHidden;
        PurchaseManager.OnPurchaseManagerInitialized -= OnShopOpened;
        listeners.Stop();
        ClearQueue();
    }

    void OnAsyncLoadComplete(AsyncLoadCompleteAction action)
    {
        _isLoadingPhase = false;
        ClearQueue();
        QueueUnshownOffers();
    }

    /// <summary>The shop answers a moment after the first load, and until then no offer for money is available.</summary>
    void OnShopOpened() => QueueUnshownOffers();

    void QueueUnshownOffers() => TryAndShowOfferPanelMultiple(_offerService.GetUnShownPurchasableOffersForContentOrderedByTriggerTime());

    /// <summary>After these panels the player is between two things. One who leaves the store or the settings is not stopped, and a story has the last word.</summary>
    void OnPanelHidden(IPanel panel)
    {
        if (panel is GoalCompletePanel or CurrencyObtainedPanel or NewSimulationPanel or RewardsPanel or DebugPanel
            or TimeSkipCompletedPanel or CharacterCollectionSectionedPanel or GoalTypePanel or OfferPurchaseConfirmationPanel or EpisodeXXStartedPanel
            or IAPOfferPanel or GameCurrencyOfferPanel)
            TryShowNextAvailableOffer();
    }

    public bool TryAddToQueue(IOffer offer)
    {
        if (!_offerService.IsPurchasable(offer)) return false;
        _availableOffers.Enqueue(offer);
        return true;
    }

    public void TryAndShowOfferPanel(IOffer offer)
    {
        if (TryAddToQueue(offer)) TryShowNextAvailableOffer();
    }

    public void TryAndShowOfferPanelMultiple(IEnumerable<IOffer> offers)
    {
        foreach (var offer in offers) TryAddToQueue(offer);
        TryShowNextAvailableOffer();
    }

    public void TryShowNextAvailableOffer()
    {
        if (_availableOffers.TryPeek(out var head)) TryShowOfferPanel(head);
    }

    /// <summary>Removes all entries of the offer: one that was waiting when its key was pressed still shows only once.</summary>
    public void DequeueOffer(IOffer offer) => _availableOffers = new(_availableOffers.Where(other => other != offer));

    public void ClearQueue()
    {
        _availableOffers.Clear();
        _panelRoutine?.Stop();
        _panelRoutine = null;
    }

    public void TryShowOfferPanel(IOffer offer)
    {
        if (_panelRoutine is null && !_isLoadingPhase) _panelRoutine = CoroutineHelper.Instance?.StartRoutine(ShowAtEndOfFrame(offer));
    }

    IEnumerator ShowAtEndOfFrame(IOffer offer)
    {
        do yield return Wait.EndOfFrame;
        while (WorldFocus.IsAnyRunning);
        _panelRoutine = null;
        if (_isLoadingPhase || PanelManager.Instance is not { } panels || !FreeMoment.IsPlayerFree) yield break;
        DequeueOffer(offer);
        // The offer may have ended while it waited.
        if (!_offerService.IsPurchasable(offer)) TryShowNextAvailableOffer();
        else if (offer is IAPOffer forMoney) panels.GetPanel<IAPOfferPanel>()?.Show(forMoney);
        else if (offer is GameCurrencyOffer forCurrency) panels.GetPanel<GameCurrencyOfferPanel>()?.Show(forCurrency);
        else NerithLog.LogError($"Offer type {offer.GetType().Name} is not handled for {offer.instanceId}.");
    }
}
