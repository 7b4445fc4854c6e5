using System.Collections;
using Engine.Core;

namespace Nerith;

/// <summary>Tells screens about the live event: whether it is being played, its theme, its countdown. It also keeps the event's accounts.</summary>
public class EventManager : Singleton<EventManager>, IInjectable
{
    /// <summary>Leads from the instance id of each event's settings to its theme.</summary>
    readonly Dictionary<string, string> eventThemeIdDictionary = [];

    IActionService _actionService;
    IEventSchedulerQvNetService? _eventSchedulerService;
    IEntityResolver _entityResolver;
    IEventService _eventService;
    IAnalyticsService _analyticsService;
    ActionListeners? listeners, eventListeners;
    IContent? _content;
    IEventSettings? _eventSettings;
    string currentEventTimeRemaining = "";

    /// <summary>Raised with the schedule's countdown, whenever that reads differently.</summary>
    public static event Action<string>? CurrentEventTimeChanged;

    public static bool IsInEvent => Instance is { _content: IEventContent, _eventSettings: not null };

    /// <summary>The settings of the scheduled event, whether or not it is being played.</summary>
    public static IEventSettings? EventSettings => Instance?._eventSettings;

    /// <summary>The theme of <see cref="EventSettings"/>; empty without any.</summary>
    public static string EventThemeID => Instance?.GetEventThemeId(EventSettings?.instanceId) ?? "";
    public static Dictionary<string, string>? EventThemeIdDictionary => Instance?.eventThemeIdDictionary;
    public static bool EventThemeDictionaryInitialised => EventThemeIdDictionary is { Count: > 0 };

    public static DateTime? ScheduledEventStartTime => Scheduler is { ScheduledEvent: not null } scheduler ? scheduler.ScheduledEventStartTime : null;
    public static DateTime? ScheduledEventEndTime => Scheduler is { ScheduledEvent: not null } scheduler ? scheduler.ScheduledEventEndTime : null;
    public static DateTime TimeNow => Scheduler?.TimeNow ?? Clock.UtcNow;

    /// <summary>As short as on the offers' keys: the schedule's own countdown tells the seconds of days.</summary>
    public static string TimeUntil(DateTime? time) =>
        Utils.TimeFormat.TimerOutput(time - TimeNow is { Ticks: > 0 } left ? left : TimeSpan.Zero);

    static IEventSchedulerQvNetService? Scheduler => Instance?._eventSchedulerService;

    public string GetEventThemeId(string? eventSettingsId) => eventThemeIdDictionary.GetValueOrDefault(eventSettingsId ?? "", "");

    public int GetMilestoneIndex(IMilestone milestone)
    {
        if (_content is IEventContent content) return content.GetMilestoneIndex(milestone);
        NerithLog.LogError("_content is not an event content. Unable to send calculate milestone completion Count : GetMilestoneIndex");
        return -1;
    }

    [BeforeFirstScene]
    static void NameThings() => QvTranslation.EventPrefix = static () => IsInEvent ? $"{NerithIdManager.CurrentContentID}/{EventThemeID}" : null;

    public void Inject(IResolver resolver)
    {
        _actionService = resolver.Resolve<IActionService>();
        _eventSchedulerService = resolver.Resolve<IEventSchedulerQvNetService>();
        _entityResolver = resolver.Resolve<IEntityResolver>();
        _eventService = resolver.Resolve<IEventService>();
        _analyticsService = resolver.Resolve<IAnalyticsService>();
        // A reset of the game brings new entities.
        _content = null;
        _eventSettings = null;
        eventThemeIdDictionary.Clear();
        listeners?.Stop();
        listeners = new ActionListeners(_actionService)
            .On<PreClearContentAction>(_ => eventListeners?.Stop())
            // The next content asks already while it loads.
            .On<ClearContentAction>(_ => _content = null)
            .On<ContentInitializedAction>(OnContentInitialized)
            .On<ScheduledEventSetAction>(OnScheduledEventSet);
        StopRoutines();
        StartRoutine(UpdateTimers());
    }

    protected override void Deinitialise()
    {
        listeners?.Stop();
        eventListeners?.Stop();
        _content = null;
        base.Deinitialise();
    }

    IEnumerator UpdateTimers()
    {
        while (true)
        {
            var remaining = _eventSchedulerService!.ScheduledEventTimerRemaining;
            if (remaining != currentEventTimeRemaining) CurrentEventTimeChanged.Raise(currentEventTimeRemaining = remaining);
            yield return Wait.Seconds(1);
        }
    }

    void OnScheduledEventSet(ScheduledEventSetAction action)
    {
        if (action.Success && _content is not IEventContent) _eventSettings = action.EventSchedulerService.ScheduledEventSettings;
    }

    void OnContentInitialized(ContentInitializedAction action)
    {
        _content = action.content;
        ResolveEventThemeDictionary();
        if (_content is not IEventContent) return;
        // The accounts are those of what is being played, however the player came there.
        _eventSettings = _eventService.GetEventSettings(_content.instanceId);
        eventListeners = new ActionListeners(_actionService).On<MilestoneClaimableAction>(OnMilestoneClaimable).On<CurrencyChangedAction>(OnCurrencyChanged);
    }

    void ResolveEventThemeDictionary()
    {
        if (EventThemeDictionaryInitialised) return;
        foreach (var settings in _entityResolver.ResolveAll<IEventSettings>())
            eventThemeIdDictionary[settings.instanceId] = settings.eventSettingsData.eventThemeId;
    }

    /// <summary>The event's own records are deleted at its end; what its prizes depend on is noted in its settings.</summary>
    void OnCurrencyChanged(CurrencyChangedAction action)
    {
        if (_eventSettings?.eventSettingsSavedData is not { } saved || action.currency?.instanceId is not { } id) return;
        if (id == NerithIdManager.SoftCurrencyId) saved.SetSoftCurrencyOwned(action.newValue);
        else if (id == NerithIdManager.GameCurrencyId && action.difference > 0) saved.AddGameCurrencyEarned(action.difference);
    }

    void OnMilestoneClaimable(MilestoneClaimableAction action)
    {
        if (_eventSettings is not null && GetMilestoneIndex(action.milestone) is >= 0 and var index)
            _analyticsService.SendActionEvent(AnalyticsContext.SourceEventThresholdComplete, $"{_eventSettings.instanceId}_{index + 1}");
        else
            NerithLog.LogError("Failed to obtain the index for the milestone completed when sending event threshold complete analytics",
                logToExternalCrashAnalytics: true);
    }
}
