namespace Vantor.Framework;

public class GoalActivatedAction : GoalAction
{
    /// <summary>The stage has just begun, or the goal follows a claimed one. Every dispatcher sets it; a reset leaves it.</summary>
    public bool IsNewGoal { get; set; }
}

public class StageInitializedAction : StageAction
{
    public bool wasNew { get; set; }

    public override void ResetAction()
    {
        base.ResetAction();
        wasNew = false;
    }
}

public class AscensionAvailableAction : StageAction;

/// <summary>A goal slot has no further goal.</summary>
public class StageGoalSlotCompletedAction : StageAction
{
    /// <summary>Index of the slot.</summary>
    public int track { get; set; } = -1;

    public override void ResetAction()
    {
        base.ResetAction();
        track = -1;
    }
}

public class MilestoneClaimableAction : MilestoneAction;

public class TrackCompletedAction : TrackAction;

public class TradeAcceptedAction : TradeAction;

public class TradeDeclinedAction : TradeAction;

public class TimedActivatableEndedAction : TimedActivatableAction;

public class TimedRewardStartAction : EntityAction
{
    public virtual ITimedReward timedReward { get => (entity as ITimedReward)!; set => entity = value; }
}

public class TimedRewardAvailableAction : EntityAction
{
    public virtual ITimedReward timedReward { get => (entity as ITimedReward)!; set => entity = value; }
}
