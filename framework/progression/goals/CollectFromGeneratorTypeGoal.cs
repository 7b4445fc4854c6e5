using Engine.Core;

namespace Vantor.Implementation;

/// <summary>Collect a number of times from one type of generator, or from any.</summary>
public class CollectFromGeneratorTypeGoal(string instanceId, string staticDataId) : BaseCollectorGoal<CollectFromGeneratorTypeGoalData>(instanceId, staticDataId)
{
    public override void Activate()
    {
        base.Activate();
        foreach (var generator in _entityResolver.ResolveAll<IGeneratorEntity>())
        {
            if (_goalData.any || generator.generatorData.id == _goalData.generatorId)
                Listen(generator);
        }
        if (_targets.Count == 0)
            VantorLog.LogError($"Goal: {staticDataId} - Not enough eligible generators in the stage. Have: {_targets.Count} Need at least: 1");
    }

    protected override void ListenTo(IEntity target, ActionListeners listeners) =>
        listeners.On<CollectFromGeneratorStateAction>(OnCollectFromGenerator, target);

    // One collection may take in several production cycles.
    protected virtual void OnCollectFromGenerator(CollectFromGeneratorStateAction stateAction) => ProgressGoal(stateAction.count);
}

public class CollectFromGeneratorTypeGoalData : GeneratorTypeGoalData
{
    [Data] bool _any;

    public CollectFromGeneratorTypeGoalData()
    {
    }

    public CollectFromGeneratorTypeGoalData(string id, string rewardId, int targetAmount, string generatorId, bool any)
        : base(id, rewardId, targetAmount, generatorId) => _any = any;

    public virtual bool any => _any;

    public override IEntity CreateEntity(string instanceId) => new CollectFromGeneratorTypeGoal(instanceId, _id);
}

[GuidReferenceable(typeof(IGoalData))]
public class CollectFromGeneratorTypeGoalDataAsset : GoalDataAsset<CollectFromGeneratorTypeGoalData>;
