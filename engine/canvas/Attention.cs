using System.Numerics;
using Engine.Core;

namespace Engine.Controls;

/// <summary>Lets presses count only on what the player has had time to see.</summary>
/// <remarks>
/// Nothing takes a press in its first moment. And a player who presses one spot again and again means what took the first press,
/// whatever has come to lie there since, until they pause, move on or turn the wheel.
/// </remarks>
static class Attention
{
    /// <summary>Real seconds that a look takes, that lie between two clicks of a double click, and that a reader stays on a page.</summary>
    const double Look = 0.4, DoubleClick = 0.5, Page = 1.5;
    /// <summary>Units around a press that count as the same spot: a hand that clicks is never quite still.</summary>
    const float Spot = 40;

    static readonly List<(SceneObject? What, double Until)> isNew = [];
    static SceneObject? first;
    static Vector2 spot;
    static double last;
    /// <summary>Whether the last press turned a page, and whether something has come into sight since the last press that counted.</summary>
    static bool isReading, isSurprised;

    public static void Reset()
    {
        isNew.Clear();
        Forget();
    }

    static void Forget()
    {
        first = null;
        last = double.NegativeInfinity;
        isReading = isSurprised = false;
    }

    /// <param name="what">The thing that came into sight; null for the whole screen.</param>
    public static void CallTo(SceneObject? what)
    {
        isNew.RemoveAll(thing => thing.Until <= Clock.RealNow || ReferenceEquals(thing.What, what));
        isNew.Add((what, Clock.RealNow + Look));
        isSurprised |= what is not null;
    }

    public static void Follow(PointerEvent e)
    {
        if (!IsOnSpot(e.Position) || e.ScrollDelta != default) Forget();
    }

    static bool IsOnSpot(Vector2 point) => Vector2.DistanceSquared(point, spot) <= Spot * Spot;
    static bool GoesOn(Vector2 point, bool isAsked) => IsOnSpot(point) && Clock.RealNow - last < (isReading && !isAsked ? Page : DoubleClick);

    /// <summary>Whether a press would count now.</summary>
    /// <param name="control">The control that would take the press.</param>
    /// <param name="isAsked">Whether the player is being asked for just this press, and for no other.</param>
    public static bool Allows(SceneObject? control, Vector2 point, bool isAsked = false) =>
        !IsNew(control) && (!GoesOn(point, isAsked) || TurnsPages(control) || !isSurprised && control != null && control == first);

    /// <summary>Whether a press that happens now counts; later presses are judged by it.</summary>
    public static bool Takes(SceneObject? control, Vector2 point, bool isAsked = false)
    {
        var counts = Allows(control, point, isAsked);
        var goesOn = GoesOn(point, isAsked);
        if (!counts || control == null)
        {
            if (goesOn) last = Clock.RealNow;
            return counts;
        }
        isReading = TurnsPages(control);
        // Back from a story, the player may go on with what it has interrupted.
        if (!isReading) first = control;
        if (!IsOnSpot(point) || !goesOn) spot = point;
        last = Clock.RealNow;
        isSurprised = false;
        return true;
    }

    static bool TurnsPages(SceneObject? control) => control?.Get<PageTurner>() is { IsActive: true };

    static bool IsNew(SceneObject? control)
    {
        foreach (var (what, until) in isNew)
            if (Clock.RealNow < until && (what is null || IsBelow(control, what)))
                return true;
        return false;
    }

    static bool IsBelow(SceneObject? o, SceneObject above)
    {
        for (; o != null; o = o.Parent)
            if (ReferenceEquals(o, above))
                return true;
        return false;
    }
}
