/*
 * Shows a stage's id, its unclaimed active goals and its generators. InitializeView fills the goal
 * panel and then the generator panel, and CleanupView empties both. Afterwards goal actions drive
 * the goal panel alone: a claim clears it, and an activated goal or a completed slot fills it
 * again.
 */
using System.Collections;
using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

[Unused]
public class CanvasStagePanel : CanvasEntityPanel<IStage, CanvasStageView>;

/// <summary>The stage being played, with its open goals and its generators.</summary>
[Unused]
public class CanvasStageView : CanvasEntityView<IStage>
{
    [Data] CanvasGoalPanel _goalPanel;
    [Data] CanvasGeneratorPanel _generatorPanel;
    [Data] Label _stageId;

    protected override void FindEntities() => EntityListeners
        .On<GoalActivatedAction>(OnGoalActivated)
        .On<ClaimGoalStateAction>(OnGoalClaimed)
        .On<StageGoalSlotCompletedAction>(OnStageGoalSlotCompleted);

    protected override IEnumerator InitializeView(Action<float>? onProgress)
    {
        _stageId.Text = $"Stage ID: {Entity.stageData.id}";
        yield return PopulateGoalViews(p => onProgress?.Invoke(p / 2));
        // Each panel reports 0 to 1 and gets half of the whole: generators at 0.5 are reported as
        // 0.75.
        yield return PopulateGeneratorViews(p => onProgress?.Invoke(0.5f + p / 2));
    }

    protected override void CleanupView()
    {
        _goalPanel.CleanupEntityViews();
        _generatorPanel.CleanupEntityViews();
        _stageId.Text = "";
    }

    protected virtual void OnGoalActivated(GoalActivatedAction action) => StartRoutine(PopulateGoalViews(null));
    /// <summary>The next goal of the slot, or its end, shows them again.</summary>
    protected virtual void OnGoalClaimed(ClaimGoalStateAction action) => _goalPanel.CleanupEntityViews();
    protected virtual void OnStageGoalSlotCompleted(StageGoalSlotCompletedAction action) => StartRoutine(PopulateGoalViews(null));

    protected virtual IEnumerator PopulateGoalViews(Action<float>? onProgress)
    {
        // OfType also drops null entries, and the array fixes the selection before the routine
        // starts to wait.
        var goals = Entity.activeGoals.OfType<IGoal>().Where(goal => !goal.goalSavedData.claimed).ToArray();
        yield return _goalPanel.CreateEntityViews(goals, onProgress);
        // The views exist only once the panel's routine has finished. Plain assignment replaces an
        // earlier handler, so filling the panel again can't make one claim run twice.
        foreach (var view in _goalPanel.entityViews) view.onGoalClaimed = OnClaimGoal;
    }

    protected virtual void OnClaimGoal(IGoal goal) => Entity.ClaimGoal(goal);

    protected virtual IEnumerator PopulateGeneratorViews(Action<float>? onProgress) =>
        _generatorPanel.CreateEntityViews(Entity.generatorEntities, onProgress);
}
