/*
 * Keeps the state of one feature: what the backend sent, whether it could be read and whether the
 * feature is on. ConfigurationFeatureFlagManager reports each result through OnConfigObtainSuccess
 * or OnConfigObtainFailed, and the first falls back on the second when the text can't be
 * interpreted. The static queries find the instance through that manager and answer false when
 * there is none. The generic subclass turns the text into a typed record, on which derived classes
 * base their decision.
 */
using System.Text.Json;
using Engine.Core;
using QvNet.Models;

namespace Nerith.ConfigurationFeatureFlags;

/// <summary>The backend's word on a feature. Until it has come, the feature is off.</summary>
public abstract class FeatureConfiguration
{
    /// <summary>Called after each success and each final failure.</summary>
    public Action<FeatureConfiguration>? onFeatureRetrieved;

    public abstract string ConfigKey { get; }
    /// <summary>Decided once, when the configuration arrives.</summary>
    public virtual bool FeatureIsActive { get; protected set; }
    public virtual bool HasAttemptedRetrieval { get; protected set; }
    public virtual bool Retrieved { get; protected set; }
    public virtual bool AllowMultipleRetrievals { get; protected set; }
    public virtual bool AllowReattempts { get; protected set; }
    public virtual bool AllowAttemptsDuringGamePlay { get; protected set; }
    public virtual float MinimumRetrievalIntervalSeconds { get; protected set; }

    public Configuration? Configuration { get; private set; }
    public DateTime LastTimeRetrievedUTC { get; private set; }

    /// <summary>
    /// A success sets both Retrieved and HasAttemptedRetrieval, so a repeat needs
    /// AllowMultipleRetrievals and AllowReattempts together. The interval counts from the last
    /// success, as failures leave the time alone; before the first one the time is DateTime's
    /// minimum, so the interval holds nothing up.
    /// </summary>
    public virtual bool CanAttemptRetrieval =>
        !(Retrieved && !AllowMultipleRetrievals)
        && !(HasAttemptedRetrieval && !AllowReattempts)
        && (Clock.UtcNow - LastTimeRetrievedUTC).TotalSeconds > MinimumRetrievalIntervalSeconds
        && (AllowAttemptsDuringGamePlay || Scenes.Active.Name != Utils.Constants.SCENE_OVERWORLD);

    protected abstract void ProcessConfigObtainFailed();
    protected abstract bool IsFeatureActiveAndEnabled();
    protected abstract void InterpretConfiguration(Configuration configuration);

    /// <summary>A text that can't be read leaves the feature failed and off, and all others untouched.</summary>
    public void OnConfigObtainSuccess(Configuration configuration)
    {
        Configuration = configuration;
        try
        {
            // The order matters: the decision reads the data that interpreting has just stored.
            InterpretConfiguration(configuration);
            FeatureIsActive = IsFeatureActiveAndEnabled();
        }
        catch (Exception failure)
        {
            NerithLog.LogError($"InterpretConfiguration failed to interpret configuration data from JSON for config: {ConfigKey}, exception: {failure.Message}");
            // Returning after this keeps onFeatureRetrieved to one call per result.
            OnConfigObtainFailed();
            return;
        }
        HasAttemptedRetrieval = Retrieved = true;
        LastTimeRetrievedUTC = Clock.UtcNow;
        onFeatureRetrieved?.Invoke(this);
    }

    public void OnConfigObtainFailed()
    {
        HasAttemptedRetrieval = true;
        // Reset before the hook and the event, so both already see the feature as off.
        Retrieved = FeatureIsActive = false;
        ProcessConfigObtainFailed();
        onFeatureRetrieved?.Invoke(this);
    }

    public static bool IsFeatureActive<T>() where T : FeatureConfiguration => Find<T>() is { FeatureIsActive: true };
    public static bool IsFeatureRetrieved<T>() where T : FeatureConfiguration => Find<T>() is { Retrieved: true };

    static T? Find<T>() where T : FeatureConfiguration => ConfigurationFeatureFlagManager.Instance?.GetFeatureConfiguration<T>();
}

/// <typeparam name="T">The record that the configuration's text holds.</typeparam>
public abstract class FeatureConfiguration<T> : FeatureConfiguration where T : class
{
    /// <summary>Null before the first success.</summary>
    public T? ConfigurationData { get; protected set; }

    protected override void InterpretConfiguration(Configuration configuration)
    {
        // Cleared first, so a text that fails to parse can't leave the previous record behind. A
        // null record throws as well, which OnConfigObtainSuccess turns into a failure.
        ConfigurationData = null;
        ConfigurationData = RecordJson.Read<T>(configuration.Config ?? "") ?? throw new JsonException("There is no record.");
    }
}
