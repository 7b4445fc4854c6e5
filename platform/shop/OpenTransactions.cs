using System.Text;
using System.Text.Json;
using Engine.Core;

namespace Platform;

/// <summary>Purchases that were paid for and not yet confirmed. The file lies beside the saves, so that no reset or swap of them touches it.</summary>
sealed class OpenTransactions
{
    public sealed record Entry(string Id, string OrderId, string StoreId);

    readonly string file;

    public OpenTransactions(string folder)
    {
        file = Path.Combine(folder, "shop-transactions.json");
        try
        {
            if (File.Exists(file)) All = [.. JsonSerializer.Deserialize<Entry[]>(File.ReadAllText(file))?.OfType<Entry>() ?? []];
        }
        catch (Exception failure) when (failure is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Exception(failure, "The shop can't read its open transactions");
            Guard(() => File.Copy(file, file + ".unreadable", overwrite: true));
        }
    }

    public IReadOnlyList<Entry> All { get; private set; } = [];

    /// <returns>False when it can't be written down; then it has not happened.</returns>
    public bool Open(Entry entry) => Keep([.. All, entry]);
    public bool Close(string? id) => Keep([.. All.Where(entry => entry.Id != id)]);

    bool Keep(Entry[] entries) => Guard(() =>
    {
        using (var stream = File.Create(file + ".new"))
        {
            stream.Write(Encoding.UTF8.GetBytes(JsonSerializer.Serialize(entries)));
            stream.Flush(flushToDisk: true);
        }
        File.Move(file + ".new", file, overwrite: true);
        All = entries;
    });

    static bool Guard(Action write)
    {
        try
        {
            write();
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Exception(failure, "The shop can't write its open transactions");
            return false;
        }
    }
}
