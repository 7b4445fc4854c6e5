using Engine.Controls;
using Engine.Drawing;

namespace Nerith;

/// <summary>Gives its object every press on the screen that no control takes.</summary>
public class SelfRaycaster : Raycaster
{
    /// <summary>This raycaster looks through no camera.</summary>
    public Camera? eventCamera => null;

    public override void Raycast(PointerEvent e, List<PointerHit> hits)
    {
        if (Screen.SafeArea.Contains(e.Position)) hits.Add(new(Object, float.PositiveInfinity, hits.Count));
    }
}
