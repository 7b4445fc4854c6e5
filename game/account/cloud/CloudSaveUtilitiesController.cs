/*
 * Creates the cloud-save helpers, injects them together and cleans them up together. They exist
 * from Initialise to Deinitialise; before, after and with the feature off the list is empty, so
 * the loops do nothing.
 */
using Nerith.CloudSaves.ConditionActivators;
using Nerith.ConfigurationFeatureFlags;

namespace Nerith.CloudSaves;

/// <summary>Holds all that cloud saves need in the world scene. With the feature off it removes itself.</summary>
public class CloudSaveUtilitiesController : NerithBehaviour, IInjectable, IConfigurationFeatureFlagged
{
    ICloudSaveUtility[] hosted = [];

    public bool ConfigurationFeatureFlagged => FeatureConfiguration.IsFeatureActive<CloudSavesFeatureConfiguration>();

    protected override void Initialise()
    {
        base.Initialise();
        if (!ConfigurationFeatureFlagged)
        {
            // The return that follows leaves the list empty, so no helper is made for an object
            // about to go.
            Destroy(Object);
            return;
        }
        hosted =
        [
            new SavesDisabledPopupHandler(),
            new SaveSelectionPrefHandler(),
            new CloudSaveActivatorManager(),
            new LegacyUpgradeableCurrencyPrefConverter(),
            new CloudSaveFirstTimeLoginManager(),
        ];
    }

    public void Inject(IResolver resolver)
    {
        // A reset brings other services.
        CleanUpHosted();
        if (!ConfigurationFeatureFlagged) return;
        foreach (var utility in hosted) utility.Inject(resolver);
    }

    protected override void Deinitialise()
    {
        // Must precede the emptying of the list, or the helpers' listeners would stay subscribed
        // with nobody left to stop them.
        CleanUpHosted();
        hosted = [];
        base.Deinitialise();
    }

    void CleanUpHosted() => Array.ForEach(hosted, utility => utility.Cleanup());
}
