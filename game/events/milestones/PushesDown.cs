using System.Numerics;
using Engine.Core;

namespace Nerith;

/// <summary>Makes room for its object: while that shows, others stand lower.</summary>
public class PushesDown : Component
{
    [Data] RectTransform[] others = [];
    [Data] float distance;

    protected override void HandleEnable() => Move(-distance);
    protected override void HandleDisable() => Move(distance);

    void Move(float by)
    {
        foreach (var other in others)
            if (other != null) other.AnchoredPosition += new Vector2(0, by);
    }
}
