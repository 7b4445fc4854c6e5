using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>Marks the mask over a machine's core, for a clip to call on.</summary>
[Unused]
public class DriveheartSpriteMask : Component
{
    /// <summary>A place for a breakpoint: it finds the mask and does no more.</summary>
    public Mask? PauseGameAndLogInfo() => Get<Mask>();
}
