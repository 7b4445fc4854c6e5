/*
 * Checks how scene files become objects: including one file in another, filling fields, linking
 * ids, cloning, previewing and reporting mistakes. The nested components and the `Note` asset
 * offer one field for each kind of value a file can hold. A test writes files into the content
 * folder, opens or loads one by its path without the extension, and compares the objects built.
 * Most also look at `Errors`, where problems in the files are collected without stopping the
 * build.
 */
using System.Numerics;
using Engine.Core;

namespace Tests;

public class SceneFileTests : ContentTest
{
    public enum Tone { Soft, Loud }

    public class Click { public string bank = "none"; public float volume = 0.5f; }

    /// <summary>
    /// The defaults matter: a test tells a field that a file has set from one it left alone by
    /// `width` 3, `volume` 0.5 or `bank` "none".
    /// </summary>
    public class Key : Component
    {
        public Caption? label;
        public Click click = new();
        public Tone tone;
        public int width = 3;
        public SceneEvent pressed = new();
        public string? seen;
        public void Show(string text) => seen = text;
        /// <summary>
        /// Private, yet a file reaches it with `pressed="#ok.Toggle"`. `Show` is the counterpart
        /// that takes an argument, and both leave their trace in `seen`.
        /// </summary>
        void Toggle() => seen = "toggled";
    }

    public class Caption : Component
    {
        /// <summary>
        /// Files set this private field under its exact name, `_text`; unlike the public fields, it
        /// carries `[Data]` for that.
        /// </summary>
        [Data] string _text = "";
        public string Text => _text;
        public Vector2[] points = [];
        public List<Click> clicks = [];
        public Dictionary<string, string> words = [];
        public SceneObject[] pages = [];
        public RectTransform? frame;
        public Note? note;
    }

    /// <summary>
    /// `next` and `card` allow records to form rings, both among themselves and with a component in
    /// a scene file.
    /// </summary>
    public class Note : DataAsset { public string line = ""; public Note? next; public Caption? card; }

    /// <summary>
    /// Several tests include this file. Its root gives `width` 7 and the bank "UI" but leaves the
    /// volume at 0.5, so it shows which values come from the class, from here and from the
    /// including file.
    /// </summary>
    const string Button = """
        <scene>
          <node name="Button" id="root" size="200 80" layer="5">
            <Key label="#text" width="7"><click bank="UI"/></Key>
            <node name="Text" id="text" inset="4"><Caption _text="Press"/></node>
          </node>
        </scene>
        """;

    [Fact]
    public void What_stands_in_an_including_node_is_laid_over_the_included_file()
    {
        // Inside the including node, `<Key>` and the node "Text" match what the button already has
        // and change only what they name; "More" matches nothing and is added. `#ok/text` means
        // the id `text` within the node `ok`, which keeps the two buttons apart.
        Write(("ui/button.xml", Button), ("main.xml", """
            <scene>
              <node name="Panel">
                <Caption frame="#ok/text" pages="#ok #more"/>
                <node from="ui/button" id="ok" name="Ok" pos="0 -220">
                  <Key tone="Loud" pressed="#ok.Toggle"><click volume="1"/></Key>
                  <node name="Text"><Caption _text="Okay"/></node>
                  <node name="More" id="more" active="false"/>
                </node>
                <node from="ui/button" name="Plain"/>
              </node>
            </scene>
            """));
        var panel = Open("main");
        var keys = panel.InChildren<Key>();
        Assert.Equal(["Ok", "Plain"], keys.Select(k => k.Name));
        Assert.Equal(["Okay", "Press"], keys.Select(k => k.label!.Text));
        Assert.Equal(("UI", 1f, Tone.Loud, 7), (keys[0].click.bank, keys[0].click.volume, keys[0].tone, keys[0].width));
        Assert.Equal(("UI", 0.5f, Tone.Soft, 7), (keys[1].click.bank, keys[1].click.volume, keys[1].tone, keys[1].width));
        Assert.Equal(["Text", "More"], keys[0].Object.Children.Select(c => c.Name));
        // "More" takes layer 5 from the included root, though its own file names no layer. The
        // label's size is the button's less the inset on both sides: 200 - 2 × 4 = 192 and 80 - 2
        // × 4 = 72.
        Assert.Equal((5, new Vector2(192, 72)), (keys[0].Object.Children[1].Layer, keys[0].label!.RectTransform.Size));
        var caption = panel.Get<Caption>()!;
        Assert.Same(keys[0].label!.RectTransform, caption.frame);
        Assert.Equal(["Ok", "More"], caption.pages.Select(p => p.Name));
        // Only the first button was given a handler, so the second must stay untouched although
        // both come from one file.
        keys[0].pressed.Invoke();
        Assert.Equal(("toggled", null), (keys[0].seen, keys[1].seen));
        Assert.Empty(Errors);
    }

