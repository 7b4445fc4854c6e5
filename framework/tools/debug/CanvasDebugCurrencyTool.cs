/*
 * Lists the currencies in a dropdown when VantorInitializedAction arrives, and adds a typed amount
 * to the chosen one on a click. The option texts double as ids, except ALL_UPGRADEABLE_OPTION,
 * which stands for each IUpgradeableCurrency at once. ValidateInput filters the field during
 * typing, but HandleButtonClick still has to parse the whole text, since a text that passes the
 * filter need not be a number.
 */
using System.Text.RegularExpressions;
using Engine.Controls;
using Engine.Core;
using Vantor.Tools.Common;

namespace Vantor.Tools;

/// <summary>Gives an amount of one currency, or of every card.</summary>
public partial class CanvasDebugCurrencyTool : CanvasDebugTool
{
    public const string ALL_UPGRADEABLE_OPTION = "All Upgradeable Currencies";

    protected ICurrencyService _currencyService;
    [Data] protected Dropdown _dropdown;
    [Data] protected TextField _inputField;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _currencyService = resolver.Resolve<ICurrencyService>();
        _listeners.On<VantorInitializedAction>(OnVantorInitialized);
    }

    protected virtual void OnVantorInitialized(VantorInitializedAction action)
    {
        // Ordinal order goes by character code and is the same under every culture. The other
        // currencies keep the service's order.
        var cards = _currencyService.GetAllCurrencies<IUpgradeableCurrency>().Select(currency => currency.staticDataId).Order(StringComparer.Ordinal);
        var others = _currencyService.GetAllCurrencies().Where(currency => currency is not IUpgradeableCurrency).Select(currency => currency.staticDataId);
        _dropdown.SetOptions([.. others, ALL_UPGRADEABLE_OPTION, .. cards]);
        _inputField.Check = ValidateInput;
    }

    /// <summary>Lets through what may become an amount such as 12.5M.</summary>
    protected virtual char ValidateInput(string text, int index, char added) => Amount().IsMatch(text + added) ? added : '\0';

    /// <summary>
    /// Digits come first, then at most one separator, more digits and a run of letters up to the
    /// end: "12." and "12.5M" pass, ".5" and "12M5" don't.
    /// </summary>
    [GeneratedRegex("(^[0-9]+[.,]?[0-9]*)($|[a-zKMBT]+$)")]
    private static partial Regex Amount();

    protected virtual string GetCurrencyToGrant() => _dropdown.options[_dropdown.Value].text;

    protected override void HandleButtonClick()
    {
        if (!NumberFormatter.TryParse(_inputField.Text, out var amount) || double.IsNaN(amount))
        {
            VantorLog.Log($"Debug: {_inputField.Text} is an invalid value");
            return;
        }
        // Caps an infinite amount at the largest finite double, about 1.8E308, before it reaches a
        // currency.
        if (double.IsInfinity(amount)) amount = double.MaxValue;
        var id = GetCurrencyToGrant();
        if (id == ALL_UPGRADEABLE_OPTION)
        {
            foreach (var currency in _currencyService.GetAllCurrencies<IUpgradeableCurrency>()) currency.Add(amount, null);
            VantorLog.Log($"Debug: Granting {id} x{amount:N0}");
        }
        else
        {
            _currencyService.AddCurrencyAmount(id, amount, null);
            VantorLog.Log($"Debug: Granting Currency {id} x{amount:N0}");
        }
    }
}
