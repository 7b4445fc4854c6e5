/*
 * Counts how often one given reward is granted. Activate resolves the reward and listens to it,
 * and each RewardGrantedAction adds 1, whatever the reward contains.
 */
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>Be granted one reward a number of times.</summary>
public class CollectRewardTypeGoal(string instanceId, string staticDataId) : Goal<CollectRewardTypeGoalData>(instanceId, staticDataId)
{
    public override void Activate()
    {
        base.Activate();
        // If the reward can't be resolved, the goal is active but has nothing to listen to, and
        // nothing is logged here.
        if (_entityResolver.Resolve<IReward>(_goalData.targetRewardId) is { } reward)
            Listen(reward);
    }

    protected override void ListenTo(IEntity target, ActionListeners listeners) =>
        listeners.On<RewardGrantedAction>(OnGrantReward, target);

    protected virtual void OnGrantReward(RewardGrantedAction rewardAction) => ProgressGoal(1);
}

public class CollectRewardTypeGoalData : GoalData
{
    /// <summary>
    /// The reward that must be granted to make progress, kept apart from the rewardId that is
    /// passed to the base.
    /// </summary>
    [Data, GuidReference(typeof(IRewardData))] string _targetRewardId = "";

    public CollectRewardTypeGoalData() { }

    public CollectRewardTypeGoalData(string id, string rewardId, int targetAmount, string targetRewardId) : base(id, rewardId, targetAmount) =>
        _targetRewardId = targetRewardId;

    public virtual string targetRewardId => _targetRewardId;

    public override IEntity CreateEntity(string instanceId) => new CollectRewardTypeGoal(instanceId, _id);
}

[GuidReferenceable(typeof(IGoalData))]
public class CollectRewardTypeGoalDataAsset : GoalDataAsset<CollectRewardTypeGoalData>;
