namespace Vantor.Implementation;

/// <summary>The goals about generators and collectors.</summary>
public abstract class BaseCollectorGoal<T>(string instanceId, string staticDataId) : Goal<T>(instanceId, staticDataId)
    where T : class, IGoalData
{
    /// <summary>Counts the candidates that already are as asked for, and listens to the others.</summary>
    protected void CountGenerators(Func<IGeneratorEntity, bool> isCandidate, Func<IGeneratorEntity, bool> isDone)
    {
        int candidates = 0, done = 0;
        foreach (var generator in _entityResolver.ResolveAll<IGeneratorEntity>())
        {
            if (!isCandidate(generator))
                continue;
            candidates++;
            if (isDone(generator))
                done++;
            else
                Listen(generator);
        }
        if (_goalData.amount > candidates)
            VantorLog.LogError($"Goal: {staticDataId} - Not enough eligible generators in the stage. Have: {candidates} Need: {_goalData.amount}");
        SetProgressGoal(done);
    }

    /// <summary>One more generator is as asked for; it needn't be heard any longer.</summary>
    protected void CountGenerator(IGeneratorEntity generator)
    {
        StopListening(generator);
        ProgressGoal(1);
    }

    protected IGeneratorEntity[] StageGenerators()
    {
        var generators = _entityResolver.ResolveAll<IGeneratorEntity>();
        if (generators.Length == 0)
            VantorLog.LogError("Goal: " + staticDataId + " - No IGeneratorEntity can be found in this stage");
        return generators;
    }

    protected static int Units(IGeneratorEntity generator) => generator.generatorEntitySavedData.generatorUnit;
}
