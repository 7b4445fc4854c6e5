using System.Text.RegularExpressions;
using Engine.Core;
using Vantor.Implementation;

namespace Tests.Kernel;

/// <summary>A disk that can lose what was not flushed, and whose operations can fail.</summary>
sealed partial class SimulatedDisk : ISaveStorage
{
    /// <summary>The effect of a power cut on a file that was written but not flushed.</summary>
    public enum Unflushed { Kept, Dropped, Cut }

    sealed record Content(string Text, bool Flushed);

    readonly Dictionary<string, Content> files = [];
    readonly Dictionary<string, int> preferences = [];
    readonly Dictionary<string, int> flushedPreferences = [];
    string? stamp;

    /// <summary>Called after each operation that changes the disk: the program may stop here.</summary>
    public Action? Changed;
    /// <summary>Whether the next changing operation fails, as on a full disk.</summary>
    public Func<bool>? Fails;
    public Func<string, bool>? Locked;
    public int Waits;

    public SimulatedDisk AfterPowerCut(Unflushed unflushed)
    {
        var disk = new SimulatedDisk { stamp = stamp };
        foreach (var (path, content) in files)
            disk.files[path] = new(content.Flushed || unflushed == Unflushed.Kept ? content.Text
                : unflushed == Unflushed.Dropped ? "" : content.Text[..(content.Text.Length / 2)], true);
        foreach (var (key, value) in flushedPreferences) disk.preferences[key] = disk.flushedPreferences[key] = value;
        return disk;
    }

    /// <summary>All records and the settings that belong to them, without the only time that comes from the computer's clock.</summary>
    public string State => ComputerTime().Replace(string.Join('\n',
        files.Where(file => file.Key.EndsWith(".json")).OrderBy(file => file.Key).Select(file => $"{file.Key} {file.Value.Text}")
            .Concat(preferences.OrderBy(preference => preference.Key).Select(preference => $"{preference.Key} {preference.Value}"))), "");

    /// <summary>All that the next start can read.</summary>
    public string Everything => string.Join('\n', files.Select(file => $"{file.Key} {file.Value.Text}").Concat(preferences.Select(preference => $"{preference.Key} {preference.Value}")).Order(StringComparer.Ordinal)) + stamp;

    [GeneratedRegex(""","_dateObtained":\d+""")]
    private static partial Regex ComputerTime();

    public IEnumerable<string> Paths => files.Keys.Order();

    public void Damage(string path, string text) => files[path] = new(text, true);

    void Change(Action change)
    {
        if (Fails?.Invoke() == true) throw new IOException("There is not enough space on the disk.");
        change();
        Changed?.Invoke();
    }

    public string? Read(string path) => Locked?.Invoke(path) == true
        ? throw new IOException($"{path} is used by another process.") : files.GetValueOrDefault(path)?.Text;

    public string[] List(string path) => [.. Paths.Where(file => Path.GetDirectoryName(file) == path)];
    public bool Exists(string path) => files.ContainsKey(path);
    public void Write(string path, string text) => Change(() => files[path] = new(text, false));
    public void Flush(string path) => Change(() => files[path] = new(files[path].Text, true));

    public void Replace(string path, string target, string backup)
    {
        // Some systems have a moment without the target.
        Move(target, backup);
        Move(path, target);
    }

    public void Move(string path, string target) => Change(() =>
    {
        files.Remove(path, out var content);
        files[target] = content ?? throw new FileNotFoundException(path);
    });

    public void Delete(string path) => Change(() => files.Remove(path));
    public void CreateFolder(string path) { }

    public void DeleteFolder(string path) => Change(() =>
    {
        foreach (var file in files.Keys.Where(file => file.StartsWith(path)).ToArray()) files.Remove(file);
    });

    public void Wait(int milliseconds) => Waits++;

    public int? GetPreference(string key) => preferences.TryGetValue(key, out var value) ? value : null;

    /// <summary>The value is in memory only, until a pass takes it along.</summary>
    public void SetPreference(string key, int value) => preferences[key] = value;

    public Preferences.Changes? TakePreferences()
    {
        var changes = preferences.Except(flushedPreferences).ToArray();
        return changes.Length == 0 ? null : new(string.Join(' ', changes.Select(change => $"{change.Key}={change.Value}")), sum => Change(() =>
        {
            foreach (var (key, value) in changes) flushedPreferences[key] = value;
            stamp = sum;
        }));
    }

    public void RedoPreferences(string changes, string sum)
    {
        if (sum == stamp) return;
        foreach (var change in changes.Split(' ').Select(change => change.Split('='))) preferences[change[0]] = int.Parse(change[1]);
    }
}
