using System.Numerics;
using Engine.Core;
using Engine.Drawing;

namespace Engine.Controls;

/// <summary>The corner, side or middle of its rectangle in which a text stands.</summary>
public enum TextAlign { TopLeft, Top, TopRight, Left, Centre, Right, BottomLeft, Bottom, BottomRight }

/// <summary>Shows a text, with tags for bold, italic, colour, size and sprites in the line.</summary>
public sealed class Label : Graphic, IMeasured, INeedsRoom
{
    static readonly TextBlock probe = new();

    readonly TextBlock block = new();
    char[] chars = [];
    int length;
    string? text = "";
    bool shaped, built;
    // The rectangle's size that the lines were made for, and how the text was fitted into it.
    Vector2 room;
    float size, squeeze;
    (float Width, float Height) preferred = (-1, -1);
    float preferredFor = -1;
    Action<Painter>? whole, letters;
    KeptPicture? kept;
    Colour painted;
    int version;

    /// <summary>A text lets presses through to the key that it stands on.</summary>
    public Label() => TakesInput = false;

    /// <summary>Comes for every label whose text changes.</summary>
    public static event Action<Label>? Changed;

    [Data]
    public string Text
    {
        get => text ??= new(chars, 0, length);
        set => Write(value ?? "", value ?? "");
    }

    /// <summary>Sets the text without making a string, for numbers that run.</summary>
    public void SetText(ReadOnlySpan<char> value) => Write(value, null);

    /// <summary>Null takes <see cref="FontSet.Default"/>.</summary>
    [Data] public FontSet? Font { get; set => Set(ref field, value); }
    [Data] public float Size { get; set => Set(ref field, value); } = 36;
    [Data] public bool Bold { get; set => Set(ref field, value); }
    [Data] public bool Italic { get; set => Set(ref field, value); }
    [Data] public TextAlign Align { get; set { if (field == value) return; field = value; built = false; } } = TextAlign.Centre;
    /// <summary>Breaks lines that are wider than the rectangle.</summary>
    [Data] public bool Wrap { get; set => Set(ref field, value); }
    /// <summary>Hundredths of the size, added to each letter.</summary>
    [Data] public float LetterSpacing { get; set => Set(ref field, value); }
    /// <summary>Hundredths of the size, added to each line but the last.</summary>
    [Data] public float LineSpacing { get; set => Set(ref field, value); }
    /// <summary>All digits are equally wide, so running numbers stand still.</summary>
    [Data] public bool EvenDigits { get; set => Set(ref field, value); }
    /// <summary>Whether tags work; switched off for what players write.</summary>
    [Data] public bool Tags { get; set => Set(ref field, value); } = true;

    /// <summary>Shrinks a text that would not fit, from <see cref="Size"/> down to <see cref="LeastSize"/>.</summary>
    [Data] public bool AutoSize { get; set => Set(ref field, value); }
    [Data] public float LeastSize { get; set => Set(ref field, value); } = 18;
    /// <summary>By so many percent letters may grow narrower before the text grows smaller.</summary>
    [Data] public float GreatestSqueeze { get; set => Set(ref field, value); }

    /// <summary>Width of the line around the letters, in shares of the size; half of it lies outside them.</summary>
    [Data] public float Contour { get; set; }
    [Data] public Colour ContourColour { get; set; } = new(0x24 / 255f, 0x18 / 255f, 0x3A / 255f);

    /// <summary>The size that automatic sizing chose.</summary>
    public float ShownSize { get { Build(); return size; } }

    /// <summary>The room that its lines take, as they are shown.</summary>
    public Vector2 ShownExtent { get { Build(); return block.Extent * size * new Vector2(1 - squeeze, 1); } }

    /// <summary>The local box that each letter and sprite inks, without the contour.</summary>
    public List<Rect> Letters()
    {
        Build();
        var start = Start;
        return block.Letters(size, squeeze, Lean).ConvertAll(box => box with { X = box.X + start.X, Y = box.Y + start.Y });
    }

    /// <summary>Width of the longest line when none is broken.</summary>
    public float PreferredWidth
    {
        get
        {
            if (preferred.Width < 0) preferred.Width = Shaped().Wrap(float.PositiveInfinity).X * Size;
            return preferred.Width;
        }
    }

    /// <summary>Height of the text in the width that the rectangle has.</summary>
    public float PreferredHeight
    {
        get
        {
            var width = Wrap ? RectTransform.Size.X : float.PositiveInfinity;
            if (preferred.Height >= 0 && preferredFor == width) return preferred.Height;
            preferredFor = width;
            return preferred.Height = Shaped().Wrap(width / Size).Y * Size;
        }
    }

    /// <summary>Size of a text written as this label writes, in lines no wider than the given width.</summary>
    public Vector2 Measure(string text, float width = float.PositiveInfinity)
    {
        probe.Shape(text, Style);
        return probe.Wrap(width / Size) * Size;
    }

