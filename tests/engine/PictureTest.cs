/*
 * Gives picture tests a surface in memory, helpers that fill a scene, and ways to read back what
 * was drawn. A test adds a camera and sprites, calls `Draw` to run frames onto the surface, then
 * reads single points with `At` or the whole picture with `Pixels`. Both read the surface as the
 * last `Draw` left it.
 */
using System.Numerics;
using Engine.Core;
using Engine.Drawing;
using SkiaSharp;
using Screen = Engine.Drawing.Screen;

namespace Tests;

/// <summary>A running engine that draws into memory; points are those of the screen, 0, 0 at the lower left.</summary>
public abstract class PictureTest : ContentTest
{
    protected const string Square = """<svg xmlns="http://www.w3.org/2000/svg" width="100" height="100"><rect width="100" height="100" fill="#fff"/></svg>""";

    /// <summary>
    /// A quarter of the screen each way, which keeps drawing cheap; `At` converts, so tests go on
    /// using screen points.
    /// </summary>
    SKSurface surface = SKSurface.Create(new SKImageInfo(Screen.Width / 4, Screen.Height / 4));

    protected PictureTest()
    {
        GraphicsCard.ShadesInMemory = false;
        Write(("square.svg", Square));
    }

    protected SKCanvas Canvas => surface.Canvas;

    /// <summary>
    /// The new surface starts empty, so `Draw` must run again before a read.
    /// </summary>
    protected void Resize(int width, int height) => surface = SKSurface.Create(new SKImageInfo(width, height));

    protected void Draw(int frames = 1)
    {
        for (var i = 0; i < frames; i++) Host.Frame(Tick, surface.Canvas);
    }

    protected SKColor At(float x, float y)
    {
        using var image = surface.Snapshot();
        using var pixels = image.PeekPixels();
        // Rows count from the top, so y is turned over before scaling. On the quarter-size
        // surface, x = 400 reads column 100.
        return pixels.GetPixelColor((int)(x * pixels.Width / Screen.Width), (int)((Screen.Height - y) * pixels.Height / Screen.Height));
    }

    protected byte[] Pixels()
    {
        using var image = surface.Snapshot();
        using var pixels = image.PeekPixels();
        return pixels.GetPixelSpan().ToArray();
    }

    /// <summary>Makes the main camera. A world unit is 192 pixels of the screen, whose middle shows 0, 0.</summary>
    protected static Camera AddCamera()
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        (camera.IsMain, camera.Clear, camera.Size) = (true, true, 5);
        camera.Transform.Position = new(0, 0, -50);
        return camera;
    }

    /// <summary>
    /// Null stands for white, because a default argument has to be a constant. The default sprite
    /// is the file that the constructor writes.
    /// </summary>
    protected static SpriteRenderer AddSprite(Colour? colour = null, SceneObject? parent = null, Vector3 at = default, string sprite = "square")
    {
        var renderer = new SceneObject("Sprite", parent).Add<SpriteRenderer>();
        renderer.Sprite = Assets.Load<Sprite>(sprite);
        renderer.Colour = colour ?? Colour.White;
        renderer.Transform.Position = at;
        return renderer;
    }

    protected static readonly Colour Red = new(1, 0, 0), Green = new(0, 1, 0);
}
