/*
 * Shared base of the trade goals: Activate listens to the ITrade entities that the subclass
 * accepts in IsEligible, and each TradeAcceptedAction from one of them adds 1, whatever the trade
 * costs or pays.
 */
namespace Vantor.Implementation;

/// <summary>Counts trades the player makes.</summary>
public abstract class MakeTradeGoal<T>(string instanceId, string staticDataId) : Goal<T>(instanceId, staticDataId)
    where T : class, IGoalData
{
    protected abstract bool IsEligible(ITrade trade);

    public override void Activate()
    {
        base.Activate();
        ListenToAll<ITrade>(IsEligible, "No eligible trades detected in this content.");
    }

    protected override void ListenTo(IEntity target, ActionListeners listeners) =>
        listeners.On<TradeAcceptedAction>(OnMakeTrade, target);

    protected virtual void OnMakeTrade(TradeAcceptedAction tradeAcceptedAction) => ProgressGoal(1);
}
