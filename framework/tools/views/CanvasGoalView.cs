using Engine.Controls;
using Engine.Core;
using Vantor.Tools.Common;

namespace Vantor.Tools;

[Unused]
public class CanvasGoalPanel : CanvasEntityPanel<IGoal, CanvasGoalView>;

/// <summary>A goal, its progress, and the key that claims it.</summary>
[Unused]
public class CanvasGoalView : CanvasEntityView<IGoal>
{
    [Data] protected Button _button;
    [Data] protected Label _goalTitle, _goalReward, _goalProgress;
    [Data] protected Slider _progressSlider;

    /// <summary>Claims the goal; set by whoever shows this view.</summary>
    public Action<IGoal>? onGoalClaimed { get; set; }

    protected override void HandleWake() => _button.onClick.Add(HandleButtonClick);

    protected override void FindEntities() => EntityListeners.On<ProgressGoalStateAction>(OnProgressGoal, Entity);

    protected override void FillView()
    {
        _goalTitle.Text = $"Goal ID: {Entity.goalData.id}";
        _goalReward.Text = $"Reward ID: {Entity.goalData.rewardId}";
        UpdateGoalState();
    }

    protected override void CleanupView()
    {
        _goalTitle.Text = _goalReward.Text = "";
        _progressSlider.Value = 0;
        _button.CanInteract = false;
        onGoalClaimed = null;
    }

    protected virtual void OnProgressGoal(ProgressGoalStateAction action) => UpdateGoalState();

    protected virtual void HandleButtonClick()
    {
        if (_entity is not null) onGoalClaimed?.Invoke(_entity);
        // Claiming may have taken the goal away.
        if (_entity is not null) UpdateGoalState();
    }

    protected virtual void UpdateGoalState()
    {
        _button.CanInteract = Entity.canClaim;
        // A goal that waits for its turn has no target yet, and counts as complete.
        _progressSlider.Value = Entity.isActive ? (float)Entity.normalizedProgress : 0;
        var target = Entity.targetProgression;
        _goalProgress.Text = $"{NumberFormatter.FormatDouble(Math.Min(Entity.currentProgression, target))}/{NumberFormatter.FormatDouble(target)}";
    }
}
