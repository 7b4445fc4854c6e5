/*
 * Checks how drags, flings and the wheel move the world, and when its camera is switched off
 * behind a screen. The tests note the pan's height, send input at screen points and compare the
 * height afterwards. World places are turned into screen points first, and there Y grows downwards
 * while Height grows upwards. The constructor starts a chapter anew for each test case, so no test
 * inherits the height of another.
 */
using System.Numerics;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using SkiaSharp;

namespace Tests.World;

public class CameraTests : WorldTest
{
    static readonly Vector2 shaft = new(540, 900);

    static float Height => Pan.Point.Y;
    static Vector2 OnScreen(Vector3 world) => Camera.Main!.WorldToScreen(world).AsVector2();

    public CameraTests() => Game.StartAt("mg_stage003");

    [Theory]
    [InlineData(0, 0)]
    // The backing of the console, and its ring.
    [InlineData(1.05f, -1.15f)]
    [InlineData(-0.8f, -1.45f)]
    public void The_world_follows_a_drag_from_anywhere_but_a_key(float x, float y)
    {
        Open(Rooms[0]);
        var (before, from) = (Pan.Point, OnScreen(Rooms[0].Transform.Position + new Vector3(x, y, 0)));
        // The finger goes 120 to the side and 192 up: the height must rise by about 1, and the
        // sideways part must have no effect at all.
        Game.Drag(from, from + new Vector2(120, -192), seconds: 1);
        Assert.InRange(Height - before.Y, 0.9, 1.1);
        Assert.Equal(before.X, Pan.Point.X);
    }

    [Fact]
    public void The_world_leaves_only_once_a_screen_covers_it()
    {
        var surface = SKSurface.Create(new SKImageInfo(135, 240));
        Game.Display = () => surface.Canvas;
        Game.Restart();
        Game.ClearScreen();
        var (store, rooms) = (PanelManager.Instance!.GetPanel<StorePanel>()!, PanelManager.Instance.GetPanel<GeneratorCollectionPanel>()!);
        store.Show();
        Assert.True(Camera.Main!.On);
        Game.Play(1);
        Assert.False(Camera.Main.On);
        // No time is played between closing one screen and showing the next, so the camera must be
        // on again at once, before the second screen covers the world.
        store.Close();
        rooms.Show();
        Assert.True(Camera.Main.On);
    }

    [Fact]
    public void A_key_takes_the_drag_but_not_the_wheel()
    {
        var (before, key) = (Height, OnScreen(Key(Rooms[0], "Buy").Transform.Position));
        Game.Drag(key, key - new Vector2(0, 192));
        Assert.Equal(before, Height);
        // The pointer is still over the key that has just held the drag; one notch of the wheel
        // nevertheless raises the world by 0.7.
        Game.Scroll(key, 1);
        Game.Play(0.5);
        Assert.Equal(before + 0.7f, Height, 0.001f);
    }

    [Fact]
    public void A_fling_glides_on_and_comes_to_rest_at_the_end_that_the_wheel_finds()
    {
        var start = Height;
        // A hundred notches overshoot the world, so the height stops at its end. That gives top
        // without a number written here.
        Game.Scroll(shaft, 100);
        var top = Height;
        Game.Scroll(shaft, -100);
        Assert.True(Height < start && start < top);

        var highest = Height;
        // Sampling each frame catches the peak of the glide, which may pass the end by up to 1
        // before it settles there.
        Game.Framed += () => highest = Math.Max(highest, Height);
        Game.Drag(shaft + new Vector2(0, 300), shaft - new Vector2(0, 100), seconds: 0.1);
        // Right after the drag more than 1 is still missing, so the rest of the way is covered by
        // the glide and not by the finger.
        Assert.True(Height < top - 1);
        Game.Play(3);
        Assert.Equal(top, Height, 0.01f);
        Assert.InRange(highest, top, top + 1);
    }

    /// <summary>
    /// A pull changes only the height, so it is enough that no image shares a horizontal stretch
    /// with a key. Edges that merely touch are allowed.
    /// </summary>
    [Fact]
    public void What_hangs_over_the_world_covers_no_key_of_a_room_wherever_the_ship_is_pulled()
    {
        Open(Rooms[0]);
        Open(Rooms[1]);
        // Jobs and pennants are above them.
        var hanging = Scenes.Find<HomeScreenUIPanel>()!.InChildren<Image>(inactive: true).Where(image => image.TakesInput && Sight.Middle(image.Object).Y < shaft.Y).ToList();
        // These two checks make sure that the list holds both kinds of image; with an empty list
        // the loop below would pass without testing anything.
        Assert.Contains(hanging, image => image.InParents<GeneratorPurchaseUnitToggle>() is not null);
        Assert.Contains(hanging, image => image.InParents<AdButton>() is not null);
        // The world moves up and down only.
        foreach (var key in Rooms.Take(2).SelectMany(room => room.InChildren<PushButton>()).Select(key => Sight.Box(key.Object)))
            Assert.DoesNotContain(hanging, image => Sight.Box(image.Object) is var (low, high, _) && low.X < key.High.X && key.Low.X < high.X);
    }

    [Fact]
    public void Past_its_end_it_gives_less_and_less_and_springs_back()
    {
        Game.Scroll(shaft, -100);
        var bottom = Height;
        // The finger goes 1100 down, which would be nearly 6 units at the usual 192 or so to a
        // unit, yet the world gives only 0.3 to 0.6.
        Game.Drag(new(540, 600), new(540, 1700), seconds: 1);
        Assert.InRange(bottom - Height, 0.3, 0.6);
        Game.Play(1);
        Assert.Equal(bottom, Height, 0.01f);
    }
}
