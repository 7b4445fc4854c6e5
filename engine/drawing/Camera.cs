using System.Numerics;
using Engine.Core;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>Shows a part of the world on the screen or in a texture.</summary>
public sealed class Camera : Component
{
    /// <summary>Cameras draw one over the other by rising depth.</summary>
    [Data] public float Depth { get; set; }

    /// <summary>Half the height it sees, in world units.</summary>
    [Data] public float Size { get; set; } = 5;

    /// <summary>One bit for each layer it shows.</summary>
    [Data] public int LayerMask { get; set; } = -1;

    /// <summary>Whether it begins with its background colour or on what is there already.</summary>
    [Data] public bool Clear { get; set; }
    [Data] public Colour Background { get; set; } = Colour.Black;

    /// <summary>Without one it draws on the screen.</summary>
    public RenderTexture? Target { get; set; }

    public int PixelWidth => Screen.Width;
    public int PixelHeight => Screen.Height;

    /// <summary>The one authored as main.</summary>
    public static Camera? Main => throw new NotImplementedException();

    /// <summary>Shows the canvases that name no camera: one unit is a pixel of the screen, 0, 0 its lower left corner.</summary>
    public static Camera Interface => throw new NotImplementedException();

    /// <summary>Those that draw now, by rising depth.</summary>
    public static IReadOnlyList<Camera> Active => throw new NotImplementedException();

    /// <summary>What it shows now, the backmost first.</summary>
    public IReadOnlyList<IDrawn> Shown => throw new NotImplementedException();

    /// <summary>Screen points have 0, 0 at the lower left; z is the distance from the camera.</summary>
    public Vector3 WorldToScreen(Vector3 world) => throw new NotImplementedException();
    public Vector3 ScreenToWorld(Vector3 screen) => throw new NotImplementedException();
    /// <summary>As <see cref="WorldToScreen"/>, in shares of the picture.</summary>
    public Vector3 WorldToView(Vector3 world) => throw new NotImplementedException();

    /// <summary>Draws into its target at once, even while it is off.</summary>
    public void Render() => throw new NotImplementedException();

    /// <summary>Draws the picture of one frame: every active camera on the canvas, letterboxed to the screen's shape.</summary>
    public static void DrawAll(SKCanvas canvas) => throw new NotImplementedException();
}
