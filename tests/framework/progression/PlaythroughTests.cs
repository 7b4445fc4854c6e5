/*
 * Three long scenarios play the small ship through TestGame with the routines of Player, and
 * compare balances, stage ids and the Progress text with what must hold at each point. The first
 * goes through the episodes to the placeholder stage and then adds a fourth. The second leaves the
 * main game for an event and returns. The third keeps a copy of the disk at each step and restarts
 * the game on every copy. In all of them the marks balance is held against MarksEarned or a fixed
 * sum, so a lost or doubled payout shows.
 */
using Tests.Kernel;
using Vantor.Framework;
using Vantor.Implementation;

namespace Tests;

public class PlaythroughTests
{
    [Fact]
    public void A_whole_game_runs_without_a_screen()
    {
        using var game = new TestGame();
        for (var episode = 1; episode <= 3; episode++)
        {
            // Soft money starts over with each stage: the stage gives 10, and in the first episode
            // the content gives another 10.
            Assert.Equal("mg_stage" + episode, game.Content.currentStageId);
            Assert.All(game.Stage.generatorEntities, room => Assert.False(room.IsBought()));
            // The first one also gets what the content gives at its start.
            Assert.Equal(episode == 1 ? 20 : 10, game.Balance(SmallShip.Soft));

            Player.PlayStage(game);
            // Read after the stage and before the ascension, so that the difference below is the
            // ascension's own payout. The cards must come through unchanged.
            var (hard, cards) = (game.Balance(SmallShip.Hard), game.Balance(SmallShip.Cook));
            // The second group of rewards pays one more.
            Player.Ascend(game, 1000);
            Assert.Equal((hard + 1, cards), (game.Balance(SmallShip.Hard), game.Balance(SmallShip.Cook)));
            // The three episodes have 10, 10 and 3 goals, so the marks must be 110, 220 and 323 in
            // turn.
            Assert.Equal(game.MarksEarned, game.Balance(SmallShip.Marks));
        }

        // No further episode: the player waits on the placeholder, which repeats itself.
        for (var i = 0; i < 2; i++)
        {
            Assert.Equal(StandardContent.StageXXId, game.Content.currentStageId);
            Player.Ascend(game);
        }
        game.Save();
        // With a fourth episode in the content, the saved player still wakes on the placeholder;
        // the next ascension has to lead into the new stage.
        game.KillAndRestart(episodes: 4);
        Assert.Equal(StandardContent.StageXXId, game.Content.currentStageId);
        Player.Ascend(game);
        Assert.Equal("mg_stage4", game.Content.currentStageId);
        Player.PlayStage(game);
        Player.Ascend(game);
        Assert.Equal(StandardContent.StageXXId, game.Content.currentStageId);
        Assert.Equal(game.MarksEarned, game.Balance(SmallShip.Marks));
    }

    [Fact]
    public void An_event_runs_beside_the_main_game_and_is_paid_once()
    {
        LoggedErrors.Expect("Could not claim 2 rewards");
        using var game = new TestGame();
        Player.PlayStage(game);
        Player.Ascend(game);
        // Gives the main game a bought room of its own, so that the comparison after the event has
        // something to lose.
        game.Get<IGeneratorEntity>("mg_stage2_room1_entity").Buy();
        var before = game.Progress;

        game.Event.StartEvent(game.Now, game.Now + 3_600_000);
        game.SwitchContent(SmallShip.EventRun);
        Assert.Equal("ev-TS_stage1", game.Content.currentStageId);
        Player.PlayStage(game);
        // The milestones stand at 100, 300 and 1e12 points. The index reaches 2 once the second is
        // passed, and the third is out of reach, so exactly two rewards are due later.
        while (((IEventContent)game.Content).GetCurrentMilestoneIndex() < 2)
        {
            foreach (var move in Player.Moves)
                move(game);
            game.Wait(1);
        }
        var hard = game.Balance(SmallShip.Hard);

        game.SwitchContent(SmallShip.Main);
        // Only the text before "hard" is compared, because hard money is shared and the event's
        // goal pays it too. Stage, goals, rooms and marks must be as they were.
        Assert.Equal(before[..before.IndexOf("hard")], game.Progress[..before.IndexOf("hard")]);
        Assert.Equal(hard, game.Balance(SmallShip.Hard));
        Assert.False(game.Event.CanClaimRewards(SmallShip.Main));

        game.Event.EndEvent(game.Now);
        var marks = game.Balance(SmallShip.Marks);
        // The second round claims again after a save and a restart. The expected sum is the same
        // in both rounds, so the record of the claim must outlive the program.
        for (var i = 0; i < 2; i++)
        {
            game.Event.ClaimRewards(SmallShip.Main);
            Assert.Equal(marks + 2 * SmallShip.MilestoneMarks, game.Balance(SmallShip.Marks));
            game.Save();
            game.KillAndRestart();
        }
        // An event that is over can't be entered.
        game.SwitchContent(SmallShip.EventRun);
        Assert.Equal(SmallShip.Main, game.Content.instanceId);
    }

    [Fact]
    public void A_kill_at_any_step_costs_no_more_than_the_last_save_interval()
    {
        using var game = new TestGame();
        // The disk as it is after each second and each ascension, with what the last finished pass must have kept.
        List<(SimulatedDisk Disk, string Progress)> steps = [];
        // Takes the disk and the progress at the same moment; they are only compared after the
        // play is over.
        void Step() => steps.Add((game.KilledDisk(), game.LastSaved));
        for (var episode = 1; episode <= 3; episode++)
        {
            Player.PlayStage(game, Step);
            Player.Ascend(game);
            Step();
        }
        // Without this, a PlayStage that hardly called Step would leave next to nothing to check
        // and the test would still pass.
        Assert.True(steps.Count > 50);
        foreach (var (disk, progress) in steps)
        {
            game.KillAndRestart(disk);
            Assert.Equal(progress, game.Progress);
            // MarksEarned is worked out from the episode count on this disk and the goals of the
            // loaded stage, so marks, goals and count must have been saved in step with each
            // other.
            Assert.Equal(game.MarksEarned, game.Balance(SmallShip.Marks));
        }
    }
}
