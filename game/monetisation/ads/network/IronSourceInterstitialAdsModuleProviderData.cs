namespace Bellhaven;

/// <summary>The network has no interstitials. Keep this out of the content.</summary>
[Unused]
public class IronSourceInterstitialAdsModuleProviderData : InterstitialAdsModuleProviderData
{
    protected override void FetchInternal() => throw new NotImplementedException();
    protected override void ShowInternal(object?[] parameters) => throw new NotImplementedException();
}

[Unused]
public class IronSourceInterstitialAdsModuleProviderDataAsset : InterstitialAdsModuleProviderDataAsset<IronSourceInterstitialAdsModuleProviderData>;
