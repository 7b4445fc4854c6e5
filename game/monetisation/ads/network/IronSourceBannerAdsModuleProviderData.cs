namespace Bellhaven;

/// <summary>The network has no banners. Keep this out of the content: it would throw at every start.</summary>
[Unused]
public class IronSourceBannerAdsModuleProviderData : BannerAdsModuleProviderData
{
    public override void Dispose() => throw new NotImplementedException();
    public override void Hide() => throw new NotImplementedException();
    protected override void FetchInternal() => throw new NotImplementedException();
    protected override void ShowInternal(object?[] parameters) => throw new NotImplementedException();
}

[Unused]
public class IronSourceBannerAdsModuleProviderDataAsset : BannerAdsModuleProviderDataAsset<IronSourceBannerAdsModuleProviderData>;
