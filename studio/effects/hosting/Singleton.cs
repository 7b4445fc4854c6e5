/*
 * Keeps one static reference per class T, set by whichever comes first: the component waking or a
 * call to Instance that finds it in the scene. Waking runs Initialise in either case, and
 * destruction clears the reference.
 */
using Engine.Core;

namespace Bellhaven.EffectControlSystem;

/// <summary>The one component of its class. Unlike the game's own singleton, it is searched for when it has not woken yet.</summary>
public abstract class Singleton<T> : Component where T : Singleton<T>
{
    static T? instance;

    public event Action? onDeinitialiseAlertSubscribers;

    /// <summary>Somebody asked for the component before it woke.</summary>
    protected static bool LateInitialise { get; private set; }

    public static T? Instance
    {
        get
        {
            if (Exists) return instance;
            instance = Scenes.Find<T>();
            LateInitialise = Exists;
            return instance;
        }
    }

    /// <summary>
    /// Does not search, so it can be false while an unwoken component lies in the scene.
    /// </summary>
    public static bool Exists => instance.IsAlive();

    public static bool CanSubscribe(bool forceInstance = false)
    {
        if (Exists) return true;
        if (!forceInstance || Instance is null) return false;
        QvLog.LogError("Tyring to force Subscribe to before Instance Initialised!");
        return true;
    }

    protected override void HandleWake()
    {
        if (Exists && !ReferenceEquals(instance, this))
        {
            // A second component takes its whole scene object with it and never reaches
            // Initialise.
            Destroy(Object);
            return;
        }
        CheckInitialisedLate();
        // Set before Initialise, because overrides may call code that checks Exists.
        instance = (T)this;
        Initialise();
    }

    protected override void HandleDestroy()
    {
        // A destroyed duplicate must not clear the reference to the one in use.
        if (!ReferenceEquals(instance, this)) return;
        Deinitialise();
        instance = null;
    }

    protected virtual void CheckInitialisedLate()
    {
        if (LateInitialise) Log.Warning($"Request for Instance before Initialise of SceneObject '{Name}' in Class '{GetType().Name}'");
        LateInitialise = false;
    }

    protected virtual void Initialise() { }
    protected virtual void Deinitialise() => onDeinitialiseAlertSubscribers.Raise();
}
