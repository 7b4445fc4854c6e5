/*
 * Plays the sample story ref_soup on the framework's PlotPointController, both with the mouse and
 * by direct calls. The constructor goes to ref_content first, then fetches the player and writes
 * its started, completed and ended events into one list. The tests compare that list to see the
 * order of stories and whether each was finished or broken off. They also check that movement,
 * actors and the player's object are reset when a story stops or the content changes.
 */
using System.Numerics;
using Engine.Core;
using Vantor.Framework;
using Vantor.Implementation;

namespace Tests.Tools;

/// <summary>The framework's own player, with the sample story of the plain screens.</summary>
public sealed class SequencePlayerTests : IDisposable
{
    readonly PlainScreens game = new();
    readonly PlotPointController player;
    readonly List<string> told = [];

    public SequencePlayerTests()
    {
        game.SwitchTo("ref_content");
        player = (PlotPointController)game.Get<IPlotPointController>();
        player.onSequenceStarted += sequence => told.Add($"started {sequence.id}");
        player.onSequenceCompleted += sequence => told.Add($"completed {sequence.id}");
        player.onSequenceEnded += sequence => told.Add($"ended {sequence.id}");
    }

    public void Dispose() => game.Dispose();

    PlotPointSequenceData Soup => game.Get<IPlotPointDataProvider>().GetData<PlotPointSequenceData>("ref_soup")!;

    [Fact]
    public void Claiming_the_first_job_tells_the_story_once()
    {
        game.Click("Buy Generator", "ref_room");
        game.Click("Claim");
        while (!player.isPlaying) game.Click("Okay");
        game.Picture("sequence-1");
        Assert.True(game.Sees("That calls for soup."));
        game.Click("Continue");
        game.Play(0.7);
        // Looked at 0.7 seconds after the click, so the position depends on timing and is checked
        // as a range.
        Assert.InRange(player.panPosition.X, -500, -300);
        game.Play(1);
        game.Picture("sequence-3");
        Assert.True(game.Sees("Everything calls for soup.") && !game.Sees("That calls"));
        game.Click("Continue");
        Assert.Equal(["started ref_soup", "completed ref_soup", "ended ref_soup"], told);
        Assert.False(game.Sees("Continue"));

        game.Restart();
        // Read after a restart, so this shows that the finished story was saved, and just once.
        Assert.Equal(["ref_soup"], game.Get<IPlotPointDataProvider>().GetAllData<IPlotPointSequenceCollectionData>()[0].savedData!.completedSequenceIds);
    }

    [Fact]
    public void Sequences_wait_their_turn_and_those_that_cannot_go_on_end()
    {
        var (empty, hasty) = (PlotPointSequenceData.Create(), new PlotPointSequenceData(Soup));
        empty.SetId("empty");
        hasty.SetId("hasty");
        // The hasty story's last frame goes on to one that isn't there.
        hasty.DeleteFrame(2);
        // The later frame is deleted first, because deleting frame 0 would move the others down.
        // Only the middle one of the three is left.
        hasty.DeleteFrame(0);

        // While paused, Play only puts the stories in line, so nothing may be told before Resume.
        player.Pause();
        foreach (var sequence in new[] { hasty, Soup, empty }) player.Play(sequence);
        game.Play(1);
        Assert.Empty(told);
        player.Resume();
        game.Play(2);
        // What hasty's frame did to the position must be gone once the next story has begun.
        Assert.Equal(Vector2.Zero, player.panPosition);
        player.Stop();
        // Neither hasty nor the stopped Soup counts as completed. The empty story ends without
        // ever having started, and stopping Soup is what lets its turn come.
        Assert.Equal(["started hasty", "ended hasty", "started ref_soup", "ended ref_soup", "ended empty"], told);
        Assert.False(player.Object.Active);
    }

    [Fact]
    public void Jumps_skip_and_reset_the_actions_between_and_actors_are_used_again()
    {
        player.Play(Soup);
        var first = player.actors;
        // Jumping from frame 0 to 2 passes over frame 1, whose actions must count as complete.
        // Jumping back must make them pending again.
        player.SetFrameIndex(2);
        Assert.All(player.actions[1], action => Assert.Equal(PlotPointActionState.Complete, action.state));
        player.SetFrameIndex(0);
        Assert.All(player.actions[1], action => Assert.Equal(PlotPointActionState.Pending, action.state));
        Assert.Equal(first, player.actors);

        player.SetFrameIndex(1);
        game.Play(0.5);
        // Stops half a second into the frame that moves the picture. The two seconds after it
        // would show a movement that still runs on.
        player.Stop();
        game.Play(2);
        Assert.Equal((Vector2.Zero, 0), (player.panPosition, player.currentFrameIndex));

        player.Play(Soup);
        game.Get<IStartup>().SwitchContent("mg_content");
        game.WaitForLoad();
        // Leaving the content in the middle of a story must end it, hide the player and destroy
        // its actors.
        Assert.False(player.isPlaying || player.Object.Active || first.Any(actor => actor.IsAlive()));
    }
}
