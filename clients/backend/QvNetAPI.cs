/*
 * Holds as whom the backend knows this installation: the stored installation id, the connected
 * User and whether that user is in doubt. The methods that connect or sign in start a controller
 * call and hand its task to Become, which judges the reply and updates the shared state. That
 * state feeds back into later calls, as QvNetRequest builds its Authorization header from User and
 * InstallationId. Methods that take a completion start the same work and pass the response on
 * through Then.
 */
using Engine.Core;
using Platform;
using QvNet.Models;

namespace QvNet;

/// <summary>The game's backend. Connecting and signing in decide as whom it is asked.</summary>
public static partial class QvNetAPI
{
    const string InstallationIdKey = "QvNetInstallationId";

    /// <summary>
    /// The id as read from DeviceKeys; null means it was not read yet.
    /// </summary>
    static string? installationId;

    /// <summary>Set once the backend knows this installation.</summary>
    public static User? User { get; private set; }

    /// <summary>The reply to a sign-in was lost: the backend may take this installation for another user than we do.</summary>
    public static bool IsUserInDoubt { get; private set; }

    /// <summary>The password of this installation, made when first needed and then kept for good.</summary>
    public static string InstallationId
    {
        get
        {
            installationId ??= DeviceKeys.Get(InstallationIdKey);
            if (installationId.IsEmpty())
            {
                // DeviceKeys must get the new id as well: held only in this field, it would be
                // lost at the next start, and the backend would meet another installation.
                installationId = Auth.NewInstallationId;
                DeviceKeys.Set(InstallationIdKey, installationId);
                // The user of a save from elsewhere is not this installation's.
                Preferences.Delete(QvNetSession.UserIdKey);
                Preferences.Flush();
            }
            return installationId;
        }
    }

    /// <summary>
    /// With orNobody a reply without a user leaves User null, even when no reply came at all.
    /// Reading InstallationId here may first make and store the id.
    /// </summary>
    public static Task<QvNetResponse<User>> ConnectAsync() => Become(UserController.ConnectInstallationAsync(InstallationId), orNobody: true);
    public static void Connect(RequestCompleteDelegate<User> completion) => ConnectAsync().Then(completion);

    /// <summary>Asks whose installation this is. Unlike <see cref="Connect"/>, a failure changes nothing.</summary>
    public static void Reconnect(RequestCompleteDelegate<User> completion) =>
        Become(UserController.ConnectInstallationAsync(InstallationId)).Then(completion);

    /// <summary>
    /// Without orNobody a failed call keeps the User there was, though a lost reply can put that
    /// user in doubt.
    /// </summary>
    public static Task<QvNetResponse<User>> ConnectFacebookAsync(string? facebookUserId, string? facebookAccessToken) =>
        Become(UserController.ConnectFacebookAsync(facebookUserId, facebookAccessToken));
    public static void ConnectFacebook(string? facebookUserId, string? facebookAccessToken, RequestCompleteDelegate<User> completion) =>
        ConnectFacebookAsync(facebookUserId, facebookAccessToken).Then(completion);

    public static Task<QvNetResponse<User>> ConnectAppleGameCenterAsync(string? appleGameCenterUserId, string? appleGameCenterAccessToken) =>
        Become(UserController.ConnectAppleGameCenterAsync(appleGameCenterUserId, appleGameCenterAccessToken));
    public static void ConnectAppleGameCenter(string? appleGameCenterUserId, string? appleGameCenterAccessToken, RequestCompleteDelegate<User> completion) =>
        ConnectAppleGameCenterAsync(appleGameCenterUserId, appleGameCenterAccessToken).Then(completion);

    public static Task<QvNetResponse<User>> ConnectGooglePlayGamesAsync(string? googlePlayGamesUserId, string? googlePlayGamesServerAuthToken) =>
        Become(UserController.ConnectGooglePlayGamesAsync(googlePlayGamesUserId, googlePlayGamesServerAuthToken));
    public static void ConnectGooglePlayGames(string? googlePlayGamesUserId, string? googlePlayGamesServerAuthToken, RequestCompleteDelegate<User> completion) =>
        ConnectGooglePlayGamesAsync(googlePlayGamesUserId, googlePlayGamesServerAuthToken).Then(completion);

