namespace Vantor.Implementation;

/// <summary>Counts collections from some producers of one kind.</summary>
public abstract class CollectFromGoal<T, TProducer, TAction>(string instanceId, string staticDataId) : BaseCollectorGoal<T>(instanceId, staticDataId)
    where T : class, IGoalData
    where TProducer : class, IBaseCollectorEntity
    where TAction : CollectFromBaseCollectorStateAction
{
    /// <summary>Names the producers that are looked for, and their place, for the log.</summary>
    protected abstract string Candidates { get; }
    protected abstract bool IsEligible(TProducer producer);

    public override void Activate()
    {
        base.Activate();
        ListenToAll<TProducer>(IsEligible, $"Not enough eligible {Candidates}. Have: 0 Need at least: 1");
    }

    protected override void ListenTo(IEntity target, ActionListeners listeners) => listeners.On<TAction>(OnCollect, target);

    // A collection may take in several production cycles.
    protected virtual void OnCollect(TAction stateAction) => ProgressGoal(stateAction.count);
}
