/*
 * Sets up one configuration with build facts and two callbacks, then starts the monitor with it.
 * Build facts are put in once, while progress, player, last ad and active feature flags are read
 * anew as each error is sent. If the last run crashed while the saved ad flag was up, it also logs
 * an error that blames the ad.
 */
using Nerith.ConfigurationFeatureFlags;
using Platform;

namespace Nerith;

/// <summary>Starts the error monitor, and tells it with each error where the player was.</summary>
public class BugsnagConfigManager : PersistentSingleton<BugsnagConfigManager>
{
    /// <summary>
    /// Held in fields so that Deinitialise removes the same delegates that Initialise added.
    /// </summary>
    readonly Predicate<ErrorEvent> _onSendError = AddCircumstances, _onError = _ => true;
    readonly ErrorMonitor.Configuration configuration = new();

    protected override void Initialise()
    {
        base.Initialise();
        AddCustomAttributes(configuration);
        configuration.OnSendError.Add(_onSendError);
        configuration.OnError.Add(_onError);
        if (ErrorMonitor.Start(configuration).LastRunCrashed) SendCustomCrashInfo();
    }

    protected override void Deinitialise()
    {
        configuration.OnSendError.Remove(_onSendError);
        configuration.OnError.Remove(_onError);
        base.Deinitialise();
    }

    static void AddCustomAttributes(ErrorMonitor.Configuration configuration)
    {
        foreach (var (key, value) in ReportFacts.Build) configuration.AddMetadata("Build Info", key, value);
    }

    static bool AddCircumstances(ErrorEvent error)
    {
        // Progress is empty while there is no NerithIdManager, so this heading then gets nothing.
        foreach (var (key, value) in ReportFacts.Progress) error.AddMetadata("Player Progress", key, value);
        foreach (var (key, value) in ReportFacts.Player) error.AddMetadata("Player Info", key, value);
        foreach (var (key, value) in ReportFacts.LastAd) error.AddMetadata("Last Ironsource Ad", key, value);
        if (ConfigurationFeatureFlagManager.Instance is { } features)
            error.FeatureFlags.AddRange(features.FeatureConfigurations.Values.Where(feature => feature.FeatureIsActive).Select(feature => feature.ConfigKey));
        return true;
    }

    static void SendCustomCrashInfo()
    {
        if (!QvPlayerPrefs.GetBool(Utils.Constants.CURRENTLY_WATCHING_AD)) return;
        // Lowered so that a later crash isn't put down to the same ad.
        QvPlayerPrefs.SetBool(Utils.Constants.CURRENTLY_WATCHING_AD, false);
        NerithLog.LogError("App crash caused by last IronSource Ad", logToExternalCrashAnalytics: true);
    }
}
