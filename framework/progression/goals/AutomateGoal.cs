/*
 * Ties the counting of generators to their automation: IsDone reads the saved state, and
 * AutomateGeneratorStateAction reports a change.
 */
namespace Vantor.Implementation;

/// <summary>Counts automated generators.</summary>
public abstract class AutomateGoal<T>(string instanceId, string staticDataId) : GeneratorCountGoal<T>(instanceId, staticDataId)
    where T : class, IGoalData
{
    protected override bool IsDone(IGeneratorEntity generator) => generator.generatorEntitySavedData.isAutomated;

    protected override void ListenTo(IEntity target, ActionListeners listeners) =>
        listeners.On<AutomateGeneratorStateAction>(OnAutomateGenerator, target);

    /// <summary>
    /// CountGenerator stops listening to the generator, then adds 1.
    /// </summary>
    protected virtual void OnAutomateGenerator(AutomateGeneratorStateAction stateAction) => CountGenerator(stateAction.generatorEntity);
}
