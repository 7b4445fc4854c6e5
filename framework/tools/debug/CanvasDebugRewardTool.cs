/*
 * Lists the ids of the rewards in the order of GetAllRewards, and on a click grants the one at the
 * chosen place if it can be claimed.
 */
using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

/// <summary>Grants any reward that there is.</summary>
public class CanvasDebugRewardTool : CanvasDebugTool
{
    protected IRewardService _rewardService;
    [Data] protected Dropdown _dropdown;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _rewardService = resolver.Resolve<IRewardService>();
        _listeners.On<VantorInitializedAction>(OnVantorInitialized);
    }

    protected virtual void OnVantorInitialized(VantorInitializedAction action) =>
        _dropdown.SetOptions(_rewardService.GetAllRewards<IReward>().Select(reward => reward.staticDataId));

    protected override void HandleButtonClick()
    {
        // The array is fetched anew, so it must come in the same order as when the options were
        // set. With no rewards, 0 < 0 fails and the click does nothing.
        var rewards = _rewardService.GetAllRewards<IReward>();
        if (_dropdown.Value < rewards.Length) TryGrant(rewards[_dropdown.Value]);
    }

    protected void TryGrant(IReward reward)
    {
        if (reward.CanClaim(false)) Grant(reward);
        else VantorLog.Log($"Could not grant Reward {reward.rewardData.id} because CanClaim() returned false.");
    }
}
