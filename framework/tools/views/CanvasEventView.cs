/*
 * Shows one event and runs it through the entity and the timer service's clock. Loading goes
 * through FindEntities, which makes sure a length is stored and attaches the listeners, and then
 * FillView, which fills the controls. Clicks call the entity, and its started, ended and claimed
 * actions come back to UpdateStates, which sets the buttons and joins or leaves the timer. The
 * saved start and end timestamps are what counts: _duration and the timer subscription are derived
 * from them, so TakeDuration has to run again after either one changes.
 */
using System.Globalization;
using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

[Unused]
public class CanvasEventPanel : CanvasEntityPanel<IEventSettings, CanvasEventView>;

/// <summary>Runs an event of any length without a server: starts it, enters it, ends it and claims what it pays.</summary>
[Unused]
public class CanvasEventView : CanvasEntityView<IEventSettings>, ITimerListener
{
    [Data] Label _eventTitleText, _errorText, _timerText;
    [Data] Button _claimRewardsButton, _enterEventButton, _startEventButton, _endEventButton, _updateButton;
    [Data] SceneObject _buttonsContainer, _durationContainer;
    /// <summary>The time that is left of the event.</summary>
    [Data] Slider _timerSlider;
    /// <summary>The event's length in seconds.</summary>
    [Data] TextField _inputField;
    [Data] float _defaultEventDurationInSeconds = 120;
    /// <summary>Milliseconds.</summary>
    long _duration;
    IUserSavedData _userSavedData;
    IStartup _startup;
    ITimerService _timerService;
    ITimerSubscription? _timerSubscription;

    public virtual ITimerSubscription? timerSubscription => _timerSubscription;

    IEventSettingsSavedData saved => Entity.eventSettingsSavedData;

    protected override void HandleWake()
    {
        _claimRewardsButton.onClick.Add(HandleClaimRewardsButtonClick);
        _startEventButton.onClick.Add(HandleStartEventButtonClick);
        _endEventButton.onClick.Add(HandleEndEventButtonClick);
        _enterEventButton.onClick.Add(HandleEnterEventButtonClick);
        _updateButton.onClick.Add(HandleUpdateDurationButtonClick);
    }

    protected override void HandleEnable()
    {
        // Hiding the view took it off the timer, so showing it again has to join anew. With no
        // entity bound this is skipped, because Entity would throw.
        if (_entity is not null) UpdateStates();
    }

