using Engine.Core;

namespace Platform;

/// <summary>Stands in for a phone's permissions. A computer grants what is asked for, until the program ends.</summary>
public sealed class PermissionBridge
{
    readonly Dictionary<string, bool> answers = [];

    public static PermissionBridge Current { get; private set; } = new();

    /// <summary>For tests and the debug panel: the player says no.</summary>
    public bool Denies { get; set; }

    [BeforeFirstScene(-10)]
    static void Reset() => Current = new();

    public bool CheckPermission(string permission) => answers.GetValueOrDefault(permission);
    public void RequestPermission(string permission) => answers[permission] = CheckPermission(permission) || !Denies;
    public bool HasRequestedPermission(string permission) => answers.ContainsKey(permission);
}
