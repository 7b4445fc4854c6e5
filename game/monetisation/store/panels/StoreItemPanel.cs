using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>Asks before an item of the store is bought.</summary>
public class StoreItemPanel : Panel, IInjectable
{
    [Data] protected LocalisedText headerText;
    /// <summary>The title of an item without a name.</summary>
    [Data] string fallbackTitleTerm = "";
    [Data] bool hideOnPurchase = true;
    [Data] protected PushButton costButton;
    [Data] protected SimpleCostDisplay? costDisplay;
    [Data] Label? blurbText;
    /// <summary>Says how much the player lacks.</summary>
    [Data] Label? shortfallText;

    /// <summary>Null while the panel is hidden.</summary>
    protected IStorePurchase? purchaseObject;
    protected ICurrencyService currencyService;

    public virtual Transform ConfirmButtonTransform => costButton.Transform;

    /// <summary>False for a second click while the panel closes, and for an item that went with its content.</summary>
    protected bool CanSell => purchaseObject?.storePurchaseData is not null && PanelManager.Instance!.GetActivePanels().Contains(this);

    /// <summary>What the player lacks of the price; null for nothing, and for a price in money.</summary>
    CurrencyAmount? Lacking => purchaseObject?.Price() is { currencyId.Length: > 0 } price
        && price.currencyAmount - currencyService.GetCurrencyAmount(price.currencyId) is > 0 and var rest
            ? new(price.currencyId, rest)
            : null;

    public virtual void Inject(IResolver resolver) => currencyService = resolver.Resolve<ICurrencyService>();

    protected override void Initialise()
    {
        base.Initialise();
        costButton.onClickActions.Add(HandleCostButtonPressed);
    }

    public virtual void Show(IStorePurchase purchase)
    {
        FinishClosing();
        purchaseObject = purchase;
        RefreshCostText();
        RefreshTitleText();
        blurbText?.Text = purchase.Blurb();
        Show();
    }

    protected override void OnHide()
    {
        base.OnHide();
        purchaseObject = null;
    }

    protected virtual void RefreshTitleText() => headerText.Term = purchaseObject!.storePurchaseData.NameTerm() ?? fallbackTitleTerm;

    protected virtual void RefreshCostText()
    {
        costDisplay?.ShowPriceOf(purchaseObject);
        shortfallText?.Text = Lacking is { } lacking
            ? CardTexts.Fill("UI/StorePanel/Shortfall", QvTranslation.EntityIdToName(lacking.currencyId!), Math.Ceiling(lacking.currencyAmount))
            : "";
    }

    protected virtual void HandleCostButtonPressed()
    {
        if (!CanSell || OfferMoreIfPremium()) return;
        purchaseObject!.AttemptPurchase(InitializeAnalyticsObject(), isBought =>
        {
            if (isBought) OnPurchaseSuccess();
            else OnPurchaseFailed();
        });
        if (hideOnPurchase) Hide();
    }

    /// <returns>Whether the player is short of the hard currency.</returns>
    protected bool OfferMoreIfPremium()
    {
        if (Lacking is not { } lacking || lacking.currencyId != NerithIdManager.HardCurrencyId) return false;
        var panels = PanelManager.Instance!;
        panels.ShowPanel<ZerriumUpsellPanel>(panels.CloseAllPanels, clearActive: false);
        return true;
    }

    protected virtual AnalyticsContext InitializeAnalyticsObject()
    {
        var id = purchaseObject!.staticDataId;
        return new()
        {
            currencyInContext = { Source = AnalyticsContext.SourceStore, ItemType = id },
            currencyOutContext = { Source = "Bought Crate", ItemType = id },
            eventDataContext = { Source = AnalyticsContext.SourceStore, ItemType = id },
        };
    }

    protected virtual void OnPurchaseSuccess() => RefreshCostText();
    protected virtual void OnPurchaseFailed() { }
}