    protected override void HandleDisable() => EndTimer();

    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        _startup = resolver.Resolve<IStartup>();
        _userSavedData = resolver.Resolve<IUserSavedData>();
        _timerService = resolver.Resolve<ITimerService>();
    }

    protected override void FindEntities()
    {
        TakeDuration();
        // A difference below 1 ms means that no length is stored, so the default goes in: 120 s
        // becomes 120,000 ms. _duration still holds the old value after this, until FillView calls
        // TakeDuration again.
        if (_duration < 1) Entity.SetEventEndTime((long)(_defaultEventDurationInSeconds * 1000));
        EntityListeners
            .On<ClaimEventRewardsStateAction>(OnClaimedEventRewards, Entity)
            .On<EventStartedStateAction>(OnEventStarted, Entity)
            .On<EventEndedStateAction>(OnEventEnded, Entity);
    }

    protected override void CleanupEntities()
    {
        // The timer is left before the base class drops the entity, since UpdateProgression reads
        // Entity, which throws once nothing is bound.
        EndTimer();
    }

    protected override void FillView()
    {
        var data = Entity.eventSettingsData;
        _eventTitleText.Text = $"Event Content Unique ID: {data.uniqueEventContentId} \nEvent Content Data ID: {data.eventContentId}";
        TakeDuration();
        _inputField.Text = $"{(_duration < 1 ? _defaultEventDurationInSeconds : _duration / 1000f)}";
        UpdateButtonStates();
        UpdateProgression(1);
        UpdateProgressSlider();
    }

    protected override void CleanupView()
    {
        _eventTitleText.Text = _errorText.Text = _timerText.Text = _inputField.Text = "";
        _timerSlider.Value = 0;
    }

    /// <summary>Before an event starts, its end holds how long it will last.</summary>
    void TakeDuration()
    {
        // For a running event with start 1,000,000 and end 1,120,000 this gives 120,000; before
        // the start the first timestamp is 0, so the end passes through unchanged.
        _duration = saved.timeCompletedTimestamp - saved.timeStartedTimestamp;
        if (Entity.isActive) _timerSubscription = new TimerSubscription(_duration, saved.timeStartedTimestamp, false, 500);
    }

    protected virtual void OnEventStarted(EventStartedStateAction action)
    {
        // A subscription is created just for an active event, so it has to be made here, before
        // UpdateStates joins the timer with it.
        TakeDuration();
        UpdateStates();
    }

    protected virtual void OnEventEnded(EventEndedStateAction action) => UpdateStates();
    protected virtual void OnClaimedEventRewards(ClaimEventRewardsStateAction action) => UpdateStates();

    void UpdateStates()
    {
        UpdateButtonStates();
        UpdateProgressSlider();
    }

    protected virtual void UpdateButtonStates()
    {
        var canClaim = Entity.CanClaimRewards(_userSavedData.contentInstanceId);
        _buttonsContainer.SetActive(!saved.isComplete);
        _durationContainer.SetActive(!saved.isComplete);
        _startEventButton.Object.SetActive(saved.timeStartedTimestamp == 0);
        _enterEventButton.Object.SetActive(Entity.isActive);
        _endEventButton.CanInteract = Entity.isActive;
        _claimRewardsButton.Object.SetActive(canClaim);
        _errorText.Object.SetActive(saved.isComplete && !canClaim);
        // The text is set in every state, but the line above shows it just for a completed event
        // with nothing to claim.
        _errorText.Text = saved.areRewardsClaimed ? "Rewards have been claimed!" : "Did not meet requirements for rewards!";
    }

    protected virtual void UpdateProgressSlider()
    {
        if (!saved.isComplete)
        {
            StartTimer();
            return;
        }
        EndTimer();
        _timerSlider.Value = 0;
    }

    protected virtual void StartTimer()
    {
        if (Entity.isActive) _timerService.Subscribe(this);
    }

    // A view may be hidden before it was ever injected.
    protected virtual void EndTimer() => _timerService?.Unsubscribe(this);

    public virtual void UpdateProgression(float progression)
    {
        // The slider shows what is left, so a progression of 0.25 puts it at 0.75, and callers
        // that pass 1 empty it.
        _timerSlider.Value = 1 - progression;
        var remaining = Entity.timeRemaining;
        // An event that has yet to run may have no time remaining to report, so its full length is
        // shown instead.
        if (remaining <= 0 && !saved.isComplete) remaining = _duration;
        if (!Entity.isActive && !saved.isComplete)
        {
            _timerText.ShowTime(remaining);
            return;
        }
        // A running event rounds up and a completed one uses whole-number division: 1,500 ms reads
        // as 2s in the first case and as 1s in the second.
        var elapsed = Entity.isActive ? Math.Ceiling((_timerService.gameTimestamp - saved.timeStartedTimestamp) / 1000.0)
            : (saved.timeCompletedTimestamp - saved.timeStartedTimestamp) / 1000;
        // Without a string: it runs in every frame.
        Span<char> text = stackalloc char[64];
        text.TryWrite($"{TimeSpan.FromMilliseconds(remaining):hh\\:mm\\:ss} (Elapsed: {elapsed}s)", out var length);
        _timerText.SetText(text[..length]);
    }

    public virtual void OnTimerEnded(long count) => _timerSlider.Value = 0;

    protected virtual void HandleEnterEventButtonClick()
    {
        if (_entity is not null) _startup.SwitchContent(_entity.eventSettingsData.uniqueEventContentId);
    }

    /// <summary>
    /// The saved end still holds the length at this point, so adding it to the present time gives
    /// the real end: 1,000,000 + 120,000 = 1,120,000.
    /// </summary>
    protected virtual void HandleStartEventButtonClick() =>
        _entity?.StartEvent(_timerService.gameTimestamp, _timerService.gameTimestamp + saved.timeCompletedTimestamp);

    protected virtual void HandleEndEventButtonClick()
    {
        if (_entity is null) return;
        _entity.EndEvent(_timerService.gameTimestamp);
        UpdateProgression(1);
    }

    protected virtual void HandleClaimRewardsButtonClick() => _entity?.ClaimRewards(_userSavedData.contentInstanceId);

    protected virtual void HandleUpdateDurationButtonClick()
    {
        if (_entity is null) return;
        int.TryParse(_inputField.Text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var seconds);
        // The long factor keeps the product out of int range trouble: 3,000,000 s is 3,000,000,000
        // ms, more than an int can hold.
        SetEventDuration(seconds * 1000L);
        UpdateProgression(1);
        if (!_entity.isActive) return;
        // SetEventDuration has replaced the subscription of an active event, so the view leaves
        // the timer and joins again with the new one.
        EndTimer();
        StartTimer();
    }

    protected virtual void SetEventDuration(long duration)
    {
        // Adding the start keeps both meanings of the end: with a start of 0 the bare length is
        // stored, and with a start of 1,000,000 a length of 60,000 is stored as 1,060,000.
        Entity.SetEventEndTime(duration + saved.timeStartedTimestamp);
        TakeDuration();
    }
}
