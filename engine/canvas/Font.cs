using Engine.Core;
using HarfBuzzSharp;
using SkiaSharp;

namespace Engine.Controls;

/// <summary>A font file: shapes text and draws its letters.</summary>
public sealed class Font : Asset
{
    /// <summary>Units of a shape for a text of size 1.</summary>
    internal const int Em = 1000;

    static readonly Feature[] plain = [], evenDigits = [Feature.Parse("tnum")];
    static readonly HarfBuzzSharp.Buffer buffer = new();
    // Skia and HarfBuzz read from the same bytes for as long as the process lives, so a file that is read again gets no second copy.
    static readonly List<(SKData Bytes, SKTypeface Typeface, HarfBuzzSharp.Font Shaper)> faces = [];

    readonly HarfBuzzSharp.Font shaper;

    Font(SKTypeface typeface, HarfBuzzSharp.Font shaper)
    {
        this.shaper = shaper;
        // Without hinting every machine draws the same picture.
        Drawn = new SKFont(typeface, Em) { Subpixel = true, Hinting = SKFontHinting.None, Edging = SKFontEdging.Antialias, BaselineSnap = false };
    }

    /// <summary>Shared by all texts in this font, so each sets its size before it draws.</summary>
    internal SKFont Drawn { get; }

    [BeforeFirstScene(-100)]
    static void Register() => Assets.Register(".ttf", Read);

    internal static Font Read(AssetFile file)
    {
        using var stream = file.Open();
        using var copy = new MemoryStream(stream.CanSeek ? (int)stream.Length : 0);
        stream.CopyTo(copy);
        lock (faces)
        {
            var face = faces.Find(known => known.Bytes.AsSpan().SequenceEqual(copy.GetBuffer().AsSpan(0, (int)copy.Length)));
            if (face.Bytes is null) faces.Add(face = Open(SKData.CreateCopy(copy.GetBuffer(), (ulong)copy.Length)));
            return new Font(face.Typeface, face.Shaper);
        }
    }

    static (SKData, SKTypeface, HarfBuzzSharp.Font) Open(SKData bytes)
    {
        var typeface = SKTypeface.FromData(bytes) ?? throw new InvalidDataException("This is not a font.");
        var shaper = new HarfBuzzSharp.Font(new Face(new Blob(bytes.Data, (int)bytes.Size, MemoryMode.ReadOnly), 0));
        shaper.SetScale(Em, Em);
        shaper.SetFunctionsOpenType();
        return (bytes, typeface, shaper);
    }

    internal bool Has(int code) => Drawn.ContainsGlyph(code);

    /// <summary>Shapes a part of a text. The results hold until the next call; clusters count from the text's start.</summary>
    internal void Shape(ReadOnlySpan<char> text, int start, int length, bool even, out ReadOnlySpan<GlyphInfo> glyphs, out ReadOnlySpan<GlyphPosition> places)
    {
        buffer.ClearContents();
        buffer.AddUtf16(text, start, length);
        buffer.GuessSegmentProperties();
        shaper.Shape(buffer, even ? evenDigits : plain);
        glyphs = buffer.GetGlyphInfoSpan();
        places = buffer.GetGlyphPositionSpan();
    }
}