    Extent IMeasured.Measure(int axis) => axis == 0 ? new(0, PreferredWidth) : new(0, PreferredHeight);

    TextStyle Style => new(Font ?? FontSet.Default, Math.Max(1, Size), Bold, Italic, EvenDigits, Tags, LetterSpacing, LineSpacing);

    void Write(ReadOnlySpan<char> value, string? whole)
    {
        if (value.SequenceEqual(chars.AsSpan(0, length))) return;
        if (chars.Length < value.Length) chars = new char[Math.Max(8, value.Length * 3 / 2)];
        value.CopyTo(chars);
        length = value.Length;
        text = whole;
        Refresh();
        Changed.Raise(this);
    }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Refresh();
    }

    void Refresh()
    {
        shaped = built = false;
        preferred = (-1, -1);
        Layout.Mark(Object);
    }

    TextBlock Shaped()
    {
        // The caller is about to wrap the text for a width of its own, so the lines to draw must be made anew.
        built = false;
        if (shaped) return block;
        shaped = true;
        block.Shape(chars.AsSpan(0, length), Style);
        return block;
    }

    /// <summary>Makes the lines for the present rectangle; as a rule they are there already.</summary>
    void Build()
    {
        var now = RectTransform.Size;
        // Only texts that wrap or shrink depend on the rectangle; all others just stand somewhere else in it.
        if (built && (room == now || !AutoSize && (!Wrap || room.X == now.X))) return;
        Shaped();
        room = now;
        (size, squeeze) = AutoSize ? block.Fit(room, Wrap, Math.Max(1, LeastSize), Size, GreatestSqueeze / 100) : (Size, 0);
        var width = Wrap ? room.X / (size * (1 - squeeze)) : float.PositiveInfinity;
        // What players write would jump about while it grows.
        if (Tags) block.WrapEvenly(width);
        else block.Wrap(width);
        block.Build(size, squeeze, Lean);
        built = true;
        version++;
    }

    /// <summary>The caret's place before a character: a local rectangle without any width.</summary>
    internal Rect PlaceOf(int character)
    {
        Build();
        var (place, height) = block.PlaceOf(character, Lean);
        // No text has no height, but its caret stands where the first letter will.
        if (block.Extent.Y == 0) place.Y -= height * ((int)Align / 3) / 2;
        return new(Start.X + place.X * size * (1 - squeeze), Start.Y - (place.Y + height) * size, 0, height * size);
    }

    /// <summary>The character before which a caret at this local point would stand.</summary>
    internal int CharacterAt(Vector2 point)
    {
        Build();
        return block.CharacterAt(new((point.X - Start.X) / (size * (1 - squeeze)), (Start.Y - point.Y) / size), Lean);
    }

    /// <summary>0 at the left, 1 at the right.</summary>
    float Lean => (int)Align % 3 / 2f;

    /// <summary>Upper end of the text's middle line, or of the side to which it leans.</summary>
    Vector2 Start
    {
        get
        {
            var rect = RectTransform.Rect;
            var spare = rect.Height - block.Extent.Y * size;
            return new(rect.X + rect.Width * Lean, rect.Y + rect.Height - spare * ((int)Align / 3) / 2f);
        }
    }

    protected override Rect Bounds
    {
        get
        {
            Build();
            var start = Start;
            var extent = block.Extent * size;
            // Letters may reach beyond their line, and the contour does.
            var edge = size * (0.3f + Contour / 2);
            return new(start.X - extent.X * Lean - edge, start.Y - extent.Y - edge, extent.X + 2 * edge, extent.Y + 2 * edge);
        }
    }

    protected override void Paint(Painter painter, Colour colour)
    {
        if (length == 0) return;
        painted = colour;
        if (Material is null && (Contour <= 0 || colour.A >= 1))
        {
            Write(painter);
            return;
        }
        // Fading, letter and contour must not shine through each other.
        painted = colour.WithAlpha(1);
        painter.Faded(colour.A, Bounds, whole ??= Compose);
    }

    void Compose(Painter painter)
    {
        if (Material is null) Write(painter);
        else painter.Composed(Material, Bounds, ref kept, HashCode.Combine(version, painted, Tint, Contour, ContourColour), letters ??= Write);
    }

    void Write(Painter painter)
    {
        var start = Start;
        var faded = new Colour(Tint.R, Tint.G, Tint.B, painted.A);
        if (Contour > 0)
            foreach (var ink in block.Inks)
                if (ink.Text is { } text) painter.Text(text, start, ContourColour * faded, Contour * size);
        foreach (var ink in block.Inks)
            if (ink.Text is { } text) painter.Text(text, start, ink.Colour is { } own ? own * faded : painted);
        foreach (var icon in block.Icons)
            painter.Sprite(icon.Sprite, icon.Area with { X = icon.Area.X + start.X, Y = icon.Area.Y + start.Y }, faded);
    }

    protected override void HandleDestroy() => block.Clear();
}
