/*
 * Measures how many eligible generators already meet a condition and listens only to those that
 * don't yet. Subclasses say which generators are eligible and when one is done. Each activation
 * counts afresh and sets the progress rather than adding to it.
 */
namespace Vantor.Implementation;

/// <summary>Counts the generators that are as asked for, and listens to the others.</summary>
public abstract class GeneratorCountGoal<T>(string instanceId, string staticDataId) : BaseCollectorGoal<T>(instanceId, staticDataId)
    where T : class, IGoalData
{
    protected abstract bool IsEligible(IGeneratorEntity generator);
    protected abstract bool IsDone(IGeneratorEntity generator);

    public override void Activate()
    {
        base.Activate();
        int eligible = 0, done = 0;
        foreach (var generator in _entityResolver.ResolveAll<IGeneratorEntity>().Where(IsEligible))
        {
            eligible++;
            if (IsDone(generator))
                done++;
            else
                Listen(generator);
        }
        // Only reported: the goal still activates and shows the progress it has.
        if (_goalData.amount > eligible)
            VantorLog.LogError($"Goal: {staticDataId} - Not enough eligible generators in the stage. Have: {eligible} Need: {_goalData.amount}");
        // Comes last because reaching the target drops the listeners added above. With 5 eligible,
        // 3 done and a target of 3, the other 2 are listened to only until this call.
        SetProgressGoal(done);
    }
}
