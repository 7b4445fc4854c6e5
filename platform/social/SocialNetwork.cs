using System.Text.Json.Nodes;
using Engine.Core;

namespace Platform;

/// <summary>Stands in for a social network's library. It has no screens: a player who logs in is there a frame later, under the profile's name.</summary>
public sealed class SocialNetwork
{
    public sealed record Access(string UserId, string Token, IReadOnlyList<string> Permissions);

    static readonly string[] friends = ["Three Spoons", "Late Again", "Nobody's Aunt"];

    Action<bool>? onGameShown;

    public static SocialNetwork Current { get; private set; } = new();

    /// <summary>For tests and the debug panel: the player backs out of each login.</summary>
    public bool CancelsLogin { get; set; }

    public bool IsInitialised { get; private set; }
    /// <summary>Only noted: there are no advertisers.</summary>
    public bool TracksForAdvertisers { get; set; }
    public int Activations { get; private set; }
    /// <summary>Null while nobody is logged in. It lasts until the program ends.</summary>
    public Access? AccessToken { get; private set; }
    public bool IsLoggedIn => AccessToken is not null;
    public NewestReports<string> AppEvents { get; } = new();

    [BeforeFirstScene(-10)]
    static void Reset() => Current = new();

    /// <param name="onGameShown">Told when a login begins to cover the game, and when it ends.</param>
    public void Initialise(Action? onInitialised = null, Action<bool>? onGameShown = null)
    {
        IsInitialised = true;
        this.onGameShown = onGameShown;
        onInitialised?.Invoke();
    }

    public void ActivateApp() => Activations++;

    /// <summary>Dropped before it is initialised.</summary>
    public void LogAppEvent(string name)
    {
        if (IsInitialised) AppEvents.Add(name);
    }

    public async void LogIn(string[] permissions, Action onEnded)
    {
        onGameShown?.Invoke(false);
        await Task.Yield();
        var user = Path.GetFileName(App.DataFolder);
        AccessToken = CancelsLogin ? null : new(user, LocalBackend.Current.AccessCodeFor("Facebook", user), permissions);
        onGameShown?.Invoke(true);
        onEnded();
    }

    public void LogOut() => AccessToken = null;

    /// <summary>Of all that a real one knows it tells only who the friends are.</summary>
    public async void Ask(string query, Action<JsonObject> onAnswer)
    {
        await Task.Yield();
        var mayTell = query.StartsWith("/me/friends", StringComparison.Ordinal) && AccessToken?.Permissions.Contains("user_friends") == true;
        onAnswer(mayTell ? new() { ["data"] = new JsonArray([.. friends.Select((name, i) => new JsonObject { ["id"] = $"{i + 1}", ["name"] = name })]) } : []);
    }
}
