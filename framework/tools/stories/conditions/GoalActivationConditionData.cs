using Engine.Core;

namespace Vantor.Implementation;

/// <summary>The record of a trigger that is about a goal.</summary>
public abstract class GoalActivationConditionData(string id, string goalId) : BasePlotPointActivationConditionData(id)
{
    [Data, GuidReference(typeof(IGoalData))] string _goalId = goalId;

    public virtual string goalId => _goalId;
}
