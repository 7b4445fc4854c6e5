using System.Numerics;
using Engine.Core;

namespace Engine.Controls;

public enum PointerButton { Left, Right, Middle }

/// <summary>The state of a pointer, for its handlers. The same object serves all events: copy what must last.</summary>
public sealed class PointerEvent
{
    /// <summary>-1 is the left mouse button.</summary>
    public int Id { get; init; } = -1;
    public PointerButton Button { get; init; }

    /// <summary>Screen point, which is the interface's world point too.</summary>
    public Vector2 Position { get; set; }
    /// <summary>Movement since the frame before.</summary>
    public Vector2 Delta { get; set; }
    public Vector2 PressPosition { get; set; }
    public Vector2 ScrollDelta { get; set; }
    /// <summary>Whether the pointer has moved past <see cref="Pointer.DragThreshold"/> since the press, and something follows it.</summary>
    public bool Dragging { get; set; }

    /// <summary>The foremost thing under the pointer.</summary>
    public SceneObject? Target { get; internal set; }
}

/// <summary>Something under the pointer; the nearest wins, then the one that was added first.</summary>
/// <param name="Distance">0 for all that canvases draw.</param>
/// <param name="Index">How many hits were there before.</param>
public readonly record struct PointerHit(SceneObject Object, float Distance, int Index);
