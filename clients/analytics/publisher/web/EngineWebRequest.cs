/*
 * Runs one HTTP exchange asynchronously and shows its outcome through properties that a coroutine
 * can poll. Send starts Ask without awaiting it; Ask fills downloadHandler and ResponseHeaders and
 * then calls End, where a failure and Abort finish too. The first call of End settles the outcome
 * and later ones change nothing. Handlers and headers must be set before Send.
 */
using Engine.Core;
using QvNet;

namespace Corvelle.Core;

/// <summary>An HTTP request that is asked, frame by frame, whether it is done. The backend's transport carries it.</summary>
public sealed class EngineWebRequest(string url, string method = "GET") : IWait, IDisposable
{
    readonly CancellationTokenSource cancel = new();
    readonly Dictionary<string, string> requestHeaders = [];

    public string url { get; } = url;
    public string method { get; } = method;
    /// <summary>The body to send.</summary>
    public HttpContent? uploadHandler { get; set; }
    /// <summary>Takes the body of the reply.</summary>
    public MemoryStream? downloadHandler { get; set; }

    public bool Done { get; private set; }
    /// <summary>-1 before the end; 0 when no reply came.</summary>
    public long responseCode { get; private set; } = -1;
    public string? error { get; private set; }
    /// <summary>
    /// Both error flags are false while responseCode is still -1, so they tell nothing until Done
    /// is true.
    /// </summary>
    public bool isNetworkError => responseCode == 0;
    public bool isHttpError => responseCode >= 400;
    public Dictionary<string, string> ResponseHeaders { get; } = new(StringComparer.OrdinalIgnoreCase);
    public string Text => downloadHandler is { } body ? System.Text.Encoding.UTF8.GetString(body.ToArray()) : "";

    public void SetRequestHeader(string name, string value) => requestHeaders[name] = value;

    public EngineWebRequest Send()
    {
        _ = Ask();
        return this;
    }

    async System.Threading.Tasks.Task Ask()
    {
        try
        {
            // Disposing the message disposes uploadHandler too, so a body serves one request only.
            using var request = new HttpRequestMessage(new(method), url) { Content = uploadHandler };
            foreach (var (name, value) in requestHeaders) request.Headers.TryAddWithoutValidation(name, value);
            using var invoker = new HttpMessageInvoker(QvNetRequestSettings.Handler, disposeHandler: false);
            using var reply = await invoker.SendAsync(request, cancel.Token);
            var body = await reply.Content.ReadAsByteArrayAsync(cancel.Token);
            // An abort may have come while the body was read; its outcome stands.
            if (Done) return;
            downloadHandler?.Write(body);
            foreach (var (name, values) in reply.Headers.Concat(reply.Content.Headers)) ResponseHeaders[name] = string.Join(", ", values);
            // Done comes last, so whoever sees it finds body and headers complete. A 404 keeps its
            // code and also gets an error text.
            End((int)reply.StatusCode, (int)reply.StatusCode >= 400 ? $"HTTP {(int)reply.StatusCode} {reply.ReasonPhrase}" : null);
        }
        catch (Exception failure)
        {
            End(0, failure.Message);
        }
    }

    void End(long code, string? problem)
    {
        if (!Done)
        {
            Done = true;
            responseCode = code;
            error = problem;
        }
    }

    public void Abort()
    {
        // Comes before the cancelling, whose exception would otherwise bring its own message to
        // End.
        End(0, "Request aborted");
        cancel.Cancel();
    }

    /// <summary>Ends a request that is under way. What has arrived can still be read.</summary>
    public void Dispose() => Abort();
}
