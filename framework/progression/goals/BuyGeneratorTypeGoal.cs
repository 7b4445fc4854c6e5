/*
 * Counts purchased generators of one type. IsEligible picks the type, IsDone reads from the saved
 * state whether a generator is bought, and ListenTo waits for the purchase of the others.
 */
namespace Vantor.Implementation;

/// <summary>Buy a number of generators of one type.</summary>
public class BuyGeneratorTypeGoal(string instanceId, string staticDataId) : GeneratorCountGoal<BuyGeneratorTypeGoalData>(instanceId, staticDataId)
{
    protected override bool IsEligible(IGeneratorEntity generator) => generator.generatorData.id == _goalData.generatorId;
    protected override bool IsDone(IGeneratorEntity generator) => generator.generatorEntitySavedData.isPurchased;

    protected override void ListenTo(IEntity target, ActionListeners listeners) =>
        listeners.On<BuyGeneratorStateAction>(OnBuyGenerator, target);

    /// <summary>
    /// Adds 1 through CountGenerator, which first stops listening to this generator, so a further
    /// purchase action for it adds nothing.
    /// </summary>
    protected virtual void OnBuyGenerator(BuyGeneratorStateAction stateAction) => CountGenerator(stateAction.generatorEntity);
}

public class BuyGeneratorTypeGoalData : GeneratorTypeGoalData
{
    public BuyGeneratorTypeGoalData() { }

    public BuyGeneratorTypeGoalData(string id, string rewardId, int targetAmount, string generatorId)
        : base(id, rewardId, targetAmount, generatorId) { }

    /// <summary>
    /// Passes on the static id, so that the goal can be tied to this data.
    /// </summary>
    public override IEntity CreateEntity(string instanceId) => new BuyGeneratorTypeGoal(instanceId, _id);
}

[GuidReferenceable(typeof(IGoalData))]
public class BuyGeneratorTypeGoalDataAsset : GoalDataAsset<BuyGeneratorTypeGoalData>;
