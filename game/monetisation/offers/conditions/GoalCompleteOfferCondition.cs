/*
 * Triggers an offer when one particular goal is claimed while the player is in the target stage.
 * The condition adds a listener for claims to the stage listener of its base class, and MeetIf
 * turns a match into the event that the offer waits for.
 */
using Engine.Core;
using Vantor.Implementation;

namespace Nerith.Offers;

/// <summary>Met when a job is claimed.</summary>
public class GoalCompleteOfferCondition(string instanceId, string staticDataId)
    : StageSpecificOfferCondition<IGoalCompleteOfferConditionData>(instanceId, staticDataId)
{
    protected override void Listen(ActionListeners actions)
    {
        // Without the base call the current stage would stay unknown and no claim could match.
        base.Listen(actions);
        // Compares the id of the goal's static data, not of its instance.
        actions.On<ClaimGoalStateAction>(action => MeetIf(IsInTargetStage() && IsSame(_data.GoalId, action.goal.staticDataId, "completedGoalId")));
    }
}

public interface IGoalCompleteOfferConditionData : IStageSpecificOfferConditionData
{
    string GoalId { get; }
}

public class GoalCompleteOfferConditionData : StageSpecificOfferConditionData, IGoalCompleteOfferConditionData
{
    [Data, GuidReference(typeof(IGoalData))] string _goalId = "";

    public string GoalId => _goalId;

    public override IEntity CreateEntity(string instanceId) => new GoalCompleteOfferCondition(instanceId, _id);
}

[GuidReferenceable(typeof(IOfferConditionData))]
public class GoalCompleteOfferConditionDataAsset : OfferConditionDataAsset<GoalCompleteOfferConditionData>;
