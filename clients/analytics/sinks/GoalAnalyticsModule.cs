/*
 * Turns goal actions into questBegin and questEnd events. Init subscribes, Deinit unsubscribes,
 * and the events leave through the concrete sink's SendEvent with a null provider filter.
 */
using Vantor.Implementation;

namespace Nerith;

/// <summary>A sink that also hears of goals. These reports don't pass the service, so they lack its common fields.</summary>
public abstract class GoalAnalyticsModule(AnalyticsService analyticsService, IResolver resolver) : AnalyticsModule(analyticsService)
{
    readonly IActionService _actionService = resolver.Resolve<IActionService>();
    ActionListeners? listeners;

    public override void Init()
    {
        listeners = new ActionListeners(_actionService)
            .On<GoalActivatedAction>(OnGoalActivated)
            .On<ClaimGoalStateAction>(OnGoalCompleted);
    }

    public override void Deinit()
    {
        listeners?.Stop();
    }

    void OnGoalActivated(GoalActivatedAction action)
    {
        // Only a new goal counts as begun; any other activation sends nothing. Slot 0 is sent as
        // step 1, here and in questEnd.
        if (action.IsNewGoal) SendGoalEvent("questBegin", action.goal.staticDataId, action.Slot + 1);
    }

    void OnGoalCompleted(ClaimGoalStateAction action) => SendGoalEvent("questEnd", action.goal.staticDataId, action.Slot + 1);

    void SendGoalEvent(string eventName, string goalId, int chainStep) =>
        SendEvent(eventName, new() { ["name"] = goalId, ["chainStepNumber"] = chainStep }, null);
}
