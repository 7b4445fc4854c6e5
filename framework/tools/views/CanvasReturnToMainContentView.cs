/*
 * Shows how long an event still runs, lets the user end it or change its length, and switches back
 * to the main game's content. Initialize has to come first: it stores the event settings,
 * subscribes the view to the timer and fills the controls, and Cleanup undoes all that.
 * UpdateProgression draws the slider and the text from the settings, and the button handlers call
 * it after they change the event. Timestamps and durations are in milliseconds, while the input
 * field holds seconds.
 */
using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

/// <summary>Beside a running event: how long it runs, another end for it, and the way back to the main game.</summary>
[Unused]
public class CanvasReturnToMainContentView : CanvasView, ITimerListener
{
    [Data] Button _returnToMainContentButton, _endEventButton, _updateButton;
    [Data] Slider _timerSlider;
    [Data] Label _timerText;
    /// <summary>The event's whole duration in seconds.</summary>
    [Data] TextField _inputField;

    IStartup _startup;
    ITimerService? _timerService;
    IEventSettings? _eventSettings;
    ITimerSubscription? _timerSubscription;

    public ITimerSubscription? timerSubscription => _timerSubscription;

    protected override void HandleWake()
    {
        _returnToMainContentButton.onClick.Add(HandleBackToMainContentButtonClick);
        _endEventButton.onClick.Add(HandleEndEventButtonClick);
        _updateButton.onClick.Add(HandleUpdateDurationButtonClick);
    }

    protected override void OnInject(IResolver resolver)
    {
        _startup = resolver.Resolve<IStartup>();
        _timerService = resolver.Resolve<ITimerService>();
    }

    public virtual void Initialize(IEventSettings eventSettings)
    {
        _eventSettings = eventSettings;
        SubscribeTimer();
        _inputField.Text = $"{_timerSubscription!.duration / 1000f}";
        UpdateButtonStates();
        UpdateProgression(1);
    }

    /// <summary>
    /// The duration is the saved end minus the saved start, so this must run again whenever the end
    /// is moved. The new subscription is stored before Subscribe, so that timerSubscription already
    /// holds it, and unsubscribing first keeps the view from being registered twice.
    /// </summary>
    void SubscribeTimer()
    {
        var saved = _eventSettings!.eventSettingsSavedData;
        _timerSubscription = new TimerSubscription(saved.timeCompletedTimestamp - saved.timeStartedTimestamp, saved.timeStartedTimestamp);
        _timerService!.Unsubscribe(this);
        _timerService.Subscribe(this);
    }

    public virtual void Cleanup()
    {
        _timerService?.Unsubscribe(this);
        _timerSubscription = null;
        _eventSettings = null;
        _timerText.Text = _inputField.Text = "";
        _timerSlider.Value = 0;
    }

    protected override void HandleEnable()
    {
        // The view can be enabled before Initialize or after Cleanup, when there are no settings
        // to read.
        if (_eventSettings is not null) UpdateButtonStates();
    }

    protected virtual void UpdateButtonStates() => _endEventButton.Object.SetActive(_eventSettings!.isActive);

    public virtual void UpdateProgression(float progression)
    {
        if (_eventSettings is null) return;
        // The slider shows what is left: a progression of 0.25 puts it at 0.75, and 1 empties it.
        _timerSlider.Value = 1 - progression;
        var saved = _eventSettings.eventSettingsSavedData;
        if (!_eventSettings.isActive && !saved.isComplete)
        {
            _timerText.ShowTime(_eventSettings.timeRemaining);
            return;
        }
        // An active event is measured up to now, a completed one up to its saved end. With a start
        // at 10000 and an end at 11500 the text says 2s, as part of a second counts as a whole
        // one.
        var end = _eventSettings.isActive ? _timerService!.gameTimestamp : saved.timeCompletedTimestamp;
        Span<char> text = stackalloc char[64];
        text.TryWrite($"{TimeSpan.FromMilliseconds(_eventSettings.timeRemaining):hh\\:mm\\:ss} (Elapsed: {Math.Ceiling((end - saved.timeStartedTimestamp) / 1000.0)}s)", out var length);
        _timerText.SetText(text[..length]);
    }

    public virtual void OnTimerEnded(long count) => _timerSlider.Value = 0;

    protected virtual void HandleBackToMainContentButtonClick()
    {
        _startup.SwitchContent(_startup.mainGameContentId);
        VantorLog.Log($"Debug: Switching to Content {_startup.mainGameContentId}");
    }

    protected virtual void HandleEndEventButtonClick()
    {
        _eventSettings!.EndEvent(_timerService!.gameTimestamp);
        _endEventButton.Object.SetActive(false);
        _timerService.Unsubscribe(this);
        UpdateProgression(1);
        _timerSlider.Value = 0;
    }

    protected virtual void HandleUpdateDurationButtonClick()
    {
        // "90" becomes 90000 ms, and text that isn't a whole number becomes 0, which puts the end
        // at the start. The long factor keeps large inputs from overflowing an int.
        SetEventDuration(int.TryParse(_inputField.Text, out var seconds) ? seconds * 1000L : 0);
        UpdateProgression(1);
        // Comes after the new end time is set, because the subscription is computed from the saved
        // timestamps.
        SubscribeTimer();
    }

    /// <param name="duration">In milliseconds, from the event's start.</param>
    protected virtual void SetEventDuration(long duration) =>
        _eventSettings!.SetEventEndTime(_eventSettings.eventSettingsSavedData.timeStartedTimestamp + duration);
}
