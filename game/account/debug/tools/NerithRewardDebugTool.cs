using Engine.Core;
using Vantor.Tools;

namespace Nerith.Vantor.Tools;

/// <summary>Offers the rewards with a search, as there are too many for a plain list.</summary>
public class NerithRewardDebugTool : CanvasDebugRewardTool
{
    [Data] SearchableDropdown _searchableDropdown;

    protected override void OnVantorInitialized(VantorInitializedAction action) =>
        _searchableDropdown.Initialise(_rewardService.GetAllRewards<IReward>().Select(reward => reward.staticDataId));

    protected override void HandleButtonClick()
    {
        if (_searchableDropdown.SelectedContent is { Length: > 0 } id && _rewardService.GetReward<IReward>(id) is { } reward) TryGrant(reward);
    }
}
