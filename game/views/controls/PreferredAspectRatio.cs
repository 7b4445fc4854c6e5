using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>Asks a layout for the size that keeps a shape in its parent. It works once, and then switches itself off.</summary>
[Unused]
public class PreferredAspectRatio : Component
{
    [Data] AspectMode aspectMode;
    /// <summary>Width over height.</summary>
    [Data] float aspectRatio = 1;

    protected override void HandleFrame()
    {
        if (Object.Parent is not { } parent || Get<LayoutElement>() is not { } element) return;
        var room = parent.RectTransform.Rect.Size;
        if (aspectMode == AspectMode.HeightGivesWidth && room.Y > 0) element.Preferred = element.Preferred with { X = room.Y * aspectRatio };
        if (aspectMode == AspectMode.WidthGivesHeight && room.X > 0) element.Preferred = element.Preferred with { Y = room.X / aspectRatio };
        On = false;
    }
}
