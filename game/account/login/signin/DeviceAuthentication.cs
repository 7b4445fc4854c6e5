/*
 * Holds what the sign-in providers share: the response callbacks, the mapping of backend status
 * codes, and the memory of a successful link. A link that goes through OnQvNetProviderConnected
 * ends in QvNetConnectionResponse, on failure too. Initialize adds this class's own listener to
 * that callback; UserLoginService calls it before binding its own, so IsConnected is up to date
 * when the service hears of a link.
 */
using QvNet;
using QvNet.Models;

namespace Nerith.CloudSaves.UserAuthentication;

/// <summary>A sign-in service together with its link to the backend.</summary>
public abstract class DeviceAuthentication : IDeviceAuthentication, IQvNetConnection
{
    bool _isConnected;

    public Action<bool>? AuthenticationResponse { get; set; }
    public Action<bool>? ManualAuthenticationResponse { get; set; }
    public Action<QvNetLoginResponse>? QvNetConnectionResponse { get; set; }
    public virtual bool IsConnected => _isConnected;
    public abstract bool IsAuthenticated { get; }

    public virtual void Initialize() => QvNetConnectionResponse += OnQvNetConnectionResponse;
    public virtual void Deinitialize() => QvNetConnectionResponse -= OnQvNetConnectionResponse;

    public abstract void StartAuthentication();
    public abstract void StartManualAuthentication();
    public abstract void ConnectAccountToQvNet();
    /// <summary>Undoes sign-in and link, and then tells whether that worked.</summary>
    public abstract void DisconnectAccountFromQvNet(Action<bool> respond);
    public abstract string GetPlatformUserId();

    /// <summary>
    /// Once true it stays true: a link that works, followed by one that fails, still leaves
    /// IsConnected true.
    /// </summary>
    void OnQvNetConnectionResponse(QvNetLoginResponse response) => _isConnected |= response != QvNetLoginResponse.UNSUCCESSFUL;

    protected void OnQvNetProviderConnected(int status, User? user, ServerError error)
    {
        // 201 stands for a new user, 200 and 202 for one that existed. Any other status is a
        // failure, and only then is the error read.
        var response = status switch
        {
            201 => QvNetLoginResponse.FIRST_TIME_NEW_USER,
            200 or 202 => QvNetLoginResponse.SIGNED_INTO_EXISTING_ACCOUNT,
            _ => QvNetLoginResponse.UNSUCCESSFUL,
        };
        if (response == QvNetLoginResponse.UNSUCCESSFUL)
            NerithLog.LogError($"[AuthenticationProvider] Response Code {status} connecting to QvNet, message: {error.message}", LogLevel.Warning, logToExternalCrashAnalytics: true);
        QvNetConnectionResponse?.Invoke(response);
    }
}
