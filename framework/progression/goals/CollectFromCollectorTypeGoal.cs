/*
 * Counts collections from collectors of one type, or from all collectors if the data says any.
 * CollectFromGoal listens to the eligible ones and adds the count of each action, so one
 * collection that takes in 3 cycles adds 3.
 */
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>Collect a number of times from one type of collector, or from any.</summary>
public class CollectFromCollectorTypeGoal(string instanceId, string staticDataId)
    : CollectFromGoal<CollectFromCollectorTypeGoalData, ICollectorEntity, CollectFromCollectorStateAction>(instanceId, staticDataId)
{
    /// <summary>
    /// Completes the log message of CollectFromGoal for when no collector is eligible.
    /// </summary>
    protected override string Candidates => "collectors in the content";
    /// <summary>
    /// With any set, the id is not looked at, so it may stay empty.
    /// </summary>
    protected override bool IsEligible(ICollectorEntity collector) => _goalData.any || collector.collectorData.id == _goalData.collectorId;
}

public class CollectFromCollectorTypeGoalData : GoalData
{
    [Data, GuidReference(typeof(ICollectorData))] string _collectorId = "";
    [Data] bool _any;

    public CollectFromCollectorTypeGoalData() { }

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
