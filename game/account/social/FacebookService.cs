/*
 * Login asks the network for a login, then LoginCallback takes the access token and passes it to
 * the backend, and only a successful link is reported as a success. OnLoginAttempt carries that
 * result to the panels. The login state isn't stored here but read from the network each time.
 */
using System.Text.Json.Nodes;
using Platform;
using QvNet;

namespace Nerith;

/// <summary>Logs the player in with the social network, and links that user to the backend's.</summary>
public class FacebookService : IFacebookService
{
    readonly List<FacebookFriend> friends = [];

    static SocialNetwork Network => SocialNetwork.Current;

    public bool IsInitialized => Network.IsInitialised;
    public bool IsLoggedIn => Network.IsLoggedIn;
    public Action<bool>? OnLoginAttempt { get; set; }
    public IReadOnlyList<FacebookFriend> Friends => friends;

    public void Inject(IResolver resolver) { }

    public void Initialize(Action<IService>? onInitialized = null)
    {
        if (IsInitialized) Network.ActivateApp();
        else Network.Initialise(OnInitComplete);
        // Called without waiting for OnInitComplete, so the library may not be ready yet; Login
        // and Logout check for that themselves.
        onInitialized?.Invoke(this);
    }

    void OnInitComplete()
    {
        if (IsInitialized) Network.ActivateApp();
    }

    public void Cleanup() { }

    public void Login()
    {
        if (IsInitialized) Network.LogIn(["public_profile", "email", "user_friends"], LoginCallback);
    }

    void LoginCallback()
    {
        if (Network.AccessToken is not { } access)
        {
            OnLoginAttempt?.Invoke(false);
            return;
        }
        QvNetAPI.ConnectFacebook(access.UserId, access.Token, (_, _, error) =>
        {
            // A null or empty error message means that the link was made.
            var linked = string.IsNullOrEmpty(error.message);
            OnLoginAttempt?.Invoke(linked);
            if (linked) return;
            // Undoes the network login, so that the player doesn't stay logged in there after the
            // backend refused the link.
            Logout();
            NerithLog.LogError($"{error.detailedMessage ?? error.message}", logToExternalCrashAnalytics: true);
        });
    }

    public void Logout()
    {
        if (IsInitialized) Network.LogOut();
    }

    /// <summary>Adds the player's friends to those that are known.</summary>
    public void GetFriends()
    {
        if (IsLoggedIn) Network.Ask("/me/friends?fields=id,name", answer =>
            friends.AddRange((answer["data"] as JsonArray ?? []).Select(friend => new FacebookFriend($"{friend?["id"]}", $"{friend?["name"]}"))));
    }
}
