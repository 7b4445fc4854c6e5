using Engine.Core;

namespace Nerith;

/// <summary>Stands on a canvas and names its rectangle.</summary>
public class CanvasRectReference : Component
{
    [Data] RectTransform? rect;

    public RectTransform GetRect => rect ?? RectTransform;
}
