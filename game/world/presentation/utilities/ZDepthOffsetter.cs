using Engine.Core;

namespace Nerith;

/// <summary>Gives each child a depth of its own, so that they are drawn in a fixed order.</summary>
[Unused]
public class ZDepthOffsetter : Component
{
    [Data] float childZDepthOffset;
    [Data] bool refreshOnEnable;

    protected override void HandleEnable()
    {
        if (refreshOnEnable) ApplyZDepthOffset();
    }

    public void ApplyZDepthOffset()
    {
        var children = Object.Children;
        if (childZDepthOffset == 0 || children.Count == 0) return;
        var step = childZDepthOffset / MathF.Pow(10, (int)Math.Log10(children.Count));
        for (var i = 0; i < children.Count; i++) children[i].Transform.LocalPosition = children[i].Transform.LocalPosition with { Z = step * i };
    }
}
