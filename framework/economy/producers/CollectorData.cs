/*
 * Gives the producer records their collector form, which adds the choice to collect right after
 * buying. CollectorEntityData points to the other two by id and creates the CollectorEntity and
 * its saved data. The asset classes at the end wrap each record for reference by its interface.
 */
using Engine.Core;

namespace Vantor.Implementation;

public class CollectorBalanceData : BaseCollectorBalanceData, ICollectorBalanceData
{
    /// <summary>
    /// Read by BuyCollectorStateAction, which then sets the first start one duration back.
    /// </summary>
    [Data] bool _canCollectOnBuy;

    public CollectorBalanceData() { }

    /// <summary>
    /// The flag stands between payout and duration here, while the base constructor has no such
    /// parameter, so mind the order when passing arguments.
    /// </summary>
    public CollectorBalanceData(string id, double costToBuy, string buyCurrencyId, UpgradeableCurrencyRequirement[] upgradeableCurrencyBuyRequirements,
        double basePayoutAmount, bool canCollectOnBuy, float baseDurationInSeconds, string payoutId)
        : base(id, costToBuy, buyCurrencyId, upgradeableCurrencyBuyRequirements, basePayoutAmount, baseDurationInSeconds, payoutId) =>
        _canCollectOnBuy = canCollectOnBuy;

    public virtual bool canCollectOnBuy => _canCollectOnBuy;
}

public class CollectorData : BaseCollectorData, ICollectorData
{
    public CollectorData() { }
    public CollectorData(string id, params string[] associatedCurrencyIds) : base(id, associatedCurrencyIds) { }
}

public class CollectorEntityData : BaseCollectorEntityData, ICollectorEntityData
{
    [Data, GuidReference(typeof(ICollectorData))] string _collectorDataId = "";
    [Data, GuidReference(typeof(ICollectorBalanceData))] string _collectorBalanceId = "";

    public CollectorEntityData() { }

    public CollectorEntityData(string id, bool isContentSpecific, string collectorDataId, string collectorBalanceId) : base(id, isContentSpecific)
    {
        _collectorDataId = collectorDataId;
        _collectorBalanceId = collectorBalanceId;
    }

    public override string dataId => _collectorDataId;
    public override string balanceDataId => _collectorBalanceId;
    /// <summary>
    /// Hands over only ids; the entity looks this record up again by its own id in Inject.
    /// </summary>
    public override IEntity CreateEntity(string instanceId) => new CollectorEntity(instanceId, id);
    /// <summary>
    /// The base saved data is enough, as it holds purchase and start without the units and
    /// automation of generators.
    /// </summary>
    public override ISavedData CreateSavedData(string savedId) => new BaseCollectorEntitySavedData(savedId);
}

/// <summary>
/// Names the same interface as the GuidReference on _collectorBalanceId, so change the two
/// together.
/// </summary>
[GuidReferenceable(typeof(ICollectorBalanceData))]
public class CollectorBalanceDataAsset : BaseCollectorBalanceDataAsset<CollectorBalanceData>;

[GuidReferenceable(typeof(ICollectorData))]
public class CollectorDataAsset : StaticDataAsset<CollectorData>;

[GuidReferenceable(typeof(ICollectorEntityData))]
public class CollectorEntityDataAsset : StaticDataAsset<CollectorEntityData>;
