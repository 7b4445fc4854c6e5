/*
 * Fills in one side of a swap. The base Show resolves the currency, writes the texts, picture and
 * rarity colour, and switches the object on; the subclasses call it first and then replace or add
 * what differs for their kind. Inject has to run before Show, which uses the resolver at once.
 */
using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>A side of a swap: the thing, how many of it, and how many the player has.</summary>
public abstract class TradeCurrencyDisplayBase : Component, IInjectable
{
    [Data] protected Image backgroundImage, foregroundImage;
    [Data] protected Label titleText, currencyText, amountText;

    protected IEntityResolver _entityResolver;

    public virtual void Inject(IResolver resolver) => _entityResolver = resolver.Resolve<IEntityResolver>();

    public virtual void Show(CurrencyAmount amount)
    {
        // The id must resolve here, as the result is used unchecked; TradeSide tests it before it
        // calls.
        var currency = _entityResolver.Resolve<ICurrency>(amount.currencyId)!;
        titleText.Text = QvTranslation.EntityIdToName(currency.staticDataId);
        // Halves round to the even number, so 2.5 shows as 2 and 3.5 as 4.
        amountText.Text = $"{Math.Round(amount.currencyAmount):0}";
        currencyText.Text = NumberFormatter.FormatDouble(currency.Get(), roundDown: true);
        foregroundImage.Sprite = PayoutLook.Of(currency).Picture;
        // Without rarity data the background keeps the colour it had before.
        if (currency is IUpgradeableCurrency && UIDatabaseContainer.Instance!.GetRarityData(currency.currencyData.rarityId) is { } rarity)
            backgroundImage.Colour = rarity.RarityColour;
        Object.SetActive(true);
    }

    public virtual void Hide() => Object.SetActive(false);
}

public class TradeCurrencyDisplay : TradeCurrencyDisplayBase
{
    public override void Show(CurrencyAmount amount)
    {
        base.Show(amount);
        // Must follow the base call, whose picture it replaces. Without a look there is no
        // picture, and the background turns white.
        var look = UIDatabaseContainer.Instance!.GetCurrencyUIDataAsset(amount.currencyId);
        foregroundImage.Sprite = look?.TradeGraphic;
        backgroundImage.Colour = look?.TradeColour ?? Colour.White;
    }
}

/// <summary>A card, with the way to its next level.</summary>
public abstract class TradeCardDisplay : TradeCurrencyDisplayBase
{
    [Data] Slider progressSlider;

    public override void Show(CurrencyAmount amount)
    {
        base.Show(amount);
        var card = _entityResolver.Resolve<IUpgradeableCurrency>(amount.currencyId)!;
        // 0 stands for "nothing more to reach": the top level, or a level without a requirement.
        // The bar is then full and the base's count stays. With 30 owned and 40 required, the bar
        // stands at 0.75 and the text reads 30/40.
        var required = card.isMaxLevel ? 0 : card.GetLevelUpgradeData(card.level)?.upgradeRequirements.FirstOrDefault()?.requiredAmount ?? 0;
        progressSlider.Value = required > 0 ? (float)(card.Get() / required) : 1;
        if (required > 0) currencyText.Text = $"{card.Get()}/{required}";
    }
}

public class TradeCharacterDisplay : TradeCardDisplay;

public class TradeGeneratorDisplay : TradeCardDisplay;

/// <summary>A pet's card, with what the pet brings.</summary>
public class TradeCollectorDisplay : TradeCurrencyDisplayBase
{
    [Data] Image influenceImage;

    Collectors.ICollectorService _collectorService;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _collectorService = resolver.Resolve<Collectors.ICollectorService>();
    }

    public override void Show(CurrencyAmount amount)
    {
        base.Show(amount);
        var brings = _collectorService.GetCollectorEntityForCurrency(amount.currencyId!)?.payoutEntity.instanceId;
        influenceImage.Sprite = UIDatabaseContainer.Instance!.GetSpecificRewardSprite(brings);
        // The image is switched off when no sprite is found, for instance after a currency without
        // a collector.
        influenceImage.On = influenceImage.Sprite != null;
    }
}
