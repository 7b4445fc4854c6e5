/*
 * Answers questions about looks by putting each one to several databases until one gives something
 * other than null. Most public methods only wrap a question in a lambda for Find, which tries the
 * live event, the main game and the shared database in that order. FindInContent is the same
 * without the shared one. The databases come from UiDatabasesData, and the event's is chosen by
 * the theme id of EventManager and remembered between calls.
 */
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>Finds how something looks: first in the live event, then in the main game, then among what all share.</summary>
/// <remarks>Every answer is null until the databases are loaded.</remarks>
public class UIDatabaseContainer : Singleton<UIDatabaseContainer>
{
    public UIDatabaseContainerData? UiDatabasesData;
    [Data] DataAssetAssetReference uiDatabasesDataRef = new();

    /// <summary>
    /// The database found last, kept so that the list is searched again only when the theme changes
    /// or nothing was found.
    /// </summary>
    UIDatabaseEvent? currentEvent_uiDatabase;

    public DataAssetAssetReference UIDatabasesRef => uiDatabasesDataRef;

    /// <summary>
    /// The static forms give null while there is no Instance, so callers need no check of their own
    /// before asking.
    /// </summary>
    public static UIDatabase? MainGame_uiDatabase => Instance?.MainGame_uiDatabase_Internal;
    public static UIDatabase? Global_uiDatabase => Instance?.Global_uiDatabase_Internal;
    public static UIDatabaseEvent? CurrentEvent_uiDatabase => Instance?.CurrentEvent_uiDatabase_Internal;

    public UIDatabase? MainGame_uiDatabase_Internal => UiDatabasesData?.MainGame_uiDatabase_Internal;
    public UIDatabase? Global_uiDatabase_Internal => UiDatabasesData?.Global_uiDatabase_Internal;
    public IReadOnlyList<UIDatabaseEvent>? Event_UiDatabases => UiDatabasesData?.Event_UiDatabases;

    public UIDatabaseEvent? CurrentEvent_uiDatabase_Internal
    {
        get
        {
            // Leaves the remembered database in place, so that coming back to the same theme needs
            // no new search.
            if (!EventManager.IsInEvent) return null;
            var themeId = EventManager.EventThemeID;
            // Databases outside events have an empty theme id, so an empty one must not be
            // searched for.
            if (themeId.Length == 0) return currentEvent_uiDatabase = null;
            // A search that finds nothing leaves null behind and is repeated at the next read. A
            // database that is loaded later is therefore found without any reset.
            if (currentEvent_uiDatabase == null || currentEvent_uiDatabase.EventThemeID != themeId) currentEvent_uiDatabase = OfTheme(themeId);
            return currentEvent_uiDatabase;
        }
    }

    /// <summary>The database of the content on the screen. It does not fall back on the one that all share.</summary>
    public static UIDatabase? GetCurrentUIDatabase() => CurrentEvent_uiDatabase ?? MainGame_uiDatabase;

    /// <param name="eventId">The instance id of an event's settings, or a theme's id.</param>
    public UIDatabaseEvent? GetDatabaseEvent(string eventId) => OfTheme(EventManager.EventThemeIdDictionary?.GetValueOrDefault(eventId) ?? eventId);

    /// <summary>
    /// Gives null both before the databases are loaded and when none has this theme.
    /// </summary>
    UIDatabaseEvent? OfTheme(string themeId) => Event_UiDatabases?.FirstOrDefault(database => database != null && database.EventThemeID == themeId);

    /// <summary>
    /// Passing false for useEventContext leaves out the live event, here and in the methods below,
    /// and begins with the main game.
    /// </summary>
    public GeneratorUIDataAsset? GetGenerator(string? id, bool useEventContext = true) => Find(useEventContext, d => d.GetGenerator(id));

    public GeneratorUIDataAsset? GetGeneratorFromUpgradeableCurrency(string? id, bool useEventContext = true) =>
        Find(useEventContext, d => d.GetGeneratorFromUpgradeableCurrency(id));

