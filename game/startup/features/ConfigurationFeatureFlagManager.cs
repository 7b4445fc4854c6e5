/*
 * Holds one configuration object per feature, keyed by ConfigKey, and fills them from one batched
 * backend request. Initialise sends it at once or waits for the QvNet event. A good reply goes to
 * ProcessConfigurationsSuccess, which parks it while the A/B tests are not ready; a bad one goes
 * to the retry counter and at last to ProcessConfigurationsFailed, whose popup starts another
 * round. Initialised turns true only when a reply has been handed out.
 */
using Nerith.ABTesting;
using Nerith.LeaderboardCacheService;
using QvNet;
using QvNet.Models;

namespace Nerith.ConfigurationFeatureFlags;

/// <summary>Asks the backend once which features are on. The game does not begin before it knows.</summary>
public class ConfigurationFeatureFlagManager : PersistentSingleton<ConfigurationFeatureFlagManager>
{
    const int Retries = 3;
    const float RetryDelay = 0.5f;

    /// <summary>
    /// Null until RegisterConfigurations has run; the public view is empty meanwhile, so lookups
    /// find nothing instead of throwing.
    /// </summary>
    Dictionary<string, FeatureConfiguration>? featureConfigurations;
    bool retrievalsInProgress;
    readonly DelayedRetryCounter retryCounter = new(Retries, RetryDelay);
    /// <summary>
    /// Collected over the attempts of a round and logged as one entry when it succeeds or finally
    /// fails.
    /// </summary>
    readonly List<string> errorMessages = [];
    /// <summary>A reply that came before the tests were known.</summary>
    List<Configuration> cachedQvNetConfigurations = [];

    public bool Initialised { get; private set; }
    public IReadOnlyDictionary<string, FeatureConfiguration> FeatureConfigurations => featureConfigurations ?? [];
    public List<string> FeatureConfigurationKeys => [.. FeatureConfigurations.Keys];

    public T? GetFeatureConfiguration<T>() where T : FeatureConfiguration => FeatureConfigurations.Values.OfType<T>().FirstOrDefault();

    protected override void Initialise()
    {
        base.Initialise();
        retrievalsInProgress = false;
        // Must come before the request: the keys are read from this dictionary, and an empty list
        // of keys sends nothing.
        RegisterConfigurations();
        if (NerithQvNetManager.QvNetInitialised) RetrieveConfigurationsFromQvNet(FeatureConfigurationKeys);
        else NerithQvNetManager.OnQvNetInitialised += OnQvNetInitialised;
    }

    protected override void Deinitialise()
    {
        NerithQvNetManager.OnQvNetInitialised -= OnQvNetInitialised;
        retryCounter.CancelRetry();
        base.Deinitialise();
    }

    /// <summary>
    /// A feature missing from this list is never requested, and IsFeatureActive answers false for
    /// it. Two features with the same ConfigKey make ToDictionary throw. A second call keeps the
    /// existing objects and their state.
    /// </summary>
    void RegisterConfigurations() => featureConfigurations ??= new FeatureConfiguration[]
    {
        new CloudSavesFeatureConfiguration(),
        new FloatingAdFeatureConfiguration(),
        new WelcomeGiftFeatureConfiguration(),
        new RateUsFeatureConfiguration(),
        new LeaderboardCacheServiceConfiguration(),
        new CollectorsFeatureConfiguration(),
        new CostumesFeatureConfiguration(),
    }.ToDictionary(configuration => configuration.ConfigKey);

    void OnQvNetInitialised(bool success)
    {
        // The subscription survives a failed start, so a later successful one still sends the
        // request.
        if (!success) return;
        NerithQvNetManager.OnQvNetInitialised -= OnQvNetInitialised;
        RetrieveConfigurationsFromQvNet(FeatureConfigurationKeys);
    }

    void RetrieveConfigurationsFromQvNet(List<string> keys)
    {
        if (!NerithQvNetManager.QvNetInitialised || keys.Count == 0 || retrievalsInProgress) return;
        retrievalsInProgress = true;
        QvNetAPI.ConfigurationController.Multiple(keys, (status, configurations, error) =>
        {
            // Cleared before anything else, since a retry passes through the guard above and would
            // be dropped there.
            retrievalsInProgress = false;
            if (configurations is not null && NerithQvNetManager.IsErrorCodeWithinSuccessRange(status))
            {
                ProcessConfigurationsSuccess(configurations);
                return;
            }
            errorMessages.Add($"Failed to retrieve feature configurations: {status} - {error.detailedMessage}");
            retryCounter.AttemptRetryAfterDelay(() => RetrieveConfigurationsFromQvNet(keys), () => ProcessConfigurationsFailed(keys));
        });
    }

    void ProcessConfigurationsSuccess(List<Configuration> configurations)
    {
        // The variants of the tests are needed first.
        if (ABTestingManager.Instance is { Initialised: false } tests)
        {
            // Interpreting waits because a testable feature picks the player's variant while it
            // reads its configuration. Initialised stays false until the tests' event brings this
            // reply back.
            cachedQvNetConfigurations = configurations;
            tests.OnABTestingManagerInitialised += OnABTestingManagerInitialised;
            return;
        }
        // Null entries and unknown keys are skipped. A feature absent from the reply gets no call:
        // if seven are asked for and five come back, two keep their state.
        foreach (var configuration in configurations)
            if (configuration?.ConfigKey is { } key && featureConfigurations!.TryGetValue(key, out var feature))
                feature.OnConfigObtainSuccess(configuration);
        Initialised = true;
        LogErrorMessages();
    }

    void OnABTestingManagerInitialised()
    {
        ABTestingManager.Instance!.OnABTestingManagerInitialised -= OnABTestingManagerInitialised;
        ProcessConfigurationsSuccess(cachedQvNetConfigurations);
        cachedQvNetConfigurations = [];
    }

    void ProcessConfigurationsFailed(List<string> keys)
    {
        errorMessages.Add("Feature configuration download failed completely");
        // Features retrieved earlier keep what they have; the others are switched off.
        foreach (var key in keys)
            if (featureConfigurations!.TryGetValue(key, out var feature) && !feature.Retrieved)
                feature.OnConfigObtainFailed();
        // Gives the round that the popup starts its full number of retries.
        retryCounter.ResetRetryCount();
        LogErrorMessages();
        LoadingScreenManager.Instance!.ShowPopupDuringLoading(GenericPopupTermContainer.GetServerUnavailableTerms(), () => RetrieveConfigurationsFromQvNet(FeatureConfigurationKeys));
    }

    void LogErrorMessages()
    {
        if (errorMessages.Count == 0) return;
        NerithLog.LogError(string.Join(Environment.NewLine, errorMessages));
        errorMessages.Clear();
    }
}
