using Engine.Core;

namespace Engine.Controls;

/// <summary>The room that an object asks of the layout around it, along one axis.</summary>
/// <param name="Flexible">Share of the spare room that goes to the object.</param>
public readonly record struct Extent(float Least, float Preferred, float Flexible = 0);

/// <summary>A component whose content has a size of its own.</summary>
interface IMeasured
{
    /// <param name="axis">0 is the width. The height may depend on the width that the rectangle has by then.</param>
    Extent Measure(int axis);
}

/// <summary>Sizes and places the objects of layouts and fitters in which something has changed.</summary>
public static class Layout
{
    const int Rounds = 4;

    static readonly HashSet<SceneObject> marked = [];
    static readonly List<SceneObject> now = [];
    static bool running;

    /// <summary>Brings a rectangle and all that hangs on its size up to date at once; during a layout, right after it.</summary>
    public static void Now(RectTransform rect)
    {
        Mark(rect.Object);
        if (!running) Step();
    }

    /// <summary>To be called when the content of an object, or what it asks for, has another size.</summary>
    internal static void Mark(SceneObject? o)
    {
        if (o is not { ActiveInScene: true }) return;
        // The layouts around it may need another size, too: the topmost one settles it for all.
        if (o.Get<LayoutGroup>() is { } own) own.Changed = true;
        while (o.Parent is { } parent && parent.Get<LayoutGroup>() is { IsActive: true } group)
        {
            group.Changed = true;
            o = parent;
        }
        if ((o.Get<LayoutGroup>() ?? (Component?)o.Get<SizeFitter>()) is not null) marked.Add(o);
    }

    /// <summary>Ends when nothing changes any more, or after four rounds; the rest waits for the next frame.</summary>
    internal static void Step()
    {
        running = true;
        try
        {
            for (var round = 0; round < Rounds; round++)
            {
                Settle();
                RectTransform.TellChanges();
                if (marked.Count == 0) break;
            }
        }
        finally
        {
            running = false;
        }
    }

    static void Settle()
    {
        now.Clear();
        now.AddRange(marked);
        marked.Clear();
        foreach (var top in now)
            if (top.ActiveInScene)
                for (var axis = 0; axis < 2; axis++)
                {
                    Measure(top, axis);
                    Place(top, axis);
                }
    }

    static void Measure(SceneObject o, int axis)
    {
        if (o.Get<LayoutGroup>() is not { IsActive: true, Changed: true } group) return;
        foreach (var child in o.ChildList) Measure(child, axis);
        group.Remeasure(axis);
    }

    static void Place(SceneObject o, int axis)
    {
        // A layout and a fitter that both give an object its size would change it by turns in every frame: the layout decides.
        if (o.Get<SizeFitter>() is { IsActive: true } fitter && !(o.Parent?.Get<LayoutGroup>() is { IsActive: true } && LayoutGroup.Counts(o))) fitter.Fit(axis);
        if (o.Get<LayoutGroup>() is not { IsActive: true } group || !group.Replace(axis)) return;
        foreach (var child in o.ChildList) Place(child, axis);
    }

    /// <summary>The room that an object asks for: as its layout element says, else its content, else the size it has.</summary>
    internal static Extent ExtentOf(SceneObject o, int axis)
    {
        Extent? content = null;
        LayoutElement? element = null;
        foreach (var component in o.ComponentList)
        {
            if (!component.IsActive) continue;
            if (component is LayoutElement e) element = e;
            else if (component is IMeasured measured && measured.Measure(axis) is var more)
                content = content is { } c ? new(Math.Max(c.Least, more.Least), Math.Max(c.Preferred, more.Preferred), Math.Max(c.Flexible, more.Flexible)) : more;
        }
        var (least, preferred, flexible) = element is null ? (-1, -1, -1) : (element.Least[axis], element.Preferred[axis], element.Flexible[axis]);
        // Something that takes what is left over must not ask for it again the next time.
        var size = flexible > 0 || preferred >= 0 ? 0 : o.RectTransform.Size[axis];
        var own = content ?? new(size, size);
        least = least >= 0 ? least : own.Least;
        return new(least, Math.Max(least, preferred >= 0 ? preferred : own.Preferred), flexible >= 0 ? flexible : own.Flexible);
    }
}
