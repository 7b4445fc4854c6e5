using Engine.Core;
using Engine.Drawing;

namespace Engine.Controls;

/// <summary>Something drawn in its object's rectangle on a canvas.</summary>
public abstract class Graphic : Component, IVisual
{
    int activeSince, placeDrawn = -1;

    [Data] public Colour Colour { get; set; } = Colour.White;

    /// <summary>Shared by all graphics that were given the same one; null draws plainly.</summary>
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

    /// <summary>Whether the graphic stops a pointer. Without a handler here or above, the press then goes nowhere.</summary>
    [Data] public bool TakesInput { get; set; } = true;

    public float Alpha { get => Colour.A; set => Colour = Colour.WithAlpha(value); }
    public virtual Asset? Picture { get => null; set { } }
    public virtual float Fill { get => 1; set { } }

    /// <summary>Colour of a control's state, laid over the graphic's own.</summary>
    internal Colour Tint { get; set; } = Colour.White;

    /// <summary>Local rectangle outside which the graphic draws nothing.</summary>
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
        // A graphic glides between pixels while it moves, and rests on whole ones.
        painter.Snaps = placeDrawn == Transform.Version;
        placeDrawn = Transform.Version;
        if (painter.Sees(Bounds))
            Paint(painter, colour);
    }

    protected override void HandleEnable() => activeSince = DrawList.Pictures;
}
