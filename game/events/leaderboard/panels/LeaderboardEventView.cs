using Engine.Controls;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>A slip on the noticeboard: a rival's, or the player's own.</summary>
public class LeaderboardEventView : LeaderboardEventViewBase
{
    [Data] SceneObject playerBackground, regularBackground;
    [Data] Label playerText;
    [Data] Sprite playerAvatar;
    [Data] Image pin;
    [Data] Sprite[] pins = [];
    /// <summary>Medals for the first groups of places; the others have none.</summary>
    [Data] SceneObject[] ranks = [];
    /// <summary>The large number on a medal, in place of the small one beside the others' faces.</summary>
    [Data] Label medalText;

    public void Configure(bool isThePlayer, string? playerName, int rank, double currencyEarned)
    {
        playerBackground.SetActive(isThePlayer);
        regularBackground.SetActive(!isThePlayer);
        playerText.Text = isThePlayer ? QvTranslation.Get("UI/LeaderboardEventPanel/Me") : playerName ?? "";
        ConfigureLeaderboardItem(playerText.Text, rank, currencyEarned);
        if (isThePlayer) avatar.Sprite = playerAvatar;
        var group = GetRankIconIndex(rank);
        for (var i = 0; i < ranks.Length; i++) ranks[i].SetActive(i == group);
        medalText.Text = $"{rank + 1}";
        medalText.Object.SetActive(group < ranks.Length);
        rankText.Object.SetActive(group >= ranks.Length);
        // Pinned up by hand: no two in a row alike.
        pin.Sprite = pins[Math.Abs(rank) % pins.Length];
        pin.RectTransform.AnchoredPosition = pin.RectTransform.AnchoredPosition with { X = rank * 47 % 120 - 60 };
    }
}
