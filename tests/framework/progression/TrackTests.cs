/*
 * Plays goal, passive, milestone and timed tracks in a running test game and checks how far they
 * advance and how much they pay. A test first announces the error it will provoke, then calls
 * Begin, which restarts the game with the test's records and notes the hard balance. From there it
 * earns soft currency or moves the clock, claims, and reads Paid, the hard currency gained since
 * that note. Begin therefore has to run before Paid means anything.
 */
using Vantor.Framework;
using Vantor.Implementation;
using static Tests.SmallShip;

namespace Tests;

public class TrackTests : IDisposable
{
    const string Reward = "shrd_rw_hard";
    readonly TestGame game = new();
    /// <summary>
    /// The balance that Paid counts from. Begin sets it, and a test may set it again to leave
    /// earlier income out.
    /// </summary>
    double hard;

    public void Dispose() => game.Dispose();

    double Paid => game.Balance(Hard) - hard;

    /// <summary>
    /// Three goals of 10 soft currency, with ids that must match GoalIds, since the tracks refer to
    /// them by id.
    /// </summary>
    static IStaticData[] Goals => [.. Enumerable.Range(1, 3).Select(i => new CollectCurrencyTypeGoalData("goal" + i, Reward, Soft, 10))];
    static readonly string[] GoalIds = ["goal1", "goal2", "goal3"];

    /// <summary>Starts a game whose main content has these records too.</summary>
    T Begin<T>(params IStaticData[] data) where T : class, IEntity
    {
        // The records must be in place before the restart that loads them, and the balance is read
        // after it, so that Paid starts at 0.
        game.MoreContent = data;
        game.Restart();
        hard = game.Balance(Hard);
        // The last record is the one returned, so the track or window under test goes at the end,
        // after what it refers to.
        return game.Get<T>(data[^1].id);
    }

    [Fact]
    public void A_goal_track_goes_on_with_each_claim()
    {
        LoggedErrors.Expect("cannot be claimed");
        var track = Begin<IGoalTrack>([.. Goals, new GoalTrackData("track", GoalIds, true, false, Main)]);
        game.Gain(Soft, 10);
        // The second goal is not yet its turn, so this claim logs the expected error and pays
        // nothing.
        track.ClaimGoal(track.goals[1]);
        Assert.Equal(0, Paid);
        foreach (var goal in track.goals)
        {
            track.ClaimGoal(goal);
            // The repeated claim must add nothing: six claims in the loop pay 3. The gain comes
            // after them because it is the next goal, active since the claim, that has to receive
            // it.
            track.ClaimGoal(goal);
            game.Gain(Soft, 10);
        }
        Assert.Equal((3, 3), (Paid, track.trackSavedData.currentActivatableIndex));
    }

    [Fact]
    public void A_passive_track_goes_on_by_itself_and_pays_later()
    {
        LoggedErrors.Expect("Attempted to claim a track goal");
        var track = Begin<IGoalTrack>([.. Goals, new PassiveGoalTrackData("track", GoalIds, true, false, Main)]);
        game.Gain(Soft, 10);
        game.Gain(Soft, 10);
        Assert.Equal(2, track.trackSavedData.currentActivatableIndex);
        // Goal 2 is unfinished and the second claim of goal 1 is a repeat, so two of the four
        // claims pay. Going backwards shows that finished goals can be claimed in any order.
        foreach (var goal in new[] { 2, 1, 1, 0 })
            track.ClaimGoal(track.goals[goal]);
        Assert.Equal(2, Paid);
    }

    static IStaticData[] Milestones => [new MilestoneData("m1", Soft, 100), new MilestoneData("m2", Soft, 300), new MilestoneData("m3", Soft, 1000)];

    /// <summary>
    /// The marks are 100, 300 and 1000: a gain of 99 reaches none, 150 the first, 400 two and 9999
    /// all three in one go.
    /// </summary>
    [Theory]
    [InlineData(99, 0)]
    [InlineData(150, 1)]
    [InlineData(400, 2)]
    [InlineData(9999, 3)]
    public void A_milestone_track_pays_all_that_was_reached(double gain, int reached)
    {
        LoggedErrors.Expect("Could not claim MilestoneTrack");
        var track = Begin<IMilestoneTrack>([.. Milestones, new MilestoneTrackData("track", ["m1", "m2", "m3"], true, false, Main, Main, [Reward, Reward, Reward])]);
        game.Gain(Soft, gain);
        Assert.Equal(reached, track.trackSavedData.currentActivatableIndex);
        Assert.Equal(reached < 3 ? 1 : 0, track.milestones.Count(milestone => milestone.isActive));
        // While the track still runs, a claim pays nothing; with all three milestones reached it
        // pays at once.
        track.ClaimRewards(Main);
        Assert.Equal(reached == 3 ? 3 : 0, Paid);
        if (reached < 3)
            track.Deactivate();
        // One claim names the other content and one is a repeat, yet the total has to end at the
        // number reached.
        track.ClaimRewards(Event);
        track.ClaimRewards(Main);
        track.ClaimRewards(Main);
        Assert.Equal(reached, Paid);
    }

    [Fact]
    public void A_timed_track_ends_on_the_game_clock_and_pays_once()
    {
        LoggedErrors.Expect("Could not claim rewards");
        var window = Begin<ITimedTrack>([.. Goals, new GoalTrackData("track", GoalIds, false, false, Main), new TimedGoalTrackData("window", "track", 60, true, false)]);
        var track = (IGoalTrack)window.activatable!;
        Assert.Equal(60_000, window.timeRemaining);
        game.Gain(Soft, 10);
        track.ClaimGoal(track.goals[0]);
        // This finishes the second goal but leaves it unclaimed, so that the window still owes one
        // reward when it shuts.
        game.Gain(Soft, 10);
        game.Wait(59);
        // At 59 of 60 seconds the window is open and its claim is refused; Paid stays at the 1
        // from the goal claimed by hand.
        window.ClaimRewards(Main);
        Assert.Equal(1, Paid);
        game.Wait(1);
        Assert.False(track.isActive || window.isActive);
        window.ClaimRewards(Main);
        window.ClaimRewards(Main);
        Assert.Equal(2, Paid);

        // Only a reset opens the window again.
        window.Activate();
        Assert.False(window.isActive);
        window.Reset();
        window.Activate();
        Assert.Equal((60_000, 0), (window.timeRemaining, track.trackSavedData.currentActivatableIndex));
    }

    [Fact]
    public void A_window_that_shuts_while_the_player_is_away_still_pays()
    {
        LoggedErrors.Expect("Could not claim rewards");
        Begin<ITimedTrack>([.. Goals, new GoalTrackData("track", GoalIds, false, false, Main), new TimedGoalTrackData("window", "track", 60, true, false)]);
        // Looks the window up at each call, so that no check leans on an object from before a
        // WaitAway.
        ITimedTrack Window() => game.Get<ITimedTrack>("window");
        game.Gain(Soft, 10);
        game.WaitAway(30);
        Assert.True(Window().isActive);
        game.WaitAway(100);
        // Noted again after the 130 seconds away, so that Paid counts just what the claims below
        // give. Three rounds with time away between them must pay the one finished goal once.
        hard = game.Balance(Hard);
        for (var start = 0; start < 3; start++)
        {
            Assert.False(Window().isActive || ((ITrack)Window().activatable!).isActive);
            Window().ClaimRewards(Main);
            game.WaitAway(1);
        }
        Assert.Equal(1, Paid);
    }
}
