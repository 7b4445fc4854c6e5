/*
 * Holds what posting and reading share: the services, the current content, and the event with its
 * settings and end time. Inject must come before Initialize, which subscribes through the injected
 * action service. From then on ScheduledEventSetAction supplies the event, purchases and reached
 * unit targets set off posts, and a claim of rewards sends a report. Posts and reads are each
 * slowed by a Cooldown of their own, tied to the event's id. Cleanup ends the subscriptions and
 * forgets content and event.
 */
using Nerith.ConfigurationFeatureFlags;
using Nerith.LeaderboardCacheService;
using QvNet.Models;
using Vantor.Implementation;
using static Bellhaven.Utils.QvNet.Leaderboard;

namespace Nerith;

/// <summary>Posts the player's scores in the live event, and reads their place among the others.</summary>
public partial class LeaderboardService : ILeaderboardQvNetService
{
    /// <summary>Keeps one kind of request from being made too often. Another event begins anew.</summary>
    sealed class Cooldown(long ticks)
    {
        /// <summary>
        /// Starts at the earliest possible date, so the first request is free even when both ids
        /// are null.
        /// </summary>
        DateTime last;
        string? eventSettingsId;

        /// <summary>
        /// After Begin at 12:00:00 with 30 seconds, the same event is free again at exactly
        /// 12:00:30, and another event at once.
        /// </summary>
        public bool IsOver(DateTime now, string? eventSettingsId) => eventSettingsId != this.eventSettingsId || now >= last.AddTicks(ticks);

        public void Begin(DateTime now, string? eventSettingsId)
        {
            last = now;
            this.eventSettingsId = eventSettingsId;
        }
    }

    IActionService _actionService;
    ITimerService _timerService;
    IProjectionService _projectionService;
    IEntityResolver _entityResolver;
    /// <summary>
    /// Stays null when the resolver has none; a post made while the cache feature is active then
    /// completes with false.
    /// </summary>
    ILeaderboardCacheService? _leaderboardCacheService;
    IEventSchedulerQvNetService _eventSchedulerService;
    IAnalyticsService _analyticsService;
    ActionListeners? listeners;

    IContent? _content;
    SoloEvent? soloEvent;
    IEventSettings? eventSettings;
    /// <summary>
    /// The moment up to which GetEarningsToCome projects the earnings; it is default while no event
    /// is set.
    /// </summary>
    DateTime eventEndTime;

    /// <summary>
    /// Exactly two: with any other number GetSubmissions posts nothing, and GetLeaderboardId keeps
    /// to the primary board.
    /// </summary>
    public bool EventHasTwoLeaderboards => soloEvent?.Leaderboards is { Count: 2 };

    /// <summary>
    /// False before any content is initialised and after Cleanup, which stops all posting.
    /// </summary>
    bool inEvent => _content is IEventContent;
    DateTime TimeNow => _timerService.gameTime;
    static bool LeaderboardCacheServiceIsActive => FeatureConfiguration.IsFeatureActive<LeaderboardCacheServiceConfiguration>();

    public void Inject(IResolver resolver)
    {
        _actionService = resolver.Resolve<IActionService>();
        _timerService = resolver.Resolve<ITimerService>();
        _projectionService = resolver.Resolve<IProjectionService>();
        _entityResolver = resolver.Resolve<IEntityResolver>();
        _eventSchedulerService = resolver.Resolve<IEventSchedulerQvNetService>();
        _analyticsService = resolver.Resolve<IAnalyticsService>();
        // The cache service is optional, so it is asked for only if it can be resolved.
        if (resolver.CanResolve<ILeaderboardCacheService>()) _leaderboardCacheService = resolver.Resolve<ILeaderboardCacheService>();
    }

    /// <summary>
    /// Purchases, upgrades and automation post with force. Unit targets do not, so on the direct
    /// route those that fall within the cooldown are skipped and their gain goes out with a later
    /// post.
    /// </summary>
    public void Initialize(Action<IService>? onInitialized = null) => listeners = new ActionListeners(_actionService)
        .On<ContentInitializedAction>(action => _content = action.content)
        .On<BuyGeneratorStateAction>(PostAtOnce)
        .On<AutomateGeneratorStateAction>(PostAtOnce)
        .On<UpgradeCurrencyStateAction>(PostAtOnce)
        .On<Offers.GameCurrencyOfferPurchaseStateAction>(PostAtOnce)
        .On<IapItemPurchasedAction>(PostAtOnce)
        .On<GeneratorUnitTargetHitStateAction>(_ => PostEventLeaderboards(null, force: false))
        .On<ScheduledEventSetAction>(OnScheduledEventSet)
        .On<ClaimEventRewardsStateAction>(SendEventRewardAnalytics);

    /// <summary>
    /// The kept ranks, bucket numbers and cooldowns survive this; only the event itself is
    /// forgotten.
    /// </summary>
    public void Cleanup()
    {
        listeners?.Stop();
        _content = null;
        soloEvent = null;
        eventSettings = null;
    }

    public void InitializeEventData(SoloEvent? soloEvent, IEventSettings? eventSettings, DateTime eventEndTime, bool isDebugEvent)
    {
        this.soloEvent = soloEvent;
        this.eventSettings = eventSettings;
        this.eventEndTime = eventEndTime;
    }

    void OnScheduledEventSet(ScheduledEventSetAction action)
    {
        var schedule = action.EventSchedulerService;
        // A failed schedule during an event's content keeps the event, so that its scores can
        // still be posted. Elsewhere the event is cleared, and both posting and board reads stop
        // until the next success.
        if (action.Success) InitializeEventData(schedule.ScheduledEvent, schedule.ScheduledEventSettings, schedule.ScheduledEventEndTime, schedule.InDebugEvent);
        else if (!inEvent) InitializeEventData(null, null, default, false);
    }

    /// <summary>
    /// Looks the event up by number instead of using soloEvent, so it also serves an event that is
    /// no longer current. An unknown event or one without boards gives the fallback, not null.
    /// </summary>
    public int? GetQvNetLeaderboardID(int qvNetEventID) =>
        QvNetEventManager.GetSoloEvent(qvNetEventID)?.Leaderboards is [var first, ..] ? first.Id : FallbackLeaderboardIndex;

    void SendEventRewardAnalytics(ClaimEventRewardsStateAction claim)
    {
        // The report follows the ids noted by the end-of-event reward flow, because the current
        // event may already be another one.
        var (settings, serverId) = (claim.eventSettings, _eventSchedulerService.EndEventRewardFlowLastQvNetSoloEventIdEntered);
        Dictionary<string, object?> report = new()
        {
            ["eventId"] = settings.instanceId,
            ["rewardTier"] = _eventSchedulerService.CalculateMilestonesCompleted(),
            ["rewards"] = claim.GetPipeDelimitedRewards(claim.payoutResults ?? []),
            ["leaderboard"] = $"{settings.instanceId}_{_eventSchedulerService.GetSoloEventSchedule(serverId)}_leaderboard_{GetQvNetLeaderboardID(serverId)}",
            ["leaderboardStanding"] = GetLeaderboardRank(_eventSchedulerService.EndEventRewardFlowLastEventIdEntered),
            ["clientDetails"] = "",
        };
        // Matches exactly two entries, the amount owned and then the amount gained; otherwise both
        // keys are left out of the report.
        if (_eventSchedulerService.SoftCurrencyConversion is [var owned, var gained])
        {
            report["eventSoftCurrencyConverted"] = owned.currencyAmount;
            report["softCurrencyGained"] = gained.currencyAmount;
        }
        _analyticsService.SendEvent(AnalyticsContext.EventNameEventReward, report);
    }
}
