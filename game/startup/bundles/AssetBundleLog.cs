/*
 * Puts one common tag before each message and passes it to the engine's log at the matching level.
 */
namespace AssetBundles;

public static class AssetBundleLog
{
    public const string Tag = "AssetBundles";

    public static void Log(string message) => Engine.Core.Log.Info($"{Tag}: {message}");
    public static void LogWarning(string message) => Engine.Core.Log.Warning($"{Tag}: {message}");
    public static void LogError(string message) => Engine.Core.Log.Error($"{Tag}: {message}");
}
