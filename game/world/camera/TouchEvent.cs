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

    public void SetToTouch(Touch touch)
    {
        Position = touch.Position;
        DeltaPosition = touch.Delta;
        FingerId = touch.Id;
        Phase = touch.Phase;
    }

    /// <summary>The engine knows the left button alone, which is number 0.</summary>
    public void SetToMouseButton(int button)
    {
        DeltaPosition = Input.MouseDown ? Vector2.Zero : Input.MousePosition - Position;
        Position = Input.MousePosition;
        FingerId = ~button;
        if (Input.MouseDown) Phase = TouchPhase.Began;
        else if (Input.MouseHeld) Phase = DeltaPosition == Vector2.Zero ? TouchPhase.Stationary : TouchPhase.Moved;
        else Phase = Input.MouseUp ? TouchPhase.Ended : TouchPhase.Cancelled;
    }
}
