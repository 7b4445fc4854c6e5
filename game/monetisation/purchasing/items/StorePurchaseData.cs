/*
 * Holds the settings that all store items share, and in a second class the price for those paid in
 * a currency. Each record makes its own entity through CreateEntity, which derived records
 * override to get the fitting kind of item.
 */
using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

public interface IStorePurchaseData : ITaggedEntityData
{
    bool isContentSpecific { get; }
    /// <summary>Counts only for items that are paid with money.</summary>
    bool purchasableOncePerContentInstance { get; }
}

public interface ICurrencyCostStorePurchaseData : IStorePurchaseData
{
    CurrencyAmount Cost { get; }
}

public class StorePurchaseData : IStorePurchaseData
{
    [Data, ReadOnly] protected string _id = "";
    /// <summary>The first tag names the item's section of the store.</summary>
    [Data, GuidReference(typeof(ITagData))] protected string[] _tagIds = [];
    /// <summary>
    /// The purchasing service reads the second flag after a grant, to note the item in the
    /// content's save.
    /// </summary>
    [Data] protected bool _isContentSpecific, _purchasableOncePerContentInstance;

    public string id => _id;
    public string[] tagIds => _tagIds;
    public bool isContentSpecific => _isContentSpecific;
    public bool purchasableOncePerContentInstance => _purchasableOncePerContentInstance;

    /// <summary>
    /// Makes a plain item, whose check and payouts throw, so a record that is to be sold must
    /// override this. CurrencyCostStorePurchaseData doesn't, and leaves it to its derived records.
    /// </summary>
    public virtual IEntity CreateEntity(string instanceId) => new StorePurchase(instanceId, _id);
}

public class CurrencyCostStorePurchaseData : StorePurchaseData, ICurrencyCostStorePurchaseData
{
    [Data] protected CurrencyAmount _cost;

    public CurrencyAmount Cost => _cost;
}

[Unused]
public interface IStorePurchaseDataAsset<out T> : IGuidReferenceableAsset<T> where T : IStorePurchaseData;

[GuidReferenceable(typeof(IStorePurchaseData))]
[Unused]
public class StorePurchaseDataAsset : StaticDataAsset<StorePurchaseData>, IStorePurchaseDataAsset<StorePurchaseData>;
