/*
 * Fills a reward's picture, name and rarity from the UI database, starting from the reward's
 * currency id.
 */
using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>The member of the crew whose cards a reward pays.</summary>
[Unused]
public class CharacterRewardDisplay : CurrencyRewardDisplayBase
{
    [Data] Image characterImage, cardImage;
    [Data] LocalisedText? characterNameText, rarityText;

    public override void Configure(ICurrencyReward reward)
    {
        var looks = UIDatabaseContainer.Instance!;
        // Without UI data the display keeps what it showed before.
        if (looks.GetUpgradeableCurrencyUIData(reward.currencyRewardData.currencyId) is not { } look) return;
        characterImage.Sprite = look.Sprite;
        characterNameText?.Term = look.NameLocalizationKey;
        // Picture and name are already set here, so a missing rarity leaves only the card and its
        // label unchanged.
        if (looks.GetRarityData(look.RarityId) is not { } rarity) return;
        cardImage.Sprite = rarity.ChipBackground;
        rarityText?.Term = rarity.LocalizationTerm;
    }
}
