/*
 * Holds the strings that tie the code to the localised texts, in two kinds. The constants at the
 * top are mostly placeholder names: KeywordReplacement puts braces around them and replaces them
 * in the text being localised. Those in Key are paths of texts, which MakeTerm completes through
 * string.Format before Terms looks them up. Both must match the text data: a placeholder that
 * doesn't stays in the text with its braces, and for a path without a text Get returns the path
 * itself or the caller's fallback.
 */
namespace Bellhaven;

static partial class QvTranslation
{
    /// <summary>Names that texts hold in braces. The three "any" are entity ids too, with names and sprites of their own.</summary>
    public const string REWARD_NAME = "reward_name";
    public const string CHARACTER_NAME = "character_name";
    public const string CHARACTER_LEVEL = "character_level";
    public const string COST_AMOUNT = "cost_amount";
    public const string MAX_VALUE = "max_value";
    /// <summary>
    /// Filled by goals and by discounts alike. Costs have cost_amount instead, so one text can hold
    /// both.
    /// </summary>
    public const string AMOUNT = "amount";
    /// <summary>
    /// The icons for any generator and any collector go into this placeholder too. The first
    /// replacement takes each occurrence in the text, so a second one finds nothing left to fill.
    /// </summary>
    public const string CURRENCY_SPRITE = "currency_sprite";
    public const string UPGRADEABLE_CURRENCY_TYPE = "upgradeable_currency_type";
    public const string UPGRADEABLE_CURRENCY_NAME = "upgradeable_currency_name";
    /// <summary>
    /// Serves as an id, not as a placeholder: its name is looked up under a path such as
    /// BalanceData/Name/upgradeable_currency_any, and the result goes into
    /// {upgradeable_currency_name}.
    /// </summary>
    public const string UPGRADEABLE_CURRENCY_ANY = "upgradeable_currency_any";
    public const string GENERATOR_COUNT = "generator_count";
    public const string GENERATOR_NAME = "generator_name";
    public const string GENERATOR_ANY = "generator_any";
    public const string TRADE_NAME = "trade_name";
    public const string COLLECTOR_NAME = "collector_name";
    public const string COLLECTOR_ANY = "collector_any";
    public const string DURATION = "duration";
    /// <summary>
    /// Filled from a goal's live target, while {amount} can come from its data or saved record.
    /// </summary>
    public const string DYNAMIC_AMOUNT = "dynamic_amount";
    public const string TARGET_REWARD_NAME = "target_reward_name";

    /// <summary>The terms under which texts lie. {0} and {1} are to be filled in.</summary>
    public static class Key
    {
        public static class BalanceData
        {
            public const string Prefix_BalanceData = "BalanceData";
            /// <summary>
            /// The Manual terms take the prefix as their first value: "BalanceData" and "gem" give
            /// BalanceData/Name/gem, the same as MainName with "gem".
            /// </summary>
            public const string ManualName = "{0}/Name/{1}";
            public const string ManualGoalDescription = "{0}/GoalDescription/{1}";
            public const string ManualSpriteName = "{0}/SpriteName/{1}";
            /// <summary>
            /// The Main terms start from the main game's names even while a live event is played.
            /// </summary>
            public const string MainName = "BalanceData/Name/{0}";
            public const string MainGoalDescription = "BalanceData/GoalDescription/{0}";
            public const string MainSpriteName = "BalanceData/SpriteName/{0}";

            /// <summary>A live event calls things by its own names.</summary>
            public static string Prefix_Dynamic => EventPrefix?.Invoke() ?? Prefix_BalanceData;
            /// <summary>
            /// A property, since the prefix can change while the game runs: read it at each use.
            /// The prefix "Fair" gives Fair/Name/{0}. Terms.Substitute maps Fair/Name/gem to
            /// BalanceData/Name/gem, so what follows the prefix must equal the Main term. The
            /// prefix goes through string.Format as well, so it can't hold placeholder braces of
            /// its own.
            /// </summary>
            public static string DynamicName => Prefix_Dynamic + "/Name/{0}";
            public static string DynamicSpriteName => Prefix_Dynamic + "/SpriteName/{0}";
            public static string DynamicGoalDescription => Prefix_Dynamic + "/GoalDescription/{0}";
        }

