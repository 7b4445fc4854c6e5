namespace Vantor.Implementation;

/// <summary>Lets the time away pass in the game: sets the clock back to the player's last activity and then on to the present.</summary>
public class ActivityTrackingService : IService, IInjectable
{
    IUserSavedData _userSavedData;
    IActionService _actionService;
    ActionListeners? _listeners, _contentListeners;
    ITimerService _timerService;
    bool _holdsClock;

    public void Inject(IResolver resolver)
    {
        _userSavedData = resolver.Resolve<IUserSavedData>();
        _actionService = resolver.Resolve<IActionService>();
        _timerService = resolver.Resolve<ITimerService>();
    }

    public void Initialize(Action<IService>? onInitialized = null)
    {
        _listeners = new ActionListeners(_actionService)
            .On<SetContentStateAction>(OnSetContent)
            .On<VantorInitializedAction>(OnVantorInitialized);
    }

    public void Cleanup()
    {
        _listeners?.Stop();
        _userSavedData = null!;
        _actionService = null!;
        _timerService = null!;
    }

    public bool HasActivityTimestamp() => _userSavedData.GetLastActivityTime() != 0;

    void OnSetContent(SetContentStateAction action)
    {
        // The save may come from a clock that was years ahead.
        if (_timerService is TimerService { serverTimestamp: { } now } && _userSavedData.GetLastActivityTime() > now) _userSavedData.SetLastActivityTime(now);
        _timerService.SetGameTimestamp(HasActivityTimestamp() ? _userSavedData.GetLastActivityTime() : _timerService.gameTimestamp);
        // The clock is paused only once, even when a missing content sends the player on to another.
        if (!_holdsClock) _timerService.Pause();
        _holdsClock = true;
    }

    void OnVantorInitialized(VantorInitializedAction action)
    {
        if (_holdsClock) _timerService.Resume();
        _holdsClock = false;
        _contentListeners?.Stop();
        _contentListeners = new ActionListeners(_actionService)
            .On<EnginePausedAction>(OnEnginePaused)
            .On<EntityRemovedAction>(_ => _contentListeners?.Stop(), action.content);
        EvaluateOfflineActivity();
    }

    void OnEnginePaused(EnginePausedAction action)
    {
        if (!action.pauseStatus) EvaluateOfflineActivity();
    }

    public void EvaluateOfflineActivity()
    {
        if (!HasActivityTimestamp()) return;
        _timerService.ForceUpdateServerTime();
        var now = _timerService.gameTimestamp;
        var timeOffline = now - _userSavedData.GetLastActivityTime();
        var expired = GetExpiredListeners(now);

        var start = _actionService.Get<OfflineProgressStartAction>();
        start.timerListeners = expired;
        start.timeOffline = timeOffline;
        _actionService.Dispatch(start);

        EvaluateOfflineItems(expired);
        // After a boost the clock stands at its end; what was earned since then comes with the next frame.
        _timerService.SetGameTimestamp(_timerService.gameTimestamp);

        var end = _actionService.Get<OfflineProgressEndAction>();
        end.timerListeners = expired;
        end.timeOffline = timeOffline;
        _actionService.Dispatch(end);
    }

    /// <summary>In the clock's order.</summary>
    public ITimerListener[] GetExpiredListeners(long endTimestamp) =>
        Array.FindAll(_timerService.timerListeners, listener => listener.timerSubscription?.endTimestamp <= endTimestamp);

    /// <summary>Boosts end in their order, each after everything that was produced with it.</summary>
    public void EvaluateOfflineItems(ITimerListener[] expiredListeners)
    {
        foreach (var boost in expiredListeners.OfType<ITimedBoost>().OrderBy(boost => boost.timedBoostSavedData.timeCompleted).ToArray())
        {
            _timerService.SetGameTimestamp(boost.timedBoostSavedData.timeCompleted - 1);
            boost.Deactivate();
        }
    }
}
