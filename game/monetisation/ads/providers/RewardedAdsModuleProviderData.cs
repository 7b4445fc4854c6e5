namespace Bellhaven;

/// <summary>Reports the beginning and the end of each advertisement, with what it was watched for.</summary>
public abstract class RewardedAdsModuleProviderData : AdsModuleProviderData, IRewardedAdsProvider
{
    public override string ProviderAdType => "rewarded";

    public override void Show(string? placementID, string? analyticsSource, Action? onShowComplete, Action<string>? onShowFailure, Action? onAdAborted, Action? onClosed)
    {
        base.Show(placementID, analyticsSource, onShowComplete, onShowFailure, onAdAborted, onClosed);
        Report("Video Ad Start");
    }

    protected override void OnShowComplete()
    {
        Report("Video Ad Complete");
        base.OnShowComplete();
    }

    protected override void OnShowFailure(string error)
    {
        Report("Video Ad Fail");
        base.OnShowFailure(error);
    }

    protected override void OnAdAborted()
    {
        Report("Video Ad Aborted");
        base.OnAdAborted();
    }

    void Report(string eventName) => analyticsService?.SendActionEvent(eventName, analyticsSource ?? "");
}
