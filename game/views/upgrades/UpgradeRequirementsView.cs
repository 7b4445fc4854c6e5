/*
 * Fills the level-up view from one upgradeable currency: its stats, the price on the key and the
 * amounts still lacking. Configure is the way in; it picks out the first two requirements of the
 * current level and passes them to private steps that each set their own controls. Inject must run
 * first, because those steps read balances, icons and prices through the resolved services.
 * Nothing here pays or listens for changes, so Configure has to be called again once a balance
 * moves.
 */
using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>Shows what a card's next level gives, what it costs, and what is still missing for it.</summary>
/// <remarks>A level asks for the card itself first, then for the soft currency.</remarks>
public class UpgradeRequirementsView : Component, IInjectable
{
    const string LevelTerm = "UI/UpgradeRequirementsView/Level";
    const string MakeUpTerm = "UI/UpgradeRequirementsView/MakeUp", MakeUpOnTopTerm = "UI/UpgradeRequirementsView/MakeUpOnTop";

    [Data] Label? nameText;
    [Data] StatsUpgradeDisplay levelDisplay;
    [Data] StatsUpgradeGroup statsDisplay;
    [Data] SimpleCostDisplay costDisplay;
    /// <summary>Faces are cut out for it; the icons of rooms stand by themselves.</summary>
    [Data] SceneObject faceDisc;
    [Data] SceneObject missingCurrencyArea, chipsParent, softCurrencyParent;
    [Data] Label missingChipsAmountText, missingSoftCurrencyAmountText;
    [Data] Image softCurrencyIcon;
    /// <summary>Names what is taken beside the hard currency on the key.</summary>
    [Data] Label makeUpText;
    /// <summary>Warns whoever is about to pay for a room that is not in this chapter.</summary>
    [Data] SceneObject restingArea;
    [Data] Label restingText;

    IEntityResolver _entityResolver;
    ICurrencyService _currencyService;
    ICostumeService _costumeService;
    IUserSavedData _userSavedData;
    IGeneratorService _generatorService;

    public void Inject(IResolver resolver)
    {
        _currencyService = resolver.Resolve<ICurrencyService>();
        _costumeService = resolver.Resolve<ICostumeService>();
        _entityResolver = resolver.Resolve<IEntityResolver>();
        _userSavedData = resolver.Resolve<IUserSavedData>();
        _generatorService = resolver.Resolve<IGeneratorService>();
    }

    public void Configure(IUpgradeableCurrency currency)
    {
        // Without upgrade data for this level, or with fewer than two requirements, the view keeps
        // what it showed before. The order matters: the first entry is compared with the card's
        // own amount, the second with a currency balance.
        if (currency.GetLevelUpgradeData(currency.level)?.upgradeRequirements is not [var chips, var soft, ..]) return;
        nameText?.Text = QvTranslation.EntityIdToName(currency.staticDataId);
        ConfigureUpgradedStatsDisplay(currency);
        ConfigurePurchaseButton(currency, soft);
        ConfigureMissingCurrency(currency, chips, soft);
        var restingRoom = _generatorService.RestingRoom(currency);
        restingArea.SetActive(restingRoom is not null);
        if (restingRoom is not null) restingText.Text = _generatorService.WhyNothingChanges(restingRoom);
    }

    void ConfigureUpgradedStatsDisplay(IUpgradeableCurrency currency)
    {
        statsDisplay.Configure(currency, showUpgradedValue: true);
        var icon = currency.IsGenerator()
            ? UIDatabaseContainer.Instance?.GetGeneratorFromUpgradeableCurrency(currency.staticDataId)?.Icon
            : _costumeService.GetCostumeCurrencyUIData(currency.upgradeableId)?.FaceIcon;
        faceDisc.SetActive(!currency.IsGenerator());
        var format = QvTranslation.Get(LevelTerm);
        // Levels count from 0, so at level 4 the display goes from 5 to 6.
        levelDisplay.UpdateDisplay(true, string.Format(format, currency.level + 1), string.Format(format, currency.level + 2), icon);
    }

    void ConfigurePurchaseButton(IUpgradeableCurrency currency, IUpgradeRequirement soft)
    {
        // An earlier call may have hidden the key, so it is shown again before the price is
        // chosen.
        costDisplay.Object.SetActive(true);
        if (currency.CanUpgrade())
        {
            costDisplay.SetCost(new(soft.requirementId, soft.requiredAmount), canPurchase: true);
            return;
        }
        // This helper only works out the price and is then dropped. An infinite price, or no hard
        // currency, hides the key; a finite price above the balance stays visible but is marked as
        // not purchasable.
        var upsell = new UpgradeableRequirementsUpsellHelper(currency, NerithIdManager.HardCurrencyId, _userSavedData, _entityResolver);
        var price = upsell.CalculateHardCurrencyExchange();
        if (upsell.HardCurrency is { } hard && double.IsFinite(price)) costDisplay.SetCost(new(hard.staticDataId, price), price <= hard.Get());
        else costDisplay.Object.SetActive(false);
    }

    void ConfigureMissingCurrency(IUpgradeableCurrency currency, IUpgradeRequirement chips, IUpgradeRequirement soft)
    {
        missingCurrencyArea.SetActive(!currency.CanUpgrade());
        ShowMissing(chipsParent, missingChipsAmountText, chips.requiredAmount - currency.Get());
        var balance = _currencyService.GetCurrencyAmount(soft.requirementId);
        ShowMissing(softCurrencyParent, missingSoftCurrencyAmountText, soft.requiredAmount - balance);
        softCurrencyIcon.Sprite = UIDatabaseContainer.Instance?.GetCurrencyUIDataAsset(soft.requirementId)?.Icon;
        // The part of the soft cost that the player can already cover. With a cost of 500 and a
        // balance of 300, 200 is shown as missing and the text names 300; with a balance of 0 the
        // plain text is used.
        var onTop = Math.Min(soft.requiredAmount, balance);
        makeUpText.Text = onTop > 0
            ? string.Format(QvTranslation.Get(MakeUpOnTopTerm), QvTranslation.EntityIdToName(soft.requirementId), NumberFormatter.FormatDouble(onTop, roundDown: true))
            : QvTranslation.Get(MakeUpTerm);
    }

    static void ShowMissing(SceneObject row, Label text, double missing)
    {
        // Zero or less means the requirement is met and hides the row. Fractions are rounded up,
        // so 7.5 missing reads 8 and the player is not told too little.
        row.SetActive(missing > 0);
        text.Text = $"{Math.Ceiling(missing)}";
    }
}
