using Engine.Core;

namespace Nerith;

/// <summary>Stands on a canvas and names its rectangle.</summary>
[Unused]
public class CanvasRectReference : Component
{
    [Data] RectTransform? rect;

    public RectTransform GetRect => rect ?? RectTransform;
}
