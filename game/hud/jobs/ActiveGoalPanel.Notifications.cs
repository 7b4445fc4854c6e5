/*
 * Schedules local notifications while the game is out of focus and withdraws them when the player
 * returns. Pause and focus events end in UpdateNotifications, which works from the rows that the
 * rest of the panel has built. The trade notification takes its own path: UpdateTradeNotification
 * runs when a load completes, when rows are built and when a trade is switched on or off. Both
 * paths do nothing while currentlyLoading is set, so the end of a load has to run them again.
 */
using Vantor.Implementation;
using static Nerith.LocalNotificationTypes;

namespace Nerith;

// Tells a player who is away when a job will be done, or the swap for one has come.
partial class ActiveGoalPanel
{
    static readonly LocalNotificationTypes[] ofMainGame = [Goal_Complete_One, Goal_Complete_Two, Goal_Complete_Three, Goal_Trade_Available];
    static readonly LocalNotificationTypes[] ofEvent = [EventGoal_Complete_One, EventGoal_Complete_Two, EventGoal_Complete_Three, EventGoal_Trade_Available];

    /// <summary>
    /// True from the start and again from PreClearContentAction or AdvanceStageStateAction until
    /// the load completes, so nothing is planned from half-built content. CreateEntityViews sets
    /// tradeGoalActive from the jobs it is given.
    /// </summary>
    bool currentlyLoading = true, tradeGoalActive;
    IEntityResolver _entityResolver;
    INotificationService? _notificationService;
    ITimerService _timerService;
    IProjectionService _projectionService;
    ITradeService _tradeService;
    ITrade[] _tradesInCurrentContent = [];
    IStandardContent? _standardContent;
    ActionListeners? listeners;

