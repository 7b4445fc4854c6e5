/*
 * Triggers an offer when a milestone with at least the wanted number becomes claimable in the
 * target stage. The event manager supplies the milestone's position, HasReached compares it with
 * the number in the data, and the base classes track the stage and raise the event.
 */
using Engine.Core;

namespace Nerith.Offers;

/// <summary>Met when a pennant of an outing is won, or any later one.</summary>
[Unused]
public class MilestoneStartOfferCondition(string instanceId, string staticDataId)
    : StageSpecificOfferCondition<IMilestoneStartOfferConditionData>(instanceId, staticDataId)
{
    protected override void Listen(ActionListeners actions)
    {
        base.Listen(actions);
        // For number 3 a milestone at index 2 is enough, since 2 + 1 is 3, while index 1 is not.
        actions.On<MilestoneClaimableAction>(action => MeetIf(IsInTargetStage() && HasReached(_data.MilestoneNumber, GetMilestoneIndex(action.milestone))));
    }

    /// <summary>
    /// Without an event manager the result is -1, which HasReached logs and treats as not reached.
    /// </summary>
    protected virtual int GetMilestoneIndex(IMilestone milestone) => EventManager.Instance?.GetMilestoneIndex(milestone) ?? -1;
}

[Unused]
public interface IMilestoneStartOfferConditionData : IStageSpecificOfferConditionData
{
    /// <summary>Counts from 1.</summary>
    int MilestoneNumber { get; }
}

[Unused]
public class MilestoneStartOfferConditionData : StageSpecificOfferConditionData, IMilestoneStartOfferConditionData
{
    [Data] int _milestoneNumber;

    public int MilestoneNumber => _milestoneNumber;

    public override IEntity CreateEntity(string instanceId) => new MilestoneStartOfferCondition(instanceId, _id);
}

[GuidReferenceable(typeof(IOfferConditionData))]
[Unused]
public class MilestoneStartOfferConditionDataAsset : OfferConditionDataAsset<MilestoneStartOfferConditionData>;
