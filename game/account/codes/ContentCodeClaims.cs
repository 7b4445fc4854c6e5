using System.Text.Json;

namespace Nerith;

/// <summary>The gift codes that this computer has sent to be struck off and has not granted yet, each with the random claim that went with it.</summary>
/// <remarks>
/// A claim is on the disk before it is sent, and leaves it in one whole with the gift's arrival. It is no part of the cloud copy:
/// two computers with one claim would both be paid.
/// </remarks>
static class ContentCodeClaims
{
    const string Key = "ContentCodeClaims";

    public static IEnumerable<string> Ids => Read().Keys;

    public static string? Of(string id) => Read().GetValueOrDefault(id);

    /// <summary>An earlier claim stays: it may have arrived.</summary>
    public static string Make(string id)
    {
        var claims = Read();
        if (claims.TryAdd(id, Guid.NewGuid().ToString("N"))) Write(claims);
        return claims[id];
    }

    /// <returns>Whether there was one.</returns>
    public static bool Drop(string id)
    {
        var claims = Read();
        if (!claims.Remove(id)) return false;
        Write(claims);
        return true;
    }

    static Dictionary<string, string> Read()
    {
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, string>>(QvPlayerPrefs.GetString(Key, "{}")) ?? [];
        }
        catch (JsonException)
        {
            return [];
        }
    }

    static void Write(Dictionary<string, string> claims) => QvPlayerPrefs.SetString(Key, JsonSerializer.Serialize(claims));
}
