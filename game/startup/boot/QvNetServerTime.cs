using Engine.Core;
using QvNet;

namespace Nerith;

/// <summary>Asks the backend once what time it is and gives that to the game clock. Until then game time stands still.</summary>
public class QvNetServerTime : PersistentSingleton<QvNetServerTime>, IInjectable
{
    /// <summary>Seconds before the next try; the last one holds from then on.</summary>
    static readonly float[] retryCooldowns = [2, 2, 2, 4, 8, 10];

    int retryCount;
    DateTime initialServerTime;
    bool isAttemptingInitialization;
    /// <summary>Seconds since the program's start at which the time came.</summary>
    double timeTakenToInitialize;
    ITimerService? _timerService;

    public bool ServerTimeInitialized { get; private set; }
    public DateTime ServerTime => initialServerTime.AddSeconds(RealTimeActive);
    public DateTime ServerTimeAsLocalTime => ServerTime.ToLocalTime();
    public double RealTimeActive => Clock.RealNow - timeTakenToInitialize;

    protected override void Initialise()
    {
        base.Initialise();
        ServerTimeInitialized = false;
        if (NerithQvNetManager.QvNetInitialised && QvNetAPI.User is not null) OnQvNetInitialised(true);
        else NerithQvNetManager.OnQvNetInitialised += OnQvNetInitialised;
    }

    protected override void Deinitialise()
    {
        NerithQvNetManager.OnQvNetInitialised -= OnQvNetInitialised;
        _timerService = null;
        base.Deinitialise();
    }

    /// <summary>The time may be known already, or come later.</summary>
    public void Inject(IResolver resolver)
    {
        _timerService = resolver.Resolve<ITimerService>();
        InitializeTimerServiceServerTime();
    }

    void OnQvNetInitialised(bool success)
    {
        if (success) TryInitializeServerTime();
    }

    void TryInitializeServerTime()
    {
        if (isAttemptingInitialization || ServerTimeInitialized) return;
        isAttemptingInitialization = true;
        Utils.QvNet.NetworkTime.GetServerTime(OnRequestComplete);
    }

    void OnRequestComplete(DateTime? serverTime)
    {
        isAttemptingInitialization = false;
        if (serverTime is not { } time)
        {
            RetryRequest(retryCooldowns[Math.Min(retryCount++, retryCooldowns.Length - 1)]);
            return;
        }
        initialServerTime = time;
        timeTakenToInitialize = Clock.RealNow;
        ServerTimeInitialized = true;
        retryCount = 0;
        InitializeTimerServiceServerTime();
    }

    void RetryRequest(float delay) => CoroutineHelper.WaitForRealSeconds(delay, TryInitializeServerTime);

    void InitializeTimerServiceServerTime()
    {
        if (_timerService is null) return;
        if (!ServerTimeInitialized)
        {
            NerithLog.LogError("Attempting to initialize the server time before the time data has been retrieved");
            return;
        }
        _timerService.InitializeServerTime(initialServerTime, timeTakenToInitialize);
        // Content that loads before the next frame must not find the clock in the year 1.
        _timerService.ForceUpdateServerTime();
    }
}
