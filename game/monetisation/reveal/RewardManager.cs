/*
 * Searches four lists of displays for a reward's id, in a fixed order, and turns to the fallback
 * display when none has it.
 */
namespace Nerith;

/// <summary>Finds the name and pictures of a reward among those that a scene lists.</summary>
[Unused]
public class RewardManager : NerithBehaviour
{
    public RewardDisplay[] rewardDisplays = [];
    public UpgradableCurrencyRewardDisplay[] upgradableCurrencyRewardDisplay = [];
    public RandomUnobtainedCurrencyRewardDisplay[] randomUnobtainedCurrencyRewardDisplay = [];
    public RandomObtainedCurrencyRewardDisplay[] randomObtainedCurrencyRewardDisplay = [];
    public RewardDisplay fallbackDisplay;

    /// <summary>
    /// A null or empty id gets the fallback unchanged and without a log entry, unlike an id that is
    /// not found.
    /// </summary>
    public RewardDisplayData GetRewardDisplayData(string? rewardId)
    {
        if (string.IsNullOrEmpty(rewardId)) return fallbackDisplay.Data;
        // The first match wins, so an id listed in two arrays takes its display from the earlier
        // one here.
        var found = Array.Find(rewardDisplays, display => display.RewardType?.id == rewardId)?.Data
            ?? Array.Find(upgradableCurrencyRewardDisplay, display => display.RewardType?.id == rewardId)?.Data
            ?? Array.Find(randomUnobtainedCurrencyRewardDisplay, display => display.RewardType?.id == rewardId)?.Data
            ?? Array.Find(randomObtainedCurrencyRewardDisplay, display => display.RewardType?.id == rewardId)?.Data;
        if (found is null) NerithLog.LogError($"Unable to find Reward display for {rewardId}. Using Fallback");
        // An unknown id "abc" gets the fallback's pictures with "abc" as its name. The change is
        // made on a copy, so the fallback asset keeps its own name.
        return found ?? fallbackDisplay.Data with { RewardName = rewardId };
    }
}
