using Engine.Core;

/// <summary>A singleton that no scene holds: it makes itself before the first one.</summary>
/// <remarks>Each such class has a static method marked <see cref="BeforeFirstSceneAttribute"/> that calls <see cref="AutoInstantiateOnBeforeSceneLoad"/>.</remarks>
public abstract class AutoPersistentSingleton<T> : PersistentSingleton<T> where T : AutoPersistentSingleton<T>, new()
{
    public static void AutoInstantiateOnBeforeSceneLoad()
    {
        if (!Exists && !Utils.AutoInstantiate.FromScript<T>()) NerithLog.LogError($"{typeof(T)} failed to load!");
    }

    public static bool ExternalLoad()
    {
        AutoInstantiateOnBeforeSceneLoad();
        return Exists;
    }

    /// <summary>The singleton, made now if it is not there yet.</summary>
    public static T? ForcedInstance
    {
        get
        {
            if (!Exists) ExternalLoad();
            return Instance;
        }
    }
}
