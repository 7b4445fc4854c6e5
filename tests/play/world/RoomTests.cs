namespace Tests.World;

public class RoomTests : WorldTest
{
    [Fact]
    public void A_room_is_opened_staffed_and_collected_with_the_mouse()
    {
        Game.StartAt();
        var galley = Rooms[0];
        Game.Play(2);
        Game.Picture("world-start");
        Assert.Contains("Open the Galley", Words(galley));
        Assert.False(Game.CanClick(Key(Rooms[1], "Buy")));

        Press(galley, "Buy");
        Game.ClearScreen();
        Assert.Equal((1, 40), (Echoes(galley), Game.Balance(Glints)));
        Assert.False(Game.CanClick(Key(galley, "Collect")));

        Press(galley, "Buy");
        Assert.Equal(4, Echoes(galley));
        var before = Game.Balance(Glints);
        Game.WaitUntil(() => Game.CanClick(Key(galley, "Collect")));
        Game.Picture("world-ready");
        Press(galley, "Collect");
        Assert.Equal(before + 4, Game.Balance(Glints));
        Assert.Equal(1, galley.Simulation!.CurrentGeneratorLevel);
        Game.Play(0.6);
        Game.Picture("world-collected");
    }
}
