/*
 * Plays the remote side for requests sent through an HttpMessageHandler. SendAsync reads and
 * unpacks the body, records the request, then either hangs or returns what Answer makes. Tests set
 * Answer and Silent before the call that they are to affect.
 */
using System.Net;
using System.Text;
using QvNet;

namespace Tests;

/// <summary>Stands in for the network: keeps what was sent and answers as the test says.</summary>
sealed class Server : HttpMessageHandler
{
    internal sealed record Request(string Line, string Body, Dictionary<string, string> Headers);

    internal List<Request> Requests { get; } = [];
    /// <summary>
    /// Runs anew for each request that isn't kept waiting; an exception thrown here reaches the
    /// client as a failed send.
    /// </summary>
    internal Func<HttpRequestMessage, HttpResponseMessage> Answer { get; set; } = _ => Reply("");
    /// <summary>Keeps every request waiting.</summary>
    internal bool Silent { get; set; }

    internal static HttpResponseMessage Reply(string body, HttpStatusCode status = HttpStatusCode.OK) => Reply(Encoding.UTF8.GetBytes(body), status);
    internal static HttpResponseMessage Reply(byte[] body, HttpStatusCode status = HttpStatusCode.OK) => new(status) { Content = new ByteArrayContent(body) };

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        var body = request.Content is null ? [] : await request.Content.ReadAsByteArrayAsync(cancellationToken);
        var headers = request.Headers.NonValidated.Concat(request.Content?.Headers.NonValidated.AsEnumerable() ?? []).ToDictionary(h => h.Key, h => $"{h.Value}");
        headers.Remove("Content-Length");
        if (headers.GetValueOrDefault("Content-Encoding") == "gzip") body = CompressionUtils.DecompressToBytes(body);
        // Recorded before waiting or answering, so requests that time out or fail are kept too. A
        // dash tells a request without content from one with an empty body.
        Requests.Add(new($"{request.Method} {request.RequestUri!.PathAndQuery}", request.Content is null ? "-" : Encoding.UTF8.GetString(body), headers));
        // Ends only by cancellation, which throws, so Answer isn't reached.
        if (Silent) await Task.Delay(Timeout.Infinite, cancellationToken);
        return Answer(request);
    }
}
