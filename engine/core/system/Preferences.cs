using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Engine.Core;

/// <summary>Small settings under one key space, kept in memory and in one file.</summary>
public static class Preferences
{
    /// <summary>Each value is an int, a float or a text.</summary>
    static Dictionary<string, object> values = [];
    static string? file;
    static bool changed;

    /// <summary>Reads the store of a data folder; without one the settings live in memory only.</summary>
    internal static void Open(string? folder)
    {
        file = folder is null ? null : Path.Combine(folder, "preferences.json");
        changed = false;
        values = [];
        if (file is null)
            return;
        // The first that is whole: a power cut may have left a torn or a missing main file.
        foreach (var candidate in new[] { file, file + ".new", file + ".old" })
            if (File.Exists(candidate))
                try
                {
                    values = Parse(File.ReadAllText(candidate));
                    return;
                }
                catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
                {
                    Log.Error($"The preferences in {candidate} can't be read: {e.Message}");
                }
    }

    public static bool Has(string key) => values.ContainsKey(key);

    public static int GetInt(string key, int otherwise = 0) => values.GetValueOrDefault(key) switch
    {
        int n => n,
        float n => Whole(n) ?? otherwise,
        string text when int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var n) => n,
        string text when double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var n) => Whole(n) ?? otherwise,
        _ => otherwise,
    };

    public static float GetFloat(string key, float otherwise = 0) => values.GetValueOrDefault(key) switch
    {
        int n => n,
        float n => n,
        string text when float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var n) => n,
        _ => otherwise,
    };

    public static string GetText(string key, string otherwise = "") =>
        values.TryGetValue(key, out var value) ? Convert.ToString(value, CultureInfo.InvariantCulture)! : otherwise;

    public static void SetInt(string key, int value) => Set(key, value);
    public static void SetFloat(string key, float value) => Set(key, value);
    public static void SetText(string key, string? value) => Set(key, value ?? "");

    public static void Delete(string key) => changed |= values.Remove(key);

    public static void DeleteAll()
    {
        changed |= values.Count > 0;
        values.Clear();
    }

    /// <summary>Writes a changed store at once, through a new file.</summary>
    public static void Flush()
    {
        if (!changed || file is null)
            return;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            using (var stream = new FileStream(file + ".new", FileMode.Create))
            {
                stream.Write(Encoding.UTF8.GetBytes(WebJson.Write(values.ToDictionary(v => v.Key, v => Storable(v.Value)))));
                stream.Flush(flushToDisk: true);
            }
            if (File.Exists(file))
                File.Replace(file + ".new", file, file + ".old");
            else
                File.Move(file + ".new", file);
            changed = false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Exception(e, "Preferences");
        }
    }

    static void Set(string key, object value)
    {
        if (values.TryGetValue(key, out var present) && present.Equals(value))
            return;
        values[key] = value;
        changed = true;
    }

    static int? Whole(double n) => n == Math.Truncate(n) && n is >= int.MinValue and <= int.MaxValue ? (int)n : null;

    static object Storable(object value) => value is float n && !float.IsFinite(n) ? n.ToString(CultureInfo.InvariantCulture) : value;

    static Dictionary<string, object> Parse(string json) =>
        JsonTree.Read(json) is Dictionary<string, object?> stored
            ? stored.Where(s => s.Value is not null).ToDictionary(s => s.Key, s => s.Value switch
            {
                long n and >= int.MinValue and <= int.MaxValue => (int)n,
                long n => (float)n,
                double n => (float)n,
                var other => (object)other!.ToString()!,
            })
            : throw new JsonException("not a list of settings");
}
