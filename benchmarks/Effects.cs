/*
 * Measures what a changing effect adds to the time of a frame, drawn into a picture in memory. Run
 * opens one host on the preview scene, collects its renderers, and has the local Compare time
 * frames with a material against frames without. The three comparisons share that host and
 * surface, so the scene plays on from one to the next.
 */
using System.Reflection;
using Engine;
using Engine.Core;
using Engine.Drawing;
using SkiaSharp;

namespace Benchmarks;

/// <summary>The busiest world stage without a graphics card, while an effect changes on all its rooms or all its figures.</summary>
public static class Effects
{
    public static void Run()
    {
        using var surface = SKSurface.Create(new SKImageInfo(540, 960));
        using var host = new Host(new HostOptions
        {
            ContentFolder = Path.Combine(OnScreen.Root, "content"),
            DataFolder = TemporaryFolder.Create(),
            FirstScene = Path.Combine(OnScreen.Root, "tests", "previews", "world.xml"),
            Assemblies = [Assembly.Load("game"), Assembly.Load("platform")],
        });
        // Comes before the search for renderers, which finds only what is in the scene by then.
        host.Frame(1 / 60.0, surface.Canvas);
        Renderer[] figures = Scenes.FindAll<FigureRenderer>();
        // The figures count among the rooms here, beside the sprites whose path starts with
        // art/rooms.
        Renderer[] rooms = [.. figures, .. Scenes.FindAll<SpriteRenderer>().Where(r => r.Sprite?.Path.StartsWith("art/rooms", StringComparison.Ordinal) == true)];

        Compare("rooms dissolve", rooms, "_UpgradeFade");
        Compare("rooms flash", rooms, "_UpgradeColOverride");
        Compare("holograms", figures, "_HoloGlitchControl");

        void Compare(string name, Renderer[] renderers, string value)
        {
            var material = new Material();
            Measure.Compare(name, () => Draw(material), "at rest", () => Draw(null));

            void Draw(Material? with)
            {
                // Climbs from 0.2 to 0.79 in steps of 0.01 and starts again after 60 frames: frame
                // 75 gives 0.35. It is set at rest too, so that the two sides differ only in what
                // the renderers carry.
                material.SetFloat(value, 0.2f + Clock.Frame % 60 / 100f);
                foreach (var renderer in renderers) renderer.SharedMaterial = with;
                host.Frame(1 / 60.0, surface.Canvas);
            }
        }
    }
}
