/*
 * Turns the local preferences of a save into the key and value texts of a cloud copy, and back.
 * One table gives each key a kind, which picks the formatting on the way out and the parsing in
 * Restore. Keys that exist in large numbers are found by their beginnings in the local store.
 * Lists of texts carry a prefix in the cloud only, and this prefix alone tells Restore their kind.
 */
using Engine.Core;
using QvNet.Models;
using static Bellhaven.Utils.Prefs;

namespace Nerith;

/// <summary>The preferences that belong to a save, and how they stand in its cloud copy.</summary>
public static class CloudPlayerPrefs
{
    const string ArrayPrefix = Utils.CloudSaves.CloudSaveStringArrayPrefix;

    /// <summary>
    /// Date needs a formatter and a parser of its own, while Text and StringArray are both stored
    /// locally as plain strings.
    /// </summary>
    enum Kind { Text, Integer, Flag, StringArray, Date }

    /// <summary>
    /// A key that is neither here nor in a family is not uploaded and outlives DeletePrefs.
    /// Changing a row's kind also changes how existing copies are read: "12" comes back as a string
    /// under Text, but as a number under Integer.
    /// </summary>
    static readonly (string Key, Kind Kind)[] listed =
    [
        (PatchingManager.LastPlayedVersionKey, Kind.Text),
        (LastEventEnteredId, Kind.Text),
        (LastQvNetEventEnteredId, Kind.Integer),
        (LastEventEnteredStartTime, Kind.Text),
        (UnclaimedEventRewardCache, Kind.Text),
        (HasReachedTargetStageToUnlockEvents, Kind.Flag),
        (LevelCompletedKey, Kind.Integer),
        (GeneratorsViewed, Kind.StringArray),
        (CharactersViewed, Kind.StringArray),
        (Utils.Constants.NEW_GENERATOR_OBTAINED, Kind.Flag),
        (Utils.Constants.NEW_CHARACTER_OBTAINED, Kind.Flag),
        (StoreCyclingDataKey, Kind.Text),
        (OfferCacheKey, Kind.Text),
        (IgnoredTargetedOfferIds, Kind.StringArray),
        (MainGameCurrentStage, Kind.Integer),
        (ViewedContentIds, Kind.StringArray),
        (HasDisplayedEpisodeTitlePanel, Kind.Flag),
        (RateUsPromptCountKey, Kind.Integer),
        (RateUsPromptLastTriggeredDateTimeKey, Kind.Date),
        (FtuProgressKey, Kind.Text),
        (NotificationsSaveKey, Kind.Flag),
        (NotificationsPromptKey, Kind.Flag),
        (PrivacyTosKey, Kind.Flag),
        (SoftCurrencyAdUnlocked, Kind.Flag),
        (GdprSaveKey, Kind.Flag),
        (AdsSaveKey, Kind.Flag),
        (RewardedSaveKey, Kind.Flag),
        (InterstitialsSaveKey, Kind.Flag),
        (BannersSaveKey, Kind.Flag),
        (LastNumberAdsWatched, Kind.Integer),
        (SingularAdsWatchedKey, Kind.Integer),
        (PendingContentSpecificPurchaseRewardsKey, Kind.Text),
        (CutscenesViewedKey, Kind.StringArray),
        (SaveSelectionButtonKey, Kind.StringArray),
        (CloudSyncState.UploadsKey, Kind.Integer),
        (AccountDeletionInProgress, Kind.Integer),
        (ABTesting.ABTestingManager.ABTestingParticipantDictionaryKey, Kind.Text),
        (WelcomeGiftService.CompletedKey, Kind.Integer),

        // Things begun and not finished: their triggers will not fire again on the other computer.
        (InterruptedScenes.Key, Kind.StringArray),
        (WaitingIntroductions.Key, Kind.StringArray),
        (StorySequencePanel.NapGivenKey, Kind.Flag),
        (WelcomeGiftService.PendingKey, Kind.Flag),
        (UntoldPurchases.Key, Kind.StringArray),

        // Panels that are shown only once
        (EventTeaserPanel.SeenKey, Kind.Flag),
    ];

    /// <summary>The beginnings of keys of which there are many: one for each kind of job that the player has met, and one for each chapter.</summary>
    static readonly (string Prefix, Kind Kind)[] families = [(UserSettingsManager.ShownGoalsPrefix, Kind.Flag), (KeepersList.KeptBelow, Kind.StringArray)];

    /// <summary>
    /// The list is built anew at each read, because the family keys depend on what the store holds
    /// at that moment.
    /// </summary>
    static (string Key, Kind Kind)[] All =>
    [
        .. listed,
        .. from family in families from key in Preferences.Keys where key.StartsWith(family.Prefix, StringComparison.Ordinal) select (key, family.Kind),
    ];

