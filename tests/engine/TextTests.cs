/*
 * Tests how Label measures, breaks, shrinks and shows its text, and how TextField moves a label
 * with its caret. New makes a label with real fonts at size 40, where a line is 52 high, and most
 * tests then change its box and read the layout back. PlaceOf tells lines apart by their height,
 * which falls from line to line. Only the tests of layouts and fields need frames; measuring works
 * at once.
 */
using Engine.Controls;
using Engine.Core;

namespace Tests;

public class TextTests : HostTest
{
    internal static readonly string Fonts = Path.Combine(Root(), "content", "fonts");
    readonly FontSet set = new()
    {
        regular = Read("Nunito_700Bold"), bold = Read("Nunito_800ExtraBold"), others = [Read("NotoSansSymbols2_400Regular")],
    };

    static string Root()
    {
        // Climbs to the folder with makedo.slnx, so the fonts are found wherever the tests were
        // built.
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "makedo.slnx"))) folder = Path.GetDirectoryName(folder)!;
        return folder;
    }

    static Font Read(string name) => Font.Read(new AssetFile(name, () => File.OpenRead(Path.Combine(Fonts, name + ".ttf"))));

    Label New(string text, float width = 400, float height = 100)
    {
        var label = new SceneObject("Label").Add<Label>();
        label.RectTransform.SetSize(width, height);
        (label.Font, label.Size, label.Text) = (set, 40, text);
        return label;
    }

    [Fact]
    public void The_preferred_height_is_that_of_the_wrapped_text()
    {
        var label = New("The kettle is on, the cat is asleep and nobody has seen the spanner.", 300);
        Assert.Equal(52, label.PreferredHeight, 0.1);
        var whole = label.PreferredWidth;

        label.Wrap = true;
        // The height must be a whole number of lines. Breaking at words wastes some room, so there
        // may be up to two more than the bare width asks for.
        var lines = label.PreferredHeight / 52;
        Assert.Equal(MathF.Round(lines), lines, 0.001f);
        Assert.True(lines >= whole / 300 && lines <= whole / 300 + 2);
        Assert.Equal(label.PreferredHeight, label.Measure(label.Text, 300).Y);
        // The preferred width is that of the unbroken text, whether or not the label wraps.
        Assert.Equal(whole, label.PreferredWidth);

        // One unit more than the text needs brings it back to a single line, and the low box of 10
        // does not press the preferred height down.
        label.RectTransform.SetSize(whole + 1, 10);
        Assert.Equal(52, label.PreferredHeight, 0.1);
    }

    [Theory]
    [InlineData("Until then the rooms are all yours.", true)]
    [InlineData("Open the Boiler Room", true)]
    [InlineData("Until then, Keeper:\nthe rooms are all yours.", false)]
    [InlineData("Incomprehensibilities end.", false)]
    [InlineData("Second-Hand Tea", false)]
    public void A_lone_last_word_gets_company_where_that_takes_no_further_line(string text, bool company)
    {
        var label = New(text);
        label.Wrap = true;
        var last = text[(text.LastIndexOf('\n') + 1)..];
        // The last paragraph lacks one unit to fit on a line, so without further care only its
        // last word would drop.
        label.RectTransform.SetSize(label.Measure(last).X - 1, 200);
        var height = label.ShownExtent.Y;
        var word = text.LastIndexOf(' ') + 1;
        // word - 2 is the last letter of the word before, as a space lies between them. Equal
        // heights mean that this word went down too.
        Assert.Equal(company, label.PlaceOf(word - 2).Y == label.PlaceOf(word).Y);
        // The company must not cost a line: what is shown is as high as the text prefers to be.
        Assert.Equal(label.PreferredHeight, height);
    }

    [Fact]
    public void A_word_is_parted_at_its_hyphen_only_where_no_line_can_hold_it()
    {
        var label = New("Nan kept it for sixty-one years");
        label.Wrap = true;
        // "sixty-" would still fit on the first line, yet the whole word moves down and starts at
        // 16.
        Assert.Equal([0, 16], Starts(label.Measure("Nan kept it for sixty-").X + 1));
        // Now no line can hold "sixty-one", so "one" starts a line of its own at 22, right after
        // the hyphen. The later lines are left out of the comparison.
        Assert.Equal([0, 4, 9, 16, 22], Starts(label.Measure("sixty-").X + 1)[..5]);

        // Gives the index of each letter that stands lower than the one before it, which is where
        // a line begins.
        int[] Starts(float width)
        {
            label.RectTransform.SetSize(width, 400);
            return [.. Enumerable.Range(0, label.Text.Length).Where(i => i == 0 || label.PlaceOf(i).Y < label.PlaceOf(i - 1).Y)];
        }
    }

    /// <summary>
    /// An x before an amount becomes × and moves up to its number. Between two numbers the spaces
    /// stay, and an x within a word or between digits without spaces is left alone.
    /// </summary>
    [Theory]
    [InlineData("x2", "×2")]
    [InlineData("Galley x 100", "Galley ×100")]
    [InlineData("× 100 <color=#ff8800>Nuts</color>", "×100 Nuts")]
    [InlineData("1080 x 1920", "1080 × 1920")]
    [InlineData("x5-10", "×5-10")]
    [InlineData("6x7 at the box 3", "6x7 at the box 3")]
    public void An_amount_has_the_sign_that_its_x_stands_for(string written, string shown)
    {
        // What players write is shown letter by letter.
        var (label, plain) = (New(written), New(shown));
        plain.Tags = false;
        Assert.Equal(plain.Letters(), label.Letters());
        // Only what is shown changes; Text keeps what was written.
        Assert.Equal(written, label.Text);
        label.Tags = false;
        // Without tags the x is shown as written, so both labels agree only in the row where
        // nothing was to change.
        Assert.Equal(written == shown, plain.Letters().SequenceEqual(label.Letters()));
    }

    // A text with tags, a plain one, and whether both are equally wide.
    [Theory]
    [InlineData("a <nobody> b<c", "a <nobody> b<c", true)]
    [InlineData("<color=#ff8800>warm</color> light", "warm light", true)]
    [InlineData("<b>bold</b>", "bold", false)]
    [InlineData("<size=80>big</size>", "big", false)]
    [InlineData("AVATAR To Wave", "A V A T A R   T o   W a v e", false)]
    [InlineData("one\ntwo and more", "two and more", true)]
    public void Tags_leave_no_trace_but_their_effect(string tagged, string plain, bool same)
    {
        var label = New("");
        var (a, b) = (label.Measure(tagged).X, label.Measure(plain).X);
        // A tag that is not known stays as text, and of several lines the widest counts: "one"
        // adds nothing to "two and more".
        Assert.Equal(same, Math.Abs(a - b) < 0.01);
        label.Tags = false;
        // With tags switched off their letters take up room, so each text with a closing tag gets
        // wider.
        Assert.Equal(tagged.Contains("</"), label.Measure(tagged).X > a + 1);
    }

    [Fact]
    public void Any_number_of_tags_is_read()
    {
        var label = New("");
        // Long texts add up small errors of rounding, hence the tolerance of 1.
        Assert.Equal(label.Measure(new('x', 40_000)).X, label.Measure(string.Concat(Enumerable.Repeat("<i>x</i>", 40_000))).X, 1f);
    }

    [Fact]
    public void Digits_are_even_when_asked_and_ticks_come_from_the_next_font()
    {
        var label = New("");
        label.Font = new() { regular = Read("Baloo2_800ExtraBold"), others = set.others };
        // This font is chosen because its 1 is narrower than its 8; with equal digits the next
        // assertion would prove nothing.
        Assert.NotEqual(label.Measure("1111").X, label.Measure("8888").X, 1f);
        label.EvenDigits = true;
        Assert.Equal(label.Measure("1111").X, label.Measure("8888").X, 0.01f);
        Assert.True(label.Measure("✔✗").X > 30);
    }

    [Fact]
    public void Automatic_sizing_squeezes_first_and_then_shrinks()
    {
        var label = New("Teaspoons", height: 60);
        var width = label.PreferredWidth;
        (label.AutoSize, label.GreatestSqueeze) = (true, 20);
        // There is room to spare here, and the size does not grow beyond the one that was set.
        Assert.Equal(40, label.ShownSize);
        label.RectTransform.SetSize(width * 0.85f, 60);
        // 15 percent are missing, less than the 20 that squeezing may take, so the size stays.
        Assert.Equal(40, label.ShownSize);
        label.RectTransform.SetSize(width * 0.4f, 60);
        // Squeezing gives 0.8 of the width and the size must do the rest: 40 * 0.4 / 0.8 = 20.
        Assert.Equal(20, label.ShownSize, 0.2f);
        label.RectTransform.SetSize(10, 60);
        // However narrow the box, the size stops at 18.
        Assert.Equal(18, label.ShownSize);
    }

    [Fact]
    public void Only_a_new_text_is_told_and_costs_anything()
    {
        var label = New("12.5K");
        List<string> told = [];
        void Tell(Label l) => told.Add(l.Text);
        Label.Changed += Tell;
        label.Text = "12.5K";
        label.SetText("12.6K");
        label.SetText("12.6K");
        // Changed is static, so a handler left behind would go on hearing the labels of other
        // tests.
        Label.Changed -= Tell;
        Assert.Equal(["12.6K"], told);

        // The first round still builds the text; only the second must need no memory.
        Assert.Equal(0, new[] { Steady(), Steady() }[1]);

        long Steady()
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < 100; i++)
            {
                // All of these set what is already there, which must neither build the layout
                // again nor allocate.
                label.SetText("12.6K");
                (label.Size, label.Font, label.Align) = (40, set, TextAlign.Centre);
                _ = (label.PreferredWidth, label.PreferredHeight, label.ShownSize);
            }
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
    }

    [Fact]
    public void A_text_gives_its_layout_the_height_it_needs()
    {
        var column = new SceneObject("Column");
        column.RectTransform.SetSize(300, 10);
        column.Add<LinearLayout>().Column = true;
        column.Add<SizeFitter>().Height = true;
        var label = New("one two three four five six seven eight nine ten");
        label.Object.SetParent(column);
        label.Wrap = true;
        // The layout is worked out in a frame; before it the column still has its height of 10.
        Host.Frame(Tick);
        var two = column.RectTransform.Size.Y;
        Assert.Equal(label.Measure(label.Text, 300).Y, two);
        label.Text = "one";
        Host.Frame(Tick);
        Assert.Equal((52, 52), (column.RectTransform.Size.Y, label.RectTransform.Size.Y));
    }

    [Theory]
    [InlineData(TextAlign.TopLeft)]
    [InlineData(TextAlign.Left)]
    [InlineData(TextAlign.BottomLeft)]
    public void The_caret_of_an_empty_field_stands_where_the_first_letter_will(TextAlign align)
    {
        var label = New("", height: 120);
        label.Align = align;
        // Taken while the text is empty and then compared with the place of a real letter, so the
        // caret does not jump when typing starts.
        var empty = label.PlaceOf(0);
        label.Text = "K";
        Assert.Equal(label.PlaceOf(0).Y, empty.Y, 0.01f);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_field_scrolls_to_its_caret_and_back(bool severalLines)
    {
        var label = New("", height: 120);
        (label.Wrap, label.Align) = (severalLines, TextAlign.TopLeft);
        var field = label.Object.Add<TextField>();
        field.Label = label;
        // Both are kept from before the focus, as scrolling moves the label itself.
        var (window, home) = (label.RectTransform.Rect, label.RectTransform.AnchoredPosition);
        TextField.Focus(field);

        Host.Devices.Type(string.Concat(Enumerable.Repeat("Keeper of the Second-Best Teaspoons. ", 20)));
        Frames(1);
        var shift = label.RectTransform.AnchoredPosition - home;
        var caret = label.PlaceOf(field.CaretPosition);
        // PlaceOf counts within the label, so the shift is added to get the place in the window.
        // The caret has to rest on the edge it ran into: the lower one with several lines,
        // otherwise the right one.
        Assert.Equal(severalLines ? window.Y : window.Max.X, severalLines ? caret.Y + shift.Y : caret.X + shift.X, 0.1f);

        // Presses beyond the first line or the start of the text change nothing, so their number
        // only has to be large enough.
        for (var i = 0; i < 100; i++) Host.Devices.Press(severalLines ? Key.Up : Key.Home);
        Frames(1);
        Assert.Equal(0, (label.RectTransform.AnchoredPosition - home).Length(), 0.1f);
    }
}
