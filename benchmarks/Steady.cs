/*
 * Builds a scene of moving sprites, particles and still labels, then lets Frames draw it twice:
 * 300 frames to settle and 600 to measure. The allocation and collection counters are read before
 * and after the second run, and the difference is printed per frame. Nothing is measured when
 * OnScreen.Ready returns false.
 */
using Engine;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;

namespace Benchmarks;

/// <summary>Counts what a frame allocates in which 250 sprites move, 300 particles fly and 80 labels stand still.</summary>
public static class Steady
{
    public static void Run()
    {
        if (!OnScreen.Ready("steady")) return;
        using var host = new Host(new HostOptions { ContentFolder = Path.Combine(OnScreen.Root, "content"), DataFolder = TemporaryFolder.Create() });
        var display = OnScreen.Window(540, 960);
        var world = new SceneObject("World");
        world.Add<Camera>().IsMain = true;
        var sprites = new SpriteRenderer[250];
        for (var i = 0; i < sprites.Length; i++)
        {
            sprites[i] = new SceneObject("Sprite", world).Add<SpriteRenderer>();
            sprites[i].Sprite = Assets.Load<Sprite>("art/icons/icon-glint");
        }
        var particles = new SceneObject("Particles", world).Add<ParticleSystem>();
        particles.Sprite = Assets.Load<Sprite>("art/ui/spark");
        // At 300 a second and a life of one second, about 300 particles are alive once the first
        // second has passed.
        particles.Rate = 300;
        particles.Lifetime = 1;
        particles.Size = 0.2f;
        var canvas = new SceneObject("Canvas");
        canvas.Add<Canvas>();
        for (var i = 0; i < 80; i++)
        {
            var label = new SceneObject("Label", canvas).Add<Label>();
            label.Text = $"Level {i}";
            label.RectTransform.SizeDelta = new(300, 50);
            // Four columns 250 apart and twenty rows 90 apart: label 0 lies at (-375, -850), label
            // 79 at (375, 860).
            label.RectTransform.AnchoredPosition = new(i % 4 * 250 - 375, i / 4 * 90 - 850);
        }

        void Frames(int count)
        {
            for (var frame = 0; frame < count; frame++)
            {
                for (var i = 0; i < sprites.Length; i++)
                {
                    // The index shifts the phase and widens the ellipse: sprite 0 stays at the
                    // origin, sprite 100 swings 1 unit sideways and 2 up and down.
                    var angle = i + frame * 0.02f;
                    sprites[i].Transform.LocalPosition = new(MathF.Cos(angle) * i * 0.01f, MathF.Sin(angle) * i * 0.02f, 0);
                }
                host.Frame(1 / 60.0, display.Begin());
                display.Show();
            }
        }

        Frames(300);
        // Counts this thread only, while the collection count below is that of the whole process.
        var before = GC.GetAllocatedBytesForCurrentThread();
        var collections = GC.CollectionCount(0);
        const int measured = 600;
        Frames(measured);
        var bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        Console.WriteLine($"steady: {bytes / (double)measured:0.##} bytes a frame, {GC.CollectionCount(0) - collections} collections, {particles.Living.Length} particles");
    }
}
