using System.Globalization;
using System.Numerics;
using System.Text;
using Engine.Core;
using Engine.Drawing;
using SkiaSharp;

namespace Engine.Controls;

/// <summary>How a text is written, before its tags say otherwise.</summary>
readonly record struct TextStyle(FontSet Fonts, float Size, bool Bold, bool Italic, bool EvenDigits, bool Tags, float LetterSpacing, float LineSpacing);

/// <summary>A text that is shaped once, then wrapped, measured and drawn at any size.</summary>
/// <remarks>All inner lengths are shares of the text's size, so another size needs no new shaping.</remarks>
sealed class TextBlock
{
    /// <summary>A stretch in one font, size and colour, or one sprite.</summary>
    struct Piece
    {
        public Font? Font;
        public float Scale;
        public bool Bold, Italic;
        public Colour? Colour;
        public Sprite? Sprite;
    }

    struct Glyph
    {
        public ushort Id;
        public int Piece, Char;
        public float Advance, X, Y;
    }

    struct Line
    {
        public int From, To, Char;
        public float Width, Top, Scale;
    }

    /// <summary>The letters of one colour; null stands for the label's.</summary>
    internal readonly record struct Ink(Colour? Colour, SKTextBlob? Text);
    internal readonly record struct Icon(Sprite Sprite, Rect Area);

    const float Slant = -0.22f;
    static readonly SKTextBlobBuilder blobs = new();
    static readonly List<Colour> colours = [];
    static readonly List<float> sizes = [];
    static ushort[] ids = new ushort[64];
    static SKPoint[] points = new SKPoint[64];

    char[] chars = [];
    Glyph[] glyphs = [];
    int length, count;
    readonly List<Piece> pieces = [];
    // The letter at which each piece begins, until the pieces are shaped.
    readonly List<int> starts = [];
    readonly List<Line> lines = [];
    TextStyle style;
    int bold, italic;
    bool brokeWord;
    // Words that end behind a hyphen and go on below.
    int parted;

    internal List<Ink> Inks { get; } = [];
    internal List<Icon> Icons { get; } = [];
    /// <summary>Size of the text as it was last wrapped, in shares of the font's size.</summary>
    internal Vector2 Extent { get; private set; }

    internal void Shape(ReadOnlySpan<char> text, in TextStyle style)
    {
        this.style = style;
        Parse(text);
        Shape();
    }

    void Parse(ReadOnlySpan<char> text)
    {
        if (chars.Length < text.Length) chars = new char[Math.Max(16, text.Length * 3 / 2)];
        pieces.Clear();
        colours.Clear();
        sizes.Clear();
        length = 0;
        bold = style.Bold ? 1 : 0;
        italic = style.Italic ? 1 : 0;
        starts.Clear();
        Begin();
        for (var i = 0; i < text.Length; i++)
            if (style.Tags && text[i] == '<' && text[(i + 1)..] is var rest && rest.IndexOfAny('<', '>') is >= 0 and var end && rest[end] == '>' && Tag(rest[..end]))
                i += end + 1;
            else if (text[i] != '\r') chars[length++] = text[i];
        // What players write stays as they wrote it.
        if (style.Tags) SetTimesSigns();
    }

    /// <summary>An x that begins an amount, as in "x2" and "x 100", is written with the sign that it stands for, close to its number.</summary>
    void SetTimesSigns()
    {
        for (var (at, next) = (0, 0); (next = chars.AsSpan(at, length - at).IndexOfAny('x', 'X', '×')) >= 0; at++)
        {
            at += next;
            var text = chars.AsSpan(0, length);
            var isApart = text[(at + 1)..] is [' ', ..];
            if (text[(at + (isApart ? 2 : 1))..] is not [>= '0' and <= '9', ..] || at > 0 && char.IsLetterOrDigit(text[at - 1])) continue;
            text[at] = '×';
            // Between two numbers it keeps its spaces.
            if (!isApart || text[..at].TrimEnd() is [.., >= '0' and <= '9']) continue;
            text[(at + 2)..].CopyTo(text[(at + 1)..]);
            length--;
            for (var i = 0; i < starts.Count; i++)
                if (starts[i] > at + 1) starts[i]--;
        }
    }

    void Begin(Sprite? sprite = null)
    {
        starts.Add(length);
        pieces.Add(new()
        {
            Scale = sizes.Count > 0 ? sizes[^1] / style.Size : 1,
            Bold = bold > 0,
            Italic = italic > 0,
            Colour = colours.Count > 0 ? colours[^1] : null,
            Sprite = sprite,
        });
    }

