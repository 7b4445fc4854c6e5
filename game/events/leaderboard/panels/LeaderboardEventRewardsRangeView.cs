/*
 * Fills one row of the rewards list: range text, banner and up to six reward items. The panel
 * calls Configure with a tier and its reward ids, then MarkAsPlayers according to the player's
 * rank. Items are kept between calls, and those not needed are switched off.
 */
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using static Bellhaven.Utils.QvNet.Leaderboard;

namespace Nerith;

/// <summary>A group of places with its prizes.</summary>
public class LeaderboardEventRewardsRangeView : Component
{
    const int ITEMS_MAX = 6, MIN_ITEMS_FOR_SCROLL = 4;

    [Data] TermParameters rankRangeParams;
    [Data] SceneObject playerBackground, regularBackground;
    [Data] Image bannerIcon;
    /// <summary>The banners of the first groups; the others have none.</summary>
    [Data] Sprite[] bannerSprites = [];
    [Data] EventRewardItem prototype;
    [Data] SceneObject viewContainer, lastTierDisclaimer;
    [Data] ScrollView scrollRect;

    readonly List<EventRewardItem> eventRewardItems = [];

    public void Configure(int tier, string[] rewardIds, IResolver resolver)
    {
        ConfigureRank(tier);
        ConfigureViews([.. rewardIds.Take(ITEMS_MAX)], resolver);
    }

    public void MarkAsPlayers(bool isThePlayers)
    {
        playerBackground.SetActive(isThePlayers);
        regularBackground.SetActive(!isThePlayers);
    }

    void ConfigureRank(int tier)
    {
        // The tier must be a valid index here, whereas ConfigureBanner accepts one past its
        // sprites and hides the image.
        rankRangeParams[ResultsRangeKey] = ResultsRangesStrings[tier];
        ConfigureBanner(tier);
    }

    void ConfigureBanner(int tier)
    {
        bannerIcon.Sprite = bannerSprites.ElementAtOrDefault(tier);
        bannerIcon.On = bannerIcon.Sprite != null;
    }

    void ConfigureViews(string[] rewardIds, IResolver resolver)
    {
        while (eventRewardItems.Count < rewardIds.Length) eventRewardItems.Add(Clone(prototype, viewContainer));
        foreach (var (i, item) in eventRewardItems.Index())
        {
            // After 6 rewards, a call with 2 leaves four items off.
            item.Object.SetActive(i < rewardIds.Length);
            if (i >= rewardIds.Length) continue;
            item.Present(resolver.Resolve<IRewardService>().GetReward<IReward>(rewardIds[i]), resolver);
            item.DisplayAsEarned(true);
        }
        // Three items stand still, four can be scrolled.
        scrollRect.On = rewardIds.Length >= MIN_ITEMS_FOR_SCROLL;
        // Depends on the list being empty, not on the tier being the last.
        lastTierDisclaimer.SetActive(rewardIds.Length == 0);
    }
}
