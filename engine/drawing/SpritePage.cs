using SkiaSharp;

namespace Engine.Drawing;

/// <summary>A large image on the graphics card that holds many sprites: those of one page are drawn in one go.</summary>
/// <remarks>Measured on software GL: 800 sprites from 40 images take 17 ms, from one image 2.5 ms.</remarks>
sealed class SpritePage
{
    const int Side = 2048;
    /// <summary>Larger ones get an image of their own.</summary>
    internal const int Largest = 640;
    const int Gap = 2;

    static readonly List<SpritePage> pages = [];
    static readonly SKPaint replace = new() { BlendMode = SKBlendMode.Src };

    sealed class Shelf(int top, int height)
    {
        internal readonly int Top = top, Height = height;
        internal readonly List<SKRectI> Free = [];
        internal int End;

        /// <summary>Frees a place together with its free neighbours: else places would only ever get narrower.</summary>
        internal void Join(SKRectI place)
        {
            for (var i = Free.Count - 1; i >= 0; i--)
                if (Free[i].Right == place.Left || Free[i].Left == place.Right)
                {
                    place = SKRectI.Union(place, Free[i]);
                    Free.RemoveAt(i);
                }
            Free.Add(place);
        }
    }

    readonly SKSurface surface;
    readonly List<Shelf> shelves = [];
    SKImage? image;
    int used, bottom;
    // The surroundings of the place that was taken last. The picture there before may have been larger, and would shine in from the side.
    SKRectI worn;

    SpritePage(SKSurface surface) => this.surface = surface;

    internal SKImage Image => image ??= surface.Snapshot();

    /// <summary>Copies an image to a page. Null when the card has no room.</summary>
    internal static (SpritePage Page, SKRectI Place)? Add(SKImage picture)
    {
        var (w, h) = (picture.Width + Gap, picture.Height + Gap);
        foreach (var page in pages)
            if (page.Take(w, h) is { } place)
                return (page, page.Fill(place, picture));
        if (GraphicsCard.Surface(Side, Side) is not { } fresh) return null;
        fresh.Canvas.Clear(SKColors.Transparent);
        var last = new SpritePage(fresh);
        pages.Add(last);
        return (last, last.Fill(last.Take(w, h)!.Value, picture));
    }

    SKRectI Fill(SKRectI place, SKImage picture)
    {
        // While the snapshot lives, the first stroke would copy the whole page.
        SpriteBatch.Free(image);
        image = null;
        var canvas = surface.Canvas;
        canvas.Save();
        canvas.ClipRect(worn);
        canvas.Clear(SKColors.Transparent);
        canvas.DrawImage(picture, place.Left + Gap / 2, place.Top + Gap / 2, new SKSamplingOptions(SKFilterMode.Nearest), replace);
        canvas.Restore();
        return SKRectI.Create(place.Left + Gap / 2, place.Top + Gap / 2, picture.Width, picture.Height);
    }

    SKRectI? Take(int width, int height)
    {
        foreach (var shelf in shelves)
        {
            if (shelf.Height < height || shelf.Height > height * 3 / 2 + 8) continue;
            for (var i = 0; i < shelf.Free.Count; i++)
                if (shelf.Free[i] is var free && free.Width >= width)
                {
                    if (free.Width == width) shelf.Free.RemoveAt(i);
                    else shelf.Free[i] = new(free.Left + width, free.Top, free.Right, free.Bottom);
                    worn = new(free.Left, shelf.Top, free.Right, shelf.Top + shelf.Height);
                    used++;
                    return SKRectI.Create(free.Left, shelf.Top, width, height);
                }
            if (shelf.End + width > Side) continue;
            shelf.End += width;
            used++;
            return worn = SKRectI.Create(shelf.End - width, shelf.Top, width, height);
        }
        var tall = (height + 7) / 8 * 8;
        if (bottom + tall > Side) return null;
        shelves.Add(new Shelf(bottom, tall) { End = width });
        bottom += tall;
        used++;
        return worn = SKRectI.Create(0, bottom - tall, width, height);
    }

    internal void Free(SKRectI place)
    {
        place.Inflate(Gap / 2, Gap / 2);
        if (--used == 0)
        {
            SpriteBatch.Free(image);
            surface.Dispose();
            pages.Remove(this);
        }
        else shelves.Find(s => s.Top == place.Top)?.Join(place);
    }

    /// <summary>How many the card holds now.</summary>
    internal static int Count => pages.Count;

    internal static void DropAll()
    {
        foreach (var page in pages)
        {
            page.image?.Dispose();
            page.surface.Dispose();
        }
        pages.Clear();
    }
}
