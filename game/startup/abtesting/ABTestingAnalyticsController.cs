/*
 * Passes confirmed test groups on to analytics as events. ABTestingManager may confirm a group
 * before Inject has brought the analytics service, so such events wait in a list until
 * AsyncLoadCompleteAction sends them in their order.
 */
namespace Nerith.ABTesting;

/// <summary>Reports into which group a player was put.</summary>
public class ABTestingAnalyticsController : NerithBehaviour, IInjectable
{
    const string analyticsEventNameABTest = "abTest", analyticsKeyTestName = "testName", analyticsKeyGroupName = "groupName";

    sealed record PendingAnalyticsEvents(string EventName, Dictionary<string, object?> EventData);

    IAnalyticsService? _analyticsService;
    ActionListeners? listeners;
    /// <summary>Events from the time before the game's services.</summary>
    readonly List<PendingAnalyticsEvents> pendingAnalyticsEventsList = [];

    protected override void Initialise()
    {
        base.Initialise();
        // The manager must exist by now, or no confirmation is heard.
        if (ABTestingManager.Instance is { } tests) tests.OnABTestParticipantConfirmed += SendGroupParticipationAnalytics;
    }

    protected override void Deinitialise()
    {
        if (ABTestingManager.Instance is { } tests) tests.OnABTestParticipantConfirmed -= SendGroupParticipationAnalytics;
        listeners?.Stop();
        base.Deinitialise();
    }

    public void Inject(IResolver resolver)
    {
        _analyticsService = resolver.Resolve<IAnalyticsService>();
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>()).On<AsyncLoadCompleteAction>(OnAsyncLoadComplete, resolver.Resolve<IStartup>());
    }

    void OnAsyncLoadComplete(AsyncLoadCompleteAction action)
    {
        if (_analyticsService is null) return;
        foreach (var (name, data) in pendingAnalyticsEventsList) _analyticsService.SendEvent(name, data);
        // Without this, a further load would send the same events again.
        pendingAnalyticsEventsList.Clear();
    }

    void SendGroupParticipationAnalytics(string testName, string groupIdentifier) =>
        SendEvent(analyticsEventNameABTest, new() { [analyticsKeyTestName] = testName, [analyticsKeyGroupName] = groupIdentifier });

    void SendEvent(string eventName, Dictionary<string, object?> eventData)
    {
        // The service alone decides, not the end of the load: an event between Inject and
        // AsyncLoadCompleteAction goes out at once, ahead of those that wait.
        if (_analyticsService is null) pendingAnalyticsEventsList.Add(new(eventName, eventData));
        else _analyticsService.SendEvent(eventName, eventData);
    }
}
