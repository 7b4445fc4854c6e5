using Bellhaven.EffectControlSystem;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>How a currency looks. Pictures that are left out fall back on its icon.</summary>
public class CurrencyUIData : BaseUIData, IRewardUIData
{
    /// <summary>The record is found by the currency's id, not by its own.</summary>
    [Data] bool idMatchesVantor = true;
    [Data] string id = "", currencyId = "";
    [Data] Sprite? icon, iconSmall, iconBig, goalIconLarge, goalIconWithTimer, goalIconLargeWithTimer, rewardPanel;
    /// <summary>The colour of the tile that the currency lies on in a swap.</summary>
    [Data] Colour tradeColour = Colour.White;
    [Data] EffectItem? effectOnGachaCollect;
    [Data] QuantitySpriteData[] quantitySprites = [];
    [Data] Sprite? tradeGraphic, adButtonEnabled, adButtonAvailable;
    /// <summary>The heap that rooms have earned while the player was away, and twice as much.</summary>
    [Data] Sprite? takings, takingsDoubled;

    public override string Id => idMatchesVantor ? currencyId : id;
    public Sprite? Icon => icon;
    public Sprite? IconSmall => iconSmall ?? icon;
    public Sprite? IconBig => iconBig ?? icon;
    public Sprite? GoalIconLarge => goalIconLarge ?? IconBig;
    public Sprite? GoalIconWithTimer => goalIconWithTimer ?? icon;
    public Sprite? GoalIconLargeWithTimer => goalIconLargeWithTimer ?? GoalIconLarge;
    public Sprite? RewardPanel => rewardPanel;
    public virtual EffectItem? EffectOnGachaCollect => effectOnGachaCollect;
    public Colour TradeColour => tradeColour;
    public Sprite? TradeGraphic => tradeGraphic ?? IconBig;
    /// <summary>Shown on the key for the boost, while the boost runs.</summary>
    public Sprite? AdButtonEnabled => adButtonEnabled ?? icon;
    public Sprite? AdButtonAvailable => adButtonAvailable ?? icon;

    public Sprite? Takings => takings;
    public Sprite? TakingsDoubled => takingsDoubled;

    /// <summary>The picture of the largest heap that this quantity makes.</summary>
    public Sprite? GetQuantitySprite(int quantity) =>
        quantitySprites.Where(heap => heap.sprite != null && heap.minThreshold <= quantity).MaxBy(heap => heap.minThreshold)?.sprite ?? icon;

    public class QuantitySpriteData
    {
        public int minThreshold;
        public Sprite? sprite;
    }
}

public class CurrencyUIDataAsset : BaseUIDataAsset<CurrencyUIData>;
