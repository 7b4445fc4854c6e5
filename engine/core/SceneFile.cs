namespace Engine.Core;

/// <summary>A scene file while its objects are made, outside every scene.</summary>
public abstract class SceneBuild
{
    /// <summary>Makes one more object; false when all are there.</summary>
    public abstract bool Step();
    /// <summary>From 0 to 1.</summary>
    public abstract float Progress { get; }
    public abstract IReadOnlyList<SceneObject> Roots { get; }
}

public static class SceneFile
{
    /// <summary>Null, with an error in the log, when there is no such file.</summary>
    public static SceneBuild? Open(string path)
    {
        Log.Error($"No scene \"{path}\".");
        return null;
    }
}
