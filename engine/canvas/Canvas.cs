using System.Numerics;
using Engine.Core;
using Engine.Drawing;

namespace Engine.Controls;

/// <summary>Draws the graphics below it in the order of the tree, and tells which of them a pointer hits.</summary>
/// <remarks>The topmost canvas fills the screen: there a world point is a screen point.</remarks>
public sealed class Canvas : Component, ICanvas, IDrawn
{
    [Data] Camera? camera;
    Canvas? above;
    int aboveKnown = -1;
    bool fills;
    (Vector2 Position, Vector2 Size, Vector2 Pivot) authored;

    /// <summary>Keeps its own place and size, and is shown by the main camera.</summary>
    [Data] public bool World { get; set { field = value; Fill(); } }

    /// <summary>Below another canvas: sorts by its own layer and order instead of its place in the tree.</summary>
    [Data] public bool OverrideSorting { get; set; }
    [Data] public string SortingLayerName { get; set; } = "Default";
    [Data] public int SortingOrder { get; set; }
    public int SortingLayer => SortingLayers.Of(SortingLayerName);

    /// <summary>A canvas below another shares its camera, unless it names one itself.</summary>
    public Camera? Camera
    {
        get
        {
            if (camera != null) return camera;
            if (Above is { } outer) return outer.Camera;
            return World ? Camera.Main : Camera.Interface;
        }
        set => camera = value;
    }

    /// <summary>Whether the canvas is drawn by itself, and not with the one above it.</summary>
    bool StandsApart => OverrideSorting || camera != null;

    /// <summary>Always 1: canvases are measured in the units of the screen.</summary>
    public float ScaleFactor => 1;

    /// <summary>The topmost canvas above, or itself.</summary>
    public Canvas Root => Above?.Root ?? this;

    /// <summary>The next canvas upwards. Searched anew after each change of the tree, as a control may have put one in between.</summary>
    Canvas? Above
    {
        get
        {
            if (aboveKnown != SceneObject.TreeVersion)
                above = Object.Parent?.InParents<Canvas>();
            aboveKnown = SceneObject.TreeVersion;
            return above;
        }
    }

    public bool IsShownBy(Camera camera)
    {
        // The other canvases are drawn with the one above them.
        if (Above is not null && !StandsApart || !ReferenceEquals(camera, Camera))
            return false;
        for (var c = this; c is not null; c = c.Above)
            if ((camera.LayerMask >> c.Object.Layer & 1) == 0)
                return false;
        return true;
    }

    protected override void HandleEnable()
    {
        DrawList.Add(this);
        Fill();
    }

    protected override void HandleDisable() => DrawList.Remove(this);
    protected override void HandleParentChange() => Fill();

    /// <summary>Gives the topmost canvas the whole screen, and its authored place back when it comes to stand below another one.</summary>
    void Fill()
    {
        if (Object is null || !IsActive)
            return;
        var rect = RectTransform;
        var fill = Above is null && !World;
        if (fill && !fills)
            authored = (rect.AnchoredPosition, rect.SizeDelta, rect.Pivot);
        if (fill) Put(new(0.5f), Screen.Size / 2, Screen.Size);
        else if (fills) Put(authored.Pivot, authored.Position, authored.Size);
        fills = fill;

        void Put(Vector2 pivot, Vector2 position, Vector2 size)
        {
            rect.Pivot = pivot;
            rect.AnchoredPosition = position;
            rect.SizeDelta = size;
        }
    }

    public void Draw(Painter painter)
    {
        // The groups above count for a canvas that sorts by itself, too.
        var alpha = 1f;
        for (var o = Object.Parent; o != null; o = o.Parent)
            if (o.Get<CanvasGroup>() is { IsActive: true } group)
            {
                alpha *= group.Alpha;
                painter.Around ??= group.Look;
                if (group.IgnoreParents)
                    break;
            }
        DrawTree(Object, painter, alpha, true);
        painter.Around = null;
    }

    static void DrawTree(SceneObject o, Painter painter, float alpha, bool top = false)
    {
        Mask? mask = null;
        Graphic? graphic = null;
        var outer = painter.Around;
        var around = outer;
        var parts = o.ComponentList;
        for (var i = 0; i < parts.Count; i++)
            switch (parts[i])
            {
                case Graphic g when g.IsActive:
                    graphic = g;
                    break;
                case Mask m when m.IsActive:
                    mask = m;
                    break;
                case CanvasGroup group when group.IsActive:
                    alpha = group.IgnoreParents ? group.Alpha : alpha * group.Alpha;
                    around = group.Look ?? around;
                    break;
                case Canvas c when c.IsActive && !top && (c.StandsApart || (painter.Camera.LayerMask >> o.Layer & 1) == 0):
                    return;
            }
        painter.Around = around;
        DrawParts(o, painter, alpha, mask, graphic);
        painter.Around = outer;
    }