    /// <summary>After the last chapter jobs are neither shown nor told.</summary>
    bool ShowsJobs => !Utils.Stage.StageIdIsXX(_standardContent?.currentStageId);

    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        currentlyLoading = true;
        tradeGoalActive = false;
        _entityResolver = resolver.Resolve<IEntityResolver>();
        // The service is optional: with null the update methods return early and Cancel does
        // nothing.
        _notificationService = resolver.CanResolve<INotificationService>() ? resolver.Resolve<INotificationService>() : null;
        _timerService = resolver.Resolve<ITimerService>();
        _projectionService = resolver.Resolve<IProjectionService>();
        _tradeService = resolver.Resolve<ITradeService>();
        listeners?.Stop();
        // The old listeners are stopped first, or a second injection would handle each action
        // twice. The trade toggle passes justDeactivated: true for both directions, and isOnOffer
        // then tells them apart: activated = true just cancels, false plans the next trade.
        listeners = new ActionListeners(resolver.Resolve<IActionService>())
            .On<AsyncLoadCompleteAction>(OnAsyncLoadComplete, resolver.Resolve<IStartup>())
            .On<PreClearContentAction>(_ => currentlyLoading = true)
            .On<AdvanceStageStateAction>(_ => currentlyLoading = true)
            .On<ContentInitializedAction>(action => _standardContent = action.content as IStandardContent)
            .On<EventEndedStateAction>(_ => Cancel(ofEvent))
            .On<ToggleActiveTradeStateAction>(action => UpdateTradeNotification(justDeactivated: true, isOnOffer: action.activated));
    }

    protected override void Initialise()
    {
        base.Initialise();
        QvApplicationStatus.OnGamePaused += OnAttentionChanged;
        QvApplicationStatus.OnGameFocused += OnAttentionChanged;
    }

    protected override void Deinitialise()
    {
        QvApplicationStatus.OnGamePaused -= OnAttentionChanged;
        QvApplicationStatus.OnGameFocused -= OnAttentionChanged;
        listeners?.Stop();
        base.Deinitialise();
    }

    void OnAsyncLoadComplete(AsyncLoadCompleteAction action)
    {
        // The flag has to fall first, or both updates below would return at once. The trade update
        // comes last because UpdateNotifications may cancel the trade type too, and because it
        // needs the trades resolved just before it.
        currentlyLoading = false;
        // The last run may have left some.
        UpdateNotifications(isAway: !QvApplicationStatus.GameFocused);
        _tradesInCurrentContent = _entityResolver.ResolveAll<ITrade>();
        UpdateTradeNotification(justDeactivated: false);
    }

    /// <summary>A window may be back on the screen and still behind others.</summary>
    void OnAttentionChanged(bool _) => UpdateNotifications(isAway: !QvApplicationStatus.GameFocused);

    public void UpdateNotifications(bool isAway)
    {
        if (currentlyLoading || _notificationService is null) return;
        // Being away without rows falls through to the cancelling below, as if the player were
        // present.
        if (isAway && entityViews is { Length: > 0 } rows)
        {
            if (!ShowsJobs) return;
            foreach (var row in rows)
                if (row.EntityOrNull is CollectCurrencyTypeGoal or DynamicCollectCurrencyTypeGoal) UpdateGoalNotification(row.EntityOrNull, row.Object.SiblingIndex);
            return;
        }
        // In an event the main game's notifications stay and the event's go. In the main game it
        // is the reverse while an event is active, and with no active event both sets go.
        if (!EventManager.IsInEvent) Cancel(ofMainGame);
        // An outing goes on while the player is aboard, and so does its news.
        if (EventManager.IsInEvent || EventManager.EventSettings is not { isActive: true }) Cancel(ofEvent);
    }

    void UpdateGoalNotification(IGoal goal, int index)
    {
        // The row's sibling index picks the notification type, so a job's news belongs to its
        // place in the list.
        var type = _notificationService!.GetNotificationTypeForGoal(index, EventManager.IsInEvent);
        if (goal.canClaim)
        {
            // A job that can already be claimed has no completion left to wait for, so an earlier
            // plan is withdrawn.
            _notificationService.CancelLocalNotification(type);
            return;
        }
        var currencyId = goal.goalData switch
        {
            DynamicCollectCurrencyTypeGoalData data => data.currencyId,
            CollectCurrencyTypeGoalData data => data.currencyId,
            _ => null,
        };
        if (currencyId != NerithIdManager.GameCurrencyId) return;
        // The result is a point on the game clock in milliseconds, not a duration, hence the
        // subtraction below. A target 90,500 ms after gameTimestamp gives 90.5, cut to 90 seconds.
        // Zero, negative values and long.MaxValue plan nothing.
        var reached = _projectionService.GetTimeToTargetAmount(new(currencyId, goal.targetProgression), refreshPayout: true);
        if (reached is <= 0 or long.MaxValue) return;
        _notificationService.Schedule(type, (int)((reached - _timerService.gameTimestamp) * 0.001f), EventManager.IsInEvent ? "EventGoalComplete" : "GoalComplete");
    }

    void UpdateTradeNotification(bool justDeactivated, bool isOnOffer = false)
    {
        if (currentlyLoading || _notificationService is null || _standardContent is not { } content) return;
        var type = EventManager.IsInEvent ? EventGoal_Trade_Available : Goal_Trade_Available;
        // Cancelling comes before the remaining checks, so each return below leaves no trade
        // notification of this type pending.
        _notificationService.CancelLocalNotification(type);
        // After a toggle the action's own flag decides whether a trade is on offer. Otherwise the
        // content is asked: an active trade, or a timer progression of 1 or more, means there is
        // nothing to wait for.
        if (!tradeGoalActive || !ShowsJobs || (justDeactivated ? isOnOffer : content.activeTrade is not null || content.tradeTimerProgression >= 1)) return;
        if (_tradeService.HasRandomValidTradeFromTrades(_tradesInCurrentContent))
            _notificationService.Schedule(type, TradeProvider.SecondsToNextTrade(content, justDeactivated),
                EventManager.IsInEvent ? "EventGoalTradeAvailable" : "GoalTradeAvailable");
    }

    void Cancel(LocalNotificationTypes[] types)
    {
        foreach (var type in types) _notificationService?.CancelLocalNotification(type);
    }
}
