/*
 * Simulated players play whole games against the real content, and the pace they meet is held
 * against fixed limits. Voyages gives every seed its own ship and player, asserts that the player
 * arrived, and hands back the diaries. Pacing.Of turns these into one set of figures per chapter,
 * which the tests pass to Limits.Hold; Limits.Check must come last, since only it can fail the
 * test. Players with random choices have no limits of pace, so for them the asserts inside Voyages
 * are the test.
 */
using Playing;

namespace Tests.Content;

/// <summary>The balance, as the players of tools/player find it. None of them pays.</summary>
public class PlayerTests
{
    /// <summary>
    /// Seeds run from 1 to this number. It is also used as an index: Players / 2 is 4, the fifth of
    /// eight sorted values.
    /// </summary>
    const int Players = 8;
    /// <summary>Hours. Visits differ by half an hour from day to day.</summary>
    const double DayBetweenVisits = 24.5;
    /// <summary>Days.</summary>
    const double FirstAfternoon = 0.15;

    /// <summary>Lets several players play the game. Each must reach the last stage, and see every scene in its turn.</summary>
    static List<Diary> Voyages(int players, double days, Func<Ship, int, Player> board) =>
    [
        .. Enumerable.Range(1, players).Select(seed =>
        {
            // The ship lives only as long as one player's game. Whatever needs it, such as
            // Whereabouts in the message, must be read in here; only the diary leaves.
            using var ship = new Ship(GameTest.ContentOfGame, seed);
            var player = board(ship, seed);
            player.Play(days);
            Assert.True(player.HasPlayedAll, $"Seed {seed} is still in {ship.Whereabouts}.");
            Assert.Equal(player.Stories.Scenes, player.Stories.Seen);
            return player.Diary;
        })
    ];

    /// <summary>Collects what leaves its limits, so that one run tells all of it.</summary>
    sealed class Limits
    {
        readonly List<string> broken = [];

        public void Hold(string player, int chapter, string what, double value, double least, double most)
        {
            // Written as a negated "inside", so that NaN, which fails both comparisons, is
            // reported too; "below or above" would let it pass. Both ends belong to the range. The
            // text rounds to two digits, so 12.004 against 8 to 12 is reported as 12.
            if (!(value >= least && value <= most)) broken.Add(FormattableString.Invariant($"Chapter {chapter}, {player}: {what} is {value:0.##}, not {least} to {most}."));
        }

        public void Check() => Assert.True(broken.Count == 0, string.Join('\n', broken));
    }

    [Fact, Trait("Length", "Long")]
    public void The_chapters_keep_their_pace_and_newsreels_are_no_must()
    {
        const string player = "the usual player";
        var diaries = Voyages(Players, 21, (ship, seed) => new SimulatedPlayer(ship, seed));
        // The same seeds play without newsreels and get twice the days. Voyages already demands
        // that they arrive; the limit in the loop adds that no chapter takes them more than twice
        // as long.
        var without = Pacing.Of(Voyages(Players, 42, (ship, seed) => new SimulatedPlayer(ship, seed, new() { WatchesNewsreels = false })));
        var limits = new Limits();
        (double Least, double Most)[] minutes = [(8, 12), (17, 26), (34, 46)], days = [(0.65, 1), (1.7, 2.4), (1.8, 3.4)];
        // The first three chapters are measured in minutes, the next three in days. Index 3, which
        // is chapter 4, reads days[0] and must last 0.65 to 1 day. A chapter added to either table
        // moves this border along.
        foreach (var (index, pace) in Pacing.Of(diaries)[..(minutes.Length + days.Length)].Index())
        {
            var chapter = index + 1;
            if (index < minutes.Length) limits.Hold(player, chapter, "its length in minutes", pace.Minutes, minutes[index].Least, minutes[index].Most);
            else
            {
                limits.Hold(player, chapter, "its length in days", pace.Days, days[index - minutes.Length].Least, days[index - minutes.Length].Most);
                limits.Hold(player, chapter, "the longest time without a job done in hours", pace.LongestWithoutJob, 0, DayBetweenVisits);
            }
            if (chapter <= 2)
            {
                limits.Hold(player, chapter, "the longest wait in seconds", pace.LongestWait, 0, 40);
                // Something new comes every minute, or hardly later.
                limits.Hold(player, chapter, "the longest time without news in seconds", pace.LongestQuiet, 0, 80);
            }
            if (chapter == 2) limits.Hold(player, chapter, "the first entrusted room's minute", pace.FirstEntrusted, 0, 2);
            limits.Hold($"{player} without newsreels", chapter, "its length in minutes", without[index].Minutes, 0, 2 * pace.Minutes);
        }
        limits.Check();

        // Indexes 3 to 5 are chapters 4 to 6, those measured in days. The factor 1.0 in the next
        // line keeps the division from being one of integers, which would give 0 unless all visits
        // were good.
        var visits = diaries.SelectMany(diary => diary.Chapters[3..6]).SelectMany(chapter => chapter.Visits).ToList();
        Assert.InRange(1.0 * visits.Count(useful => useful >= Pacing.GoodVisit) / visits.Count, 0.9, 1);
    }

