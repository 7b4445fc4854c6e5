/*
 * Fills a panel from a snapshot of one card: name, description, padlock, picture, bonuses and,
 * where useRarity is set, the look of its rarity. A caller builds an UpgradeableCurrencyInfo from
 * the card and passes it to Show, which stores it in currencyInfo before the other methods read
 * it. Subclasses choose another picture through GetUpgradeableCurrencySprite or add to Show.
 */
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>Tells about one card that is offered or can be won. Nothing can be done here.</summary>
public abstract class UpgradeableCurrencyInfoPanelBase : Panel
{
    /// <summary>
    /// One bonus: its group, its amount when the snapshot was taken, and the data entry from which
    /// the caption is made.
    /// </summary>
    public readonly record struct ModifierAmount(string modifierGroup, double amount, IModifierData source);

    /// <summary>A card as it is at this moment.</summary>
    public struct UpgradeableCurrencyInfo(IUpgradeableCurrency card, bool isGenerator = false)
    {
        public string entityId = card.instanceId;
        public string? rarityId = card.currencyData.rarityId;
        public bool obtained = card.obtained;
        /// <summary>Counts from 1.</summary>
        public int level = card.GetDisplayLevel();
        /// <summary>
        /// The amounts are worked out here once, so a later upgrade of the card doesn't change a
        /// panel that is already filled.
        /// </summary>
        public ModifierAmount[] modifierAmounts = Array.ConvertAll(card.upgradeableCurrencyData.modifierDatas,
            entry => new ModifierAmount(entry.modifierGroupId, card.GetCurrentModifierData(entry.modifierGroupId), entry));
        /// <summary>Callers choose the panel by it.</summary>
        public bool isGenerator = isGenerator;
        /// <summary>The room that the card helps.</summary>
        public string modifierId = card.RoomId();
    }

    /// <summary>
    /// Pairs a rarity id with the frame that is shown for it.
    /// </summary>
    public class RaritySceneObjectContainer
    {
        public string rarity = "";
        public SceneObject sceneObject;
    }

    [Data] LocalisedText upgradeableCurrencyNameText;
    [Data] Image upgradeableCurrrencyImage, padlockImage;
    [Data] Label? descriptionText;
    [Data] bool useRarity;
    [Data] LocalisedText? upgradeableCurrencyRarityText;
    [Data] Image? rarityPanelImage, rarityPopupImage;
    [Data] RaritySceneObjectContainer[] rarityFrames = [];
    [Data] Sprite productionModifierIcon, speedModifierIcon;
    [Data] UpgradeableCurrencyInfoModifierItem modifierItemPrefab;
    [Data] Transform modifierItemsContainer;
    /// <summary>The bonuses of other groups are not told.</summary>
    [Data] string[] productionGroupId = [], speedGroupId = [];
    [Data] string ascensionGroupId = "";

    readonly List<UpgradeableCurrencyInfoModifierItem> modifierItems = [];
    /// <summary>
    /// Look and the sprite methods depend on this, so they give the right card only after Show has
    /// stored it.
    /// </summary>
    protected UpgradeableCurrencyInfo currencyInfo;

    protected static UIDatabaseContainer Looks => UIDatabaseContainer.Instance!;
    protected UpgradeableCurrencyUIData? Look => Looks.GetUpgradeableCurrencyUIData(currencyInfo.entityId);

    public virtual void Show(UpgradeableCurrencyInfo info)
    {
        FinishClosing();
        // Stored before anything is drawn, because the sprite, the bonuses and the rarity are all
        // looked up through it.
        currencyInfo = info;
        QvTranslation.SetTermOnLocalizeComponent(upgradeableCurrencyNameText, QvTranslation.Key.BalanceData.MainName, info.entityId);
        descriptionText?.Text = CardTexts.Description(info.entityId);
        padlockImage.Object.SetActive(!info.obtained);
        upgradeableCurrrencyImage.Show(GetUpgradeableCurrencySprite());
        ShowModifiers();
        // Without useRarity the rarity texts, images and frames stay as they were set up.
        if (useRarity) ShowRarity();
        Show();
    }

    /// <summary>
    /// The picture for Show. It may be null when there is no UI data for the card.
    /// </summary>
    protected virtual Sprite? GetUpgradeableCurrencySprite() => Look?.Sprite;

    public void HandleConfirmButton() => Hide();

    void ShowModifiers()
    {
        // The panel is used again for other cards, so the rows of the card before are removed
        // first.
        foreach (var item in modifierItems) DestroyNow(item.Object);
        modifierItems.Clear();
        foreach (var (group, amount, source) in currencyInfo.modifierAmounts)
        {
            // The first match wins and gives one row: a group listed under both speed and
            // production is shown as speed. For the ascension group the card's own alternative
            // sprite goes before the general one.
            if (group == ascensionGroupId) Add(Look?.AlternativeInfluenceSprite ?? Looks.GetAscensionSprite(), "CastingOff", "CastingOff");
            else if (speedGroupId.Contains(group)) Add(speedModifierIcon, "RoomSpeed", "EveryRoomSpeed");
            else if (productionGroupId.Contains(group)) Add(productionModifierIcon, "RoomPays", "EveryRoomPays");

            void Add(Sprite? icon, string roomTerm, string everyRoomTerm)
            {
                modifierItems.Add(Clone(modifierItemPrefab, modifierItemsContainer.Object));
                // The cast cuts off the fraction, so an amount of 2.75 is shown as "x2".
                modifierItems[^1].ShowModifier(icon, (int)amount, CardTexts.Influence(source, "UI/Cards/" + roomTerm, "UI/Cards/" + everyRoomTerm));
            }
        }
    }

    void ShowRarity()
    {
        var rarity = Looks.GetRarityData(currencyInfo.rarityId);
        if (upgradeableCurrencyRarityText != null)
            QvTranslation.SetTermOnLocalizeComponent(upgradeableCurrencyRarityText, QvTranslation.Key.BalanceData.MainName, currencyInfo.rarityId);
        rarityPanelImage.Show(rarity?.UpgradePanelBackground);
        rarityPopupImage.Show(rarity?.UpgradePopupBackground);
        // Each frame is set on or off, which also hides the one left from the card before.
        foreach (var frame in rarityFrames) frame.sceneObject.SetActive(frame.rarity == currencyInfo.rarityId);
    }
}
