/*
 * Sets the contract between the advertising code and its providers, and gives each kind its own
 * provider and asset interface so that loading can select by type.
 */
namespace Bellhaven;

/// <summary>Fetches and shows one kind of advertisement.</summary>
public interface IAdsProvider : IAdsData
{
    /// <summary>Asking may start a fetch.</summary>
    bool IsAvailable { get; }
    bool IsShowing { get; }

    bool IsCappedOrPaced(string placementID);
    void HandlePause(bool isPaused);
    bool IsCompatiblePlatform();
    void Configure();
    /// <summary>
    /// Each callback may be null. AdsModuleProviderData keeps them until the next Show replaces
    /// them.
    /// </summary>
    void Show(string? placementID, string? analyticsSource, Action? onShowComplete, Action<string>? onShowFailure, Action? onAdAborted, Action? onClosed);
    void Inject(IResolver resolver);
}

public interface IRewardedAdsProvider : IAdsProvider;
public interface IInterstitialAdsProvider : IAdsProvider;

public interface IBannerAdsProvider : IAdsProvider
{
    void Hide();
}

public interface IAdsProviderAsset : IAdsDataAsset<IAdsProvider>;
/// <summary>
/// Extends both views, so a search for IAdsProviderAsset finds rewarded records as well.
/// </summary>
public interface IRewardedAdsProviderAsset : IAdsProviderAsset, IAdsDataAsset<IRewardedAdsProvider>;
public interface IInterstitialAdsProviderAsset : IAdsProviderAsset, IAdsDataAsset<IInterstitialAdsProvider>;
public interface IBannerAdsProviderAsset : IAdsProviderAsset, IAdsDataAsset<IBannerAdsProvider>;
