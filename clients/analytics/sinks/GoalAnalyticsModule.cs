using Vantor.Implementation;

namespace Nerith;

/// <summary>A sink that also hears of goals. These reports don't pass the service, so they lack its common fields.</summary>
public abstract class GoalAnalyticsModule(AnalyticsService analyticsService, IResolver resolver) : AnalyticsModule(analyticsService)
{
    readonly IActionService _actionService = resolver.Resolve<IActionService>();

    public override void Init()
    {
        _actionService.Subscribe<GoalActivatedAction>(OnGoalActivated);
        _actionService.Subscribe<ClaimGoalStateAction>(OnGoalCompleted);
    }

    public override void Deinit()
    {
        _actionService.Unsubscribe<GoalActivatedAction>(OnGoalActivated);
        _actionService.Unsubscribe<ClaimGoalStateAction>(OnGoalCompleted);
    }

    void OnGoalActivated(GoalActivatedAction action)
    {
        if (action.IsNewGoal) SendGoalEvent("questBegin", action.goal.staticDataId, action.Slot + 1);
    }

    void OnGoalCompleted(ClaimGoalStateAction action) => SendGoalEvent("questEnd", action.goal.staticDataId, action.Slot + 1);

    void SendGoalEvent(string eventName, string goalId, int chainStep) =>
        SendEvent(eventName, new() { ["name"] = goalId, ["chainStepNumber"] = chainStep }, null);
}
