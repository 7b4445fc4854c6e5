/*
 * Adds a fixed reward to the inherited price, and makes the CurrencyStorePurchase that trades one
 * for the other.
 */
using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

public interface ICurrencyStorePurchaseData : ICurrencyCostStorePurchaseData
{
    CurrencyAmount Reward { get; }
}

public class CurrencyStorePurchaseData : CurrencyCostStorePurchaseData, ICurrencyStorePurchaseData
{
    [Data] CurrencyAmount _reward;

    public CurrencyAmount Reward => _reward;

    /// <summary>
    /// Hands over its own id, by which the entity resolves this record in Inject.
    /// </summary>
    public override IEntity CreateEntity(string instanceId) => new CurrencyStorePurchase(instanceId, _id);
}

public interface ICurrencyStorePurchaseDataAsset<out T> : IGuidReferenceableAsset<T> where T : ICurrencyStorePurchaseData;

[GuidReferenceable(typeof(ICurrencyStorePurchaseData))]
public class CurrencyStorePurchaseDataAsset : StaticDataAsset<CurrencyStorePurchaseData>, ICurrencyStorePurchaseDataAsset<CurrencyStorePurchaseData>;
