/*
 * Shows the goals of one track and passes claims on to it. PopulateViews creates a view for the
 * goals, hooks each to OnClaimGoal and marks the present one. A claim goes to the track, whose
 * claim action then comes back through OnGoalClaimed and rebuilds the views, while progress just
 * calls ShowStep.
 */
using System.Collections;
using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

[Unused]
public class CanvasGoalTrackPanel : CanvasEntityPanel<IGoalTrack, CanvasGoalTrackView>;

/// <summary>A track of goals, the present one marked.</summary>
[Unused]
public class CanvasGoalTrackView : CanvasTrackView<IGoalTrack>
{
    [Data] CanvasTrackGoalPanel _goalPanel;
    [Data] ScrollView _goalsScrollRect;

    protected override CanvasView panel => _goalPanel;
    protected override ScrollView scrollRect => _goalsScrollRect;

    protected override void FindEntities()
    {
        // The claim action is listened to per goal, since the goal is its subject, while progress
        // belongs to the track.
        foreach (var goal in Entity.goals) EntityListeners.On<ClaimTrackGoalStateAction>(OnGoalClaimed, goal);
        EntityListeners.On<ProgressTrackStateAction>(OnProgressTrack, Entity);
        base.FindEntities();
    }

    protected override IEnumerator PopulateViews(Action<float>? onProgress) => PopulateTrackGoalViews(onProgress);

    protected virtual IEnumerator PopulateTrackGoalViews(Action<float>? onProgress)
    {
        // The views have to exist before the loop, so the sequence waits here and reads
        // entityViews afterwards.
        yield return _goalPanel.CreateEntityViews(Entity.goals, onProgress);
        var views = _goalPanel.entityViews;
        // An inactive track yields -1, which matches no position, so nothing is marked; index 2
        // marks the third view.
        var current = Entity.isActive ? Entity.trackSavedData.currentActivatableIndex : -1;
        for (var i = 0; i < views.Length; i++)
        {
            views[i].onGoalClaimed = OnClaimGoal;
            views[i].SetActiveGoalView(i == current);
            views[i].SetGoalCanClaim(Entity.CanClaimRewards(_contentDataId), Entity.trackData.claimInContentId);
        }
        _goalPanel.Object.SetActive(Entity.isActive);
    }

    protected override void CleanupView()
    {
        _goalPanel.CleanupEntityViews();
        base.CleanupView();
    }

    protected virtual void OnClaimGoal(IGoal goal) => Entity.ClaimGoal(goal);
    protected virtual void OnGoalClaimed(ClaimTrackGoalStateAction action) => Rebuild();
    protected virtual void OnProgressTrack(ProgressTrackStateAction action) => ShowStep();
}
