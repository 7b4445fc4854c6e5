using System.Collections;
using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

public class CanvasGoalTrackPanel : CanvasEntityPanel<IGoalTrack, CanvasGoalTrackView>;

/// <summary>A track of goals, the present one marked.</summary>
public class CanvasGoalTrackView : CanvasTrackView<IGoalTrack>
{
    [Data] CanvasTrackGoalPanel _goalPanel;
    [Data] ScrollView _goalsScrollRect;

    protected override CanvasView panel => _goalPanel;
    protected override ScrollView scrollRect => _goalsScrollRect;

    protected override void FindEntities()
    {
        foreach (var goal in _entity.goals) EntityListeners.On<ClaimTrackGoalStateAction>(OnGoalClaimed, goal);
        EntityListeners.On<ProgressTrackStateAction>(OnProgressTrack, _entity);
        base.FindEntities();
    }

    protected override IEnumerator PopulateViews(Action<float>? onProgress) => PopulateTrackGoalViews(onProgress);

    protected virtual IEnumerator PopulateTrackGoalViews(Action<float>? onProgress)
    {
        yield return _goalPanel.CreateEntityViews(_entity.goals, onProgress);
        var views = _goalPanel.entityViews;
        var current = _entity.isActive ? _entity.trackSavedData.currentActivatableIndex : -1;
        for (var i = 0; i < views.Length; i++)
        {
            views[i].onGoalClaimed = OnClaimGoal;
            views[i].SetActiveGoalView(i == current);
            views[i].SetGoalCanClaim(_entity.CanClaimRewards(_contentDataId), _entity.trackData.claimInContentId);
        }
        _goalPanel.Object.SetActive(_entity.isActive);
    }

    protected override void CleanupView()
    {
        _goalPanel.CleanupEntityViews();
        base.CleanupView();
    }

    protected virtual void OnClaimGoal(IGoal goal) => _entity.ClaimGoal(goal);
    protected virtual void OnGoalClaimed(ClaimTrackGoalStateAction action) => Rebuild();
    protected virtual void OnProgressTrack(ProgressTrackStateAction action) => ShowStep();
}
