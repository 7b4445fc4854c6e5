using Engine.Core;
using Platform;

namespace Nerith;

/// <summary>Finds out whether the platform's crash reporter and its pushed messages can be used.</summary>
public class CrashlyticsInit : Component
{
    static bool isReady;

    public static bool IsReady => isReady;

    [BeforeFirstScene(0)]
    static void Reset() => isReady = false;

    protected override void HandleFirstFrame() => MobileServices.Current.CheckDependencies(status =>
    {
        isReady = status == DependencyStatus.Available;
        if (isReady) MobileServices.Current.CreateDefaultApp();
        else NerithLog.LogError($"Could not resolve all Firebase dependencies: {status}");
    });
}
