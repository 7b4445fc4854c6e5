/*
 * Simulates a rewarded advertisement that the tester ends by failure, abort or completion, each
 * going through the base's reports and callbacks.
 */
namespace Bellhaven;

/// <summary>Has a key for each way in which an advertisement can end.</summary>
public class FakeRewardedAdsModuleProviderData : RewardedAdsModuleProviderData
{
    bool drawFakeAd;

    protected override void FetchInternal() => CoroutineHelper.WaitForSeconds(FakeAdsModuleInitializerData.FetchTime, OnFetchSuccess);

    protected override void ShowInternal(object?[] parameters)
    {
        SetDrawFakeAd(true);
        // Drawn by the persistent manager, not by the overlay that goes with its scene.
        FakeAdManager.Register(DrawGui);
    }

    public void SetDrawFakeAd(bool draw)
    {
        drawFakeAd = draw;
        if (!draw) onClose?.Invoke();
    }

    void DrawGui()
    {
        if (!drawFakeAd || PlainOverlay.Choice("Fail rewarded ad", "Abort rewarded ad", "Complete rewarded ad") is not (>= 0 and var key)) return;
        // onClose runs here, before the outcome's own callback.
        SetDrawFakeAd(false);
        // The numbers follow the order of the labels: pressing the abort key gives 1 and leads to
        // OnAdAborted.
        if (key == 0) OnShowFailure("Test Failure");
        else if (key == 1) OnAdAborted();
        else OnShowComplete();
    }
}

public class FakeRewardedAdsModuleProviderDataAsset : RewardedAdsModuleProviderDataAsset<FakeRewardedAdsModuleProviderData>;
