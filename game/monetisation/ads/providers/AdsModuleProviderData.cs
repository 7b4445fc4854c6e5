/*
 * Carries a provider through its cycle of waiting, fetching, showing and ending. IsAvailable and
 * SetEnabled call Fetch, which waits out the initial delay once and from then on calls
 * FetchInternal. A subclass answers with OnFetchSuccess or OnFetchFailed, and after ShowInternal
 * with OnShowComplete, OnShowFailure or OnAdAborted, which by default go through End to the
 * caller's callback and the next fetch. The callbacks are fields that Show replaces, so a provider
 * can follow only one advertisement at a time.
 */
using Engine.Core;

namespace Bellhaven;

/// <summary>The base of all providers: fetching with its delays, and the callbacks of the advertisement that is shown.</summary>
public abstract class AdsModuleProviderData : BaseAdsModuleData, IAdsProvider
{
    [Data] string id = "";
    /// <summary>Seconds of real time.</summary>
    [Data] float initialFetchDelay, failedFetchDelay = 30;

    protected bool available;
    protected string? placementID, analyticsSource;
    protected Action? onComplete, onAborted, onClose;
    protected Action<string>? onFailure;
    /// <summary>Null until the game has been put together.</summary>
    protected IAnalyticsService? analyticsService;

    bool hasDoneInitialFetch, fetching;
    /// <summary>
    /// If DelayedFetch gives null for the initial wait, this stays empty and the next Fetch tries
    /// again.
    /// </summary>
    Routine? fetchRoutine;

    public override string Id => id;
    public abstract string ProviderAdType { get; }
    public virtual bool IsShowing { get; protected set; }

    public virtual bool IsAvailable
    {
        get
        {
            if (IsEnabled && !available) Fetch();
            return available && IsEnabled;
        }
    }

    public virtual bool IsCompatiblePlatform() => true;
    public virtual bool IsCappedOrPaced(string placementID) => false;
    public virtual void Configure() { }
    public virtual void Inject(IResolver resolver) => analyticsService = resolver.Resolve<IAnalyticsService>();

    public override void SetEnabled(bool enabled)
    {
        base.SetEnabled(enabled);
        Fetch();
    }

    protected void Fetch()
    {
        if (!IsCompatiblePlatform() || fetching || !IsEnabled) return;
        // Keys ask in every frame; one wait serves them all.
        if (!hasDoneInitialFetch) fetchRoutine ??= DelayedFetch(initialFetchDelay);
        else
        {
            // Set before the call, so that an outcome reported inside FetchInternal can clear it.
            fetching = true;
            FetchInternal();
        }
    }

    Routine? DelayedFetch(float delay) => CoroutineHelper.WaitForRealSeconds(delay, () =>
    {
        // Set even if the provider has been disabled by now; once enabled, it fetches without a
        // second wait.
        hasDoneInitialFetch = true;
        Fetch();
    });

    /// <summary>Ends in <see cref="OnFetchSuccess"/> or <see cref="OnFetchFailed"/>.</summary>
    protected abstract void FetchInternal();

    protected virtual void OnFetchSuccess()
    {
        available = true;
        fetching = false;
    }

    protected virtual void OnFetchFailed(string error)
    {
        available = fetching = false;
        fetchRoutine = DelayedFetch(failedFetchDelay);
    }

    public virtual void Show(string? placementID, string? analyticsSource, Action? onShowComplete, Action<string>? onShowFailure, Action? onAdAborted, Action? onClosed)
    {
        this.placementID = placementID;
        this.analyticsSource = analyticsSource;
        onComplete = onShowComplete;
        onFailure = onShowFailure;
        onAborted = onAdAborted;
        onClose = onClosed;
        IsShowing = true;
        // Cleared before ShowInternal, since an ending reported inside it starts the next fetch,
        // whose success must not be overwritten.
        available = false;
        ShowInternal([placementID]);
    }

    protected abstract void ShowInternal(object?[] parameters);

    public virtual void Dispose() => IsShowing = false;
    public virtual void Hide() => IsShowing = false;
    public virtual void OnBannerAdClosed() => onClose?.Invoke();

    protected virtual void OnShowComplete() => End(onComplete);
    /// <summary>
    /// The lambda carries the error into End, whose outcomes take no argument.
    /// </summary>
    protected virtual void OnShowFailure(string error) => End(() => onFailure?.Invoke(error));
    protected virtual void OnAdAborted() => End(onAborted);

    void End(Action? outcome)
    {
        outcome?.Invoke();
        Fetch();
    }
}
