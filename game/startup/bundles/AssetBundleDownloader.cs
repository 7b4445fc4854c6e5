/*
 * Runs each command as a coroutine that ends by calling its OnComplete. Up to eight run at once;
 * the rest wait in a queue, and each transfer that ends starts the next. After a busy answer or a
 * bundle that will not open, the command pauses and rejoins the queue instead of reporting.
 */
using System.Collections;
using System.Net;
using Engine.Core;
using QvNet;

namespace AssetBundles;

/// <summary>Fetches bundles from one address, a few at a time, by way of the cache.</summary>
public class AssetBundleDownloader(string baseUri) : ICommandHandler<AssetBundleDownloadCommand>
{
    /// <summary>
    /// Retries come on top of the first try: counts 0 to 3 make four requests before a busy answer
    /// is reported as failure.
    /// </summary>
    const int MAX_RETRY_COUNT = 3, MAX_SIMULTANEOUS_DOWNLOADS = 8;
    /// <summary>Seconds of real time: a prompt stops the game's.</summary>
    const float RETRY_WAIT_PERIOD = 1;

    static readonly UInt128 DEFAULT_HASH = 0;
    static readonly HttpStatusCode[] RETRY_ON_ERRORS = [HttpStatusCode.ServiceUnavailable];

    readonly string baseUri = baseUri.EndsWith('/') ? baseUri : baseUri + "/";
    readonly Queue<(AssetBundleDownloadCommand Command, int RetryCount)> downloadQueue = [];
    int activeDownloads;
    /// <summary>
    /// Once set it stays set, so later requests of this downloader go past the cache.
    /// </summary>
    bool cachingDisabled;

    public void Handle(AssetBundleDownloadCommand command) => InternalHandle(command, retryCount: 0);

    /// <summary>
    /// Fails only the waiting commands; running transfers, and those pausing before a retry, go on.
    /// </summary>
    public void SkipAll()
    {
        while (downloadQueue.TryDequeue(out var skipped)) skipped.Command.OnComplete(false, null);
    }

    void InternalHandle(AssetBundleDownloadCommand command, int retryCount)
    {
        if (activeDownloads >= MAX_SIMULTANEOUS_DOWNLOADS)
        {
            downloadQueue.Enqueue((command, retryCount));
            return;
        }
        activeDownloads++;
        AssetBundleDownloaderBehaviour.HandleCoroutine(Download(command, retryCount));
    }

    BundleRequest GetWebRequest(AssetBundleDownloadCommand command) => new(
        QvNetRequestSettings.Handler, baseUri + command.BundleName, command.BundleName,
        command.Hash == DEFAULT_HASH ? command.Version : command.Hash, useCache: !cachingDisabled && !command.BypassCache);

    IEnumerator Download(AssetBundleDownloadCommand command, int retryCount)
    {
        var request = GetWebRequest(command);
        yield return request;

        var success = request.Outcome == BundleOutcome.Success;
        var bundle = success && !command.DownloadOnly ? Open(request) : null;
        var isBusy = request.Outcome == BundleOutcome.HttpError && RETRY_ON_ERRORS.Contains(request.Status) && retryCount < MAX_RETRY_COUNT;
        // With the cache already off this is false, so a bundle that will not open is reported as
        // success with a null bundle: callers must test the bundle too.
        var suspectsCache = success && !command.DownloadOnly && bundle is null && !cachingDisabled;
        if (isBusy || suspectsCache)
        {
            cachingDisabled |= suspectsCache;
            yield return Wait.RealSeconds(RETRY_WAIT_PERIOD);
            downloadQueue.Enqueue((command, retryCount + 1));
        }
        else
        {
            if (request.Outcome == BundleOutcome.DataError) AssetBundleLog.LogWarning($"The bundle {command.BundleName} is refused: {request.Error}");
            command.OnComplete.Raise(success, bundle);
        }

        // Freed after the callback, so a request made there still counts this transfer as active
        // and may have to queue; the next line then starts the oldest one waiting.
        activeDownloads--;
        if (downloadQueue.TryDequeue(out var next)) InternalHandle(next.Command, next.RetryCount);
    }

    static Bundle? Open(BundleRequest request)
    {
        try
        {
            return request.Open();
        }
        catch (Exception failure)
        {
            NerithLog.LogError($"Error processing downloaded bundle, exception follows... {failure}");
            return null;
        }
    }
}
