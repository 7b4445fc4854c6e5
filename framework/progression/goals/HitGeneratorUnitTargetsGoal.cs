/*
 * Counts unit targets passed on generators, towards a target that shrinks when fewer are open than
 * the data asks for. Activate sums what is open over the generators, fixes the target, and listens
 * only to those with something left. Each hit action then adds the number of targets it moved
 * past.
 */
namespace Vantor.Implementation;

/// <summary>Pass a number of unit targets, or all that are still open when there are fewer.</summary>
public class HitGeneratorUnitTargetsGoal(string instanceId, string staticDataId) : BaseCollectorGoal<HitGeneratorUnitTargetsGoalData>(instanceId, staticDataId)
{
    double _targetProgression;

    public override double targetProgression => _targetProgression;

    public override void Activate()
    {
        var generators = _entityResolver.ResolveAll<IGeneratorEntity>();
        // With an amount of 10 and 4 open the target becomes 4; with none open it stays 10.
        var open = generators.Sum(GetAvailableUnitTargets);
        // The base fixes the target, so it must be known before.
        _targetProgression = open == 0 ? _goalData.amount : Math.Min(open, _goalData.amount);
        base.Activate();
        foreach (var generator in generators)
        {
            if (GetAvailableUnitTargets(generator) > 0)
                Listen(generator);
        }
        // Nothing is left to listen to, so no action could ever finish the goal. Progress is set
        // to the full amount, which is also the target when nothing is open.
        if (_targets.Count == 0)
            SetProgressGoal(_goalData.amount);
    }

    protected virtual int GetAvailableUnitTargets(IGeneratorEntity generatorEntity) =>
        generatorEntity.generatorUnitTargetSequence.generatorUnitTargets.Length - generatorEntity.generatorEntitySavedData.generatorUnitTargetHit;

    protected override void ListenTo(IEntity target, ActionListeners listeners) =>
        listeners.On<GeneratorUnitTargetHitStateAction>(OnGeneratorUnitTargetHit, target);

    /// <summary>
    /// One action may pass several targets: going from index 2 to 5 adds 3.
    /// </summary>
    protected virtual void OnGeneratorUnitTargetHit(GeneratorUnitTargetHitStateAction generatorStateAction) =>
        ProgressGoal(generatorStateAction.finalUnitTargetIndex - generatorStateAction.startingUnitTargetIndex);
}

public class HitGeneratorUnitTargetsGoalData : GoalData
{
    public HitGeneratorUnitTargetsGoalData() { }

    public HitGeneratorUnitTargetsGoalData(string id, string rewardId, int targetAmount) : base(id, rewardId, targetAmount) { }

    public override IEntity CreateEntity(string instanceId) => new HitGeneratorUnitTargetsGoal(instanceId, _id);
}

[GuidReferenceable(typeof(IGoalData))]
public class HitGeneratorUnitTargetsGoalDataAsset : GoalDataAsset<HitGeneratorUnitTargetsGoalData>;