    /// <summary>Carries a tag out. False for what is no tag, and stays in the text.</summary>
    bool Tag(ReadOnlySpan<char> tag)
    {
        switch (tag)
        {
            case "b": bold++; break;
            case "/b": bold = Math.Max(0, bold - 1); break;
            case "i": italic++; break;
            case "/i": italic = Math.Max(0, italic - 1); break;
            case "/color": if (colours.Count > 0) colours.RemoveAt(colours.Count - 1); break;
            case "/size": if (sizes.Count > 0) sizes.RemoveAt(sizes.Count - 1); break;
            default:
                if (tag.StartsWith("color=") && Colour.TryParse(tag[6..], out var colour)) colours.Add(colour);
                else if (tag.StartsWith("size=") && float.TryParse(tag[5..], CultureInfo.InvariantCulture, out var size) && size > 0) sizes.Add(size);
                else if (tag.StartsWith("sprite="))
                {
                    AddSprite(tag[7..].ToString());
                    return true;
                }
                else return false;
                break;
        }
        Begin();
        return true;
    }

    void AddSprite(string path)
    {
        if (Assets.Load<Sprite>(path) is not { } sprite)
        {
            Log.Warning($"A text names the sprite {path}, which does not exist.");
            return;
        }
        Begin(sprite);
        chars[length++] = '\uFFFC';
        Begin();
    }

    void Shape()
    {
        count = 0;
        if (glyphs.Length < length) glyphs = new Glyph[Math.Max(16, length * 3 / 2)];
        var text = chars.AsSpan(0, length);
        var written = starts.Count;
        for (var p = 0; p < written; p++)
        {
            var (from, to) = (starts[p], p + 1 < written ? starts[p + 1] : length);
            if (pieces[p].Sprite is { } sprite)
            {
                var advance = style.Fonts.lineHeight * pieces[p].Scale * sprite.Size.X / Math.Max(1, sprite.Size.Y);
                Add(new() { Piece = p, Char = from, Advance = advance });
                continue;
            }
            while (from < to)
            {
                if (text[from] == '\n')
                {
                    Add(new() { Piece = p, Char = from++ });
                    continue;
                }
                var font = FontAt(text, from, pieces[p].Bold, out var end);
                while (end < to && text[end] != '\n' && (Continues(text, end) || FontAt(text, end, pieces[p].Bold, out _) == font))
                    end += char.IsHighSurrogate(text[end]) && end + 1 < to ? 2 : 1;
                if (font is not null) Shape(font, p, from, end - from);
                from = end;
            }
        }
    }

    // Joiners and variation marks belong to the letter before them.
    static bool Continues(ReadOnlySpan<char> text, int at) =>
        char.GetUnicodeCategory(text[at]) is UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark or UnicodeCategory.Format;

    Font? FontAt(ReadOnlySpan<char> text, int at, bool heavy, out int next)
    {
        Rune.DecodeFromUtf16(text[at..], out var rune, out var used);
        next = at + used;
        return style.Fonts.For(rune.Value, heavy);
    }

    void Shape(Font font, int piece, int start, int length)
    {
        var style = pieces[piece];
        if (style.Font is null) pieces[piece] = style with { Font = font };
        else if (style.Font != font)
        {
            // The letters need another font than the piece: they get a new piece, the same but for the font.
            piece = pieces.Count;
            pieces.Add(style with { Font = font });
        }
        font.Shape(chars.AsSpan(0, this.length), start, length, this.style.EvenDigits, out var infos, out var places);
        var scale = style.Scale / Font.Em;
        var gap = this.style.LetterSpacing * style.Scale / 100;
        for (var i = 0; i < infos.Length; i++)
            Add(new()
            {
                Id = (ushort)infos[i].Codepoint,
                Piece = piece,
                Char = (int)infos[i].Cluster,
                Advance = places[i].XAdvance * scale + (places[i].XAdvance == 0 ? 0 : gap),
                X = places[i].XOffset * scale,
                Y = places[i].YOffset * scale,
            });
    }

    void Add(in Glyph glyph)
    {
        if (count == glyphs.Length) Array.Resize(ref glyphs, Math.Max(16, count * 2));
        glyphs[count++] = glyph;
    }

