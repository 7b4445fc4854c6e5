using System.Text.RegularExpressions;

namespace Voyaging;

// One outing in several visits, and the tour of every key that was never pressed.
sealed partial class Keeper
{
    /// <summary>A screen whose keys close it is opened again for the next one, so often at most.</summary>
    const int MostOpenings = 30;
    /// <summary>A key may be covered for some seconds, as while a pennant is won.</summary>
    const int MostMisses = 15;
    const string FirstChapterWithOutings = "mg_stage006";

    readonly Dictionary<string, int> presses = [];
    readonly HashSet<string> tried = [];
    /// <summary>False for the ship, true for an outing.</summary>
    readonly HashSet<bool> toured = [];

    public static bool HasSeenLastScene => CutscenePrefHandler.WasViewed("EPXX_S01_LongWay");
    public bool HasLeftFromOuting { get; private set; }
    public bool HasSeenEverything => toured.Count == 2 && album.HasMet<EventRewardsPanel>();

    [GeneratedRegex(@"[\d_]+|\(Clone\)")]
    private static partial Regex Numbering { get; }

    /// <summary>Whether the outing will be over when the player looks in again.</summary>
    public static bool EndsSoon => EventManager.ScheduledEventEndTime - EventManager.TimeNow < TimeSpan.FromHours(12);

    /// <summary>Keeps the pets' job open for the first outing, to find it at home as it was left.</summary>
    public bool SavesPets { get; init; }

    bool LeavesPetsAlone => SavesPets && Chapter == FirstChapterWithOutings && !toured.Contains(true);

    /// <summary>The first visits are made while the pets' job is open, the last to be there at the end.</summary>
    bool IsDrawnOut => toured.Contains(true) ? EndsSoon : HasSeenLastScene || OpenJobs.Any(job => job is Vantor.Implementation.CollectFromCollectorTypeGoalData);

    bool SeeTheRest() => TryEveryKey() || Press("OutingKeys/View/Claim") || Travel();

    /// <summary>An outing has more to show on the second visit, and the ship after the last scene.</summary>
    bool TryEveryKey()
    {
        var place = IsOut;
        if (toured.Contains(place) || !(place ? HasLeftFromOuting && Rooms.Count(room => room.IsBought) > 2 : HasSeenLastScene)) return false;
        tell("tries every key");
        // One of the keys leads away, and there the tour goes on.
        if (!ReturnTo(null) || !Tour([]) || IsOut != place) return true;
        toured.Add(place);
        game.Escape();
        return true;
    }

    bool Travel()
    {
        var wasOut = IsOut;
        var leaves = wasOut ? toured.Contains(true) && !EndsSoon && Press("OutingKeys/View/Home") && Confirm() : IsDrawnOut && Press("OutingKeys/View/Enter");
        if (!leaves) return false;
        tell(wasOut ? "goes home" : "goes on an outing");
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
