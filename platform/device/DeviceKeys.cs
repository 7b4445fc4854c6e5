using System.Security.Cryptography;
using System.Text.Json;
using Engine.Core;

namespace Platform;

/// <summary>Keys that prove that this is the player's own device, as a system's key store keeps them. A copy of the profile is another device.</summary>
/// <remarks>The file has one set of keys for each save that was ever played under this profile's name, and the save's preferences name theirs.</remarks>
public static class DeviceKeys
{
    const string SaveKey = "DeviceKeys";

    static Dictionary<string, Dictionary<string, string>> sets = [];
    static Dictionary<string, string>? own;
    static bool isFromElsewhere;

    /// <summary>Whether the save was played on another device before.</summary>
    public static bool IsSaveFromElsewhere => Own is not null && isFromElsewhere;

    public static string File => Path.Combine(App.DeviceFolder, "keys.json");

    static Dictionary<string, string> Own => own ??= Open();

    static Dictionary<string, string> Open()
    {
        sets = Read();
        var save = Preferences.GetText(SaveKey);
        if (sets.TryGetValue(save, out var known)) return known;
        isFromElsewhere = save != "";
        save = RandomNumberGenerator.GetHexString(16, lowercase: true);
        var made = sets[save] = [];
        // The other way round a stop between the two would make this a save from elsewhere.
        if (Write()) Preferences.SetText(SaveKey, save);
        return made;
    }

    /// <summary>Empty when there is none.</summary>
    public static string Get(string name)
    {
        // Earlier versions kept the key in the preferences.
        if (Preferences.Has(name) && (Own.ContainsKey(name) || Set(name, Preferences.GetText(name))))
        {
            Preferences.Delete(name);
            Preferences.Flush();
        }
        return Own.GetValueOrDefault(name, "");
    }

    /// <summary>False when it lasts for this run only.</summary>
    public static bool Set(string name, string value)
    {
        if (Own.GetValueOrDefault(name) == value) return true;
        Own[name] = value;
        return Write();
    }

    /// <summary>For a game that is about to end: keys that are set later last for this run only.</summary>
    public static void DeleteAll()
    {
        sets = [];
        own = [];
        System.IO.File.Delete(File);
    }

    static Dictionary<string, Dictionary<string, string>> Read()
    {
        try
        {
            if (System.IO.File.Exists(File)) return JsonSerializer.Deserialize<Dictionary<string, Dictionary<string, string>>>(System.IO.File.ReadAllText(File)) ?? [];
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Warning($"{File} can't be read, so this counts as a new device: {failure.Message}");
        }
        return [];
    }

    static bool Write()
    {
        try
        {
            Directory.CreateDirectory(App.DeviceFolder);
            var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
            if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
            System.IO.File.Delete(File + ".new");
            using (var stream = new FileStream(File + ".new", options))
            {
                JsonSerializer.Serialize(stream, sets);
                stream.Flush(flushToDisk: true);
            }
            System.IO.File.Move(File + ".new", File, overwrite: true);
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The keys of this device last for this run only: {failure.Message}");
            return false;
        }
    }

    [BeforeFirstScene(-30)]
    static void Reset()
    {
        sets = [];
        own = null;
        isFromElsewhere = false;
    }
}
