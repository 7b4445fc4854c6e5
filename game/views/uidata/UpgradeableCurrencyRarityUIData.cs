/*
 * Holds the backgrounds, frame, colour and text term that the cards of one rarity share. The base
 * record adds only the id, by which UIDatabase.GetRarityData finds the look.
 * BaseUpgradeDetailsPanel takes its name, backgrounds and colour from it.
 */
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

public class RarityUIData : BaseUIData
{
    [Data] string rarityId = "";

    /// <summary>
    /// The details panel also compares this with its list of framed rarities, so an id outside that
    /// list shows no frame.
    /// </summary>
    public override string Id => rarityId;
}

/// <summary>The look that all cards of a rarity share.</summary>
public class UpgradeableCurrencyRarityUIData : RarityUIData
{
    [Data] Sprite? collectorBackground, collectorBackgroundLocked, chipBackground, chipFrame, smallChipBackground, smallGeneratorChipBackground;
    [Data] string localizationTerm = "";
    [Data] Sprite? upgradePanelBackground, upgradePopupBackground;
    /// <summary>
    /// White unless set, the same colour that the details panel uses when a card has no rarity
    /// look.
    /// </summary>
    [Data] Colour rarityColour = Colour.White;

    public Sprite? CollectorBackground => collectorBackground;
    public Sprite? CollectorBackgroundLocked => collectorBackgroundLocked;
    public Sprite? ChipBackground => chipBackground;
    public Sprite? ChipFrame => chipFrame;
    public Sprite? SmallChipBackground => smallChipBackground;
    public Sprite? SmallGeneratorChipBackground => smallGeneratorChipBackground;
    public string LocalizationTerm => localizationTerm;
    public Sprite? UpgradePanelBackground => upgradePanelBackground;
    public Sprite? UpgradePopupBackground => upgradePopupBackground;
    public Colour RarityColour => rarityColour;
}

public abstract class RarityUIDataAsset<T> : BaseUIDataAsset<T> where T : RarityUIData, new();

public class UpgradeableCurrencyRarityUIDataAsset : RarityUIDataAsset<UpgradeableCurrencyRarityUIData>;
