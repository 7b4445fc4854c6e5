namespace Nerith.CloudSaves.UserAuthentication;

/// <summary>Takes the place of the game service for an account of the debug tool.</summary>
public class DebugDeviceAuthentication(bool authenticationSuccessful, bool manualAuthenticationSuccessful, bool connectionSuccessful) : DeviceAuthentication
{
    /// <summary>Seconds of real time.</summary>
    const float DebugAuthenticationDelay = 3;

    public override bool IsAuthenticated => authenticationSuccessful || manualAuthenticationSuccessful;
    public override bool IsConnected => connectionSuccessful;

    public override void Initialize() { }
    public override void Deinitialize() { }

    public override void StartAuthentication() => CoroutineHelper.WaitForRealSeconds(DebugAuthenticationDelay, () =>
    {
        authenticationSuccessful = true;
        AuthenticationResponse?.Invoke(true);
    });

    public override void StartManualAuthentication() => CoroutineHelper.WaitForRealSeconds(DebugAuthenticationDelay, () =>
    {
        manualAuthenticationSuccessful = true;
        ManualAuthenticationResponse?.Invoke(true);
    });

    public override void ConnectAccountToQvNet() =>
        QvNetConnectionResponse?.Invoke(connectionSuccessful ? QvNetLoginResponse.FIRST_TIME_NEW_USER : QvNetLoginResponse.UNSUCCESSFUL);

    public override string GetPlatformUserId() => Utils.CloudSaves.DebugPlatformID;
}
