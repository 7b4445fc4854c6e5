/*
 * Simulates a banner that counts as fetched after a wait of game time and completes each time it
 * is pressed.
 */
namespace Bellhaven;

[Unused]
public class FakeBannerAdProvider : QvBannerAdProvider
{
    protected override void FetchInternal() => CoroutineHelper.WaitForSeconds(FakeAdsModuleInitializerData.FetchTime, OnFetchSuccess);

    protected override void ShowInternal()
    {
        // DrawGui stays registered after Hide, so this flag decides whether the banner is drawn.
        IsShowing = true;
        OnBannerAdDisplayed(BannerAdPositions.Bottom, PlainOverlay.BannerHeight);
        FakeAdOverlay.Register(DrawGui);
    }

    public override void Dispose() => Hide();

    public override void Hide()
    {
        IsShowing = false;
        OnBannerAdClosed();
    }

    void DrawGui()
    {
        if (IsShowing && PlainOverlay.Banner()) OnShowComplete();
    }
}
