using System.Numerics;
using Engine.Core;

namespace Engine.Controls;

/// <summary>Counts a press when what the control would do now has been readable for a look, unless it only goes on with earlier presses that meant something else.</summary>
/// <remarks>
/// Whatever changes the meaning of a control tells so: it has appeared, its text has, or its price has jumped.
/// A player who presses one spot again and again doesn't look. They mean what took the first press, as it was then, until they pause, move on or turn the wheel,
/// or have had the change before them for as long as a page takes. How long a pause that is depends on what took the last press: see <see cref="Pause"/>.
/// </remarks>
static class Attention
{
    /// <summary>Real seconds that a look takes, that lie between two clicks of a double click, and that suffice to see what has changed.</summary>
    const double Look = 0.4, DoubleClick = 0.5, Page = 1.5;
    /// <summary>Real seconds between two clicks of who reads on calmly: the click after the last page is not for what lay behind it.</summary>
    const double Reading = 2.5;
    /// <summary>The same while the pointer rests: whoever wants something else moves there first.</summary>
    const double Resting = 8;
    /// <summary>Real seconds before Escape counts for what has come by itself: unlike a click it needs no aim, so it is sooner pressed twice.</summary>
    const double Escaping = 0.7;
    /// <summary>Real seconds after which a late text is no longer waited for.</summary>
    const double Patience = 2;
    /// <summary>Units around a press that count as the same spot: a hand that clicks is never quite still.</summary>
    const float Spot = 40;
    /// <summary>Units that a resting hand moves the pointer at most.</summary>
    const float Tremble = 8;

    static readonly List<News> news = [];
    static SceneObject? first;
    static Vector2 spot, pressedAt;
    static double last;
    /// <summary>When something last told of itself since the last press that counted.</summary>
    static double surprisedAt;
    /// <summary>Whether the last press turned a page, or was one of many on a <see cref="TapArea"/>.</summary>
    static bool isReading, isTapping;
    /// <summary>Whether what took the last press has gone since.</summary>
    static bool hasGone;
    /// <summary>Whether the pointer has moved since the last press.</summary>
    static bool hasMoved;

    public static void Reset()
    {
        news.Clear();
        Forget();
    }

    static void Forget()
    {
        first = null;
        last = surprisedAt = double.NegativeInfinity;
        isReading = isTapping = hasGone = hasMoved = false;
    }

    /// <param name="what">The thing whose controls mean something else from now on; null for the whole screen.</param>
    /// <param name="isKnown">Whether the player knows it all the same, and may leave it at once.</param>
    public static void CallTo(SceneObject? what, bool isKnown = false)
    {
        news.RemoveAll(thing => thing.WasSeenFor(Escaping) || ReferenceEquals(thing.What, what));
        news.Add(new(what, isKnown));
        if (what is not null) surprisedAt = Clock.RealNow;
    }

    public static void Miss(SceneObject gone) => hasGone |= IsBelow(first, gone);

    public static void Follow(PointerEvent e)
    {
        foreach (var thing in news) thing.WaitUntilReadable();
        if (!IsOnSpot(e.Position) || e.ScrollDelta != default) Forget();
        hasMoved |= Vector2.DistanceSquared(e.Position, pressedAt) > Tremble * Tremble;
    }

    static bool IsOnSpot(Vector2 point) => isTapping || Vector2.DistanceSquared(point, spot) <= Spot * Spot;
    static bool GoesOn(Vector2 point, bool isAsked) => IsOnSpot(point) && Clock.RealNow - last < (isAsked ? DoubleClick : Pause);

    /// <summary>Real seconds after which a press on the same spot is no longer meant for what took the last one. Where that has gone and nothing new tells so, it takes longer to see.</summary>
    static double Pause => isReading ? hasMoved ? Reading : Resting : hasGone && surprisedAt < last ? Page : DoubleClick;

    /// <summary>Whether a press would count now.</summary>
    /// <param name="control">The control that would take the press.</param>
    /// <param name="isAsked">Whether the player is being asked for just this press, and for no other.</param>
    public static bool Allows(SceneObject? control, Vector2 point, bool isAsked = false) =>
        !IsNew(control) && (!GoesOn(point, isAsked) || TakesTaps(control) || TurnsPages(control) && !isTapping || control != null && control == first && Clock.RealNow - surprisedAt >= Page);

    /// <summary>Whether a press that happens now counts; later presses are judged by it.</summary>
    public static bool Takes(SceneObject? control, Vector2 point, bool isAsked = false)
    {
        var counts = Allows(control, point, isAsked);
        var goesOn = GoesOn(point, isAsked);
        hasGone = false;
        if (!counts || control == null)
        {
            if (!goesOn) return counts;
            // Who reads on calmly sees after one such click that the story is over.
            isReading &= Clock.RealNow - last < Page;
            last = Clock.RealNow;
            return counts;
        }
        isReading = TurnsPages(control);
        isTapping = TakesTaps(control);
        // Back from a story, the player may go on with what it has interrupted.
        if (!isReading) first = control;
        if (!IsOnSpot(point) || !goesOn) spot = point;
        pressedAt = point;
        hasMoved = false;
        last = Clock.RealNow;
        surprisedAt = double.NegativeInfinity;
        return true;
    }

    static bool TurnsPages(SceneObject? control) => control?.Get<PageTurner>() is { IsActive: true };
    static bool TakesTaps(SceneObject? control) => control?.Get<TapArea>() is { IsActive: true };

    /// <summary>Whether Escape would count for this.</summary>
    public static bool AllowsLeaving(SceneObject what)
    {
        foreach (var thing in news)
            if (!thing.IsKnown && !thing.WasSeenFor(Escaping) && thing.Holds(what))
                return false;
        return true;
    }

    static bool IsNew(SceneObject? control)
    {
        foreach (var thing in news)
            if (!thing.WasSeenFor(Look) && thing.Holds(control))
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

    sealed class News(SceneObject? what, bool isKnown)
    {
        readonly ReadFirst[] texts = what?.InChildren<ReadFirst>(inactive: true) ?? [];
        double toldAt = Clock.RealNow, readableFrom = Clock.RealNow;

        public SceneObject? What => what;
        public bool IsKnown => isKnown;
        public bool WasSeenFor(double seconds) => Clock.RealNow >= readableFrom + seconds;
        public bool Holds(SceneObject? control) => what is null || IsBelow(control, what);

        public void WaitUntilReadable()
        {
            if (App.IsCovered) toldAt = readableFrom = Clock.RealNow;
            if (Clock.RealNow < toldAt + Patience && !Array.TrueForAll(texts, text => text.IsReadable)) readableFrom = Clock.RealNow;
        }
    }
}
