/*
 * Checks the text form in which preferences travel to the cloud and the kind that each one has in
 * the preferences file afterwards. One test feeds single entries to the loader and reads the raw
 * JSON on disk; another sends a mixed set, deletes it and loads it back through the same entries.
 * The remaining tests hold the key list against the source code, and check which save results can
 * be replaced by a later one.
 */
using System.Text.Json;
using Engine.Core;
using QvNet.Models;

namespace Tests.Cloud;

public class CloudFormatTests : GameTest
{
    /// <summary>The value as it stands in the file, where a text has its quotes.</summary>
    string Stored(string key)
    {
        // The value is read from disk, so pending changes have to be written out before the file
        // is opened.
        Preferences.Flush();
        // Parsed afresh on every call, so a value from before the flush can't be seen.
        using var file = JsonDocument.Parse(File.ReadAllText(Path.Combine(DataFolder, Preferences.FileName)));
        // The raw text keeps the quotes, which is what tells the text "42" from the number 42.
        return file.RootElement.GetProperty(key).GetRawText();
    }

    /// <summary>
    /// Listed keys keep one kind whatever the value looks like: "42" stays text for FTUProgress.
    /// For an unlisted key the value decides: False becomes 0, 42 and 1.5 stay numbers, 1.9.2 is
    /// text as it is no number, and an ISO time is rewritten as month/day/year.
    /// </summary>
    [Theory]
    [InlineData("LastPlayedVersion", "1.5", "\"1.5\"")]
    [InlineData("FTUProgress", "42", "\"42\"")]
    [InlineData("HasCompletedWelcomeGift", "true", "\"true\"")]
    [InlineData("LAST_EVENT_ENTERED_START_TIME", "2027-03-01 09:00", "\"2027-03-01 09:00\"")]
    [InlineData("LAST_EVENT_ENTERED_ID_KEY_QVNET", "-3", "-3")]
    [InlineData("Qv_AdsEnabled", "TRUE", "1")]
    [InlineData("StrArray-CutscenesViewed", "7", "\"7\"")]
    [InlineData("StrArray-unlisted", "a,,b", "\"a,,b\"")]
    [InlineData("unlisted", "False", "0")]
    [InlineData("unlisted", "42", "42")]
    [InlineData("unlisted", "1.5", "1.5")]
    [InlineData("unlisted", "1.9.2", "\"1.9.2\"")]
    [InlineData("unlisted", "2027-03-01T09:00:00Z", "\"03/01/2027 09:00:00\"")]
    public void A_listed_key_comes_back_in_its_own_kind_and_any_other_by_its_value(string key, string value, string stored)
    {
        CloudLoader.ConvertUserPrefToPlayerPref(new() { Key = key, Value = value });
        // The prefix only marks the entry on its way; the preference is stored under the key
        // without it.
        Assert.Equal(stored, Stored(key.Replace("StrArray-", "")));
    }

    [Fact]
    public void Only_listed_preferences_that_exist_travel_and_they_come_back_as_they_were()
    {
        CloudPlayerPrefs.DeletePrefs();
        Assert.Empty(CloudPlayerPrefs.GetPlayerPrefsAsUserPrefs());
        // The order counts: the lines below pick keys by index, and the entries are expected in
        // this same order.
        string[] keys =
        [
            "LEVEL_COMPLETE", "RateUsPromptLastTriggeredDateTime", "AgreedToPrivacyTos", "CutscenesViewed", "HasCompletedWelcomeGift",
            "GoalShownDictionary_Vantor.Implementation.CollectCurrencyTypeGoal", "KeepersList_mg_stage001",
        ];
        QvPlayerPrefs.SetInt(keys[0], 4);
        QvPlayerPrefs.SetDate(keys[1], new(2027, 3, 1, 9, 0, 0, DateTimeKind.Utc));
        QvPlayerPrefs.SetBool(keys[2], true);
        QvPlayerPrefs.SetString(keys[3], "a,,b");
        QvPlayerPrefs.SetBool(keys[4], true);
        QvPlayerPrefs.SetBool(keys[5], true);
        QvPlayerPrefs.SetString(keys[6], "Open the Galley\nOpen the Bakery");
        // This key is not among those that travel, so it must be neither sent nor deleted.
        QvPlayerPrefs.SetBool("MusicMutedState", true);
        var before = keys.Select(Stored).ToArray();

        List<UserPref> sent = CloudPlayerPrefs.GetPlayerPrefsAsUserPrefs();
        // The keys at index 3 and 6 are the lists, so they alone carry the prefix; the others
        // travel under their plain names.
        Assert.Equal([.. keys[..3], "StrArray-CutscenesViewed", .. keys[4..6], "StrArray-KeepersList_mg_stage001"], sent.Select(entry => entry.Key));
        Assert.Equal("True", sent[2].Value);
        // The empty middle part has to survive, or "a,,b" would come back as "a,b".
        Assert.Equal(["a", "", "b"], CloudPlayerPrefs.GetStringArrayValues(sent[3]));
        CloudPlayerPrefs.DeletePrefs();
        Assert.DoesNotContain(keys, QvPlayerPrefs.HasKey);
        sent.ForEach(CloudLoader.ConvertUserPrefToPlayerPref);
        // Compares the kind as well as the value, so a text that returned as a number would fail
        // even if it reads the same.
        Assert.Equal(before, keys.Select(Stored));
        Assert.True(QvPlayerPrefs.GetBool("MusicMutedState"));

        // A gift's filter for numbers takes no text.
        static (string, bool) Stored(string key) => (QvPlayerPrefs.GetString(key), Engine.Core.Preferences.IsText(key));
    }

    [Fact]
    public void A_listed_key_is_written_out_in_one_place()
    {
        var code = string.Join('\n', new[] { "framework", "clients", "studio", "game" }
            .SelectMany(folder => Directory.EnumerateFiles(Path.Combine(Root, folder), "*.cs", SearchOption.AllDirectories)).Select(File.ReadAllText));
        // Splitting at a quoted key gives one piece more than it has occurrences, so 2 pieces mean
        // exactly one. The tests folder is not searched, so the literals above don't count.
        Assert.All(CloudPlayerPrefs.Keys, key => Assert.Equal(2, code.Split($"\"{key}\"").Length));
    }

    /// <summary>
    /// A later SaveComplete replaces SaveInProgress, but leaves either error and its reason in
    /// place.
    /// </summary>
    [Theory]
    [InlineData(CloudSaveResult.UnknownError, CloudSaveResult.UnknownError, DisableCloudSaveReason.Unknown)]
    [InlineData(CloudSaveResult.UnauthorizedError, CloudSaveResult.UnauthorizedError, DisableCloudSaveReason.AuthenticationFailed)]
    [InlineData(CloudSaveResult.SaveInProgress, CloudSaveResult.SaveComplete, DisableCloudSaveReason.None)]
    public void Only_a_failure_sticks(CloudSaveResult first, CloudSaveResult held, DisableCloudSaveReason reason)
    {
        var result = CloudExtensions.Hold(first);
        result.SetResult(CloudSaveResult.SaveComplete);
        Assert.Equal((held, reason), ((CloudSaveResult)result, result.GetDisableCloudSaveReason()));
    }
}
