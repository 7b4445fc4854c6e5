/*
 * Narrows the counting of automated generators to one type. The goal supplies only the filter, its
 * data holds the generator id, and AutomateGoal does the listening.
 */
namespace Vantor.Implementation;

/// <summary>Automate a number of generators of one type.</summary>
public class AutomateGeneratorTypeGoal(string instanceId, string staticDataId) : AutomateGoal<AutomateGeneratorTypeGoalData>(instanceId, staticDataId)
{
    /// <summary>
    /// Compares the static data id, so several generators made from the same data are all eligible.
    /// </summary>
    protected override bool IsEligible(IGeneratorEntity generator) => generator.generatorData.id == _goalData.generatorId;
}

public class AutomateGeneratorTypeGoalData : GeneratorTypeGoalData
{
    public AutomateGeneratorTypeGoalData() { }

    public AutomateGeneratorTypeGoalData(string id, string rewardId, int targetAmount, string generatorId)
        : base(id, rewardId, targetAmount, generatorId) { }

    public override IEntity CreateEntity(string instanceId) => new AutomateGeneratorTypeGoal(instanceId, _id);
}

[GuidReferenceable(typeof(IGoalData))]
public class AutomateGeneratorTypeGoalDataAsset : GoalDataAsset<AutomateGeneratorTypeGoalData>;
