using Playing;

namespace Tests.Content;

/// <summary>The short form of tools/player for outings: the middle one of seven players, as one in eight is a pennant off by luck.</summary>
public class OutingBalanceTests
{
    static OutingResult Middle(string outing, Habits habits) => Enumerable.Range(1, 7).Select(seed =>
    {
        using var ship = new Ship(GameTest.ContentOfGame, seed);
        return OutingResult.Play(ship, outing, _ => new SimulatedPlayer(ship, seed, habits));
    }).OrderBy(result => result.Score).ElementAt(3);

    [Theory]
    [InlineData("ev-LR_run")]
    [InlineData("ev-JS_run")]
    public void Four_visits_a_day_win_six_or_seven_pennants_and_two_win_four_or_five(string outing)
    {
        var often = Middle(outing, new());
        Assert.InRange(often.Pennants, 6, 7);
        Assert.InRange(often.Place, 5, 100);
        Assert.InRange(Middle(outing, new() { Visits = [14.5, 26.5] }).Pennants, 4, 5);
    }
}
