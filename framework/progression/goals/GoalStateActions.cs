/*
 * Changes goals' saved data through dispatched actions: fixing a target, moving progress, and
 * paying and claiming. An action is fetched, given its goal by Initialize, and dispatched; Apply
 * then works on what Initialize stored, and ResetAction lets go of the goal. Claiming has a shared
 * part that pays the reward and marks the goal, and a stage's goal also has its slot claimed.
 */
namespace Vantor.Implementation;

/// <summary>Fixes a goal's target to what the goal asks for now.</summary>
public class CreateGoalStateAction : BaseAction, IStateAction
{
    public virtual IGoal goal { get; private set; }

    public virtual void Inject(IResolver resolver) { }
    public virtual void Initialize(IGoal goal) => this.goal = goal;
    /// <summary>
    /// Reading targetProgression is what works the target out. A dynamic goal, whose saved target
    /// is still 0, runs its projection at this point, and the result is stored.
    /// </summary>
    public virtual void Apply() => goal.goalSavedData.SetTargetProgression(goal.targetProgression);
    public override void ResetAction() => goal = null!;
}

public class ProgressGoalStateAction : BaseAction, IStateAction
{
    public virtual IGoal goal { get; private set; }
    /// <summary>
    /// An amount to add here, but the new total in SetGoalProgressStateAction.
    /// </summary>
    public virtual double progress { get; private set; }

    public virtual void Inject(IResolver resolver) { }

    public virtual void Initialize(IGoal goalToProgress, double goalProgress)
    {
        goal = goalToProgress;
        progress = goalProgress;
    }

    public virtual void Apply() => goal.goalSavedData.Progress(progress);

    public override void ResetAction()
    {
        goal = null!;
        progress = 0;
    }
}

/// <summary>Sets a goal's progress to the given amount, instead of adding it.</summary>
public class SetGoalProgressStateAction : ProgressGoalStateAction
{
    /// <summary>
    /// Listeners for the base action hear this one too. They must tell the two apart before using
    /// progress: 12 means 12 more there and 12 in all here.
    /// </summary>
    public SetGoalProgressStateAction() => _typesToDispatchAs = [typeof(SetGoalProgressStateAction), typeof(ProgressGoalStateAction)];

    public override void Apply() => goal.goalSavedData.SetProgression(progress);
}

/// <summary>Pays a goal's reward and marks the goal claimed.</summary>
public abstract class GrantGoalRewardStateAction : GrantRewardStateAction
{
    protected IGoal _goal;

    public virtual IGoal goal => _goal;

    /// <summary>
    /// Pays the goal's single reward with a fresh random seed, under a context that names this goal
    /// instance as the source, and then marks the goal claimed, after which canClaim is false.
    /// </summary>
    public override void Apply()
    {
        var context = new AnalyticsContext();
        context.currencyInContext.Source = AnalyticsContext.SourceGoalReward;
        context.currencyInContext.SubSource = _goal.instanceId;
        context.currencyInContext.ItemType = AnalyticsContext.ItemTypeGoal;
        context.eventDataContext.Source = AnalyticsContext.SourceGoal;
        context.eventDataContext.SubSource = _goal.instanceId;
        context.eventDataContext.ItemType = _goal.goalData.rewardId;
        GrantRewards([_goal.goalData.rewardId], _randomService.GetRandomSeed(), context);
        _goal.goalSavedData.Claim();
    }

    public override void ResetAction()
    {
        base.ResetAction();
        _goal = null!;
    }
}

/// <summary>Claims a goal of a stage, whose slot then goes on to its next goal.</summary>
public class ClaimGoalStateAction : GrantGoalRewardStateAction
{
    protected IStage _stage;
    /// <summary>
    /// Only handed on through Slot; Apply looks the index up itself.
    /// </summary>
    protected int _slot;

    public ClaimGoalStateAction() =>
        _typesToDispatchAs = [typeof(ClaimGoalStateAction), typeof(GrantGoalRewardStateAction), typeof(GrantRewardStateAction)];

    public virtual IStage stage => _stage;
    public virtual int Slot => _slot;

    public virtual void Initialize(IStage stage, IGoal goal, int slot)
    {
        _stage = stage;
        _goal = goal;
        _slot = slot;
    }

    /// <summary>
    /// The base pays and marks the goal first. The slot is then claimed under the index found among
    /// the stage's active goals, and a goal in no slot leaves the stage's saved data alone.
    /// </summary>
    public override void Apply()
    {
        base.Apply();
        var slot = GetSlotIndexForGoal();
        if (slot >= 0) _stage.stageSavedData.ClaimGoal(slot);
    }

    /// <summary>-1, after logging it, when the goal is in no active slot.</summary>
    protected virtual int GetSlotIndexForGoal()
    {
        // Compares instance ids, not references. A slot may be empty, and its null then matches no
        // goal.
        var slot = Array.FindIndex(_stage.activeGoals, active => active?.instanceId == _goal.instanceId);
        if (slot < 0)
            VantorLog.LogException(new GoalNotFoundException(
                $"Goal with data id {_goal.staticDataId} not found in active goal slots for stage {_stage.stageData.id} "));
        return slot;
    }

    public override void ResetAction()
    {
        base.ResetAction();
        _stage = null!;
    }
}

/// <summary>
/// Adds no step of its own to Apply, as a track's goal has no stage slot to claim: the reward is
/// paid and the goal is marked. Listeners for either of the two more general actions hear it too.
/// </summary>
public class ClaimTrackGoalStateAction : GrantGoalRewardStateAction
{
    public ClaimTrackGoalStateAction() =>
        _typesToDispatchAs = [typeof(ClaimTrackGoalStateAction), typeof(GrantGoalRewardStateAction), typeof(GrantRewardStateAction)];

    public virtual void Initialize(IGoal goal) => _goal = goal;
}
