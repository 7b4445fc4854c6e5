using System.Numerics;
using Engine.Core;
using SkiaSharp;

namespace Engine.Drawing;

public enum FillWay { Horizontal, Vertical, Quarter, Half, Round }

/// <summary>Draws for one camera. Areas and points are local ones of the present <see cref="Place"/>: y grows upwards.</summary>
public sealed class Painter
{
    internal Painter() { }

    public Camera Camera => throw new NotImplementedException();

    /// <summary>From the space in which one draws to the world, such as <see cref="Transform.LocalToWorld"/>.</summary>
    public Matrix4x4 Place { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>Pixels of the present target for one local unit.</summary>
    public float Scale => throw new NotImplementedException();

    /// <summary>False when nothing of it would be seen: outside the picture or the clip.</summary>
    public bool Sees(Rect area) => throw new NotImplementedException();

    /// <summary>True in a snapshot for what became active after the last picture; see <see cref="DrawList.Pictures"/>.</summary>
    public bool LeavesOut(int activeSince) => throw new NotImplementedException();

    public void Sprite(Sprite sprite, Rect area, Colour colour, Material? material = null) => throw new NotImplementedException();

    /// <summary>Keeps the borders at their size; those that don't fit shrink together.</summary>
    public void Sliced(Sprite sprite, Rect area, Colour colour, Material? material = null) => throw new NotImplementedException();

    /// <param name="amount">Shown share.</param>
    /// <param name="origin">Lines: 0 from the left or below, 1 from the other end. Arcs: the corner or side, from below left or below on, clockwise.</param>
    public void Filled(Sprite sprite, Rect area, float amount, FillWay way, int origin, bool clockwise, Colour colour, Material? material = null) =>
        throw new NotImplementedException();

    /// <param name="part">In shares of the texture, from its lower left; beyond 0 to 1 it repeats.</param>
    public void Texture(Texture texture, Rect area, Rect part, Colour colour, Material? material = null) => throw new NotImplementedException();

    public void Box(Rect area, Colour colour) => throw new NotImplementedException();

    /// <param name="start">Left end of the base line.</param>
    /// <param name="contour">Above 0, draws only an outline of that width instead, round at its corners.</param>
    public void Text(SKTextBlob text, Vector2 start, Colour colour, float contour = 0) => throw new NotImplementedException();

    /// <summary>The bare canvas, with its origin at the present place and y growing <b>downwards</b>, until the next call.</summary>
    public SKCanvas Skia() => throw new NotImplementedException();

    /// <summary>Draws something composed of several pieces as one picture through a material.</summary>
    /// <param name="kept">Held by the caller: the result, used again while neither version nor material changes.</param>
    /// <param name="draw">Does the drawing, with this painter. Keep the delegate, or every frame makes a new one.</param>
    public void Composed(Material? material, Rect area, ref KeptPicture? kept, int version, Action<Painter> draw) =>
        throw new NotImplementedException();

    /// <summary>Cuts what follows to a rectangle, within the clip that holds already.</summary>
    public void PushClip(Rect area) => throw new NotImplementedException();
    /// <summary>Cuts what follows to the shape of a sprite. Costs a layer of its size.</summary>
    public void PushClip(Sprite shape, Rect area, bool sliced = false) => throw new NotImplementedException();
    public void PopClip() => throw new NotImplementedException();
}

/// <summary>A picture that was costly to make and is drawn again until it changes.</summary>
public sealed class KeptPicture : IDisposable
{
    public void Dispose() => throw new NotImplementedException();
}
