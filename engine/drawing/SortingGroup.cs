using System.Numerics;
using Engine.Core;

namespace Engine.Drawing;

/// <summary>Lets all below it sort as one thing, in its own sorting layer or the highest of theirs.</summary>
public class SortingGroup : Component, IDrawn
{
    [Data] public string SortingLayerName { get => SortingLayers.NameOf(SortingLayer); set => SortingLayer = SortingLayers.Of(value); }
    [Data] public int SortingOrder { get; set; }
    public int SortingLayer { get; private set; }

    /// <summary>Sorted among themselves.</summary>
    internal List<IDrawn> Members { get; } = [];

    public bool IsShownBy(Camera camera)
    {
        foreach (var member in Members)
            if (member.IsShownBy(camera)) return true;
        return false;
    }

    public virtual void Draw(Painter painter)
    {
        foreach (var member in Members)
            if (member.IsShownBy(painter.Camera)) painter.Draw(member);
    }

    /// <summary>The same number as long as that camera would see the same; null when that is not known.</summary>
    int? State(Camera camera)
    {
        var all = new HashCode();
        foreach (var member in Members)
            if (member.IsShownBy(camera))
            {
                if (StateOf(member, camera) is not { } state) return null;
                all.Add(state);
                all.Add(member.Object.Id);
            }
        return all.ToHashCode();
    }

    private protected static int? StateOf(IDrawn member, Camera camera) => member is SortingGroup group ? group.State(camera) : (member as Renderer)?.State;

    /// <summary>Around all that the camera sees of some members, in the world.</summary>
    private protected Rect Bounds(Camera camera, int from, int to)
    {
        Rect? all = null;
        for (var i = from; i < to; i++)
            if (Members[i].IsShownBy(camera) && (Members[i] is SortingGroup group ? group.Bounds(camera, 0, group.Members.Count) : ((Renderer)Members[i]).Bounds) is { Width: > 0 } one)
                all = all is { } others ? Rect.Between(Vector2.Min(others.Min, one.Min), Vector2.Max(others.Max, one.Max)) : one;
        return all ?? default;
    }

    protected override void HandleEnable() => DrawList.Add(this);
    protected override void HandleDisable() => DrawList.Remove(this);
}
