using Engine.Core;

namespace Bellhaven;

/// <summary>Keeps by which side a canvas would be scaled. One unit is always one pixel, so it scales nothing.</summary>
[Unused]
public class CanvasScaler : Component
{
    /// <summary>0 is the width, 1 the height.</summary>
    public float MatchWidthOrHeight;
}
