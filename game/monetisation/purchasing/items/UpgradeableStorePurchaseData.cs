/*
 * Holds the base price, the step and the reward of a card on sale, and creates the store item that
 * resolves this record by its id and reads from it.
 */
using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

public interface IUpgradeableStorePurchaseData : ICurrencyCostStorePurchaseData
{
    CurrencyAmount Reward { get; }
    double IncreasedCostPerPurchase { get; }
    /// <summary>Changes the shared record, until it is loaded anew.</summary>
    void SetNewReward(string currencyId);
}

public class UpgradeableStorePurchaseData : CurrencyCostStorePurchaseData, IUpgradeableStorePurchaseData
{
    [Data] CurrencyAmount _reward;
    [Data] double _increaseCostPerPurchase;

    public CurrencyAmount Reward => _reward;
    public double IncreasedCostPerPurchase => _increaseCostPerPurchase;

    /// <summary>
    /// The amount becomes 1 whatever the loaded reward held, so one purchase pays out one card.
    /// </summary>
    public void SetNewReward(string currencyId) => _reward = new(currencyId, 1);

    /// <summary>
    /// The item gets this record's own id as its static data id, by which its Inject finds the
    /// record again.
    /// </summary>
    public override IEntity CreateEntity(string instanceId) => new UpgradeableStorePurchase(instanceId, _id);
}

public interface IUpgradeableStorePurchaseDataAsset<out T> : IGuidReferenceableAsset<T> where T : IUpgradeableStorePurchaseData;

[GuidReferenceable(typeof(IUpgradeableStorePurchaseData))]
public class UpgradeableStorePurchaseDataAsset : StaticDataAsset<UpgradeableStorePurchaseData>, IUpgradeableStorePurchaseDataAsset<UpgradeableStorePurchaseData>;
