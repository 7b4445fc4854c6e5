/*
 * Checks how a `LocalisedText` fills its label from a table of terms. The text of the term goes
 * into `Terms.Current`, parameters replace their names in braces, and then the `onModify` hook may
 * edit the rest before the label gets it. The tests write a table and a scene, open the scene and
 * change language, term, parameters or activity. They also check that clones of such texts and of
 * the other controls stand on their own.
 */
using Engine.Controls;
using Engine.Core;

namespace Tests;

public class LocalisedTextTests : ContentTest
{
    class Goal : Component
    {
        public string amount = "";
        public LocalisedText? other;

        // Called by the scene file.
        public void FillAmount()
        {
            // Localises another text in the middle of this one. `Terms.Current` must hold this
            // text again afterwards, or the next line would edit the wrong one.
            other?.Localise();
            Terms.Current = Terms.Current.Replace("{amount}", amount);
        }
    }

    [Fact]
    public void Parameters_are_filled_in_and_then_the_hook_edits_the_rest()
    {
        Write(("ui.terms.csv", "Term,Description,English,German\nGoal,,\"{who} brews {amount}, {who}!\",{who} kocht {amount}\nShort,,Tea,\n"), ("goal.xml", """
            <scene>
              <node name="Text" id="text">
                <Label/><LocalisedText term="Goal" onModify="#text.FillAmount"/><TermParameters/><Goal amount="12" other="#side"/>
              </node>
              <node name="Side" id="side"><Label text="Old"/><LocalisedText term="Short"/></node>
            </scene>
            """));
        var text = Open("goal");
        var label = text.Get<Label>()!;
        // Nobody has given `who` yet, so its braces stay; the 12 comes from the hook.
        Assert.Equal("{who} brews 12, {who}!", label.Text);

        // A new parameter takes effect at once, without a frame; so does a new language.
        text.Get<TermParameters>()!["who"] = "Pim";
        Assert.Equal("Pim brews 12, Pim!", label.Text);
        Terms.Language = "German";
        Assert.Equal("Pim kocht 12", label.Text);

        // A term without a text changes nothing; an inactive text catches up.
        text.Get<LocalisedText>()!.Term = "Nowhere";
        Assert.Equal("Pim kocht 12", label.Text);
        text.SetActive(false);
        Terms.Language = "English";
        text.Get<LocalisedText>()!.Term = "Short";
        text.SetActive(true);
        Assert.Equal("Tea", label.Text);
        Assert.Empty(Errors);
    }

    [Fact]
    public void All_controls_can_be_written_in_a_scene()
    {
        // Goes two folders up from the fonts, to the one that holds both `content` and `tests`.
        var root = Path.GetDirectoryName(Path.GetDirectoryName(TextTests.Fonts))!;
        Write(("controls.xml", File.ReadAllText(Path.Combine(root, "tests", "previews", "controls.xml"))));
        foreach (var folder in (string[])["art", "fonts"])
            Directory.CreateSymbolicLink(Path.Combine(ContentFolder, folder), Path.Combine(root, "content", folder));
        // The links were made after the host had started, so the assets must be looked up again
        // before the scene is opened.
        Assets.Reload();
        var scene = Open("controls");
        Host.Frame(Tick);
        Assert.Empty(Errors);
        Assert.Equal(("Cocoa, with foam", "Wick"), (scene.InChildren<Dropdown>()[0].Caption!.Text, scene.InChildren<TextField>()[0].Label!.Text));
        var copy = EngineObject.Clone(scene);
        // A reference within the scene must point into the copy, not back to the source.
        Assert.NotSame(scene.InChildren<ScrollView>()[0].Content, copy.InChildren<ScrollView>()[0].Content);
        Assert.Equal(0.6f, copy.InChildren<Slider>()[0].Value);
    }

    [Fact]
    public void A_clone_keeps_its_text_and_parameters()
    {
        Write(("ui.terms.csv", "Term,Description,English\nGoal,,{who} brings {amount}\n"),
            ("goal.xml", """<scene><node><Label/><LocalisedText term="Goal"/><TermParameters/></node></scene>"""));
        var text = Open("goal");
        text.Get<LocalisedText>()!.onModify.Add(() => Terms.Current = Terms.Current.Replace("{amount}", "25"));
        text.Get<TermParameters>()!["who"] = "Pim";

        var clone = EngineObject.Clone(text);
        clone.SetActive(false);
        clone.SetActive(true);
        // The 25 came from the hook and is not among the parameters, so switching off and on must
        // not lose it.
        Assert.Equal("Pim brings 25", clone.Get<Label>()!.Text);

        clone.SetActive(false);
        clone.Get<TermParameters>()!["amount"] = "50";
        clone.SetActive(true);
        // A parameter set while inactive shows on activation. It is filled in before any hook,
        // which then finds no {amount} to replace.
        Assert.Equal("Pim brings 50", clone.Get<Label>()!.Text);
        // The parameters of the clone are its own; a name that was never set gives null.
        Assert.Null(text.Get<TermParameters>()!["amount"]);
    }
}
