using System.Numerics;

namespace Engine.Core;

public enum TouchPhase { Began, Moved, Stationary, Ended, Cancelled }

public readonly record struct Touch(int Id, Vector2 Position, Vector2 Delta, TouchPhase Phase);

public enum Key { Enter, Tab, Backspace, Delete, Left, Right, Up, Down, Home, End, SelectAll, Copy, Cut, Paste }

/// <summary>Letters, or an editing key.</summary>
public readonly record struct Stroke(string Text, Key? Key = null);

/// <summary>State of mouse and keys in this frame. Positions are screen points, 0, 0 at the lower left.</summary>
public static class Input
{
    static readonly List<Touch> touches = new(1);
    static readonly List<Stroke> strokes = [];

    /// <summary>The held left button is touch 0; there is never another.</summary>
    public static IReadOnlyList<Touch> Touches => touches;
    public static Vector2 MousePosition { get; internal set; }
    /// <summary>Notches of the wheel; upwards is positive.</summary>
    public static Vector2 Scroll { get; internal set; }
    public static bool MouseDown { get; internal set; }
    public static bool MouseHeld { get; internal set; }
    /// <summary>False when the touch was cancelled, as by a pause.</summary>
    public static bool MouseUp { get; internal set; }
    /// <summary>Escape, or the back key.</summary>
    public static bool CancelPressed { get; internal set; }
    public static bool DebugPressed { get; internal set; }

    /// <summary>Letters and editing keys that were typed in this frame, in their order, for text fields. A held key repeats.</summary>
    public static IReadOnlyList<Stroke> Strokes => strokes;

    /// <summary>Whether Escape was pressed; nobody who asks later in the frame hears of it.</summary>
    public static bool TakeCancel()
    {
        var pressed = CancelPressed;
        CancelPressed = false;
        return pressed;
    }

    internal static void Type(Stroke stroke) => strokes.Add(stroke);

    internal static void BeginFrame()
    {
        MouseDown = MouseUp = CancelPressed = DebugPressed = false;
        Scroll = Vector2.Zero;
        strokes.Clear();
    }

    internal static void SetTouch(Vector2 from, bool cancelled = false)
    {
        touches.Clear();
        if (!MouseHeld && !MouseUp && !cancelled) return;
        var moved = MousePosition - from;
        touches.Add(new Touch(0, MousePosition, MouseDown ? Vector2.Zero : moved, PhaseOf(moved, cancelled)));
    }

    static TouchPhase PhaseOf(Vector2 moved, bool cancelled)
    {
        if (cancelled) return TouchPhase.Cancelled;
        if (MouseUp) return TouchPhase.Ended;
        if (MouseDown) return TouchPhase.Began;
        return moved != Vector2.Zero ? TouchPhase.Moved : TouchPhase.Stationary;
    }

    internal static void Reset()
    {
        BeginFrame();
        MousePosition = Vector2.Zero;
        MouseHeld = false;
        touches.Clear();
    }
}
