using Engine.Core;

namespace Bellhaven;

/// <summary>Finds the initialisers and providers of a folder of the content, in the order of their paths.</summary>
public static class AdsModuleExtensions
{
    public static TAdsData[] GetAdsDataArray<TAdsData, TAdsDataAsset>(string resourcePath) where TAdsDataAsset : IAdsDataAsset<TAdsData> =>
        [.. Assets.LoadAll<DataAsset>(resourcePath).OfType<TAdsDataAsset>().Select(asset => asset.Data)];

    public static IAdsInitializer[] GetAdsInitializerDataArray(string resourcePath) =>
        GetAdsInitializerDataArray<IAdsInitializer, IAdsInitializerAsset>(resourcePath);
    public static IAdsProvider[] GetAdsProviderDataArray(string resourcePath) =>
        GetAdsProviderDataArray<IAdsProvider, IAdsProviderAsset>(resourcePath);
    public static IRewardedAdsProvider[] GetRewardedAdsProviderDataArray(string resourcePath) =>
        GetRewardedAdsProviderDataArray<IRewardedAdsProvider, IRewardedAdsProviderAsset>(resourcePath);
    public static IInterstitialAdsProvider[] GetInterstitialAdsProviderDataArray(string resourcePath) =>
        GeInterstitialAdsProviderDataArray<IInterstitialAdsProvider, IInterstitialAdsProviderAsset>(resourcePath);
    public static IBannerAdsProvider[] GetBannerAdsProviderDataArray(string resourcePath) =>
        GetBannerAdsProviderDataArray<IBannerAdsProvider, IBannerAdsProviderAsset>(resourcePath);

    public static T[] GetAdsInitializerDataArray<T, TAsset>(string resourcePath) where T : IAdsInitializer where TAsset : IAdsDataAsset<T> =>
        GetAdsDataArray<T, TAsset>(resourcePath);
    public static T[] GetAdsProviderDataArray<T, TAsset>(string resourcePath) where T : IAdsProvider where TAsset : IAdsDataAsset<T> =>
        GetAdsDataArray<T, TAsset>(resourcePath);
    public static T[] GetRewardedAdsProviderDataArray<T, TAsset>(string resourcePath) where T : IRewardedAdsProvider where TAsset : IAdsDataAsset<T> =>
        GetAdsDataArray<T, TAsset>(resourcePath);
    public static T[] GeInterstitialAdsProviderDataArray<T, TAsset>(string resourcePath) where T : IInterstitialAdsProvider where TAsset : IAdsDataAsset<T> =>
        GetAdsDataArray<T, TAsset>(resourcePath);
    public static T[] GetBannerAdsProviderDataArray<T, TAsset>(string resourcePath) where T : IBannerAdsProvider where TAsset : IAdsDataAsset<T> =>
        GetAdsDataArray<T, TAsset>(resourcePath);
}
