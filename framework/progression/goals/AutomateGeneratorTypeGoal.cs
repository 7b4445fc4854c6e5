namespace Vantor.Implementation;

/// <summary>Automate a number of generators of one type.</summary>
public class AutomateGeneratorTypeGoal(string instanceId, string staticDataId) : BaseCollectorGoal<AutomateGeneratorTypeGoalData>(instanceId, staticDataId)
{
    public override void Activate()
    {
        base.Activate();
        CountGenerators(generator => generator.generatorData.id == _goalData.generatorId, generator => generator.generatorEntitySavedData.isAutomated);
    }

    protected override void ListenTo(IEntity target, ActionListeners listeners) =>
        listeners.On<AutomateGeneratorStateAction>(OnAutomateGenerator, target);

    protected virtual void OnAutomateGenerator(AutomateGeneratorStateAction stateAction) => CountGenerator(stateAction.generatorEntity);
}

public class AutomateGeneratorTypeGoalData : GeneratorTypeGoalData
{
    public AutomateGeneratorTypeGoalData()
    {
    }

    public AutomateGeneratorTypeGoalData(string id, string rewardId, int targetAmount, string generatorId)
        : base(id, rewardId, targetAmount, generatorId)
    {
    }

    public override IEntity CreateEntity(string instanceId) => new AutomateGeneratorTypeGoal(instanceId, _id);
}

[GuidReferenceable(typeof(IGoalData))]
public class AutomateGeneratorTypeGoalDataAsset : GoalDataAsset<AutomateGeneratorTypeGoalData>;
