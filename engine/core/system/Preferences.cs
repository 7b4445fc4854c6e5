using System.Globalization;

namespace Engine.Core;

/// <summary>Small settings under one key space, kept in memory and in a file with a second copy.</summary>
public static class Preferences
{
    public const string FileName = "preferences.json";

    /// <summary>Each value is an int, a float or a text.</summary>
    static Dictionary<string, object> values = [];
    /// <summary>The revision at which each key was last set or deleted in this run.</summary>
    static readonly Dictionary<string, long> changedAt = [];
    static long revision;
    static PreferencesFile file = new(null);

    /// <summary>Saves the settings together with other things that must agree with them.</summary>
    public interface IKeeper
    {
        /// <summary>Saves a moment later: the call comes in the middle of a change.</summary>
        void SaveSoon();
        /// <summary>Does what <see cref="SaveSoon"/> asked for, where no frame comes that would.</summary>
        void SaveIfAsked();
        void SaveNow();
    }

    /// <summary>Settings that are not in the file yet.</summary>
    /// <param name="Text">The settings in one line, for <see cref="Redo"/>.</param>
    /// <param name="Write">Writes the settings as they were taken, with a stamp. Any thread may call it; a failure is thrown.</param>
    public sealed record Changes(string Text, Action<string> Write);

    /// <summary>While there is a keeper, the file is written only with its saves, and so never gets ahead of them.</summary>
    public static IKeeper? Keeper { get; set; }

    static bool Changed => revision > file.Revision;

    /// <summary>Reads the store of a data folder; without one the settings live in memory only.</summary>
    internal static void Open(string? folder)
    {
        file = new PreferencesFile(folder is null ? null : Path.Combine(folder, FileName));
        Keeper = null;
        values = [];
        changedAt.Clear();
        revision = 0;
        Read();
    }

    static void Read()
    {
        foreach (var (key, value) in file.Read())
            if (value is not null) values[key] = value;
        if (file.NeedsMending) revision++;
    }

    /// <summary>The file, as long as it is there but no copy of it can be read. Nothing is written until then.</summary>
    public static string? FindUnreadable()
    {
        if (file.IsUnreadable) Read();
        return file.IsUnreadable ? file.Path : null;
    }

    public static IEnumerable<string> Keys => values.Keys;
    public static bool Has(string key) => values.ContainsKey(key);
    public static bool IsText(string key) => values.GetValueOrDefault(key) is string;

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

    public static void Delete(string key)
    {
        if (values.Remove(key)) changedAt[key] = ++revision;
    }

    public static void DeleteAll()
    {
        foreach (var key in values.Keys.ToArray()) Delete(key);
    }

    /// <summary>Writes a changed store: at once, or with the next save of the <see cref="Keeper"/>, which comes early for it.</summary>
    public static void Flush()
    {
        if (Keeper is null) FlushNow();
        else if (Changed) Keeper.SaveSoon();
    }

    /// <summary>Makes changes and writes them at once. When that fails they are taken back, so that nobody acts on what a restart would not find.</summary>
    public static bool ChangeOnDisk(Action change)
    {
        var before = new Dictionary<string, object>(values);
        change();
        FlushNow();
        if (!Changed) return true;
        foreach (var key in values.Keys.Except(before.Keys).ToArray()) Delete(key);
        foreach (var (key, value) in before) Set(key, value);
        return false;
    }

    /// <summary>The file stays as it is for the rest of this run, whatever is still set on the way out.</summary>
    public static void StopWriting()
    {
        file = new(null);
        Keeper = null;
    }

    internal static void SaveIfAsked() => Keeper?.SaveIfAsked();

    /// <summary>Writes a changed store at once, for when no further frame may come.</summary>
    internal static void FlushNow()
    {
        if (!Changed) return;
        try
        {
            if (Keeper is { } keeper) keeper.SaveNow();
            else file.Write(values, revision, stamp: null);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Exception(e, "Preferences");
        }
    }

    /// <summary>Takes the settings that still have to be written; null when the file holds everything.</summary>
    public static Changes? TakeChanges()
    {
        if (!Changed) return null;
        var target = file;
        var taken = new Dictionary<string, object>(values);
        var takenAt = revision;
        var unwritten = changedAt.Where(change => change.Value > target.Revision).Select(change => change.Key);
        var text = PreferencesFile.Encode(unwritten.Select(key => KeyValuePair.Create(key, values.GetValueOrDefault(key))));
        return new Changes(text, stamp => target.Write(taken, takenAt, stamp));
    }

    /// <summary>Takes over changes of an earlier run, unless the file was written with their stamp. What this run has set stays.</summary>
    public static void Redo(string changes, string stamp)
    {
        if (file.Stamp == stamp) return;
        foreach (var (key, value) in PreferencesFile.Decode(changes))
            if (changedAt.ContainsKey(key)) continue;
            else if (value is null) Delete(key);
            else Set(key, value);
    }

    static void Set(string key, object value)
    {
        if (values.TryGetValue(key, out var present) && present.Equals(value))
            return;
        values[key] = value;
        changedAt[key] = ++revision;
    }

    static int? Whole(double n) => n == Math.Truncate(n) && n is >= int.MinValue and <= int.MaxValue ? (int)n : null;
}
