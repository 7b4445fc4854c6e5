using Engine.Core;

/// <summary>The one component of its class: the first that wakes. Any later one is destroyed before it does anything.</summary>
public abstract class Singleton<T> : NerithBehaviour where T : Singleton<T>
{
    static T? instance;

    /// <summary>Null when none is there: it searches and makes nothing.</summary>
    public static T? Instance => instance;
    public static bool Exists { get; private set; }

    protected override void Register()
    {
        if (!instance.IsAlive())
        {
            instance = (T)this;
            Exists = true;
            base.Register();
        }
        else if (!ReferenceEquals(instance, this)) CleanUpDuplicateSingleton();
    }

    protected override void Deregister()
    {
        if (!ReferenceEquals(instance, this)) return;
        base.Deregister();
        Exists = false;
        instance = null;
    }

    protected virtual void CleanUpDuplicateSingleton()
    {
        // The duplicate goes at the end of the frame, and must not act until then.
        On = false;
        Destroy(this);
    }
}
