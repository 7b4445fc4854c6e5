/*
 * Pairs a kind of reward record with the name and the two pictures that present it. The generic
 * base holds the record and the display data, and the concrete classes only fix the record's type.
 * RewardManager lists several of these types in separate arrays, compares the record's id and
 * hands out the data.
 */
using Engine.Core;
using Engine.Drawing;
using Vantor.Implementation;

namespace Nerith;

/// <summary>
/// A value type, so whoever receives it has a copy and can alter that without touching the asset.
/// </summary>
[Unused]
public struct RewardDisplayData
{
    [Data] string? rewardName;
    [Data] Sprite? panelSprite, rewardSprite;

    /// <summary>
    /// Reads as an empty string when no name was set, so callers needn't check for null.
    /// </summary>
    public string RewardName { readonly get => rewardName ?? ""; set => rewardName = value; }
    public Sprite? PanelSprite { readonly get => panelSprite; set => panelSprite = value; }
    public Sprite? RewardSprite { readonly get => rewardSprite; set => rewardSprite = value; }
}

/// <summary>A name and pictures for one reward.</summary>
/// <typeparam name="T">The kind of record that it describes.</typeparam>
[Unused]
public abstract class RewardDisplayBase<T> : DataAsset where T : DataAsset
{
    /// <summary>
    /// May be unset; RewardManager then finds no id to compare, and the display matches no reward.
    /// </summary>
    [Data] T? rewardType;
    [Data] RewardDisplayData data;

    public T? RewardType => rewardType;
    /// <summary>
    /// Returns a copy. To change the asset itself, use the setters below, which write into the
    /// field.
    /// </summary>
    public RewardDisplayData Data => data;
    public string RewardName { get => data.RewardName; set => data.RewardName = value; }
    public Sprite? PanelSprite { get => data.PanelSprite; set => data.PanelSprite = value; }
    public Sprite? RewardSprite { get => data.RewardSprite; set => data.RewardSprite = value; }
}

[Unused]
public class RewardDisplay : RewardDisplayBase<CurrencyDataAsset>;
/// <summary>
/// Being a RewardDisplay, it fits wherever one is expected, such as the fallback of RewardManager.
/// </summary>
[Unused]
public class FallbackRewardDisplay : RewardDisplay;
[Unused]
public class GachaRewardDisplay : RewardDisplayBase<GachaRewardDataAsset>;
[Unused]
public class RandomObtainedCurrencyRewardDisplay : RewardDisplayBase<RandomObtainedCurrencyRewardDataAsset>;
[Unused]
public class RandomUnobtainedCurrencyRewardDisplay : RewardDisplayBase<RandomUnobtainedCurrencyRewardDataAsset>;
[Unused]
public class UpgradableCurrencyRewardDisplay : RewardDisplayBase<UpgradeableCurrencyDataAsset>;
/// <summary>
/// This and the types below derive from the upgradable display, so they can share RewardManager's
/// one array for it.
/// </summary>
[Unused]
public class UpgradableCurrencyCollectorRewardDisplay : UpgradableCurrencyRewardDisplay;
[Unused]
public class UpgradableCurrencyGeneratorRewardDisplay : UpgradableCurrencyRewardDisplay;
[Unused]
public class UpgradableCurrencyGeneratorWorkerRewardDisplay : UpgradableCurrencyRewardDisplay;
[Unused]
public class UpgradableCurrencyGlobalRewardDisplay : UpgradableCurrencyRewardDisplay;
