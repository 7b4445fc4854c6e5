/*
 * Sends scores to the backend and reads the board back to see what arrived, both with the
 * leaderboard cache service and without it. Read and Post turn the service's callbacks into plain
 * results by running the game until the answer is there. StartWithCache chooses the service and
 * enters the regatta; only the test of sleeping through the end starts otherwise. Reading takes
 * game time too, so the timed tests leave some room around their limits.
 */
using Engine.Controls;
using QvNet.Models;

namespace Tests.Events;

/// <summary>Scores on their way to the backend, and the board that comes back.</summary>
public class NoticeboardTests : OutingTest
{
    ILeaderboardQvNetService Boards => Game.Get<ILeaderboardQvNetService>();

    List<LeaderboardEntryIndividualGrouped> Read()
    {
        List<LeaderboardEntryIndividualGrouped>? board = null;
        Boards.GetEventLeaderboards(entries => board = entries, force: true);
        Game.WaitUntil(() => board is not null);
        return board!;
    }

    /// <summary>
    /// Null means that the player has no entry yet, while 0 means that a post without points has
    /// arrived.
    /// </summary>
    double? PostedScore => Boards.GetPlayerEntry(Read())?.ScoreBase;

    /// <summary>
    /// The result is what the service reports, so a refused or failed post gives false; no answer
    /// within 15 seconds fails the test.
    /// </summary>
    bool Post(bool force = true)
    {
        bool? result = null;
        Boards.PostEventLeaderboards(success => result = success, force);
        Game.WaitUntil(() => result is not null, 15);
        return result!.Value;
    }

