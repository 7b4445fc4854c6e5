namespace Vantor.Framework;

/// <summary>The one entry for what framework and game report about play.</summary>
public interface IAnalyticsService : IService, IInjectable
{
    /// <param name="providerFilter">Names of the sinks that get it; null for all.</param>
    void SendActionEvent(string name, string source, List<string>? providerFilter = null);
    void SendEvent(string eventName, Dictionary<string, object?> eventData, List<string>? providerFilter = null);
    /// <summary>"id,amount|id,amount" of every currency with the tag.</summary>
    string FormatInventoryCurrencyAmountByTag(ICurrencyService currencyService, string tag);
    string FormatInventoryUpgradeableCurrencyLevelByTag(ICurrencyService currencyService, string tag);
}
