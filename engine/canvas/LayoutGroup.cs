using System.Numerics;
using Engine.Core;

namespace Engine.Controls;

public enum Align { Start, Centre, End }

/// <summary>Places its object's children and asks for the room they need.</summary>
public abstract class LayoutGroup : Component, IMeasured, IGivesRoom
{
    Extent width, height;
    Vector2 placed = new(float.NaN);

    /// <summary>Room at the left, bottom, right and top.</summary>
    [Data] public Vector4 Padding { get; set => Set(ref field, value); }

    internal bool Changed { get; set; } = true;

    private protected readonly List<SceneObject> items = [];

    protected abstract Extent Measure(int axis, float padding);

    /// <summary>Sizes and places the children along one axis.</summary>
    private protected abstract void Place(int axis, float start, float length);

    private protected void Set<T>(ref T field, T value) where T : IEquatable<T>
    {
        if (field.Equals(value)) return;
        field = value;
        Layout.Mark(Object);
    }

    Extent IMeasured.Measure(int axis)
    {
        // A fitter or a layout may ask before this group had its turn.
        if (Changed && float.IsNaN(placed.X)) Remeasure(axis);
        return axis == 0 ? width : height;
    }

    /// <summary>Whether the layout above an object places it.</summary>
    internal static bool Counts(SceneObject child) => child.Active && child.Get<LayoutElement>() is not { Ignore: true, On: true };

    internal void Remeasure(int axis)
    {
        items.Clear();
        foreach (var child in Object.ChildList)
            if (Counts(child)) items.Add(child);
        var extent = Measure(axis, axis == 0 ? Padding.X + Padding.Z : Padding.Y + Padding.W);
        if (axis == 0) width = extent;
        else height = extent;
    }

    /// <summary>False when neither its children nor its own size changed.</summary>
    internal bool Replace(int axis)
    {
        var size = RectTransform.Size;
        if (!Changed && size[axis] == placed[axis]) return false;
        placed[axis] = size[axis];
        // A new width may ask for another height.
        Changed = axis == 0;
        var (before, after) = axis == 0 ? (Padding.X, Padding.Z) : (Padding.W, Padding.Y);
        Place(axis, before, Math.Max(0, size[axis] - before - after));
        foreach (var item in items) item.RectTransform.Expect();
        return true;
    }

    /// <param name="from">Distance from the left or the top.</param>
    private protected void Put(SceneObject item, int axis, float from, float length)
    {
        var rect = item.RectTransform;
        var anchor = rect.AnchorMin;
        var size = rect.SizeDelta;
        var place = rect.AnchoredPosition;
        anchor[axis] = axis;
        size[axis] = length;
        place[axis] = axis == 0 ? from + length * rect.Pivot.X : -from - length * (1 - rect.Pivot.Y);
        var end = rect.AnchorMax;
        end[axis] = axis;
        rect.AnchorMin = anchor;
        rect.AnchorMax = end;
        rect.SizeDelta = size;
        rect.AnchoredPosition = place;
    }

    protected override void HandleEnable() => Layout.Mark(Object);
    protected override void HandleDisable() => Layout.Mark(Object.Parent);
    internal override void HandleChildrenChange() => Layout.Mark(Object);

    protected override void HandleRectChange()
    {
        if (RectTransform.Size != placed) Layout.Mark(Object);
    }
}
