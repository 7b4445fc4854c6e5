/*
 * Loads the records of a content path, keeps those that implement the wanted asset interface and
 * returns the data inside them. GetAdsDataArray does the work; the other methods only fix or
 * narrow its type arguments. The methods without type arguments use the general interfaces and
 * pass through the generic ones of the same kind, whose constraints make the compiler check that
 * asset and data belong together.
 */
using Engine.Core;

namespace Bellhaven;

/// <summary>Finds the initialisers and providers of a folder of the content, in the order of their paths.</summary>
public static class AdsModuleExtensions
{
    /// <summary>
    /// OfType drops records of other kinds silently, so a folder may hold a mixture, and one
    /// without a match gives an empty array. Reading Data through the constraint picks the member
    /// typed as TAdsData; on IBannerAdsProviderAsset itself the name would be ambiguous, as it
    /// inherits Data from two interfaces.
    /// </summary>
    public static TAdsData[] GetAdsDataArray<TAdsData, TAdsDataAsset>(string resourcePath) where TAdsDataAsset : IAdsDataAsset<TAdsData> =>
        [.. Assets.LoadAll<DataAsset>(resourcePath).OfType<TAdsDataAsset>().Select(asset => asset.Data)];

    /// <summary>
    /// Calls the overload with two type parameters, not itself.
    /// </summary>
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

    /// <summary>
    /// Neither type argument can be inferred from the path, so callers must name both.
    /// </summary>
    public static TAdsInitializer[] GetAdsInitializerDataArray<TAdsInitializer, TAdsInitializerAsset>(string resourcePath)
        where TAdsInitializer : IAdsInitializer where TAdsInitializerAsset : IAdsDataAsset<TAdsInitializer> =>
        GetAdsDataArray<TAdsInitializer, TAdsInitializerAsset>(resourcePath);
    public static TAdsProvider[] GetAdsProviderDataArray<TAdsProvider, TAdsProviderAsset>(string resourcePath)
        where TAdsProvider : IAdsProvider where TAdsProviderAsset : IAdsDataAsset<TAdsProvider> =>
        GetAdsDataArray<TAdsProvider, TAdsProviderAsset>(resourcePath);
    public static TRewardedAdsProvider[] GetRewardedAdsProviderDataArray<TRewardedAdsProvider, TRewardedAdsProviderAsset>(string resourcePath)
        where TRewardedAdsProvider : IRewardedAdsProvider where TRewardedAdsProviderAsset : IAdsDataAsset<TRewardedAdsProvider> =>
        GetAdsDataArray<TRewardedAdsProvider, TRewardedAdsProviderAsset>(resourcePath);
    public static TInterstitialAdsProvider[] GeInterstitialAdsProviderDataArray<TInterstitialAdsProvider, TInterstitialAdsProviderAsset>(string resourcePath)
        where TInterstitialAdsProvider : IInterstitialAdsProvider where TInterstitialAdsProviderAsset : IAdsDataAsset<TInterstitialAdsProvider> =>
        GetAdsDataArray<TInterstitialAdsProvider, TInterstitialAdsProviderAsset>(resourcePath);
    public static TBannerAdsProvider[] GetBannerAdsProviderDataArray<TBannerAdsProvider, TBannerAdsProviderAsset>(string resourcePath)
        where TBannerAdsProvider : IBannerAdsProvider where TBannerAdsProviderAsset : IAdsDataAsset<TBannerAdsProvider> =>
        GetAdsDataArray<TBannerAdsProvider, TBannerAdsProviderAsset>(resourcePath);
}
