using Engine.Core;

namespace Vantor.Implementation;

/// <summary>Collect a number of times from one type of collector, or from any.</summary>
public class CollectFromCollectorTypeGoal(string instanceId, string staticDataId) : BaseCollectorGoal<CollectFromCollectorTypeGoalData>(instanceId, staticDataId)
{
    public override void Activate()
    {
        base.Activate();
        foreach (var collector in _entityResolver.ResolveAll<ICollectorEntity>())
        {
            if (_goalData.any || collector.collectorData.id == _goalData.collectorId)
                Listen(collector);
        }
        if (_targets.Count == 0)
            VantorLog.LogError($"Goal: {staticDataId} - Not enough eligible collectors in the content. Have: {_targets.Count} Need at least: 1");
    }

    protected override void ListenTo(IEntity target, ActionListeners listeners) =>
        listeners.On<CollectFromCollectorStateAction>(OnCollectFromCollector, target);

    // One collection may take in several production cycles.
    protected virtual void OnCollectFromCollector(CollectFromCollectorStateAction stateAction) => ProgressGoal(stateAction.count);
}

public class CollectFromCollectorTypeGoalData : GoalData
{
    [Data, GuidReference(typeof(ICollectorData))] string _collectorId = "";
    [Data] bool _any;

    public CollectFromCollectorTypeGoalData()
    {
    }

    public CollectFromCollectorTypeGoalData(string id, string rewardId, int targetAmount, string collectorId, bool any) : base(id, rewardId, targetAmount)
    {
        _collectorId = collectorId;
        _any = any;
    }

    public virtual string collectorId => _collectorId;
    public virtual bool any => _any;

    public override IEntity CreateEntity(string instanceId) => new CollectFromCollectorTypeGoal(instanceId, _id);
}

[GuidReferenceable(typeof(IGoalData))]
public class CollectFromCollectorTypeGoalDataAsset : GoalDataAsset<CollectFromCollectorTypeGoalData>;