    public CurrencyUIData? GetCurrencyUIDataAsset(string? id, bool useEventContext = true) => Find(useEventContext, d => d.GetCurrencyUIDataAsset(id));

    public UpgradeableCurrencyUIData? GetUpgradeableCurrencyUIData(string? id, bool useEventContext = true) =>
        Find(useEventContext, d => d.GetUpgradeableCurrencyUIData(id));

    public UpgradeableCurrencyRarityUIData? GetRarityData(string? rarityId, bool useEventContext = true) =>
        Find(useEventContext, d => d.GetRarityData(rarityId));

    public CrateUIData? GetCrateDisplayData(string? crateTypeId, bool useEventContext = true) =>
        Find(useEventContext, d => d.GetCrateDisplayData(crateTypeId));

    public OfferUIData? GetOfferUIData(string? id, bool useEventContext = true) => Find(useEventContext, d => d.GetOfferUIData(id));

    public Sprite? GetSpecificRewardSprite(string? rewardId, bool useEventContext = true) =>
        Find(useEventContext, d => d.GetSpecificRewardSpriteFromDatabase(rewardId));

    public Sprite? GetSpecificRewardSprite(IReward reward, bool useEventContext = true) =>
        GetSpecificRewardSprite(Utils.GetRewardSpriteId(reward), useEventContext);

    /// <summary>
    /// The reward's id is worked out inside the lambda, so once for each database that is asked.
    /// </summary>
    public Sprite? GetGenericRewardSprite(IReward reward, bool useEventContext = true) =>
        Find(useEventContext, d => d.GetGenericRewardSpriteFromDatabase(Utils.GetRewardSpriteId(reward)));

    /// <summary>
    /// The first database that has such an asset answers for all kinds of goal. A kind missing from
    /// the event's asset is not looked up in the main game's.
    /// </summary>
    public GoalTypesDataAsset? GetGoalTypesDataAsset(bool useEventContext = true) => Find(useEventContext, d => d.GoalTypesDataAsset);
    public Sprite? GetGlobalInfluenceSprite(bool useEventContext = true) => Find(useEventContext, d => d.GlobalInfluenceSprite);
    public Sprite? GetAscensionSprite(bool useEventContext = true) => Find(useEventContext, d => d.AscensionSprite);
    public Sprite? GetCharacterChipSprite(bool useEventContext = true) => Find(useEventContext, d => d.CharacterChipSprite);
    public Sprite? GetCollectorChipSprite(bool useEventContext = true) => Find(useEventContext, d => d.CollectorChipSprite);
    public FloatingAdObject? GetFloatingAdObject() => Find(useEventContext: true, d => d.FloatingAdObjectPrefab);
    /// <summary>
    /// The shared database is not asked here, so the answer is null when neither the event nor the
    /// main game has the picture.
    /// </summary>
    public Sprite? GetGeneratorChipSprite(bool useEventContext = true) => FindInContent(useEventContext, d => d.GeneratorChipSprite);
    public SoftCurrencyAdView? GetSoftCurrencyAdView(bool useEventContext = true) => FindInContent(useEventContext, d => d.SoftCurrencyAdViewPrefab);

    /// <summary>
    /// Answers are taken whole, not merged. If the event has a record for a room but no preview in
    /// it, the caller gets that record, not the main game's preview.
    /// </summary>
    T? Find<T>(bool useEventContext, Func<UIDatabase, T?> ask) where T : class =>
        FindInContent(useEventContext, ask) ?? Ask(Global_uiDatabase_Internal, ask);

    /// <summary>
    /// Null in place of the event's database makes Ask return null, which moves the question on to
    /// the main game.
    /// </summary>
    T? FindInContent<T>(bool useEventContext, Func<UIDatabase, T?> ask) where T : class =>
        Ask(useEventContext ? CurrentEvent_uiDatabase_Internal : null, ask) ?? Ask(MainGame_uiDatabase_Internal, ask);

    /// <summary>
    /// Guards the lambdas, which use their database without a check.
    /// </summary>
    static T? Ask<T>(UIDatabase? database, Func<UIDatabase, T?> ask) where T : class => database is null ? null : ask(database);
}
