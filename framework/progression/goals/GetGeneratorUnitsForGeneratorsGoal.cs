/*
 * Asks for a number of generators that each have a number of units, whichever generators they are.
 * The record's amount is the units for each, and its generatorAmount is the target. Activation
 * counts the generators that are there already and listens to those it passes that are not.
 */
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>Bring several generators to a number of units each.</summary>
public class GetGeneratorUnitsForGeneratorsGoal(string instanceId, string staticDataId) : GeneratorUnitsGoal<GetGeneratorUnitsForGeneratorsGoalData>(instanceId, staticDataId)
{
    public override double targetProgression => _goalData.generatorAmount;

    public override void Activate()
    {
        base.Activate();
        var generators = _entityResolver.ResolveAll<IGeneratorEntity>();
        // Only reported; the goal goes on with the generators there are.
        if (generators.Length < _goalData.generatorAmount)
            VantorLog.LogError("Goal: " + staticDataId + " - The generatorAmount from the goal data must be less or equal to the number of generators.");
        var reached = 0;
        foreach (var generator in generators)
        {
            // Once enough have been found the rest needn't be looked at. With a generatorAmount of
            // 2, an amount of 10 and units of 12, 4, 15 and 3, the second gets a listener, the
            // third makes it 2, and the fourth is skipped. SetProgressGoal(2) then meets the
            // target and stops the listener on the second.
            if (reached >= _goalData.generatorAmount)
                break;
            if (Units(generator) >= _goalData.amount)
                reached++;
            else
                Listen(generator);
        }
        SetProgressGoal(reached);
    }
}

public class GetGeneratorUnitsForGeneratorsGoalData : GoalData
{
    /// <summary>
    /// How many generators are asked for; the inherited amount is the units each of them needs.
    /// </summary>
    [Data] int _generatorAmount;

    public GetGeneratorUnitsForGeneratorsGoalData() { }

    public GetGeneratorUnitsForGeneratorsGoalData(string id, string rewardId, int targetAmount, int generatorAmount) : base(id, rewardId, targetAmount)
    {
        _generatorAmount = generatorAmount;
        // The base constructor checks only the amount, so the number of generators has to be
        // checked here. An amount below 1 is reported by both.
        if (targetAmount < 1 || generatorAmount < 1)
            VantorLog.LogException(new InvalidGoalDataException(this, "Invalid target amount for GetGeneratorUnitsForGeneratorsGoal"));
    }

    public virtual int generatorAmount => _generatorAmount;

    public override IEntity CreateEntity(string instanceId) => new GetGeneratorUnitsForGeneratorsGoal(instanceId, _id);
}

[GuidReferenceable(typeof(IGoalData))]
public class GetGeneratorUnitsForGeneratorsGoalDataAsset : GoalDataAsset<GetGeneratorUnitsForGeneratorsGoalData>;
