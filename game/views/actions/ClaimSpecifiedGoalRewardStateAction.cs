/*
 * Claims a goal along one of two paths. With seed 0 Apply leaves everything to the base action;
 * with any other seed it grants the rewards itself and then marks the goal as claimed.
 */
using Vantor.Implementation;

namespace Nerith;

/// <summary>Claims a goal with a reward that is rolled from a given seed.</summary>
public class ClaimSpecifiedGoalRewardStateAction : ClaimGoalStateAction
{
    int rewardSeed;

    public ClaimSpecifiedGoalRewardStateAction() => _typesToDispatchAs = [typeof(ClaimSpecifiedGoalRewardStateAction), typeof(ClaimGoalStateAction)];

    /// <param name="seed">0 leaves it to chance.</param>
    public void SetSeed(int seed) => rewardSeed = seed;

    public override void Apply()
    {
        if (rewardSeed == 0)
        {
            base.Apply();
            return;
        }
        var context = new AnalyticsContext();
        context.currencyInContext.Source = AnalyticsContext.SourceGoalReward;
        context.currencyInContext.SubSource = _goal.instanceId;
        context.currencyInContext.ItemType = AnalyticsContext.ItemTypeGoal;
        GrantRewards([_goal.goalData.rewardId], rewardSeed, context);
        _goal.goalSavedData.Claim();
        // With a negative index the goal is in no slot, and the stage's data stays untouched.
        if (GetSlotIndexForGoal() is >= 0 and var slot) _stage.stageSavedData.ClaimGoal(slot);
    }

    public override void ResetAction()
    {
        base.ResetAction();
        // A reused action takes the base path again unless SetSeed is called.
        rewardSeed = 0;
    }
}
