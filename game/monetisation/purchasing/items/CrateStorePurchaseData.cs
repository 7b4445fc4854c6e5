/*
 * Holds what a designer sets for a parcel: its gacha reward, its price by inheritance, the stage
 * from which it is sold and the order of its previews. CreateEntity turns the record into a
 * CrateStorePurchase, which finds the record again by its id.
 */
using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

public interface ICrateStorePurchaseData : ICurrencyCostStorePurchaseData
{
    string GachaCrateId { get; }
    /// <summary>The chapter from which on the parcel can hold what it promises; empty for the first.</summary>
    string FirstStageId { get; }

    /// <summary>
    /// With FirstStageId third in the list, its index is 2 and the parcel is sold from stage index
    /// 2 on. An id that isn't in the list gives -1, which every stage passes. Without a content the
    /// stage doesn't matter.
    /// </summary>
    bool IsSoldIn(IStandardContent? content) => content is null || content.currentStageIndex >= Array.IndexOf(content.standardContentData.stageIds, FirstStageId);
}

public class CrateStorePurchaseData : CurrencyCostStorePurchaseData, ICrateStorePurchaseData
{
    /// <summary>A kind of card.</summary>
    public struct ChipTypeRarityCrateContainer
    {
        [GuidReference(typeof(ITagData))] public string tag, rarity;

        /// <summary>
        /// Both must fit: the card bears the tag among its own, and its rarity is the same.
        /// </summary>
        public readonly bool Matches(ICurrency card) => card.currencyData.tagIds.Contains(tag) && card.currencyData.rarityId == rarity;
    }

    [Data, GuidReference(typeof(IGachaRewardData))] string _gachaCrateId = "";
    [Data, GuidReference(typeof(IStageData))] string _firstStageId = "";
    /// <summary>The kinds of cards to show first. The purchase panel follows the store's order too.</summary>
    [Data] ChipTypeRarityCrateContainer[] preferredStorePreviewOrder = [], preferredPopupPreviewOrder = [];

    public string GachaCrateId => _gachaCrateId;
    public string FirstStageId => _firstStageId;
    public ChipTypeRarityCrateContainer[] PreferredStorePreviewOrder => preferredStorePreviewOrder;
    public ChipTypeRarityCrateContainer[] PreferredPopupPreviewOrder => preferredPopupPreviewOrder;

    public override IEntity CreateEntity(string instanceId) => new CrateStorePurchase(instanceId, _id);
}

public interface ICrateStorePurchaseDataAsset<out T> : IGuidReferenceableAsset<T> where T : ICrateStorePurchaseData;

[GuidReferenceable(typeof(ICrateStorePurchaseData))]
public class CrateStorePurchaseDataAsset : StaticDataAsset<CrateStorePurchaseData>, ICrateStorePurchaseDataAsset<CrateStorePurchaseData>;
