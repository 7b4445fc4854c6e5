namespace Vantor.Implementation;

/// <summary>The goals about generators and collectors.</summary>
public abstract class BaseCollectorGoal<T>(string instanceId, string staticDataId) : Goal<T>(instanceId, staticDataId)
    where T : class, IGoalData
{
    /// <summary>Counts a generator that is now as asked for, and stops listening to it.</summary>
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
