/*
 * Ties a store item to its tile: the price is shown when the view is filled and again on each
 * HandleFrame, and a click on either key hands the item to the panel type that the subclass chose.
 * Subclasses prepare their own looks and react to currency changes through hooks that are empty
 * here. Injection starts the currency listener and Deinitialise stops it.
 */
using Engine.Core;

namespace Nerith;

/// <summary>A tile of the store. It keeps its price up to date, and opens the panel that sells its item.</summary>
public abstract class StoreItemButton<TPurchase, TPanel> : NerithEntityView<TPurchase>
    where TPurchase : class, IStorePurchase where TPanel : StoreItemPanel
{
    [Data] protected SimpleCostDisplay? costDisplay;
    /// <summary>The whole tile, and the key with the price. Both do the same.</summary>
    [Data] protected PushButton? cardButton, costButton;

    protected ICurrencyService _currencyService;
    ActionListeners? listeners;

    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        _currencyService = resolver.Resolve<ICurrencyService>();
        // A second injection would otherwise leave the earlier listeners running beside the new
        // ones.
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>()).On<CurrencyChangedAction>(OnCurrencyChangedAction);
    }

    protected override void Initialise()
    {
        base.Initialise();
        cardButton?.onClickActions.Add(OnClicked);
        costButton?.onClickActions.Add(OnClicked);
    }

    protected override void Deinitialise()
    {
        listeners?.Stop();
        base.Deinitialise();
    }

    protected override void FindEntities()
    {
        costDisplay?.Button?.AppendDetailsToObjectName("_" + Entity.staticDataId);
        cardButton?.AppendDetailsToObjectName("_" + Entity.staticDataId);
    }

    protected override void FillView()
    {
        // The hook comes before the price, so what a subclass sets up in it is ready when
        // RefreshCostDisplay runs.
        OnInitializeView();
        RefreshCostDisplay();
    }

    protected virtual void OnInitializeView() { }
    protected virtual void OnCurrencyChangedAction(CurrencyChangedAction action) { }

    protected override void HandleFrame() => RefreshCostDisplay();

    protected virtual void RefreshCostDisplay() => costDisplay?.ShowPriceOf(_entity);

    protected virtual void OnClicked() => ShowStoreItemPanel();

    public void ShowStoreItemPanel()
    {
        // Without an entity, or when the manager has no such panel, the click does nothing.
        if (_entity is not null) PanelManager.Instance!.GetPanel<TPanel>()?.Show(_entity);
    }

    public void SetButtonInteractable(bool value)
    {
        cardButton?.Interactable = value;
        costButton?.Interactable = value;
    }
}
