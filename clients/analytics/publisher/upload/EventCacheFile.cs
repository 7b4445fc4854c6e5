using System.Collections;
using System.Text.Json;
using Engine.Core;
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Corvelle.Services.Ostrel;

/// <summary>The records that are not delivered yet, as a JSON list. All its work runs on workers, in the order in which it was asked for.</summary>
sealed class EventCacheFile
{
    /// <summary>All loggers queue their work here, as the next logger must read what the last one wrote.</summary>
    static Task last = Task.CompletedTask;

    readonly string path;
    volatile List<Record>? _newlyLoadedEvents;
    bool isTaken;

    public EventCacheFile(string path)
    {
        this.path = path;
        Queue(() => _newlyLoadedEvents = Read());
    }

    public static bool IsBusy => !last.IsCompleted;

    /// <summary>Called at the program's end.</summary>
    public static void WaitForWrites() => last.GetAwaiter().GetResult();

    /// <summary>Gives out what an earlier run left, once, as soon as it has been read.</summary>
    public List<Record>? TakeLoaded()
    {
        if (isTaken || _newlyLoadedEvents is null) return null;
        isTaken = true;
        return _newlyLoadedEvents;
    }

    /// <param name="records">The records to write. Nobody may change them afterwards.</param>
    public void Save(Record[] records)
    {
        var keepsLoaded = !isTaken;
        Queue(() => Write(keepsLoaded ? [.. _newlyLoadedEvents ?? [], .. records] : records));
    }

    static void Queue(Action work)
    {
        var before = last;
        last = Workers.Run(async () =>
        {
            await before.ConfigureAwait(false);
            try
            {
                work();
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
            {
                // The player is told of a full disk by the saves; reports are not worth a word of their own.
                Log.Warning($"Reports can't be kept: {failure.Message}");
            }
        });
    }

    void Write(Record[] records)
    {
        if (records.Length == 0)
        {
            File.Delete(path);
            return;
        }
        // A kill in the middle must leave the former file.
        using (var file = File.Create(path + ".new")) JsonSerializer.Serialize(file, records);
        File.Move(path + ".new", path, overwrite: true);
    }

    List<Record> Read()
    {
        if (new FileInfo(path) is not { Exists: true, Length: > 0 }) return [];
        try
        {
            return [.. ((List<object?>)JsonTree.Read(File.ReadAllText(path))!).Cast<Record>()];
        }
        catch (Exception failure)
        {
            Log.Error($"{path}-> Failed to deserialize cached Ostrel Logger events. Exception: {failure.Message}");
            _newlyLoadedEvents = [];
            File.Delete(path);
            return [];
        }
    }

    /// <summary>A copy of values that read back from the file as they were written, so that a signature still holds then.</summary>
    public static Record Plain(Record table) => table.ToDictionary(entry => entry.Key, entry => Plain(entry.Value));

    static object? Plain(object? value) => value switch
    {
        null or string or bool or int or long => value,
        double number when double.IsFinite(number) => number + 0d,
        float number => Plain((double)number),
        Record table => Plain(table),
        IEnumerable list => list.Cast<object?>().Select(Plain).ToList(),
        _ => $"{value}",
    };
}
