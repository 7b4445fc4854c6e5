namespace Nerith;

/// <summary>Purchases that were granted, and whose confirmation the player has not closed yet. The game may have ended in between.</summary>
static class UntoldPurchases
{
    public const string Key = "UntoldPurchases";

    /// <summary>Names in the shop's catalogue, the oldest first.</summary>
    public static string[] All => QvPlayerPrefs.GetString(Key).Split(',', StringSplitOptions.RemoveEmptyEntries);

    public static void Add(string iapName) => QvPlayerPrefs.SetStringArray(Key, [.. All, iapName]);

    public static void Remove(string iapName)
    {
        if (All is var all && Array.IndexOf(all, iapName) is >= 0 and var index) QvPlayerPrefs.SetStringArray(Key, [.. all[..index], .. all[(index + 1)..]]);
    }
}
