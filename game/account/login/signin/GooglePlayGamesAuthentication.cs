/*
 * Turns the Harbour Office's callbacks into the responses of DeviceAuthentication. Both sign-ins
 * share SignIn and differ in the service call they hand to it. Linking takes two steps, first an
 * access code and then the backend call with that code, and isLinking spans both. Disconnecting
 * asks the backend first and signs out of the service last. Whether the player is signed in isn't
 * stored here but read from the service's PlayerId each time.
 */
using Platform;
using QvNet;

namespace Nerith.CloudSaves.UserAuthentication;

/// <summary>Signs in with the platform's game service, which on a computer is the Harbour Office.</summary>
public class GooglePlayGamesAuthentication : DeviceAuthentication
{
    const string Tag = $"[{nameof(GooglePlayGamesAuthentication)}]";

    bool isLinking;

    static HarbourOffice Service => HarbourOffice.Current;

    public override bool IsAuthenticated => Service.PlayerId is not null;

    /// <summary>
    /// The callback is read when the answer comes, so listeners added or removed in the meantime
    /// are respected.
    /// </summary>
    public override void StartAuthentication() => SignIn(Service.SignInSilently, $"{Tag} ", success => AuthenticationResponse?.Invoke(success));
    public override void StartManualAuthentication() => SignIn(Service.SignIn, Tag, success => ManualAuthenticationResponse?.Invoke(success));

    void SignIn(Action<Action<SignInStatus>> ask, string tag, Action<bool> respond)
    {
        // A player who is already signed in gets the answer during this call, and the service
        // isn't asked.
        if (IsAuthenticated) OnStatus(SignInStatus.Success);
        else ask(OnStatus);

        void OnStatus(SignInStatus status)
        {
            // The id is stored before anyone is answered. A cancelled sign-in isn't logged, but
            // still answers false.
            if (status == SignInStatus.Success) Utils.CloudSaves.SetCloudSaveUserId(GetPlatformUserId());
            else if (status != SignInStatus.Canceled) NerithLog.LogError($"{tag} Authentication was unsuccessful status = {status}.", LogLevel.Warning,
                logToExternalCrashAnalytics: true);
            respond(status == SignInStatus.Success);
        }
    }

    /// <summary>A link that is on its way answers for a second one too, which would be sent as a user that this installation no longer is.</summary>
    public override void ConnectAccountToQvNet()
    {
        if (isLinking) return;
        isLinking = true;
        Service.RequestAccessCode(OnAccessCode);
    }

    void OnAccessCode(string? code)
    {
        if (!string.IsNullOrEmpty(code))
        {
            QvNetAPI.ConnectGooglePlayGames(Service.PlayerId, code, (status, user, error) =>
            {
                // Cleared before the response, so that a listener may start a new link from within
                // it.
                isLinking = false;
                OnQvNetProviderConnected(status, user, error);
            });
            return;
        }
        isLinking = false;
        NerithLog.LogError($"{Tag} Token is null, either trying to connect to QvNet with out authenticating first or an error occured fetching the token.",
            LogLevel.Warning, logToExternalCrashAnalytics: true);
        QvNetConnectionResponse?.Invoke(QvNetLoginResponse.UNSUCCESSFUL);
    }

    public override void DisconnectAccountFromQvNet(Action<bool> respond) => QvNetAPI.DisconnectGooglePlayGames(Service.PlayerId, "", (_, user, _) =>
    {
        // The returned user decides, not the status: no user, or one still linked, means failure,
        // and the player then stays signed in at the service.
        var success = user is { Linked: false };
        if (success) Service.SignOut();
        respond(success);
    });

    public override string GetPlatformUserId()
    {
        if (Service.PlayerId is { } id) return id;
        NerithLog.LogError($"{Tag} User is not authenticated when trying to get the value in GetPlatformUserId.");
        return "";
    }
}
