/*
 * Shows the milestones of one track with a single claim button for the whole of it. PopulateViews
 * creates the milestone views, and UpdateStates refreshes the panels, buttons and claim text
 * together. A click on claim goes to the entity, and the claimed action then updates the claim
 * controls; progress on the track calls ShowStep.
 */
using System.Collections;
using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

[Unused]
public class CanvasMilestoneTrackPanel : CanvasEntityPanel<IMilestoneTrack, CanvasMilestoneTrackView>;

/// <summary>A track of milestones. What was reached is claimed once, for the whole track.</summary>
[Unused]
public class CanvasMilestoneTrackView : CanvasTrackView<IMilestoneTrack>
{
    [Data] SceneObject _rewardContainer;
    [Data] Button _claimRewardButton;
    [Data] Label _rewardClaimingText;
    [Data] CanvasMilestonePanel _milestonePanel;
    [Data] ScrollView _milestonesScrollRect;

    protected override CanvasView panel => _milestonePanel;
    protected override ScrollView scrollRect => _milestonesScrollRect;

    protected override void HandleWake()
    {
        base.HandleWake();
        _claimRewardButton.onClick.Add(HandleClaimRewardsButtonClick);
    }

    protected override void FindEntities()
    {
        EntityListeners
            .On<ClaimMilestoneTrackRewardsStateAction>(OnClaimedTrackRewards, Entity)
            .On<ProgressTrackStateAction>(OnCompleteMilestone, Entity);
        base.FindEntities();
    }

    protected override IEnumerator PopulateViews(Action<float>? onProgress) => PopulateMilestoneViews(onProgress);

    protected virtual IEnumerator PopulateMilestoneViews(Action<float>? onProgress)
    {
        // The sequence waits until the views are made, and the panel is switched on or off after
        // that, by whether the track is active.
        yield return _milestonePanel.CreateEntityViews(Entity.milestones, onProgress);
        _milestonePanel.Object.SetActive(Entity.isActive);
    }

    protected override void CleanupView()
    {
        _milestonePanel.CleanupEntityViews();
        _rewardClaimingText.Text = "";
        base.CleanupView();
    }

    protected virtual void HandleClaimRewardsButtonClick() => _entity?.ClaimRewards(_contentDataId);

    protected override void HandleResetButtonClick()
    {
        base.HandleResetButtonClick();
        // The reset changes what can be claimed, so the claim controls are refreshed along with
        // the rest.
        UpdateStates();
    }

    protected virtual void OnCompleteMilestone(ProgressTrackStateAction action) => ShowStep();
    protected virtual void OnClaimedTrackRewards(ClaimMilestoneTrackRewardsStateAction action) => UpdateRewardClaimingState();

    protected override void UpdateStates()
    {
        base.UpdateStates();
        UpdateRewardClaimingState();
    }

    protected override void UpdatePanelStates()
    {
        base.UpdatePanelStates();
        // A completed track is no longer active, yet its container has to stay visible for the
        // claim button or the text that explains its absence.
        _rewardContainer.SetActive(Entity.isActive || Entity.milestoneTrackSavedData.isComplete);
    }

    protected override void UpdateButtonStates()
    {
        base.UpdateButtonStates();
        // This comes after the base call, which sets the button by its own rules, so that
        // completion has the last word.
        if (Entity.milestoneTrackSavedData.isComplete) _activateButton.CanInteract = false;
    }

    protected virtual void UpdateRewardClaimingState()
    {
        var canClaim = Entity.CanClaimRewards(_contentDataId);
        _claimRewardButton.Object.SetActive(canClaim);
        _rewardClaimingText.Object.SetActive(!canClaim);
        // The text is set in both cases but seen just when nothing can be claimed.
        _rewardClaimingText.Text = DescribeRewards(canClaim);
    }

    string DescribeRewards(bool canClaim)
    {
        var saved = Entity.milestoneTrackSavedData;
        var claimIn = Entity.milestoneTrackData.claimInContentId;
        // The order of these checks matters, as each later one relies on the track being complete
        // and unclaimed. A complete, unclaimed track at index 2 that pays out elsewhere names that
        // content; at index 0 it falls through to the last text.
        if (canClaim || !saved.isComplete) return "Complete all Milestones or deactivate Track to claim rewards.";
        if (saved.areRewardsClaimed) return "Rewards have been claimed!";
        if (saved.currentActivatableIndex > 0 && claimIn != _contentDataId) return $"Claim rewards in {claimIn}!";
        return "Did not meet requirements for rewards!";
    }
}
