/*
 * Adds to the older providers what a banner needs: a showing state, and news for the listeners in
 * QvAdManager when it appears or closes.
 */
namespace Bellhaven;

[Unused]
public abstract class QvBannerAdProvider : QvAdProviderBase, IBannerAdListener
{
    public virtual bool IsShowing { get; protected set; }

    public override void SetEnabled(bool enabled)
    {
        base.SetEnabled(enabled);
        // The flag is already off here, so a Fetch made during disposal returns at once.
        if (!enabled) Dispose();
    }

    public virtual void OnBannerAdDisplayed(BannerAdPositions bannerPosition, int bannerHeight) =>
        QvAdManager.bannerAdListeners.ForEach(listener => listener.OnBannerAdDisplayed(bannerPosition, bannerHeight));

    public virtual void OnBannerAdClosed() => QvAdManager.bannerAdListeners.ForEach(listener => listener.OnBannerAdClosed());

    public abstract void Dispose();
    public abstract void Hide();
    protected virtual void OnBannerAdClicked() { }
}
