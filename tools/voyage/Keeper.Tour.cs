using System.Text.RegularExpressions;

namespace Voyaging;

// The tour after the last scene: one outing, and every key that was never pressed.
sealed partial class Keeper
{
    /// <summary>A screen whose keys close it is opened again for the next one, so often at most.</summary>
    const int MostOpenings = 30;
    /// <summary>A key may be covered for some seconds, as while a pennant is won.</summary>
    const int MostMisses = 15;

    readonly Dictionary<string, int> presses = [];
    readonly HashSet<string> tried = [];
    /// <summary>False for the ship, true for an outing.</summary>
    readonly HashSet<bool> toured = [];
    bool hasBeenPaid;

    public static bool HasSeenLastScene => CutscenePrefHandler.WasViewed("EPXX_S01_LongWay");
    public bool HasSeenEverything => toured.Count == 2 && hasBeenPaid;

    [GeneratedRegex(@"[\d_]+|\(Clone\)")]
    private static partial Regex Numbering { get; }

    bool SeeTheRest()
    {
        if (!IsOut && !HasSeenLastScene) return false;
        // An outing has more to show once it is under way.
        if (!toured.Contains(IsOut) && (!IsOut || Rooms.Count(room => room.IsBought) > 2))
        {
            var place = IsOut;
            tell("tries every key");
            if (!ReturnTo(null) || !Tour([])) return true;
            toured.Add(place);
            game.Escape();
            return true;
        }
        if (Press("OutingKeys/View/Claim")) return hasBeenPaid = true;
        if (!Press("OutingKeys/View/Enter")) return false;
        tell("goes on an outing");
        LastProgress = game.Date;
        return true;
    }

    /// <summary>Names the kind of a key. Like keys in a list count as one.</summary>
    static string Kind(Component key) => (IsOut ? "out " : "") + Numbering.Replace(key.Object.PathInScene, "");

    /// <summary>Presses each kind of key on the screen in front, and on all screens that open from it.</summary>
    /// <param name="above">The screens that led here.</param>
    /// <returns>False when the screen has gone before all were pressed.</returns>
    bool Tour(Component?[] above)
    {
        var screen = Front;
        if (screen is Platform.SignInSheet) Fill(screen, Name);
        while (KeysInFront().Where(key => !tried.Contains(Kind(key))).OrderBy(key => key.Name == "Close").ToList() is [var key, .. var others])
        {
            var kind = Kind(key);
            var tries = presses[kind] = presses.GetValueOrDefault(kind) + 1;
            var isDone = tries > MostOpenings || (!Press(key) ? tries > MostMisses
                : Opened() is not { } opened || opened == screen || above.Contains(opened) || !IsToured(opened) || Tour([.. above, screen]));
            if (isDone) tried.Add(kind);
            if (!ReturnTo(screen)) return isDone && others.Count == 0;
        }
        return true;
    }

    /// <summary>Stories, games and newsreels run their course.</summary>
    static bool IsToured(Component screen) => screen is not (StorySequencePanel or MiniGamePanel or RewardsPanel or Platform.Newsreel);

    IEnumerable<Selectable> KeysInFront() => Front is { } screen ? KeysOf(screen)
        : Scenes.FindAll<Selectable>().Where(key => Sight.Shows(key.Object) && !Sight.IsOff(key.Object));
}
