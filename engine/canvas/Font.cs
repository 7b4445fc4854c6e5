using System.Runtime.InteropServices;
using Engine.Core;
using HarfBuzzSharp;
using SkiaSharp;

namespace Engine.Controls;

/// <summary>One font file: shapes text and draws its letters.</summary>
public sealed class Font : Asset
{
    /// <summary>Units of a shape for a text of size 1.</summary>
    internal const int Em = 1000;

    static readonly Feature[] plain = [], evenDigits = [Feature.Parse("tnum")];
    static readonly HarfBuzzSharp.Buffer buffer = new();

    readonly HarfBuzzSharp.Font shaper;

    Font(SKTypeface typeface, HarfBuzzSharp.Font shaper)
    {
        this.shaper = shaper;
        // Without hinting every machine draws the same picture.
        Drawn = new SKFont(typeface, Em) { Subpixel = true, Hinting = SKFontHinting.None, Edging = SKFontEdging.Antialias, BaselineSnap = false };
    }

    /// <summary>Whoever uses it sets the size first.</summary>
    internal SKFont Drawn { get; }

    [BeforeFirstScene(-100)]
    static void Register() => Assets.Register(".ttf", Read);

    internal static Font Read(AssetFile file)
    {
        using var stream = file.Open();
        using var copy = new MemoryStream();
        stream.CopyTo(copy);
        var bytes = copy.ToArray();
        var typeface = SKTypeface.FromData(SKData.CreateCopy(bytes)) ?? throw new InvalidDataException("This is not a font.");
        // HarfBuzz reads from these bytes as long as the font lives, which is as long as the program.
        var kept = GCHandle.Alloc(bytes, GCHandleType.Pinned);
        var face = new Face(new Blob(kept.AddrOfPinnedObject(), bytes.Length, MemoryMode.ReadOnly, kept.Free), 0);
        var shaper = new HarfBuzzSharp.Font(face);
        shaper.SetScale(Em, Em);
        shaper.SetFunctionsOpenType();
        return new Font(typeface, shaper);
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
