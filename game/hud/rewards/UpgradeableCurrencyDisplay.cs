using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>A number of cards of one room, one of the crew or a pet.</summary>
public class UpgradeableCurrencyDisplay : NamedCurrencyDisplay, IInjectable
{
    /// <summary>In place of a count: as many as the player has.</summary>
    public const int Balance = -1;

    [Data] Image currencyImage;
    /// <summary>The card's whole frame; or on a plain card only what lies behind the picture.</summary>
    [Data] Image? cardImage, ground;
    /// <summary>Without these, a pet takes the place of the other pictures.</summary>
    [Data] SceneObject? collectorImageParent;
    [Data] Image? collectorImage;
    [Data] Label? countText;
    [Data] LocalisedText? rarityTextLocalize;

    ICurrencyService? currencyService;

    public void Inject(IResolver resolver) => currencyService = resolver.Resolve<ICurrencyService>();

    public void Configure(string? currencyId, double amount)
    {
        if (currencyService is null || string.IsNullOrEmpty(currencyId)) return;
        if (currencyService.GetCurrency(currencyId) is IUpgradeableCurrency card) Configure(card, (int)amount);
        else NerithLog.LogError($"Configure called but unable to locate Currency for id {currencyId}");
    }

    public void Configure(IUpgradeableCurrency currency, int count)
    {
        if (!currency.IsCharacter() && !currency.IsGenerator() && !currency.IsCollector() && !currency.IsCostume())
            throw new ArgumentException("Failed to configure UpgradeableCurrencyDisplay as either character or generator.");
        SetCurrency(currency);
        var look = PayoutLook.Of(currency);
        var inOwnPlace = look.Kind == PayoutKind.Collector && collectorImage != null;
        currencyImage.Object.SetActive(!inOwnPlace);
        collectorImageParent?.SetActive(inOwnPlace);
        var roomIcon = look.Kind == PayoutKind.Generator ? UIDatabaseContainer.Instance!.GetGeneratorFromUpgradeableCurrency(currency.staticDataId)?.LargeIcon : null;
        (inOwnPlace ? collectorImage! : currencyImage).Sprite = roomIcon ?? look.Picture;
        cardImage?.Sprite = look.Frame;
        ground?.Sprite = currency.RarityLook()?.ChipFrame;
        rarityTextLocalize?.Term = look.RarityTerm;
        countText?.Text = $"x {(count == Balance ? (int)currency.Get() : count)}";
    }
}
