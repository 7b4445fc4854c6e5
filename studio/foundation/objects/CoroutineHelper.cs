using System.Collections;
using Engine.Core;

/// <summary>Runs routines and waits for code that is no component. Made when first used; no scene change ends it.</summary>
public class CoroutineHelper : Component
{
    static CoroutineHelper? _instance;

    public static bool Exists { get; private set; }

    public static CoroutineHelper? Instance
    {
        get
        {
            if (_instance != null) return _instance;
            Exists = Utils.AutoInstantiate.FromScript(out _instance);
            if (!Exists) Log.Error("Unable to instantiate CoroutineHelper");
            return _instance;
        }
    }

    /// <summary>Waits in game time, which a panel may stop. To end the wait early, stop the routine.</summary>
    public static Routine? WaitForSeconds(float time, Action? onComplete) => Instance?.StartRoutine(After(Wait.Seconds(time), onComplete));

    public static Routine? WaitForRealSeconds(float time, Action? onComplete) => Instance?.StartRoutine(After(Wait.RealSeconds(time), onComplete));

    static IEnumerator After(object wait, Action? onComplete)
    {
        yield return wait;
        onComplete?.Invoke();
    }

    protected override void HandleDestroy()
    {
        if (!ReferenceEquals(_instance, this)) return;
        Exists = false;
        _instance = null;
    }
}
