/*
 * Reports events to the game's backend through QvNetAnalytics. The other senders end in SendEvent,
 * which applies the provider filter and has PrepareDataForQvNet make the table fit to send;
 * currency lists are first folded into the table.
 */
using QvNet;

namespace Nerith;

/// <summary>The game's backend gets everything, with the content in which it happened.</summary>
public class QvNetAnalyticsModule(AnalyticsService analyticsService, IResolver resolver) : GoalAnalyticsModule(analyticsService, resolver)
{
    public const string ProviderName = "QvNet";
    const string EmptyContentIdValue = "none";

    public override string GetProviderName() => ProviderName;

    public override void SendEvent(string eventName, Dictionary<string, object?> eventData, List<string>? providerFilter)
    {
        if (IsValidProvider(providerFilter)) QvNetAnalytics.ReportEvent(eventName, PrepareDataForQvNet(eventData));
    }

    public override void SendEventWithCurrency(string eventName, Dictionary<string, object?> eventData,
        List<Dictionary<string, object?>> earned, List<Dictionary<string, object?>> spent, List<string>? providerFilter)
    {
        // The copy keeps the currency entries out of the caller's table. An empty list adds no
        // entry: without spending there is no currencySpent.
        var data = new Dictionary<string, object?>(eventData);
        if (earned.Count > 0) data["currencyEarned"] = earned;
        if (spent.Count > 0) data["currencySpent"] = spent;
        SendEvent(eventName, data, providerFilter);
    }

    public override void SendLevelCompleteEvent(int level) => SendEvent("levelComplete", new() { ["levelCompleted"] = level }, null);

    /// <summary>A product goes by its id: it holds a receipt, and reports may be logged.</summary>
    Dictionary<string, object?> PrepareDataForQvNet(Dictionary<string, object?> eventData)
    {
        // Read at the time of sending, so it names the content current then.
        eventData["contentId"] = analyticsService.currentContent?.instanceId ?? EmptyContentIdValue;
        // Swaps products for ids in a new table, so the given one keeps its product object.
        return eventData.ToDictionary(entry => entry.Key, entry => entry.Value is Platform.Product product ? product.Definition.Id : entry.Value);
    }
}
