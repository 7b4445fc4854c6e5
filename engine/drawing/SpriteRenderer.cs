using System.Numerics;
using Engine.Core;

namespace Engine.Drawing;

/// <summary>Shows a sprite in the world, with its pivot at the object's place.</summary>
public sealed class SpriteRenderer : Renderer
{
    [Data]
    public Sprite? Sprite
    {
        get;
        set
        {
            field = value;
            value?.Prepare(Object);
        }
    }

    [Data] public bool FlipX { get; set; }
    [Data] public bool FlipY { get; set; }

    /// <summary>Width and height in world units for a sprite whose borders keep their size; zero shows it at its own.</summary>
    [Data] public Vector2 Size { get; set; }

    public override Asset? Picture { get => Sprite; set => Sprite = value as Sprite; }

    public override Rect LocalBounds
    {
        get
        {
            if (Sprite is not { } sprite) return default;
            var size = Size == Vector2.Zero ? sprite.Size / sprite.UnitsPerWorldUnit : Size;
            var pivot = new Vector2(FlipX ? 1 - sprite.Pivot.X : sprite.Pivot.X, FlipY ? 1 - sprite.Pivot.Y : sprite.Pivot.Y);
            return new(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y);
        }
    }

    protected override void Paint(Painter painter)
    {
        if (Sprite is not { } sprite) return;
        var area = LocalBounds;
        if (Size != Vector2.Zero)
        {
            // The borders are measured in the sprite's own units.
            var units = sprite.UnitsPerWorldUnit;
            painter.Place = Matrix4x4.CreateScale(1 / units) * painter.Place;
            painter.Sliced(sprite, new(area.X * units, area.Y * units, area.Width * units, area.Height * units), Colour, SharedMaterial);
            return;
        }
        // A negative width mirrors the picture in its place.
        if (FlipX) area = new(area.X + area.Width, area.Y, -area.Width, area.Height);
        if (FlipY) area = new(area.X, area.Y + area.Height, area.Width, -area.Height);
        painter.Sprite(sprite, area, Colour, SharedMaterial);
    }

    private protected override int Content
    {
        get
        {
            // Only a group that keeps a picture of this sprite asks.
            Sprite?.Keep();
            return HashCode.Combine(Sprite?.Id, Sprite?.Made, FlipX, FlipY, Size);
        }
    }
}
