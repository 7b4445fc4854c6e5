/*
 * Checks which scene contents are refused as likely slips and which pass. `Check` writes a small
 * content folder in which `main.xml` lays the given text over an included key, then returns the
 * messages of `ContentCheck`. The refused cases must give exactly one message, so the files around
 * them have to be free of problems.
 */
using Engine.Core;

namespace Tests;

public class SceneRuleTests : ContentTest
{
    public class Lamp : Component
    {
        /// <summary>
        /// Must be set by a file, since its type does not allow null; `shade` does and may stay
        /// empty.
        /// </summary>
        public SceneObject wick;
        public SceneObject? shade;
        public string greeting = "";
        public Colour light;
    }

    const string Key = """
        <scene>
          <node name="Key" size="200 80">
            <node name="Face" inset="0"><node name="Words" inset="4"><Label/></node></node>
            <node name="Badge" size="40 40"/>
          </node>
        </scene>
        """;

    string[] Check(string inside)
    {
        // `open.xml` leaves `wick` unset and that alone is no problem here, as `other.xml`
        // includes it and sets the field. Including it in `main.xml` without setting `wick` is
        // one.
        Write(("key.xml", Key), ("open.xml", "<scene><node><Lamp/></node></scene>"),
            ("other.xml", """<scene><node from="open" id="it"><Lamp wick="#it"/></node></scene>"""),
            ("a.terms.csv", "Term,Description,English\nUI/Hello,,Hello\nUI/Tip_01,,Oil it"), ("palette.colours", "ink #24183A\n"),
            ("main.xml", $"""<scene><node from="key" id="key">{inside}</node></scene>"""));
        return [.. ContentCheck.Read(ContentFolder).Select(problem => problem.Text)];
    }

    /// <summary>
    /// A node lies over another only at the same path, so "Words" directly under the key misses
    /// "Face/Words". The message then names the path that was probably meant.
    /// </summary>
    [Theory]
    [InlineData("<Lamp/>", "wick is never set")]
    [InlineData("""<node from="open"/>""", "wick is never set")]
    [InlineData("""<LocalisedText term="UI/Helo"/>""", "did you mean \"UI/Hello\"")]
    [InlineData("""<LocalisedText term="Nowhere/Hello"/>""", "no table has the term")]
    [InlineData("""<Lamp wick="#key" greeting="UI/Hell"/>""", "no table has the term")]
    [InlineData("""<Lamp wick="#key" light="inky"/>""", "is not a Colour")]
    [InlineData("""<node name="Words"><Label text="Buy"/></node>""", "has it at \"Face/Words\"")]
    [InlineData("""<node name="Words" inset="8"/>""", "has it at \"Face/Words\"")]
    [InlineData("""<node name="Face"><node name="Badge" active="false"/></node>""", "has it at \"Badge\"")]
    [InlineData("""<node name="Badeg" active="true"/>""", "did you mean \"Badge\"")]
    [InlineData("""<node name="Face"><node name="Caption"><Label text="Buy"/></node></node>""", "\"Caption\" lies over nothing")]
    public void What_its_author_cannot_have_meant_is_refused(string inside, string message) =>
        Assert.Contains(message, Assert.Single(Check(inside)), StringComparison.Ordinal);

    /// <summary>
    /// "Price" and "Anchor" are new nodes and pass, having a size or position of their own.
    /// "UI/Tip_" passes as the beginning of the term "UI/Tip_01".
    /// </summary>
    [Theory]
    [InlineData("""<node name="Face"><node name="Words"><Label text="Buy"/><LocalisedText term="UI/Hello"/></node></node>""")]
    [InlineData("""<node name="Price" size="80 40"><Label text="UI or not"/></node><node name="Anchor" pos="0 9"/>""")]
    [InlineData("""<Lamp wick="#key" greeting="UI/Tip_" light="ink/0.5"/>""")]
    public void What_is_laid_over_or_added_on_purpose_passes(string inside) => Assert.Empty(Check(inside));

    [Fact]
    public void A_colour_has_the_name_that_the_content_gives_it()
    {
        // Called for its side effect: reading the content makes the palette's names known to
        // `Colour`. The 0.5 after the slash is the opacity, 0.5 × 255 rounded to 128, or 80 in
        // hex.
        Check("");
        Assert.True(Colour.TryParse("ink/0.5", out var colour));
        Assert.Equal("#24183a80", colour.ToString());
    }
}
