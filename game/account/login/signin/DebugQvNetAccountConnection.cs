/*
 * Signs in to the backend with an account given beforehand: SetQvNetAccount comes first, then
 * ConnectAccountToQvNet, whose answer arrives in OnSignedIn and goes out through
 * QvNetConnectionResponse.
 */
using QvNet;
using QvNet.Models;

namespace Nerith.CloudSaves.UserAuthentication;

/// <summary>Links by the name and password of a backend account.</summary>
public class DebugQvNetAccountConnection : IQvNetConnection
{
    const string Tag = $"[{nameof(DebugQvNetAccountConnection)}]";

    Account? qvNetAccount;

    public Action<QvNetLoginResponse>? QvNetConnectionResponse { get; set; }
    /// <summary>
    /// Tells only that an account has been set, not that a sign-in has worked.
    /// </summary>
    public bool IsConnected => qvNetAccount is not null;

    public void SetQvNetAccount(Account account) => qvNetAccount = account;

    public void ConnectAccountToQvNet()
    {
        if (!IsConnected) NerithLog.LogError($"{Tag} Error: Trying to connect QvNet account with account being configured.");
        QvNetAPI.SignInAccount(qvNetAccount ?? new(), OnSignedIn);
    }

    void OnSignedIn(int status, User? user, ServerError error)
    {
        if (status == Utils.CloudSaves.SuccessCode)
        {
            // Must be stored before the response goes out: UserLoginService then rebuilds its
            // providers, and picks the debug one by this id.
            Utils.CloudSaves.SetCloudSaveUserId(Utils.CloudSaves.DebugPlatformID);
            QvNetConnectionResponse?.Invoke(QvNetLoginResponse.FIRST_TIME_NEW_USER);
            return;
        }
        NerithLog.LogError($"{Tag} Error authenticating user to QvNet, error: {error.message}", logToExternalCrashAnalytics: true);
        // The refusal has left the game without a user.
        QvNetAPI.Reconnect((_, _, _) => { });
        QvNetConnectionResponse?.Invoke(QvNetLoginResponse.UNSUCCESSFUL);
    }
}
