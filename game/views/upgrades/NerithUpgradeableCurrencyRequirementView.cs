/*
 * Writes a card's level against a required one and colours the background by the result.
 * Initialize clears the previous subject, looks the card up, draws it and listens for two actions
 * that redraw it through UpdateText. Cleanup stops listening and hides the view. OnInject must run
 * first, as Initialize uses both services.
 */
using Engine.Controls;
using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

/// <summary>Tells developers whether a card has the level that something asks for.</summary>
[Unused]
public class NerithUpgradeableCurrencyRequirementView : NerithCanvasView
{
    [Data] Label _text;
    [Data] Image _background;
    [Data] Colour _metColor, _unmetColor;

    UpgradeableCurrencyRequirement? _requirement;
    IUpgradeableCurrency? _currency;
    IActionService _actionService;
    ActionListeners? listeners;
    ICurrencyService _currencyService;

    protected override void OnInject(IResolver resolver)
    {
        _currencyService = resolver.Resolve<ICurrencyService>();
        _actionService = resolver.Resolve<IActionService>();
    }

    public void Initialize(UpgradeableCurrencyRequirement requirement)
    {
        Cleanup();
        _requirement = requirement;
        _currency = _currencyService.GetCurrency<IUpgradeableCurrency>(requirement.upgradeableCurrencyId);
        // Without such a card the view stays hidden, as Cleanup left it, and nothing is listened
        // for.
        if (_currency is null) return;
        UpdateText(null);
        Object.SetActive(true);
        listeners?.Stop();
        listeners = new ActionListeners(_actionService)
            .On<CurrencyChangedAction>(UpdateText, _currency)
            .On<UpgradeCurrencyStateAction>(UpdateText, _currency);
    }

    public void Cleanup()
    {
        listeners?.Stop();
        _requirement = null;
        _currency = null;
        Object.SetActive(false);
    }

    void UpdateText(IAction? cause)
    {
        var (id, needed) = (_requirement!.upgradeableCurrencyId, _requirement.upgradeableCurrencyLevel);
        // A locked card never meets the requirement, even if the needed level is 0. An obtained
        // one at level 3 of 5 reads "3/5 CROSS".
        var isMet = _currency!.obtained && _currency.level >= needed;
        _text.Text = _currency.obtained ? $"{id}: {_currency.level}/{needed} {(isMet ? "TICK" : "CROSS")}" : id + ": Locked CROSS";
        _background.Colour = isMet ? _metColor : _unmetColor;
    }
}
