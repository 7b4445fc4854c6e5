using System.Collections;
using Engine.Core;

namespace Platform;

/// <summary>Stands in for a platform's sign-in. A player is a name: two profiles that give the same one are one player on two devices.</summary>
public sealed class HarbourOffice : Component
{
    public enum Troubles
    {
        None,
        /// <summary>Every sign-in ends in an error.</summary>
        Failing,
        /// <summary>A silent sign-in never ends.</summary>
        NoAnswer,
        /// <summary>The player is signed in, but gets nothing to show the backend.</summary>
        NoAccessCode,
    }

    /// <summary>As the backend's addresses name this service.</summary>
    const string Service = "GooglePlayGames";
    const string SheetFile = "harbour/sheet", LastNameKey = "HarbourOfficeLastName";

    SignInSheet? sheet;

    /// <summary>The sign-in service of the running program.</summary>
    public static HarbourOffice Current { get; private set; } = null!;

    /// <summary>For tests and the debug panel.</summary>
    public Troubles Trouble { get; set; }
    /// <summary>Null while nobody is signed in.</summary>
    public string? PlayerId { get; private set; }

    static string LastName => DeviceKeys.Get(LastNameKey);

    [BeforeFirstScene(0)]
    static void Create()
    {
        var node = new SceneObject(nameof(HarbourOffice));
        Scenes.Keep(node);
        Current = node.Add<HarbourOffice>();
    }

    /// <summary>Signs in under the name that was last given on this device.</summary>
    public void SignInSilently(Action<SignInStatus> onStatus)
    {
        if (Trouble != Troubles.NoAnswer) Later(() => onStatus(Admit(LastName)));
    }

    /// <summary>Asks for a name, in a sheet of its own.</summary>
    public void SignIn(Action<SignInStatus> onStatus)
    {
        if (sheet == null) sheet = Clone(Assets.Load<SceneObject>(SheetFile)!, Object).Get<SignInSheet>()!;
        var known = LocalBackend.Current.PlayersOf(Service);
        // A player who writes "ada" is the Ada of before.
        sheet.Ask(known, LastName, name => onStatus(Admit(known.Find(player => player.Equals(name, StringComparison.OrdinalIgnoreCase)) ?? name)));
    }

    /// <summary>Forgets the name that was given on this device.</summary>
    public void SignOut()
    {
        PlayerId = null;
        DeviceKeys.Set(LastNameKey, "");
    }

    /// <summary>Gives a code that proves the sign-in to the backend, once; null where there is nothing to prove.</summary>
    public void RequestAccessCode(Action<string?> onCode) =>
        Later(() => onCode(PlayerId is null || Trouble == Troubles.NoAccessCode ? null : LocalBackend.Current.AccessCodeFor(Service, PlayerId)));

    /// <summary>Acts as when the player changes accounts in the platform's own settings. The name is not remembered.</summary>
    public void Impersonate(string name) => PlayerId = name;

    SignInStatus Admit(string? name)
    {
        if (string.IsNullOrEmpty(name)) return SignInStatus.Canceled;
        if (Trouble == Troubles.Failing) return SignInStatus.InternalError;
        PlayerId = name;
        DeviceKeys.Set(LastNameKey, name);
        return SignInStatus.Success;
    }

    void Later(Action answer) => StartRoutine(AfterAFrame(answer));

    static IEnumerator AfterAFrame(Action answer)
    {
        yield return null;
        answer();
    }
}
