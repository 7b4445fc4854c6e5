/*
 * Checks the late chapters: the art and particles of each new room at five levels, the places of
 * the whole crew, the prizes of the jobs, and the movement and sound of open rooms. Grow takes one
 * room through its levels, and Welcome claims a job whose prize is a newcomer and waits until that
 * newcomer stands in the world. Many steps also save a picture, named after the room, level,
 * chapter or character. Panels are cleared between steps, since greetings and stories come up
 * along the way.
 */
using Engine.Core;
using Engine.Drawing;

namespace Tests.World;

/// <summary>The rooms and faces that chapters 4 to 6 bring.</summary>
public class LateChapterTests : Hud.HudTest
{
    [Fact, Trait("Length", "Long")]
    public void Each_room_opens_throws_things_about_and_shows_something_new_at_each_level()
    {
        Game.StartAt("mg_stage006");
        Grow("mg_generator07", "Post Room", "post");
        Grow("mg_generator08", "Cloud Laundry", "laundry");
        Grow("mg_generator09", "Chart Room", "charts");
        Grow("mg_generator10", "Mainspring Hall", "mainspring");
    }

    void Grow(string id, string name, string art)
    {
        // Single fails unless exactly one room of the chapter has this id.
        var room = Rooms.Single(view => view.Entity.staticDataId == id);
        Assert.Contains($"Open the {name}", Words(room));
        Open(room);
        Entrust(room);
        // The character who looks after the room is greeted first.
        Game.ClearScreen();
        // A hundred times the opening price is plenty for the one purchase that follows.
        Game.Gain(Glints, room.Entity.costToBuy * 100);
        Press(room, "Buy");
        for (var level = 1; level <= 5; level++)
        {
            Game.ClearScreen();
            Game.WaitUntil(() => room.Simulation!.CurrentGeneratorLevel == level);
            Game.Play(4);
            // Just one sprite with this ending may be left, and it must belong to the current
            // level. In the Post Room at level 3 that is room-post-3-joke, so a leftover from
            // level 2 fails the test.
            var sprites = room.InChildren<SpriteRenderer>().Where(drawn => drawn.Sprite?.Name.EndsWith("-joke") == true);
            Assert.EndsWith($"room-{art}-{level}-joke", Assert.Single(sprites).Sprite!.Name);
            // Motes and Steam do not count as things thrown about; another particle system has to
            // be playing. The short play after it gives the particles time to show in the picture.
            Game.WaitUntil(() => room.InChildren<LevelPropController>().Single().InChildren<ParticleSystem>().Any(thrown => thrown.Name is not ("Motes" or "Steam") && thrown.IsPlaying));
            Game.Play(0.4);
            Game.Picture($"room-{art}-{level}", 1080);
            // Four improvements lead through five levels. The wait at the top of the loop confirms
            // each one before anything is checked.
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
        // After the restart the views are built from the kept state, not left over from the
        // greetings.
        Game.Restart();
        Game.ClearScreen();
        // No room has been opened yet, so all twelve workers must stand on the bridge.
        Assert.Equal(12, Scenes.FindAll<WorldBridgeUpgradeableCurrencyView>().Count(view => view.IsDisplayed && view.Entity.instanceId.StartsWith("mg_worker")));
        Assert.Equal(3, Scenes.FindAll<WorldCollectorView>().Length);
        Look(-2.5f, "aboard-below");
        Look(100, "aboard-above");

        // Once the rooms are open, each must show the character named first in its automation
        // requirements.
        foreach (var room in Rooms) Open(room);
        Assert.All(Rooms, room => Assert.True(room.Simulation!.IsShowing(room.Entity.generatorBalanceData.upgradeableCurrencyAutomationRequirements[0].upgradeableCurrencyId)));
    }

    [Fact, Trait("Length", "Long")]
    public void The_jobs_bring_the_late_crew_all_pets_and_a_costume_and_then_end()
    {
        Game.StartAt("mg_stage004");
        // The outer loop goes chapter by chapter to the last one, and the inner loop does jobs
        // until the chapter can be left.
        while (Game.Content.currentStageId != "mg_stageXX")
        {
            Open(Rooms[0]);
            // Only the last character of a job's id decides which is next: an id ending in 1 goes
            // before one ending in 2, whatever slot it belongs to.
            while (!Game.Stage.CanAscend)
            {
                // The jobs of all slots are done in step, as players do them.
                var job = Jobs.MinBy(job => job.staticDataId[^1])!;
                Finish(job);
                // This is asked before the claim, while obtained still tells a newcomer from a
                // known character. A newcomer is claimed through its card so that the greeting is
                // played; other prizes are claimed directly.
                if (Game.Get<IRewardService>().GetReward<IReward>(job.goalData.rewardId)!.rewardData is ICurrencyRewardData prize
                    && Game.Get<ICurrencyService>().GetCurrency(prize.currencyId) is IUpgradeableCurrency { obtained: false } newcomer) Welcome(job, newcomer);
                else Game.Stage.ClaimGoal(job);
                Game.ClearScreen();
            }
            Game.Picture($"end-of-{Game.Content.currentStageId}");
            Game.SkipTo(Game.Content.nextStageId!);
        }
        Game.Play(3);
        Game.Picture("long-way-round");
        Assert.False(Game.Sees("UI/Episode/CastOff"));
        Assert.DoesNotContain(Rows, row => Sight.Shows(row.Object));
        // The second argument of Range is a count: Range(6, 7) gives mg_worker_06 to mg_worker_12,
        // and Range(1, 3) gives the three pets.
        string[] brought = [.. Enumerable.Range(6, 7).Select(number => $"mg_worker_{number:00}"), .. Enumerable.Range(1, 3).Select(number => $"mg_upgradeable_col_0{number}"), "mg_workercostume_01"];
        Assert.All(brought, id => Assert.True(Card(id).obtained, id));
    }

    void Welcome(IGoal job, IUpgradeableCurrency newcomer)
    {
        Game.Click("Claim", OpenCard(job).Object);
        var greeting = Await<CurrencyObtainedPanel>();
        Game.Picture(newcomer.instanceId);
        // A costume needs no click on Welcome, no story and no new figure in the world; the caller
        // clears its panel.
        if (greeting is CostumeObtainedPanel) return;
        Game.Click("UI/ObtainedPanel/Welcome");
        Await<StorySequencePanel>();
        Game.ClearScreen();
        // Views without an entity are passed over, and the id is handed on to name the character
        // being waited for.
        Game.WaitUntil(() => Scenes.FindAll<WorldUpgradeableCurrencyView>().Any(view => view.EntityOrNull == newcomer && view.IsDisplayed), what: newcomer.instanceId);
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
            // The query is lazy, and reading it plays the game. Count below runs it once, taking
            // twelve poses 0.13 seconds apart, about a second and a half in all; reading it again
            // would play on and give other poses.
            var poses = Enumerable.Range(0, 12).Select(_ =>
            {
                Game.Play(0.13);
                return (machine.Position, machine.WorldScale, machine.Rotation);
            });
            Assert.True(poses.Distinct().Count() > 1, room.Simulation!.Name);
            // The sound is named after the last two characters of the room's id, so mg_generator07
            // must have been heard as room_07.
            Assert.Contains("room_" + room.Entity.staticDataId[^2..], Game.Heard);
        }
    }
}
