/*
 * Triggers an offer when one upgradeable currency reaches a wanted level or passes it, in any
 * stage. The condition listens for upgrades, compares the currency's id and then its new level,
 * and leaves raising the event to the base class.
 */
using Engine.Core;
using Vantor.Implementation;

namespace Nerith.Offers;

/// <summary>Met when a card is improved to a level, or to any higher one.</summary>
[Unused]
public class UpgradeableCurrencyUpgradeOfferCondition(string instanceId, string staticDataId)
    : OfferCondition<IUpgradeableCurrencyUpgradeOfferConditionData>(instanceId, staticDataId)
{
    /// <summary>
    /// The new level counts from 0 and the wanted one from 1: for level 5 an index of 4 is enough
    /// and 3 is not. The id is tested first, so upgrades of other currencies never reach the level
    /// test.
    /// </summary>
    protected override void Listen(ActionListeners actions) => actions.On<UpgradeCurrencyStateAction>(action => MeetIf(
        IsSame(_data.CurrencyId, action.upgradeableCurrency.staticDataId, "currencyId") && HasReached(_data.TargetCurrencyLevel, action.newIndex)));
}

[Unused]
public interface IUpgradeableCurrencyUpgradeOfferConditionData : IOfferConditionData
{
    string CurrencyId { get; }
    /// <summary>As players see it: from 1.</summary>
    int TargetCurrencyLevel { get; }
}

[Unused]
public class UpgradeableCurrencyUpgradeOfferConditionData : OfferConditionData, IUpgradeableCurrencyUpgradeOfferConditionData
{
    [Data, GuidReference(typeof(ICurrencyData))] string _currencyId = "";
    [Data] int _targetCurrencyLevel;

    public string CurrencyId => _currencyId;
    public int TargetCurrencyLevel => _targetCurrencyLevel;

    public override IEntity CreateEntity(string instanceId) => new UpgradeableCurrencyUpgradeOfferCondition(instanceId, _id);
}

[GuidReferenceable(typeof(IOfferConditionData))]
[Unused]
public class UpgradeableCurrencyUpgradeOfferConditionDataAsset : OfferConditionDataAsset<UpgradeableCurrencyUpgradeOfferConditionData>;
