/*
 * Simulates an interstitial that is fetched after a fixed wait and completes when its single key
 * is pressed.
 */
namespace Bellhaven;

public class FakeInterstitialAdsModuleProviderData : InterstitialAdsModuleProviderData
{
    bool drawFakeAd;

    protected override void FetchInternal() => CoroutineHelper.WaitForSeconds(FakeAdsModuleInitializerData.FetchTime, OnFetchSuccess);

    protected override void ShowInternal(object?[] parameters)
    {
        drawFakeAd = true;
        FakeAdOverlay.Register(DrawGui);
    }

    void DrawGui()
    {
        // Choice is skipped while nothing is shown, because calling it asks for the black box and
        // the key in that frame.
        if (!drawFakeAd || PlainOverlay.Choice("Close Interstitial Ad") < 0) return;
        drawFakeAd = false;
        OnShowComplete();
    }
}

public class FakeInterstitialAdsModuleProviderDataAsset : InterstitialAdsModuleProviderDataAsset<FakeInterstitialAdsModuleProviderData>;
