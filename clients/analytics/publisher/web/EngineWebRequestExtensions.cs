/*
 * Sorts HTTP outcomes into WebRequestStatus and adds shorthands to EngineWebRequest. The length
 * helpers send a HEAD request in a task of their own, and the length comes through a callback when
 * it ends, not from the method.
 */
using System.Collections;
using Engine.Core;

namespace Corvelle.Core;

public static class EngineWebRequestExtensions
{
    /// <summary>
    /// The arms are tried from the top, so each needs only an upper bound: 204 is not below 200 and
    /// stops at the arm below 300. The cases -1 and 0 stand first, since they are below 200 too.
    /// </summary>
    public static WebRequestStatus GetResponseCategory(long statusCode) => statusCode switch
    {
        -1 => WebRequestStatus.Incomplete,
        0 => WebRequestStatus.SystemError,
        < 200 => WebRequestStatus.InformationalResponse,
        < 300 => WebRequestStatus.Success,
        < 400 => WebRequestStatus.Redirection,
        < 500 => WebRequestStatus.ClientError,
        < 600 => WebRequestStatus.ServerError,
        _ => WebRequestStatus.UnknownError,
    };

    public static WebRequestStatus GetResponseCategory(this EngineWebRequest request) => GetResponseCategory(request.responseCode);
    /// <summary>
    /// Also false for a request that has not ended, whose code is -1.
    /// </summary>
    public static bool AnyError(this EngineWebRequest request) => request.isHttpError || request.isNetworkError;
    public static IWait SendEngineWebRequest(this EngineWebRequest request) => request.Send();

    /// <summary>Makes a request with the same address and method, but without handlers and headers.</summary>
    public static EngineWebRequest CloneBasics(this EngineWebRequest request) => new(request.url, request.method);

    public static Routine? GetContentLength(this EngineWebRequest request, Action<long> onLength) => GetContentLength(request.url, onLength);

    /// <param name="onLength">Gets -1 when it can't be known.</param>
    public static Routine? GetContentLength(string url, Action<long> onLength) => TaskManager.CreateTask(AskLength(url, onLength), persistent: false).Start();

    static IEnumerator AskLength(string url, Action<long> onLength)
    {
        using var request = new EngineWebRequest(url, "HEAD");
        yield return request.SendEngineWebRequest();
        // A missing header gives null, which TryParse refuses, so it ends as -1 like an error
        // reply.
        onLength(!request.AnyError() && long.TryParse(request.ResponseHeaders.GetValueOrDefault("Content-Length"), out var length) ? length : -1);
    }
}