    /// <summary>Most people press what lights up, and few of them save.</summary>
    [Fact, Trait("Length", "Long")]
    public void The_first_chapters_have_no_wall_for_whoever_spends_at_once()
    {
        double[] longest = [15, 35, 70];
        var limits = new Limits();
        foreach (var (buys, player) in new[] { (Buying.TheDearest, "who buys the dearest"), (Buying.WhatIsListed, "who follows the list"), (Buying.TheCheapest, "who buys the cheapest") })
        {
            // Voyages can't be used here, because it demands the last stage, and these players
            // stop after 0.15 days, or 3.6 hours. The three limits add up to 120 minutes, which
            // fits into that time.
            var diaries = Enumerable.Range(1, Players).Select(seed =>
            {
                using var ship = new Ship(GameTest.ContentOfGame, seed);
                var spender = new SimulatedPlayer(ship, seed, new() { Buys = buys });
                spender.Play(FirstAfternoon);
                return spender.Diary;
            }).ToList();
            foreach (var (index, pace) in Pacing.Of(diaries)[..longest.Length].Index())
            {
                limits.Hold(player, index + 1, "its length in minutes", pace.Minutes, 0, longest[index]);
                // LongestWait is in seconds, so it is divided by 60 to meet a limit of five
                // minutes.
                limits.Hold(player, index + 1, "the longest wait in minutes", pace.LongestWait / 60, 0, 5);
            }
        }
        limits.Check();
    }

    /// <summary>Nor do they watch newsreels. What a chapter still asks for then depends on their luck with cards, so a rare one may wait a visit longer.</summary>
    [Fact, Trait("Length", "Long")]
    public void Who_buys_badly_still_ends_jobs_in_the_last_chapters()
    {
        const int fewVisits = 2;
        List<int> rows = [];
        foreach (var buys in new[] { Buying.TheDearest, Buying.WhatIsListed, Buying.TheCheapest })
        {
            var diaries = Voyages(Players, 42, (ship, seed) => new SimulatedPlayer(ship, seed, new() { Buys = buys, WatchesNewsreels = false }));
            // Sorted from short to long, so that the middle player can be held to one day between
            // visits, 24.5 hours, and the unluckiest to two, 49 hours.
            var hours = diaries.Select(diary => diary.LongestWithoutJob(6) / 3600).Order().ToList();
            Assert.InRange(hours[Players / 2], 0, DayBetweenVisits);
            Assert.InRange(hours[^1], 0, 2 * DayBetweenVisits);
            rows.AddRange(diaries.SelectMany(diary => new[] { 4, 5, 6 }.Select(diary.MostVisitsWithoutJob)));
        }
        Assert.InRange(rows.Max(), 0, fewVisits + 1);
        // Three ways of buying, eight players and three chapters make 72 rows. 72 / 20 is 3 in
        // integers, so at most three rows may reach three visits, and by the line above none may
        // reach four.
        Assert.InRange(rows.Count(row => row > fewVisits), 0, rows.Count / 20);
    }

    [Fact]
    public void Players_without_a_plan_arrive() => PlayAtRandom(6);

    /// <summary>
    /// An explicit test runs only when it is asked for, which keeps the two hundred games out of a
    /// normal run.
    /// </summary>
    [Fact(Explicit = true)]
    public void Two_hundred_players_without_a_plan_arrive() => PlayAtRandom(200);

    static void PlayAtRandom(int players) => Voyages(players, 120, (ship, seed) => new RandomPlayer(ship, seed));
}
