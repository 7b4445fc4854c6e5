/*
 * Counts collections from generators of one type, or from all of them if the data says any. It
 * differs from the collector goal in the producer and the action it listens for; CollectFromGoal
 * does the rest.
 */
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>Collect a number of times from one type of generator, or from any.</summary>
public class CollectFromGeneratorTypeGoal(string instanceId, string staticDataId)
    : CollectFromGoal<CollectFromGeneratorTypeGoalData, IGeneratorEntity, CollectFromGeneratorStateAction>(instanceId, staticDataId)
{
    protected override string Candidates => "generators in the stage";
    /// <summary>
    /// With any set, the inherited generatorId is not compared.
    /// </summary>
    protected override bool IsEligible(IGeneratorEntity generator) => _goalData.any || generator.generatorData.id == _goalData.generatorId;
}

public class CollectFromGeneratorTypeGoalData : GeneratorTypeGoalData
{
    /// <summary>
    /// False by default, so the goal is bound to generatorId unless told otherwise.
    /// </summary>
    [Data] bool _any;

    public CollectFromGeneratorTypeGoalData() { }

    public CollectFromGeneratorTypeGoalData(string id, string rewardId, int targetAmount, string generatorId, bool any)
        : base(id, rewardId, targetAmount, generatorId) => _any = any;

    public virtual bool any => _any;

    public override IEntity CreateEntity(string instanceId) => new CollectFromGeneratorTypeGoal(instanceId, _id);
}

[GuidReferenceable(typeof(IGoalData))]
public class CollectFromGeneratorTypeGoalDataAsset : GoalDataAsset<CollectFromGeneratorTypeGoalData>;
