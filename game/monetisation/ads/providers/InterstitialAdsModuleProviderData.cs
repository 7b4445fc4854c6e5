/*
 * Gives interstitial providers their type name and lets an abort end without callback or new
 * fetch.
 */
namespace Bellhaven;

public abstract class InterstitialAdsModuleProviderData : AdsModuleProviderData, IInterstitialAdsProvider
{
    public override string ProviderAdType => "interstitial";

    protected override void OnAdAborted() { }
}
