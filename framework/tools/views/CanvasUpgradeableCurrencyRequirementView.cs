/*
 * Shows one required card as met or unmet, by text and background colour. Initialize looks the
 * card up, draws the row and then listens for changes to that card, each of which draws the row
 * again. Cleanup stops the listening and hides the row.
 */
using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

/// <summary>A row that tells whether one required card is owned at the required level.</summary>
[Unused]
public class CanvasUpgradeableCurrencyRequirementView : CanvasView
{
    [Data] Label _text;
    [Data] Image _background;
    [Data] Colour _metColor = Colour.White, _unmetColor = Colour.White;

    UpgradeableCurrencyRequirement _requirement;
    IUpgradeableCurrency? _currency;
    ICurrencyService _currencyService;
    IActionService _actionService;

    protected override void OnInject(IResolver resolver)
    {
        _currencyService = resolver.Resolve<ICurrencyService>();
        _actionService = resolver.Resolve<IActionService>();
    }

    public virtual void Initialize(UpgradeableCurrencyRequirement requirement)
    {
        _requirement = requirement;
        _currency = _currencyService.GetCurrency<IUpgradeableCurrency>(requirement.upgradeableCurrencyId);
        UpdateText();
        Object.SetActive(true);
        // A card that isn't found still gets its row, shown as locked, but there is nothing to
        // listen to.
        if (_currency is null) return;
        Listeners
            .On<CurrencyChangedAction>(OnCurrencyChanged, _currency)
            .On<UpgradeCurrencyStateAction>(OnUpgradeCurrency, _currency);
    }

    public virtual void Cleanup()
    {
        StopListening();
        _currency = null;
        Object.SetActive(false);
    }

    protected virtual void UpdateText()
    {
        var id = _requirement.upgradeableCurrencyId;
        var required = _requirement.upgradeableCurrencyLevel;
        var level = _currency?.upgradeableCurrencySavedData.upgradeLevel ?? 0;
        var isOwned = _currency is { obtained: true };
        // Both conditions count: an owned card at level 3 with 5 required reads "3/5 ✗", while one
        // not owned reads "Locked ✗" whatever its level.
        var isMet = isOwned && level >= required;
        _text.Text = isOwned ? $"{id}: {level}/{required} {(isMet ? "✔" : "✗")}" : $"{id}: Locked ✗";
        _background.Colour = isMet ? _metColor : _unmetColor;
    }

    protected virtual void OnCurrencyChanged(CurrencyChangedAction action) => UpdateText();
    protected virtual void OnUpgradeCurrency(UpgradeCurrencyStateAction action) => UpdateText();
}
