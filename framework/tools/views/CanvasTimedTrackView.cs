/*
 * Shows a track that is open for a limited time: its timer, its activation buttons, the goal or
 * milestone track inside it, and the claim of its rewards once it is complete. InitializeView
 * stores the inner activatable, whose type then decides which of the two panels is filled.
 * Toggling the track hides both panels and fills the right one again if it was switched on.
 * HandleFrame only moves the timer, while buttons and reward texts follow the actions.
 */
using System.Collections;
using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

[Unused]
public class CanvasTimedTrackPanel : CanvasEntityPanel<ITimedTrack, CanvasTimedTrackView>;

/// <summary>The window of time of a track, with the track itself in it while the window is open.</summary>
[Unused]
public class CanvasTimedTrackView : CanvasActivatableView<ITimedTrack>
{
    public CanvasGoalTrackPanel goalTrackPanel;
    public CanvasMilestoneTrackPanel milestoneTrackPanel;
    [Data] Label _timedTrackId, _timeRemainingText, _rewardClaimingText;
    [Data] Button _claimRewardButton;
    [Data] Slider _timerProgressSlider;
    [Data] SceneObject _rewardContainer;
    /// <summary>
    /// Set at the start of InitializeView; PopulateTrackView and ResetScrollRect choose the panel
    /// by its type.
    /// </summary>
    IActivatable? _activatable;

    protected override void HandleWake()
    {
        base.HandleWake();
        _claimRewardButton.onClick.Add(HandleClaimRewardsButtonClick);
    }

    protected override void FindEntities() => EntityListeners
        .On<ToggleActivatableStateAction>(OnToggleActivatable, Entity)
        .On<ClaimTimedTrackRewardsStateAction>(OnClaimTimedTrackRewards, Entity);

    protected override IEnumerator InitializeView(Action<float>? onProgress)
    {
        _activatable = Entity.activatable;
        _timedTrackId.Text = Entity.instanceId;
        // Both panels are hidden first, because the view may have shown a track of the other kind
        // before; PopulateTrackView shows the one that is needed.
        HideTrack();
        _timerProgressSlider.Object.SetActive(true);
        FindContent();
        UpdateButtonStates();
        UpdateRewardClaimingState();
        if (Entity.isActive) yield return PopulateTrackView(onProgress);
        // Reports the end also for a closed track, for which no panel has reported anything.
        onProgress?.Invoke(1);
    }

    protected override void CleanupView()
    {
        goalTrackPanel.CleanupEntityViews();
        milestoneTrackPanel.CleanupEntityViews();
        _timedTrackId.Text = _timeRemainingText.Text = _rewardClaimingText.Text = "";
        _timerProgressSlider.Value = 0;
    }

    void HideTrack()
    {
        goalTrackPanel.Object.SetActive(false);
        milestoneTrackPanel.Object.SetActive(false);
    }

    /// <summary>
    /// An activatable of another kind, or null, gets an empty enumerator, so callers can wait on
    /// the result without a check.
    /// </summary>
    protected virtual IEnumerator PopulateTrackView(Action<float>? onProgress) => _activatable switch
    {
        IGoalTrack track => PopulateTrackView(goalTrackPanel, track, onProgress),
        IMilestoneTrack track => PopulateTrackView(milestoneTrackPanel, track, onProgress),
        _ => Array.Empty<object>().GetEnumerator(),
    };

    /// <remarks>Only while the window is open: afterwards its rewards are claimed here, and not a second time through the track.</remarks>
    IEnumerator PopulateTrackView<TTrack, TView>(CanvasEntityPanel<TTrack, TView> panel, TTrack track, Action<float>? onProgress)
        where TTrack : class, ITrack where TView : CanvasTrackView<TTrack>
    {
        yield return panel.CreateEntityViews([track], onProgress);
        // Creating the views can take several frames and the window may close meanwhile, so the
        // state is read again here instead of simply showing the panel.
        panel.Object.SetActive(Entity.isActive);
        foreach (var view in panel.entityViews) view.HideActivationButtons();
    }

    protected virtual void HandleClaimRewardsButtonClick() => _entity?.ClaimRewards(_contentDataId);

    protected override void HandleResetButtonClick()
    {
        base.HandleResetButtonClick();
        UpdateButtonStates();
        UpdateRewardClaimingState();
    }

    public override void ResetScrollRect()
    {
        // The list pattern asks for at least one view, so nothing is scrolled before the panel has
        // been filled.
        if (_activatable is IGoalTrack && goalTrackPanel.entityViews is [var goals, ..]) goals.ResetScrollRect();
        else if (_activatable is IMilestoneTrack && milestoneTrackPanel.entityViews is [var milestones, ..]) milestones.ResetScrollRect();
    }

    protected virtual void OnToggleActivatable(ToggleActivatableStateAction action)
    {
        UpdateButtonStates();
        UpdateRewardClaimingState();
        HideTrack();
        // An object that is not active in the scene starts no routine here; its panels just stay
        // hidden.
        if (action.activate && Object.ActiveInScene) StartRoutine(PopulateTrackView(null));
    }

    protected virtual void OnClaimTimedTrackRewards(ClaimTimedTrackRewardsStateAction action) => UpdateRewardClaimingState();

    protected override void HandleFrame() => UpdateTimerProgress();

    protected virtual void UpdateTimerProgress()
    {
        if (_entity is null) return;
        // The cast makes this a fraction: 30000 left of 120000 gives 0.25.
        _timerProgressSlider.Value = (float)_entity.timeRemaining / _entity.timedActivatableData.duration;
        _timeRemainingText.ShowTime(_entity.timeRemaining);
    }

    protected virtual void UpdateButtonStates()
    {
        // A completed track can't be activated again from here, even though it is inactive.
        _activateButton.CanInteract = !Entity.isActive && !Entity.timedTrackSavedData.isComplete;
        _deactivateButton.CanInteract = Entity.isActive;
    }

    protected virtual void UpdateRewardClaimingState()
    {
        var saved = Entity.timedTrackSavedData;
        _rewardContainer.SetActive(saved.isComplete);
        // Rewards concern only a completed track; before that the container is hidden and its
        // contents need no update.
        if (!saved.isComplete) return;
        var canClaim = Entity.CanClaimRewards(_contentDataId);
        _claimRewardButton.Object.SetActive(canClaim);
        _rewardClaimingText.Object.SetActive(!canClaim);
        // Nothing to claim has two causes, and the saved flag tells them apart: the rewards were
        // taken, or there were none for this content.
        if (!canClaim) _rewardClaimingText.Text = saved.areRewardsClaimed ? "Rewards have been claimed!" : "No additional rewards to claim!";
    }
}
