using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>A card with something that was won: Nuts, a room's card, somebody of the crew or a pet.</summary>
public class PayoutCard : Component, IInjectable
{
    [Data] Image panelImage;
    /// <summary>Of these, only the image for the payout's kind is in sight.</summary>
    [Data] Image currencyRewardImage, generatorRewardImage, characterRewardImage, collectorRewardImage;
    [Data] SceneObject currencyRays;
    [Data] Label rewardTypeText, amountText;
    /// <summary>The line below the name: a card's rarity, or what a currency is good for.</summary>
    [Data] Label kindText;
    /// <summary>Optional: for a card that can be improved, the bar takes the place of that line, and the rarity stands below the bar.</summary>
    [Data] LevelProgressBar? levelBar;
    [Data] Label? rarityText;

    ICurrencyService _currencyService;

    public void Inject(IResolver resolver) => _currencyService = resolver.Resolve<ICurrencyService>();

    /// <returns>Null when there is no such currency; the card then shows only the amount.</returns>
    public PayoutLook? Show(CurrencyAmount payout, string amount)
    {
        var currency = string.IsNullOrEmpty(payout.currencyId) ? null : _currencyService.GetCurrency(payout.currencyId);
        var look = currency is null ? null : PayoutLook.Of(currency);
        panelImage.Sprite = look?.Frame ?? panelImage.Sprite;
        ShowPicture(currencyRewardImage, PayoutKind.Currency);
        ShowPicture(generatorRewardImage, PayoutKind.Generator);
        ShowPicture(characterRewardImage, PayoutKind.Character);
        ShowPicture(collectorRewardImage, PayoutKind.Collector);
        currencyRays.SetActive(look?.Kind is PayoutKind.Currency or PayoutKind.Collector);
        rewardTypeText.Text = currency is null ? "" : QvTranslation.EntityIdToName(currency.staticDataId);
        kindText.Text = currency is null ? "" : QvTranslation.Get(look!.RarityTerm is { Length: > 0 } term ? term : UseTerm(currency), fallback: "");
        amountText.Text = amount;
        return look;

        void ShowPicture(Image image, PayoutKind kind)
        {
            image.Sprite = look?.Kind == kind ? look.Picture : null;
            image.Object.SetActive(image.Sprite != null);
        }
    }

    /// <param name="unpaid">Cards to count besides those that the player owns; below 0 for those that are owned and not yet seen.</param>
    public void ShowLevel(string? currencyId, double unpaid)
    {
        if (levelBar == null) return;
        var card = _currencyService.GetCurrency(currencyId) as IUpgradeableCurrency;
        var canRise = card is { isMaxLevel: false } && !card.IsCostume();
        levelBar.Object.SetActive(canRise);
        kindText.Object.SetActive(!canRise);
        if (!canRise) return;
        rarityText?.Text = kindText.Text;
        levelBar.ShowProgressOf(card!);
        levelBar.CurrentProgress += (int)unpaid;
    }

    static string UseTerm(ICurrency currency) => "UI/PayoutCard/" + (
        currency.instanceId == NerithIdManager.SoftCurrencyId ? "Soft" : currency.instanceId == NerithIdManager.HardCurrencyId ? "Hard" : "Other");
}
