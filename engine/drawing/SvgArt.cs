using System.Globalization;
using System.Numerics;
using System.Xml;
using System.Xml.Linq;
using Engine.Core;
using SkiaSharp;
using Svg;
using Svg.Skia;

namespace Engine.Drawing;

/// <summary>The facts that a picture's root element tells of it.</summary>
sealed record SvgArt(Vector2 Size, Vector2 Pivot, Vector4 Border, float UnitsPerWorldUnit)
{
    /// <summary>Art without a measure of its own is as large in the world as on a canvas.</summary>
    internal const float CanvasUnits = 192;
    /// <summary>The SVG code calls itself for each step down.</summary>
    const int Deepest = 100;
    /// <summary>Ids of the groups that can be drawn alone.</summary>
    internal const string ContourLayer = "contour", ArtLayer = "art";
    /// <summary>Any graphics card takes an image of this size.</summary>
    const int MostPixels = 4096;

    /// <summary>Large pictures are drawn in parts of at least so many pixels.</summary>
    const int SmallestPart = 50_000, MostParts = 4;

    internal static readonly SvgArt None = new(Vector2.Zero, new(0.5f), Vector4.Zero, CanvasUnits);

    /// <summary>The greatest number of pixels a unit that the art ever gets.</summary>
    internal float Finest => MostPixels / Math.Max(Size.X, Size.Y);

    internal static SvgArt Read(AssetFile file)
    {
        using var content = ContentOf(file);
        return ReadyArt.FactsOf(HashOf(content)) ?? Read(content);
    }

    static MemoryStream ContentOf(AssetFile file)
    {
        using var stream = file.Open();
        var content = new MemoryStream(stream.CanSeek ? (int)stream.Length : 0);
        stream.CopyTo(content);
        content.Position = 0;
        return content;
    }

    static string HashOf(MemoryStream content) => ReadyArt.HashOf(content.GetBuffer().AsSpan(0, (int)content.Length));

    internal static SvgArt Read(BinaryReader facts) => new(Two(facts), Two(facts), new(Two(facts), facts.ReadSingle(), facts.ReadSingle()), facts.ReadSingle());

    static Vector2 Two(BinaryReader facts) => new(facts.ReadSingle(), facts.ReadSingle());

    internal void Write(BinaryWriter facts)
    {
        foreach (var fact in (ReadOnlySpan<float>)[Size.X, Size.Y, Pivot.X, Pivot.Y, Border.X, Border.Y, Border.Z, Border.W, UnitsPerWorldUnit]) facts.Write(fact);
    }

    internal static SvgArt Read(MemoryStream content)
    {
        using var reader = XmlReader.Create(content, new XmlReaderSettings { DtdProcessing = DtdProcessing.Ignore });
        reader.MoveToContent();
        Span<float> box = stackalloc float[4], border = stackalloc float[4], pivot = stackalloc float[2], units = stackalloc float[1];
        var size = Numbers(reader.GetAttribute("viewBox"), box) ? new Vector2(box[2], box[3])
            : new Vector2(Length(reader.GetAttribute("width")), Length(reader.GetAttribute("height")));
        Numbers(reader.GetAttribute("data-border"), border);
        return new(size,
            Numbers(reader.GetAttribute("data-pivot"), pivot) && size is { X: > 0, Y: > 0 }
                ? new((pivot[0] - box[0]) / size.X, 1 - (pivot[1] - box[1]) / size.Y) : new(0.5f),
            new(border), Numbers(reader.GetAttribute("data-units"), units) && units[0] > 0 ? units[0] : CanvasUnits);
    }

    static SvgArt() => (SvgDocument.DisableDtdProcessing, SvgDocument.ResolveExternalElements, SvgDocument.ResolveExternalImages, SvgDocument.ResolveExternalXmlEntites) =
        (true, ExternalType.None, ExternalType.None, ExternalType.None);

