/*
 * Sends a request up to maxRetries + 1 times until one attempt gives a final good reply. Send
 * starts SendRoutine, which makes a new EngineWebRequest for each attempt and polls it; an attempt
 * that runs out of time is left running in _prevRequests, where CheckRequestStates can still pick
 * up its reply. The response properties read _currRequest, so they may come to describe an earlier
 * attempt. Both the normal end and Abort set isDone before they call onComplete. Disposing the
 * instance ends the attempts still running.
 */
using System.Collections;
using Engine.Core;

namespace Corvelle.Core;

/// <summary>Makes several attempts to get one answer, and still takes a late reply to an earlier attempt. Each instance is sent only once.</summary>
public sealed class KRVWebRequest(KRVWebRequestParams parameters, WebForm? form = null) : IDisposable
{
    const float MIN_WAIT_BETWEEN_REQUESTS = 0.5f, MIN_REQUEST_DURATION = 1;

    readonly int _maxRetries = parameters.maxRetries;
    /// <summary>
    /// Values below the floors are raised: a timeout of 0.2 becomes 1, and a wait of 0 becomes 0.5.
    /// </summary>
    readonly float _timeoutSeconds = Math.Max(parameters.timeoutSeconds, MIN_REQUEST_DURATION);
    readonly float _waitBetweenRequests = Math.Max(parameters.secondsBetweenRetries, MIN_WAIT_BETWEEN_REQUESTS);
    readonly WebForm? _formData = form;
    readonly Dictionary<string, string> _requestHeaders = [];
    readonly List<EngineWebRequest> _prevRequests = [];

    EngineWebRequest? _currRequest;
    Action<KRVWebRequest>? _onComplete;
    Task? _task;
    int _numAttempts;
    /// <summary>The moments, in real time, at which the present attempt and all of them are given up.</summary>
    double _currRequestEndTime, _finalTimeout;

    public KRVWebRequest(KRVWebRequestParams parameters, IEnumerable<WebForm.Section> sections) : this(parameters, FormOf(sections)) { }

    public string url { get; set; } = parameters.url;
    public string method { get; set; } = parameters.method;
    public bool isDone { get; private set; }
    public bool isActive => !isDone;
    /// <summary>The server has answered that it has no answer yet.</summary>
    public bool isPending { get; private set; }
    public bool aborted { get; private set; }
    public bool didTimeOut { get; private set; }

    // The values from here on are those of the present attempt.
    public long responseCode => _currRequest?.responseCode ?? -1;
    public string? error => _currRequest?.error;
    public bool isNetworkError => _currRequest is { isNetworkError: true };
    public bool isHttpError => _currRequest is { isHttpError: true };
    public bool isError => isNetworkError || isHttpError;
    public MemoryStream? downloadHandler => _currRequest?.downloadHandler;
    public HttpContent? uploadHandler => _currRequest?.uploadHandler;
    /// <summary>Bodies travel whole: 0 or 1.</summary>
    public float downloadProgress => responseCode > 0 ? 1 : 0;
    public float uploadProgress => downloadProgress;
    public long downloadedBytes => downloadHandler?.Length ?? 0;
    public long uploadedBytes { get => responseCode > 0 ? field : 0; private set; }

    /// <summary>Whole seconds for all attempts and the waits between them.</summary>
    int _totalTime => (int)(_timeoutSeconds * (_maxRetries + 1) + _waitBetweenRequests * _maxRetries);

    static WebForm FormOf(IEnumerable<WebForm.Section> sections)
    {
        var made = new WebForm();
        foreach (var section in sections) made.AddBinaryData(section);
        return made;
    }

    public IReadOnlyDictionary<string, string> GetRequestHeaders() => _requestHeaders;
    public string? GetRequestHeader(string name) => _requestHeaders.GetValueOrDefault(name);
    public void SetRequestHeader(string name, string value) => _requestHeaders[name] = value;
    public void RemoveRequestHeader(string name) => _requestHeaders.Remove(name);
    public void ClearRequestHeaders() => _requestHeaders.Clear();
    public IReadOnlyDictionary<string, string>? GetResponseHeaders() => _currRequest?.ResponseHeaders;
    public string? GetResponseHeader(string name) => GetResponseHeaders()?.GetValueOrDefault(name);
    public Routine? GetContentLength(Action<long> onLength) => EngineWebRequestExtensions.GetContentLength(url, onLength);

