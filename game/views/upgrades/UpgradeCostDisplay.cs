using Engine.Controls;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>The cost of a card's next level against what the player has, and the key that leads to it.</summary>
public class UpgradeCostDisplay : Component
{
    [Data] Label upgradeCostChips, upgradeCostSoftCurrency;
    [Data] Slider chipBar;
    [Data] Image fillBarImage;
    /// <summary>A second bar, for the soft currency.</summary>
    [Data] Slider? softBar;
    [Data] Image? softFillImage;
    [Data] Label? softBarText;
    [Data] Image[] softCurrencyIcons = [];
    [Data] PushButton upgradeButton;
    /// <summary>Breathes behind the key while the level can be paid.</summary>
    [Data] SceneObject upgradePulse;
    /// <summary>While the level can't be paid, the key looks dull, but still leads to where the rest can be made up.</summary>
    [Data] Sprite notMetKey, notMetKeyPressed;
    [Data] Sprite metKey, metKeyPressed;
    [Data] Colour upgradeRequirementMetColourBackground, upgradeRequirementNotMetColourBackground;
    [Data] Colour upgradeRequirementMetColourText, upgradeRequirementNotMetColourText;

    public void Show(IUpgradeableCurrency card, ICurrencyService currencies)
    {
        // A prize card is paid in the main game's currency, which an event does not load.
        var softId = card.GetLevelUpgradeData(card.level)?.upgradeRequirements.ElementAtOrDefault(1)?.requirementId;
        var isPayable = softId == NerithIdManager.SoftCurrencyId;
        var chips = CurrencyCost.Of(card, card);
        var soft = new CurrencyCost(isPayable ? currencies.GetCurrencyAmount(softId) : 0, card.GetCostForUpgrade(softId));

        SetChipUI(chips);
        SetCurrencyUI(soft, softId);
        SetUpgradeReadyUI(affordable: chips.CanUpgrade && soft.CanUpgrade && !card.isMaxLevel);
    }

    void SetChipUI(CurrencyCost chips) => SetBar(chips, chipBar, fillBarImage, upgradeCostChips);

    void SetCurrencyUI(CurrencyCost soft, string? softId)
    {
        SetBar(soft, softBar, softFillImage, softBarText);
        upgradeCostSoftCurrency.Text = NumberFormatter.FormatDouble(soft.UpgradeCost);
        upgradeCostSoftCurrency.Colour = soft.CanUpgrade ? upgradeRequirementMetColourText : upgradeRequirementNotMetColourText;
        softCurrencyIcons.ShowCurrency(softId);
    }

    void SetUpgradeReadyUI(bool affordable)
    {
        SetUpgradePulse(affordable);
        (upgradeButton.defaultSprite, upgradeButton.pressedSprite) = affordable ? (metKey, metKeyPressed) : (notMetKey, notMetKeyPressed);
        upgradeButton.targetImage!.Sprite = upgradeButton.defaultSprite;
    }

    public void SetUpgradePulse(bool on) => upgradePulse.SetActive(on);

    void SetBar(CurrencyCost cost, Slider? bar, Image? fill, Label? text)
    {
        bar?.Value = cost.CanUpgrade ? 1 : (float)(cost.Value / cost.UpgradeCost);
        fill?.Colour = cost.CanUpgrade ? upgradeRequirementMetColourBackground : upgradeRequirementNotMetColourBackground;
        text?.Text = cost.ToString();
    }
}
