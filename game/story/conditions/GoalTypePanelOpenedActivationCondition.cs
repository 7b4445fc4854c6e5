/*
 * Meets a story condition when the goal type panel opens for the configured goal. The asset holds
 * the data record, whose CreateCondition passes its id to a new condition, and IsMet gets both the
 * action and the record to compare.
 */
using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

/// <summary>Met when the card that explains a new kind of job shows this one.</summary>
public class GoalTypePanelOpenedActivationCondition(string staticDataId)
    : ActionActivationCondition<GoalTypePanelOpenedActivationConditionData, GoalTypePanelOpenedAction>(staticDataId)
{
    /// <summary>
    /// With g1 configured, a panel opened for g2 leaves the condition unmet.
    /// </summary>
    protected override bool IsMet(GoalTypePanelOpenedAction action, GoalTypePanelOpenedActivationConditionData data) =>
        action.GoalId == data.GoalId;
}

public class GoalTypePanelOpenedActivationConditionData : BasePlotPointActivationConditionData
{
    [Data, GuidReference(typeof(IGoalData))] string goalId = "";

    public GoalTypePanelOpenedActivationConditionData() { }
    /// <summary>
    /// Copies the field rather than the virtual property, so an override of GoalId does not leak
    /// into the copy.
    /// </summary>
    public GoalTypePanelOpenedActivationConditionData(GoalTypePanelOpenedActivationConditionData source)
        : this(source._id, source.goalId) { }
    public GoalTypePanelOpenedActivationConditionData(string id, string goalId) : base(id) =>
        this.goalId = goalId;

    public virtual string GoalId => goalId;
    public override IPlotPointActivationCondition CreateCondition() => new GoalTypePanelOpenedActivationCondition(id);
}

public class GoalTypePanelOpenedActivationConditionDataAsset : PlotPointActivationConditionDataAsset<GoalTypePanelOpenedActivationConditionData>;
