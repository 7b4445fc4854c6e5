/*
 * Writes analytics events to VantorLog as lines of text, and formats currencies as short strings.
 * SendActionEvent only builds the dictionary; SendEvent does the logging.
 */
namespace Vantor.Implementation;

/// <summary>Reports to nobody: what would be sent stands in the log.</summary>
public class LogAnalyticsService : IAnalyticsService
{
    public void Inject(IResolver resolver) { }
    public void Initialize(Action<IService>? onInitialized = null) => onInitialized?.Invoke(this);
    public void Cleanup() { }

    /// <summary>
    /// The name open with the source menu is logged as "action name: open, source: menu".
    /// </summary>
    public void SendActionEvent(string name, string source, List<string>? providerFilter = null) =>
        SendEvent("action", new() { ["name"] = name, ["source"] = source }, providerFilter);

    public void SendEvent(string eventName, Dictionary<string, object?> eventData, List<string>? providerFilter = null) =>
        VantorLog.Log($"{eventName} {string.Join(", ", eventData.Select(entry => $"{entry.Key}: {entry.Value}"))}");

    /// <summary>
    /// Gold with an amount of 120 and gems with 5 give "gold,120|gems,5". A tag that no currency
    /// has gives an empty string.
    /// </summary>
    public string FormatInventoryCurrencyAmountByTag(ICurrencyService currencyService, string tag) =>
        string.Join('|', currencyService.GetCurrenciesWithTag(tag).Select(currency => $"{currency.instanceId},{currency.currencySavedData.amount}"));

    /// <summary>
    /// Currencies with the tag that are not upgradeable have no level, and OfType drops them.
    /// </summary>
    public string FormatInventoryUpgradeableCurrencyLevelByTag(ICurrencyService currencyService, string tag) =>
        string.Join('|', currencyService.GetCurrenciesWithTag(tag).OfType<IUpgradeableCurrency>().Select(currency => $"{currency.instanceId},{currency.level}"));
}
