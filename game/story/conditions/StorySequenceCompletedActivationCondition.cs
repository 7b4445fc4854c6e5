/*
 * Lets a plot point wait for the end of one particular story sequence. The data class holds the id
 * of the sequence to wait for and creates the condition, which is given only the data's own id.
 * When a sequence completes, IsMet receives the action and the data together and compares the two
 * sequence ids.
 */
using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

/// <summary>Met when another story is over.</summary>
public class StorySequenceCompletedActivationCondition(string staticDataId)
    : ActionActivationCondition<StorySequenceCompletedActivationConditionData, StorySequenceCompletedAction>(staticDataId)
{
    protected override bool IsMet(StorySequenceCompletedAction action, StorySequenceCompletedActivationConditionData data) =>
        action.sequenceScript.id == data.targetStorySequenceId;
}

public class StorySequenceCompletedActivationConditionData : BasePlotPointActivationConditionData
{
    [Data] string _targetStorySequenceId = "";

    public StorySequenceCompletedActivationConditionData() { }
    /// <summary>
    /// Hands both fields to the constructor below, so a field added to this class must be passed on
    /// here too, or copies will lose it.
    /// </summary>
    public StorySequenceCompletedActivationConditionData(StorySequenceCompletedActivationConditionData source)
        : this(source._id, source._targetStorySequenceId) { }
    public StorySequenceCompletedActivationConditionData(string id, string targetStorySequenceId) : base(id) =>
        _targetStorySequenceId = targetStorySequenceId;

    public virtual string targetStorySequenceId => _targetStorySequenceId;
    public override IPlotPointActivationCondition CreateCondition() => new StorySequenceCompletedActivationCondition(id);
}

public class StorySequenceCompletedActivationConditionDataAsset
    : PlotPointActivationConditionDataAsset<StorySequenceCompletedActivationConditionData>;
