/*
 * Asks for a number of units on each of the stage's generators and measures how many have got
 * there. The record's amount is the units per generator, while the target is the number of
 * generators. Activation counts those that are there already and listens to the rest.
 */
namespace Vantor.Implementation;

/// <summary>Bring every generator of the stage to a number of units.</summary>
public class GetGeneratorUnitsForAllGeneratorsGoal(string instanceId, string staticDataId) : GeneratorUnitsGoal<GetGeneratorUnitsForAllGeneratorsGoalData>(instanceId, staticDataId)
{
    /// <summary>
    /// Holds 0 until Activate has counted the generators; it is not saved itself, only copied into
    /// the saved data when the target is fixed.
    /// </summary>
    double _targetProgression;

    public override double targetProgression => _targetProgression;

    public override void Activate()
    {
        var generators = StageGenerators();
        // The base fixes the target, which is the number of generators.
        _targetProgression = generators.Length;
        base.Activate();
        var reached = 0;
        foreach (var generator in generators)
        {
            // With an amount of 25 and units of 30, 25, 10 and 0, two are reached, two are
            // listened to, and the progress is 2 of 4.
            if (Units(generator) >= _goalData.amount)
                reached++;
            else
                Listen(generator);
        }
        SetProgressGoal(reached);
    }
}

public class GetGeneratorUnitsForAllGeneratorsGoalData : GoalData
{
    public GetGeneratorUnitsForAllGeneratorsGoalData() { }

    public GetGeneratorUnitsForAllGeneratorsGoalData(string id, string rewardId, int targetAmount) : base(id, rewardId, targetAmount) { }

    public override IEntity CreateEntity(string instanceId) => new GetGeneratorUnitsForAllGeneratorsGoal(instanceId, _id);
}

[GuidReferenceable(typeof(IGoalData))]
public class GetGeneratorUnitsForAllGeneratorsGoalDataAsset : GoalDataAsset<GetGeneratorUnitsForAllGeneratorsGoalData>;
