/*
 * Simulates a banner at the bottom of the screen, from a timed fetch to the news that it closed.
 */
namespace Bellhaven;

public class FakeBannerAdsModuleProviderData : BannerAdsModuleProviderData
{
    protected override void FetchInternal() => CoroutineHelper.WaitForSeconds(FakeAdsModuleInitializerData.FetchTime, OnFetchSuccess);

    protected override void ShowInternal(object?[] parameters)
    {
        OnBannerAdDisplayed(BannerAdPositions.Bottom, PlainOverlay.BannerHeight);
        FakeAdOverlay.Register(DrawGui);
    }

    public override void Dispose() => Hide();

    public override void Hide()
    {
        // Clears IsShowing first, so DrawGui no longer asks for the banner once the listeners are
        // told.
        base.Hide();
        OnBannerAdClosed();
    }

    /// <summary>
    /// A press completes the showing and asks for the next fetch, but leaves the banner up until
    /// Hide.
    /// </summary>
    protected override void OnBannerAdClicked() => OnShowComplete();

    void DrawGui()
    {
        if (IsShowing && PlainOverlay.Banner()) OnBannerAdClicked();
    }
}

public class FakeBannerAdsModuleProviderDataAsset : BannerAdsModuleProviderDataAsset<FakeBannerAdsModuleProviderData>;
