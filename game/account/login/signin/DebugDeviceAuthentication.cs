/*
 * Answers as a game service would, but from three constructor flags and a fixed user id. Both
 * sign-ins wait three seconds and then report success, whatever the flags were; linking and
 * disconnecting answer during the call. IsConnected is overridden with a fixed flag, so the base
 * class's tracking of responses isn't needed, and Initialize and Deinitialize do nothing.
 */
namespace Nerith.CloudSaves.UserAuthentication;

/// <summary>Takes the place of the game service for an account of the debug tool.</summary>
public class DebugDeviceAuthentication(bool authenticationSuccessful, bool manualAuthenticationSuccessful, bool connectionSuccessful) : DeviceAuthentication
{
    /// <summary>Seconds of real time.</summary>
    const float DebugAuthenticationDelay = 3;

    readonly bool _connectionSuccessful = connectionSuccessful;
    bool _authenticationSuccessful = authenticationSuccessful, _manualAuthenticationSuccessful = manualAuthenticationSuccessful;

    /// <summary>
    /// UserLoginService passes true for both, so its debug account counts as signed in before
    /// either sign-in is asked for.
    /// </summary>
    public override bool IsAuthenticated => _authenticationSuccessful || _manualAuthenticationSuccessful;
    public override bool IsConnected => _connectionSuccessful;

    public override void Initialize() { }
    public override void Deinitialize() { }

    public override void StartAuthentication() => CoroutineHelper.WaitForRealSeconds(DebugAuthenticationDelay, () =>
    {
        _authenticationSuccessful = true;
        AuthenticationResponse?.Invoke(true);
    });

    public override void StartManualAuthentication() => CoroutineHelper.WaitForRealSeconds(DebugAuthenticationDelay, () =>
    {
        _manualAuthenticationSuccessful = true;
        ManualAuthenticationResponse?.Invoke(true);
    });

    public override void ConnectAccountToQvNet() =>
        QvNetConnectionResponse?.Invoke(_connectionSuccessful ? QvNetLoginResponse.FIRST_TIME_NEW_USER : QvNetLoginResponse.UNSUCCESSFUL);

    public override void DisconnectAccountFromQvNet(Action<bool> respond) => respond(true);

    public override string GetPlatformUserId() => Utils.CloudSaves.DebugPlatformID;
}
