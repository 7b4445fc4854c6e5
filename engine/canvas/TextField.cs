using System.Numerics;
using Engine.Core;
using Engine.Drawing;

namespace Engine.Controls;

/// <summary>Takes what is typed while it has the focus, which a press gives and a press elsewhere takes away.</summary>
public class TextField : Selectable, IPotentialDrag, IDrag, IScroll
{
    const char Dot = '\u2022';

    string text = "";
    int caret, mark;
    double since;
    // How far the label is moved from its authored place.
    Vector2 shift;
    bool caretMoved;
    Caret? drawn;

    /// <summary>Shows the text. If it wraps, Enter begins a new line; else it ends the typing.</summary>
    [Data] public Label? Label { get; set; }
    /// <summary>Seen while the field is empty.</summary>
    [Data] public Graphic? Hint { get; set; }
    /// <summary>Greatest number of characters; 0 is no limit.</summary>
    [Data] public int Limit { get; set; }
    /// <summary>Shows a dot for each character, and lets nobody copy them.</summary>
    [Data] public bool Hidden { get; set { if (field == value) return; field = value; Show(); } }
    [Data] public Colour SelectionColour { get; set; } = new(0.57f, 0.46f, 0.96f, 0.35f);

    /// <summary>Asked for each character with the text and its place there: gives what is written instead, or '\0'.</summary>
    public Func<string, int, char, char>? Check { get; set; }

    public event Action<string>? Changed;

    public static TextField? Focused { get; private set; }

    [Data]
    public string Text
    {
        get => text;
        set
        {
            value ??= "";
            if (text == value) return;
            text = value;
            Place(caret, mark);
            Show();
            if (shift != Vector2.Zero) Follow();
            if (IsAwake) Changed.Raise(text);
        }
    }

    /// <summary>Number of characters before the caret.</summary>
    public int CaretPosition { get => caret; set => Place(value, value); }

    protected override bool IsSelected => ReferenceEquals(Focused, this);

    public static void Focus(TextField? field)
    {
        if (ReferenceEquals(Focused, field)) return;
        var before = Focused;
        Focused = field;
        before?.Refresh();
        field?.Refresh();
        field?.Begin();
    }

    void Begin()
    {
        since = Clock.RealNow;
        if (drawn is not null || Label is null) return;
        drawn = new SceneObject("Caret", Label.Object) { Layer = Label.Object.Layer }.Add<Caret>();
        drawn.Field = this;
        drawn.TakesInput = false;
        (drawn.RectTransform.AnchorMin, drawn.RectTransform.AnchorMax) = (Vector2.Zero, Vector2.One);
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (!IsInteractable) return;
        Focus(this);
        if (Label is { } label) CaretPosition = label.CharacterAt(Canvas.ToLocal(label.RectTransform, e.Position));
    }

    public void OnPotentialDrag(PointerEvent e) { }

    public void OnDrag(PointerEvent e)
    {
        if (Label is { } label && IsSelected) Place(label.CharacterAt(Canvas.ToLocal(label.RectTransform, e.Position)), mark);
    }

    internal static void Step()
    {
        if (Focused is not { } field) return;
        if (!field.IsActive || !field.IsInteractable) Focus(null);
        else field.Edit();
        if (field.caretMoved) field.Follow();
    }

    void Edit()
    {
        var strokes = Input.Strokes;
        for (var i = 0; i < strokes.Count && Focused == this; i++)
        {
            if (strokes[i].Key is { } key) Press(key);
            foreach (var c in strokes[i].Text) Write(c);
        }
        if (!Input.CancelPressed) return;
        // Escape leaves the field first, and only then the panel around it.
        Input.CancelPressed = false;
        Focus(null);
    }

    void Press(Key key)
    {
        switch (key)
        {
            case Key.Left: CaretPosition = caret != mark ? Math.Min(caret, mark) : Before(caret); break;
            case Key.Right: CaretPosition = caret != mark ? Math.Max(caret, mark) : After(caret); break;
            case Key.Up or Key.Down when Label is { Wrap: true } label:
                var place = label.PlaceOf(caret);
                CaretPosition = label.CharacterAt(new(place.X, place.Y + place.Height * (key == Key.Up ? 1.5f : -0.5f)));
                break;
            case Key.Home: CaretPosition = 0; break;
            case Key.End: CaretPosition = text.Length; break;
            case Key.SelectAll: Place(text.Length, 0); break;
            case Key.Backspace: Cut(caret != mark ? mark : Before(caret)); break;
            case Key.Delete: Cut(caret != mark ? mark : After(caret)); break;
            case Key.Enter when Label is { Wrap: true }: Write('\n'); break;
            case Key.Enter: Focus(null); break;
            case Key.Tab: GoOn(); break;
            case Key.Paste: foreach (var c in App.Clipboard) Write(c); break;
            case Key.Copy or Key.Cut when caret != mark && !Hidden:
                App.Clipboard = text[Math.Min(caret, mark)..Math.Max(caret, mark)];
                if (key == Key.Cut) Cut(mark);
                break;
        }
    }

