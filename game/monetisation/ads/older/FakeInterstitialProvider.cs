/*
 * Simulates a full-screen advertisement that completes when its only key is pressed.
 */
namespace Bellhaven;

[Unused]
public class FakeInterstitialProvider : QvInterstitialAdProvider
{
    bool drawFakeAd;

    protected override void FetchInternal() => CoroutineHelper.WaitForSeconds(FakeAdsModuleInitializerData.FetchTime, OnFetchSuccess);

    protected override void ShowInternal()
    {
        drawFakeAd = true;
        FakeAdOverlay.Register(DrawGui);
    }

    void DrawGui()
    {
        if (!drawFakeAd || PlainOverlay.Choice("Close Interstitial Ad") < 0) return;
        // Cleared before the callback, because the callback may call Show, which sets it again.
        drawFakeAd = false;
        OnShowComplete();
    }
}
