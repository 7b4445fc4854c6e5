using System.Numerics;
using Engine.Core;

namespace Nerith;

/// <summary>A finger, or the mouse, in this frame. The same object serves its slot all the time.</summary>
public class TouchEvent
{
    public Vector2 Position { get; private set; }
    public Vector2 DeltaPosition { get; private set; }
    /// <summary>For the mouse, the complement of its button's number.</summary>
    public int FingerId { get; private set; }
    public TouchPhase Phase { get; private set; }
    public bool Dragging { get; set; }

    public bool Valid => Phase < TouchPhase.Cancelled;
    public bool Touching => Phase < TouchPhase.Ended;

    public void SetToTouch(Touch touch) => (Position, DeltaPosition, FingerId, Phase) = (touch.Position, touch.Delta, touch.Id, touch.Phase);

    /// <summary>The engine knows the left button alone, which is number 0.</summary>
    public void SetToMouseButton(int button)
    {
        DeltaPosition = Input.MouseDown ? Vector2.Zero : Input.MousePosition - Position;
        Position = Input.MousePosition;
        FingerId = ~button;
        Phase = Input.MouseDown ? TouchPhase.Began
            : Input.MouseHeld ? DeltaPosition == Vector2.Zero ? TouchPhase.Stationary : TouchPhase.Moved
            : Input.MouseUp ? TouchPhase.Ended : TouchPhase.Cancelled;
    }
}
