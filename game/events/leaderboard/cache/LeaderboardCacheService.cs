/*
 * Spreads out leaderboard requests. SubmitScores merges scores into _queuedSubmission and either
 * sends at once or leaves them to a timer; OnTimerEnded and OnEnginePaused lead to SendQueued as
 * well. Send swaps the queue for an empty one before it awaits, so that scores arriving meanwhile
 * form the next batch, and its finally block sees to that batch. _isSending and timerSubscription
 * together tell whether a sending is already under way or planned.
 */
using Engine.Core;
using Nerith.ConfigurationFeatureFlags;
using Vantor.Implementation;

namespace Nerith.LeaderboardCacheService;

/// <summary>Gathers scores, so that a burst of purchases makes one request for each board. Nothing is kept when the sending fails.</summary>
public class LeaderboardCacheService : ILeaderboardCacheService, ITimerListener
{
    const int MINIMUM_TIMER_INTERVAL_IN_MILLISECONDS = 1000;

    ITimerService? _timerService;
    ActionListeners? listeners;
    /// <summary>Waits for the timer, or for the end of the sending that is going on.</summary>
    LeaderboardCacheSubmission _queuedSubmission = new();
    bool _isSending;
    /// <summary>While the game is paused, no timer ends.</summary>
    bool isPaused;
    int _submissionIntervalInMilliseconds = 5000;
    /// <summary>
    /// Starts at DateTime.MinValue, so the first scores count as long overdue and go out at once.
    /// </summary>
    DateTime _lastSubmitted;

    public ITimerSubscription? timerSubscription { get; private set; }

    double MillisecondsSinceLastSubmitted => (Clock.UtcNow - _lastSubmitted).TotalMilliseconds;

    public void Inject(IResolver resolver)
    {
        _timerService = resolver.Resolve<ITimerService>();
        // The cache comes after listeners that have a last score to post.
        listeners = new ActionListeners(resolver.Resolve<IActionService>()).On<EnginePausedAction>(OnEnginePaused, priority: 400);
    }

    public void Initialize(Action<IService>? onInitialized = null)
    {
        // Without a configuration the 5000 stays. A told value of 0 or less lets SubmitScores send
        // whenever it is idle.
        if (ConfigurationFeatureFlagManager.Instance?.GetFeatureConfiguration<LeaderboardCacheServiceConfiguration>()?.ConfigurationData is { } told)
            _submissionIntervalInMilliseconds = told.SubmissionIntervalInMilliseconds;
    }

    public void Cleanup()
    {
        listeners?.Stop();
        ClearTimer();
        _timerService = null;
    }

    public Task SubmitScores(LeaderboardPostData[]? scores, Action<bool>? onSuccess, bool waitForSubmissionCompletion)
    {
        if (scores is null) return Task.CompletedTask;
        var isIdle = !_isSending && timerSubscription is null;
        var isReady = isIdle && (_submissionIntervalInMilliseconds <= 0 || MillisecondsSinceLastSubmitted > _submissionIntervalInMilliseconds);
        _queuedSubmission.AddScores(scores);
        if (isReady || waitForSubmissionCompletion) _queuedSubmission.OnSuccess += onSuccess;
        if (isReady) return SendQueued();

        // While a sending is going on, no timer is needed here: the finally block of Send finds
        // the queued data.
        if (isIdle) CreateSubmissionTimer();
        if (!waitForSubmissionCompletion) onSuccess?.Invoke(false);
        return Task.CompletedTask;
    }

    public async void OnTimerEnded(long count) => await SendQueued();

    async void OnEnginePaused(EnginePausedAction action)
    {
        isPaused = action.pauseStatus;
        if (timerSubscription is not null) await SendQueued();
    }

    Task SendQueued() => LastWords.Await(Send());

    async Task Send()
    {
        ClearTimer();
        var submission = _queuedSubmission;
        _queuedSubmission = new();
        _isSending = true;
        try
        {
            var isOnline = LeaderboardPostData.CanReachBackend;
            var success = isOnline && await LeaderboardPostData.SubmitAll(submission.ScoresPostData);
            // Offline, the time stays as it was, so later scores aren't held back by an attempt
            // that made no request.
            if (isOnline) _lastSubmitted = Clock.UtcNow;
            submission.OnSuccess?.Invoke(success);
        }
        finally
        {
            // Reset even when the sending throws; otherwise isIdle would stay false and
            // SubmitScores would only queue.
            _isSending = false;
            if (_queuedSubmission.HasData && isPaused) await Send();
            else if (_queuedSubmission.HasData) CreateSubmissionTimer();
        }
    }

    void CreateSubmissionTimer()
    {
        var elapsed = MillisecondsSinceLastSubmitted;
        // With an interval of 5000 and 3200 gone, the timer gets the remaining 1800. Math.Max
        // lifts a rest below one millisecond, which the cast cuts to 0, to 1.
        var duration = elapsed > MINIMUM_TIMER_INTERVAL_IN_MILLISECONDS && elapsed < _submissionIntervalInMilliseconds
            ? Math.Max(1, (long)(_submissionIntervalInMilliseconds - elapsed))
            : MINIMUM_TIMER_INTERVAL_IN_MILLISECONDS;
        timerSubscription = new TimerSubscription(duration);
        _timerService?.Subscribe(this);
    }

    void ClearTimer()
    {
        _timerService?.Unsubscribe(this);
        timerSubscription = null;
    }
}
