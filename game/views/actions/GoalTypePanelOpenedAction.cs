/*
 * Carries a goal's id from Setup to those who handle the action; Apply does nothing, so no state
 * changes here.
 */
namespace Nerith;

/// <summary>A kind of goal is being explained.</summary>
public class GoalTypePanelOpenedAction : BaseAction, IStateAction
{
    string goalId = "";

    public string GoalId => goalId;

    public void Setup(string goalId) => this.goalId = goalId;

    public virtual void Inject(IResolver resolver) { }
    public virtual void Apply() { }
    public override void ResetAction() => goalId = "";
}
