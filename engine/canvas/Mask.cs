using Engine.Core;
using Engine.Drawing;

namespace Engine.Controls;

/// <summary>Cuts what is below it to its rectangle, or to the shape of its image.</summary>
public sealed class Mask : Component
{
    /// <summary>Cuts to the image on the same object; costs a layer of its size.</summary>
    [Data] public bool ByShape { get; set; }

    /// <summary>Whether the graphic on the same object is drawn itself.</summary>
    [Data] public bool ShowsGraphic { get; set; } = true;

    /// <summary>False when nothing below could be seen; otherwise the caller takes the clip away again.</summary>
    internal bool Push(Painter painter, Image? shape)
    {
        var rect = RectTransform.Rect;
        painter.Place = Transform.LocalToWorld;
        if (!painter.Sees(rect))
            return false;
        if (ByShape && shape is { Sprite: { } sprite })
            painter.PushClip(sprite, rect, shape.Type == ImageType.Sliced);
        else
            painter.PushClip(rect);
        return true;
    }
}
