namespace Vantor.Framework;

/// <summary>The game clock. It follows server time, counts in milliseconds since 1970, and never runs by itself while paused.</summary>
public interface ITimerService : IService, IInjectable
{
    /// <param name="serverTime">In UTC.</param>
    /// <param name="timeTakenToInitialize">Real seconds since the program's start at which that time was valid.</param>
    void InitializeServerTime(DateTime serverTime, double timeTakenToInitialize, bool isDebug = false);
    /// <summary>Moves game time to the present without telling any listener.</summary>
    void ForceUpdateServerTime();
    /// <summary>In the order in which they are told.</summary>
    ITimerListener[] timerListeners { get; }
    DateTime systemTime { get; }
    DateTime gameTime { get; }
    long gameTimestamp { get; }
    /// <summary>Pauses are counted: each needs its own Resume.</summary>
    void Pause();
    void Resume();
    /// <summary>Sets game time and evaluates every listener, also while paused.</summary>
    void SetGameTimestamp(long timestamp);
    /// <summary>Evaluates the listener at once; false when it ended by that and was not added.</summary>
    bool Subscribe(ITimerListener listener);
    bool Unsubscribe(ITimerListener listener);
    bool IsSubscribed(ITimerListener listener);
}

public interface ITimerListener
{
    ITimerSubscription? timerSubscription { get; }
    /// <summary>For listeners that show how far they are.</summary>
    /// <param name="progression">From 0 to 1.</param>
    void UpdateProgression(float progression) { }
    /// <param name="count">Whole periods that passed; always 1 without loop.</param>
    void OnTimerEnded(long count);
}

public interface ITimerSubscription
{
    DateTime endTime { get; }
    long endTimestamp { get; }
    /// <summary>In milliseconds.</summary>
    long duration { get; set; }
    bool loop { get; }
    bool hasStartTime { get; }
    long startTimestamp { get; set; }
    /// <summary>Higher ones are told first.</summary>
    int priority { get; }
}
