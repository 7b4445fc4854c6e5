using Engine.Core;

namespace Engine.Drawing;

/// <summary>Everything that cameras may draw, in its order.</summary>
public static class DrawList
{
    sealed class Entry(IDrawn drawn)
    {
        internal readonly IDrawn Drawn = drawn;
        internal Entry? Group;
        internal int Layer, Order, Place;
        internal float Depth;

        internal bool Before(Entry other)
        {
            if (Layer != other.Layer) return Layer < other.Layer;
            if (Order != other.Order) return Order < other.Order;
            return Depth != other.Depth ? Depth > other.Depth : Place < other.Place;
        }
    }

    static readonly List<Entry> entries = [];
    static readonly List<IDrawn> top = [];
    static readonly Dictionary<SortingGroup, Entry> groups = [];
    static int tree = -1, frame = -1;

    /// <summary>
    /// Pictures finished so far. A thing keeps the number at which it became active, and asks <see cref="Painter.LeavesOut"/> with
    /// it: a snapshot taken in the middle of a frame doesn't show what no player has seen yet.
    /// </summary>
    public static int Pictures { get; internal set; }

    public static void Add(IDrawn drawn)
    {
        entries.Add(new Entry(drawn));
        tree = -1;
    }

    public static void Remove(IDrawn drawn)
    {
        var at = entries.FindIndex(e => ReferenceEquals(e.Drawn, drawn));
        if (at >= 0) entries.RemoveAt(at);
        tree = -1;
    }

    /// <summary>All that stands in no group, the backmost first; groups know their own.</summary>
    /// <param name="now">Also notices what moved since the last call of this frame.</param>
    internal static List<IDrawn> Sorted(bool now)
    {
        if (!now && frame == Clock.Frame && tree == SceneObject.TreeVersion) return top;
        if (tree != SceneObject.TreeVersion)
        {
            SceneObject.NumberTree();
            foreach (var entry in entries)
                if (entry.Drawn is SortingGroup group) groups[group] = entry;
            foreach (var entry in entries) entry.Group = GroupOf(entry.Drawn) is { } group ? groups.GetValueOrDefault(group) : null;
            groups.Clear();
            tree = SceneObject.TreeVersion;
        }
        frame = Clock.Frame;
        foreach (var entry in entries)
        {
            var drawn = entry.Drawn;
            entry.Layer = drawn.SortingLayer;
            entry.Order = drawn.SortingOrder;
            entry.Place = drawn.Object.TreePlace;
            entry.Depth = drawn.Object.Transform.LocalToWorld.M43;
        }
        // A thing that moves to the front takes its groups along, or they would hold it back.
        foreach (var entry in entries)
            for (var group = entry.Group; group is not null && group.Layer < entry.Layer; group = group.Group)
                group.Layer = entry.Layer;
        // Little changes from one frame to the next: then this is a single pass.
        for (var i = 1; i < entries.Count; i++)
        {
            var entry = entries[i];
            var at = i;
            for (; at > 0 && entry.Before(entries[at - 1]); at--) entries[at] = entries[at - 1];
            entries[at] = entry;
        }
        top.Clear();
        foreach (var entry in entries)
            if (entry.Drawn is SortingGroup group) group.Members.Clear();
        foreach (var entry in entries) ((entry.Group?.Drawn as SortingGroup)?.Members ?? top).Add(entry.Drawn);
        return top;
    }

    static SortingGroup? GroupOf(IDrawn drawn)
    {
        // A group sorts within the next one above; all else also within one on its own object.
        for (var o = drawn is SortingGroup ? drawn.Object.Parent : drawn.Object; o is not null; o = o.Parent)
            if (o.Get<SortingGroup>() is { IsActive: true } group)
                return group;
        return null;
    }

    [BeforeFirstScene(0)]
    static void Reset()
    {
        entries.Clear();
        top.Clear();
        Pictures = 0;
        tree = frame = -1;
    }
}
