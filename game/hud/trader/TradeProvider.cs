/*
 * Keeps the trader's picture and button in step with the content's active trade. The end of a load
 * and the toggle actions both lead to SetTrade, which stores the trade, reveals or hides the
 * trader, and renews the local notification. Currency changes merely raise a flag; HandleLateFrame
 * then checks the trade once and declines it if it can't be made. A click on the button opens the
 * offer panel for the active trade.
 */
using Bellhaven.EffectControlSystem;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;
using Vantor.Implementation;

namespace Nerith;

/// <summary>The goose, who stands in the Front Room while there is a swap to be had, and takes away one that can no longer be made.</summary>
public class TradeProvider : Component, IInjectable
{
    const string Wipe = "_AlphaMaskWipe", Glow = "_GlowLerp";
    const float RevealSeconds = 0.8f, HideSeconds = 0.5f;

    [Data] PushButton tradeButton;
    [Data] SpriteRenderer traderImage;
    [Data] Slider? timerSlider;
    [Data] bool debugSliderVisible;
    [Data] EffectItem? greeting;

    IEntityResolver _entityResolver;
    ITradeService _tradeService;
    INotificationService? _notificationService;
    ActionListeners? listeners;
    IStandardContent? standardContent;
    ITrade[] trades = [];
    ITrade? activeTrade;
    /// <summary>
    /// currentlyLoading holds toggle actions back until a load completes. contentReady is set when
    /// a load ends with standard content, and falls on clearing or injection. Advancing a stage
    /// raises the first but leaves the second, so validity checks go on meanwhile.
    /// </summary>
    bool currentlyLoading, contentReady, revealed, pendingTradeValidityCheck;

    static LocalNotificationTypes NotificationType =>
        EventManager.IsInEvent ? LocalNotificationTypes.Event_Trade_Available : LocalNotificationTypes.Trade_Available;

    /// <param name="justDeactivated">The content may not have started its timer anew yet.</param>
    public static int SecondsToNextTrade(IStandardContent content, bool justDeactivated)
    {
        // With a cooldown of 600 seconds and a progression of 0.25, 600 - 150 = 450 seconds are
        // left; just after a deactivation the whole 600 count, whatever the progression says.
        var seconds = (int)(content.tradeCooldownDuration / TimerUtil.MILLISECONDS_IN_SECOND);
        return justDeactivated ? seconds : seconds - (int)(content.tradeTimerProgression * seconds);
    }

    protected override void HandleWake()
    {
        timerSlider?.Object.SetActive(debugSliderVisible);
        tradeButton.onClickActions.Add(OnTradeButtonClicked);
    }