    /// <summary>To the form's next field, and from the last one to the first.</summary>
    void GoOn()
    {
        var form = Array.FindAll(Object.Parent?.InChildren<TextField>() ?? [], field => field.IsActive && field.IsInteractable);
        if (form.Length < 2) return;
        var next = form[(Array.IndexOf(form, this) + 1) % form.Length];
        Focus(next);
        next.CaretPosition = next.text.Length;
    }

    void Write(char c)
    {
        if (c == '\n' && Label is not { Wrap: true } || c != '\n' && char.IsControl(c)) return;
        var at = Math.Min(caret, mark);
        var rest = text.Remove(at, Math.Abs(caret - mark));
        if (Check is { } check) c = check(rest, at, c);
        // Of a character written as two, either both find room or none.
        if (char.IsLowSurrogate(c) && (at == 0 || !char.IsHighSurrogate(rest[at - 1]))) return;
        if (c == '\0' || Limit > 0 && rest.Length + (char.IsHighSurrogate(c) ? 2 : 1) > Limit) return;
        caret = mark = at + 1;
        Text = rest.Insert(at, c.ToString());
    }

    /// <summary>Takes away what stands between the caret and another place.</summary>
    void Cut(int other)
    {
        var (from, to) = (Math.Min(caret, other), Math.Max(caret, other));
        caret = mark = from;
        Text = text.Remove(from, to - from);
    }

    // Some characters are written as two.
    int Before(int at) => Math.Max(0, at > 1 && char.IsLowSurrogate(text[at - 1]) ? at - 2 : at - 1);
    int After(int at) => Math.Min(text.Length, at < text.Length && char.IsHighSurrogate(text[at]) ? at + 2 : at + 1);

    void Place(int caret, int mark)
    {
        (this.caret, this.mark) = (Math.Clamp(caret, 0, text.Length), Math.Clamp(mark, 0, text.Length));
        since = Clock.RealNow;
        caretMoved = true;
    }

    /// <summary>Moves a text that is larger than the field, so that the caret stays in sight.</summary>
    void Follow()
    {
        caretMoved = false;
        if (Label is not { } label) return;
        var window = label.RectTransform.Rect;
        var at = label.PlaceOf(caret);
        MoveText(label, Vector2.Min(Vector2.Max(shift, window.Min - at.Min), window.Max - at.Max));
    }

    /// <summary>Moves a text of one line sideways, any other up and down; never so far that room is left empty.</summary>
    void MoveText(Label label, Vector2 to)
    {
        var window = label.RectTransform.Rect;
        var (first, last) = (label.PlaceOf(0), label.PlaceOf(text.Length));
        to = label.Wrap
            ? new(0, Math.Clamp(to.Y, Math.Min(0, window.Max.Y - first.Max.Y), Math.Max(0, window.Y - last.Y)))
            : new(Math.Clamp(to.X, Math.Min(0, window.Max.X - last.X), Math.Max(0, window.X - first.X)), 0);
        label.RectTransform.AnchoredPosition += to - shift;
        shift = to;
    }

    public void OnScroll(PointerEvent e)
    {
        var before = shift;
        if (Label is { Wrap: true } label) MoveText(label, shift - new Vector2(0, e.ScrollDelta.Y * 2 * label.Size));
        // At the end of the text, the list around the field takes over.
        if (shift == before) Pointer.HandUp<IScroll>(Object.Parent, e);
    }

    void Show()
    {
        if (Hint is { } hint) hint.On = text.Length == 0;
        if (Label is not { } label) return;
        label.Tags = false;
        label.Text = Hidden ? new(Dot, text.Length) : text;
    }

    protected override void HandleEnable()
    {
        base.HandleEnable();
        Show();
    }

    protected override void HandleDisable()
    {
        base.HandleDisable();
        if (IsSelected) Focus(null);
    }

    /// <summary>Draws the place of the next character, and what is selected.</summary>
    sealed class Caret : Graphic
    {
        internal TextField? Field;

        /// <summary>Without limits: the caret moves with the label, whose rectangle may have left the field.</summary>
        protected override Rect Bounds => new(-1e9f, -1e9f, 2e9f, 2e9f);

        protected override void Paint(Painter painter, Colour colour)
        {
            if (Field is not { IsSelected: true, Label: { } label }) return;
            var now = label.PlaceOf(Field.caret);
            if ((Clock.RealNow - Field.since) % 1 < 0.6) painter.Box(now with { X = now.X - 1.5f, Width = 3 }, label.Colour.WithAlpha(colour.A));
            if (Field.caret == Field.mark) return;
            var mark = label.PlaceOf(Field.mark);
            var (first, last) = Field.mark < Field.caret ? (mark, now) : (now, mark);
            if (first.Y == last.Y) painter.Box(first with { Width = last.X - first.X }, Field.SelectionColour);
            else
            {
                // From the first line's end over whole lines to the last one's beginning.
                var rect = RectTransform.Rect;
                painter.Box(first with { Width = rect.Max.X - first.X }, Field.SelectionColour);
                if (first.Y - last.Max.Y > 1) painter.Box(new(rect.X, last.Max.Y, rect.Width, first.Y - last.Max.Y), Field.SelectionColour);
                painter.Box(new(rect.X, last.Y, last.X - rect.X, last.Height), Field.SelectionColour);
            }
        }
    }
}