    /// <param name="onComplete">Called once, also after <see cref="Abort"/>.</param>
    /// <param name="isPreviousPending">Tells a good reply that is not the answer yet.</param>
    public Routine? Send(Action<KRVWebRequest>? onComplete = null, Action<KRVWebRequest>? onRetryRequestFired = null,
        Func<EngineWebRequest, bool>? isPreviousPending = null, Func<MemoryStream>? createDownloadHandler = null, Func<HttpContent>? createUploadHandler = null)
    {
        // isDone is tested as well, because Abort can end an instance that was never sent.
        if (_task is not null || isDone) throw new InvalidOperationException("A request is sent once: make a new one.");
        _onComplete = onComplete;
        // Built unstarted, so that _task is set before the routine runs and Abort can find it.
        _task = new(SendRoutine(() => SetupNewRequest(createDownloadHandler, createUploadHandler), onRetryRequestFired, isPreviousPending), autoStart: false);
        _task.Start();
        return _task.routineHandle;
    }

    IEnumerator SendRoutine(Func<EngineWebRequest> makeAttempt, Action<KRVWebRequest>? onRetry, Func<EngineWebRequest, bool>? isPreviousPending)
    {
        // With 2 retries, a timeout of 3 and a wait of 0.5 this is 3 * 3 + 0.5 * 2 = 10 seconds
        // from now.
        _finalTimeout = Clock.RealNow + _totalTime;
        // The count is raised after the comparison: with 2 retries, 0, 1 and 2 pass, which makes 3
        // attempts. Inside the loop _numAttempts is the number of the present attempt.
        while (_numAttempts++ <= _maxRetries)
        {
            _prevRequests.Add(_currRequest = makeAttempt());
            _currRequest.Send();
            _currRequestEndTime = Clock.RealNow + (int)_timeoutSeconds;
            while (!CheckRequestStates(isPreviousPending) && !DidCurrentTimeOut()) yield return null;
            // A timed-out attempt still has the code -1 and so is no error; this flag is what
            // tells it apart.
            didTimeOut = !_currRequest.Done;

            if (!isError && !didTimeOut)
            {
                // A pending reply leads straight to the next attempt, without onRetry or a wait.
                // If it is the last attempt's, the request ends with isPending true.
                isPending = isPreviousPending?.Invoke(_currRequest) == true;
                if (!isPending) break;
            }
            else if (!isPending && _numAttempts <= _maxRetries)
            {
                // Not reached after the last attempt: with 2 retries, _numAttempts is then 3. A
                // url, method or header changed in onRetry holds for the next attempt.
                onRetry?.Invoke(this);
                yield return Wait.Seconds(_waitBetweenRequests);
            }
        }
        isDone = true;
        _onComplete?.Invoke(this);
    }

    /// <summary>
    /// Once a reply was pending, later attempts may use all the time left rather than their own
    /// share.
    /// </summary>
    bool DidCurrentTimeOut() => Clock.RealNow >= (isPending ? _finalTimeout : _currRequestEndTime);

    void SetupHeaders(EngineWebRequest request)
    {
        foreach (var (name, value) in _requestHeaders) request.SetRequestHeader(name, value);
    }

    EngineWebRequest SetupNewRequest(Func<MemoryStream>? createDownloadHandler, Func<HttpContent>? createUploadHandler)
    {
        // Each attempt gets a body of its own, as a sent one is disposed with its message. The
        // form serves only when the factory gives none and the method is POST or PUT.
        var request = new EngineWebRequest(url, method)
        {
            downloadHandler = createDownloadHandler?.Invoke(),
            uploadHandler = createUploadHandler?.Invoke() ?? (method is "POST" or "PUT" ? _formData?.Encode() : null),
        };
        SetupHeaders(request);
        uploadedBytes = request.uploadHandler?.Headers.ContentLength ?? 0;
        return request;
    }

    /// <summary>Makes the first attempt with a good reply the present one; tells whether the present one is done.</summary>
    bool CheckRequestStates(Func<EngineWebRequest, bool>? isPreviousPending)
    {
        // The attempts are searched in sending order, anew at each poll, so isPreviousPending is
        // asked repeatedly about the same reply and should have no side effects.
        if (_prevRequests.Find(attempt => attempt.Done && !attempt.AnyError() && isPreviousPending?.Invoke(attempt) != true) is { } good && good != _currRequest)
        {
            _currRequest!.Abort();
            _currRequest = good;
        }
        return _currRequest!.Done;
    }

    /// <returns>False when the request was done already.</returns>
    public bool Abort()
    {
        if (isDone) return false;
        aborted = true;
        isDone = true;
        // A timeout of an earlier attempt must not pass for the reason of the end.
        didTimeOut = false;
        _task?.Stop();
        // Called before the attempts are cleared, so the handler sees the present one as it stood;
        // afterwards an unfinished one has the code 0.
        _onComplete?.Invoke(this);
        ClearAllRequests();
        return true;
    }

    void ClearAllRequests()
    {
        foreach (var attempt in _prevRequests) attempt.Dispose();
        _prevRequests.Clear();
    }

    public void Dispose() => ClearAllRequests();
}