    public void Inject(IResolver resolver)
    {
        _entityResolver = resolver.Resolve<IEntityResolver>();
        _tradeService = resolver.Resolve<ITradeService>();
        // Notifications are optional: without the service the field is null and its uses are
        // skipped.
        _notificationService = resolver.CanResolve<INotificationService>() ? resolver.Resolve<INotificationService>() : null;
        currentlyLoading = true;
        contentReady = false;
        // A second injection would otherwise leave the old listeners running, and actions would be
        // handled twice.
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>())
            .On<ContentInitializedAction>(action => standardContent = action.content as IStandardContent)
            .On<PreClearContentAction>(OnPreClearContent)
            .On<AdvanceStageStateAction>(_ => currentlyLoading = true)
            .On<AsyncLoadCompleteAction>(OnAsyncLoadComplete, resolver.Resolve<IStartup>())
            .On<ToggleActiveTradeStateAction>(OnToggleActiveTradeStateAction)
            .On<CurrencyChangedAction>(OnCurrencyChanged);
    }

    protected override void HandleDestroy() => listeners?.Stop();

    void OnPreClearContent(PreClearContentAction action)
    {
        // Set directly and not through SetTrade, so the trader's look and the notification stay as
        // they are until the next load completes.
        activeTrade = null;
        currentlyLoading = true;
        contentReady = false;
    }

    void OnAsyncLoadComplete(AsyncLoadCompleteAction action)
    {
        currentlyLoading = false;
        trades = _entityResolver.ResolveAll<ITrade>();
        // Without standard content contentReady stays as it was, and no trade is taken over.
        if (standardContent is null) return;
        contentReady = true;
        SetTrade(standardContent.activeTrade, tradeWasJustDeactivated: false);
    }

    void OnToggleActiveTradeStateAction(ToggleActiveTradeStateAction action)
    {
        // A toggle during loading can be dropped, because the end of the load reads the content's
        // active trade itself.
        if (!currentlyLoading) SetTrade(action.activated ? action.trade : null, !action.activated);
    }

    void OnCurrencyChanged(CurrencyChangedAction action)
    {
        var id = action.currency.instanceId;
        // Glints change all the time, and no swap takes them; some do take Drops.
        if (id != NerithIdManager.GameCurrencyId && (id != NerithIdManager.HardCurrencyId || id == activeTrade?.inputCurrencyAmount.currencyId))
            SetPendingTradeValidity();
    }

    /// <summary>
    /// The |= keeps a request that is already waiting. Several changes before the next late frame
    /// thus cost one check.
    /// </summary>
    public void SetPendingTradeValidity() => pendingTradeValidityCheck |= contentReady && activeTrade is not null;

    public void SetTraderImage(bool shown) => traderImage.On = shown;

    protected override void HandleLateFrame()
    {
        if (debugSliderVisible && contentReady) timerSlider?.Value = standardContent!.tradeTimerProgression;
        if (!pendingTradeValidityCheck) return;
        // Lowered before the check, so that a request raised while the trade is being declined
        // isn't wiped out afterwards.
        pendingTradeValidityCheck = false;
        // Both currencies must resolve before IsValid is asked. Declining doesn't clear
        // activeTrade here; that is left to SetTrade.
        if (activeTrade is { } trade && !(Exists(trade.inputCurrencyAmount) && Exists(trade.outputCurrencyAmount) && trade.IsValid())) trade.DeclineTrade();

        bool Exists(CurrencyAmount side) => _entityResolver.CanResolve<ICurrency>(side.currencyId ?? "");
    }

    void OnTradeButtonClicked()
    {
        if (activeTrade is null) return;
        PanelManager.Instance!.StartEffect(greeting);
        PanelManager.Instance.GetPanel<TradeOfferPanel>()?.Show(activeTrade);
    }

    void SetTrade(ITrade? trade, bool tradeWasJustDeactivated)
    {
        activeTrade = trade;
        pendingTradeValidityCheck = false;
        SetRevealed(trade is not null);
        // The old notification goes before a new one may be scheduled, so a trade that is active
        // has none pending.
        _notificationService?.CancelLocalNotification(NotificationType);
        if (trade is null) AnnounceNextTrade(tradeWasJustDeactivated);
    }

    void SetRevealed(bool shown)
    {
        // When one trade directly follows another, the trader stays in sight and the animation
        // isn't played again.
        if (revealed == shown) return;
        revealed = shown;
        // The button switches at once, so a trader who is still fading out can't be clicked.
        tradeButton.Object.SetActive(shown);
        var material = traderImage.Material!;
        // A hide still under way would work against the new reveal on the same values, and its end
        // would switch the picture off.
        Tween.Kill(material);
        if (shown)
        {
            SetTraderImage(true);
            // A reveal starts from fixed values, wipe 0 to -1 and glow 1 to 0. A hide starts from
            // wherever the values stand, and the picture goes off when it ends.
            material.SetFloat(Wipe, 0);
            material.SetFloat(Glow, 1);
        }
        var seconds = shown ? RevealSeconds : HideSeconds;
        material.TweenFloat(Wipe, shown ? -1 : 0, seconds);
        material.TweenFloat(Glow, shown ? 0 : 1, seconds).OnComplete(() => SetTraderImage(shown));
    }

    void AnnounceNextTrade(bool justDeactivated)
    {
        // Reached when a toggle without a trade arrives after a load that found no standard
        // content.
        if (!contentReady)
        {
            NerithLog.LogError("standardContent is null. Unable to send notifications.");
            return;
        }
        // No notification is promised when none of the trades gathered at load could be made.
        if (_notificationService is null || !_tradeService.HasRandomValidTradeFromTrades(trades)) return;
        // A progression of exactly 0 or 1 schedules nothing, unless the trade has just ended, when
        // the progression may still be the old one.
        if (justDeactivated || standardContent!.tradeTimerProgression is > 0 and < 1)
            _notificationService.Schedule(NotificationType, SecondsToNextTrade(standardContent!, justDeactivated),
                EventManager.IsInEvent ? "EventTradeAvailable" : "TradeAvailable");
    }
}
