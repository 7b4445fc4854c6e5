/*
 * Brings the world into telling states, takes pictures of it at three widths and checks that its
 * texts fit. One test goes from closed rooms to a busy ship and looks at it at rest and at both
 * ends; the other puts the longest texts into the labels by hand. Staff fills a single room,
 * WelcomeEverybody varies the rooms of the late chapter, and Look does the pictures and the check.
 */
using Engine.Controls;
using Engine.Core;

namespace Tests.World;

/// <summary>The world as a stranger sees it, in a small, a middling and a large window.</summary>
public class LookTests : WorldTest
{
    [Theory]
    [InlineData("mg_stage001", 3)]
    [InlineData("mg_stage006", 7)]
    public void Every_text_can_be_read_and_every_key_reached(string stage, int rooms)
    {
        Game.StartAt(stage);
        Assert.Equal(rooms, Rooms.Length);
        // At rest the camera shows the first two consoles, clear of header and footer.
        foreach (var room in Rooms[..2]) Assert.InRange(Sight.Middle(Key(room, "Buy").Object).Y, 220, 1500);
        Look($"{rooms}-closed");

        // The last room stays closed, so that the pictures show a closed console beside the open
        // ones.
        foreach (var room in Rooms[..^1]) Staff(room);
        if (rooms > 3) WelcomeEverybody();
        Game.Gain(Glints, Rooms[1].Entity.GetIncrementGeneratorUnitCost(3, applyModifiers: true));
        Game.Play(20);
        Game.ClearScreen();
        Pan.MoveCameraToDefaultPosition();
        Look($"{rooms}-rest");
        Game.Scroll(new(540, 900), -100);
        Look($"{rooms}-bottom");
        Game.Scroll(new(540, 900), 100);
        Look($"{rooms}-top");

        // Each Buy key has to be within reach, so there must be money enough for the dearest room
        // as well as for the others.
        Game.Gain(Glints, Rooms[^1].Entity.costToBuy * 1e6);
        Game.Frames(2);
        Assert.All(Rooms, room => Assert.True(Game.Reach(Key(room, "Buy").Object), room.Simulation!.Name));
    }

    [Fact]
    public void The_largest_numbers_fit_on_a_console_and_over_a_pet()
    {
        Game.StartAt("mg_stage004");
        Meet("mg_upgradeable_col_01");
        Game.ClearScreen();
        foreach (var room in Rooms[..2]) Open(room);
        Entrust(Rooms[0]);
        var pet = Array.Find(Scenes.FindAll<WorldCollectorView>(), view => view.Entity.IsBought())!;
        pet.Collect();
        Game.ClearScreen();
        Pan.MoveCameraToDefaultPosition();
        Game.Play(2);

        var labels = Rooms[..2].SelectMany(room => room.InChildren<Label>()).ToList();
        // Labels with a known name get their own longest text. The others keep their kind: "12/s"
        // becomes "888.88ab/s", while "12" becomes "888.88ab".
        foreach (var label in labels)
            label.Text = label.Name switch
            {
                "Add" => " +188",
                "Count" => "1888",
                "Gain" => "×10",
                _ => label.Text.EndsWith("/s") ? "888.88ab/s" : "888.88ab",
            };
        // The pet's label is added only after the loop, which would have given it a number; being
        // last, it is labels[^1] in the next step.
        labels.Add(pet.InChildren<Label>().Single());
        labels[^1].Text = "23h 58m";
        // The new texts change the width of the rows, so these are laid out at once, before the
        // picture and the check use them.
        foreach (var rate in labels.Where(label => label.Text.EndsWith("/s"))) Layout.Now(rate.Object.Parent!.Get<RectTransform>()!);
        Game.Picture("look-largest", 1080);
        Assert.All(labels, AssertFits);
    }

    void Staff(WorldGeneratorView room)
    {
        Open(room);
        Game.Gain(Glints, room.Entity.GetIncrementGeneratorUnitCost(36, applyModifiers: true));
        room.Entity.IncrementGeneratorUnit(36);
    }

    void WelcomeEverybody()
    {
        foreach (var card in Game.Get<IEntityResolver>().ResolveAll<IUpgradeableCurrency>()) Meet(card.instanceId);
        Game.ClearScreen();
        for (var i = 0; i < Rooms.Length - 1; i++)
        {
            // Spreads the levels: rooms 0 to 5 get 3, 4, 0, 1, 2 and 3 improvements, and every
            // second room is entrusted, so that one picture shows many states.
            for (var level = 0; level < (i + 3) % 5; level++) Improve(Rooms[i].Entity.generatorData.associatedUpgradeableCurrencyIds[0]);
            if (i % 2 == 0) Entrust(Rooms[i]);
        }
        Game.Restart();
        Game.ClearScreen();
    }

    void Look(string name)
    {
        Game.Play(0.5);
        foreach (var width in new[] { 360, 540, 1080 }) Game.Picture($"look-{name}-{width}", width);
        // Only labels under the camera pan belong to the world; those of header, footer and panels
        // are left out.
        Assert.All(Sight.Labels.Where(label => label.InParents<CameraPan>() is not null), AssertFits);
    }
}
