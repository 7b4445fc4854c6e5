/*
 * Shows a goal inside a track, adding to the plain goal view a bar colour for the current goal and
 * a limit on where it can be claimed. SetGoalCanClaim stores that limit and redraws through
 * UpdateGoalState.
 */
using Engine.Core;

namespace Vantor.Tools;

[Unused]
public class CanvasTrackGoalPanel : CanvasEntityPanel<IGoal, CanvasTrackGoalView>;

/// <summary>A goal of a track, which may be claimable in one content only.</summary>
[Unused]
public class CanvasTrackGoalView : CanvasGoalView
{
    [Data] Colour _activeSliderColor = Colour.Black, _inactiveSliderColor = Colour.Black;
    bool _canClaimInContent = true;
    string _claimInContentId = "";

    /// <summary>Marks the goal that the track is at.</summary>
    public virtual void SetActiveGoalView(bool isActive)
    {
        if (_progressSlider.FillBar?.Object.Get<Engine.Controls.Image>() is { } fill) fill.Colour = isActive ? _activeSliderColor : _inactiveSliderColor;
    }

    public virtual void SetGoalCanClaim(bool canClaim, string claimInContentId)
    {
        _canClaimInContent = canClaim;
        _claimInContentId = claimInContentId;
        UpdateGoalState();
    }

    protected override void UpdateGoalState()
    {
        base.UpdateGoalState();
        // The base sets the button first and this only takes permission away, so the order
        // matters.
        if (!_canClaimInContent) _button.CanInteract = false;
        // Claimed is tested first, so that a goal already taken never points to another content.
        if (Entity.goalSavedData.claimed) _goalProgress.Text = "Goal Claimed!";
        else if (!_canClaimInContent && Entity.canClaim) _goalProgress.Text = $"Claim in {_claimInContentId}.";
    }
}
