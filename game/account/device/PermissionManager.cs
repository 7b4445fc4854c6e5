/*
 * Holds the callbacks of permission requests in a static list until the game resumes, then answers
 * them by checking each permission again. TryRequestPermission is the way in, and CheckCallbacks
 * empties the list. Init must have run for a resume to be noticed, as the component it creates
 * carries the subscription.
 */
using Engine.Core;
using Platform;

namespace Nerith;

/// <summary>Asks the system for permissions. Its question covers the game, so the answers are read when the game goes on.</summary>
public class PermissionManager : Component
{
    public const string WRITE_EXTERNAL_STORAGE = "WRITE_EXTERNAL_STORAGE";

    readonly record struct PermissionCallback(string permission, Action? permittedCallback, Action? deniedCallback);

    static PermissionManager? _instance;
    static List<PermissionCallback> callbacks = [];

    [BeforeFirstScene(0)]
    static void Reset() => callbacks = [];

    public static void Init()
    {
        if (_instance != null) return;
        _instance = new SceneObject("QvPermissionManager").Add<PermissionManager>();
        Scenes.Keep(_instance.Object);
    }

    protected override void HandleWake() => QvApplicationStatus.OnGamePaused += CheckCallbacksOnResume;
    protected override void HandleDestroy() => QvApplicationStatus.OnGamePaused -= CheckCallbacksOnResume;

    public static bool HasPermission(string permission) => PermissionBridge.Current.CheckPermission(permission);
    public static void RequestPermission(string permission) => PermissionBridge.Current.RequestPermission(permission);
    public static bool HasRequestedPermission(string permission) => PermissionBridge.Current.HasRequestedPermission(permission);

    public static void TryRequestPermission(string permission, Action? onPermitted, Action? onDenied)
    {
        // A permission already held is answered at once, within this call, and nothing is queued.
        if (HasPermission(permission)) onPermitted?.Invoke();
        else
        {
            // Queued before the system is asked, so that a resume right after the request finds
            // it.
            callbacks.Add(new(permission, onPermitted, onDenied));
            RequestPermission(permission);
        }
    }

    static void CheckCallbacksOnResume(bool paused)
    {
        if (!paused) CheckCallbacks();
    }

    public static void CheckCallbacks()
    {
        // A caller that is denied may ask again at once.
        var waiting = callbacks;
        callbacks = [];
        // One pass answers all that wait, whichever permission the player was asked about; what is
        // not granted by now counts as denied.
        foreach (var (permission, permitted, denied) in waiting) (HasPermission(permission) ? permitted : denied)?.Invoke();
    }
}
