namespace Nerith;

/// <summary>Sends the runaway kite. Bound only when its feature was on at the start.</summary>
public interface IFloatingAdService : IService, IInjectable
{
    FloatingAdConfigurationData? FloatingAdConfigurationData { get; }

    /// <summary>Sends the kite now, if it may fly at all.</summary>
    void ShowFloatingAd();
}
