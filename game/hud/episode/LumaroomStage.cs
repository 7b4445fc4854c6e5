using Vantor.Implementation;

namespace Nerith;

/// <summary>A chapter whose jobs pay what their card has shown.</summary>
public class LumaroomStage(string instanceId, string staticDataId) : Stage(instanceId, staticDataId)
{
    /// <summary>The seed that rolled what the card of the next claim shows; 0 for none.</summary>
    int rewardSeed;
    /// <summary>The plain screens play the same chapters, without the game's own actions.</summary>
    bool claimsWithSeed;

    public void SetRewardSeed(int seed) => rewardSeed = seed;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        claimsWithSeed = resolver.CanResolve<ClaimSpecifiedGoalRewardStateAction>();
    }

    public override void ClaimGoal(IGoal goal)
    {
        if (goal.canClaim && Array.Exists(_activeGoals, active => active?.instanceId == goal.instanceId)) base.ClaimGoal(goal);
        else NerithLog.LogError(new GoalNotFoundException($"Invalid attempt to claim IGoal <b>{goal.instanceId}</b> on Stage <b>{instanceId}</b>").ToString());
    }

    protected override void ClaimGoal(IGoal goal, int slot)
    {
        if (!claimsWithSeed)
        {
            base.ClaimGoal(goal, slot);
            return;
        }
        var claim = _actionService.Get<ClaimSpecifiedGoalRewardStateAction>();
        claim.Initialize(this, goal, slot);
        claim.SetSeed(rewardSeed);
        _actionService.Dispatch(claim, goal);
        rewardSeed = 0;
    }
}
