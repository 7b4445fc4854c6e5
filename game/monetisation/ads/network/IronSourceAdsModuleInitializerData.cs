/*
 * Passes the game's settings on to AdNetwork.Current. Initialize tries a key and unit given by the
 * caller, and falls back on the configured key and rewarded videos if they are missing or refused.
 * Consent and pauses are handed on as they come, with no consent as the default.
 */
using Engine.Core;
using Platform;

namespace Bellhaven;

/// <summary>Starts the advertising network, and keeps it told of consent and pauses.</summary>
public class IronSourceAdsModuleInitializerData : AdsModuleInitializerData
{
    const string IronsourceAdQualityObjectName = "IronsourceAdQuality";

    [Data] string androidApplicationKey = "", iOSApplicationKey = "";
    [Data] bool monitorNetworkConnectivityStatus;

    SceneObject? adQuality;

    public override string Id => nameof(IronSourceAdsModuleInitializerData);

    /// <summary>
    /// Platforms other than these two get an empty key.
    /// </summary>
    public string AppKey => DeviceFacts.PlatformName switch
    {
        "Android" => androidApplicationKey,
        "iOS" => iOSApplicationKey,
        _ => "",
    };

    /// <param name="parameters">None, or a key and one kind of advertisement.</param>
    public override void Initialize(object?[] parameters)
    {
        if (parameters.Length != 2 || !TryInitialize(parameters[0], parameters[1])) ApplyDefaultInitialize();
        AdNetwork.Current.TracksConnection = monitorNetworkConnectivityStatus;
        // Created only once, so a repeated Initialize adds no second object.
        if (adQuality == null) (adQuality = new SceneObject(IronsourceAdQualityObjectName)).Add<IronSourceAdQualityInitializer>();
    }

    static bool TryInitialize(object? key, object? unit)
    {
        try
        {
            // A value that is no string fails in the cast, but null passes it and reaches the
            // network.
            AdNetwork.Current.Initialise((string)key!, (string)unit!);
            return true;
        }
        catch (Exception error) when (error is InvalidCastException or ArgumentException)
        {
            NerithLog.LogError($"Custom Initialize Failed. Applying Default Initialize. Exception caught: {error}");
            return false;
        }
    }

    public override void ApplyDefaultInitialize() => AdNetwork.Current.Initialise(AppKey, AdNetwork.RewardedVideo);

    public override void SetGDPR(object?[] parameters)
    {
        // Only the first value counts, and it must be a real bool: the text "true" is logged and
        // taken as no consent. An empty array gives the same result without a log entry.
        if (parameters is [bool consent, ..])
        {
            AdNetwork.Current.HasConsent = consent;
            return;
        }
        if (parameters is [var other, ..])
            Log.Info($"Applying Default Settings after attempting to set IronSource consent failed. Caught the following error \"{other}\" is no truth value");
        ApplyDefaultGDPR();
    }

    static void ApplyDefaultGDPR() => AdNetwork.Current.HasConsent = false;

    public override void ShowTestSuite() => AdNetwork.Current.ValidateIntegration();
    public override void HandlePause(bool isPaused) => AdNetwork.Current.IsPaused = isPaused;
}

public class IronSourceAdsModuleInitializerDataAsset : BaseAdsModuleInitializerDataAsset<IronSourceAdsModuleInitializerData>;
