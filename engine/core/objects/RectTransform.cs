using System.Numerics;

namespace Engine.Core;

/// <summary>A transform with a rectangle that hangs on its parent's by anchors.</summary>
public sealed class RectTransform : Transform
{
    static readonly Vector2 half = new(0.5f);
    static List<RectTransform> changed = [], telling = [];

    Vector2 anchorMin = half, anchorMax = half, pivot = half, position, delta, size, expected = new(float.NaN);
    float depth;
    bool sizeStale, watched, waiting;

    internal RectTransform() { }

    public Vector2 AnchorMin { get => anchorMin; set => Set(ref anchorMin, value); }
    public Vector2 AnchorMax { get => anchorMax; set => Set(ref anchorMax, value); }
    public Vector2 Pivot { get => pivot; set => Set(ref pivot, value); }
    public Vector2 SizeDelta { get => delta; set => Set(ref delta, value); }

    public Vector2 AnchoredPosition
    {
        get => position;
        set
        {
            if (position == value) return;
            position = value;
            Invalidate();
        }
    }

    /// <summary>From the parent's lower left anchor to the own lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => position - delta * pivot;
        set
        {
            var change = value - OffsetMin;
            SizeDelta -= change;
            AnchoredPosition += change * (Vector2.One - pivot);
        }
    }

    /// <summary>From the parent's upper right anchor to the own upper right corner.</summary>
    public Vector2 OffsetMax
    {
        get => position + delta * (Vector2.One - pivot);
        set
        {
            var change = value - OffsetMax;
            SizeDelta += change;
            AnchoredPosition += change * pivot;
        }
    }

    public override Vector3 LocalPosition
    {
        get => new(position + Anchor, depth);
        set
        {
            Depth = value.Z;
            AnchoredPosition = new Vector2(value.X, value.Y) - Anchor;
        }
    }

    /// <summary>How far behind its parent; z of the local position.</summary>
    internal float Depth
    {
        get => depth;
        set
        {
            if (depth == value) return;
            depth = value;
            Invalidate();
        }
    }

    /// <summary>The point of the parent's space from which the anchored position counts.</summary>
    Vector2 Anchor => Above is { } parent
        ? parent.Size * (anchorMin + (anchorMax - anchorMin) * pivot - parent.pivot) : Vector2.Zero;

    RectTransform? Above => Object?.Parent?.RectTransform;

    public Vector2 Size
    {
        get
        {
            if (sizeStale)
            {
                size = delta;
                if (anchorMin != anchorMax && Above is { } parent) size += parent.Size * (anchorMax - anchorMin);
                sizeStale = false;
            }
            return size;
        }
    }

    /// <summary>In own local space: the pivot is at 0, 0.</summary>
    public Rect Rect
    {
        get
        {
            var min = -Size * pivot;
            return new(min.X, min.Y, size.X, size.Y);
        }
    }

    /// <summary>World corners, from bottom left clockwise.</summary>
    public Vector3[] Corners
    {
        get
        {
            var corners = new Vector3[4];
            GetCorners(corners);
            return corners;
        }
    }

    /// <summary>The same into a kept array.</summary>
    public void GetCorners(Span<Vector3> corners)
    {
        var (min, max) = (Rect.Min, Rect.Max);
        corners[0] = ToWorld(new(min, 0));
        corners[1] = ToWorld(new(min.X, max.Y, 0));
        corners[2] = ToWorld(new(max, 0));
        corners[3] = ToWorld(new(max.X, min.Y, 0));
    }

    /// <summary>Reaches that size with the present anchors.</summary>
    public void SetSize(float width, float height) => SizeDelta += new Vector2(width, height) - Size;

    /// <summary>Takes over all that another transform has of its own.</summary>
    internal void Take(RectTransform from)
    {
        anchorMin = from.anchorMin;
        anchorMax = from.anchorMax;
        pivot = from.pivot;
        position = from.position;
        delta = from.delta;
        depth = from.depth;
        TakeTurn(from);
        Invalidate(size: true);
    }

    void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        Invalidate(size: true);
    }

    internal void Invalidate(bool size)
    {
        Invalidate();
        if (!size) return;
        Touch();
        sizeStale = true;
        if (watched) Watch();
        if (Object is null) return;
        foreach (var child in Object.ChildList)
        {
            var below = child.RectTransform;
            if (below.anchorMin != below.anchorMax && !below.sizeStale) below.Invalidate(size: true);
            else below.Invalidate();
        }
    }

    /// <summary>Has its size compared, at the next layout, with the one that its components heard of last.</summary>
    internal void Watch()
    {
        watched = true;
        if (waiting) return;
        waiting = true;
        changed.Add(this);
    }

    /// <summary>The layout above reckons with the present size, and hears when it becomes another one.</summary>
    internal void Expect()
    {
        expected = Size;
        Watch();
    }

    /// <summary>Tells the components whose size is not the one they had last.</summary>
    internal static void TellChanges()
    {
        if (changed.Count == 0) return;
        (changed, telling) = (telling, changed);
        foreach (var rect in telling)
        {
            rect.waiting = false;
            if (rect.IsDestroyed) continue;
            if (!float.IsNaN(rect.expected.X) && rect.expected != rect.Size)
            {
                rect.expected = new(float.NaN);
                rect.Object.Parent?.TellChildrenChange();
            }
            var components = rect.Object.ComponentList;
            for (var i = 0; i < components.Count; i++)
            {
                var component = components[i];
                if (!component.IsLive || !component.Class.Has(Callback.RectChange) || component.LastSize == rect.Size) continue;
                component.LastSize = rect.Size;
                component.Call(static c => c.RectChange());
            }
        }
        telling.Clear();
    }

    internal static void Forget()
    {
        changed.Clear();
        telling.Clear();
    }
}
