/*
 * Remembers the id it was last shown with and gives it to the gift service only on the confirming
 * click, after which all panels close, the choice of three included.
 */
using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>Shows what the chosen one is good at, and asks once more.</summary>
public class WelcomeGiftConfirmationPanel : Panel, IInjectable
{
    [Data] PushButton confirmButton;
    [Data] EntityChipView chipView;
    [Data] StatsUpgradeGroup statsDisplay;
    [Data] Label descriptionText;

    IWelcomeGiftService? _welcomeGiftService;
    ICurrencyService _currencyService;
    string characterId = "";

    public void Inject(IResolver resolver)
    {
        // Show reads the currency service, so it relies on the feature having been active at
        // injection.
        if (!WelcomeGiftPanel.ConfigurationFeatureFlagged) return;
        _welcomeGiftService = resolver.Resolve<IWelcomeGiftService>();
        _currencyService = resolver.Resolve<ICurrencyService>();
    }

    protected override void Initialise()
    {
        base.Initialise();
        confirmButton.onClickActions.Add(Confirm);
    }

    public void Show(string id)
    {
        characterId = id;
        chipView.Configure(id);
        descriptionText.Text = QvTranslation.Get("BalanceData/Description/{0}", fallback: "", id);
        // An id that is no upgradeable currency leaves the stats display as it was.
        if (_currencyService.GetCurrency<IUpgradeableCurrency>(id) is { } card) statsDisplay.Configure(card, showUpgradedValue: false);
        Show(PanelBackButtonAction.Close);
    }

    void Confirm()
    {
        // The service pays first and ignores a second confirmation, so another click adds nothing.
        _welcomeGiftService?.OnWelcomeGiftConfirmed(characterId);
        PanelManager.Instance!.CloseAllPanels();
    }
}
