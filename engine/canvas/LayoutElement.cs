using System.Numerics;
using Engine.Core;

namespace Engine.Controls;

/// <summary>Says what an object asks of the layout it stands in. Negative numbers leave it to the content.</summary>
public sealed class LayoutElement : Component
{
    static readonly Vector2 open = new(-1);

    [Data] public Vector2 Least { get; set => Set(ref field, value); } = open;
    [Data] public Vector2 Preferred { get; set => Set(ref field, value); } = open;
    /// <summary>Shares of the spare room, along both axes.</summary>
    [Data] public Vector2 Flexible { get; set => Set(ref field, value); } = open;
    /// <summary>Whether the object stands where it was put, unseen by the layout.</summary>
    [Data] public bool Ignore { get; set { if (field == value) return; field = value; Layout.Mark(Object?.Parent); } }

    void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        Layout.Mark(Object);
    }

    protected override void HandleEnable() => Layout.Mark(Object);
    protected override void HandleDisable() => Layout.Mark(Object);
}
