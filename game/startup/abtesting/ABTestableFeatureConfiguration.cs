/*
 * Works out AssignedConfig from a feature's configuration and, when that asks for a test, from the
 * player's group in it. InterpretConfiguration drives it: a group held already picks its variant,
 * otherwise one is drawn by weight and confirmed, and failing both the default may apply. The base
 * constructor looks up the test and the group once, so the tests must be loaded before an object
 * is built.
 */
using Engine.Core;
using Nerith.ConfigurationFeatureFlags;

namespace Nerith.ABTesting;

/// <summary>Chooses which version of a feature's configuration holds for this player.</summary>
public class ABTestableFeatureConfiguration<T>(string testName) : ABTestable(testName) where T : ABTestableFeatureFlaggedConfigurationData
{
    protected T defaultConfig;
    /// <summary>A configuration for each group of the test; null when they can't be read.</summary>
    T[]? abConfigs;

    /// <summary>Null when the player gets nothing.</summary>
    public T? AssignedConfig { get; private set; }
    public override bool IsUsingABTest => base.IsUsingABTest && AssignedConfig is not null;

    public void InterpretConfiguration(T? configuration)
    {
        AssignedConfig = configuration;
        if (configuration is null) return;
        defaultConfig = configuration;
        if (!configuration.Enabled || !configuration.UseABTest) return;
        // Stays null if the player's group has no variant among those read.
        AssignedConfig = null;
        if (ABTest is not null)
        {
            ParseABJson();
            if (abConfigs is not null && InTestGroupAlready())
            {
                SetAssignedData();
                return;
            }
            if (GetValidABTest() is { } drawn)
            {
                ConfirmParticipant(drawn.GroupIdentifier);
                return;
            }
        }
        AssignDefaultConfigIfABTestOnly();
    }

    public override void ConfirmParticipant(string newGroupIdentifier)
    {
        // The base sets groupIdentifier, by which SetAssignedData then looks for the variant.
        base.ConfirmParticipant(newGroupIdentifier);
        SetAssignedData();
    }

    void ParseABJson()
    {
        try
        {
            abConfigs = JsonArrayUtility.FromJsonArrayOverwrite(ABTest!.Json ?? "", defaultConfig);
        }
        catch (Exception)
        {
            NerithLog.LogError($"Unable to Parse ABConfig data for {typeof(T)}\n{ABTest!.Json}");
        }
    }

    /// <summary>Draws by weight among the groups whose gates are open. A group may have the feature switched off.</summary>
    T? GetValidABTest()
    {
        var valid = (abConfigs ?? []).Where(variant => variant.IsValid(useEnabled: false)).ToList();
        // With weights 1 and 3 the draw lies between 0 and 4: 0.5 takes the first, while 2.5 is
        // above 1 and takes the second, at the running sum of 4. An empty list finds nothing,
        // which leads to the default.
        var drawn = RandomSource.Range(0f, valid.Sum(variant => variant.GroupWeight));
        var sum = 0;
        return valid.Find(variant => drawn <= (sum += variant.GroupWeight));
    }

    void SetAssignedData()
    {
        if (string.IsNullOrEmpty(groupIdentifier) || abConfigs is null) AssignDefaultConfigIfABTestOnly();
        else if (Array.Find(abConfigs, variant => variant.GroupIdentifier == groupIdentifier) is { } mine) AssignedConfig = mine;
    }

    void AssignDefaultConfigIfABTestOnly() => AssignedConfig = defaultConfig.UseABTestOnly ? null : defaultConfig;
}
