/*
 * Shows one timed reward with its id, countdown and progress, and offers a button to claim it and
 * one to finish the wait at once. UpdateUI sets the texts and buttons when the view is filled or
 * the reward starts or becomes available, while HandleFrame moves the countdown in between. A
 * claim puts the view back to waiting until the next start.
 */
using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

[Unused]
public class CanvasTimedRewardPanel : CanvasEntityPanel<ITimedReward, CanvasTimedRewardView>;

/// <summary>A reward and its countdown, which a key can cut short.</summary>
[Unused]
public class CanvasTimedRewardView : CanvasEntityView<ITimedReward>
{
    protected ITimerService _timerService;
    [Data] protected Label _trunkText, _timeRemainingText;
    [Data] protected Button _autoCompleteButton, _claimButton;
    [Data] protected Slider _progressSlider;

    protected override void HandleWake()
    {
        _claimButton.onClick.Add(OnClaimTrunkButton);
        _autoCompleteButton.onClick.Add(OnAutoCompleteButton);
    }

    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        _timerService = resolver.Resolve<ITimerService>();
    }

    protected override void FindEntities() => EntityListeners
        .On<TimedRewardAvailableAction>(OnTimedRewardAvailable, Entity)
        .On<TimedRewardStartAction>(OnTimedRewardStartAction, Entity)
        .On<ClaimTimedRewardStateAction>(OnTimedRewardClaimed, Entity);

    protected override void FillView() => UpdateUI();

    protected override void CleanupView() => DisableUI();

    protected virtual void UpdateUI()
    {
        var canClaim = Entity.CanClaim(false);
        _trunkText.Text = Entity.timedRewardData.id;
        // HandleFrame does nothing once no time is left, so the full bar and the final text have
        // to be set here.
        if (canClaim)
        {
            _progressSlider.Value = 1;
            _timeRemainingText.Text = "Ready to claim";
        }
        _claimButton.CanInteract = canClaim;
        _autoCompleteButton.CanInteract = !canClaim;
    }

    protected virtual void DisableUI()
    {
        _trunkText.Text = _timeRemainingText.Text = "";
        WaitForStart();
    }

    /// <summary>
    /// Both buttons stay off until a start or availability action runs UpdateUI again, so a reward
    /// can't be claimed twice from here in between.
    /// </summary>
    void WaitForStart()
    {
        _progressSlider.Value = 0;
        _claimButton.CanInteract = _autoCompleteButton.CanInteract = false;
    }

    protected virtual void OnTimedRewardAvailable(TimedRewardAvailableAction action) => UpdateUI();
    protected virtual void OnTimedRewardStartAction(TimedRewardStartAction action) => UpdateUI();
    protected virtual void OnTimedRewardClaimed(ClaimTimedRewardStateAction action) => WaitForStart();
    protected virtual void OnClaimTrunkButton() => _entity?.Claim();

    protected virtual void OnAutoCompleteButton()
    {
        if (_entity is null) return;
        // The end is set with the current time and a duration of 0, and only then is the entity
        // initialized again, so that it starts from the changed saved data.
        _entity.timedRewardSavedData.SetEndTime(_timerService.gameTimestamp, 0);
        _entity.Initialize();
    }

    protected override void HandleFrame()
    {
        // Returning at zero also keeps "Ready to claim" from being overwritten by an empty
        // countdown.
        if (_entity is null || _entity.durationRemaining <= 0) return;
        _progressSlider.Value = _entity.progress;
        _timeRemainingText.ShowTime(_entity.durationRemaining, @"h\:mm\:ss");
    }
}
