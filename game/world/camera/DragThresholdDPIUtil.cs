using Engine.Controls;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>Lets a drag begin after the same real distance on a denser screen.</summary>
public class DragThresholdDPIUtil : Component
{
    const float DPI_MULTIPLIER = 160;

    protected override void HandleFirstFrame() =>
        Pointer.DragThreshold = Math.Max(Pointer.DragThreshold, (int)(Screen.Dpi * Pointer.DragThreshold / DPI_MULTIPLIER));
}
