/*
 * Lets a developer follow one event and act on it with three buttons. Initialize hands over the
 * event, FollowEvent turns its saved timestamps into a timer subscription, and the view then
 * listens to the timer service, with UpdateProgression drawing the slider and the text. Changing
 * the duration goes through FollowEvent again, while ending the event leaves the timer first.
 * Cleanup drops the event, so what reads Saved may run only between Initialize and Cleanup.
 */
using Engine.Controls;
using Engine.Core;
using Vantor.Implementation;
using Vantor.Logging;

namespace Nerith;

/// <summary>Lets developers watch an event's time, change it, end it, and go back to the main game.</summary>
[Unused]
public class NerithReturnToMainContentView : NerithCanvasView, ITimerListener
{
    [Data] PushButton _returnToMainContentButton, _endEventButton, _updateButton;
    [Data] Slider _timerSlider;
    [Data] Label _timerText;
    /// <summary>The event's duration in seconds.</summary>
    [Data] TextField _inputField;

    IStartup _startup;
    ITimerService _timerService;
    IEventSettings? _eventSettings;

    public ITimerSubscription? timerSubscription { get; private set; }
    /// <summary>
    /// Throws when there is no event, so callers check _eventSettings first or run after Initialize
    /// has set it.
    /// </summary>
    IEventSettingsSavedData Saved => _eventSettings!.eventSettingsSavedData;

    protected override void Initialise()
    {
        _returnToMainContentButton.onClickActions.Add(HandleBackToMainContentButtonClick);
        _endEventButton.onClickActions.Add(HandleEndEventButtonClick);
        _updateButton.onClickActions.Add(HandleUpdateDurationButtonClick);
    }

    protected override void OnInject(IResolver resolver)
    {
        _startup = resolver.Resolve<IStartup>();
        _timerService = resolver.Resolve<ITimerService>();
    }

    protected override void HandleEnable() => UpdateButtonStates();

    public virtual void Initialize(IEventSettings eventSettings)
    {
        _eventSettings = eventSettings;
        FollowEvent();
        _inputField.Text = $"{TimerUtil.MillisecondsToSeconds(timerSubscription!.duration)}";
        UpdateButtonStates();
    }

    void FollowEvent()
    {
        // The view leaves the service before timerSubscription is replaced and joins again with
        // the new one in place.
        _timerService.Unsubscribe(this);
        UpdateProgression(1);
        // Completed minus started gives the duration: 10,000 and 70,000 make 60,000 ms, which
        // Initialize writes into the field as 60.
        timerSubscription = new TimerSubscription(Saved.timeCompletedTimestamp - Saved.timeStartedTimestamp, Saved.timeStartedTimestamp);
        _timerService.Subscribe(this);
    }

    public virtual void Cleanup()
    {
        _timerService?.Unsubscribe(this);
        timerSubscription = null;
        _eventSettings = null;
        _timerText.Text = _inputField.Text = "";
        _timerSlider.Value = 0;
    }

    /// <summary>
    /// Without an event the comparison is null == true, which is false, so the button is hidden.
    /// </summary>
    protected virtual void UpdateButtonStates() => _endEventButton.Object.SetActive(_eventSettings?.isActive == true);

    public virtual void UpdateProgression(float progression)
    {
        // The slider runs down: a progression of 0.25 leaves it at 0.75, and 1 empties it.
        _timerSlider.Value = 1 - progression;
        var left = TimeSpan.FromMilliseconds(_eventSettings!.timeRemaining);
        // A running event is measured up to now and a completed one up to its completion; any
        // other has no end, and the elapsed part is left out. Ceiling rounds up, so 1,500 ms reads
        // as 2s.
        long? end = _eventSettings.isActive ? _timerService.gameTimestamp : Saved.isComplete ? Saved.timeCompletedTimestamp : null;
        _timerText.Text = $"{left.Hours:D2}:{left.Minutes:D2}:{left.Seconds:D2}"
            + (end is null ? "" : $" (Elapsed: {Math.Ceiling((end.Value - Saved.timeStartedTimestamp) / 1000.0)}s)");
    }

    public virtual void OnTimerEnded(long count) => _timerSlider.Value = 0;

    protected virtual void HandleEndEventButtonClick()
    {
        if (_eventSettings is null) return;
        _timerService.Unsubscribe(this);
        _eventSettings.EndEvent(_timerService.gameTimestamp);
        UpdateButtonStates();
        // A listener to the end may have cleaned this view up.
        if (_eventSettings is not null) UpdateProgression(1);
    }

    protected virtual void HandleUpdateDurationButtonClick()
    {
        if (_eventSettings is null) return;
        // Text that is no whole number counts as 0, which puts the end at the start. The long
        // factor keeps large inputs from overflowing: 3,000,000 seconds is more milliseconds than
        // an int holds.
        SetEventDuration(int.TryParse(_inputField.Text, out var seconds) ? seconds * 1000L : 0);
        FollowEvent();
    }

    protected virtual void SetEventDuration(long milliseconds) => _eventSettings!.SetEventEndTime(Saved.timeStartedTimestamp + milliseconds);

    protected virtual void HandleBackToMainContentButtonClick()
    {
        _startup.SwitchContent(_startup.mainGameContentId);
        VantorLog.Log("Debug: Switching to Content " + _startup.mainGameContentId);
    }
}
