using System.Diagnostics;

namespace Engine.Core;

/// <summary>A component of a loading screen that goes on moving in an <see cref="Interlude"/>.</summary>
public interface IMovesOn
{
    /// <summary>Shows the component as it will be a little later. The next frame takes it there.</summary>
    /// <param name="seconds">Seconds of real time since this frame's time.</param>
    void MoveOn(double seconds);

    /// <summary>The part of the screen that must never stand still. While the program hurries, interludes draw nothing else.</summary>
    RectTransform? Pulse => null;
}

/// <summary>A picture in the middle of a frame. While a step of a load takes long, the screen in front of the game moves on.</summary>
/// <remarks>Nothing but that screen is drawn, and no time passes: whatever is half done behind it stays unseen and untouched.</remarks>
public static class Interlude
{
    /// <summary>The longest work without a picture, but for the step that ends it.</summary>
    static readonly TimeSpan pause = TimeSpan.FromMilliseconds(8);

    static Action<double>? play;
    static long frameBegan, shown;
    static int thread;

    /// <param name="play">Draws an interlude; null when this frame can have none.</param>
    /// <param name="isDrawn">Whether the frame ends with a picture. The work of one without a picture adds to that of the next.</param>
    internal static void BeginFrame(Action<double>? play, bool isDrawn)
    {
        Interlude.play = play;
        frameBegan = Stopwatch.GetTimestamp();
        if (isDrawn) shown = frameBegan;
        thread = Environment.CurrentManagedThreadId;
    }

    /// <summary>Lets no more interludes in: the frame's own picture comes now.</summary>
    internal static void End() => play = null;

    /// <summary>To be called between the steps of whatever a load does. Costs nothing at other times.</summary>
    public static void Allow()
    {
        if (App.IsCovered && play is not null) PlayIfDue();
    }

    static void PlayIfDue()
    {
        if (Stopwatch.GetElapsedTime(shown) < pause || Environment.CurrentManagedThreadId != thread) return;
        // No interlude begins within another.
        var now = play!;
        play = null;
        try
        {
            now(Stopwatch.GetElapsedTime(frameBegan).TotalSeconds);
        }
        catch (Exception failure)
        {
            Log.Exception(failure, "interlude");
        }
        play = now;
        shown = Stopwatch.GetTimestamp();
    }
}
