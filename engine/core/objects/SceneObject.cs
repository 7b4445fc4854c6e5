using System.Numerics;

namespace Engine.Core;

/// <summary>An object of a scene: a place in the tree, children, and components in authored order.</summary>
public sealed class SceneObject : EngineObject
{
    static readonly List<SceneObject> walk = [];

    readonly List<SceneObject> children = [];
    List<Component> components = [];
    bool active = true;
    bool ending;
    // Whether the components were last told that the object is active.
    bool shown;

    public SceneObject(string name = "", SceneObject? parent = null) : this(name)
    {
        if (parent != null) SetParent(parent, keepWorld: false);
        else Scenes.Active.Enter(this);
    }

    SceneObject(string name)
    {
        Name = name;
        RectTransform = new RectTransform();
        RectTransform.Attach(this, ComponentClass.Of(typeof(RectTransform)));
        components.Add(RectTransform);
    }

    /// <summary>An object outside every scene: the start of a prototype, or of a tree that wakes as a whole.</summary>
    internal static SceneObject Outside(string name) => new(name);

    /// <summary>Raised by every change of the tree or of what is active in it.</summary>
    internal static int TreeVersion { get; private set; }

    /// <summary>The object's number in a walk through all that is active, parents first. Right only just after <see cref="NumberTree"/>.</summary>
    internal int TreePlace { get; private set; }

    internal static void NumberTree()
    {
        var next = 0;
        foreach (var scene in Scenes.InOrder)
            foreach (var root in scene.RootList) root.Number(ref next);
    }

    void Number(ref int next)
    {
        if (!ActiveInScene) return;
        TreePlace = next++;
        foreach (var child in children) child.Number(ref next);
    }

    public RectTransform RectTransform { get; }
    public Transform Transform => RectTransform;

    public SceneObject? Parent { get; private set; }
    public IReadOnlyList<SceneObject> Children => children;
    /// <summary>The object's <see cref="Transform"/> comes first.</summary>
    public IReadOnlyList<Component> Components => components;

    internal List<SceneObject> ChildList => children;
    internal List<Component> ComponentList => components;

    /// <summary>The scene it stands in; null for prototypes, which never wake.</summary>
    public Scene? Scene { get; private set; }

    /// <summary>The object's own flag. <see cref="ActiveInScene"/> also asks those above it.</summary>
    public bool Active { get => active; set => SetActive(value); }
    public bool ActiveInScene { get; private set; }
    /// <summary>How often it has become active in a scene.</summary>
    internal int Activations { get; private set; }

    public void SetActive(bool active)
    {
        if (this.active == active || ending) return;
        this.active = active;
        Refresh();
        Parent?.TellChildrenChange();
    }

    /// <summary>0 to 31; cameras choose what they show by it.</summary>
    public int Layer { get; set; }

