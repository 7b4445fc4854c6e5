/*
 * Checks uploads of signed analytics events and keeps the accepted ones in memory. Receive fetches
 * the secret, lets Read decode and verify the body on a worker, and adds to Batches and Events
 * only after the await. Read applies IsSigned twice, to the form as a whole and then to each event
 * in it. Open must have run before Current is used.
 */
using System.Net;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Engine.Core;

namespace Platform;

/// <summary>Stands in for the publisher's analytics service, behind the backend's transport. It takes what is rightly signed.</summary>
public sealed class PublisherReceiver(string folder)
{
    public const string Address = "/api/events/logBatchEvent/";
    const string Signature = "signature", SecretLetters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";
    const int SecretLength = 63;

    public static PublisherReceiver Current { get; private set; } = null!;

    /// <summary>A secret made for this installation. It outlives the run, as the signatures of waiting events do.</summary>
    public string Secret => field ??= KeepSecret(Path.Combine(folder, "publisher.key"));

    public NewestReports<Dictionary<string, string>> Events { get; } = new();
    /// <summary>How many events each upload brought.</summary>
    public NewestReports<int> Batches { get; } = new();

    [BeforeFirstScene(-10)]
    static void Open() => Current = new(App.DataFolder);

    static string KeepSecret(string file)
    {
        // Made before the file is tried, so that there is a secret to return when reading or
        // writing fails.
        var made = RandomNumberGenerator.GetString(SecretLetters, SecretLength);
        try
        {
            // The letters are ASCII, so 63 letters are 63 bytes. A file of another length, such as
            // one cut short, is written anew.
            if (new FileInfo(file) is { Exists: true, Length: SecretLength }) return File.ReadAllText(file);
            var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
            // Setting this mode throws on Windows.
            if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
            using var writer = new StreamWriter(file, options);
            writer.Write(made);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The key for reports lasts for this run only: {failure.Message}");
        }
        return made;
    }

    internal async Task<Answer> Receive(byte[] body)
    {
        var secret = Secret;
        // Not in the game's time: a server would work elsewhere.
        if (await Workers.Run(() => Read(body, secret)) is not { } events) return new(200, new { authentication = false, success = false });
        // Counts only the events whose own signature held: three sent with one wrong gives 2.
        Batches.Add(events.Length);
        foreach (var taken in events) Events.Add(taken);
        return new(200, new { authentication = true, success = true });
    }

    /// <summary>Null for what is not a signed batch. An event with a wrong signature of its own costs only itself.</summary>
    static Dictionary<string, string>[]? Read(byte[] body, string secret)
    {
        Dictionary<string, string> form = [];
        // Only the first "=" divides, so "a=b=c" gives "b=c" for a. A piece without "=" is passed
        // over, and of a repeated name the last value stays.
        foreach (var field in Encoding.UTF8.GetString(body).Split('&'))
            if (field.Split('=', 2) is [var name, var value]) form[WebUtility.UrlDecode(name)] = WebUtility.UrlDecode(value);
        try
        {
            return IsSigned(form, secret)
                ? JsonSerializer.Deserialize<Dictionary<string, string>[]>(form.GetValueOrDefault("events", ""))?.Where(sent => IsSigned(sent, secret)).ToArray()
                : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    static bool IsSigned(Dictionary<string, string>? fields, string secret)
    {
        if (fields?.GetValueOrDefault(Signature) is not { } given) return false;
        // Signer and checker must build the same text: keys in ordinal order, values escaped as in
        // a form. For b "x y" and a "1~" it is "a=1%7E&b=x+y".
        var query = string.Join('&', fields.Where(field => field.Key != Signature).OrderBy(field => field.Key, StringComparer.Ordinal)
            .Select(field => $"{field.Key}={Uri.EscapeDataString(field.Value ?? "").Replace("%20", "+").Replace("~", "%7E")}"));
#pragma warning disable CA5350 // The publisher's client signs with it.
        var right = Convert.ToBase64String(HMACSHA1.HashData(Encoding.ASCII.GetBytes(secret), Encoding.ASCII.GetBytes(query + secret)));
#pragma warning restore CA5350
        // Compares in a time that doesn't tell how many bytes agree. Different lengths give false.
        return CryptographicOperations.FixedTimeEquals(Encoding.ASCII.GetBytes(right), Encoding.ASCII.GetBytes(given));
    }
}
