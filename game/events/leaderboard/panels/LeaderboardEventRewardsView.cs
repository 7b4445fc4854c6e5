using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>The player's own slip below the list of prizes, with what their place brings.</summary>
public class LeaderboardEventRewardsView : LeaderboardEventViewBase
{
    [Data] Label prizesText;

    public void Configure(int rank, double currencyEarned, string prizes)
    {
        ConfigureLeaderboardItem("", rank, currencyEarned);
        prizesText.Text = prizes;
    }
}
