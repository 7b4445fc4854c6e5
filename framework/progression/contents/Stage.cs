/*
 * Runs an episode with one active goal per slot and announces when it can be ended. Inject loads
 * generators and goals and sizes the arrays; Initialize, which must follow it, activates the goal
 * at each slot's saved position. That position lives in _stageSavedData.activeGoalIndices, and
 * _goals and _activeGoals use the same slot numbers. A claim goes out as an action, after which
 * the slot is activated again from its saved position.
 */
namespace Vantor.Implementation;

/// <summary>
/// An episode. Each goal slot runs a sequence of goals, one after another; when enough of them have been claimed
/// over all slots, the episode can be ended.
/// </summary>
public class Stage(string instanceId, string staticDataId) : Entity(instanceId, staticDataId), IStage
{
    protected IGeneratorEntity[] _generatorEntities = [];
    /// <summary>Every goal of every sequence, by slot and position.</summary>
    protected IGoal[][] _goals = [];
    /// <summary>
    /// Null for a slot whose sequence has been played to its end.
    /// </summary>
    protected IGoal?[] _activeGoals = [];
    protected IStageData _stageData;
    protected IStageSavedData _stageSavedData;
    protected int _numGoalSlots;
    protected IActionService _actionService;

    public virtual IGeneratorEntity[] generatorEntities => _generatorEntities;
    public virtual IGoal?[] activeGoals => _activeGoals;
    public virtual IStageData stageData => _stageData;
    public virtual IModifiableData modifiableData => _stageData;
    public virtual IStageSavedData stageSavedData => _stageSavedData;
    public virtual int numGoalSlots => _numGoalSlots;
    /// <summary>
    /// The saved flag comes first, so a right once given stays even if the data later asks for more
    /// goals. Otherwise the claims of all slots are added up: 2, 1 and 0 are enough when 3 are
    /// required.
    /// </summary>
    public virtual bool CanAscend => _stageSavedData.couldAscend || _stageSavedData.GetNumberOfCompletedGoals() >= _stageData.numberOfGoalsRequired;

    public override void Inject(IResolver resolver)
    {
        _stageData = resolver.Resolve<IStageData>(_staticDataId)!;
        _stageSavedData = resolver.Resolve<IStageSavedData>(_instanceId)!;
        _actionService = resolver.Resolve<IActionService>();
        var loader = resolver.Resolve<IEntityLoaderService>();
        _generatorEntities = loader.LoadEntities<IGeneratorEntity, IGeneratorEntityData>(_stageData.generatorEntityIds);
        // Gives _goals[slot][position], in the order of the stage data. The number of slots
        // follows from the data, and the record must hold one index for each.
        _goals = [.. _stageData.goalDataSequences.Select(sequence => loader.LoadEntities<IGoal, IGoalData>(sequence.goalIds))];
        _numGoalSlots = _goals.Length;
        _activeGoals = new IGoal?[_numGoalSlots];
    }

