using System.Collections;
using System.Text.Json;

namespace Corvelle.Services.Ostrel;

/// <summary>Writes a table as the one text that its signature is taken over.</summary>
public static class QueryWriter
{
    public static string WriteData(Dictionary<string, object?> data) =>
        string.Join('&', data.OrderBy(entry => entry.Key, StringComparer.Ordinal).Select(entry => $"{entry.Key}={EncodeForPHP(TextOf(entry.Value))}"));

    public static string EncodeForPHP(string text) => Uri.EscapeDataString(text).Replace("~", "%7E").Replace("%20", "+");

    /// <summary>Writes a value as it is signed and as it travels.</summary>
    public static string TextOf(object? value) => value switch
    {
        null => "",
        string text => text,
        bool flag => flag ? "1" : "0",
        IEnumerable => JsonSerializer.Serialize(value),
        _ => $"{value}",
    };

    /// <summary>A copy with texts for values.</summary>
    public static Dictionary<string, object?> Flatten(Dictionary<string, object?> data) => data.ToDictionary(entry => entry.Key, object? (entry) => TextOf(entry.Value));
}
