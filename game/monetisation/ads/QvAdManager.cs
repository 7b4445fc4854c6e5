/*
 * Keeps its switches and lists of providers in statics, while the one component supplies the
 * resolver and the pauses. Init creates the component, and SetUp fills the lists from a folder and
 * hands the switches to the providers. To show a rewarded or interstitial ad, Choose takes the
 * first provider that is ready or reports the failure, and Show stops time and wraps the caller's
 * callbacks so that time goes on after success, failure or abort. Banners go another way: a
 * routine looks for one until it is available, and time keeps running.
 */
using System.Collections;
using Engine.Core;

namespace Bellhaven;

/// <summary>The game's one way to advertisements. It shows them through the first provider that has one, and stops time meanwhile.</summary>
public class QvAdManager : Component, IInjectable
{
    public const string SHOW_AD_ERROR_NO_ADS = "ShowAds() was called but there were no {0} ads available";
    public const string SHOW_AD_ERROR_NO_PROVIDERS = "ShowAds() was called but there were no {0} providers available to show";

    const string NetworkFolder = "AdsData", SimulatedFolder = "ads/simulated";
    /// <summary>
    /// Counted in real time, so the search also goes on while game time stands.
    /// </summary>
    const float BannerRetrySeconds = 3;

    public static readonly string DefaultRewardedVideo = "DefaultRewardedVideo";
    public static readonly List<IBannerAdListener> bannerAdListeners = [];
    /// <summary>These are never called: the game falls silent on <see cref="OnAdStart"/> instead.</summary>
    public static readonly IAudioAdsData[] audioControllers = [new BECSAudioAdsData()];

    static QvAdManager? _instance;
    /// <summary>
    /// Empty until SetUp has run, so that asking for an ad before then finds none available.
    /// </summary>
    static IAdsInitializer[] adModuleInitializers = [];
    static IRewardedAdsProvider[] rewardedAdModuleProviders = [];
    static IInterstitialAdsProvider[] interstitialAdModuleProviders = [];
    static IBannerAdsProvider[] bannerAdModuleProviders = [];
    static bool hasGDPRConsent, adsEnabled = true, rewardAdsEnabled = true, interstitialAdsEnabled = true, bannerAdsEnabled = true;
    static bool usesSimulatedProviders;
    /// <summary>
    /// The search for a banner, kept so that hiding, switching off or a new request can stop it.
    /// </summary>
    static Routine? showBannerRoutine;

    /// <summary>Kept for providers that are chosen after the injection.</summary>
    IResolver? resolver;

    public static event Action? OnAdStart;
    /// <summary>Raised only for providers that tell of the close.</summary>
    public static event Action? OnAdClose;
    /// <summary>Raised however an advertisement ended. Time goes on again.</summary>
    public static event Action? OnAdComplete;

    public static QvAdManager? Instance => _instance;

    public static bool HasGDPRConsent
    {
        get => hasGDPRConsent;
        set
        {
            // The assignment inside the call sets the field and saves the same value.
            QvPlayerPrefs.SetBool(Utils.Prefs.GdprSaveKey, hasGDPRConsent = value);
            foreach (var initializer in adModuleInitializers) initializer.SetGDPR([value]);
        }
    }

    /// <summary>
    /// The switch above the three kinds. Turning it off leaves their own fields alone, so turning
    /// it on again brings back just the kinds that were on.
    /// </summary>
    public static bool AdsEnabled
    {
        get => adsEnabled;
        set
        {
            QvPlayerPrefs.SetBool(Utils.Prefs.AdsSaveKey, adsEnabled = value);
            UpdateAll();
        }
    }

    public static bool RewardedAdsEnabled
    {
        get => rewardAdsEnabled;
        set
        {
            QvPlayerPrefs.SetBool(Utils.Prefs.RewardedSaveKey, rewardAdsEnabled = value);
            Update(rewardedAdModuleProviders, value);
        }
    }

