/*
 * Wraps initialisers and providers in loadable records and offers the same data object under
 * several interface types. The base holds it as the concrete type, and the layers below add the
 * view that their asset interface asks for. AdsModuleExtensions picks records by these interfaces
 * and reads the matching view.
 */
using Engine.Core;

namespace Bellhaven;

/// <summary>The record around one initialiser or provider. Each concrete class closes one of those below over itself.</summary>
public abstract class BaseAdsDataAsset<TAdsData> : DataAsset, IAdsDataAsset<TAdsData> where TAdsData : class, IAdsData
{
    [Data] protected TAdsData data;

    /// <summary>
    /// Hides the Id of DataAsset with that of the data, so data must be set before this is read.
    /// </summary>
    public new string Id => data.Id;
    public TAdsData Data => data;
}

[Unused]
public abstract class BaseAdsModuleDataAsset<TAdsData> : BaseAdsDataAsset<TAdsData> where TAdsData : BaseAdsModuleData;

public abstract class BaseAdsModuleInitializerDataAsset<TAdsData> : BaseAdsDataAsset<TAdsData>, IAdsInitializerAsset where TAdsData : class, IAdsInitializer
{
    /// <summary>
    /// Written out because the public Data returns TAdsData, and an interface property needs
    /// exactly its own type.
    /// </summary>
    IAdsInitializer IAdsDataAsset<IAdsInitializer>.Data => data;
}

public abstract class BaseAdsModuleProviderDataAsset<TAdsData> : BaseAdsDataAsset<TAdsData>, IAdsProviderAsset where TAdsData : class, IAdsProvider
{
    IAdsProvider IAdsDataAsset<IAdsProvider>.Data => data;
}

public abstract class RewardedAdsModuleProviderDataAsset<TAdsData> : BaseAdsModuleProviderDataAsset<TAdsData>, IRewardedAdsProviderAsset
    where TAdsData : class, IRewardedAdsProvider
{
    IRewardedAdsProvider IAdsDataAsset<IRewardedAdsProvider>.Data => data;
}

public abstract class InterstitialAdsModuleProviderDataAsset<TAdsData> : BaseAdsModuleProviderDataAsset<TAdsData>, IInterstitialAdsProviderAsset
    where TAdsData : class, IInterstitialAdsProvider
{
    IInterstitialAdsProvider IAdsDataAsset<IInterstitialAdsProvider>.Data => data;
}

public abstract class BannerAdsModuleProviderDataAsset<TAdsData> : BaseAdsModuleProviderDataAsset<TAdsData>, IBannerAdsProviderAsset
    where TAdsData : class, IBannerAdsProvider
{
    /// <summary>
    /// A banner record thus gives one object as its concrete type, as IAdsProvider and as
    /// IBannerAdsProvider.
    /// </summary>
    IBannerAdsProvider IAdsDataAsset<IBannerAdsProvider>.Data => data;
}
