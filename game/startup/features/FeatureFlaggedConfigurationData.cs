using Engine.Core;

namespace Nerith.ConfigurationFeatureFlags;

/// <summary>The base of all configurations: a switch and its gates. Lists are separated by commas.</summary>
public class FeatureFlaggedConfigurationData
{
    public bool Enabled;
    public bool UseRegions;
    /// <summary>Countries, with three letters.</summary>
    public string RegionsEnabledIn = "";
    public bool UsePlatforms;
    public string PlatformsEnabledIn = "";
    public string MinimumApplicationVersion = "";
    public string MinimumIOSVersion = "";
    /// <summary>A whole number; anything else asks for nothing.</summary>
    public string MinimumAndroidVersion = "";

    public bool IsValid(bool useEnabled) => (!useEnabled || IsEnabled()) && IsValidPlatform() && IsValidRegion() && IsValidApplicationVersion();

    public virtual bool IsEnabled() => Enabled;

    public virtual bool IsValidPlatform() =>
        (!UsePlatforms || Utils.UserSegmentation.Platforms.IsCurrentPlatformIncludedInArray(PlatformsEnabledIn.Split(',')))
        && (!int.TryParse(MinimumAndroidVersion, out var level) || Utils.UserSegmentation.Platforms.GetAndroidAPILevel() >= level);

    public virtual bool IsValidRegion() => !UseRegions || Utils.UserSegmentation.Locale.IsCurrentCountryIncludedInArray(RegionsEnabledIn.Split(','));

    public virtual bool IsValidApplicationVersion() => !Version.TryParse(MinimumApplicationVersion, out var least) || Version.Parse(App.Version) >= least;
}

public class ABTestableFeatureFlaggedConfigurationData : FeatureFlaggedConfigurationData
{
    /// <summary>Name of the backend's test.</summary>
    public string ABTestKey = "";
    /// <summary>In a variant: whom it is for, and how often it is drawn.</summary>
    public string GroupIdentifier = "";
    public int GroupWeight;
    public bool UseABTest;
    /// <summary>Without a variant the player gets nothing at all.</summary>
    public bool UseABTestOnly;
}
