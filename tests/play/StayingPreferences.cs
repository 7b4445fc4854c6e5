using System.Text.Json;
using Engine.Core;

namespace Tests;

/// <summary>Holds every preference that any test's game has written to be one that goes with the cloud's copy of the game, or one that is declared here to stay on its device.</summary>
static class StayingPreferences
{
    static readonly string[] keys =
    [
        // The device's own settings, and what it has told others or fetched
        "MusicMutedState", "SFXMutedState", "GeneratorPurchaseCount", "CharacterCollectionFilterSettings", "PlayerLabelGizmo",
        "DeviceKeys", "DEVICE_REGISTRATION_ID", "PendingNotifications", "ostrel_installed", "ENDPOINT INDEX", "Newsreel_NextNotice",
        "Qv_AB_BundleVersion", "__abm_manifest_version__", "clearBundleCacheFix1.9.2", "PlayedVersionsList", "Qv_LastSaveDate", "Qv_LastSavedVersion", "Qv_ShardCodeVersion",
        "RateUsRated", "RateUsMaxPromptDateTime", "RateUsPromptResetAlreadyRatedVersion", "RateUsPromptResetTriggerCountVersion", "EVENTS_PLAYED_COUNT",
        "CreditsViewed", "LAST_STAGE_COMPLETED",

        // Where it stands with the cloud
        "CloudSaveSettled", "CloudSaveLinkLost", "CloudSaveStateKey", "CloudSaveUserIDKey", "CloudLastLoadedEpisodeKey", "ShouldForceCloudLoad", "LastCloudSaveSerializationStep",
        "userPrefVersion", "userPrefLastSaveDate", "HasConvertedLegacyPrefs", "AccountDeletionUserID", "ExpectingAccountDeletionRequestQvNetResponse",

        // Two devices with one of these would both be paid, or neither
        "ContentCodeClaims", "KeptPurchaseTransactions", "PendingContentSpecificPurchaseRewards_unreadable",
        "CurrentlyWatchingAd", "IronSourceAdNetwork", "IronSourceAuctionId", "IronSourceCountry", "IronSourceInstanceId",

        // Only tests have it
        "tea",
    ];

    static bool Stays(string key) => keys.Contains(key) || key.StartsWith("QvNet", StringComparison.Ordinal) || key.EndsWith("_ClearedAllNotifications", StringComparison.Ordinal);

    /// <param name="folder">That of a game that was closed.</param>
    public static void Check(string folder)
    {
        if (!Directory.Exists(folder)) return;
        foreach (var file in Directory.GetFiles(folder, Preferences.FileName, SearchOption.AllDirectories))
        {
            using var stored = JsonDocument.Parse(File.ReadAllText(file));
            string[] written = [.. stored.RootElement.EnumerateObject().Select(entry => entry.Name).Where(key => key[0] != '$')];
            // Some that go with the copy are told by how they begin, and only if they are there.
            Array.ForEach(written, key => Preferences.SetInt(key, 1));
            string[] unknown = [.. written.Except(CloudPlayerPrefs.Keys).Where(key => !Stays(key))];
            Preferences.DeleteAll();
            Assert.True(unknown.Length == 0, $"Does it belong to the player's progress? Then it needs a line in {nameof(CloudPlayerPrefs)}, or else one in {nameof(StayingPreferences)}: {string.Join(", ", unknown)}");
        }
    }
}
