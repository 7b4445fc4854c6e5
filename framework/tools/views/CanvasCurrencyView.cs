/*
 * Shows the id and the amount of one currency, written when the view is filled and again at each
 * change of that currency.
 */
using Engine.Controls;
using Engine.Core;
using Vantor.Tools.Common;

namespace Vantor.Tools;

[Unused]
public class CanvasCurrencyPanel : CanvasEntityPanel<ICurrency, CanvasCurrencyView>;

/// <summary>The balance of a currency.</summary>
[Unused]
public class CanvasCurrencyView : CanvasEntityView<ICurrency>
{
    [Data] Label _currencyText;

    /// <summary>
    /// Tied to this entity, so that changes in other currencies do not rewrite the text.
    /// </summary>
    protected override void FindEntities() => EntityListeners.On<CurrencyChangedAction>(OnCurrencyChanged, Entity);

    protected override void FillView() => UpdateText();

    protected override void CleanupView() => _currencyText.Text = "";

    protected virtual void UpdateText() =>
        _currencyText.Text = $"{Entity.currencyData.id}: {NumberFormatter.FormatDouble(Entity.currencySavedData.amount, roundDown: true)}";

    protected virtual void OnCurrencyChanged(CurrencyChangedAction action) => UpdateText();
}
