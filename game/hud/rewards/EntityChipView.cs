/*
 * Fills a small card from an id, by looking up first the card's own interface data and then that
 * of its rarity.
 */
using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>A card with its portrait, name and rarity, and no numbers.</summary>
public class EntityChipView : Component
{
    [Data] Image entityImage, cardImage;
    [Data] Image? frameImage;
    [Data] LocalisedText? entityNameText, rarityText;

    public string currentID { get; private set; } = "";

    public void Configure(ICurrency currency) => Configure(currency.instanceId);

    public void Configure(string id)
    {
        // Kept even when the lookups fail: an unknown id changes nothing else, and an unknown
        // rarity still leaves the new picture and name.
        currentID = id;
        var looks = UIDatabaseContainer.Instance!;
        if (looks.GetUpgradeableCurrencyUIData(id) is not { } look) return;
        entityImage.Sprite = look.Sprite;
        entityNameText?.Term = look.NameLocalizationKey;
        if (looks.GetRarityData(look.RarityId) is not { } rarity) return;
        cardImage.Sprite = rarity.ChipBackground;
        frameImage?.Sprite = rarity.ChipFrame;
        rarityText?.Term = rarity.LocalizationTerm;
    }
}
