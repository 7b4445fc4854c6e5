/*
 * Follows the generator of one type that has the most units and uses its units as the progress.
 * Activation searches the stage for it and listens to the candidates; later purchases and
 * increases replace it when another one overtakes it. Units are not added up over generators.
 */
namespace Vantor.Implementation;

/// <summary>Bring one generator of a type to a number of units.</summary>
public class GetGeneratorUnitsForGeneratorTypeGoal(string instanceId, string staticDataId) : GeneratorUnitsGoal<GetGeneratorUnitsForGeneratorTypeGoalData>(instanceId, staticDataId)
{
    /// <summary>
    /// The leader so far, against which each later action is compared. Null before a search and
    /// when the search found none.
    /// </summary>
    IGeneratorEntity? _mostUnitsGenerator;

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        _mostUnitsGenerator = null;
        base.Cleanup(entityLoaderService);
    }

    public override void Activate()
    {
        base.Activate();
        // The generator found before may belong to a stage that has been left.
        _mostUnitsGenerator = null;
        var generators = StageGenerators();
        if (generators.Length == 0)
            return;
        foreach (var generator in generators)
        {
            if (generator.generatorData.id != _goalData.generatorId)
                continue;
            // A tie keeps the generator found first.
            if (_mostUnitsGenerator == null || Units(generator) > Units(_mostUnitsGenerator))
                _mostUnitsGenerator = generator;
            // Enough units end the search without listening to this generator, as the progress set
            // below makes the goal claimable. With an amount of 50 and units of 10, 30 and 55, the
            // first two get listeners, the third ends the loop, and SetProgressGoal(55) stops
            // those listeners again.
            if (Units(_mostUnitsGenerator) >= _goalData.amount)
                break;
            Listen(generator);
        }
        if (_mostUnitsGenerator == null)
            VantorLog.LogError("No IGeneratorEntity with id " + _goalData.generatorId + " in this Stage");
        else
            SetProgressGoal(Units(_mostUnitsGenerator));
    }

    /// <summary>
    /// Both overrides lead away from the base's GeneratorUnitIncreased, which counts generators;
    /// here the progress is a number of units.
    /// </summary>
    protected override void OnBuyGenerator(BuyGeneratorStateAction stateAction) => GeneratorUnitIncreasedFromAction(stateAction.generatorEntity);

    protected override void OnIncrementGeneratorUnit(IncrementGeneratorUnitStateAction stateAction) => GeneratorUnitIncreasedFromAction(stateAction.generatorEntity);

    /// <summary>
    /// Another generator takes over only with strictly more units, so the progress can't fall back
    /// to a smaller one. With a leader at 30, another reaching 30 is ignored and at 31 takes over.
    /// The leader itself passes whatever its units are.
    /// </summary>
    protected virtual void GeneratorUnitIncreasedFromAction(IGeneratorEntity generatorAction)
    {
        if (_mostUnitsGenerator != null && generatorAction != _mostUnitsGenerator && Units(generatorAction) <= Units(_mostUnitsGenerator))
            return;
        _mostUnitsGenerator = generatorAction;
        SetProgressGoal(Units(generatorAction));
    }
}

public class GetGeneratorUnitsForGeneratorTypeGoalData : GeneratorTypeGoalData
{
    public GetGeneratorUnitsForGeneratorTypeGoalData() { }

    public GetGeneratorUnitsForGeneratorTypeGoalData(string id, string rewardId, int targetAmount, string generatorId)
        : base(id, rewardId, targetAmount, generatorId) { }

    public override IEntity CreateEntity(string instanceId) => new GetGeneratorUnitsForGeneratorTypeGoal(instanceId, _id);
}

[GuidReferenceable(typeof(IGoalData))]
public class GetGeneratorUnitsForGeneratorTypeGoalDataAsset : GoalDataAsset<GetGeneratorUnitsForGeneratorTypeGoalData>;
