using Engine.Core;
using Engine.Drawing;

namespace Engine.Controls;

/// <summary>Shows a texture, or a part of it that may repeat.</summary>
public sealed class RawImage : Graphic
{
    [Data] public Texture? Texture { get; set; }

    /// <summary>Shown part in shares of the texture, from its lower left; beyond 0 to 1 it repeats.</summary>
    [Data] public Rect TextureRect { get; set; } = new(0, 0, 1, 1);

    public override Asset? Picture { get => Texture; set => Texture = value as Texture; }

    protected override void Paint(Painter painter, Colour colour)
    {
        if (Texture is { } texture)
            painter.Texture(texture, RectTransform.Rect, TextureRect, colour, Material);
        else
            painter.Box(RectTransform.Rect, colour);
    }
}
