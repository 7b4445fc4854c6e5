/*
 * Helpers for building request addresses, writing times into queries, testing text and keeping
 * typed values in a ServerPref. Call uses the address and time helpers for each request it makes;
 * the ServerPref methods go through WebJson, so a value is held as JSON text.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text.Json;
using Engine.Core;
using QvNet.Models;

namespace QvNet;

public static class ApiExtensions
{
    /// <summary>Joins server and path by exactly one slash.</summary>
    public static string GetCompleteUrl(this string endpoint) => QvNetSettings.Required.Server is not { Length: > 0 } server ? endpoint
        : $"{server.TrimEnd('/')}/{(endpoint.StartsWith('/') ? endpoint[1..] : endpoint)}";

    /// <summary>Writes the time as a query carries it, without its zone.</summary>
    public static string ToStringQS(this DateTime time) => time.ToString("yyyy-MM-ddTHH:mm:ss.fff", CultureInfo.InvariantCulture);
}

public static class StringExtensions
{
    /// <summary>
    /// Blanks count as empty too, so Become takes a user id of spaces for none.
    /// </summary>
    public static bool IsEmpty([NotNullWhen(false)] this string? text) => string.IsNullOrWhiteSpace(text);
}

[Unused]
public static class ServerPrefExtensions
{
    public static T? GetValue<T>(this ServerPref pref) => WebJson.Read<T>(pref.Value!);
    public static void SetValue<T>(this ServerPref pref, T value) => pref.Value = WebJson.Write(value);

    public static bool TryGetValue<T>(this ServerPref pref, out T? value)
    {
        // These three exceptions become false with the default value; others still reach the
        // caller.
        try
        {
            value = pref.GetValue<T>();
            return true;
        }
        catch (Exception e) when (e is JsonException or ArgumentNullException or NotSupportedException)
        {
            value = default;
            return false;
        }
    }
}
