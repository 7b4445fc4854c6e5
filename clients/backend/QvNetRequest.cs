/*
 * Builds one HTTP request to the backend, sends it through QvNetTransport and turns the raw reply
 * into a typed QvNetResponse. The factories GET, PUT, POST and DELETE lead to the private
 * constructor, which writes the body and then the headers; TrySendAsync sends, and
 * RequestCompleted unpacks, decodes, logs and disposes. A body that can't be written or a reply
 * that can't be read ends as a status and a message. An instance is good for one send, as its
 * message is disposed with the reply.
 */
using System.Globalization;
using System.Text;
using System.Text.Json;
using Engine.Core;
using Platform;

namespace QvNet;

/// <summary>A call of the backend: built, sent once, and answered once, in a later frame.</summary>
public sealed class QvNetRequest<T>
{
    /// <summary>
    /// Takes the place of a 2xx status when the body could not be decoded; Become relies on it to
    /// tell a lost answer from a refusal.
    /// </summary>
    internal const int Unreadable = 415;

    /// <summary>The headers that all requests share. Made once, so a new time zone counts from the next start.</summary>
    static readonly Lazy<Dictionary<string, string>> defaultHeaders = new(() => new()
    {
        ["appVersion"] = App.Version,
        ["platform"] = DeviceFacts.PlatformName,
        ["utcOffset"] = TimeZoneInfo.Local.GetUtcOffset(Clock.UtcNow).TotalHours.ToString(CultureInfo.InvariantCulture),
    });

    readonly RequestCompleteDelegate<T>? onComplete;
    readonly string url;
    readonly int timeout;
    /// <summary>Why the body could not be written; such a request is never sent.</summary>
    readonly string? unwritable;
    /// <summary>
    /// Set when sending starts; the log shows the difference times 1000, so 0.25 appears as 250.
    /// </summary>
    double startTime;

    /// <summary>
    /// Throws InvalidOperationException when the settings are missing. That happens while the
    /// request is built, so it reaches the caller directly and not through the response.
    /// </summary>
    QvNetRequest(HttpMethod method, string url, Func<HttpContent>? render, Dictionary<string, string>? headers, RequestCompleteDelegate<T>? completion)
    {
        var settings = QvNetSettings.Required;
        this.url = url;
        onComplete = completion;
        Attempts = settings.SendAttempts;
        timeout = settings.RequestTimeoutSeconds;
        WebRequest = new(method, url);
        // The body comes as a function so that it is written inside this try. GET passes none and
        // has no content.
        try
        {
            WebRequest.Content = render?.Invoke();
        }
        catch (Exception failure) when (failure is ArgumentException or JsonException)
        {
            unwritable = $"Serialization Error: {failure.Message}";
        }
        // The user is read now, not when sending: a request built before a sign-in ends still
        // carries the user from before it.
        SetHeader("Authorization", $"Basic {Auth.AuthHeader(QvNetAPI.User?.UserId, QvNetAPI.InstallationId)}");
        if (!string.IsNullOrEmpty(QvNetRequestSettings.ApiKey)) SetHeader("ApiKey", QvNetRequestSettings.ApiKey);
        foreach (var (name, value) in DefaultHeaders) SetHeader(name, value);
        // The caller's headers come last and SetHeader replaces, so they win over shared ones of
        // the same name.
        foreach (var (name, value) in headers ?? []) SetHeader(name, value);
    }

    public HttpRequestMessage WebRequest { get; }
    public int Attempts { get; private set; }

    /// <summary>
    /// Inside this class the name hides System.Text.Encoding, which is why that one is written out
    /// in full below.
    /// </summary>
    public static string Encoding => ShouldCompressTraffic ? "gzip" : "identity";
    public static IReadOnlyDictionary<string, string> DefaultHeaders => defaultHeaders.Value;

    public static bool ShouldCompressTraffic => QvNetSettings.Required.Compression switch
    {
        QvNetSettings.CompressionMode.CompressAll => true,
        QvNetSettings.CompressionMode.CompressOnRelease => !App.IsDebug,
        _ => false,
    };

    public static QvNetRequest<T> GET(string url, Dictionary<string, string>? headers = null, RequestCompleteDelegate<T>? completion = null) =>
        new(HttpMethod.Get, url, null, headers, completion);

    public static QvNetRequest<T> PUT(string url, object? requestBody, Dictionary<string, string>? headers = null, RequestCompleteDelegate<T>? completion = null) =>
        new(HttpMethod.Put, url, () => Render(requestBody), headers, completion);

    public static QvNetRequest<T> POST(string url, object? requestBody, Dictionary<string, string>? headers = null, RequestCompleteDelegate<T>? completion = null) =>
        new(HttpMethod.Post, url, () => Render(requestBody), headers, completion);

