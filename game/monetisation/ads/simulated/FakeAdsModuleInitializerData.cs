/*
 * Starts the simulated network by creating FakeAdManager, which keeps simulated advertisements
 * drawn across scenes.
 */
namespace Bellhaven;

public class FakeAdsModuleInitializerData : AdsModuleInitializerData
{
    /// <summary>Seconds of game time that every simulated fetch takes.</summary>
    internal const float FetchTime = 1;

    public override string Id => "FakeAds";

    public override void ApplyDefaultInitialize() => FakeAdManager.CreateManager();
    /// <summary>
    /// Required by the base; the simulation ignores consent.
    /// </summary>
    public override void SetGDPR(object?[] parameters) { }
}

public class FakeAdsModuleInitializerDataAsset : BaseAdsModuleInitializerDataAsset<FakeAdsModuleInitializerData>;
