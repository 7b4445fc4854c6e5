/*
 * Starts the ad quality library when the component wakes, with the app key from the loaded
 * settings and the player's id. Without settings it logs an error and starts nothing, but keeps
 * its object either way.
 */
using Corvelle.Services.PlayerID;
using Engine.Core;
using Platform;

namespace Nerith;

public class IronSourceAdQualityInitializer : Component
{
    AdQualitySdkInit? adQualitySdkInitCallback;

    protected override void HandleWake()
    {
        if (Assets.Load<MediationSettings>("IronSourceMediationSettings") is { } settings)
        {
            adQualitySdkInitCallback = new();
            AdQuality.Current.Initialise(settings.AndroidAppKey, PlayerID.GetPlayerID(), adQualitySdkInitCallback);
        }
        else NerithLog.LogError($"Unable to load {nameof(MediationSettings)} when initializing IronSourceAdQuality", logToExternalCrashAnalytics: true);
        Scenes.Keep(Object);
    }
}
