using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

public interface ICrateStorePurchaseData : ICurrencyCostStorePurchaseData
{
    string GachaCrateId { get; }
}

public class CrateStorePurchaseData : CurrencyCostStorePurchaseData, ICrateStorePurchaseData
{
    /// <summary>A kind of card.</summary>
    public struct ChipTypeRarityCrateContainer
    {
        [GuidReference(typeof(ITagData))] public string tag, rarity;

        public readonly bool Matches(ICurrency card) => card.currencyData.tagIds.Contains(tag) && card.currencyData.rarityId == rarity;
    }

    [Data, GuidReference(typeof(IGachaRewardData))] string _gachaCrateId = "";
    /// <summary>The kinds of cards to show first. The purchase panel follows the store's order too.</summary>
    [Data] ChipTypeRarityCrateContainer[] preferredStorePreviewOrder = [], preferredPopupPreviewOrder = [];

    public string GachaCrateId => _gachaCrateId;
    public ChipTypeRarityCrateContainer[] PreferredStorePreviewOrder => preferredStorePreviewOrder;
    public ChipTypeRarityCrateContainer[] PreferredPopupPreviewOrder => preferredPopupPreviewOrder;

    public override IEntity CreateEntity(string instanceId) => new CrateStorePurchase(instanceId, _id);
}

public interface ICrateStorePurchaseDataAsset<out T> : IGuidReferenceableAsset<T> where T : ICrateStorePurchaseData;

[GuidReferenceable(typeof(ICrateStorePurchaseData))]
public class CrateStorePurchaseDataAsset : StaticDataAsset<CrateStorePurchaseData>, ICrateStorePurchaseDataAsset<CrateStorePurchaseData>;