    /// <summary>Breaks the text into lines no wider than that, in shares of the size.</summary>
    internal Vector2 Wrap(float width)
    {
        lines.Clear();
        brokeWord = false;
        parted = 0;
        var start = 0;
        var firstChar = 0;
        // The end of the line so far, and that of its last visible letter.
        var x = 0f;
        var inked = 0f;
        // The last glyph before which the line may break, with the same two ends there.
        var (breakAt, breakX, breakInked) = (0, 0f, 0f);
        // The same behind a hyphen, for a word that no line can hold.
        var (partAt, partX, partInked) = (0, 0f, 0f);
        for (var i = 0; i < count; i++)
        {
            ref var glyph = ref glyphs[i];
            var letter = chars[glyph.Char];
            if (letter == '\n')
            {
                Close(start, i, firstChar, inked);
                start = i + 1;
                firstChar = glyph.Char + 1;
                x = inked = 0;
                breakAt = 0;
                continue;
            }
            var blank = letter is ' ' or '\t' or '\u200B';
            while (!blank && x + glyph.Advance > width + 0.001f && i > start)
            {
                if (breakAt <= start && partAt > start)
                {
                    parted++;
                    (breakAt, breakX, breakInked) = (partAt, partX, partInked);
                }
                else if (breakAt <= start)
                {
                    brokeWord = true;
                    (breakAt, breakX, breakInked) = (i, x, inked);
                }
                Close(start, breakAt, firstChar, breakInked);
                start = breakAt;
                firstChar = glyphs[breakAt].Char;
                x -= breakX;
                inked = Math.Max(0, inked - breakX);
                partX -= breakX;
                partInked -= breakX;
            }
            x += glyph.Advance;
            if (!blank) inked = x;
            if (blank) (breakAt, breakX, breakInked) = (i + 1, x, inked);
            else if (letter == '-' && i > 0 && char.IsLetter(chars[glyphs[i - 1].Char])) (partAt, partX, partInked) = (i + 1, x, inked);
        }
        Close(start, count, firstChar, inked);

        var widest = 0f;
        var height = 0f;
        for (var i = 0; i < lines.Count; i++)
        {
            var line = lines[i];
            line.Top = height;
            lines[i] = line;
            widest = Math.Max(widest, line.Width);
            height += line.Scale * style.Fonts.lineHeight + (i + 1 < lines.Count ? style.LineSpacing / 100 : 0);
        }
        return Extent = length == 0 ? Vector2.Zero : new(widest, height);
    }

    /// <summary>Wraps, and narrows the lines just enough that the last one is no lone short word, if that takes no further line.</summary>
    internal void WrapEvenly(float width)
    {
        Wrap(width);
        // Lines that somebody ended on purpose stay as they are.
        if (lines.Count == 1 || brokeWord || chars.AsSpan(0, length).Contains('\n') || !IsShort(lines[^1])) return;
        var (number, widest, least) = (lines.Count, Extent.X, parted);
        var narrowest = Search(0, widest, Wraps);
        if (Wraps(narrowest) && !IsShort(lines[^1]))
        {
            Wrap(Search(widest, narrowest, x => Wraps(x) && !IsShort(lines[^1])));
            if (!IsShort(lines[0])) return;
        }
        Wrap(width);

        bool Wraps(float narrower)
        {
            Wrap(narrower);
            return lines.Count == number && parted == least && !brokeWord;
        }
    }

    /// <summary>A word by itself looks lost on a line that a few would fill well enough.</summary>
    bool IsShort(in Line line)
    {
        var isOneWord = !chars.AsSpan(line.Char, glyphs[line.To - 1].Char - line.Char).ContainsAny(' ', '\u00A0');
        return line.Width < Extent.X * (isOneWord ? 0.6f : 1 / 3f);
    }

    void Close(int from, int to, int firstChar, float width)
    {
        var scale = 0f;
        for (var i = from; i < to; i++) scale = Math.Max(scale, pieces[glyphs[i].Piece].Scale);
        lines.Add(new() { From = from, To = to, Char = firstChar, Width = width, Scale = scale == 0 ? 1 : scale });
    }

    /// <summary>The greatest size up to that one at which the text fits, first squeezed together by up to a share.</summary>
    internal (float Size, float Squeeze) Fit(Vector2 room, bool wrap, float least, float greatest, float squeeze)
    {
        if (Fits(greatest, 0)) return (greatest, 0);
        if (squeeze > 0 && Fits(greatest, squeeze))
            return (greatest, Search(0, squeeze, s => Fits(greatest, s)));
        // Searched from the small end, so that what is found surely fits.
        return (least >= greatest ? greatest : Search(greatest, least, s => Fits(s, squeeze)), squeeze);

        bool Fits(float size, float squeeze)
        {
            var stretch = size * (1 - squeeze);
            var extent = Wrap(wrap ? room.X / stretch : float.PositiveInfinity);
            // The last line needs no gap below it.
            return !brokeWord && extent.X * stretch <= room.X + 0.01f && (extent.Y - Math.Max(0, style.Fonts.lineHeight - 1)) * size <= room.Y + 0.01f;
        }
    }

    static float Search(float bad, float good, Predicate<float> fits)
    {
        for (var i = 0; i < 8; i++)
        {
            var middle = (bad + good) / 2;
            if (fits(middle)) good = middle;
            else bad = middle;
        }
        return good;
    }

