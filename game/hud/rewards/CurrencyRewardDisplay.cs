using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>How much of a currency a reward may pay.</summary>
public class CurrencyRewardDisplay : CurrencyRewardDisplayBase
{
    public bool useQuantityBasedSprite = true;
    /// <summary>Shows least and most, such as "x1-3"; otherwise only the most.</summary>
    public bool showMinAndMax = true;
    /// <summary>Puts "up to" before the most. Off where several rewards share one "up to".</summary>
    public bool saysUpTo = true;

    [Data] Image currencyImage;
    [Data] Label count;

    public override void Configure(ICurrencyReward reward) =>
        Configure(reward.currencyRewardData.currencyId, reward.currencyRewardData.min, reward.currencyRewardData.max);

    public void Configure(string currencyId, double min, double max)
    {
        var (least, most) = ((int)min, (int)max);
        if (UIDatabaseContainer.Instance?.GetCurrencyUIDataAsset(currencyId) is { } look)
            currencyImage.Sprite = useQuantityBasedSprite ? look.GetQuantitySprite(most) : look.Icon;
        if (nameText != null)
        {
            // A currency goes by the name of its kind where that has one: naps of all lengths are called "Nap".
            var kind = currencyService?.GetCurrency(currencyId)?.currencyData.tagIds.FirstOrDefault();
            var isNamed = kind is not null && QvTranslation.Has(QvTranslation.EntityIdToLocalizationKey(kind));
            SetNameLoc(QvTranslation.EntityIdToLocalizationKey(isNamed ? kind! : currencyId));
        }
        if (showMinAndMax) count.Text = least == most ? $"x{most}" : $"x{least}-{most}";
        else count.Text = saysUpTo ? string.Format(QvTranslation.Get(QvTranslation.Key.Store.UpTo), most) : CardTexts.Number(most);
    }
}
