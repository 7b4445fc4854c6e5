using Playing;

namespace Tests.Content;

/// <summary>The balance, as the players of tools/player find it. None of them pays.</summary>
public class PlayerTests
{
    const int Players = 8;
    /// <summary>Hours. Visits differ by half an hour from day to day.</summary>
    const double DayBetweenVisits = 24.5;

    /// <summary>Lets several players play the game. Each must reach the last stage, and see every scene in its turn.</summary>
    static List<Diary> Voyages(int players, double days, Func<Ship, int, Player> board) =>
    [
        .. Enumerable.Range(1, players).Select(seed =>
        {
            using var ship = new Ship(GameTest.ContentOfGame, seed);
            var player = board(ship, seed);
            player.Play(days);
            Assert.True(player.HasPlayedAll, $"Seed {seed} is still in {ship.Whereabouts}.");
            Assert.Equal(player.Stories.Scenes, player.Stories.Seen);
            return player.Diary;
        })
    ];

    [Fact, Trait("Length", "Long")]
    public void The_chapters_keep_their_pace_and_newsreels_are_no_must()
    {
        var diaries = Voyages(Players, 21, (ship, seed) => new SimulatedPlayer(ship, seed));
        var chapters = Pacing.Of(diaries);
        Assert.InRange(chapters[0].Minutes, 8, 12);
        Assert.InRange(chapters[1].Minutes, 17, 26);
        Assert.InRange(chapters[2].Minutes, 34, 46);
        Assert.InRange(chapters[1].FirstEntrusted, 0, 2);
        Assert.All(chapters[..2], chapter => Assert.InRange(chapter.LongestWait, 0, 40));
        // Something new comes every minute, or hardly later.
        Assert.All(chapters[..2], chapter => Assert.InRange(chapter.LongestQuiet, 0, 80));

        Assert.InRange(chapters[3].Days, 0.65, 1);
        Assert.InRange(chapters[4].Days, 1.7, 2.4);
        Assert.InRange(chapters[5].Days, 2.1, 3.4);
        Assert.All(chapters[3..6], chapter => Assert.InRange(chapter.LongestWithoutJob, 0, DayBetweenVisits));
        var visits = diaries.SelectMany(diary => diary.Chapters[3..6]).SelectMany(chapter => chapter.Visits).ToList();
        Assert.InRange(1.0 * visits.Count(useful => useful >= Pacing.GoodVisit) / visits.Count, 0.9, 1);

        var without = Pacing.Of(Voyages(Players, 42, (ship, seed) => new SimulatedPlayer(ship, seed, new() { WatchesNewsreels = false })));
        Assert.All(chapters[..6].Zip(without), both => Assert.InRange(both.Second.Minutes, 0, 2 * both.First.Minutes));
    }

    [Fact, Trait("Length", "Long")]
    public void Who_buys_badly_still_ends_a_job_a_day_in_the_last_chapter()
    {
        var diaries = Voyages(Players, 42, (ship, seed) => new SimulatedPlayer(ship, seed, new() { Squanders = true, WatchesNewsreels = false }));
        var hours = diaries.Select(diary => diary.LongestWithoutJob(6) / 3600).Order().ToList();
        Assert.InRange(hours[Players / 2], 0, DayBetweenVisits);
        Assert.InRange(hours[^1], 0, 2 * DayBetweenVisits);
    }

    [Fact]
    public void Players_without_a_plan_arrive() => PlayAtRandom(6);

    [Fact(Explicit = true)]
    public void Two_hundred_players_without_a_plan_arrive() => PlayAtRandom(200);

    static void PlayAtRandom(int players) => Voyages(players, 120, (ship, seed) => new RandomPlayer(ship, seed));
}
