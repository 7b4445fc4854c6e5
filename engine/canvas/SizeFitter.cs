using Engine.Core;

namespace Engine.Controls;

/// <summary>Gives its object the size that its content prefers.</summary>
public sealed class SizeFitter : Component, IGivesRoom
{
    [Data] public bool Width { get; set { if (field == value) return; field = value; Layout.Mark(Object); } }
    [Data] public bool Height { get; set { if (field == value) return; field = value; Layout.Mark(Object); } }

    internal void Fit(int axis)
    {
        if (!(axis == 0 ? Width : Height)) return;
        var size = RectTransform.Size;
        size[axis] = Layout.ExtentOf(Object, axis).Preferred;
        RectTransform.SetSize(size.X, size.Y);
    }

    protected override void HandleEnable() => Layout.Mark(Object);
    // The height of a text follows its width.
    protected override void HandleRectChange() => Layout.Mark(Object);
}
