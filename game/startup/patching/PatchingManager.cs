using Engine.Core;

namespace Nerith;

/// <summary>Brings what older versions stored into its present form.</summary>
public static class PatchingManager
{
    public const string LastPlayedVersionKey = "LastPlayedVersion", PlayedVersionsListKey = "PlayedVersionsList", DefaultGameVersion = "0.0";

    static bool initialized, versionChanged;

    /// <summary>Whether the program is newer than when it last ran. Stays so until it ends.</summary>
    public static bool VersionChanged => versionChanged;
    public static Version CurrentVersion { get; private set; }
    public static Version PreviousVersion { get; private set; }

    /// <summary>Reads the versions, once for each run of the program.</summary>
    public static void Initialise()
    {
        if (initialized) return;
        initialized = true;
        PreviousVersion = ReadPreviousVersion();
        CurrentVersion = Version.Parse(App.Version);
        versionChanged = PreviousVersion < CurrentVersion;
        if (versionChanged) UpdatePlayedVersionsList();
    }

    /// <summary>Runs a change for players who last played an older version. Until their start is complete it runs at each one.</summary>
    public static void Patch(Version patchVersion, Action? patch)
    {
        Initialise();
        if (PreviousVersion < patchVersion) patch?.Invoke();
    }

    public static void OnPatchingComplete()
    {
        if (initialized) QvPlayerPrefs.SetString(LastPlayedVersionKey, $"{CurrentVersion}");
        else Log.Error("PatchingManager not Initialized, but OnPatchingComplete was called!");
    }

    static Version ReadPreviousVersion()
    {
        var stored = QvPlayerPrefs.GetString(LastPlayedVersionKey, DefaultGameVersion);
        if (Version.TryParse(stored, out var version)) return version;
        Log.Error($"Malformed LastPlayedVersion Key: {stored}");
        return Version.Parse(DefaultGameVersion);
    }

    static void UpdatePlayedVersionsList()
    {
        List<string> played = QvPlayerPrefs.HasKey(PlayedVersionsListKey) ? [.. QvPlayerPrefs.GetString(PlayedVersionsListKey).Split(',')] : [];
        if (!played.Contains($"{PreviousVersion}")) played.Add($"{PreviousVersion}");
        played.Add($"{CurrentVersion}");
        QvPlayerPrefs.SetString(PlayedVersionsListKey, string.Join(',', played));
    }

    [BeforeFirstScene(0)]
    static void Reset() => initialized = versionChanged = false;
}
