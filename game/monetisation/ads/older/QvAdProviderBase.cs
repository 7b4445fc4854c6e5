/*
 * Runs the cycle of fetching and showing that concrete providers fill in through FetchInternal and
 * ShowInternal. Asking IsAvailable or calling SetEnabled leads to Fetch, which waits for the
 * initial delay and then goes on to FetchInternal. The subclass must answer with OnFetchSuccess or
 * OnFetchFailed, and after Show with one of the OnShow methods, which calls back and fetches the
 * next advertisement.
 */
using Engine.Core;

namespace Bellhaven;

/// <summary>A provider of the older kind, which is a record itself. The manager loads none of these.</summary>
[Unused]
public abstract class QvAdProviderBase : DataAsset
{
    /// <summary>Seconds of real time.</summary>
    [Data] float initialFetchDelay, failedFetchDelay = 30;
    [Data] protected bool isEnabled = true;

    protected string? placementID;
    protected Action? onComplete, onAborted;
    protected Action<string>? onFailure;

    /// <summary>
    /// fetching is true from the call of FetchInternal until its outcome is reported, and blocks a
    /// second one meanwhile.
    /// </summary>
    bool available, hasDoneInitialFetch, fetching;

    public bool IsEnabled => isEnabled;

    public bool IsAvailable
    {
        get
        {
            if (!available) Fetch();
            // A disabled provider gives false even while it holds a fetched advertisement.
            return available && isEnabled;
        }
    }

    public virtual bool IsCompatiblePlatform() => true;
    public virtual void Configure() { }
    public virtual void HandlePause(bool isPaused) { }

    public virtual void SetEnabled(bool enabled)
    {
        isEnabled = enabled;
        Fetch();
    }

    protected void Fetch()
    {
        if (!isEnabled || fetching || !IsCompatiblePlatform()) return;
        // Before the initial wait is over hasDoneInitialFetch is false, so the call only starts
        // the delay. The callback sets it and calls again; then fetching becomes true and
        // FetchInternal runs.
        fetching = hasDoneInitialFetch;
        if (fetching) FetchInternal();
        else DelayedFetch(initialFetchDelay);
    }

    void DelayedFetch(float delay) => CoroutineHelper.WaitForRealSeconds(delay, () =>
    {
        hasDoneInitialFetch = true;
        Fetch();
    });

    protected abstract void FetchInternal();

    protected virtual void OnFetchSuccess()
    {
        available = true;
        fetching = false;
    }

    protected virtual void OnFetchFailed(string error)
    {
        NerithLog.LogError($"FetchFailed {error}");
        available = fetching = false;
        DelayedFetch(failedFetchDelay);
    }

    public virtual void Show(string? placementID, Action? onShowComplete, Action<string>? onShowFailure, Action? onShowAborted)
    {
        this.placementID = placementID;
        onComplete = onShowComplete;
        onFailure = onShowFailure;
        onAborted = onShowAborted;
        // Showing uses the advertisement up, so the next question about availability asks for a
        // fetch.
        available = false;
        ShowInternal();
    }

    protected abstract void ShowInternal();

    protected virtual void OnShowComplete()
    {
        onComplete?.Invoke();
        Fetch();
    }

    protected virtual void OnShowFailure(string error)
    {
        NerithLog.LogError($"OnShowFailure {placementID}");
        onFailure?.Invoke(error);
        Fetch();
    }

    protected virtual void OnShowAborted()
    {
        NerithLog.LogError($"OnShowAborted {placementID}");
        onAborted?.Invoke();
        Fetch();
    }
}

[Unused]
public abstract class QvInterstitialAdProvider : QvAdProviderBase;

[Unused]
public abstract class QvRewardedAdProvider : QvAdProviderBase
{
    protected virtual void OnAdAborted() { }
}
