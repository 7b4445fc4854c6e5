/*
 * Wraps a failed KRVWebRequest, with a message taken from its state unless one is given. The
 * timeout is tested first, because a timed-out attempt, with its code of -1, does not count as an
 * error.
 */
namespace Corvelle.Core;

[Unused]
public class KRVWebRequestException(KRVWebRequest failedRequest, string? message = null, Exception? inner = null)
    : Exception(message ?? TryGetMessage(failedRequest), inner)
{
    public KRVWebRequest failedRequest { get; } = failedRequest;

    /// <summary>Empty for a request that did not fail.</summary>
    public static string TryGetMessage(KRVWebRequest request) =>
        request.didTimeOut ? "KRVWebRequest timed out at url: " + request.url
        : request.isError ? $"KRVWebRequest failed at url: {request.url} with response code: {request.responseCode} and error: {request.error}"
        : "";
}