    /// <summary>Makes what is drawn from the present lines. Its origin is the block's top, at the side to which the lines lean.</summary>
    /// <param name="lean">0 is left, 1 is right.</param>
    internal void Build(float size, float squeeze, float lean)
    {
        Clear();
        if (ids.Length < count)
        {
            ids = new ushort[count * 2];
            points = new SKPoint[count * 2];
        }
        foreach (var line in lines) Place(line, size, size * (1 - squeeze), lean);
        // Nearly all texts have one colour; each further one takes a pass of its own.
        for (var p = 0; p < pieces.Count; p++)
            if (pieces[p].Font is not null && !IsWritten(pieces[p].Colour))
                Inks.Add(Write(pieces[p].Colour, size, squeeze));
    }

    bool IsWritten(Colour? colour)
    {
        foreach (var ink in Inks)
            if (ink.Colour == colour)
                return true;
        return false;
    }

    void Place(in Line line, float size, float stretch, float lean)
    {
        var x = -line.Width * lean * stretch;
        // Letters of any size stand on one base line; a sprite stands beside the middle of its letters.
        var baseline = line.Top + line.Scale * (style.Fonts.lineHeight / 2 + style.Fonts.baseline);
        for (var i = line.From; i < line.To; i++)
        {
            ref var glyph = ref glyphs[i];
            var piece = pieces[glyph.Piece];
            if (piece.Sprite is { } sprite)
            {
                var height = style.Fonts.lineHeight * piece.Scale * size;
                Icons.Add(new(sprite, new(x, (style.Fonts.baseline * piece.Scale - baseline) * size - height / 2, glyph.Advance * stretch, height)));
            }
            ids[i] = glyph.Id;
            points[i] = new(x + glyph.X * stretch, (baseline - glyph.Y) * size);
            x += glyph.Advance * stretch;
        }
    }

    Ink Write(Colour? colour, float size, float squeeze)
    {
        for (int from = 0, to; from < count; from = to)
        {
            for (to = from; to < count && glyphs[to].Piece == glyphs[from].Piece && chars[glyphs[to].Char] != '\n';) to++;
            if (to == from)
            {
                to++;
                continue;
            }
            var piece = pieces[glyphs[from].Piece];
            if (piece.Colour != colour || piece.Font is not { } font) continue;
            SetUp(font, piece, size, squeeze);
            blobs.AddPositionedRun(ids.AsSpan(from, to - from), font.Drawn, points.AsSpan(from, to - from));
        }
        return new(colour, blobs.Build());
    }

    /// <summary>Readies a font, which all texts share, for the letters of one piece.</summary>
    static void SetUp(Font font, in Piece piece, float size, float squeeze)
    {
        font.Drawn.Size = size * piece.Scale;
        font.Drawn.ScaleX = 1 - squeeze;
        font.Drawn.SkewX = piece.Italic ? Slant : 0;
    }

    /// <summary>The boxes that the letters and sprites of the last <see cref="Build"/> ink, from the same origin, y upwards.</summary>
    internal List<Rect> Letters(float size, float squeeze, float lean)
    {
        // The places are shared with all other texts.
        Icons.Clear();
        foreach (var line in lines) Place(line, size, size * (1 - squeeze), lean);
        var boxes = Icons.ConvertAll(icon => icon.Area);
        Span<SKRect> ink = stackalloc SKRect[1];
        foreach (var line in lines)
            for (var i = line.From; i < line.To; i++)
            {
                if (pieces[glyphs[i].Piece] is not { Font: { } font } piece) continue;
                SetUp(font, piece, size, squeeze);
                font.Drawn.GetGlyphWidths(ids.AsSpan(i, 1), [], ink);
                if (!ink[0].IsEmpty) boxes.Add(new(points[i].X + ink[0].Left, -points[i].Y - ink[0].Bottom, ink[0].Width, ink[0].Height));
            }
        return boxes;
    }

    /// <summary>Upper end and height of the caret before a character.</summary>
    internal (Vector2 Place, float Height) PlaceOf(int character, float lean)
    {
        var line = lines[Math.Max(0, lines.FindLastIndex(l => l.Char <= character))];
        var x = -line.Width * lean;
        for (var i = line.From; i < line.To && glyphs[i].Char < character; i++) x += glyphs[i].Advance;
        return (new(x, line.Top), line.Scale * style.Fonts.lineHeight);
    }

    internal int CharacterAt(Vector2 place, float lean)
    {
        var at = Math.Max(0, lines.FindLastIndex(l => l.Top <= place.Y));
        var x = -lines[at].Width * lean;
        for (var i = lines[at].From; i < lines[at].To; i++)
        {
            if (place.X < x + glyphs[i].Advance / 2) return glyphs[i].Char;
            x += glyphs[i].Advance;
        }
        // Before the blank or the break that ends the line.
        return at + 1 < lines.Count ? lines[at + 1].Char - 1 : length;
    }

    internal void Clear()
    {
        foreach (var ink in Inks) ink.Text?.Dispose();
        Inks.Clear();
        Icons.Clear();
    }
}
