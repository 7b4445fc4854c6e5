using Engine.Core;

namespace Engine.Controls;

/// <summary>Stands on what is tapped as fast as the player can, anywhere on it.</summary>
/// <remarks>The last taps come when it is gone already. So nothing else takes a press before the tapping has paused.</remarks>
public sealed class TapArea : Component, IPointerDown
{
    /// <summary>Does nothing: whoever counts the taps reads the touches.</summary>
    public void OnPointerDown(PointerEvent e) { }
}
