using Engine.Core;

namespace Engine.Drawing;

/// <summary>Lets all below it sort as one thing.</summary>
public class SortingGroup : Component, IDrawn
{
    [Data] public string SortingLayerName { get => SortingLayers.NameOf(SortingLayer); set => SortingLayer = SortingLayers.Of(value); }
    [Data] public int SortingOrder { get; set; }
    public int SortingLayer { get; private set; }

    /// <summary>Sorted among themselves.</summary>
    internal List<IDrawn> Members { get; } = [];

    public bool IsShownBy(Camera camera) => true;

    public virtual void Draw(Painter painter)
    {
        foreach (var member in Members)
            if (member.IsShownBy(painter.Camera)) painter.Draw(member);
    }

    protected override void HandleEnable() => DrawList.Add(this);
    protected override void HandleDisable() => DrawList.Remove(this);
}
