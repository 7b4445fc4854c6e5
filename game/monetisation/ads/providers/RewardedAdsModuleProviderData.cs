/*
 * Wraps the common show cycle so that the start and each outcome are sent to analytics under the
 * source given to Show.
 */
namespace Bellhaven;

/// <summary>Reports the beginning and the end of each advertisement, with what it was watched for.</summary>
public abstract class RewardedAdsModuleProviderData : AdsModuleProviderData, IRewardedAdsProvider
{
    public override string ProviderAdType => "rewarded";

    public override void Show(string? placementID, string? analyticsSource, Action? onShowComplete, Action<string>? onShowFailure, Action? onAdAborted, Action? onClosed)
    {
        // Must come first, since it stores the analyticsSource that Report sends.
        base.Show(placementID, analyticsSource, onShowComplete, onShowFailure, onAdAborted, onClosed);
        Report(AnalyticsContext.SourceVideoAdStart);
    }

    protected override void OnShowComplete()
    {
        // Sent before the callback, which may call Show and replace the source.
        Report(AnalyticsContext.SourceVideoAdComplete);
        base.OnShowComplete();
    }

    protected override void OnShowFailure(string error)
    {
        Report(AnalyticsContext.SourceVideoAdFail);
        base.OnShowFailure(error);
    }

    protected override void OnAdAborted()
    {
        Report(AnalyticsContext.SourceVideoAdAborted);
        base.OnAdAborted();
    }

    /// <summary>
    /// Sends nothing before Inject has supplied the service; a missing source becomes an empty
    /// string.
    /// </summary>
    void Report(string eventName) => analyticsService?.SendActionEvent(eventName, analyticsSource ?? "");
}
