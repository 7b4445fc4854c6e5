namespace Engine.Core;

/// <summary>One object of a scene: a place in the tree, children, and components in authored order.</summary>
public sealed class SceneObject : EngineObject
{
    public SceneObject(string name = "", SceneObject? parent = null) => throw new NotImplementedException();

    public RectTransform RectTransform => throw new NotImplementedException();
    public Transform Transform => RectTransform;

    public SceneObject? Parent => throw new NotImplementedException();
    public IReadOnlyList<SceneObject> Children => throw new NotImplementedException();
    public IReadOnlyList<Component> Components => throw new NotImplementedException();

    /// <summary>The scene it stands in; null for prototypes, which never wake.</summary>
    public Scene? Scene => throw new NotImplementedException();

    /// <summary>Its own flag; see <see cref="ActiveInScene"/>.</summary>
    public bool Active { get => throw new NotImplementedException(); set => SetActive(value); }
    public bool ActiveInScene => throw new NotImplementedException();
    public void SetActive(bool active) => throw new NotImplementedException();

    /// <summary>0 to 31; cameras choose what they show by it.</summary>
    public int Layer { get; set; }

    public int SiblingIndex { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public void SetParent(SceneObject? parent, bool keepWorld = true) => throw new NotImplementedException();

    public T Add<T>() where T : Component, new() => (T)Add(typeof(T));
    public Component Add(Type type) => throw new NotImplementedException();

    public T? Get<T>() where T : class => throw new NotImplementedException();
    public Component? Get(Type type) => throw new NotImplementedException();
    public T[] GetAll<T>() where T : class => throw new NotImplementedException();

    /// <summary>All in itself, then in its descendants, depth first.</summary>
    public T[] InChildren<T>(bool inactive = false) where T : class => throw new NotImplementedException();

    /// <summary>The first in itself or upwards, active or not.</summary>
    public T? InParents<T>() where T : class => throw new NotImplementedException();
}
