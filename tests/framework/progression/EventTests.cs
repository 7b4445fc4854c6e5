/*
 * Checks the life of a timed event: its start and end, the points that fill its milestones, the
 * claiming of rewards and a further run. Most tests play through TestGame, where Enter starts the
 * event and then switches to its content. Several save and restart the game to see that the
 * outcome rests on saved data and not on objects in memory.
 */
using Vantor.Framework;
using Vantor.Implementation;
using static Tests.SmallShip;

namespace Tests;

public class EventTests : IDisposable
{
    readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Read from the current content at each use, so it gives the new milestones after a restart.
    /// </summary>
    IMilestone[] Milestones => ((IEventContent)game.Content).milestones;

    void Enter()
    {
        game.Event.StartEvent(game.Now, game.Now + 3_600_000);
        game.SwitchContent(EventRun);
    }

    /// <summary>Milestones of 100 and 300; the content itself begins with 20 points, before they count.</summary>
    [Theory]
    [InlineData(50, "50! 0 0", 0)]
    [InlineData(250, "250 150! 0", 1)]
    [InlineData(1000, "1000 900 600!", 2)]
    public void A_surplus_counts_for_the_next_milestone(double gain, string progress, int completed)
    {
        Enter();
        game.Gain(Points, gain);
        // The exclamation mark shows which milestone is active. A gain of 1000 shows 1000 on the
        // first, 1000 - 100 = 900 on the second and 900 - 300 = 600 on the third.
        string Told() => string.Join(' ', Milestones.Select(milestone => $"{milestone.currentProgression}{(milestone.isActive ? "!" : "")}"));
        Assert.Equal(progress, Told());
        Assert.Equal(completed, game.Event.GetMilestoneRewardIds(false).Length);
        game.Save();
        game.KillAndRestart();
        Assert.Equal(progress, Told());
        Assert.Equal(completed, game.Event.GetMilestoneRewardIds(false).Length);
    }

    [Fact]
    public void After_its_end_nothing_counts()
    {
        Enter();
        game.Event.EndEvent(game.Now);
        game.Gain(Points, 1000);
        Assert.Empty(game.Event.GetMilestoneRewardIds(true));
    }

    [Fact]
    public void The_end_moves_only_into_the_future()
    {
        LoggedErrors.Expect("Did not start event", "timeCompletedTimestamp is not changed");
        var settings = game.Event;
        var start = game.Now;
        // An end equal to the start leaves no time to play, so the event is refused.
        settings.StartEvent(start, start);
        Assert.False(settings.isActive);
        settings.StartEvent(start, start + 10_000);
        Assert.True(settings.isActive);
        game.Wait(5);
        // Five seconds have passed, so start + 5000 is now and not the future. The end stays at
        // start + 10,000, which leaves 5000.
        settings.SetEventEndTime(start + 5000);
        Assert.Equal(5000, settings.timeRemaining);
        settings.SetEventEndTime(start + 20_000);
        Assert.Equal(15_000, settings.timeRemaining);
        settings.EndEvent(start + 5000);
        // Once the event has ended, even a time in the future no longer moves its end.
        settings.SetEventEndTime(start + 20_000);
        Assert.Equal(start + 5000, settings.eventSettingsSavedData.timeCompletedTimestamp);
    }

    [Fact]
    public void A_milestone_taken_out_of_the_event_keeps_nobody_from_the_others()
    {
        LoggedErrors.Expect("Could not claim 1 rewards");
        MilestoneRewardPair[] milestones = [new("old", "shrd_rw_hard"), new("kept", "shrd_rw_hard")];
        // Leaves out the first milestones but keeps the ids, so loading after the restart meets
        // the data saved for the full list.
        EventSettingsData Settings(int skip) => new("ev-OLD", Event, "ev-OLD_run", Main, milestones[skip..], [], []);
        var settings = game.Load<IEventSettings>(Settings(0));
        settings.StartEvent(game.Now, game.Now + 1000);
        foreach (var milestone in milestones)
            settings.eventSettingsSavedData.SetMilestoneCompletionTime(milestone.milestoneId, game.Now, true);
        settings.EndEvent(game.Now);
        game.Save();
        game.KillAndRestart();

        settings = game.Load<IEventSettings>(Settings(1));
        var hard = game.Balance(Hard);
        // Both milestones were completed, but "old" is gone: it is logged as the one reward that
        // can't be claimed, while "kept" pays 1. The second call must add nothing.
        settings.ClaimRewards(Main);
        settings.ClaimRewards(Main);
        Assert.Equal(hard + 1, game.Balance(Hard));
    }

    [Fact]
    public void Each_run_of_an_event_begins_anew()
    {
        Enter();
        Player.PlayStage(game);
        game.Event.EndEvent(game.Now);
        game.SwitchContent(Main);

        // The suffix goes into the ids of the new run, so the completion saved for the first run
        // does not apply to it.
        var next = game.Load<IEventSettings>(Global().OfType<EventSettingsData>().Single().ForRun("_r26010818"));
        Assert.False(next.eventSettingsSavedData.isComplete);
        next.StartEvent(game.Now, game.Now + 3_600_000);
        game.SwitchContent(next.eventSettingsData.uniqueEventContentId);
        Assert.Equal("ev-TS_run1_r26010818", game.Content.instanceId);
        // Both runs share the static data, but the stage has no completed goals again and the
        // points are back at the 20 that the content begins with.
        Assert.Equal((Event, 0), (game.Content.staticDataId, game.Stage.stageSavedData.GetNumberOfCompletedGoals()));
        Assert.Equal(20, game.Balance(Points));
    }

    /// <summary>
    /// The format is judged on the value alone, the match on both ids: "ev-TT_x" is well formed but
    /// does not share the prefix "ev-TS".
    /// </summary>
    [Theory]
    [InlineData("ev-TS_x", "ev-TS_settings", true, true)]
    [InlineData("event", "ev-TS_settings", false, false)]
    [InlineData("ev-TT_x", "ev-TS_settings", true, false)]
    public void Event_ids_share_their_prefix(string value, string id, bool isValid, bool matches)
    {
        Assert.Equal(isValid, ValidationHelper.MustBeValidEventFormat(value, out _));
        Assert.Equal(matches, ValidationHelper.MustMatchEventIdPrefix(value, id, out _));
    }
}
