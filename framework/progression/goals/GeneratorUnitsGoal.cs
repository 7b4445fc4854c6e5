namespace Vantor.Implementation;

/// <summary>The goals about the units of single generators, which come with the purchase and with each increase.</summary>
public abstract class GeneratorUnitsGoal<T>(string instanceId, string staticDataId) : BaseCollectorGoal<T>(instanceId, staticDataId)
    where T : class, IGoalData
{
    protected override void ListenTo(IEntity target, ActionListeners listeners) =>
        listeners.On<IncrementGeneratorUnitStateAction>(OnIncrementGeneratorUnit, target).On<BuyGeneratorStateAction>(OnBuyGenerator, target);

    protected virtual void OnBuyGenerator(BuyGeneratorStateAction stateAction) => GeneratorUnitIncreased(stateAction.generatorEntity);

    protected virtual void OnIncrementGeneratorUnit(IncrementGeneratorUnitStateAction stateAction) => GeneratorUnitIncreased(stateAction.generatorEntity);

    /// <summary>Counts a generator once it has as many units as are asked for.</summary>
    protected virtual void GeneratorUnitIncreased(IGeneratorEntity generatorEntity)
    {
        if (Units(generatorEntity) < _goalData.amount)
            return;
        CountGenerator(generatorEntity);
    }
}
