/*
 * Splits an initialiser's contract into starting the network and passing on permissions, so that
 * code can depend on one half alone.
 */
namespace Bellhaven;

/// <summary>Starts a network, and tells it what the player allows.</summary>
public interface IAdsInitializer : IAdProviderConfiguration, IAdProviderPermissions, IAdsData
{
    void HandlePause(bool isPaused);
}

public interface IAdProviderConfiguration
{
    void Initialize(object?[] parameters);
    void ApplyDefaultInitialize();
    void ShowTestSuite();
}

public interface IAdProviderPermissions
{
    /// <summary>
    /// The key selects the permission; AdsModuleInitializerData hands the parameters for GDPR on to
    /// SetGDPR.
    /// </summary>
    void SetPermission(string key, object?[] parameters);
    void ApplyDefaultPermissions();
    void SetGDPR(object?[] parameters);
}

public interface IAdsInitializerAsset : IAdsDataAsset<IAdsInitializer>;