    public static bool InterstitialAdsEnabled
    {
        get => interstitialAdsEnabled;
        set
        {
            QvPlayerPrefs.SetBool(Utils.Prefs.InterstitialsSaveKey, interstitialAdsEnabled = value);
            Update(interstitialAdModuleProviders, value);
        }
    }

    public static bool BannerAdsEnabled
    {
        get => bannerAdsEnabled;
        set
        {
            QvPlayerPrefs.SetBool(Utils.Prefs.BannersSaveKey, bannerAdsEnabled = value);
            Update(bannerAdModuleProviders, value);
            // A search still waiting could otherwise bring up a banner after the switch was turned
            // off.
            if (!value) showBannerRoutine?.Stop();
            if (!value) showBannerRoutine = null;
        }
    }

    /// <summary>For the debug panel, until the program ends: plain overlays in place of the network's newsreels.</summary>
    public static bool UsesSimulatedProviders
    {
        get => usesSimulatedProviders;
        set
        {
            if (value == usesSimulatedProviders || _instance == null) return;
            usesSimulatedProviders = value;
            // SetUp replaces the lists, so this is the last chance to reach the old providers and
            // silence them.
            foreach (var provider in Providers) provider.SetEnabled(false);
            SetUp();
            // The new providers have not seen the resolver yet. If it is still null, the injection
            // to come will reach them.
            if (_instance.resolver is { } known) _instance.Inject(known);
        }
    }

    /// <summary>Asking may start a fetch. A placement that is capped can still fail to show.</summary>
    public static bool RewardedAdAvailable => IsAvailable(rewardedAdModuleProviders, rewardAdsEnabled);
    public static bool InterstitialAdAvailable => IsAvailable(interstitialAdModuleProviders, interstitialAdsEnabled);
    public static bool BannerAdAvailable => IsAvailable(bannerAdModuleProviders, bannerAdsEnabled);

    /// <summary>
    /// Built anew at each reading, so it follows the lists when SetUp replaces them.
    /// </summary>
    static IAdsProvider[] Providers => [.. rewardedAdModuleProviders, .. interstitialAdModuleProviders, .. bannerAdModuleProviders];

    /// <summary>
    /// Statics can outlive a run within one process. A leftover instance would make Init return at
    /// once, and the lists would never be filled for the new run.
    /// </summary>
    [BeforeFirstScene(0)]
    static void Reset()
    {
        _instance = null;
        showBannerRoutine = null;
        usesSimulatedProviders = false;
        adModuleInitializers = [];
        rewardedAdModuleProviders = [];
        interstitialAdModuleProviders = [];
        bannerAdModuleProviders = [];
        hasGDPRConsent = false;
        adsEnabled = true;
        rewardAdsEnabled = true;
        interstitialAdsEnabled = true;
        bannerAdsEnabled = true;
        bannerAdListeners.Clear();
    }

    [BeforeFirstScene]
    public static void Init()
    {
        if (_instance != null) return;
        // Has to come first: the listener and SetUp below both rely on the preferences.
        QvPlayerPrefs.Init();
        // A save from the cloud brings the player's consent with it.
        QvPlayerPrefs.AddKeyChangeListener(_ => ReadSettings());
        // If this fails the lists stay empty: availability reads false, and a request for an ad
        // ends in its onFailure.
        if (Utils.AutoInstantiate.FromScript(out _instance)) SetUp();
        else NerithLog.LogError("QvAdManager failed to load!");
    }

    /// <summary>
    /// Assigns through the properties, not the fields, so what is read is also saved again and
    /// passed on to the initializers and providers. Ads as a whole and rewarded ads count as on
    /// where nothing was saved.
    /// </summary>
    static void ReadSettings()
    {
        HasGDPRConsent = QvPlayerPrefs.GetBool(Utils.Prefs.GdprSaveKey);
        AdsEnabled = QvPlayerPrefs.GetBool(Utils.Prefs.AdsSaveKey, true);
        BannerAdsEnabled = QvPlayerPrefs.GetBool(Utils.Prefs.BannersSaveKey);
        InterstitialAdsEnabled = QvPlayerPrefs.GetBool(Utils.Prefs.InterstitialsSaveKey);
        RewardedAdsEnabled = QvPlayerPrefs.GetBool(Utils.Prefs.RewardedSaveKey, true);
    }

