using Playing;

namespace Tests.Content;

/// <summary>The short form of tools/player: the first three chapters in one go, by eight players.</summary>
public class PlayerTests
{
    const int Players = 8;

    [Fact]
    public void The_first_three_chapters_keep_their_pace()
    {
        var diaries = new List<Diary>();
        for (var seed = 1; seed <= Players; seed++)
        {
            using var ship = new Ship(GameTest.ContentOfGame, seed);
            var player = new SimulatedPlayer(ship, seed);
            player.Play(days: 0);
            diaries.Add(player.Diary);
        }
        var chapters = Pacing.Of(diaries);
        Assert.InRange(chapters[0].Minutes, 8, 15);
        Assert.InRange(chapters[1].Minutes, 20, 30);
        Assert.InRange(chapters[2].Minutes, 45, 75);
        Assert.InRange(chapters[1].FirstEntrusted, 0, 5);
        Assert.All(chapters[..2], chapter => Assert.InRange(chapter.LongestWait, 0, 40));
    }
}
