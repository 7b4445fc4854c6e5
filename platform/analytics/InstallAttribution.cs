/*
 * Turns events, advertisement revenue and purchases into texts and keeps the newest in memory.
 * Every kind of report goes through Report into Reported, whose Added event lets others listen.
 * Reset puts a fresh instance in place before the first scene.
 */
using Engine.Core;

namespace Platform;

/// <summary>Stands in for the service that finds out which advertisement brought a player. It only records.</summary>
public sealed class InstallAttribution
{
    public sealed record AdRevenue(string AdPlatform, string Currency, double Revenue, string AdUnitId, string AdUnitName, string ImpressionId,
        string NetworkName, string PlacementName, string AdType);

    public static InstallAttribution Current { get; private set; } = new();

    public string? UserId { get; set; }
    public string? PushToken { get; set; }
    public bool IsInitialised { get; private set; }
    public NewestReports<string> Reported { get; } = new();

    [BeforeFirstScene(-10)]
    static void Reset() => Current = new();

    public void Initialise() => IsInitialised = true;
    public void Report(string eventName) => Reported.Add(eventName);
    /// <summary>
    /// The text that the record writes of itself names each property with its value, beginning
    /// "AdRevenue {".
    /// </summary>
    public void ReportAdRevenue(AdRevenue revenue) => Report($"{revenue}");
    public void ReportPurchase(Product product) => Report($"purchase {product.Definition.Id}");
}
