using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>Names the sprites of a prop that fade.</summary>
[Unused]
public class SimulationProp : Component
{
    [Data] SpriteRenderer[] fadingSpriteRenderers = [];

    public SpriteRenderer[] FadingSpriteRenderers => fadingSpriteRenderers;

    /// <summary>Has no effect: they take the material of the group above them.</summary>
    public void ApplyMaterialAtRunTime(Material material) { }
}
