using Engine.Core;
using Engine.Drawing;

namespace Tests.World;

/// <summary>The rooms and faces that chapters 4 to 6 bring.</summary>
public class LateChapterTests : WorldTest
{
    [Theory]
    [InlineData("mg_generator07", "Post Room", "post")]
    [InlineData("mg_generator08", "Cloud Laundry", "laundry")]
    [InlineData("mg_generator09", "Chart Room", "charts")]
    [InlineData("mg_generator10", "Mainspring Hall", "mainspring")]
    public void A_room_opens_throws_things_about_and_shows_something_new_at_each_level(string id, string name, string art)
    {
        Game.StartAt("mg_stage006");
        var room = Rooms.Single(view => view.Entity.staticDataId == id);
        Assert.Contains($"Open the {name}", Words(room));
        Open(room);
        Entrust(room);
        Game.Gain(Glints, room.Entity.costToBuy * 100);
        Press(room, "Buy");
        for (var level = 1; level <= 5; level++)
        {
            Game.ClearScreen();
            Game.WaitUntil(() => room.Simulation!.CurrentGeneratorLevel == level);
            Game.Play(4);
            var sprites = room.InChildren<SpriteRenderer>().Where(drawn => drawn.Sprite?.Name.EndsWith("-joke") == true);
            Assert.EndsWith($"room-{art}-{level}-joke", Assert.Single(sprites).Sprite!.Name);
            Game.WaitUntil(() => room.InChildren<LevelPropController>().Single().InChildren<ParticleSystem>().Any(thrown => thrown.Name is not ("Motes" or "Steam") && thrown.IsPlaying));
            Game.Play(0.4);
            Game.Picture($"room-{art}-{level}", 1080);
            if (level < 5) Improve(room.Entity.generatorData.associatedUpgradeableCurrencyIds[0]);
        }
    }

    [Fact]
    public void By_the_last_chapter_everybody_has_a_place_aboard()
    {
        Game.StartAt("mg_stage006");
        var faces = Game.Get<IEntityResolver>().ResolveAll<IUpgradeableCurrency>().Where(card => !card.IsGenerator()).ToList();
        Assert.All(faces, card => Assert.True(card.available, card.instanceId));
        foreach (var card in faces) Meet(card.instanceId);
        Game.ClearScreen();
        Game.Restart();
        Game.ClearScreen();
        Assert.Equal(12, Scenes.FindAll<WorldBridgeUpgradeableCurrencyView>().Count(view => view.IsDisplayed && view.Entity.instanceId.StartsWith("mg_worker")));
        Assert.Equal(3, Scenes.FindAll<WorldCollectorView>().Length);
        Look(-2.5f, "aboard-below");
        Look(100, "aboard-above");

        foreach (var room in Rooms) Open(room);
        Assert.All(Rooms, room => Assert.True(room.Simulation!.IsShowing(room.Entity.generatorBalanceData.upgradeableCurrencyAutomationRequirements[0].upgradeableCurrencyId)));
    }

    void Look(float height, string picture)
    {
        Pan.GlideToHeight(height, 0);
        Game.Play(1);
        Game.Picture(picture, 1080);
    }

    [Theory]
    [InlineData("mg_stage002")]
    [InlineData("mg_stage005")]
    [InlineData("mg_stage006")]
    public void Every_open_room_moves_by_itself_and_has_its_own_sound(string stage)
    {
        Game.StartAt(stage);
        foreach (var room in Rooms)
        {
            Open(room);
            Game.Play(2.5);
            var machine = room.InChildren<LevelPropController>().Single().InChildren<SpriteRenderer>().First(part => part.Name == "Machine").Transform;
            var poses = Enumerable.Range(0, 12).Select(_ =>
            {
                Game.Play(0.13);
                return (machine.Position, machine.WorldScale, machine.Rotation);
            });
            Assert.True(poses.Distinct().Count() > 1, room.Simulation!.Name);
            Assert.Contains("room_" + room.Entity.staticDataId[^2..], Game.Heard);
        }
    }
}
