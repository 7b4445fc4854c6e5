using Engine.Core;

namespace Nerith;

/// <summary>Introduces a kind of job that the player meets for the first time.</summary>
public class GoalTypePanel : NerithEntityPanel<IGoal, GoalTypeView>
{
    public GoalTypeView goalTypeView;

    [Data] NewGoalBadgeAnimateIn? newGoalBadgeAnimation;

    IActionService actionService;
    IGoal? goal;

    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        actionService = resolver.Resolve<IActionService>();
    }

    public void Show(IGoal goal)
    {
        this.goal = goal;
        goalTypeView.Configure(goal);
        Show(PanelBackButtonAction.Close);
        var opened = actionService.Get<GoalTypePanelOpenedAction>();
        opened.Setup(goal.staticDataId);
        actionService.Dispatch(opened);
    }

    protected override void OnShow()
    {
        base.OnShow();
        // The job may have moved on while its card waited.
        // And hiding empties the view, also when the panel only made way for another or was asked for while it faded.
        if (goal is not null) goalTypeView.Configure(goal);
        newGoalBadgeAnimation?.NewGoalSequence();
    }

    /// <summary>The next introduction has taken the place of the last.</summary>
    protected override void OnResume() => newGoalBadgeAnimation?.NewGoalSequence();

    protected override void OnHide()
    {
        goalTypeView.Reset();
        base.OnHide();
    }

    /// <summary>Who puts the card away has read it, by whichever key.</summary>
    public override void OnBackPressed()
    {
        if (goalTypeView.EntityOrNull is null || PanelManager.Instance!.IsGuiding) base.OnBackPressed();
        else goalTypeView.HandleConfirmAction();
    }

    protected override void HandleCloseButton() { }
}
