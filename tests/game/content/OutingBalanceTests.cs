/*
 * Lets simulated players with seeds 1 to 7 play a whole outing and holds the middle result against
 * fixed ranges. It does so for usual habits and for rare visits, then looks through the diaries of
 * the usual players for late claims and useful visits.
 */
using Playing;

namespace Tests.Content;

/// <summary>The short form of tools/player for outings: the middle one of seven players, as one in eight is a pennant off by luck.</summary>
public class OutingBalanceTests
{
    const int Players = 7;

    static (OutingResult Middle, List<Diary> Diaries) Play(string outing, Habits habits)
    {
        List<Diary> diaries = [];
        // The diaries fill only while this query runs, so ToList must finish it before they are
        // returned.
        var results = Enumerable.Range(1, Players).Select(seed =>
        {
            using var ship = new Ship(GameTest.ContentOfGame, seed);
            return OutingResult.Play(ship, outing, _ =>
            {
                var player = new SimulatedPlayer(ship, seed, habits);
                diaries.Add(player.Diary);
                return player;
            });
        }).OrderBy(result => result.Score).ToList();
        // 7 / 2 is 3, the fourth of seven results in order of score.
        return (results[Players / 2], diaries);
    }

    [Theory]
    [InlineData("ev-LR_run")]
    [InlineData("ev-JS_run")]
    public void There_is_something_to_win_and_to_do_until_the_last_day(string outing)
    {
        var (often, diaries) = Play(outing, new());
        Assert.InRange(often.Pennants, 6, 7);
        Assert.InRange(often.Place, 5, 100);
        var (seldom, _) = Play(outing, new() { Visits = [14.5, 26.5] });
        Assert.InRange(seldom.Pennants, 4, 5);
        Assert.InRange(seldom.Score, 0, often.Score);

        // Each player, not just the middle one, must claim something after 172,800 seconds, which
        // is 48 hours.
        Assert.All(diaries, diary => Assert.Contains(diary.Entries, entry => entry.Kind == Diary.Kind.Claim && entry.Time > 48 * 3600));
        var visits = diaries.SelectMany(diary => diary.Chapters[0].Visits).ToList();
        // The factor 1.0 keeps the division from being cut to a whole number.
        Assert.InRange(1.0 * visits.Count(useful => useful >= Pacing.GoodVisit) / visits.Count, 0.88, 1);
    }
}