    static void SetUp()
    {
        var folder = usesSimulatedProviders ? SimulatedFolder : NetworkFolder;
        adModuleInitializers = AdsModuleExtensions.GetAdsInitializerDataArray(folder);
        rewardedAdModuleProviders = AdsModuleExtensions.GetRewardedAdsProviderDataArray(folder);
        interstitialAdModuleProviders = AdsModuleExtensions.GetInterstitialAdsProviderDataArray(folder);
        bannerAdModuleProviders = AdsModuleExtensions.GetBannerAdsProviderDataArray(folder);

        // Comes after the lists are filled and before the initializers start, so that they hear of
        // the consent before Initialize.
        ReadSettings();
        foreach (var initializer in adModuleInitializers) initializer.Initialize([]);
        Configure(rewardedAdModuleProviders, rewardAdsEnabled);
        Configure(interstitialAdModuleProviders, interstitialAdsEnabled);
        Configure(bannerAdModuleProviders, bannerAdsEnabled);

        static void Configure(IAdsProvider[] providers, bool enabled)
        {
            foreach (var provider in providers)
            {
                provider.Configure();
                // Follows Configure, so a provider is set up before it is switched on.
                provider.SetEnabled(enabled);
            }
        }
    }

    public void Inject(IResolver resolver)
    {
        // Kept for a later change between simulated and real providers, which brings in ones that
        // were not here for this call.
        this.resolver = resolver;
        foreach (var provider in Providers) provider.Inject(resolver);
    }

    public static void UpdateAll()
    {
        Update(rewardedAdModuleProviders, rewardAdsEnabled);
        Update(interstitialAdModuleProviders, interstitialAdsEnabled);
        Update(bannerAdModuleProviders, bannerAdsEnabled);
    }

    static void Update(IAdsProvider[] providers, bool kindEnabled)
    {
        // Both switches must be on: with ads off as a whole and rewarded ads on, rewarded
        // providers get false.
        foreach (var provider in providers) provider.SetEnabled(adsEnabled && kindEnabled);
    }

    /// <summary>
    /// The switches are read first, so while either is off no provider is asked and no fetch can
    /// start. The search ends at the first provider that has an ad.
    /// </summary>
    static bool IsAvailable(IAdsProvider[] providers, bool kindEnabled) =>
        adsEnabled && kindEnabled && Array.Exists(providers, static provider => provider.IsAvailable);

    /// <summary>The callback for its end runs while time still stands. With nothing to show, <paramref name="onFailure"/> runs at once.</summary>
    public static void ShowRewardedAd(string placementID, string analyticsSource, Action? onSuccess, Action<string>? onFailure, Action? onAborted, Action? onClosed)
    {
        // The cap depends on the placement, so it is checked here and not in RewardedAdAvailable:
        // that can be true while a capped placement ends in onFailure.
        if (Choose("Rewarded Ads", rewardedAdModuleProviders, rewardAdsEnabled, provider => !provider.IsCappedOrPaced(placementID), onFailure) is { } ready)
            Show(ready, placementID, analyticsSource, onSuccess, onFailure, onAborted, onClosed);
    }

    public static void ShowInterstitialAd(string placementID, string analyticsSource, Action? onComplete, Action<string>? onFailure, Action? onAbort, Action? onClose)
    {
        if (Choose("Interstitial Ads", interstitialAdModuleProviders, interstitialAdsEnabled, _ => true, onFailure) is { } ready)
            Show(ready, placementID, analyticsSource, onComplete, onFailure, onAbort, onClose);
    }

