/*
 * Triggers an offer when the player buys a generator whose first card is the wanted one, in the
 * wanted stage. The data class holds the two ids and creates the condition, which looks the data
 * up again by its id. Listening, stopping and raising the event are left to the base classes.
 */
using Engine.Core;
using Vantor.Implementation;

namespace Nerith.Offers;

/// <summary>Met when a room is opened.</summary>
public class GeneratorPurchaseOfferCondition(string instanceId, string staticDataId)
    : StageSpecificOfferCondition<IGeneratorPurchaseOfferConditionData>(instanceId, staticDataId)
{
    protected override void Listen(ActionListeners actions)
    {
        base.Listen(actions);
        // The stage is tested first, so in another stage the card is not looked at and a missing
        // one is not logged.
        actions.On<BuyGeneratorStateAction>(action => MeetIf(IsInTargetStage() && IsSame(_data.GeneratorId, CardOf(action), "associatedCurrencyID")));
    }

    /// <summary>
    /// Only the first id counts: a generator with cards A and B matches A and not B. An empty list
    /// gives null, which IsSame logs and refuses.
    /// </summary>
    static string? CardOf(BuyGeneratorStateAction action) => action.baseCollectorEntity.baseCollectorData.associatedUpgradeableCurrencyIds.FirstOrDefault();
}

public interface IGeneratorPurchaseOfferConditionData : IStageSpecificOfferConditionData
{
    /// <summary>The id of the room's card.</summary>
    string GeneratorId { get; }
}

public class GeneratorPurchaseOfferConditionData : StageSpecificOfferConditionData, IGeneratorPurchaseOfferConditionData
{
    /// <summary>
    /// Refers to an upgradeable currency and not to a generator, because Listen compares it with a
    /// currency id.
    /// </summary>
    [Data, GuidReference(typeof(IUpgradeableCurrencyData))] string _generatorId = "";

    public string GeneratorId => _generatorId;

    public override IEntity CreateEntity(string instanceId) => new GeneratorPurchaseOfferCondition(instanceId, _id);
}

[GuidReferenceable(typeof(IOfferConditionData))]
public class GeneratorPurchaseOfferConditionDataAsset : OfferConditionDataAsset<GeneratorPurchaseOfferConditionData>;
