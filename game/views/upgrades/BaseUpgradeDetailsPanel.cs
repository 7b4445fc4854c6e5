/*
 * Fills a panel with one card and keeps it up to date while it is shown. Inject must have supplied
 * the services before ConfigureForCurrency sets the card and its look and calls RefreshAll, which
 * runs all the partial refreshes. An upgrade redraws the panel at once, while a changed balance
 * only sets isOutdated, and HandleLateFrame does the redraw. The upgrade button changes no card
 * itself but opens another panel. Derived panels adapt the virtual steps.
 */
using Engine.Controls;
using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

/// <summary>A card at full size: who it is, what it does now and at the next level, and what that level costs.</summary>
public abstract class BaseUpgradeDetailsPanel : Panel, IInjectable
{
    /// <summary>
    /// The order must match that of rarityFrames, since a frame is chosen by its index in this
    /// list.
    /// </summary>
    static readonly string[] framedRarities =
        [ContentIds.Common, ContentIds.Uncommon, ContentIds.Rare, ContentIds.Epic, ContentIds.Legendary, ContentIds.CostumeRarity];

    [Data] LocalisedText rarityLabel;
    [Data] Image panelCardImage;
    /// <summary>Takes the rarity's colour.</summary>
    [Data] Image? rarityPanelImage;
    /// <summary>A frame for each rarity, from common to costume.</summary>
    [Data] SceneObject[] rarityFrames = [];
    [Data] RoomPicture? roomPicture;
    [Data] Label characterNameLabel, descriptionLabel;
    [Data] protected Image characterImage, bonusImage, chipCurrencyIcon;
    [Data] StatsUpgradeDisplay levelDisplay;
    [Data] protected StatsUpgradeGroup statsDisplay;
    [Data] SceneObject? statExplainerText;
    [Data] PushButton upgradeButton;
    [Data] UpgradeCostDisplay costDisplay;
    [Data] Image allUpgradesCompleteBackground;
    [Data] SceneObject levelUpIndicator;
    [Data] Image[] gameCurrencyIcons = [];

    protected ICurrencyService _currencyService;
    protected IActionService _actionService;
    ActionListeners? listeners;
    /// <summary>
    /// Unset until ConfigureForCurrency has run; RefreshAll and UpgradeButtonPressed use it without
    /// a check.
    /// </summary>
    protected IUpgradeableCurrency _upgradeableCurrency;
    protected UpgradeableCurrencyUIData? upgradeableCurrencyUIData;
    /// <summary>A balance has changed since the panel was filled, perhaps while the store lay on it.</summary>
    bool isOutdated;

    public virtual void Inject(IResolver resolver)
    {
        _currencyService = resolver.Resolve<ICurrencyService>();
        _actionService = resolver.Resolve<IActionService>();
        // A second injection would otherwise leave the earlier listeners running beside the new
        // ones, and each action would be handled twice.
        listeners?.Stop();
        listeners = new ActionListeners(_actionService)
            .On<EventEndedStateAction>(OnEventEnded)
            .On<UpgradeCurrencyStateAction>(OnUpgradeCurrency)
            .On<CurrencyChangedAction>(OnCurrencyChanged);
    }

    protected override void Initialise()
    {
        base.Initialise();
        upgradeButton.onClickActions.Add(UpgradeButtonPressed);
    }

    protected override void Deinitialise()
    {
        // Without this the action service would go on calling a panel that has been taken down.
        listeners?.Stop();
        base.Deinitialise();
    }

    void OnEventEnded(EventEndedStateAction action) => this.LeaveWithEvent(IsActiveAndPresented);

    void OnUpgradeCurrency(UpgradeCurrencyStateAction action)
    {
        // A panel that is not presented can skip the redraw, because ConfigureForCurrency refills
        // everything for the next card.
        if (isBeingPresented) OnUpgradedWhileShown(action.upgradeableCurrency);
    }

    /// <summary>Called when any card is improved, as that has changed the balances.</summary>
    protected virtual void OnUpgradedWhileShown(IUpgradeableCurrency upgraded) => RefreshAll();

    // The game currency changes all the time, and no card costs it.
    void OnCurrencyChanged(CurrencyChangedAction action) => isOutdated |= isBeingPresented && action.currency.instanceId != NerithIdManager.GameCurrencyId;

    protected override void HandleLateFrame()
    {
        // Gathers the changes since the last redraw: three balances changed in one frame cost one
        // RefreshAll, not three.
        if (isOutdated) RefreshAll();
    }

