/*
 * Triggers an offer when the story sequence with the wanted id is completed, in whichever stage
 * that happens. The condition only supplies the comparison; the base class fetches the data,
 * raises the event and stops listening after a match.
 */
using Engine.Core;

namespace Nerith.Offers;

/// <summary>Met when a story is seen to its end.</summary>
[Unused]
public class StorySequenceCompleteOfferCondition(string instanceId, string staticDataId)
    : OfferCondition<IStorySequenceCompleteOfferConditionData>(instanceId, staticDataId)
{
    /// <summary>
    /// Another sequence gives false, so the condition goes on listening for the next one. A blank
    /// script id is logged and never matches.
    /// </summary>
    protected override void Listen(ActionListeners actions) =>
        actions.On<StorySequenceCompletedAction>(action => MeetIf(IsSame(_data.TargetStorySequence, action.sequenceScript.id, "sequenceId")));
}

[Unused]
public interface IStorySequenceCompleteOfferConditionData : IOfferConditionData
{
    /// <summary>The id of the story's script.</summary>
    string TargetStorySequence { get; }
}

[Unused]
public class StorySequenceCompleteOfferConditionData : OfferConditionData, IStorySequenceCompleteOfferConditionData
{
    /// <summary>
    /// Plain text and not a GUID reference, so it must equal the script's id exactly, including
    /// case.
    /// </summary>
    [Data] string _targetStorySequence = "";

    public string TargetStorySequence => _targetStorySequence;

    public override IEntity CreateEntity(string instanceId) => new StorySequenceCompleteOfferCondition(instanceId, _id);
}

[GuidReferenceable(typeof(IOfferConditionData))]
[Unused]
public class StorySequenceCompleteOfferConditionDataAsset : OfferConditionDataAsset<StorySequenceCompleteOfferConditionData>;
