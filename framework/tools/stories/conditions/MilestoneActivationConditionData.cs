using Engine.Core;

namespace Vantor.Implementation;

/// <summary>The record of a trigger that is about a milestone.</summary>
[Unused]
public abstract class MilestoneActivationConditionData(string id, string milestoneId) : BasePlotPointActivationConditionData(id)
{
    [Data, GuidReference(typeof(IMilestoneData))] string _milestoneId = milestoneId;

    public virtual string milestoneId => _milestoneId;
}
