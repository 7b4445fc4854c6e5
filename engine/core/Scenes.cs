namespace Engine.Core;

public sealed class Scene
{
    internal Scene(string name) => Name = name;
    public string Name { get; }
    public IReadOnlyList<SceneObject> Roots => throw new NotImplementedException();
}

/// <summary>A scene on its way; waiting for it is a routine's business.</summary>
public sealed class SceneLoad : IWait
{
    public float Progress => throw new NotImplementedException();
    /// <summary>Progress stops at 0.9 until this is true.</summary>
    public bool Allow { get; set; } = true;
    public bool Done => throw new NotImplementedException();
}

public static class Scenes
{
    public static Scene Active => throw new NotImplementedException();
    /// <summary>Holds the objects that survive every load.</summary>
    public static Scene Kept => throw new NotImplementedException();

    /// <summary>Takes place early in the next frame.</summary>
    public static void Load(string name) => throw new NotImplementedException();
    public static SceneLoad LoadAsync(string name, bool add = false) => throw new NotImplementedException();
    public static void Unload(string name) => throw new NotImplementedException();

    /// <summary>Moves a root object where no load destroys it.</summary>
    public static void Keep(SceneObject root) => throw new NotImplementedException();

    /// <summary>The first active one in all scenes; kept objects come last.</summary>
    public static T? Find<T>() where T : class => throw new NotImplementedException();
    public static T[] FindAll<T>() where T : class => throw new NotImplementedException();
}
