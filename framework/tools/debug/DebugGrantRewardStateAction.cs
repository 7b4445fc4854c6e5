/*
 * Grants the reward given to Initialize, which must be called before Apply.
 */
namespace Vantor.Tools;

public class DebugGrantRewardStateAction : GrantRewardStateAction
{
    IReward _reward;

    /// <summary>
    /// Listed under the base type too, so that listeners for GrantRewardStateAction also hear of
    /// debug grants.
    /// </summary>
    public DebugGrantRewardStateAction() => _typesToDispatchAs = [typeof(DebugGrantRewardStateAction), typeof(GrantRewardStateAction)];

    public virtual IReward reward => _reward;

    public virtual void Initialize(IReward reward) => _reward = reward;

    public override void Apply() => GrantRewards([_reward.staticDataId], _randomService.GetRandomSeed(), new AnalyticsContext());
}