    static void DrawParts(SceneObject o, Painter painter, float alpha, Mask? mask, Graphic? graphic)
    {
        if (graphic is not null && alpha > 0 && mask is not { ShowsGraphic: false })
            painter.Draw(graphic, alpha, static (g, painter, alpha) => g.Draw(painter, alpha));

        var below = o.ChildList;
        if (below.Count == 0 || mask is not null && !mask.Push(painter, graphic as Image))
            return;
        for (var i = 0; i < below.Count; i++)
            if (below[i].Active)
                DrawTree(below[i], painter, alpha);
        if (mask is not null)
            painter.PopClip();
    }

    /// <summary>Adds the foremost graphic at a screen point that takes input.</summary>
    internal static void Raycast(Vector2 point, List<PointerHit> hits)
    {
        var drawn = DrawList.Sorted(now: false);
        for (var c = Camera.Active.Count - 1; c >= 0; c--)
        {
            var camera = Camera.Active[c];
            // A picture drawn for later is not under the pointer.
            if (camera.Target != null)
                continue;
            var world = camera.ScreenToWorld(new(point, 0));
            if (Hit(drawn, camera, new(world.X, world.Y)) is not { } hit)
                continue;
            hits.Add(new(hit, 0, hits.Count));
            return;
        }
    }

    static SceneObject? Hit(List<IDrawn> drawn, Camera camera, Vector2 point)
    {
        for (var i = drawn.Count - 1; i >= 0; i--)
            if (drawn[i].IsShownBy(camera)
                && (drawn[i] is SortingGroup group ? Hit(group.Members, camera, point) : (drawn[i] as Canvas)?.Hit(point)) is { } hit)
                return hit;
        return null;
    }

    SceneObject? Hit(Vector2 point)
    {
        var blocks = true;
        for (var o = Object.Parent; o != null; o = o.Parent)
            if (o.Get<CanvasGroup>() is { IsActive: true } group)
            {
                blocks &= group.BlocksInput;
                if (group.IgnoreParents)
                    break;
            }
        return Hit(Object, point, blocks, Camera!.LayerMask, true);
    }

    static SceneObject? Hit(SceneObject o, Vector2 point, bool blocks, int layers, bool top = false)
    {
        Graphic? graphic = null;
        var masked = false;
        var parts = o.ComponentList;
        for (var i = 0; i < parts.Count; i++)
            switch (parts[i])
            {
                case Graphic g when g.IsActive:
                    graphic = g;
                    break;
                case Mask m when m.IsActive:
                    masked = !Contains(o, point);
                    break;
                case CanvasGroup group when group.IsActive:
                    blocks = group.BlocksInput && (blocks || group.IgnoreParents);
                    break;
                case Canvas c when c.IsActive && !top && (c.StandsApart || (layers >> o.Layer & 1) == 0):
                    return null;
            }

        if (!masked)
        {
            var below = o.ChildList;
            for (var i = below.Count - 1; i >= 0; i--)
                if (below[i].Active && Hit(below[i], point, blocks, layers) is { } hit)
                    return hit;
        }
        return blocks && graphic is { TakesInput: true } && Contains(o, point) ? o : null;
    }

    /// <summary>A screen point in the space of something on a canvas, as it is seen from the front.</summary>
    public static Vector2 ToLocal(RectTransform rect, Vector2 screen)
    {
        var world = (rect.InParents<Canvas>()?.Camera ?? Camera.Interface).ScreenToWorld(new(screen, 0));
        return Flat(rect, new(world.X, world.Y));
    }

    static bool Contains(SceneObject o, Vector2 world) => o.RectTransform.Rect.Contains(Flat(o.RectTransform, world));

    /// <summary>The local point at which a line of sight through a world point meets the rectangle's plane.</summary>
    static Vector2 Flat(RectTransform rect, Vector2 world)
    {
        var m = rect.LocalToWorld;
        var area = m.M11 * m.M22 - m.M12 * m.M21;
        var (x, y) = (world.X - m.M41, world.Y - m.M42);
        return area == 0 ? new(float.NaN) : new((x * m.M22 - y * m.M21) / area, (y * m.M11 - x * m.M12) / area);
    }
}
