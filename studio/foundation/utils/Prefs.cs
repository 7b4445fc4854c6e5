/*
 * Names entries in the player's store and keeps the lists of characters and generators that the
 * player has viewed. Each list is a string array under one key, and an id missing from it counts
 * as new. The character and generator methods only choose the key; the two entity methods do the
 * reading and writing. Some keys take their text from other classes, so a change there moves the
 * entry here too.
 */
namespace Bellhaven;

static partial class Utils
{
    /// <summary>Keys that several features share. They stand in players' stores, so they never change.</summary>
    public static class Prefs
    {
        // Stage, events and progress
        public const string MainGameCurrentStage = "MAIN_GAME_CURRENT_STAGE";
        /// <summary>
        /// Holds an int that Stage reads both to tell whether the main game is complete and to tell
        /// whether the bundle download stage is reached.
        /// </summary>
        public const string LevelCompletedKey = Vantor.Implementation.StandardContent.LevelCompleteKey;
        /// <summary>
        /// Despite its name this flag does not serve events alone: HasReachedBundleDownloadStage
        /// accepts it in place of a high enough completed level.
        /// </summary>
        public const string HasReachedTargetStageToUnlockEvents = "HAS_REACHED_TARGET_STAGE_KEY";
        public const string LastEventEnteredId = "LAST_EVENT_ENTERED_ID_KEY";
        /// <summary>
        /// Only the suffix sets this apart from the key before it, so the two ids are stored side
        /// by side and neither overwrites the other.
        /// </summary>
        public const string LastQvNetEventEnteredId = "LAST_EVENT_ENTERED_ID_KEY_QVNET";
        public const string LastEventEnteredStartTime = "LAST_EVENT_ENTERED_START_TIME";
        public const string UnclaimedEventRewardCache = "UNCLAIMED_EVENT_REWARDS_CACHE";
        public const string EventsPlayedCount = "EVENTS_PLAYED_COUNT";
        public const string ViewedContentIds = "Viewed_Content_IDs";
        public const string HasDisplayedEpisodeTitlePanel = "HAS_DISPLAYED_EPISODE_TITLE_PANEL";
        public const string FtuProgressKey = "FTUProgress";
        public const string CutscenesViewedKey = "CutscenesViewed";
        public const string CreditsViewedKey = "CreditsViewed";

        // Collections
        public const string GeneratorsViewed = "GeneratorsViewed";
        public const string CharactersViewed = "CharactersViewed";
        public const string GeneratorKeyPrefix = "GENERATOR_COLLECTION_AVAILABLE_";
        /// <summary>
        /// The two prefixes differ in their last word as well, AVAILABLE against VIEWED, so one
        /// can't be derived from the other by swapping the entity's name.
        /// </summary>
        public const string CharacterKeyPrefix = "CHARACTER_COLLECTION_VIEWED_";
        public const string HasConvertedLegacyPrefs = "HasConvertedLegacyPrefs";

        // Store, offers, ads and rating
        public const string StoreCyclingDataKey = "StoreCyclingData";
        public const string OfferCacheKey = "offerCache";
        public const string IgnoredTargetedOfferIds = "Ignored_Targeted_Offer_IDs";
        public const string PendingContentSpecificPurchaseRewardsKey = "PendingContentSpecificPurchaseRewards";
        /// <summary>
        /// The stored text shares little with the constant's name, so look for LastSoftAdActive
        /// when inspecting a store.
        /// </summary>
        public const string SoftCurrencyAdUnlocked = "LastSoftAdActive";
        public const string GdprSaveKey = "Qv_Ads_HasGDPRConsent";
        /// <summary>
        /// The texts are not built by one pattern: this one has no underscore after Ads, while its
        /// neighbours have. Generating them from a common prefix would miss this entry.
        /// </summary>
        public const string AdsSaveKey = "Qv_AdsEnabled";
        public const string RewardedSaveKey = "Qv_Ads_RewardedEnabled";
        public const string InterstitialsSaveKey = "Qv_Ads_InterstitialsEnabled";
        public const string BannersSaveKey = "Qv_Ads_BannersEnabled";
        /// <summary>
        /// An alias of the QvPlayerPrefs constant: both names reach the same entry, so a write
        /// through either is seen through the other.
        /// </summary>
        public const string LastNumberAdsWatched = QvPlayerPrefs.LAST_NUMBER_ADS_WATCHED;
        public const string SingularAdsWatchedKey = "Singular_Ads_Watched";
        public const string RateUsPromptCountKey = "RateUsPromptCount";
        public const string RateUsPromptRatedKey = "RateUsRated";
        public const string RateUsPromptLastTriggeredDateTimeKey = "RateUsPromptLastTriggeredDateTime";
        public const string RateUsMaxPromptDateTimeKey = "RateUsMaxPromptDateTime";
        public const string RateUsPromptResetAlreadyRatedVersionKey = "RateUsPromptResetAlreadyRatedVersion";
        public const string RateUsPromptResetTriggerCountVersionKey = "RateUsPromptResetTriggerCountVersion";