    public void ConfigureForCurrency(IUpgradeableCurrency currency)
    {
        FinishClosing();
        // The card and its look are set before RefreshAll, as the refreshes read both. The look is
        // not fetched again until the next call of this method.
        _upgradeableCurrency = currency;
        upgradeableCurrencyUIData = currency.Look();
        RefreshAll();
    }

    protected virtual void RefreshAll()
    {
        // Cleared before the work, so that a balance change arriving during the redraw marks the
        // panel again.
        isOutdated = false;
        var rarity = _upgradeableCurrency.RarityLook();
        RefreshCharacterCard();
        if (rarity is not null) RefreshRarity(rarity);
        // Runs even without a rarity look, because the cost and the level indicator do not depend
        // on one.
        RefreshUpgradeButton(rarity);
        RefreshLevel();
        RefreshStatsDisplay();
        gameCurrencyIcons.ShowCurrency(NerithIdManager.GameCurrencyId);
        UpdateChipIcon();
    }

    protected virtual void RefreshCharacterCard()
    {
        characterImage.Show(upgradeableCurrencyUIData?.FullBodySprite);
        characterNameLabel.Text = QvTranslation.EntityIdToName(_upgradeableCurrency.staticDataId);
        descriptionLabel.Text = CardTexts.Description(_upgradeableCurrency.staticDataId);
        roomPicture?.Show(_upgradeableCurrency.RoomId(), _currencyService);
    }

    void RefreshRarity(UpgradeableCurrencyRarityUIData rarity)
    {
        rarityLabel.Term = rarity.LocalizationTerm;
        panelCardImage.Sprite = rarity.UpgradePanelBackground;
        rarityPanelImage?.Colour = rarity.RarityColour;
        // Switches every frame, so that the former card's frame goes out. Rare stands at index 2,
        // so only the third frame is lit. Frames beyond the list compare with null and stay dark.
        for (var i = 0; i < rarityFrames.Length; i++) rarityFrames[i].SetActive(framedRarities.ElementAtOrDefault(i) == rarity.Id);
    }

    void RefreshLevel()
    {
        var level = _upgradeableCurrency.GetDisplayLevel();
        // Level 7 shows 7 and 8. At the highest level both sides show the same number, as there is
        // no next one.
        levelDisplay.UpdateDisplay(true, $"{level}", $"{(_upgradeableCurrency.isMaxLevel ? level : level + 1)}");
    }

    /// <summary>
    /// The cost and the background for a finished card exclude each other: isMaxLevel shows one and
    /// hides the other.
    /// </summary>
    void RefreshUpgradeButton(UpgradeableCurrencyRarityUIData? rarity)
    {
        var isMax = _upgradeableCurrency.isMaxLevel;
        allUpgradesCompleteBackground.Object.SetActive(isMax);
        allUpgradesCompleteBackground.Colour = rarity?.RarityColour ?? Colour.White;
        costDisplay.Object.SetActive(!isMax);
        costDisplay.Show(_upgradeableCurrency, _currencyService);
        levelUpIndicator.SetActive(_upgradeableCurrency.CanUpgrade());
    }

    protected virtual void RefreshStatsDisplay()
    {
        statsDisplay.Configure(_upgradeableCurrency, showUpgradedValue: true);
        // The comparison with true also hides the text when the card has no look and the value is
        // null.
        statExplainerText?.SetActive(upgradeableCurrencyUIData?.IsGlobalCharacter == true);
        // Shows the card's own influence picture, else the icon of the first room it improves, and
        // passes null to Show when there is neither.
        bonusImage.Show(Utils.GetCharactersInfluenceIcon(_upgradeableCurrency, upgradeableCurrencyUIData));
    }

    /// <summary>
    /// Derived panels for other kinds of card can put their own chip here.
    /// </summary>
    protected virtual void UpdateChipIcon() => chipCurrencyIcon.Show(UIDatabaseContainer.Instance?.GetCharacterChipSprite());

    /// <summary>
    /// Does nothing at the highest level. Otherwise it hands the card to UpgradeRequirementsPanel,
    /// and this panel learns of an upgrade through UpgradeCurrencyStateAction.
    /// </summary>
    public virtual void UpgradeButtonPressed()
    {
        if (_upgradeableCurrency.isMaxLevel) return;
        // The cards of prize characters are paid in the main game's currency, which an event does not load.
        if (EventManager.IsInEvent && _upgradeableCurrency.IsPrizeCharacter()) GenericPopupPanel.ShowPanel("UI/Cards/OnlyAboard", null, PanelBackButtonAction.Close);
        else PanelManager.Instance!.GetPanel<UpgradeRequirementsPanel>()?.Show(_upgradeableCurrency);
    }
}