    public static QvNetRequest<T> DELETE(string url, object? requestBody, Dictionary<string, string>? headers = null, RequestCompleteDelegate<T>? completion = null) =>
        new(HttpMethod.Delete, url, () => Render(requestBody), headers, completion);

    /// <summary>Encodes nothing.</summary>
    public void AddQuery(Dictionary<string, List<string>> query) =>
        WebRequest.RequestUri = new($"{WebRequest.RequestUri!.OriginalString}?{string.Concat(query.SelectMany(q => q.Value.Select(value => $"{q.Key}={value}&")))}", UriKind.RelativeOrAbsolute);

    /// <summary>Tells the completion that the request was made with.</summary>
    public void TrySend() => TrySendAsync().Then(onComplete);

    /// <summary>The response tells whatever happens: the task does not fail.</summary>
    public async Task<QvNetResponse<T>> TrySendAsync()
    {
        Attempts--;
        startTime = Clock.RealNow;
        if (unwritable is null) return RequestCompleted(await QvNetTransport.Send(WebRequest, timeout));
        // Yields first, so that the caller goes on before the failure is told, as with a request
        // that is really sent.
        await Task.Yield();
        return RequestCompleted(new(400, [], unwritable));
    }

    void SetHeader(string name, string value)
    {
        // Without the removal a second value would be added to the header instead of replacing the
        // first.
        WebRequest.Headers.Remove(name);
        WebRequest.Headers.TryAddWithoutValidation(name, value);
    }

    static ByteArrayContent Render(object? body)
    {
        // Null is sent as an empty JSON string, and a string or int as a quoted one: 5 becomes
        // "5". Everything else is written by WebJson.
        var content = new ByteArrayContent(GetBodyBytes(body switch
        {
            null => "\"\"",
            string or int => $"\"{Escape($"{body}")}\"",
            _ => WebJson.Write(body),
        }));
        // This label and GetBodyBytes both follow ShouldCompressTraffic; they must keep agreeing,
        // or the backend would misread the body.
        content.Headers.TryAddWithoutValidation("Content-Encoding", Encoding);
        content.Headers.TryAddWithoutValidation("Content-Type", "application/json;");
        return content;
    }

    /// <summary>Escapes only what would end or break a JSON text: the backend takes all else as it is.</summary>
    static string Escape(string text)
    {
        if (!text.Any(c => c is '"' or '\\' or < ' ')) return text;
        var escaped = new StringBuilder();
        foreach (var c in text)
            if (c < ' ') escaped.Append($"\\u{(int)c:x4}");
            else escaped.Append(c is '"' or '\\' ? "\\" : "").Append(c);
        return escaped.ToString();
    }

    public static byte[] GetBodyBytes(string body) => ShouldCompressTraffic ? CompressionUtils.Compress(body) : System.Text.Encoding.UTF8.GetBytes(body);

    QvNetResponse<T> RequestCompleted(QvNetTransport.Reply reply)
    {
        var (status, body, message) = reply;
        string? detail = null;
        // An empty body is no error: the decoded value stays default and the status stands as it
        // came.
        T? decoded = default;
        if (body.Length > 0)
            try
            {
                // The first two bytes tell gzip, not a header, so packed and plain replies are
                // both read.
                if (body is [0x1F, 0x8B, ..]) body = CompressionUtils.DecompressToBytes(body);
                using var text = new StreamReader(new MemoryStream(body));
                decoded = WebJson.Read<T>(text.ReadToEnd());
            }
            catch (Exception failure)
            {
                // The transport's own message is kept behind the new one. An error status stays
                // what it was, so a 500 with an unreadable page remains 500, while a 200 becomes
                // Unreadable and is named in the message.
                message = $"Deserialization Error: {failure.Message}{(string.IsNullOrEmpty(message) ? "" : $"; Request error: {message}")}";
                detail = System.Text.Encoding.UTF8.GetString(body);
                if (status is >= 200 and <= 299)
                {
                    message += $"; Original responseCode: {status}";
                    status = Unreadable;
                }
            }
        // Instance and not Required, because missing settings must not make a finished call throw
        // here.
        var logging = QvNetSettings.Instance?.QvNetLoggingMode ?? LoggingMode.ErrorsOnly;
        QvNetLog.Info($"Endpoint: \"{url}\" completion time {(Clock.RealNow - startTime) * 1000:0}", logging);
        // A good reply may name the player's installations, and their ids are passwords.
        var told = status == Unreadable ? "" : detail;
        if (status is > 300 or 0) QvNetLog.Warning($"Endpoint: \"{url}\" statusCode: {status} Error: \"{message}\" Detailed Error: \"{told}\"", logging);
        WebRequest.Dispose();
        return new(decoded, status, new(message, detail));
    }
}