    /// <summary>
    /// Returns the provider to show, or null once onFailure has been told why. An empty list is
    /// logged as an error when the kind is on; a kind switched off or without a ready ad only
    /// reports that there are no ads.
    /// </summary>
    static IAdsProvider? Choose(string kind, IAdsProvider[] providers, bool kindEnabled, Predicate<IAdsProvider> mayShow, Action<string>? onFailure)
    {
        var enabled = adsEnabled && kindEnabled;
        if (enabled && providers.Length == 0)
        {
            var error = string.Format(SHOW_AD_ERROR_NO_PROVIDERS, kind);
            onFailure?.Invoke(error);
            NerithLog.LogError(error);
            return null;
        }
        // The order of the list decides: if the first has no ad, the second is capped and the
        // third is ready, the third is taken.
        var ready = enabled ? Array.Find(providers, provider => provider.IsAvailable && mayShow(provider)) : null;
        if (ready is null) onFailure?.Invoke(string.Format(SHOW_AD_ERROR_NO_ADS, kind));
        return ready;
    }

    /// <summary>
    /// Each ending runs the caller's callback first and its own step after it. A null callback is
    /// fine, as adding a delegate to null gives that delegate. Closing only raises OnAdClose; time
    /// goes on through success, failure or abort.
    /// </summary>
    static void Show(IAdsProvider provider, string placementID, string analyticsSource, Action? onSuccess, Action<string>? onFailure, Action? onAborted, Action? onClosed)
    {
        // Before the provider is called, since it may report an outcome at once, and time would
        // then be stopped after it should have gone on.
        OnAdWatchStart();
        // The outcomes are raised, so that time goes on even after a caller that throws.
        provider.Show(placementID, analyticsSource,
            () => (onSuccess + OnAdWatchComplete).Raise(),
            error => (onFailure + (_ => OnAdWatchComplete())).Raise(error),
            () => (onAborted + OnAdWatchComplete).Raise(),
            () => (onClosed + OnAdWatchClose).Raise());
    }

    static void OnAdWatchStart()
    {
        // Time stands already when the listeners of OnAdStart run.
        PanelManager.StopTimeForAd(true);
        OnAdStart.Raise();
    }

    static void OnAdWatchComplete()
    {
        // Time goes on before the listeners of OnAdComplete run, unlike the caller's callback,
        // which ran before this.
        PanelManager.StopTimeForAd(false);
        OnAdComplete.Raise();
        // What it has paid was worth half a minute of the player's time.
        Preferences.Keeper?.SaveSoon();
    }

    static void OnAdWatchClose() => OnAdClose.Raise();

    /// <summary>Shows a banner as soon as there is one.</summary>
    public static void ShowBannerAd()
    {
        if (!bannerAdsEnabled || !adsEnabled) return;
        // Ends an earlier search, so that two requests don't show two banners.
        showBannerRoutine?.Stop();
        showBannerRoutine = CoroutineHelper.Instance?.StartRoutine(ShowWhenReady());

        static IEnumerator ShowWhenReady()
        {
            IBannerAdsProvider? ready;
            while ((ready = Array.Find(bannerAdModuleProviders, provider => provider.IsAvailable)) is null) yield return Wait.RealSeconds(BannerRetrySeconds);
            // Goes straight to the provider and not through the Show above, so time does not stop
            // and neither OnAdStart nor OnAdComplete is raised.
            ready.Show(null, null, null, null, null, null);
        }
    }

    public static void HideBannerAds()
    {
        // The search ends first, or it could bring up a banner after the hiding.
        showBannerRoutine?.Stop();
        bannerAdModuleProviders.FirstOrDefault()?.Hide();
    }

    public static void ShowTestSuite() => adModuleInitializers.FirstOrDefault()?.ShowTestSuite();

    protected override void HandlePause(bool paused)
    {
        OnMediatorPause(paused);
        // On the return, once the providers have been told of it, the switches are sent to them
        // again.
        if (!paused) UpdateAll();
    }

    static void OnMediatorPause(bool paused)
    {
        foreach (var initializer in adModuleInitializers) initializer.HandlePause(paused);
        foreach (var provider in Providers) provider.HandlePause(paused);
    }
}
