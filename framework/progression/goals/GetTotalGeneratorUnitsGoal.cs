/*
 * Adds up the units of the stage's generators and compares the sum with the record's amount.
 * Activation takes the sum afresh and sets it as the progress; after that, each purchase or
 * increase only adds its own share. Counting afresh picks up units gained while nothing was
 * listening.
 */
namespace Vantor.Implementation;

/// <summary>Own a number of units over all generators of the stage.</summary>
public class GetTotalGeneratorUnitsGoal(string instanceId, string staticDataId) : BaseCollectorGoal<GetTotalGeneratorUnitsGoalData>(instanceId, staticDataId)
{
    public override void Activate()
    {
        base.Activate();
        var units = 0;
        foreach (var generator in StageGenerators())
        {
            // Each generator is listened to, whatever its units, since any further unit counts.
            // Units of 3, 0 and 5 give 8; buying the second makes it 9, and an increase by 10
            // makes it 19.
            Listen(generator);
            units += Units(generator);
        }
        // Sets instead of adding, as the saved progress already holds units from before. A sum of
        // 0 is logged and leaves the progress as it was.
        SetProgressGoal(units);
    }

    protected override void ListenTo(IEntity target, ActionListeners listeners) =>
        listeners.On<IncrementGeneratorUnitStateAction>(OnGoalAction, target).On<BuyGeneratorStateAction>(OnGoalActionBuyGenerator, target);

    // A generator is bought with its first unit.
    protected virtual void OnGoalActionBuyGenerator(BuyGeneratorStateAction stateAction) => ProgressGoal(1);

    /// <summary>
    /// One action can bring several units, so its value is added, not 1.
    /// </summary>
    protected virtual void OnGoalAction(IncrementGeneratorUnitStateAction stateAction) => ProgressGoal(stateAction.value);
}

public class GetTotalGeneratorUnitsGoalData : GoalData
{
    public GetTotalGeneratorUnitsGoalData() { }

    public GetTotalGeneratorUnitsGoalData(string id, string rewardId, int targetAmount) : base(id, rewardId, targetAmount) { }

    public override IEntity CreateEntity(string instanceId) => new GetTotalGeneratorUnitsGoal(instanceId, _id);
}

[GuidReferenceable(typeof(IGoalData))]
public class GetTotalGeneratorUnitsGoalDataAsset : GoalDataAsset<GetTotalGeneratorUnitsGoalData>;
