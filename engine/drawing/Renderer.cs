using System.Diagnostics.CodeAnalysis;
using Engine.Core;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>Something of the world that is drawn at its object's place.</summary>
public abstract class Renderer : Component, IDrawn, IVisual
{
    [Data] Material? sharedMaterial;

    Material? own;
    MaterialGroup? group;
    int placeDrawn = -1, groupKnown = -1;
    bool listed;

    [Data] public string SortingLayerName { get => SortingLayers.NameOf(SortingLayer); set => SortingLayer = SortingLayers.Of(value); }
    [Data] public int SortingOrder { get; set; }
    [Data] public Colour Colour { get; set; } = Colour.White;
    public int SortingLayer { get; private set; }

    /// <summary>A material for several renderers: changing a value changes them all. Unless one is named, that of the next group above.</summary>
    public Material? SharedMaterial
    {
        get => sharedMaterial ?? Group?.Material;
        set
        {
            sharedMaterial = value;
            own = null;
        }
    }

    /// <summary>The renderer's own material, made at first reading: a copy of the shared one, or one at rest.</summary>
    [AllowNull]
    public Material Material
    {
        get
        {
            if (own == null) sharedMaterial = own = SharedMaterial is { } shared ? Clone(shared) : new Material();
            return own;
        }
        set => SharedMaterial = value;
    }

    MaterialGroup? Group
    {
        get
        {
            if (groupKnown != SceneObject.TreeVersion) group = Object.InParents<MaterialGroup>();
            groupKnown = SceneObject.TreeVersion;
            return group;
        }
    }

    /// <summary>Local rectangle that holds all it draws; nothing is drawn while it is out of sight.</summary>
    public abstract Rect LocalBounds { get; }

    /// <summary>The same in the world, along its axes.</summary>
    public Rect Bounds => Transform.LocalToWorld.Flat().Around(LocalBounds);

    public float Alpha { get => Colour.A; set => Colour = Colour.WithAlpha(value); }
    public virtual Asset? Picture { get => null; set { } }
    public virtual float Fill { get => 1; set { } }

    public bool IsShownBy(Camera camera) => !camera.ScreenSpace && (camera.LayerMask >> Object.Layer & 1) != 0;

    public void Draw(Painter painter)
    {
        if (Colour.A <= 0 || SharedMaterial is { Look.Hides: true }) return;
        painter.Place = Transform.LocalToWorld;
        // A thing glides between pixels while it moves, and rests on whole ones.
        var version = HashCode.Combine(Transform.Version, painter.View);
        painter.Snaps = painter.IsRecording || placeDrawn == version;
        if (!painter.IsRecording) placeDrawn = version;
        if (painter.Sees(LocalBounds)) Paint(painter);
    }

    /// <summary>Draws within <see cref="LocalBounds"/>; the painter stands at this object.</summary>
    protected abstract void Paint(Painter painter);

    /// <summary>The same number as long as it would be drawn the same; null when that is not known.</summary>
    internal virtual int? State => SharedMaterial is { Look: { Moves: true } or { Blend: not SKBlendMode.SrcOver } } ? null
        : HashCode.Combine(Transform.Version, Colour, SharedMaterial?.Id, SharedMaterial?.Version, Content);

    /// <summary>Another number when it shows something else at its place.</summary>
    private protected virtual int Content => 0;

    protected override void HandleEnable() => Enlist(true);
    protected override void HandleDisable() => Enlist(false);
    protected override void HandleParentChange() => Enlist(IsActive);

    /// <summary>On a canvas only graphics are drawn.</summary>
    void Enlist(bool active)
    {
        active = active && Object.InParents<ICanvas>() is null;
        if (active == listed) return;
        listed = active;
        if (active) DrawList.Add(this);
        else DrawList.Remove(this);
    }
}
