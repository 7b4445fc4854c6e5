namespace Nerith;

/// <summary>The latest transactions that were granted or parked. The shop delivers one again when the game ends before confirming it.</summary>
/// <remarks>Preferences are saved in one whole with the records, so an id is on the disk exactly when its grant is.</remarks>
static class KeptTransactions
{
    const string Key = "KeptPurchaseTransactions";
    /// <summary>Far more than there are products, of which each has one open transaction at most.</summary>
    const int Most = 100;

    static string[] All => QvPlayerPrefs.GetString(Key).Split(',', StringSplitOptions.RemoveEmptyEntries);

    public static bool Has(string? id) => All.Contains(id);

    public static void Add(string? id)
    {
        if (id is not null) QvPlayerPrefs.SetStringArray(Key, [.. All.TakeLast(Most - 1), id]);
    }
}