    public override void Initialize()
    {
        // Read before the dispatch, because NewStageStateAction sets hasStarted; the goals and the
        // final action still need the old answer.
        var isNew = !_stageSavedData.hasStarted;
        if (isNew)
        {
            var begin = _actionService.Get<NewStageStateAction>();
            begin.Initialize(this);
            _actionService.Dispatch(begin, this);
        }
        // Every slot had come to its end, and an update has added goals since: that takes the ascension from nobody.
        else if (Enumerable.Range(0, _numGoalSlots).All(HasComeToItsEnd))
            _stageSavedData.AllowAscension();
        // Comes after the check above, which looks at isActive as it was before Activate is
        // called.
        for (var slot = 0; slot < _numGoalSlots; slot++)
            ActivateGoalInSlot(slot, isNew);

        var initialized = _actionService.Get<StageInitializedAction>();
        initialized.stage = this;
        initialized.wasNew = isNew;
        _actionService.Dispatch(initialized, this);
    }

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        // The loader comes as a parameter, since the stage keeps none from Inject.
        entityLoaderService.UnloadEntities(_generatorEntities);
        foreach (var sequence in _goals)
            entityLoaderService.UnloadEntities(sequence);
        _generatorEntities = [];
        _goals = [];
        _activeGoals = [];
        _actionService = null!;
        _stageData = null!;
        _stageSavedData = null!;
    }

    public virtual void ClaimGoal(IGoal goal)
    {
        // A goal that can't be claimed and one that isn't active in any slot both end up as -1.
        // Goals are compared by instance id, not by reference.
        var slot = goal.canClaim ? Array.FindIndex(_activeGoals, active => active?.instanceId == goal.instanceId) : -1;
        if (slot < 0)
        {
            VantorLog.LogException(new GoalNotFoundException($"Invalid attempt to claim IGoal <b>{goal.instanceId}</b> on Stage <b>{instanceId}</b>"));
            return;
        }
        // The claim has to come first: activation reads the slot's saved position again, and would
        // otherwise bring back the goal just claimed.
        ClaimGoal(goal, slot);
        ActivateGoalInSlot(slot, true);
        // Told once, by the claim that reaches the number: who comes later asks CanAscend.
        if (_stageSavedData.GetNumberOfCompletedGoals() != _stageData.numberOfGoalsRequired)
            return;
        // With 5 required, only the claim that makes it 5 gets here; at 4 or 6 the method has
        // returned. Saving the right keeps it valid should the requirement rise later.
        _stageSavedData.AllowAscension();
        var available = _actionService.Get<AscensionAvailableAction>();
        available.stage = this;
        _actionService.Dispatch(available, this);
    }

    protected virtual void ClaimGoal(IGoal goal, int slot)
    {
        var claim = _actionService.Get<ClaimGoalStateAction>();
        claim.Initialize(this, goal, slot);
        _actionService.Dispatch(claim, goal);
    }

    /// <summary>
    /// Takes the static data id, not the instance id. An unknown id is logged and gives null.
    /// </summary>
    public virtual IGeneratorEntity? GetGenerator(string id)
    {
        var generator = Array.Find(_generatorEntities, generator => generator.staticDataId == id);
        if (generator == null)
            VantorLog.LogException(new GeneratorNotFoundException("Generator id: " + id + " not found in Stage id: " + _stageData.id));
        return generator;
    }

    /// <summary>The goal now active in the slot to which the given one belongs.</summary>
    public virtual IGoal? GetGoal(string id)
    {
        // The id may be that of any goal in the sequence: with a, b and c in a slot and b active,
        // asking for c gives b. Null means an unknown id or a finished slot.
        var slot = Array.FindIndex(_goals, sequence => Array.Exists(sequence, goal => goal.staticDataId == id));
        return slot < 0 ? null : _activeGoals[slot];
    }

    public virtual IGoal? GetActiveGoal(int index)
    {
        if (index >= 0 && index < _numGoalSlots)
            return _activeGoals[index];
        VantorLog.LogException(new GoalNotFoundException($"Invalid Goal Slot index {index} passed to Stage id: {_stageData.id}"));
        return null;
    }

    /// <summary>Whether the save knows of no further goal there. One that was given has its target in it.</summary>
    bool HasComeToItsEnd(int slot) => _goals[slot].ElementAtOrDefault(_stageSavedData.activeGoalIndices[slot]) is not { isActive: true };

    protected virtual void ActivateGoalInSlot(int slotIndex, bool isNew)
    {
        // The goal just claimed is reset before the next one takes its place. On Initialize the
        // slot is still empty and nothing is reset.
        _activeGoals[slotIndex]?.Reset();
        _activeGoals[slotIndex] = null;

        var sequence = _goals[slotIndex];
        var position = _stageSavedData.activeGoalIndices[slotIndex];
        // With three goals, positions 0 to 2 activate one and 3 means finished. A larger position,
        // possible when an update has shortened the sequence, counts as finished too.
        if (position < sequence.Length)
        {
            var goal = _activeGoals[slotIndex] = sequence[position];
            goal.Activate();
            var activated = _actionService.Get<GoalActivatedAction>();
            activated.goal = goal;
            activated.Slot = slotIndex;
            // False when a saved stage is loaded again, so listeners can tell a goal that is
            // resumed from one just reached.
            activated.IsNewGoal = isNew;
            _actionService.Dispatch(activated, this);
        }
        else
        {
            // Also sent from Initialize for a slot that was finished in an earlier session, so
            // listeners can hear of the same slot more than once.
            var completed = _actionService.Get<StageGoalSlotCompletedAction>();
            completed.stage = this;
            completed.track = slotIndex;
            _actionService.Dispatch(completed, this);
        }
    }
}
