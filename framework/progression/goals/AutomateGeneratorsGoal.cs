/*
 * Counts automated generators without a filter on their type. Its data therefore extends GoalData
 * directly and has no generator id.
 */
namespace Vantor.Implementation;

/// <summary>Automate a number of generators, whichever they are.</summary>
public class AutomateGeneratorsGoal(string instanceId, string staticDataId) : AutomateGoal<AutomateGeneratorsGoalData>(instanceId, staticDataId)
{
    /// <summary>
    /// Accepts every generator, which leaves the automated state from AutomateGoal as the only
    /// condition.
    /// </summary>
    protected override bool IsEligible(IGeneratorEntity generator) => true;
}

public class AutomateGeneratorsGoalData : GoalData
{
    public AutomateGeneratorsGoalData() { }

    public AutomateGeneratorsGoalData(string id, string rewardId, int targetAmount) : base(id, rewardId, targetAmount) { }

    public override IEntity CreateEntity(string instanceId) => new AutomateGeneratorsGoal(instanceId, _id);
}

[GuidReferenceable(typeof(IGoalData))]
public class AutomateGeneratorsGoalDataAsset : GoalDataAsset<AutomateGeneratorsGoalData>;