    [Fact]
    public void An_included_file_may_start_from_another_but_not_from_itself()
    {
        // The badge and the button inside it both use the id `root`. Within the badge, and for
        // `#two/root` from outside, the badge's own node "Mark" wins, while `#one/text` still
        // reaches through to the button's text. The files `a` and `b` include each other.
        Write(("ui/button.xml", Button),
            ("ui/badge.xml", """<scene><node from="ui/button" name="Badge"><Key pressed="#root.Show(on)"/><node id="root" name="Mark"><Key/></node></node></scene>"""),
            ("a.xml", """<scene><node name="A"><node from="b"/></node></scene>"""), ("b.xml", """<scene><node name="B"><node from="a"/></node></scene>"""),
            ("main.xml", """
            <scene><node>
              <Caption pages="#one/text #two/root" frame="#two/root"/>
              <node from="ui/badge" id="one"/><node from="ui/badge" id="two"/>
            </node></scene>
            """));
        var caption = Open("main").Get<Caption>()!;
        Assert.Equal(["Text", "Mark"], caption.pages.Select(p => p.Name));
        var (one, two) = (caption.Object.Children[0], caption.Object.Children[1]);
        Assert.Same(one, caption.pages[0].Parent);
        Assert.Same(two, caption.pages[1].Parent);
        Assert.Same(two.Children[0], two.Get<Key>()!.label!.Object);
        // Each copy of the badge has to call its own "Mark"; the second one's `seen` stays null.
        one.Get<Key>()!.pressed.Invoke();
        Assert.Equal(("on", null), (one.Children[1].Get<Key>()!.seen, two.Children[1].Get<Key>()!.seen));
        Assert.Empty(Errors);

        // The ring is cut where it closes: an object still comes back, and there is one error, not
        // one for each turn.
        Assert.NotNull(Assets.Load<SceneObject>("a"));
        Assert.Contains("includes this file in its turn", Assert.Single(Errors));
    }

    [Fact]
    public void Scenes_that_would_take_the_stack_or_the_memory_are_refused()
    {
        static string Deep(int levels, string inside) => string.Concat(Enumerable.Repeat("<node>", levels)) + inside + string.Concat(Enumerable.Repeat("</node>", levels));
        // Three ways to grow out of hand. `deep` nests 100,000 nodes in one file. `steps` nests
        // only 50 in each file, but 3000 files in a chain make 150,000 levels. `wide` stays
        // shallow, yet ten includes at each of 30 steps would make 10 to the power of 30 nodes.
        Write([("deep.xml", $"<scene>{Deep(100_000, "")}</scene>"),
            ("steps/0.xml", "<scene><node/></scene>"), ("wide/0.xml", "<scene><node/></scene>"),
            .. Enumerable.Range(1, 3000).Select(i => ($"steps/{i}.xml", $"""<scene>{Deep(50, $"<node from='steps/{i - 1}'/>")}</scene>""")),
            .. Enumerable.Range(1, 30).Select(i => ($"wide/{i}.xml", $"""<scene><node>{string.Concat(Enumerable.Repeat($"<node from='wide/{i - 1}'/>", 10))}</node></scene>"""))]);
        foreach (var (scene, reason) in new[] { ("deep", "nested too deeply"), ("steps/3000", "nested too deeply"), ("wide/30", "includes too much") })
        {
            Assets.Load<SceneObject>(scene);
            Assert.Contains(Errors, error => error.Contains(reason));
        }
    }

