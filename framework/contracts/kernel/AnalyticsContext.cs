/*
 * Carries the reasons for a change as three separate sets of keys and values: two for the sides of
 * a payment and one for the report. The constants supply event names, sources and item types to
 * fill them with. The properties of Context write fixed keys into its dictionary, and other keys
 * go in through SetValue. Each set has its own dictionary, so an ItemAmount given to one side
 * leaves the other side's as it was. No value is checked against the constants.
 */
namespace Vantor.Framework;

/// <summary>Why something happened: travels with each change of a currency and with many reports.</summary>
public class AnalyticsContext
{
    // The analytics backend knows these names as they stand.
    public const string Source = "source";
    /// <summary>
    /// Equals the key that Context.SubSource writes as a literal. Both must change together, or a
    /// lookup by this constant misses the value.
    /// </summary>
    public const string SubSource = "subsource";
    /// <summary>
    /// Constants are compiled into the code that uses them, so after a change of value each
    /// assembly that refers to it must be rebuilt, or it goes on sending the old text.
    /// </summary>
    public const string EventNameIdleIn = "idleIn";
    public const string EventNameIdleOut = "idleOut";
    public const string EventNameUnlock = "unlock";
    public const string SourceEventPrefix = "event";
    public const string SourceGoalReward = "Goal Reward";
    /// <summary>
    /// Also the beginning of "Goal Reward", so compare whole values: a test by prefix would take
    /// both for the same source.
    /// </summary>
    public const string SourceGoal = "Goal";
    public const string EventNamePurchase = "purchase";
    public const string EventNamePurchaseFailed = "purchaseFailed";
    public const string SourceBoughtVessium = "Bought Vessium";
    public const string SourceInApPurchaseReward = "In-App Purchase";
    public const string SourceStore = "Store";
    public const string SourceOffer = "Offer";
    public const string SourceTimeSkip = "Time Skip";
    public const string SourceBoughtTimeSkip = "Bought Time Skip";
    public const string SourceBoughtCharacterCard = "Bought Character Card";
    public const string SourceBoughtCrate = "Bought Crate";
    public const string SourceTrade = "Trade";
    public const string SourceRenovateBusiness = "Renovate Business";
    public const string SourcePurchaseBusiness = "Purchase Business";
    public const string SourceBuildBusiness = "Build Business";
    public const string SourceAddCustomers = "Add Customers";
    public const string SourceAutoCollect = "Auto Collect";
    public const string SourceViewGlobalSeasonPromo = "View Global Season Promo";
    public const string SourceViewSeasonPromo = "View Season Promo";
    public const string SourceViewPromo = "View Promo";
    public const string SourceGlobalSeasonPromo = "Global Season Promo";
    public const string SourceSeasonPromo = "Season Promo";
    public const string SourceEventPromo = "Event Promo";
    public const string EventNameLeaderboardButton = "leaderboardButton";
    public const string EventNameLeaderboardReward = "leaderboardReward";
    public const string EventNameEventReward = "eventReward";
    public const string SourceEventReward = "Event Reward";
    public const string SourceEventConversion = "Event Conversion";
    public const string ItemTypeTimeSkip = "time_skip";
    public const string ItemTypeCard = "card";
    public const string ItemTypeCharacter = "character";
    public const string ItemTypeGoal = "goal";
    public const string ItemTypeSoft = "soft";
    public const string ItemTypeVessium = "vessium";
    public const string ItemTypeBusiness = "business";
    public const string SourceVideoAdStart = "Video Ad Start";
    public const string SourceVideoAdComplete = "Video Ad Complete";
    public const string SourceVideoAdFail = "Video Ad Fail";
    public const string SourceVideoAdAborted = "Video Ad Aborted";
    public const string SourceRewardAdSoftCurrency = "Rewarded Ad Soft Currency";
    public const string SourceRewardAdMultiplier = "Rewarded Ad Multiplier";
    public const string SourceRewardAdWelcomeBack = "Rewarded Ad Welcome Back";
    public const string SourceAscensionCrate = "Ascension Crate";
    public const string SourceCrateReward = "Crate Reward";
    public const string EventNameGachaOpened = "gachaOpened";
    public const string SourceSwitchWorld = "SwitchWorld";
    public const string SourceEventThresholdComplete = "eventThresholdComplete";
    public const string SourceReturnToGame = "Return To Game";
    public const string SourceBreakpoint = "Breakpoint";
    public const string SourceUpgradeCharacter = "Upgrade Character";
    public const string EventNameEpisodeSummary = "episodeSummary";
    public const string EventNameTutorial = "tutorial";
    /// <summary>
    /// The value is spelled "dialogEvent", unlike the constant's name; searches in reports must use
    /// the value.
    /// </summary>
    public const string EventNameDialogueEvent = "dialogEvent";
    public const string EventNameAction = "action";
    public const string SourceFirstStart = "firstStart";
    public const string SourceLikeGame = "LikeGame";
    public const string SourceReset = "reset";
    public const string SourceEventTeaserClosed = "eventTeaser";
    public const string DismissRestartPrompt = "Restart Prompt Dismissed";

    /// <summary>The paying side.</summary>
    public Context currencyOutContext = new();
    /// <summary>The receiving side.</summary>
    public Context currencyInContext = new();
    /// <summary>Sent unchanged as the data of the report that goes with the change.</summary>
    public Context eventDataContext = new();

    /// <summary>
    /// Inside this class the name Source means the property and hides the outer constant, which
    /// needs its full name AnalyticsContext.Source here.
    /// </summary>
    public class Context
    {
        /// <summary>
        /// Keys are case-sensitive: "itemtype" would be a second entry beside "itemType". The
        /// properties keep no copy, so a change made here directly shows in them at once.
        /// </summary>
        public Dictionary<string, object?> data = [];

        /// <summary>
        /// Reads null both when the key is missing and when null was set, but setting null still
        /// leaves an entry in the dictionary.
        /// </summary>
        public string? Source { get => GetValue<string>("source"); set => SetValue("source", value); }
        public string? SubSource { get => GetValue<string>("subsource"); set => SetValue("subsource", value); }
        public string? ItemType { get => GetValue<string>("itemType"); set => SetValue("itemType", value); }
        public string? ItemName { get => GetValue<string>("itemName"); set => SetValue("itemName", value); }
        /// <summary>
        /// Only a stored double can be read back. Assigning 5 here stores 5.0, but
        /// SetValue("itemAmount", 5) stores an int, and this then reads 0.
        /// </summary>
        public double ItemAmount { get => GetValue<double>("itemAmount"); set => SetValue("itemAmount", value); }

        /// <summary>The type's empty value when the key is missing or holds another type; nothing is converted.</summary>
        public T? GetValue<T>(string key) => data.TryGetValue(key, out var value) && value is T typed ? typed : default;
        /// <summary>
        /// Replaces an earlier value under the key, even one of another type.
        /// </summary>
        public void SetValue<T>(string key, T value) => data[key] = value;
    }
}
