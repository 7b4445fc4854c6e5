using System.Runtime.CompilerServices;
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>The game clock. Each frame it follows server time and tells every timer how far it is.</summary>
public class TimerService : ITimerService
{
    DateTime initialServerTime;
    bool isServerTimeInitialized;
    double timeTakenToInitialize;
    /// <summary>In the order of evaluation. Replaced at each change, so that a walk over it stays whole.</summary>
    Subscriber[] _listeners = [];
    readonly ConditionalWeakTable<ITimerListener, Subscriber> _known = [];
    IEngineEventListener? _engineEventListener;
    int _lastNumber;
    int _pauseCounter;
    DateTime _gameTime;

    public virtual bool paused => _pauseCounter > 0;
    public virtual ITimerListener[] timerListeners => Array.ConvertAll(_listeners, subscriber => subscriber.Listener);
    public virtual long systemTimestamp => TimerUtil.ToTimestamp(systemTime);
    public virtual DateTime systemTime => Clock.UtcNow;
    public virtual DateTime gameTime => _gameTime != default ? _gameTime : serverTime;
    public virtual long gameTimestamp => TimerUtil.ToTimestamp(_gameTime);
    public DateTime serverTime => initialServerTime.AddTicks((long)Math.Round(RealTimeSinceStartup * 1000, MidpointRounding.AwayFromZero) * TimeSpan.TicksPerMillisecond);
    /// <summary>Server time, wherever the game clock stands; null until it is known.</summary>
    public long? serverTimestamp => isServerTimeInitialized ? TimerUtil.ToTimestamp(serverTime) : null;
    public double RealTimeSinceStartup => realTime - timeTakenToInitialize;
    /// <summary>Seconds since the program's start, also those asleep.</summary>
    protected virtual double realTime => Clock.RealNow;

    public virtual void SetGameTimestamp(long timestamp)
    {
        _gameTime = TimerUtil.ToDateTime(timestamp);
        EvaluateListeners();
    }

    public virtual void Inject(IResolver resolver) => _engineEventListener = resolver.Resolve<IEngineEventListener>();

    public virtual void Initialize(Action<IService>? onInitialized = null)
    {
        if (_engineEventListener is null) return;
        _engineEventListener.OnApplicationPaused += OnApplicationPaused;
        _engineEventListener.OnUpdate += OnUpdate;
    }

    public virtual void Cleanup()
    {
        if (_engineEventListener is not null)
        {
            _engineEventListener.OnApplicationPaused -= OnApplicationPaused;
            _engineEventListener.OnUpdate -= OnUpdate;
        }
        _listeners = [];
        _engineEventListener = null;
    }

    public void InitializeServerTime(DateTime serverTime, double timeTakenToInitialize, bool isDebug = false)
    {
        if (isServerTimeInitialized)
        {
            VantorLog.LogWarning($"{nameof(TimerService)} is already initialized but you are trying to call {nameof(InitializeServerTime)}");
            return;
        }
        initialServerTime = serverTime;
        this.timeTakenToInitialize = timeTakenToInitialize;
        isServerTimeInitialized = true;
    }

    public void ForceUpdateServerTime() => _gameTime = serverTime;

    /// <summary>Evaluates the listener at once, which may end it before it is added.</summary>
    public virtual bool Subscribe(ITimerListener listener)
    {
        if (listener.timerSubscription is not { } subscription)
        {
            VantorLog.LogException(new NullReferenceException($"{nameof(ITimerListener)} <b>0</b> contains a null {nameof(ITimerSubscription)}."));
            return false;
        }
        if (!subscription.hasStartTime) subscription.startTimestamp = gameTimestamp;
        if (EvaluateSubscriber(listener) && !subscription.loop) return false;
        if (IsSubscribed(listener)) return true;

        var subscriber = _known.GetValue(listener, each => new Subscriber(each, ++_lastNumber));
        subscriber.Priority = listener.timerSubscription?.priority ?? int.MinValue;
        var place = Array.FindIndex(_listeners, subscriber.ComesBefore);
        if (place < 0) place = _listeners.Length;
        _listeners = [.. _listeners[..place], subscriber, .. _listeners[place..]];
        return true;
    }

    public virtual bool Unsubscribe(ITimerListener listener)
    {
        var place = IndexOf(listener);
        if (place < 0) return false;
        _listeners = [.. _listeners[..place], .. _listeners[(place + 1)..]];
        return true;
    }

    public virtual bool IsSubscribed(ITimerListener listener) => IndexOf(listener) >= 0;

    int IndexOf(ITimerListener listener) => Array.FindIndex(_listeners, subscriber => ReferenceEquals(subscriber.Listener, listener));

    public virtual void Pause()
    {
        if (_pauseCounter++ == 0 && _engineEventListener is not null) _engineEventListener.OnUpdate -= OnUpdate;
    }

    public virtual void Resume()
    {
        if (_pauseCounter == 0) return;
        if (--_pauseCounter == 0 && _engineEventListener is not null) _engineEventListener.OnUpdate += OnUpdate;
    }

    protected virtual void OnUpdate(float deltaTime, float unscaledDeltaTime)
    {
        if (!isServerTimeInitialized) return;
        _gameTime = serverTime;
        EvaluateListeners();
    }

    public virtual void OnApplicationPaused(bool pauseStatus)
    {
        if (pauseStatus) Pause();
        else Resume();
    }

    /// <summary>Lets a timer end at the next evaluation.</summary>
    public virtual void CompleteSubscription(ITimerListener listener)
    {
        if (IsSubscribed(listener) && listener.timerSubscription is { } subscription)
            subscription.startTimestamp = gameTimestamp - subscription.duration;
    }

    /// <summary>A timer that fails must not stop those behind it: the last of them saves the game.</summary>
    protected virtual void EvaluateListeners()
    {
        foreach (var subscriber in _listeners)
            try
            {
                EvaluateSubscriber(subscriber.Listener);
            }
            catch (Exception failure)
            {
                VantorLog.LogException(failure);
            }
    }

    /// <summary>True when a period ended.</summary>
    protected virtual bool EvaluateSubscriber(ITimerListener listener)
    {
        if (listener.timerSubscription is not { } subscription) return false;
        var start = subscription.startTimestamp;
        var duration = subscription.duration;
        var elapsed = gameTimestamp - start;
        if (elapsed < duration)
        {
            if (elapsed >= 0) listener.UpdateProgression((float)elapsed / duration);
            return false;
        }

        listener.UpdateProgression(1);
        if (!subscription.loop) Unsubscribe(listener);
        var count = subscription.loop && duration > 0 ? elapsed / duration : 1;
        try
        {
            listener.OnTimerEnded(count);
        }
        finally
        {
            // A payout may have changed the duration, or begun a new cycle: the periods that were counted are those that are over,
            // even when a listener failed, or the next frame would pay them again.
            if (subscription.loop && subscription.startTimestamp == start) subscription.startTimestamp = start + count * duration;
        }
        return true;
    }

    /// <summary>A listener's place among the others. It keeps its number for life, so that equal priorities never change their order.</summary>
    sealed class Subscriber(ITimerListener listener, int number)
    {
        public readonly ITimerListener Listener = listener;
        public int Priority;

        public bool ComesBefore(Subscriber other) => Priority > other.Priority || (Priority == other.Priority && Number < other.Number);
        int Number => number;
    }
}
