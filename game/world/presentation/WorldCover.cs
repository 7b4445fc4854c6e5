using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>Keeps presses from the world while header and footer are away: most were meant for them. A press tells that the player has seen enough.</summary>
public class WorldCover : Component, IPointerClick
{
    protected override void HandleEnable() => Pointer.TellOfNew(Object);

    public void OnPointerClick(PointerEvent e) => WorldFocus.EndAll();
}
