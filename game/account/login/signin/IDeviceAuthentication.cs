namespace Nerith.CloudSaves.UserAuthentication;

/// <summary>A service that knows who the player is.</summary>
public interface IDeviceAuthentication
{
    /// <summary>Called when a silent sign-in has ended.</summary>
    Action<bool>? AuthenticationResponse { get; set; }
    Action<bool>? ManualAuthenticationResponse { get; set; }
    bool IsAuthenticated { get; }
    void StartAuthentication();
    void StartManualAuthentication();
}
