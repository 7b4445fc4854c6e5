using Engine.Core;

namespace Engine.Drawing;

/// <summary>Something of the world that is drawn at its object's place.</summary>
public abstract class Renderer : Component, IDrawn, IVisual
{
    [Data] public string SortingLayerName { get; set; } = "Default";
    [Data] public int SortingOrder { get; set; }
    [Data] public Colour Colour { get; set; } = Colour.White;
    public int SortingLayer => SortingLayers.Of(SortingLayerName);

    /// <summary>Read by all who share it: changing a value changes them all.</summary>
    [Data] public Material? SharedMaterial { get; set; }

    /// <summary>Its own: the shared one is copied at first reading.</summary>
    public Material? Material { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>Local rectangle that holds all it draws; nothing is drawn while it is out of sight.</summary>
    public abstract Rect LocalBounds { get; }

    /// <summary>The same in the world, along its axes.</summary>
    public Rect Bounds => throw new NotImplementedException();

    public float Alpha { get => Colour.A; set => Colour = Colour.WithAlpha(value); }
    public virtual Asset? Picture { get => null; set { } }
    public virtual float Fill { get => 1; set { } }

    public bool IsShownBy(Camera camera) => (camera.LayerMask >> Object.Layer & 1) != 0;

    public void Draw(Painter painter) => throw new NotImplementedException();

    /// <summary>Draws within <see cref="LocalBounds"/>; the painter stands at this object.</summary>
    protected abstract void Paint(Painter painter);

    protected override void HandleEnable() => throw new NotImplementedException();
    protected override void HandleDisable() => throw new NotImplementedException();
}
