/*
 * Finishes all stages of the main content with the developers' tool, then the single stage of an
 * event, by clicking through the plain screens. PlayStage completes the current stage and returns
 * its id, and Ascend takes the game to the next one. The test alternates the two until there is no
 * next stage, then compares the ids with the content's own list.
 */
using Engine.Core;

namespace Tests.Tools;

/// <summary>The tool that completes all goals, on everything that ships.</summary>
public sealed class AscendStageToolTests : IDisposable
{
    readonly PlainScreens game = new();

    /// <summary>
    /// Closing one notice can leave another, so this clicks until none is left.
    /// </summary>
    void CloseNotices()
    {
        while (game.CanClick("Okay")) game.Click("Okay");
    }

    string PlayStage()
    {
        game.Click("Tools");
        game.Click("Play the stage to its end");
        CloseNotices();
        game.Click("Tools");
        var stage = game.Content.currentStage!;
        // A null is a place without a goal, so a finished stage has nothing but nulls here.
        Assert.All(stage.activeGoals, Assert.Null);
        return stage.staticDataId;
    }

    void Ascend()
    {
        game.Click("Ascend");
        while (game.CanClick("Tap")) game.Click("Tap");
        game.Click("Next Stage");
        game.WaitForLoad();
    }

    [Fact]
    public void It_plays_every_stage_to_its_end()
    {
        List<string> stages = [PlayStage()];
        while (game.Content.nextStageId is not null)
        {
            Ascend();
            stages.Add(PlayStage());
        }
        // Compares the order too, so a stage skipped or played twice would show.
        Assert.Equal(game.Content.contentData.stageIds, stages);

        game.Click("Events");
        game.Click("Start event", "ev-LR_run");
        game.Click("Enter event", "ev-LR_run");
        game.WaitForLoad();
        Assert.Equal(Assert.Single(game.Content.contentData.stageIds), PlayStage());
        // The tool can't make anybody trade, and knows nothing of pets.
        Assert.All(Log.Lines.Where(line => line.Text.Contains("force claim")), line => Assert.Matches("Trade|Collector", line.Text));
    }

    public void Dispose() => game.Dispose();
}
