using Engine.Core;
using Engine.Drawing;

namespace Engine.Controls;

public enum ImageType { Simple, Sliced, Filled }

/// <summary>Shows a sprite; without one, a plain box in its colour.</summary>
public sealed class Image : Graphic, INeedsRoom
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

    [Data] public ImageType Type { get; set; }

    /// <summary>Fits the sprite into the rectangle without stretching it.</summary>
    [Data] public bool KeepAspect { get; set; }

    /// <summary>Shown share of a filled image.</summary>
    [Data] public float FillAmount { get => FillLike is { } other ? other.FillAmount : field; set => field = Math.Clamp(value, 0, 1); } = 1;
    /// <summary>Another image whose share this one always has, as the light on a bar.</summary>
    [Data] public Image? FillLike { get; set; }
    [Data] public FillWay FillWay { get; set; }
    /// <summary>Lines: 0 begins left or below, 1 at the other end. Arcs: the corner or side, from below left or below on, clockwise.</summary>
    [Data] public int FillOrigin { get; set; }
    [Data] public bool Clockwise { get; set; } = true;
    /// <summary>Width of a ring that fills its box; the shown arc then has round ends.</summary>
    [Data] public float Ring { get; set; }

    public override Asset? Picture { get => Sprite; set => Sprite = value as Sprite; }
    public override float Fill { get => FillAmount; set => FillAmount = value; }

    /// <summary>Gives the rectangle the sprite's own size.</summary>
    public void SetNativeSize()
    {
        if (Sprite is { } sprite)
            RectTransform.SetSize(sprite.Size.X, sprite.Size.Y);
    }

    protected override void Paint(Painter painter, Colour colour)
    {
        var area = RectTransform.Rect;
        // The margins may be larger than the area, as on the light of an empty bar.
        if (area.Width <= 0 || area.Height <= 0) return;
        if (Sprite is not { } sprite)
        {
            painter.Box(Type == ImageType.Filled ? Part(area) : area, colour);
            return;
        }
        if (KeepAspect && Type != ImageType.Sliced)
            area = Within(area, sprite);
        if (Type == ImageType.Filled && FillAmount < 1)
            painter.Filled(sprite, area, FillAmount, FillWay, FillOrigin, Clockwise, colour, Material, Ring);
        else if (Type == ImageType.Sliced)
            painter.Sliced(sprite, area, colour, Material);
        else
            painter.Sprite(sprite, area, colour, Material);
    }

    Rect Part(Rect all)
    {
        var (width, height) = FillWay == FillWay.Vertical ? (all.Width, all.Height * FillAmount) : (all.Width * FillAmount, all.Height);
        return FillOrigin == 0 ? new(all.X, all.Y, width, height) : new(all.X + all.Width - width, all.Y + all.Height - height, width, height);
    }

    Rect Within(Rect area, Sprite sprite)
    {
        var size = sprite.Size;
        if (size.X <= 0 || size.Y <= 0)
            return area;
        var scale = Math.Min(area.Width / size.X, area.Height / size.Y);
        var spare = area.Size - size * scale;
        // The spare room is shared out as the pivot says, so a picture with its pivot at the feet stays on the ground.
        var pivot = RectTransform.Pivot;
        return new(area.X + spare.X * pivot.X, area.Y + spare.Y * pivot.Y, size.X * scale, size.Y * scale);
    }
}
