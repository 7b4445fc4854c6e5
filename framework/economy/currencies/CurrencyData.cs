/*
 * The static definition of a currency: its tags, an optional rarity and an optional exchange
 * value. It also creates the matching entity and saved data, giving the entity only its ids, from
 * which Currency.Inject finds this definition again.
 */
using Engine.Core;

namespace Vantor.Implementation;

public class CurrencyData : ICurrencyData
{
    [Data, ReadOnly] string _id = "";
    [Data, GuidReference(typeof(IRarityData))] string _rarityId = "";
    [Data, GuidReference(typeof(ITagData))] string[] _tagIds = [];
    [Data] bool _isContentSpecific = true;
    /// <summary>Above 0, this value takes the place of the rarity's.</summary>
    [Data] double _customExchangeValue;

    public CurrencyData() { }

    /// <summary>
    /// rarityId may be null for a currency without a rarity. Its exchangeValue should then be above
    /// 0, as Currency.GetExchangeValue has nothing else to fall back on and logs an exception.
    /// </summary>
    public CurrencyData(string id, string? rarityId, bool isContentSpecific, double exchangeValue, params string[] tagIds)
    {
        _id = id;
        _rarityId = rarityId ?? "";
        _tagIds = tagIds;
        _isContentSpecific = isContentSpecific;
        _customExchangeValue = exchangeValue;
    }

    public virtual string id => _id;
    public virtual string rarityId => _rarityId;
    public virtual string[] tagIds => _tagIds;
    public virtual bool isContentSpecific => _isContentSpecific;
    public virtual double customExchangeValue => _customExchangeValue;

    public virtual IEntity CreateEntity(string instanceId) => new Currency(instanceId, id);
    public virtual ISavedData CreateSavedData(string savedId) => new CurrencySavedData(savedId);
}

[GuidReferenceable(typeof(ICurrencyData))]
public class CurrencyDataAsset : StaticDataAsset<CurrencyData>, ICurrencyDataAsset<CurrencyData>;
