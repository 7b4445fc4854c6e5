/*
 * Keeps title, icon and amount alike wherever the soft currency offer appears, by looking them up
 * from the currency id and writing them into the caller's controls. It holds no state.
 */
using Engine.Controls;

namespace Nerith;

/// <summary>How the hoarding and its two panels show what they praise.</summary>
static class SoftCurrencyAdLook
{
    const string SoftNameLocaliseParameter = "soft_name";

    public static string Amount(int amount) => $"x {amount}";

    public static void ShowIcon(string? currencyId, params Image[] icons)
    {
        var sprite = UIDatabaseContainer.Instance!.GetCurrencyUIDataAsset(currencyId ?? "")?.IconBig;
        // Without an asset for the currency the sprite is null, and that clears the icons.
        foreach (var icon in icons) icon.Sprite = sprite;
    }

    public static void ShowTitle(string? currencyId, LocalisedText title, TermParameters parameters)
    {
        title.Term = QvTranslation.Key.UI.SoftCurrencyAdTitle;
        var name = QvTranslation.Get(QvTranslation.Key.BalanceData.DynamicName, fallback: "Currency", currencyId);
        Utils.Translation.SetLocalizeParameter(title, parameters, SoftNameLocaliseParameter, name.ToUpperInvariant());
    }
}
