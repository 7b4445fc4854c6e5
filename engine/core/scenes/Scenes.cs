using System.Diagnostics;

namespace Engine.Core;

public sealed class Scene
{
    internal Scene(string name) => Name = name;

    public string Name { get; }
    public IReadOnlyList<SceneObject> Roots => RootList;
    internal List<SceneObject> RootList { get; } = [];

    internal void Enter(SceneObject root) => root.MoveToRoot(this);

    /// <summary>Takes in objects built outside. All count as active before the first wakes.</summary>
    internal void Enter(IReadOnlyList<SceneObject> roots)
    {
        foreach (var root in roots)
        {
            RootList.Add(root);
            root.SetScene(this);
        }
        foreach (var root in roots) root.Mark();
        foreach (var root in roots) root.Settle();
    }

    internal void End()
    {
        while (RootList.Count > 0) EngineObject.DestroyNow(RootList[^1]);
    }
}

/// <summary>A scene on its way; waiting for it is a routine's business.</summary>
public sealed class SceneLoad : IWait
{
    const float Ready = 0.9f;
    static readonly TimeSpan slice = TimeSpan.FromMilliseconds(8);

    readonly string name;
    readonly bool add;
    readonly SceneBuild? build;
    bool built;

    internal SceneLoad(string name, bool add)
    {
        this.name = name;
        this.add = add;
        build = SceneFile.Open(name);
        if (build is null) Done = true;
    }

    internal string Name => name;

    /// <summary>From 0 to 1; also 1 when there is no such scene.</summary>
    public float Progress => Done ? 1 : Ready * (built ? 1 : build!.Progress);
    /// <summary>Progress stops at 0.9 until this is true.</summary>
    public bool Allow { get; set; } = true;
    public bool Done { get; private set; }

    internal void Step()
    {
        var start = Stopwatch.GetTimestamp();
        while (!built && (Clock.FollowsFramesAlone || Stopwatch.GetElapsedTime(start) < slice)) built = !build!.Step();
        if (!built || !Allow) return;
        Scenes.Open(name, build!.Roots, add);
        Done = true;
    }

    internal void Drop()
    {
        foreach (var root in build!.Roots) EngineObject.DestroyNow(root);
    }
}

public static class Scenes
{
    static readonly List<Scene> open = [new("")];
    static readonly List<SceneLoad> loads = [];
    static readonly List<string> leaving = [];
    static string? next;
    static SceneLoad? ahead;

    internal static IEnumerable<Scene> InOrder => open.Append(Kept);

    /// <summary>Takes in new root objects: the scene that was loaded on its own, not added to it.</summary>
    public static Scene Active => open[0];
    /// <summary>Holds the objects that survive every load.</summary>
    public static Scene Kept { get; private set; } = new("Kept");

    /// <summary>Loads a scene early in the next frame.</summary>
    public static void Load(string name) => next = name;

    /// <summary>Reads a scene at once and builds it in the next frames, out of sight. The next <see cref="LoadAsync"/> of it goes on from there.</summary>
    public static void BuildAhead(string name)
    {
        ahead = LoadAsync(name);
        ahead.Allow = false;
    }

    public static SceneLoad LoadAsync(string name, bool add = false)
    {
        if (!add && ahead is { } begun && begun.Name == name)
        {
            ahead = null;
            begun.Allow = true;
            return begun;
        }
        var load = new SceneLoad(name, add);
        if (!load.Done) loads.Add(load);
        return load;
    }

    /// <summary>Unloads a scene early in the next frame.</summary>
    public static void Unload(string name) => leaving.Add(name);

    /// <summary>Moves a root object where no load destroys it.</summary>
    public static void Keep(SceneObject root)
    {
        if (root.Parent is not null) Log.Error($"Only a root object can be kept, not {root.PathInScene}.");
        else if (root.Scene != Kept) Kept.Enter(root);
    }

    /// <summary>The first active one in all scenes; kept objects come last.</summary>
    public static T? Find<T>() where T : class
    {
        foreach (var scene in open)
            if (Find<T>(scene.RootList) is { } found)
                return found;
        return Find<T>(Kept.RootList);
    }

    static T? Find<T>(List<SceneObject> objects) where T : class
    {
        foreach (var o in objects)
            if (o.ActiveInScene && (o.Get<T>() ?? Find<T>(o.ChildList)) is { } found)
                return found;
        return null;
    }

    public static T[] FindAll<T>() where T : class
    {
        List<T> found = [];
        foreach (var scene in open)
            foreach (var root in scene.RootList)
                root.InChildren(found);
        foreach (var root in Kept.RootList) root.InChildren(found);
        return [.. found];
    }

    /// <summary>Carries out all that was asked for since the last frame.</summary>
    internal static void Step()
    {
        if (leaving.Count > 0)
        {
            foreach (var name in leaving) Leave(name);
            leaving.Clear();
        }
        if (next is { } wanted)
        {
            next = null;
            if (SceneFile.Open(wanted) is { } build)
            {
                EndAll();
                while (build.Step()) { }
                Open(wanted, build.Roots, add: false);
            }
        }
        for (var i = 0; i < loads.Count; i++)
        {
            var load = loads[i];
            load.Step();
            if (load.Done) loads.RemoveAt(i--);
        }
    }

    internal static void Open(string name, IReadOnlyList<SceneObject> roots, bool add)
    {
        if (!add) EndAll();
        var scene = new Scene(name);
        if (add) open.Add(scene);
        else open[0] = scene;
        scene.Enter(roots);
    }

    static void Leave(string name)
    {
        if (open.Find(s => s.Name == name) is not { } scene)
        {
            Log.Warning($"No scene \"{name}\" is there to unload.");
            return;
        }
        scene.End();
        if (open.Count > 1) open.Remove(scene);
    }

    static void EndAll()
    {
        foreach (var scene in open) scene.End();
        open.RemoveRange(1, open.Count - 1);
    }

    /// <summary>Ends every object, kept ones last.</summary>
    internal static void Clear()
    {
        EndAll();
        Kept.End();
        foreach (var load in loads) load.Drop();
        loads.Clear();
        leaving.Clear();
        next = null;
        ahead = null;
        open[0] = new Scene("");
    }
}
