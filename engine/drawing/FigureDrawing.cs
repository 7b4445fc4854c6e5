using System.Numerics;
using Engine.Core;
using Engine.Motion;

namespace Engine.Drawing;

/// <summary>Draws a figure's pose: first the contours of all parts, so that one outline surrounds it, then the parts.</summary>
sealed class FigureDrawing
{
    readonly Action<Painter> whole, parts;
    readonly float unit;
    KeptPicture? kept;
    Material? material;
    Colour colour;
    float alpha;
    Matrix4x4 place;
    Rect bounds;
    int measured = -1;
    bool appeared;

    /// <param name="unit">Length of the figure's unit, in units of its place.</param>
    internal FigureDrawing(Transform place, float unit)
    {
        this.unit = unit;
        Player = new(place, unit);
        Player.Dressed = Prepare;
        whole = Whole;
        parts = painter => Parts(painter, draws: true);
    }

    internal FigurePlayer Player { get; }

    /// <summary>The rectangle around all that the figure shows now, in units of its place.</summary>
    internal Rect Bounds
    {
        get
        {
            if (measured == Player.Version) return bounds;
            measured = Player.Version;
            var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
            for (var i = 0; i < Player.PartCount; i++)
                if (Player.Shows(i, out var picture, out var at, out _, out _) && picture is Sprite sprite)
                {
                    var area = (at * Player.Frame).Around(AreaOf(sprite));
                    (min, max) = (Vector2.Min(min, area.Min), Vector2.Max(max, area.Max));
                }
            return bounds = min.X <= max.X ? Rect.Between(min, max) : default;
        }
    }

    static Rect AreaOf(Sprite sprite)
    {
        var (size, corner) = (sprite.Size, -sprite.Size * sprite.Pivot);
        return new(corner.X, corner.Y, size.X, size.Y);
    }

    /// <summary>Lets workers begin with the pictures that the figure shows now, and then with all that its skin may show.</summary>
    void Prepare()
    {
        appeared = false;
        for (var i = 0; i < Player.PartCount; i++)
            if (Player.Shows(i, out var picture, out _, out _, out _)) Prepare(picture);
        Sprite.Later(() =>
        {
            foreach (var picture in Player.Pictures) Sprite.Later(() => Prepare(picture));
        });
    }

    static void Prepare(Asset picture)
    {
        if (picture is not Sprite { IsDestroyed: false, Layers: var layers } sprite) return;
        (layers?.Contour ?? sprite).Prepare();
        layers?.Art.Prepare();
    }

    /// <summary>Draws it at the painter's place.</summary>
    internal void Draw(Painter painter, Colour colour, Material? material)
    {
        this.colour = colour.WithAlpha(1);
        this.material = material;
        alpha = colour.A;
        place = painter.Place;
        var snaps = painter.Snaps;
        // Joints would open if each part sought whole pixels for itself.
        painter.Snaps = false;
        // A figure may come late, but never in pieces.
        var mayBeLate = Sprite.MayBeLate;
        appeared = appeared || !mayBeLate || !Lacks(painter);
        Sprite.MayBeLate = false;
        if (appeared) painter.Faded(colour.A, Bounds, whole);
        Sprite.MayBeLate = mayBeLate;
        painter.Place = place;
        painter.Snaps = snaps;
    }

    bool Lacks(Painter painter)
    {
        var missed = Sprite.Missed;
        Parts(painter, draws: false);
        return Sprite.Missed != missed;
    }

    /// <summary>Effects are measured in the figure's own units, wherever it stands.</summary>
    void Whole(Painter painter)
    {
        painter.Place = Matrix4x4.CreateScale(unit) * place;
        var area = Rect.Between(Bounds.Min / unit, Bounds.Max / unit);
        painter.Composed(material, area, ref kept, HashCode.Combine(Player.Version, colour), parts);
    }

    void Parts(Painter painter, bool draws)
    {
        painter.Snaps = false;
        for (var layer = 0; layer < 2; layer++)
            for (var i = 0; i < Player.PartCount; i++)
            {
                if (!Player.Shows(i, out var picture, out var at, out var tint, out var fill) || picture is not Sprite sprite) continue;
                if (sprite.Layers is { } layers) sprite = layer == 0 ? layers.Contour : layers.Art;
                else if (layer == 0) continue;
                painter.Place = new Matrix4x4(at * Player.Frame) * place;
                if (!draws) painter.AskFor(sprite, AreaOf(sprite), alpha);
                else if (fill < 1) painter.Filled(sprite, AreaOf(sprite), fill, FillWay.Vertical, 0, true, tint * colour);
                else painter.Sprite(sprite, AreaOf(sprite), tint * colour);
            }
        painter.Place = place;
    }
}