    /// <summary>The keys as the local store has them.</summary>
    public static IEnumerable<string> Keys => All.Select(pref => pref.Key);

    /// <summary>The backend keeps these itself.</summary>
    public static List<string> GetQvNetMetadataUserPrefKeys() => [UserPrefLastSaveDate, UserPrefLastSaveIdentifier, UserPrefVersion];

    /// <summary>
    /// The result holds only keys that are set, so it can be shorter than the table.
    /// </summary>
    public static List<UserPref> GetPlayerPrefsAsUserPrefs()
    {
        List<UserPref> prefs = [];
        foreach (var (key, kind) in All)
        {
            Action<List<UserPref>, string> add = kind switch
            {
                Kind.Integer => AddIntPref,
                Kind.Flag => AddBoolPref,
                Kind.StringArray => AddStringArrayPref,
                Kind.Date => AddDateTimePref,
                _ => AddStringPref,
            };
            add(prefs, key);
        }
        return prefs;
    }

    public static void AddStringPref(List<UserPref> prefs, string key) => Add(prefs, key, QvPlayerPrefs.GetString(key));
    public static void AddIntPref(List<UserPref> prefs, string key) => Add(prefs, key, $"{QvPlayerPrefs.GetInt(key)}");
    public static void AddBoolPref(List<UserPref> prefs, string key) => Add(prefs, key, $"{QvPlayerPrefs.GetBool(key)}");
    public static void AddFloatPref(List<UserPref> prefs, string key) => Add(prefs, key, $"{QvPlayerPrefs.GetFloat(key)}");
    /// <summary>
    /// The list is already one string with commas in the store, so it is passed on as it is, and
    /// only the key changes.
    /// </summary>
    public static void AddStringArrayPref(List<UserPref> prefs, string key) => Add(prefs, key, QvPlayerPrefs.GetString(key), ArrayPrefix);

    public static void AddDateTimePref(List<UserPref> prefs, string key) =>
        Add(prefs, key, $"{QvPlayerPrefs.GetDate(key, Engine.Core.Clock.UtcNow.ToLocalTime()):G}");

    /// <summary>
    /// A key that is not set adds nothing. Without this check a getter's fallback would be uploaded
    /// as if the player had that value.
    /// </summary>
    static void Add(List<UserPref> prefs, string key, string value, string prefix = "")
    {
        if (QvPlayerPrefs.HasKey(key)) prefs.Add(new() { Key = prefix + key, Value = value });
    }

    /// <summary>
    /// Keys takes its snapshot as an array before the first deletion, so the loop does not walk
    /// through the store while changing it.
    /// </summary>
    public static void DeletePrefs()
    {
        foreach (var key in Keys) QvPlayerPrefs.DeleteKey(key);
    }

    /// <summary>
    /// "a,b" gives two values. A preference without the prefix gives none, but one with the prefix
    /// and a null or empty value gives a single empty text, because Split returns one piece for it.
    /// </summary>
    public static string[] GetStringArrayValues(UserPref? pref) => pref?.Key?.Contains(ArrayPrefix) == true ? (pref.Value ?? "").Split(',') : [];

    /// <summary>
    /// A key without the prefix comes back unchanged, and Restore relies on that to tell lists from
    /// the rest.
    /// </summary>
    public static string LocalKeyOf(string cloudKey) => cloudKey.Replace(ArrayPrefix, "");

    /// <summary>A listed key gets its own kind back, any other the first that its value reads as.</summary>
    public static void Restore(string cloudKey, string value)
    {
        var key = LocalKeyOf(cloudKey);
        // The prefix decides first, then the table. Family flags are in neither, so they get null
        // and are recognised by their value: "True" becomes a flag.
        var kind = key != cloudKey ? Kind.StringArray : Array.FindIndex(listed, pref => pref.Key == key) is >= 0 and var row ? listed[row].Kind : (Kind?)null;
        // The order matters for an unknown key: "12" would also read as a float, so whole numbers
        // are tried before it. The version test keeps a text such as "1.2.3" from being taken for
        // a date. A listed value that does not parse as its kind, such as "abc" for an Integer,
        // ends up as a string.
        if (kind is null or Kind.Flag && bool.TryParse(value, out var flag)) QvPlayerPrefs.SetBool(key, flag);
        else if (kind is null or Kind.Integer && int.TryParse(value, out var whole)) QvPlayerPrefs.SetInt(key, whole);
        else if (kind is null && float.TryParse(value, out var number)) QvPlayerPrefs.SetFloat(key, number);
        else if (kind is null or Kind.Date && !System.Version.TryParse(value, out _) && DateTime.TryParse(value, out var date)) QvPlayerPrefs.SetDate(key, date);
        else QvPlayerPrefs.SetString(key, value);
    }
}
