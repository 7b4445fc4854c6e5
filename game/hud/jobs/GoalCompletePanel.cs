using Engine.Core;

namespace Nerith;

/// <summary>The Keeper's list, with the job that is done and what it pays.</summary>
public class GoalCompletePanel : NerithEntityPanel<IGoal, GoalCompleteView>
{
    [Data] GoalCompleteView goalCompleteView;

    public void ShowGoalReward(IGoal goal, PanelBackButtonAction backButtonAction)
    {
        goalCompleteView.ConfigureGoalCompleteView(goal);
        Show(backButtonAction);
    }

    protected override void OnShow()
    {
        base.OnShow();
        PanelManager.Instance!.StartEffect(goalCompleteView.alertEffect);
    }
}