        /// <summary>
        /// A term with {0} needs a value: given none, MakeTerm returns the term unformatted, and
        /// the look-up is for a path with {0} still in it.
        /// </summary>
        public static class UI
        {
            public const string TimeSkipCompletedPanel = "UI/TimeSkipCompletedPanel/{0}";
            public const string UseTimeSkipConfirmationPanel = "UI/UseTimeSkipConfirmationPanel/{0}";
            public const string GenericExplainer = "UI/GenericExplainer/{0}";
            public const string EpisodeTitle = "UI/EpisodeTitle/{0}";
            public const string EpisodeDescription = "UI/EpisodeDescription/{0}";
            public const string GenerationAdWatchPanel = "UI/GenerationAdWatchPanel/{0}";
            public const string MinigamePanel = "UI/MinigamePanel/{0}";
            public const string EndEpisodeConfirmation = "UI/EndEpisodeConfirmation/{0}";
            public const string StorePanel = "UI/StorePanel/{0}";
            public const string OffersPanel = "UI/OffersPanel/{0}";
            public const string GeneratorCollectionPanel = "UI/GeneratorCollectionPanel/{0}";
            public const string GeneratorAutomatePanel = "UI/GeneratorAutomatePanel/{0}";
            public const string GachaProbabilityPanel = "UI/GachaProbabilityPanel/{0}";
            /// <summary>
            /// Needs two values; with only one, string.Format throws a FormatException.
            /// </summary>
            public const string GoalCompletePanel = "UI/GoalCompletePanel/{0}/{1}";
            public const string CustomerMessageToolPanel = "UI/CustomerMessageToolPanel/{0}";
            public const string EventEndReturnRewarded = "UI/EventEndPanel/ReturnRewarded";
            public const string EventEndReturnUnrewarded = "UI/EventEndPanel/ReturnUnrewarded";
            public const string EventEndTitle = "UI/EventEndPanel/Title";
            public const string EventMilestonePanelEventTimerTextFormat = "UI/EventMilestonePanel/EventTimerTextFormat";
            public const string SoftCurrencyAdTitle = "UI/SoftCurrencyAdWatchPanel/Title";
            public const string AdsGenericMessageNoAdtAvailable = "UI/Ads/GenericMessage/NoAdAvailable";
            public const string GenericAssetDownloadTitle = "UI/GenericPopupPanel/AssetDownload/Title";
            public const string GenericAssetDownloadBody = "UI/GenericPopupPanel/AssetDownload/Body";
            public const string GenericAssetDownloadNoNetworkBody = "UI/GenericPopupPanel/AssetDownload/NoNetworkBody";
            public const string RebootRequired = "UI/GenericPopupPanel/AssetDownload/RebootRequired";
            public const string TryAgain = "UI/GenericButtonText/TryAgain";
            public const string Okay = "UI/GenericButtonText/Okay";
            public const string DeviceTimeInvalid = "UI/DeviceTimeInvalid/Body";

            /// <summary>
            /// Whole paths, to be used without values.
            /// </summary>
            public static class CloudSaves
            {
                public const string SaveSelectionCloudTitle = "UI/SelectCloudSaveConfirmationPanel/CloudTitle";
                public const string SaveSelectionCloudBody = "UI/SelectCloudSaveConfirmationPanel/CloudBody";
                public const string SaveSelectionLocalTitle = "UI/SelectCloudSaveConfirmationPanel/LocalTitle";
                public const string SaveSelectionLocalBody = "UI/SelectCloudSaveConfirmationPanel/LocalBody";
                public const string SaveSelectionButtonEpisode = "UI/SaveSelectionButton/Episode";
                public const string SaveSelectionButtonRemote = "UI/SaveSelectionButton/Remote";
                public const string SaveSelectionButtonLocal = "UI/SaveSelectionButton/Local";
                public const string SavesDisabledTitle = "UI/CloudSavesDisabledPanel/Title";
                public const string SavesDisabledBody = "UI/CloudSavesDisabledPanel/Body";
                public const string MoreThanOneDeviceTitle = "UI/CloudSavesMultipleDevicePanel/Title";
                public const string MoreThanOneDeviceBody = "UI/CloudSavesMultipleDevicePanel/Body";
                public const string AuthenticationFailedTitle = "UI/CloudConnectionFailedPanel/AuthenticationFailed/Title";
                public const string AuthenticationFailedBody = "UI/CloudConnectionFailedPanel/AuthenticationFailed/Body";
                /// <summary>
                /// Leads to the panel's ConnectionFailed branch, while the ConnectionFailed
                /// constants below lead to InternetConnection: go by the path, not by the
                /// constant's name.
                /// </summary>
                public const string AccountConnectionFailedTitle = "UI/CloudConnectionFailedPanel/ConnectionFailed/Title";
                public const string AccountConnectionFailedBody = "UI/CloudConnectionFailedPanel/ConnectionFailed/Body";
                public const string ConnectionFailedTitle = "UI/CloudSavesError/InternetConnection/Title";
                public const string ConnectionFailedBody = "UI/CloudSavesError/InternetConnection/Body";
                public const string AccountNotFoundTitle = "UI/CloudSavesError/AccountNotFound/Title";
                public const string AccountNotFoundBody = "UI/CloudSavesError/AccountNotFound/Body";
                /// <summary>
                /// The path says Remote where the constant says Cloud.
                /// </summary>
                public const string SaveSelectionVerifyCloud = "UI/CloudSaveSelectionVerifyPanel/BodyRemote";
                public const string SaveSelectionVerifyLocal = "UI/CloudSaveSelectionVerifyPanel/BodyLocal";
                public const string MultipleUsersOneDevice = "UI/CloudConnectionFailedPanel/MultipleUsersOneDevice/Body";
                public const string AccountConnected = "UI/GenericCloudSaves/AccountConnected";
                public const string AlreadySignedInBody = "UI/SettingsPanel/AlreadyLoggedIn";
            }
        }

        public static class Events
        {
            public const string UIEvents = "UIEvents/{0}/{1}";
            /// <summary>
            /// The same path that UIEvents gives with "EventName" as its second value.
            /// </summary>
            public const string EventName = "UIEvents/{0}/EventName";
            public const string EventHint = "UIEvents/{0}/EventHint";
        }

        public static class Purchases
        {
            public const string Name = "Purchases/Name/{0}";
            /// <summary>
            /// "pack" and "small" give Purchases/Name/pack/small. With Name the second value would
            /// be dropped without an error, as string.Format ignores surplus ones.
            /// </summary>
            public const string NameDouble = "Purchases/Name/{0}/{1}";
            public const string Buy = "Purchases/Buy";
        }

        public static class Store
        {
            /// <summary>
            /// Lies in the same branch as UI.StorePanel, which gives this very path for the value
            /// "UpTo"; renaming the branch concerns both classes.
            /// </summary>
            public const string UpTo = "UI/StorePanel/UpTo";
            public const string RefreshesIn = "UI/StorePanel/RefreshesIn";
        }
    }
}
