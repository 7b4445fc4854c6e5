namespace Vantor.Implementation;

/// <summary>Automate a number of generators, whichever they are.</summary>
public class AutomateGeneratorsGoal(string instanceId, string staticDataId) : BaseCollectorGoal<AutomateGeneratorsGoalData>(instanceId, staticDataId)
{
    public override void Activate()
    {
        base.Activate();
        CountGenerators(_ => true, generator => generator.generatorEntitySavedData.isAutomated);
    }

    protected override void ListenTo(IEntity target, ActionListeners listeners) =>
        listeners.On<AutomateGeneratorStateAction>(OnAutomateGenerator, target);

    protected virtual void OnAutomateGenerator(AutomateGeneratorStateAction stateAction) => CountGenerator(stateAction.generatorEntity);
}

public class AutomateGeneratorsGoalData : GoalData
{
    public AutomateGeneratorsGoalData()
    {
    }

    public AutomateGeneratorsGoalData(string id, string rewardId, int targetAmount) : base(id, rewardId, targetAmount)
    {
    }

    public override IEntity CreateEntity(string instanceId) => new AutomateGeneratorsGoal(instanceId, _id);
}

[GuidReferenceable(typeof(IGoalData))]
public class AutomateGeneratorsGoalDataAsset : GoalDataAsset<AutomateGeneratorsGoalData>;
