/*
 * Extends the common provider cycle for banners: appearing and closing are passed to the listeners
 * in QvAdManager, and disabling also disposes of the banner.
 */
namespace Bellhaven;

/// <summary>Tells the manager's listeners when its banner comes and goes.</summary>
public abstract class BannerAdsModuleProviderData : AdsModuleProviderData, IBannerAdsProvider, IBannerAdListener
{
    public override string ProviderAdType => "banner";

    public override void SetEnabled(bool enabled)
    {
        base.SetEnabled(enabled);
        if (!enabled) Dispose();
    }

    public virtual void OnBannerAdDisplayed(BannerAdPositions bannerPosition, int bannerHeight) =>
        QvAdManager.bannerAdListeners.ForEach(listener => listener.OnBannerAdDisplayed(bannerPosition, bannerHeight));

    public override void OnBannerAdClosed()
    {
        // Listeners hear of the closing before the onClose callback given to Show.
        QvAdManager.bannerAdListeners.ForEach(listener => listener.OnBannerAdClosed());
        base.OnBannerAdClosed();
    }

    protected virtual void OnBannerAdClicked() { }
    /// <summary>
    /// Does not reach End: an abort here gives no callback and starts no fetch.
    /// </summary>
    protected override void OnAdAborted() { }
}