    public int SiblingIndex
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            if (Siblings is not { } list) return;
            var index = Math.Clamp(value, 0, list.Count - 1);
            if (list.IndexOf(this) is var now && now == index) return;
            list.RemoveAt(now);
            list.Insert(index, this);
            TreeVersion++;
            Parent?.TellChildrenChange();
        }
    }

    List<SceneObject>? Siblings => Parent is { } parent ? parent.children : Scene?.RootList;

    public void SetParent(SceneObject? parent, bool keepWorld = true)
    {
        if (!parent.IsAlive()) parent = null;
        if (ReferenceEquals(parent, Parent) || ending) return;
        for (var p = parent; p is not null; p = p.Parent)
            if (ReferenceEquals(p, this))
                throw new ArgumentException($"{PathInScene} cannot move below itself.");

        var world = keepWorld ? RectTransform.World : default;
        Enter(parent, parent is null ? Scene ?? Scenes.Active : parent.Scene, keepWorld ? world : null);
        TellParentChange();
    }

    /// <summary>Makes the object a root of that scene; null takes it out of all scenes.</summary>
    internal void MoveToRoot(Scene? scene) => Enter(null, scene, null);

    /// <summary>Moves the object to its new place before anybody is told.</summary>
    internal void Enter(SceneObject? parent, Scene? scene, (Vector3, Quaternion, Vector3)? world)
    {
        Leave();
        Parent = parent;
        (parent is null ? scene?.RootList : parent.children)?.Add(this);
        RectTransform.Invalidate(size: true);
        if (world is { } place) RectTransform.World = place;
        if (Scene != scene) SetScene(scene);
        Refresh();
        parent?.TellChildrenChange();
    }

    /// <summary>Takes the object from its parent or scene, without a word to anyone below.</summary>
    void Leave()
    {
        var former = Parent;
        Siblings?.Remove(this);
        Parent = null;
        TreeVersion++;
        former?.TellChildrenChange();
    }

    internal void SetScene(Scene? scene)
    {
        Scene = scene;
        foreach (var child in children) child.SetScene(scene);
    }

    void Refresh()
    {
        if (Mark()) Settle();
    }

    /// <summary>Brings the flags of the whole tree up to date before anybody is told.</summary>
    internal bool Mark()
    {
        var now = active && !ending && (Parent is { } parent ? parent.ActiveInScene : Scene is not null);
        if (now == ActiveInScene) return false;
        ActiveInScene = now;
        if (now) Activations++;
        TreeVersion++;
        foreach (var child in children) child.Mark();
        return true;
    }

    /// <summary>Tells components, parents first. Any of them may change the tree meanwhile.</summary>
    internal void Settle()
    {
        if (!ActiveInScene && !shown) return;
        shown = ActiveInScene;
        var own = components;
        for (var i = 0; i < own.Count; i++) own[i].Settle();
        EachChild(static c => c.Settle());
    }

    /// <summary>Runs an action for all children that are there when it begins. Any of them may change the tree meanwhile.</summary>
    void EachChild(Action<SceneObject> call)
    {
        var start = walk.Count;
        walk.AddRange(children);
        var end = walk.Count;
        for (var i = start; i < end; i++) call(walk[i]);
        walk.RemoveRange(start, walk.Count - start);
    }

    internal void TellChildrenChange()
    {
        if (ending) return;
        var own = components;
        for (var i = 0; i < own.Count; i++)
            if (own[i] is { IsAwake: true } c && c.Class.Has(Callback.ChildrenChange))
                c.Call(static c => c.HandleChildrenChange());
    }

    void TellParentChange()
    {
        var own = components;
        for (var i = 0; i < own.Count; i++)
            if (own[i] is { IsAwake: true } c && c.Class.Has(Callback.ParentChange))
                c.Call(static c => c.ParentChange());
        EachChild(static c => c.TellParentChange());
    }

    public T Add<T>() where T : Component, new() => (T)Add(typeof(T));

    public Component Add(Type type)
    {
        if (IsDestroyed) throw new InvalidOperationException($"{Name} was destroyed and takes no {type.Name}.");
        if (type.IsAssignableTo(typeof(Transform))) throw new ArgumentException("Every object has its one transform.");
        var kind = ComponentClass.Of(type);
        var component = kind.Create();
        component.Attach(this, kind);
        components.Add(component);
        TreeVersion++;
        if (ActiveInScene) component.Settle();
        return component;
    }

    internal void Remove(Component component)
    {
        // A list of its own: whoever calls the components of the former one, one after the other, must miss none.
        components = components.FindAll(c => !ReferenceEquals(c, component));
        TreeVersion++;
    }

    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found && !component.IsDestroyed)
                return found;
        return null;
    }

    public Component? Get(Type type)
    {
        foreach (var component in components)
            if (type.IsInstanceOfType(component) && !component.IsDestroyed)
                return component;
        return null;
    }

    public T[] GetAll<T>() where T : class
    {
        List<T> found = [];
        Collect(found);
        return [.. found];
    }

    /// <summary>All components of a type in this object, then in its descendants, depth first.</summary>
    public T[] InChildren<T>(bool inactive = false) where T : class
    {
        List<T> found = [];
        InChildren(found, inactive);
        return [.. found];
    }

    /// <summary>The same into a kept list, for callers in a hurry.</summary>
    public void InChildren<T>(List<T> found, bool inactive = false) where T : class
    {
        // A prototype is never active; there the flags alone decide.
        if (!inactive && !(Scene is null ? active : ActiveInScene)) return;
        Collect(found);
        foreach (var child in children) child.InChildren(found, inactive);
    }

    void Collect<T>(List<T> found) where T : class
    {
        foreach (var component in components)
            if (component is T match && !component.IsDestroyed)
                found.Add(match);
    }

    /// <summary>The first component of a type in this object or upwards, active or not.</summary>
    public T? InParents<T>() where T : class
    {
        for (var o = this; o is not null; o = o.Parent)
            if (o.Get<T>() is { } found)
                return found;
        return null;
    }

    private protected override void End()
    {
        if (IsDestroyed || ending) return;
        Doom();
        Refresh();
        Leave();
        Retire();
        SetScene(null);
    }

    void Doom()
    {
        ending = true;
        foreach (var child in children) child.Doom();
    }

    void Retire()
    {
        var own = components;
        for (var i = 0; i < own.Count; i++) own[i].Retire();
        for (var i = 0; i < children.Count; i++) children[i].Retire();
        IsDestroyed = true;
    }

    /// <summary>Names from the root down, for the log.</summary>
    public string PathInScene => Parent is { } parent ? $"{parent.PathInScene}/{Name}" : Name;
}
