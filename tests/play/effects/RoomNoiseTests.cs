/*
 * Listens to the first room while it is collected by hand four times and again after it is
 * entrusted. The local filter IsOfWork picks the work noises out of everything heard, and the
 * order of Game.Heard separates the early ones from the late.
 */
namespace Tests.Effects;

public class RoomNoiseTests : World.WorldTest
{
    [Fact]
    public void Each_room_has_noises_of_its_own_for_a_collection_and_a_loop_once_it_is_entrusted()
    {
        Game.StartAt();
        Open(Rooms[0]);
        Game.Play(3);
        Assert.DoesNotContain(Game.Heard, IsOfWork);

        for (var i = 0; i < 4; i++)
        {
            Game.WaitUntil(() => Key(Rooms[0], "Collect").IsActive);
            Press(Rooms[0], "Collect");
            Game.Play(1);
        }
        string[] noises = [.. Game.Heard.Where(IsOfWork)];
        Assert.Equal(4, noises.Length);
        Assert.All(noises, noise => Assert.StartsWith("sfx_room_01_", noise));
        Assert.All(noises.Zip(noises.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));

        Entrust(Rooms[0]);
        Game.Play(20);
        // Skips the four noises of the hand collections; the loop may start just once in the 20
        // seconds after them.
        Assert.Single(Game.Heard.Where(IsOfWork).Skip(4), "room_01_work");

        static bool IsOfWork(string clip) => clip.StartsWith("sfx_room_0") || clip.EndsWith("_work");
    }
}
