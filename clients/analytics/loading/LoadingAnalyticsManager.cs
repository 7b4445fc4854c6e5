/*
 * Times loads and downloads by pairs of calls: a start stores the time and sends a report, and End
 * sends the milliseconds since then. Reports go to each sink in turn, with the version fields of
 * AnalyticsService.
 */
using Engine.Core;

namespace Nerith.LoadingAnalytics;

/// <summary>Reports how long loads and downloads take.</summary>
public class LoadingAnalyticsManager : Bellhaven.EffectControlSystem.Singleton<LoadingAnalyticsManager>
{
    const string loadingStartKey = "loadingStart", loadingEndKey = "loadingEnd";
    const string assetDownloadStartKey = "assetDownloadStart", assetDownloadEndKey = "assetDownloadEnd";

    ILoadingAnalyticsModule[] modules = [];
    string? currentContentId;
    DateTime? loadingStartTime, downloadStartTime;

    protected override void Initialise()
    {
        base.Initialise();
        Scenes.Keep(Object);
        modules = [new QvNetLoadingAnalyticsModule(), new OstrelLoadingAnalyticsModule()];
    }

    public void OnLoadingStart(string contentId)
    {
        loadingStartTime = Clock.UtcNow;
        // Must be set before the report that carries it, and stays for the end of the load and for
        // downloads.
        currentContentId = contentId;
        SendEvent(loadingStartKey);
    }

    public void OnLoadingEnd() => End(loadingEndKey, ref loadingStartTime);

    public void OnAssetBundlesDownloadStart()
    {
        downloadStartTime = Clock.UtcNow;
        SendEvent(assetDownloadStartKey);
    }

    public void OnAssetBundlesDownloadEnd() => End(assetDownloadEndKey, ref downloadStartTime);

    void End(string name, ref DateTime? startTime)
    {
        // An end without a start sends nothing, and as the time is cleared below, a second end in
        // a row is silent too.
        if (startTime is { } start) SendEvent(name, (Clock.UtcNow - start).TotalMilliseconds);
        startTime = null;
    }

    void SendEvent(string name, double? milliseconds = null)
    {
        var data = AnalyticsService.WithVersions(new() { ["name"] = name, ["source"] = currentContentId });
        // Only the end of a load or download has a duration: 2.5 seconds are sent as 2500.
        if (milliseconds is not null) data["subsource"] = milliseconds;
        foreach (var module in modules) module.SendEvent(AnalyticsContext.EventNameAction, data);
    }
}