    static bool Numbers(string? text, Span<float> numbers)
    {
        if (text is null) return false;
        var i = 0;
        foreach (var part in text.AsSpan().SplitAny(' ', ',', '\t', '\n', '\r'))
        {
            if (text.AsSpan()[part].IsEmpty) continue;
            if (i == numbers.Length || !float.TryParse(text.AsSpan()[part], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i++]))
                return false;
        }
        return i == numbers.Length;
    }

    static float Length(string? text) =>
        float.TryParse(text.AsSpan().Trim().TrimEnd("px"), NumberStyles.Float, CultureInfo.InvariantCulture, out var length) ? length : 0;

    /// <summary>Whether a picture has both the group of its contour and that of its art.</summary>
    internal static bool HasLayers(AssetFile file)
    {
        using var content = ContentOf(file);
        return ReadyArt.HasLayers(HashOf(content)) ?? HasLayers(content);
    }

    internal static bool HasLayers(Stream content)
    {
        try
        {
            using var reader = XmlReader.Create(content, new XmlReaderSettings { DtdProcessing = DtdProcessing.Ignore });
            var found = 0;
            while (found < 2 && reader.Read())
                if (reader.NodeType == XmlNodeType.Element && reader.Name == "g" && reader.GetAttribute("id") is ContourLayer or ArtLayer)
                    found++;
            return found == 2;
        }
        catch (XmlException)
        {
            // The mistake is reported when the picture is drawn.
            return false;
        }
    }

    static bool warm;

    /// <summary>Draws something small on a worker. The first picture takes a hundred times as long as any other, and the start has better things to wait for.</summary>
    internal static void WarmUp()
    {
        if (warm) return;
        warm = true;
        ThreadPool.QueueUserWorkItem(static _ =>
        {
            using var svg = new SKSvg();
            using var picture = svg.FromSvg("""
                <svg xmlns="http://www.w3.org/2000/svg" width="8" height="8" viewBox="0 0 8 8">
                <defs><linearGradient id="a" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#FFF"/><stop offset="1" stop-color="#000" stop-opacity=".5"/></linearGradient>
                <radialGradient id="b"><stop offset="0" stop-color="#FFF"/></radialGradient><path id="c" d="M0 0h8v8z"/><clipPath id="d"><use href="#c"/></clipPath></defs>
                <g transform="translate(1 1)" opacity=".5"><rect width="8" height="8" rx="2" fill="url(#a)"/><circle r="3" fill="url(#b)"/><ellipse rx="3" ry="2"/>
                <g clip-path="url(#d)"><path d="M0 0C1 1 2 2 3 0A2 2 0 0 1 8 8q1 1 2 0z" stroke="#123456" stroke-width="2" stroke-linecap="round"/></g></g></svg>
                """);
            using var surface = SKSurface.Create(new SKImageInfo(8, 8));
            surface.Canvas.DrawPicture(picture);
        });
    }

    /// <summary>Turns the file into pixels. Safe on any thread.</summary>
    /// <param name="without">Id of a group that is left out.</param>
    /// <param name="keep">True when other runs will want the pixels in this size, too.</param>
    internal (SKImage Image, float Scale)? Draw(AssetFile file, float scale, string? without = null, bool keep = true)
    {
        if (Size.X <= 0 || Size.Y <= 0) return null;
        scale = Math.Min(scale, Finest);
        var info = new SKImageInfo(Pixels(Size.X * scale), Pixels(Size.Y * scale), SKImageInfo.PlatformColorType, SKAlphaType.Premul);
        try
        {
            using var content = ContentOf(file);
            var hash = HashOf(content);
            var kept = keep ? ArtCache.PathOf(hash, scale, without) : null;
            if (kept is not null && ArtCache.Read(kept, info) is { } known) return (known, scale);

            using var ready = ReadyArt.Find(hash, without);
            var image = ready is not null ? Draw(ready, info, scale) : Draw(content, without, info, scale);
            if (kept is not null && image is not null) ArtCache.Write(kept, image);
            return image is null ? null : (image, scale);
        }
        catch (Exception failure)
        {
            Log.Error($"{file.FullName} cannot be drawn: {failure.Message}");
            return null;
        }
    }

    /// <summary>Throws for a picture that would end the program, or have it fetch files from anywhere.</summary>
    static void Check(Stream content)
    {
        using var reader = XmlReader.Create(content);
        while (reader.Read())
        {
            if (reader.Depth > Deepest) throw new InvalidDataException("it is nested too deeply");
            while (reader.MoveToNextAttribute())
                if (reader.LocalName == "href" && !reader.Value.StartsWith('#')) throw new InvalidDataException($"it names another file, \"{reader.Value}\"");
        }
        content.Position = 0;
    }

    SKImage? Draw(MemoryStream content, string? without, SKImageInfo info, float scale)
    {
        using var svg = Parse(content, without);
        return svg.Picture is { } picture ? Draw(picture, info, scale) : null;
    }

    SKImage Draw(SKPicture picture, SKImageInfo info, float scale)
    {
        var whole = picture.CullRect;
        using var pixels = new SKBitmap(info);
        // Someone may be waiting for a picture of the whole screen, and other cores have nothing to do.
        var parts = Math.Clamp(info.Width * info.Height / SmallestPart, 1, MostParts);
        if (parts == 1) DrawPart(0);
        else Parallel.For(0, parts, DrawPart);
        pixels.SetImmutable();
        return SKImage.FromBitmap(pixels);

        void DrawPart(int part)
        {
            var (top, bottom) = (info.Height * part / parts, info.Height * (part + 1) / parts);
            using var surface = SKSurface.Create(info.WithSize(info.Width, bottom - top), pixels.GetPixels() + top * pixels.RowBytes, pixels.RowBytes);
            surface.Canvas.Clear();
            surface.Canvas.Translate(0, -top);
            surface.Canvas.Scale(Size.X * scale / whole.Width, Size.Y * scale / whole.Height);
            surface.Canvas.Translate(-whole.Left, -whole.Top);
            surface.Canvas.DrawPicture(picture);
        }
    }

    /// <summary>Works out what a file draws.</summary>
    /// <param name="without">Id of a group that is left out.</param>
    internal static SKSvg Parse(MemoryStream content, string? without)
    {
        content.Position = 0;
        var shown = without is null ? content : Without(content, without);
        Check(shown);
        var svg = new SKSvg();
        svg.Load(shown);
        return svg;
    }

    static MemoryStream Without(Stream content, string group)
    {
        var whole = XDocument.Load(content);
        whole.Descendants().FirstOrDefault(e => (string?)e.Attribute("id") == group)?.Remove();
        var rest = new MemoryStream();
        whole.Save(rest, SaveOptions.DisableFormatting);
        rest.Position = 0;
        return rest;
    }

    // Rounding errors must not add a row of pixels.
    static int Pixels(float length) => Math.Max(1, (int)MathF.Ceiling(length - 0.01f));
}
