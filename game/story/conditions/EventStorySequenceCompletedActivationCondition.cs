using Vantor.Implementation;

namespace Nerith;

/// <summary>The story is over that the running outing names under this trigger's id.</summary>
public class EventStorySequenceCompletedActivationCondition(string staticDataId)
    : ActionActivationCondition<EventStorySequenceCompletedActivationConditionData, StorySequenceCompletedAction>(staticDataId)
{
    protected override bool IsMet(StorySequenceCompletedAction action, EventStorySequenceCompletedActivationConditionData data) =>
        UIDatabaseContainer.CurrentEvent_uiDatabase?.GetSequenceScript(data.id)?.id == action.sequenceScript.id;
}

public class EventStorySequenceCompletedActivationConditionData : BasePlotPointActivationConditionData
{
    public EventStorySequenceCompletedActivationConditionData() { }
    public EventStorySequenceCompletedActivationConditionData(EventStorySequenceCompletedActivationConditionData source) : base(source._id) { }
    public EventStorySequenceCompletedActivationConditionData(string id) : base(id) { }

    public override IPlotPointActivationCondition CreateCondition() => new EventStorySequenceCompletedActivationCondition(id);
}

public class EventStorySequenceCompletedActivationConditionDataAsset
    : PlotPointActivationConditionDataAsset<EventStorySequenceCompletedActivationConditionData>
{
    public void SetID(string newId) => _data = new(newId);
}