        // Device, settings, versions and saves
        public const string DeviceSpecificAppId = "DEVICE_REGISTRATION_ID";
        public const string NotificationsSaveKey = "Qv_NotificationsEnabled";
        public const string NotificationsPromptKey = "Qv_NotificationsPrompt";
        public const string PrivacyTosKey = "AgreedToPrivacyTos";
        /// <summary>
        /// The name speaks of a volume and the stored text of a muted state. Renaming the text to
        /// match would lose the setting that players already have.
        /// </summary>
        public const string MusicCurrentVolumeSaveKey = "MusicMutedState";
        public const string SoundEffectsCurrentVolumeSaveKey = "SFXMutedState";
        /// <summary>Ambience and sound effects share one switch.</summary>
        public const string AmbientCurrentVolumeSaveKey = SoundEffectsCurrentVolumeSaveKey;
        public const string LastSavedGameVersion = QvPlayerPrefs.LAST_SAVED_GAME_VERSION;
        public const string LastSavedQvCodeVersion = QvPlayerPrefs.LAST_SAVED_Qv_CODE_VERSION;
        public const string LastSavedDate = QvPlayerPrefs.LAST_SAVED_DATE;
        public const string AssetBundleVersion = "Qv_AB_BundleVersion";
        public const string ManifestKey = "__abm_manifest_version__";
        /// <summary>
        /// Stored under a text about a serialization step, which a search for the constant's name
        /// will not find.
        /// </summary>
        public const string CurrentCloudSaveFileWritingStatus = "LastCloudSaveSerializationStep";
        public const string UserPrefLastSaveDate = "userPrefLastSaveDate";
        public const string UserPrefLastSaveIdentifier = "userPrefLastSaveIdentifier";
        public const string UserPrefVersion = "userPrefVersion";
        public const string ShouldForceCloudLoadKey = "ShouldForceCloudLoad";
        public const string SaveSelectionButtonKey = "SaveSelectionButtonKey";
        public const string CloudSaveState = "CloudSaveStateKey";
        /// <summary>
        /// The stored text mentions only the episode, not the bundles that the name speaks of.
        /// </summary>
        public const string CloudLastLoadedEpisodeNeedsBundles = "CloudLastLoadedEpisodeKey";
        public const string CloudSaveUserID = "CloudSaveUserIDKey";
        public const string AccountDeletionInProgress = "PendingAccountDeletionInProgress";
        public const string AccountDeletionUserID = "AccountDeletionUserID";
        public const string ExpectingAccountDeletionResponse = "ExpectingAccountDeletionRequestQvNetResponse";

        /// <summary>The player has not looked at it yet.</summary>
        public static bool IsEntityNewlyAcquired(string viewedPrefKey, string entityId) =>
            !QvPlayerPrefs.HasKey(viewedPrefKey) || !QvPlayerPrefs.GetStringArray(viewedPrefKey).Contains(entityId);

        /// <summary>
        /// Adds the id once, however often it is called. With "a" stored, viewing "b" gives "a",
        /// "b", and viewing "b" again leaves that as it is. Ids are compared exactly, upper and
        /// lower case included.
        /// </summary>
        public static void SetEntityAcquisitionViewed(string viewedPrefKey, string entityId)
        {
            // A missing key stands for an empty list, so the first id viewed creates the entry.
            string[] viewed = QvPlayerPrefs.HasKey(viewedPrefKey) ? QvPlayerPrefs.GetStringArray(viewedPrefKey) : [];
            // New ids go to the end, which keeps the order of first viewing. The array is written
            // back even when nothing was added.
            QvPlayerPrefs.SetStringArray(viewedPrefKey, viewed.Contains(entityId) ? viewed : [.. viewed, entityId]);
        }

        /// <summary>
        /// Asking changes nothing: the id stays new until SetCharacterAcquisitionViewed stores it.
        /// </summary>
        public static bool IsCharacterNewlyAcquired(string id) => IsEntityNewlyAcquired(CharactersViewed, id);
        public static void SetCharacterAcquisitionViewed(string id) => SetEntityAcquisitionViewed(CharactersViewed, id);
        /// <summary>
        /// Generators have their own list, so an id viewed as a character can still be new here.
        /// </summary>
        public static bool IsGeneratorNewlyAcquired(string id) => IsEntityNewlyAcquired(GeneratorsViewed, id);
        public static void SetGeneratorAcquisitionViewed(string id) => SetEntityAcquisitionViewed(GeneratorsViewed, id);
    }
}
