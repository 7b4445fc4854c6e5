/*
 * Checks the search for badly placed text against a prepared scene, whose faulty labels carry the
 * expected finding as their own text.
 */
using Engine.Core;

namespace Tests;

public class OverlapTests
{
    [Fact]
    public void Letters_that_meet_spill_or_are_covered_are_found_and_nothing_else()
    {
        using var game = new Game();
        game.Launch();
        Scenes.Load(Path.Combine(Driver.Root, "tests", "voyage", "overlaps.xml"));
        var passing = game.WaitFor("Passing");
        // Moved at every frame, this label is never at rest and must stay out of the findings.
        game.Framed += () => passing.RectTransform.AnchoredPosition += new System.Numerics.Vector2(50, 0);

        var found = Overlap.AtRest(game);

        game.Picture("overlaps");
        Assert.Equal(["runs into", "spills from its key", "spills from its plate, being so long", "runs into an icon", "lies under a key"], found.Select(overlap => overlap.Text.Text));
        Assert.All(found, overlap => Assert.StartsWith(overlap.How, overlap.Text.Text));
    }
}