    /// <summary>Signs out. The reply tells whose installation this is then, whatever became of the request.</summary>
    public static async Task<QvNetResponse<User>> DisconnectGooglePlayGamesAsync(string? googlePlayGamesUserId, string? googlePlayGamesServerAuthToken)
    {
        // The outcome of this call is dropped on purpose, but it must be awaited: the connect
        // after it has to ask about the state that the sign-out left behind.
        await UserController.DisconnectGooglePlayGamesAsync(googlePlayGamesUserId, googlePlayGamesServerAuthToken);
        return await Become(UserController.ConnectInstallationAsync(InstallationId));
    }
    public static void DisconnectGooglePlayGames(string? googlePlayGamesUserId, string? googlePlayGamesServerAuthToken, RequestCompleteDelegate<User> completion) =>
        DisconnectGooglePlayGamesAsync(googlePlayGamesUserId, googlePlayGamesServerAuthToken).Then(completion);

    public static Task<QvNetResponse<User>> ConnectSteamAsync(string? steamUserId, string? steamAccessToken) =>
        Become(UserController.ConnectSteamAsync(steamUserId, steamAccessToken));
    public static void ConnectSteam(string? steamUserId, string? steamAccessToken, RequestCompleteDelegate<User> completion) =>
        ConnectSteamAsync(steamUserId, steamAccessToken).Then(completion);

    public static Task<QvNetResponse<User>> ConnectPlayFabAsync(string? playFabSessionToken) => Become(UserController.ConnectPlayFabAsync(playFabSessionToken));
    public static void ConnectPlayFab(string? playFabSessionToken, RequestCompleteDelegate<User> completion) => ConnectPlayFabAsync(playFabSessionToken).Then(completion);

    /// <summary>
    /// A refused sign-in sets User to null, so requests built afterwards carry an empty user id
    /// beside the installation id.
    /// </summary>
    public static Task<QvNetResponse<User>> SignInAccountAsync(Account account) => Become(AccountController.SignInAsync(account), orNobody: true);
    public static void SignInAccount(Account account, RequestCompleteDelegate<User> completion) => SignInAccountAsync(account).Then(completion);

    public static Task<QvNetResponse<User>> SignUpAccountAsync(Account account) => Become(AccountController.SignUpAsync(account), orNobody: true);

    /// <param name="orNobody">A refusal ends the connection there was.</param>
    static async Task<QvNetResponse<User>> Become(Task<QvNetResponse<User>> call, bool orNobody = false)
    {
        // Read before the await, because another call may change User while this one is under way.
        var wasConnected = User is not null;
        var reply = await call;
        // An error's reply may look like a user, too.
        var user = reply is { IsSuccessfulStatusCode: true, ResponseObject: { } replied } && !replied.UserId.IsEmpty() ? replied : null;
        // A status from 400 to 499 means that the backend said no and changed nothing. Unreadable
        // lies in that range but stands for a good reply that could not be read, so it is no
        // refusal, and neither are 0 or 500.
        var isRefusal = reply.StatusCode is >= 400 and < 500 and not QvNetRequest<User>.Unreadable;
        // Only a reply with a user ends the doubt. Example: connected, then status 0 gives true; a
        // 401 after it keeps true; a 200 with a user id gives false. Whoever was not connected and
        // not in doubt stays out of doubt when a call fails.
        IsUserInDoubt = user is null && (IsUserInDoubt || wasConnected && !isRefusal);
        if (user is not null || orNobody) User = user;
        return reply;
    }

    /// <summary>
    /// Static state can outlive a run, so it is cleared here. The stored id stays in DeviceKeys and
    /// is read again when next needed.
    /// </summary>
    [BeforeFirstScene(-10)]
    static void Reset()
    {
        installationId = null;
        User = null;
        IsUserInDoubt = false;
    }
}