    void StartWithCache(bool isOn)
    {
        const string feature = "LeaderboardCacheServiceLive";
        Game.Date = StartOf(Regatta).AddHours(30);
        Game.SkipsStories = true;
        Game.Launch();
        // The switch is changed after the launch but before the load is over, so that the game
        // starts up with it. The check of the container below proves that it took effect.
        if (!isOn) Backend.Configurations[feature] = Backend.Configurations[feature].Replace("true", "false");
        Game.WaitForLoad();
        Game.ClearScreen();
        Assert.Equal(isOn, Game.Container.CanResolve<Nerith.LeaderboardCacheService.ILeaderboardCacheService>());
        Schedule.SetUnlockEventsFlag(true);
        Enter();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_post_that_fails_is_no_success_and_the_next_makes_up_for_it(bool throughCache)
    {
        StartWithCache(throughCache);
        Assert.Null(PostedScore);
        Score(500);
        Assert.Equal(500, PostedScore);

        Game.Gain("ev-LR_currency_game", 200);
        (Backend.TroubleAt, Backend.FailWith) = ("/Leaderboard/SubmitScore", 503);
        Assert.False(Post());
        Assert.Equal(500, PostedScore);

        Backend.FailWith = null;
        Game.Gain("ev-LR_currency_game", 30);
        Assert.True(Post());
        // A post carries the whole score and not the gain: 500 + 200 + 30 = 730, so the 200 of the
        // failed post are not lost.
        Assert.Equal(730, PostedScore);
    }

    [Fact]
    public void Without_the_cache_a_post_that_can_wait_goes_out_every_thirty_seconds()
    {
        StartWithCache(false);
        // The first post goes out at once and starts the interval. After 28 seconds the next is
        // refused, and 3 more bring the wait to 31, just past the thirty.
        Assert.True(Post(force: false));
        Game.Gain("ev-LR_currency_game", 100);
        Game.Play(28);
        Assert.False(Post(force: false));
        Assert.Equal(0, PostedScore);
        Game.Play(3);
        Assert.True(Post(force: false));
        Assert.Equal(100, PostedScore);
    }

    [Fact]
    public void The_cache_holds_a_burst_back_and_sends_its_last_score_when_the_time_comes_or_the_game_pauses()
    {
        StartWithCache(true);
        Assert.True(Post());
        Burst();
        Game.Play(0.5);
        Assert.Equal(0, PostedScore);
        Game.Play(1);
        Assert.Equal(30, PostedScore);

        Game.Play(2);
        // The second burst is still held after 4 seconds, though the first was out after about
        // 1.5, so the wait is not the same each time. Only the pause brings the score from 30 to
        // 60.
        Burst();
        Game.Play(4);
        Assert.Equal(30, PostedScore);
        Game.Minimise(TimeSpan.FromSeconds(1));
        Assert.Equal(60, PostedScore);

        void Burst()
        {
            for (var i = 0; i < 3; i++)
            {
                Game.Gain("ev-LR_currency_game", 10);
                Boards.PostEventLeaderboards(null, force: true);
            }
        }
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Closing_the_window_posts_what_was_earned_since_the_last_purchase(bool throughCache)
    {
        StartWithCache(throughCache);
        Score(500);
        Game.Gain("ev-LR_currency_game", 70);
        // Score has posted 500, and the 70 gained later were not posted by the test, so 570 shows
        // that the restart sent them.
        Game.Restart();
        Assert.Equal(570, PostedScore);
    }

    [Fact]
    public void A_player_who_sleeps_through_the_end_is_placed_by_what_the_rooms_had_earned_by_then()
    {
        StartIn();
        Game.Gain("ev-LR_worker_01", 1);
        Score(300);
        var bench = Game.Stage.generatorEntities[0];
        bench.Automate();
        // The score at the end is the 300 plus what the bench pays per millisecond until then. The
        // sleep lasts three times the outing's length, so earnings counted past the end would
        // break the one per cent of tolerance.
        var expected = 300 + bench.payoutAmountPerMillisecond * (Schedule.ScheduledEventEndTime - Schedule.TimeNow).TotalMilliseconds;
        Game.Play(12);
        Game.Minimise(Length * 3);
        Game.Click("UI/EventEndPanel/Home", seconds: 20);
        Game.WaitForLoad();
        Game.Play(12);
        Assert.Equal(expected, PostedScore!.Value, expected / 100);
    }

    [Fact]
    public void The_player_stands_among_rivals_who_move_on()
    {
        StartWithCache(true);
        // Read before the player has an entry, so it holds rivals only; their names serve as keys
        // and must differ.
        var early = Read().ToDictionary(entry => entry.User!.Name!, entry => entry.ScoreBase);
        Assert.Contains("Three Spoons", early);
        var scores = early.Values.OrderDescending().ToArray();
        // Halfway between the fourth and the fifth best rival, which makes the player fifth.
        Score((scores[3] + scores[4]) / 2);

        Game.Click("Footer/Outing");
        Game.WaitFor("30 Drops, 3 cards so far");
        var board = Game.Showing<LeaderboardEventPanel>()!;
        // The board shows each rival once and the player twice, hence the two extra slips, both
        // with 005.
        Game.WaitUntil(() => board.InChildren<LeaderboardEventView>().Length >= early.Count + 2);
        var slips = board.InChildren<LeaderboardEventView>().Select(slip => slip.InChildren<Label>().Select(label => label.Text).ToArray()).ToList();
        Assert.Equal(early.Count + 2, slips.Count);
        Assert.Equal(["005", "005"], slips.Where(slip => slip[1] == "You").Select(slip => slip[0]));
        Assert.Equal(["1", early.MaxBy(rival => rival.Value).Key], slips[0][..2]);
        Game.Escape();

        Game.Sleep(TimeSpan.FromHours(12));
        Game.ClearScreen();
        var later = Read().Where(entry => early.ContainsKey(entry.User!.Name!)).ToList();
        Assert.Equal(early.Count, later.Count);
        Assert.All(later, rival => Assert.True(rival.ScoreBase >= early[rival.User!.Name!]));
        // The player stood still for twelve hours while rivals gained, so fifth place has slipped
        // to tenth or lower.
        Assert.InRange(Boards.GetEventLeaderboardRank(), 10, 150);
    }
}
