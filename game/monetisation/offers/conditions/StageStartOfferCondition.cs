/*
 * Triggers an offer when loading completes and the stage that began last is the target stage. It
 * needs no data beyond the stage id, so it uses the stage-specific data interface directly.
 */
namespace Nerith.Offers;

/// <summary>Met when a load ends in the stage.</summary>
public class StageStartOfferCondition(string instanceId, string staticDataId)
    : StageSpecificOfferCondition<IStageSpecificOfferConditionData>(instanceId, staticDataId)
{
    IStartup _startup;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _startup = resolver.Resolve<IStartup>();
    }

    protected override void Listen(ActionListeners actions)
    {
        // Registers the stage listener, on whose record the test at the end of the load depends.
        base.Listen(actions);
        actions.On<AsyncLoadCompleteAction>(_ => MeetIf(IsInTargetStage()), _startup);
    }
}

public class StageStartOfferConditionData : StageSpecificOfferConditionData
{
    public override IEntity CreateEntity(string instanceId) => new StageStartOfferCondition(instanceId, _id);
}

[GuidReferenceable(typeof(IOfferConditionData))]
public class StageStartOfferConditionDataAsset : OfferConditionDataAsset<StageStartOfferConditionData>;
