/*
 * Turns the network's callbacks into the completed, failed or aborted outcome of the base class.
 * Configure makes this object the network's listener, and ShowInternal starts a newsreel. A reward
 * completes it and an error fails it, but closing decides nothing by itself, as the reward may
 * come before or after it. OnClosed therefore starts a wait, and only when that runs out without a
 * reward is the newsreel aborted. Each outcome passes through StopWatching, which resets the
 * shared state.
 */
using System.Collections;
using Engine.Core;
using KRV.MemoryWatcher;
using Platform;

namespace Bellhaven;

/// <summary>Shows the network's newsreels, and makes one outcome of what the network tells about each.</summary>
public class IronSourceRewardedAdsModuleProviderData : RewardedAdsModuleProviderData, IAdNetworkListener
{
    /// <summary>Seconds of real time that a reward may take after the newsreel has closed.</summary>
    [Data] float waitTimeForAdAbort = 5;
    [Data] bool logPlacementRewardDetails, enablePlacementCappedCheck;
    /// <summary>The reason to watch that the newsreel shows, by the source that asks for it.</summary>
    [Data] Dictionary<string, AdPromise> promises = [];

    /// <summary>
    /// True from the start of a newsreel until its outcome, not only after it has closed.
    /// </summary>
    bool waitingForLateReward;
    Routine? waitForLateRewardCoroutine;
    IMemoryWatcherService? _memoryWatcherService;

    static AdNetwork Network => AdNetwork.Current;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _memoryWatcherService = resolver.Resolve<IMemoryWatcherService>();
    }

    public override void Configure() => Network.Listener = this;

    /// <summary>The network loads by itself, and says when it has one.</summary>
    protected override void FetchInternal() { }

    public override bool IsCappedOrPaced(string placementID) => IsPlacementCappedOrPaced(placementID);
    /// <summary>
    /// While the check is off, the network is not asked and no placement counts as capped.
    /// </summary>
    bool IsPlacementCappedOrPaced(string placement) => enablePlacementCappedCheck && Network.IsCapped(placement);

    protected override void ShowInternal(object?[] parameters)
    {
        // Set before the network is called, so that a callback during that call already finds it.
        waitingForLateReward = true;
        // A source without an entry clears the promise, so the one from the last newsreel doesn't
        // stay.
        Network.Promise = promises.GetValueOrDefault(analyticsSource ?? "");
        // Only a first parameter that is a non-empty string names a placement; anything else shows
        // the default one.
        if (parameters is [string { Length: > 0 } placement, ..]) Network.ShowRewardedVideo(placement);
        else ShowInternalDefault();
    }

    static void ShowInternalDefault() => Network.ShowRewardedVideo();

    void IAdNetworkListener.OnAvailabilityChanged(bool isAvailable) => available = isAvailable;

    /// <summary>Notes what a crash report would want to know.</summary>
    void IAdNetworkListener.OnOpened(AdInfo? ad)
    {
        CrashReports.LeaveBreadcrumb("Ad opened (rewarded video).");
        Preferences.SetText(Utils.Constants.IRONSOURCE_AD_NETWORK, ad?.Network);
        Preferences.SetText(Utils.Constants.IRONSOURCE_INSTANCE_ID, ad?.InstanceId);
        Preferences.SetText(Utils.Constants.IRONSOURCE_AUCTION_ID, ad?.AuctionId);
        Preferences.SetText(Utils.Constants.IRONSOURCE_COUNTRY, ad?.Country);
        // StopWatching takes this back, so it stays set if the game dies during the newsreel.
        QvPlayerPrefs.SetBool(Utils.Constants.CURRENTLY_WATCHING_AD, true);
        if (_memoryWatcherService?.IsLowMemory() == true) CrashReports.LeaveBreadcrumb("Ad opened while low device memory.");
    }

    void IAdNetworkListener.OnImpression(AdInfo ad) => InstallAttribution.Current.ReportAdRevenue(new(
        AdPlatform: AdNetwork.PlatformName, Currency: "USD", ad.Revenue, AdUnitId: ad.InstanceId, AdUnitName: ad.InstanceName,
        ImpressionId: ad.AuctionId, NetworkName: ad.Network, PlacementName: ad.Placement, AdType: ad.AdUnit));

    void IAdNetworkListener.OnClicked() => CrashReports.LeaveBreadcrumb("Ad clicked by user.");
    void IAdNetworkListener.OnRewarded() => OnShowComplete();
    void IAdNetworkListener.OnShowFailed(string description) => OnShowFailure(description);

    void IAdNetworkListener.OnClosed()
    {
        // The reward or a failure came before the closing, so there is nothing left to wait for.
        if (!waitingForLateReward) return;
        // A second closing starts the wait anew, so two waits never run side by side.
        waitForLateRewardCoroutine?.Stop();
        waitForLateRewardCoroutine = QvAdManager.Instance!.StartRoutine(WaitForLateRewardIE(waitTimeForAdAbort));
    }

    IEnumerator WaitForLateRewardIE(float time)
    {
        // The sign is ignored: -5 also waits five seconds. Real time keeps the wait going while
        // game time stands still.
        yield return Wait.RealSeconds(Math.Abs(time));
        // Forgotten first, because OnAdAborted leads to StopWatching, which would otherwise stop
        // the very routine that is running it.
        waitForLateRewardCoroutine = null;
        if (waitingForLateReward) OnAdAborted();
    }

    protected override void OnShowComplete()
    {
        // Here and in the other two outcomes the state is reset before the base class runs. If
        // that call led to another newsreel, a later reset would wipe out its waiting flag.
        StopWatching("Ad show completed.");
        LogPlacementRewardDetails();
        base.OnShowComplete();
    }

    protected override void OnShowFailure(string error)
    {
        StopWatching("Ad show failed.");
        base.OnShowFailure(error);
    }

    protected override void OnAdAborted()
    {
        StopWatching("Ad aborted.");
        base.OnAdAborted();
    }

    void StopWatching(string breadcrumb)
    {
        CrashReports.LeaveBreadcrumb(breadcrumb);
        QvPlayerPrefs.SetBool(Utils.Constants.CURRENTLY_WATCHING_AD, false);
        waitingForLateReward = false;
        // A reward that comes during the wait ends it here, so the same newsreel is not aborted as
        // well.
        waitForLateRewardCoroutine?.Stop();
        waitForLateRewardCoroutine = null;
    }

    /// <summary>
    /// Only writes to the log: a missing placement or reward entry doesn't change the outcome.
    /// </summary>
    void LogPlacementRewardDetails()
    {
        if (!logPlacementRewardDetails) return;
        if (string.IsNullOrEmpty(placementID)) NerithLog.LogError("Unable to Retrieve Placement Reward Data. Pacement ID is null or empty.");
        else if (!AdNetwork.HasRewardFor(placementID)) NerithLog.LogError($"Unable to Retrieve Placement Reward Data. The network has none for {placementID}");
    }
}

public class IronSourceRewardedAdsModuleProviderDataAsset : RewardedAdsModuleProviderDataAsset<IronSourceRewardedAdsModuleProviderData>;
