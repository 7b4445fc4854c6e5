/*
 * Fills its cards from the gift service at each showing and pays nothing itself. A choice leads to
 * the confirmation panel, and the info button to the character's info.
 */
using Engine.Controls;
using Engine.Core;
using Nerith.ConfigurationFeatureFlags;

namespace Nerith;

/// <summary>Three of the crew, of whom one comes aboard for nothing. Only a choice leads on.</summary>
public class WelcomeGiftPanel : Panel, IInjectable
{
    [Data] Image[] characterPreviews = [];
    [Data] WelcomeGiftCharacterButton[] characters = [];

    IWelcomeGiftService? _welcomeGiftService;
    ICurrencyService _currencyService;

    public static bool ConfigurationFeatureFlagged => FeatureConfiguration.IsFeatureActive<WelcomeGiftFeatureConfiguration>();

    public void Inject(IResolver resolver)
    {
        if (!ConfigurationFeatureFlagged) return;
        _welcomeGiftService = resolver.Resolve<IWelcomeGiftService>();
        _currencyService = resolver.Resolve<ICurrencyService>();
    }

    protected override void OnShow()
    {
        base.OnShow();
        var ids = _welcomeGiftService?.GetWelcomeGiftCharacterIds() ?? [];
        // Both arrays need an entry for each id, in the same order: ids[1] fills the second
        // preview and the second card. No service, no ids, and the loop does nothing.
        for (var i = 0; i < ids.Length; i++)
        {
            characterPreviews[i].Sprite = UIDatabaseContainer.Instance!.GetUpgradeableCurrencyUIData(ids[i])?.FullBodySprite;
            characters[i].Configure(ids[i], Select, ShowInfo);
        }
    }

    /// <summary>
    /// Empty, so that going back does not close the choice.
    /// </summary>
    public override void OnBackPressed() { }

    static void Select(string id) => PanelManager.Instance!.GetPanel<WelcomeGiftConfirmationPanel>()?.Show(id);

    void ShowInfo(string id)
    {
        if (_currencyService.GetCurrency<IUpgradeableCurrency>(id) is not { } card) return;
        // Without an info panel the confirmation opens instead, which shows the stats too.
        if (PanelManager.Instance!.GetPanel<UpgradeableCurrencyCharacterInfoPanel>() is { } info) info.Show(new(card));
        else Select(id);
    }
}
