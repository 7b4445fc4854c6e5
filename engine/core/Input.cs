using System.Numerics;

namespace Engine.Core;

public enum TouchPhase { Began, Moved, Stationary, Ended, Cancelled }

public readonly record struct Touch(int Id, Vector2 Position, Vector2 Delta, TouchPhase Phase);

/// <summary>State of mouse and keys in this frame. Positions are screen points, 0, 0 at the lower left.</summary>
public static class Input
{
    public static IReadOnlyList<Touch> Touches => throw new NotImplementedException();
    public static Vector2 MousePosition { get; internal set; }
    public static Vector2 Scroll { get; internal set; }
    public static bool MouseDown { get; internal set; }
    public static bool MouseHeld { get; internal set; }
    public static bool MouseUp { get; internal set; }
    /// <summary>Escape, or the back key.</summary>
    public static bool CancelPressed { get; internal set; }
    public static bool DebugPressed { get; internal set; }
}