    [Fact]
    public void Fields_are_read_from_attributes_and_elements()
    {
        // The two notes name each other and the first names the card, which in turn names that
        // note. Loading must therefore hand out a record or prototype that is still being filled
        // rather than start it anew.
        Write(("data/a.Note.json", """{"line":"first","next":"data/b","card":"card"}"""), ("data/b.Note.json", """{"next":"data/a"}"""),
            ("card.xml", """
            <scene><node name="Card" rot="90" scale="2">
              <Caption note="data/a" points="0 1 2.5 -3" on="false">
                <_text>Two
            lines &amp; more</_text>
                <clicks><item bank="a"/><item volume="2"/></clicks>
                <words><item key="x" value="ecks"/><item key="y">why</item></words>
              </Caption>
              <Key pressed="#tab.Show(page 2)  #tab.SetActive(false)"/>
              <node name="Tab" id="tab"><Key/></node>
            </node></scene>
            """));
        var caption = Assets.Load<Caption>("card")!;
        Assert.False(caption.On);
        // The line break inside the raw string is the one this source file uses, so line ends are
        // made alike before comparing.
        Assert.Equal("Two\nlines & more", caption.Text.ReplaceLineEndings("\n"));
        Assert.Equal([new(0, 1), new(2.5f, -3)], caption.points);
        // An item keeps the class's default for whatever it leaves out: the first has no volume,
        // the second no bank.
        Assert.Equal([("a", 0.5f), ("none", 2f)], caption.clicks.Select(c => (c.bank, c.volume)));
        Assert.Equal(("ecks", "why"), (caption.words["x"], caption.words["y"]));
        Assert.Equal((new Vector3(0, 0, 90), new Vector3(2)), (caption.Transform.LocalAngles, caption.Transform.LocalScale));

        Assert.Equal("data/a.Note.json, line 1: too short", ContentCheck.At(caption.note!, "first", "too short").ToString());

        // Records may lead back to themselves and to the prototype that names them.
        Assert.Same(caption.note, caption.note!.next!.next);
        Assert.Same(caption, caption.note.card);

        // One attribute holds two calls, parted by spaces, while the space within the brackets
        // belongs to the argument "page 2". Both calls must run.
        caption.Get<Key>()!.pressed.Invoke();
        var tab = caption.Object.Children[0];
        Assert.Equal(("page 2", false), (tab.Get<Key>()!.seen, tab.Active));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_clone_has_the_current_data_and_points_into_itself()
    {
        Write(("ui/button.xml", Button.Replace("width=\"7\"", "width=\"7\" pressed=\"#text.SetActive(false)\"")));
        var source = Assets.Load<Key>("ui/button")!;
        source.width = 9;
        source.click.bank = "changed";
        // A handler added by code belongs to the source alone. Were it cloned too, invoking the
        // copy's event would set the source's `width` to 0 instead of leaving it at 9.
        source.pressed.Add(() => source.width = 0);
        var copy = EngineObject.Clone(source);
        copy.pressed.Invoke();
        Assert.Equal(("Button", 9, "changed", 9), (copy.Name, copy.width, copy.click.bank, source.width));
        Assert.NotSame(source.click, copy.click);
        // References within the cloned tree lead to the copy's own nodes, so the event read from
        // the file switches off the copy's text and not the source's.
        Assert.Same(copy.Object.Children[0], copy.label!.Object);
        Assert.Equal((false, true), (copy.label.Object.Active, source.label!.Object.Active));
    }

    [Fact]
    public void Each_mistake_is_reported_at_its_place_and_the_rest_is_built()
    {
        Write(("data/a.Note.json", "{\n \"lin\": \"x\",\n \"next\": \"data/c\"\n}"), ("main.xml", """
            <scene>
              <node name="Panel" id="panel">
                <Key widht="5"
                     label="#txt" tone="Load" width="4"/>
                <Kye/>
                <Caption note="data/b" pages="#panel"/>
                <node name="Text" id="text" scael="2"><Caption points="1 2 3"/></node>
                <Key pressed="#panel.Shaw(1)" label="#panel"><clicks/></Key>
                <node><Key on="of"/></node>
              </node>
            </scene>
            """), ("torn.xml", "<scene><node>"));
        var panel = Open("main");
        Assert.Equal([
            "main.xml, line 3, column 10: <Key>: Key has no field \"widht\"; did you mean \"width\"?",
            "main.xml, line 4, column 23: <Key>: \"Load\" is not one of Soft, Loud; did you mean \"Loud\"?",
            "main.xml, line 5, column 6: <Kye>: no component \"Kye\"; did you mean \"Key\"?",
            "main.xml, line 6, column 14: <Caption>: no Note \"data/b\"; did you mean \"data/a\"?",
            "main.xml, line 7, column 33: <node>: a node has no \"scael\"; did you mean \"scale\"?",
            "main.xml, line 7, column 52: <Caption>: \"3\" is not 2 numbers",
            "main.xml, line 8, column 51: <Key>: Key has no field \"clicks\"; did you mean \"click\"?",
            "main.xml, line 9, column 12: <Key>: \"of\" is not true or false",
            "main.xml, line 4, column 10: <Key>: no id \"txt\"; did you mean \"text\"?",
            "main.xml, line 8, column 10: <Key>: \"#panel\" has no method Shaw with one argument; did you mean \"Show\"?",
        ], Errors);
        // The mistakes beside it in the same element do not keep `width` from being set.
        Assert.Equal((4, "Panel"), (panel.Get<Key>()!.width, panel.Get<Caption>()!.pages[0].Name));

        Assert.Equal([
            "data/a.Note.json, line 2, column 2: Note has no field \"lin\"; did you mean \"line\"?",
            "data/a.Note.json, line 3, column 10: no Note \"data/c\"; did you mean \"data/a\"?",
        ], ContentCheck.Read(ContentFolder).Take(2).Select(p => p.ToString()));
        Assert.Contains(ContentCheck.Read(ContentFolder), p => p is { File: "torn.xml", Line: 1 });
        // The ten of `main.xml`, the two of the note and the one of the torn file.
        Assert.Equal(13, ContentCheck.Read(ContentFolder).Count);
    }

    [Fact]
    public void A_preview_lies_anywhere_and_shows_what_is_saved()
    {
        Write(("ui/button.xml", Button));
        // The preview file lies outside the content folder, but what it includes is still looked
        // up inside.
        var file = Path.Combine(DataFolder, "preview.xml");
        File.WriteAllText(file, "<scene><node from=\"ui/button\"/></scene>");
        using var preview = new ScenePreview(file);
        string? Shown()
        {
            preview.Update();
            Frames(1);
            // Null unless there is exactly one root, so that the wait below simply asks again.
            return Scenes.Active.Roots is [var root] ? root.InChildren<Caption>()[0].Text : null;
        }
        Assert.Equal("Press", Shown());
        File.WriteAllText(Path.Combine(ContentFolder, "ui/button.xml"), Button.Replace("Press", "Push"));
        // A saved change shows up only some time after the write, hence the polling for up to 10
        // seconds.
        Assert.True(SpinWait.SpinUntil(() => Shown() == "Push", 10_000));
    }

    public class PriceKey : Key { public int price; }

    public class Holder : Component { public Key? key; }

    [Fact]
    public void A_subclass_takes_over_the_included_component_with_its_fields_and_references()
    {
        // Each file lays something over the one before. `<PriceKey>` takes the place of the `Key`
        // it derives from and keeps its values: `width` 7 and "UI" from the button, `volume` 1 and
        // `price` 5 from its own file. The plain `<Key>` in `main.xml` then finds the `PriceKey`
        // and sets its tone.
        Write(("ui/button.xml", Button),
            ("ui/held.xml", """<scene><node from="ui/button" id="held"><Holder key="#held"/></node></scene>"""),
            ("ui/price.xml", """<scene><node from="ui/held"><PriceKey price="5"><click volume="1"/></PriceKey></node></scene>"""),
            ("main.xml", """<scene><node from="ui/price"><Key tone="Loud"/></node></scene>"""));
        var root = Open("main");
        var key = Assert.IsType<PriceKey>(Assert.Single(root.GetAll<Key>()));
        Assert.Equal((5, 7, "UI", 1, Tone.Loud), (key.price, key.width, key.click.bank, key.click.volume, key.tone));
        Assert.Same(root.Children[0].Get<Caption>(), key.label);
        // The reference was written for the plain `Key`, and must now lead to the component that
        // replaced it.
        Assert.Same(key, root.Get<Holder>()!.key);
        // `IsType` wants the exact type: the replacement must not reach back into the included
        // file's own prototype.
        Assert.IsType<Key>(Assets.Load<SceneObject>("ui/held")!.Get<Key>());
    }
}
