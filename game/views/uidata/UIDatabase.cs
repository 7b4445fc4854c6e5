/*
 * Keeps the looks of one body of content in lists and finds them by id, mostly through WithId. The
 * two reward methods combine these lookups, because a reward's id alone does not tell whether it
 * is a room, a currency or a card. UIDatabaseContainer puts the same question to several databases
 * in turn, so null here means that the next one may answer. UIDatabaseEvent builds on this class
 * for the themes of events.
 */
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>How the things of one content look. Its lists name folders; of two records with one id the first counts.</summary>
public class UIDatabase : DataAsset
{
    /// <summary>
    /// UIDatabaseContainer compares this with the theme of the running event to pick its database.
    /// </summary>
    [Data] string eventThemeID = "";
    [Data] GeneratorUIDataAsset[] generators = [];
    [Data] CurrencyUIDataAsset[] currencyUIDataAsset = [];
    [Data] UpgradeableCurrencyUIDataAsset[] upgradeableCurrencyUIDataAsset = [];
    [Data] UpgradeableCurrencyRarityUIDataAsset[] currencyRarityUIDataAsset = [];
    [Data] CrateUIDataAsset[] crateUIDataAsset = [];
    [Data] OfferUIDataAsset[] offerUIDataAsset = [];
    [Data] GoalTypesDataAsset? goalTypesDataAsset;
    [Data] Sprite? generatorChipSprite, characterChipSprite, collectorChipSprite, goalChipSprite, globalInfluenceSprite, ascensionSprite;
    [Data] GenericArea? bridgeAreaPrefab, prizeAreaPrefab;
    [Data] UIRecolourData? recolourData;
    [Data] SoftCurrencyAdView? softCurrencyAdViewPrefab;
    [Data] FloatingAdObject? floatingAdObjectPrefab;

    /// <summary>Empty but for events.</summary>
    public string EventThemeID => eventThemeID;
    public GeneratorUIDataAsset[] Generators => generators;
    public CurrencyUIDataAsset[] CurrencyUIDataAsset => currencyUIDataAsset;
    public UpgradeableCurrencyUIDataAsset[] UpgradeableCurrencyUIDataAsset => upgradeableCurrencyUIDataAsset;
    public CrateUIDataAsset[] CrateUIDataAsset => crateUIDataAsset;
    public OfferUIDataAsset[] OfferUIDataAsset => offerUIDataAsset;
    public GoalTypesDataAsset? GoalTypesDataAsset => goalTypesDataAsset;
    public Sprite? GeneratorChipSprite => generatorChipSprite;
    public Sprite? CharacterChipSprite => characterChipSprite;
    public Sprite? CollectorChipSprite => collectorChipSprite;
    public Sprite? GoalChipSprite => goalChipSprite;
    public Sprite? GlobalInfluenceSprite => globalInfluenceSprite;
    public Sprite? AscensionSprite => ascensionSprite;
    public GenericArea? BridgeAreaPrefab => bridgeAreaPrefab;
    public GenericArea? PrizeAreaPrefab => prizeAreaPrefab;
    public UIRecolourData? RecolourData => recolourData;
    public SoftCurrencyAdView? SoftCurrencyAdViewPrefab => softCurrencyAdViewPrefab;
    public FloatingAdObject? FloatingAdObjectPrefab => floatingAdObjectPrefab;

    public virtual GeneratorUIDataAsset? GetGenerator(string? id) => WithId(generators, id);

    /// <summary>
    /// Searches by the id of the room's own card, not by the room's Id as GetGenerator does, so the
    /// two ids are not interchangeable.
    /// </summary>
    public virtual GeneratorUIDataAsset? GetGeneratorFromUpgradeableCurrency(string? id) =>
        Array.Find(generators, generator => generator?.UpgradeableCurrencyId == id);

    /// <summary>
    /// Hands out the array itself, so a caller that changes it changes the database.
    /// </summary>
    public virtual GeneratorUIDataAsset[] GetAllGenerators() => generators;
    /// <summary>
    /// Gives the record inside the asset. Rooms are the exception: GetGenerator returns the asset,
    /// as a room's pictures are fields of the asset itself.
    /// </summary>
    public virtual CurrencyUIData? GetCurrencyUIDataAsset(string? id) => WithId(currencyUIDataAsset, id)?.Data;
    public virtual UpgradeableCurrencyUIData? GetUpgradeableCurrencyUIData(string? id) => WithId(upgradeableCurrencyUIDataAsset, id)?.Data;
    public virtual UpgradeableCurrencyRarityUIData? GetRarityData(string? rarityId) => WithId(currencyRarityUIDataAsset, rarityId)?.Data;
    public virtual CrateUIData? GetCrateDisplayData(string? crateTypeId) => WithId(crateUIDataAsset, crateTypeId)?.Data;
    public virtual OfferUIData? GetOfferUIData(string? id) => WithId(offerUIDataAsset, id)?.Data;

    /// <summary>The picture of the very thing that is won. Crates have none.</summary>
    public virtual Sprite? GetSpecificRewardSpriteFromDatabase(string? rewardId) =>
        GetGeneratorFromUpgradeableCurrency(rewardId) is { } generator ? generator.Icon
        : GetCurrencyUIDataAsset(rewardId) is { } currency ? currency.Icon
        : GetUpgradeableCurrencyUIData(rewardId)?.FaceIcon;

    /// <summary>The picture of the kind of thing that is won: all cards look alike.</summary>
    public virtual Sprite? GetGenericRewardSpriteFromDatabase(string? rewardId)
    {
        // A known room ends the search here even if goalChipSprite is missing. The null then sends
        // UIDatabaseContainer on to its next database.
        if (GetGeneratorFromUpgradeableCurrency(rewardId) is not null) return goalChipSprite;
        // A currency keeps its own icon, since only cards share one picture.
        if (GetCurrencyUIDataAsset(rewardId) is { } currency) return currency.Icon;
        // Crates are asked last, and only for an id that is neither room, currency nor card in
        // this database.
        return GetUpgradeableCurrencyUIData(rewardId) is not null ? goalChipSprite : GetCrateDisplayData(rewardId)?.GoalIcon;
    }

    /// <summary>
    /// Ids must match exactly, and empty slots in the list are passed over. An unknown id gives
    /// null, not an error.
    /// </summary>
    static T? WithId<T>(T[] records, string? id) where T : class, IBaseUIAsset => Array.Find(records, record => record?.Id == id);
}
