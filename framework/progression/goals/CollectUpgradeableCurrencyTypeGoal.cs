/*
 * Adds up the gains of one upgradeable currency, or of all of them if the data says any.
 * CollectGoal listens and counts; this goal only chooses the currencies.
 */
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>Gain an amount of one card, or of any.</summary>
public class CollectUpgradeableCurrencyTypeGoal(string instanceId, string staticDataId) : CollectGoal<CollectUpgradeableCurrencyTypeGoalData>(instanceId, staticDataId)
{
    /// <summary>
    /// The type is tested first, so even with any set an ordinary currency does not count.
    /// </summary>
    protected override bool IsEligible(ICurrency currency) =>
        currency is IUpgradeableCurrency && (_goalData.any || currency.currencyData.id == _goalData.currencyId);
}

public class CollectUpgradeableCurrencyTypeGoalData : CollectCurrencyTypeGoalData
{
    /// <summary>
    /// A field of its own, so that the reference is declared for IUpgradeableCurrencyData.
    /// </summary>
    [Data, GuidReference(typeof(IUpgradeableCurrencyData))] string _upgradeableCurrencyId = "";
    [Data] bool _any;

    public CollectUpgradeableCurrencyTypeGoalData() { }

    public CollectUpgradeableCurrencyTypeGoalData(string id, string rewardId, string upgradeableCurrencyId, double targetAmount, bool any) : base(id, rewardId, upgradeableCurrencyId, targetAmount)
    {
        _upgradeableCurrencyId = upgradeableCurrencyId;
        _any = any;
    }

    /// <summary>
    /// Overrides the base property, so code that reads currencyId through the base type gets the id
    /// of the upgradeable currency.
    /// </summary>
    public override string currencyId => _upgradeableCurrencyId;
    public virtual bool any => _any;

    public override IEntity CreateEntity(string instanceId) => new CollectUpgradeableCurrencyTypeGoal(instanceId, _id);
}

[GuidReferenceable(typeof(IGoalData))]
public class CollectUpgradeableCurrencyTypeGoalDataAsset : GoalDataAsset<CollectUpgradeableCurrencyTypeGoalData>;
