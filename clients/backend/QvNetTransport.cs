using Engine.Core;

namespace QvNet;

/// <summary>Carries requests to the backend and back to the main thread.</summary>
static class QvNetTransport
{
    /// <param name="Status">The HTTP status; 0 when no reply came.</param>
    internal readonly record struct Reply(int Status, byte[] Body, string? Error);

    /// <summary>Never fails and never returns before a later frame.</summary>
    /// <param name="patience">Seconds of real time.</param>
    internal static async Task<Reply> Send(HttpRequestMessage request, int patience)
    {
        var frame = Clock.Frame;
        var reply = await Ask(request, patience);
        if (Clock.Frame == frame) await Task.Yield();
        return reply;
    }

    static async Task<Reply> Ask(HttpRequestMessage request, int patience)
    {
        using var cancel = new CancellationTokenSource();
        // The game's own clock counts the wait, so that a program that stood still does not find all its requests too old.
        var limit = CoroutineHelper.WaitForRealSeconds(patience, cancel.Cancel);
        try
        {
            // An ordinary HTTP client would answer by way of another thread.
            using var invoker = new HttpMessageInvoker(QvNetRequestSettings.Handler, disposeHandler: false);
            using var answer = await invoker.SendAsync(request, cancel.Token);
            var body = await answer.Content.ReadAsByteArrayAsync(cancel.Token);
            return new((int)answer.StatusCode, body, answer.IsSuccessStatusCode ? null : $"HTTP {(int)answer.StatusCode} {answer.ReasonPhrase}");
        }
        catch (Exception failure)
        {
            return new(0, [], cancel.IsCancellationRequested ? "Request timeout" : failure.Message);
        }
        finally
        {
            limit?.Stop();
        }
    }
}
