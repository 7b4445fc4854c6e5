namespace Bellhaven;

/// <summary>The network has no interstitials. Keep this out of the content.</summary>
public class IronSourceInterstitialAdsModuleProviderData : InterstitialAdsModuleProviderData
{
    protected override void FetchInternal() => throw new NotImplementedException();
    protected override void ShowInternal(object?[] parameters) => throw new NotImplementedException();
}

public class IronSourceInterstitialAdsModuleProviderDataAsset : InterstitialAdsModuleProviderDataAsset<IronSourceInterstitialAdsModuleProviderData>;
