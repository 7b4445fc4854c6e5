using Engine.Core;
using Engine.Drawing;

namespace Engine.Controls;

/// <summary>Something drawn in its object's rectangle on a canvas.</summary>
public abstract class Graphic : Component, IVisual
{
    int activeSince, placeDrawn = -1;

    [Data] public Colour Colour { get; set; } = Colour.White;

    /// <summary>Shared with all who were given the same one; null draws plainly.</summary>
    [Data]
    public Material? Material
    {
        get;
        set
        {
            field = value;
            value?.IsOnCanvas = true;
        }
    }

    /// <summary>Whether it stops a pointer. Without a handler here or above, the press then goes nowhere.</summary>
    [Data] public bool TakesInput { get; set; } = true;

    public float Alpha { get => Colour.A; set => Colour = Colour.WithAlpha(value); }
    public virtual Asset? Picture { get => null; set { } }
    public virtual float Fill { get => 1; set { } }

    /// <summary>A control's state, on top of the own colour.</summary>
    internal Colour Tint { get; set; } = Colour.White;

    /// <summary>Local rectangle outside which it draws nothing.</summary>
    protected virtual Rect Bounds => RectTransform.Rect;

    /// <summary>Draws in local space.</summary>
    protected abstract void Paint(Painter painter, Colour colour);

    internal void Draw(Painter painter, float alpha)
    {
        var colour = Colour * Tint;
        colour = colour.WithAlpha(colour.A * alpha);
        if (colour.A <= 0 || painter.LeavesOut(activeSince))
            return;
        painter.Place = Transform.LocalToWorld;
        // One that moved since the last picture glides; when it rests it lies on whole pixels.
        painter.Snaps = placeDrawn == Transform.Version;
        placeDrawn = Transform.Version;
        if (painter.Sees(Bounds))
            Paint(painter, colour);
    }

    protected override void HandleEnable() => activeSince = DrawList.Pictures;
}
