/*
 * Simulates a rewarded advertisement whose two keys abort or complete it.
 */
namespace Bellhaven;

[Unused]
public class FakeRewardedAdProvider : QvRewardedAdProvider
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
        if (!drawFakeAd || PlainOverlay.Choice("Abort rewarded ad", "Complete rewarded ad") is not (>= 0 and var key)) return;
        drawFakeAd = false;
        // Key 0 takes the failure path, so onFailure runs here and not onAborted.
        if (key == 0) OnShowFailure("Aborted");
        else OnShowComplete();
    }
}
