using Engine.Core;
using Engine.Drawing;
using Vantor.Implementation;

namespace Nerith;

public struct RewardDisplayData
{
    [Data] string? rewardName;
    [Data] Sprite? panelSprite, rewardSprite;

    public string RewardName { readonly get => rewardName ?? ""; set => rewardName = value; }
    public Sprite? PanelSprite { readonly get => panelSprite; set => panelSprite = value; }
    public Sprite? RewardSprite { readonly get => rewardSprite; set => rewardSprite = value; }
}

/// <summary>A name and pictures for one reward.</summary>
/// <typeparam name="T">The kind of record that it describes.</typeparam>
public abstract class RewardDisplayBase<T> : DataAsset where T : DataAsset
{
    [Data] T? rewardType;
    [Data] RewardDisplayData data;

    public T? RewardType => rewardType;
    public RewardDisplayData Data => data;
    public string RewardName { get => data.RewardName; set => data.RewardName = value; }
    public Sprite? PanelSprite { get => data.PanelSprite; set => data.PanelSprite = value; }
    public Sprite? RewardSprite { get => data.RewardSprite; set => data.RewardSprite = value; }
}

public class RewardDisplay : RewardDisplayBase<CurrencyDataAsset>;
public class FallbackRewardDisplay : RewardDisplay;
public class GachaRewardDisplay : RewardDisplayBase<GachaRewardDataAsset>;
public class RandomObtainedCurrencyRewardDisplay : RewardDisplayBase<RandomObtainedCurrencyRewardDataAsset>;
public class RandomUnobtainedCurrencyRewardDisplay : RewardDisplayBase<RandomUnobtainedCurrencyRewardDataAsset>;
public class UpgradableCurrencyRewardDisplay : RewardDisplayBase<UpgradeableCurrencyDataAsset>;
public class UpgradableCurrencyCollectorRewardDisplay : UpgradableCurrencyRewardDisplay;
public class UpgradableCurrencyGeneratorRewardDisplay : UpgradableCurrencyRewardDisplay;
public class UpgradableCurrencyGeneratorWorkerRewardDisplay : UpgradableCurrencyRewardDisplay;
public class UpgradableCurrencyGlobalRewardDisplay : UpgradableCurrencyRewardDisplay;
