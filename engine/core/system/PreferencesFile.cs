/*
 * Keeps settings as one JSON object in two copies, each replaced whole by a rename rather than
 * written in place. Write goes through Encode and Put, and raises the revision only once both
 * copies stand. Read takes the first copy that Decode accepts and notes whether the second one
 * matches it. Preferences compares Revision with its own count to tell what is still unsaved.
 */
using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Engine.Core;

/// <summary>The file of the <see cref="Preferences"/> and its second copy. Any thread may write it.</summary>
/// <param name="path">Null keeps nothing.</param>
sealed class PreferencesFile(string? path)
{
    const string StampKey = "$stamp", Next = ".new", Second = ".copy";
    /// <summary>Bytes. Nothing that we write comes near it.</summary>
    const int Longest = 16 << 20;

    /// <summary>
    /// Writers take turns, since they share the one ".new" file and the fields that tell what was
    /// written last.
    /// </summary>
    readonly Lock gate = new();
    Dictionary<string, object> written = [];
    long revision;

    public string? Path => path;
    /// <summary>The revision of the values that were last written.</summary>
    public long Revision => Interlocked.Read(ref revision);
    /// <summary>Tells with which save of a keeper the file was last written.</summary>
    public string? Stamp { get; private set; }
    public bool IsUnreadable { get; private set; }
    /// <summary>Whether the last reading found a copy broken or missing.</summary>
    public bool NeedsMending { get; private set; }

    /// <summary>The first copy that is whole; nothing when none is.</summary>
    public Dictionary<string, object?> Read()
    {
        IsUnreadable = false;
        if (path is null) return [];
        var isLocked = false;
        // A copy that fails to decode, such as a ".new" cut short, only passes the turn to the
        // next one.
        foreach (var candidate in new[] { path, path + Next, path + Second }.Where(File.Exists))
            try
            {
                var text = ReadText(candidate);
                var values = Decode(text);
                Stamp = values.Remove(StampKey, out var stamp) ? stamp as string : null;
                // Preferences then counts one more revision, so that the next flush writes both
                // copies again.
                NeedsMending = candidate != path || !Holds(path + Second, text);
                return values;
            }
            catch (Exception e) when (e is JsonException or InvalidOperationException or IOException or UnauthorizedAccessException)
            {
                // Only a copy that can't be opened blocks later writes, as it may still hold good
                // settings. Broken JSON doesn't, so it gets replaced.
                isLocked |= e is IOException or UnauthorizedAccessException;
                Log.Error($"The preferences in {candidate} can't be read: {e.Message}");
            }
        IsUnreadable = isLocked;
        return [];
    }

    /// <summary>
    /// Too long a file counts as broken JSON, not as locked.
    /// </summary>
    static string ReadText(string file) => new FileInfo(file).Length > Longest ? throw new JsonException("it is far too long") : File.ReadAllText(file);

    /// <summary>
    /// A missing file ends up here as an IOException, and so counts as different.
    /// </summary>
    static bool Holds(string file, string text)
    {
        try
        {
            return ReadText(file) == text;
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <param name="stamp">Null keeps the last one.</param>
    public void Write(Dictionary<string, object> values, long takenAt, string? stamp)
    {
        lock (gate)
        {
            if (IsUnreadable) throw new IOException($"{path} can't be read, and so is not replaced.");
            // A worker may come with older values than the main thread has written meanwhile.
            var newest = takenAt < revision ? written : new Dictionary<string, object>(values);
            // With revision 7 written, a call whose values were taken at 5 writes those of 7
            // again, but under its own stamp.
            stamp ??= Stamp;
            if (path is not null)
            {
                var entries = newest.Select(entry => KeyValuePair.Create(entry.Key, (object?)entry.Value));
                var bytes = Encoding.UTF8.GetBytes(Encode(stamp is null ? entries : entries.Append(new(StampKey, stamp))));
                Directory.CreateDirectory(System.IO.Path.GetDirectoryName(path)!);
                // One after the other: if the second fails, the first already holds the new
                // values.
                Put(path, bytes);
                Put(path + Second, bytes);
            }
            // Reached only when nothing was thrown. After a failure the revision stays behind, and
            // the settings still count as changed.
            written = newest;
            Stamp = stamp;
            Interlocked.Exchange(ref revision, Math.Max(revision, takenAt));
        }
    }

    void Put(string file, byte[] bytes)
    {
        // The bytes must be on the disk and the stream closed before the rename, or the name could
        // point to a half-written file.
        using (var stream = new FileStream(path + Next, FileMode.Create))
        {
            stream.Write(bytes);
            stream.Flush(flushToDisk: true);
        }
        File.Move(path + Next, file, overwrite: true);
    }

    /// <summary>
    /// NaN and infinity have no JSON number and are written as text, which GetFloat parses again.
    /// Null marks a deleted key for Redo.
    /// </summary>
    public static string Encode(IEnumerable<KeyValuePair<string, object?>> values)
    {
        using var text = new MemoryStream();
        using (var json = new Utf8JsonWriter(text))
        {
            json.WriteStartObject();
            foreach (var (key, value) in values)
                if (value is int whole) json.WriteNumber(key, whole);
                else if (value is float number && float.IsFinite(number)) json.WriteNumber(key, number);
                else json.WriteString(key, value is null ? null : Convert.ToString(value, CultureInfo.InvariantCulture));
            json.WriteEndObject();
        }
        return Encoding.UTF8.GetString(text.ToArray());
    }

    /// <summary>
    /// Whole numbers beyond int become floats: 3000000000 is read as 3E+09. Null stays null.
    /// </summary>
    public static Dictionary<string, object?> Decode(string json) =>
        JsonTree.Read(json) is Dictionary<string, object?> stored
            ? stored.ToDictionary(s => s.Key, s => s.Value switch
            {
                long n and >= int.MinValue and <= int.MaxValue => (int)n,
                long n => (float)n,
                double n => (float)n,
                var other => (object?)other?.ToString(),
            })
            : throw new JsonException("not a list of settings");
}
