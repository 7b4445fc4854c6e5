using Engine.Controls;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>The player's own slip below the list of prizes, with a sign of what their place brings.</summary>
public class LeaderboardEventRewardsView : LeaderboardEventViewBase
{
    [Data] Image rewardIcon;
    /// <summary>An icon for each group of places.</summary>
    [Data] Sprite[] rewardIcons = [];

    public void Configure(int rank, double currencyEarned)
    {
        ConfigureLeaderboardItem("", rank, currencyEarned);
        rewardIcon.Sprite = rewardIcons[GetRankIconIndex(rank)];
    }
}
