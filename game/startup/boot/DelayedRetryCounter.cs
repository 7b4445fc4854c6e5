using Engine.Core;

namespace Nerith;

/// <summary>Lets something be tried again a few times, each time after a pause of real time.</summary>
public class DelayedRetryCounter(int maxRetryCount, float retryDelaySeconds)
{
    int retryCount;
    Routine? retryRoutine;

    public bool RetryAtMaxCount => retryCount >= maxRetryCount;

    public void AttemptRetryAfterDelay(Action? onRetrySuccess, Action? onRetryFailed)
    {
        if (RetryAtMaxCount)
        {
            onRetryFailed?.Invoke();
            return;
        }
        CancelRetry();
        retryRoutine = WaitForRetryInterval(onRetrySuccess);
    }

    Routine? WaitForRetryInterval(Action? onComplete) => CoroutineHelper.WaitForRealSeconds(retryDelaySeconds, () =>
    {
        retryCount++;
        onComplete?.Invoke();
    });

    public void ResetRetryCount() => retryCount = 0;

    /// <summary>Ends a pause that still runs, which then counts as none.</summary>
    public void CancelRetry()
    {
        retryRoutine?.Stop();
        retryRoutine = null;
    }
}
