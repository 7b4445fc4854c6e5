/*
 * Ties a pack's single reward to the name of its product in the shop, and makes the
 * IapStorePurchase that sells it.
 */
using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

public interface IIapStorePurchaseData : IStorePurchaseData
{
    /// <summary>The <see cref="IAPItem.friendlyID"/> of its product.</summary>
    string IapName { get; }
    CurrencyAmount Reward { get; }
}

public class IapStorePurchaseData : StorePurchaseData, IIapStorePurchaseData
{
    [Data] string _iapName = "";
    [Data] CurrencyAmount _reward;

    /// <summary>
    /// The purchasing service compares this name exactly when it looks for what was bought, so a
    /// name that differs even in case isn't found.
    /// </summary>
    public string IapName => _iapName;
    public CurrencyAmount Reward => _reward;

    public override IEntity CreateEntity(string instanceId) => new IapStorePurchase(instanceId, _id);
}

public interface IIapStorePurchaseDataAsset<out T> : IGuidReferenceableAsset<T> where T : IIapStorePurchaseData;

[GuidReferenceable(typeof(IIapStorePurchaseData))]
public class IapStorePurchaseDataAsset : StaticDataAsset<IapStorePurchaseData>, IIapStorePurchaseDataAsset<IapStorePurchaseData>;
