using Engine.Core;

namespace Nerith;

/// <summary>Brings what older versions stored into its present form.</summary>
public static class PatchingManager
{
    public const string LastPlayedVersionKey = "LastPlayedVersion", DefaultGameVersion = "0.0";

    static Version? previousVersion;

    /// <summary>Runs a change for players who last played an older version. Until their start is complete it runs at each one.</summary>
    public static void Patch(Version patchVersion, Action? patch)
    {
        previousVersion ??= ReadPreviousVersion();
        if (previousVersion < patchVersion) patch?.Invoke();
    }

    static Version ReadPreviousVersion()
    {
        var stored = QvPlayerPrefs.GetString(LastPlayedVersionKey, DefaultGameVersion);
        if (Version.TryParse(stored, out var version)) return version;
        Log.Error($"Malformed LastPlayedVersion Key: {stored}");
        return Version.Parse(DefaultGameVersion);
    }

    [BeforeFirstScene(0)]
    static void Reset() => previousVersion = null;
}
