/*
 * Triggers an offer when the currency with the wanted id is reported as obtained, in any stage.
 * The comparison is made here, and the base class raises the event and ends the listening after
 * the match.
 */
using Engine.Core;

namespace Nerith.Offers;

/// <summary>Met when a card comes for the first time.</summary>
[Unused]
public class UpgradableCurrencyUnlockOfferCondition(string instanceId, string staticDataId)
    : OfferCondition<IUpgradableCurrencyUnlockOfferConditionData>(instanceId, staticDataId)
{
    /// <summary>
    /// Neither the amount nor whether it is the first time is tested here; the condition depends on
    /// when the action is dispatched.
    /// </summary>
    protected override void Listen(ActionListeners actions) =>
        actions.On<CurrencyObtainedAction>(action => MeetIf(IsSame(_data.CurrencyId, action.currency.staticDataId, "currencyId")));
}

[Unused]
public interface IUpgradableCurrencyUnlockOfferConditionData : IOfferConditionData
{
    string CurrencyId { get; }
}

[Unused]
public class UpgradableCurrencyUnlockOfferConditionData : OfferConditionData, IUpgradableCurrencyUnlockOfferConditionData
{
    /// <summary>
    /// Accepts a reference to any currency data, not just to an upgradeable one.
    /// </summary>
    [Data, GuidReference(typeof(ICurrencyData))] string _currencyId = "";

    public string CurrencyId => _currencyId;

    public override IEntity CreateEntity(string instanceId) => new UpgradableCurrencyUnlockOfferCondition(instanceId, _id);
}

[GuidReferenceable(typeof(IOfferConditionData))]
[Unused]
public class UpgradableCurrencyUnlockOfferConditionDataAsset : OfferConditionDataAsset<UpgradableCurrencyUnlockOfferConditionData>;
