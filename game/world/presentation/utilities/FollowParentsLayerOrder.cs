/*
 * Sets a sprite's sorting order one below that of the figure renderer found among its parents, on
 * the first frame and then by a timer.
 */
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>Keeps a sprite just behind the figure that it belongs to.</summary>
[Unused]
public class FollowParentsLayerOrder : Component
{
    const float checkThreshold = 3;

    [NotData] public int orderlayer;
    [Data] SpriteRenderer _spriteRenderer;

    FigureRenderer? _meshRenderer;
    float Timer;

    protected override void HandleFirstFrame()
    {
        _meshRenderer = InParents<FigureRenderer>();
        Apply();
    }

    protected override void HandleFrame()
    {
        Timer += Clock.Delta;
        // A changed order is picked up only once more than 3 has added up.
        if (Timer <= checkThreshold) return;
        Timer = 0;
        Apply();
    }

    void Apply()
    {
        if (_meshRenderer == null) return;
        orderlayer = _meshRenderer.SortingOrder;
        _spriteRenderer.SortingOrder = orderlayer - 1;
    }
}
