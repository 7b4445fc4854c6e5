/*
 * Meets a story condition when the completed script is the one that the current event's UI
 * database gives for the condition's id. The data therefore names no script: its id is the key of
 * the lookup, and the same trigger can stand for different stories in different events.
 */
using Vantor.Implementation;

namespace Nerith;

/// <summary>Met when the story is over that the running outing names under this trigger's id.</summary>
[Unused]
public class EventStorySequenceCompletedActivationCondition(string staticDataId)
    : ActionActivationCondition<EventStorySequenceCompletedActivationConditionData, StorySequenceCompletedAction>(staticDataId)
{
    protected override bool IsMet(StorySequenceCompletedAction action, EventStorySequenceCompletedActivationConditionData data) =>
        EventUIDatabaseContainsCompletedStorySequence(data.id, action.sequenceScript.id);

    /// <summary>
    /// If the database gives s1 for trigger t1, the end of s1 meets t1 and the end of s2 does not.
    /// Without a current event or an entry the left side is null.
    /// </summary>
    static bool EventUIDatabaseContainsCompletedStorySequence(string triggerId, string scriptId) =>
        UIDatabaseContainer.CurrentEvent_uiDatabase?.GetSequenceScript(triggerId)?.id == scriptId;
}

[Unused]
public class EventStorySequenceCompletedActivationConditionData : BasePlotPointActivationConditionData
{
    public EventStorySequenceCompletedActivationConditionData() { }
    public EventStorySequenceCompletedActivationConditionData(EventStorySequenceCompletedActivationConditionData source) : base(source._id) { }
    public EventStorySequenceCompletedActivationConditionData(string id) : base(id) { }

    public override IPlotPointActivationCondition CreateCondition() => new EventStorySequenceCompletedActivationCondition(id);
}

[Unused]
public class EventStorySequenceCompletedActivationConditionDataAsset
    : PlotPointActivationConditionDataAsset<EventStorySequenceCompletedActivationConditionData>
{
    /// <summary>
    /// Replaces the whole record; the new id also decides which script is looked up.
    /// </summary>
    public void SetID(string newId) => _data = new(newId);
}
