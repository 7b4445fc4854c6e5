using Engine.Controls;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>The base of the noticeboard's rows: a place, a face and a score. Ranks count from 0.</summary>
public abstract class LeaderboardEventViewBase : Component
{
    [Data] protected Image avatar;
    [Data] Sprite[] avatars = [];
    [Data] protected Label rankText;
    [Data] Label currencyText;
    [Data] Image currencyIcon;

    protected static string ConfigureRankText(int rank) => $"{rank + 1:000}";
    protected static int GetRankIconIndex(int rank) => Utils.QvNet.Leaderboard.GetRangeIndex(rank + 1);

    /// <summary>The same name keeps its face from one look at the board to the next.</summary>
    Sprite GetRandomAvatar(string name) => avatars[name.Aggregate(0, (sum, letter) => (sum * 31 + letter) % 9973) % avatars.Length];

    protected void ConfigureLeaderboardItem(string name, int rank, double currencyEarned)
    {
        avatar.Sprite = GetRandomAvatar(name);
        rankText.Text = ConfigureRankText(rank);
        currencyText.Text = NumberFormatter.FormatDouble(currencyEarned, roundDown: true);
        currencyIcon.Sprite = UIDatabaseContainer.GetCurrentUIDatabase()?.GetCurrencyUIDataAsset(NerithIdManager.GameCurrencyId)?.Icon;
    }
}
