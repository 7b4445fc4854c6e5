using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Engine.Core;
using Platform;
using QvNet;
using QvNet.Models;
using Vantor.Implementation;

namespace Nerith;

/// <summary>Compares this computer's save with the cloud copy. Neither is replaced unasked while it holds something that the other lacks.</summary>
/// <remarks>The comparison is kept in the preferences, which reach the disk in one whole with the records.</remarks>
public static class CloudSyncState
{
    /// <summary>Exists while nothing of this save would be missed, and holds a <see cref="Fingerprint"/>.</summary>
    const string SettledKey = "CloudSaveSettled";

    /// <summary>Exists until the backend knows the player's name again.</summary>
    const string LinkLostKey = "CloudSaveLinkLost";

    /// <summary>Progress of which no action tells. A purchase may be parked before any service listens.</summary>
    static readonly string[] silentProgress = [Utils.Prefs.PendingContentSpecificPurchaseRewardsKey, Utils.Prefs.FtuProgressKey, Utils.Prefs.CutscenesViewedKey];

    /// <summary>Settings that the player has made for one device. A copy of the save on another device asks for them anew.</summary>
    static readonly string[] ofThisDevice =
    [
        SettledKey, LinkLostKey, Utils.Prefs.UserPrefVersion, Utils.Prefs.CloudSaveState, Utils.Prefs.CloudSaveUserID, Utils.Prefs.ShouldForceCloudLoadKey,
        Utils.Prefs.AccountDeletionInProgress, Utils.Prefs.AccountDeletionUserID, Utils.Prefs.ExpectingAccountDeletionResponse,
    ];

    /// <summary>Counts the uploads that this save goes back to, once in the preferences and once among the records: two parts that were put together by hand differ.</summary>
    public const string UploadsKey = "CloudSaveUploads", UploadsRecord = "cloud_save_uploads";

    /// <summary>Grows whenever the player has done something.</summary>
    public static int ProgressCount { get; private set; }

    [BeforeFirstScene(0)]
    static void CheckDevice()
    {
        // The saver's name is a key of its device. Earlier versions took it over from the copy.
        Preferences.Delete(Utils.Prefs.UserPrefLastSaveIdentifier);
        if (DeviceKeys.IsSaveFromElsewhere) Array.ForEach(ofThisDevice, Preferences.Delete);
        Preferences.Flush();
    }

    public static void ForgetSignIn()
    {
        Array.ForEach(ofThisDevice, QvPlayerPrefs.DeleteKey);
        Utils.CloudSaves.SetState(CloudState.None);
        QvPlayerPrefs.Save();
    }

    /// <summary>The save as it was when an upload read it.</summary>
    public readonly record struct Moment(int ProgressCount, string Fingerprint);

    public static Moment Now => new(ProgressCount, Fingerprint);

    /// <summary>Whether the player has done something that no cloud copy holds.</summary>
    public static bool HasUnsentProgress => QvPlayerPrefs.GetString(SettledKey) != Fingerprint;

    static string Fingerprint =>
        Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', silentProgress.Select(key => QvPlayerPrefs.GetString(key))))));

    public static void NoteProgress()
    {
        ProgressCount++;
        QvPlayerPrefs.DeleteKey(SettledKey);
    }

    /// <summary>Notes that the save of that moment is in the cloud, came from there, or was given up by the player.</summary>
    public static void Settle(Moment moment)
    {
        if (moment.ProgressCount == ProgressCount) QvPlayerPrefs.SetString(SettledKey, moment.Fingerprint);
    }

    /// <summary>Notes that the player preferred this computer's save to that version of the copy. A load notes its version by itself.</summary>
    /// <param name="version">Null where there is none, or the versions are now another user's.</param>
    public static void SetKnownVersion(string? version)
    {
        if (version is null) QvPlayerPrefs.DeleteKey(Utils.Prefs.UserPrefVersion);
        else QvPlayerPrefs.SetString(Utils.Prefs.UserPrefVersion, version);
    }

    /// <summary>Whether another installation has saved the copy, and this one has neither taken it nor turned it down.</summary>
    public static bool IsNews(List<UserPref>? copy) =>
        ValueOf(copy, Utils.Prefs.UserPrefLastSaveIdentifier) is { } saver && saver != QvNetAPI.InstallationId
        && ValueOf(copy, Utils.Prefs.UserPrefVersion) != QvPlayerPrefs.GetString(Utils.Prefs.UserPrefVersion);

    /// <summary>0 where nothing was ever saved.</summary>
    public static int VersionOf(List<UserPref>? copy) => int.TryParse(ValueOf(copy, Utils.Prefs.UserPrefVersion), out var version) ? version : 0;

    static string? ValueOf(List<UserPref>? copy, string key) => copy?.Find(entry => entry.Key == key)?.Value;

    /// <summary>No name leads to the backend's user, so no other device would find what is uploaded.</summary>
    public static bool IsUserUnlinked => QvNetAPI.User is { Linked: false };

    /// <summary>The player has signed in, and the backend has forgotten it.</summary>
    public static bool IsLinkLost => QvPlayerPrefs.HasKey(LinkLostKey);

    /// <summary>Takes a sign-in that has lost its link back to the step that links it, unless the account was deleted, and forgets the copy's known version.</summary>
    public static void CheckLink()
    {
        if (Utils.CloudSaves.GetState() < CloudState.Connected || !IsUserUnlinked || DeleteCloudSaveConfirmationPanel.IsUserDeleted) return;
        QvPlayerPrefs.SetBool(LinkLostKey, true);
        SetKnownVersion(null);
        Utils.CloudSaves.SetState(CloudState.Authenticated);
        QvPlayerPrefs.Save();
    }

    public static void NoteLink() => QvPlayerPrefs.DeleteKey(LinkLostKey);

    public static bool HasPlayerRecord(ISerializer store) => store.Deserialize<UserSavedData>(VnInstaller.USER_SAVED_DATA, out _);

    /// <summary>Runs before any record is read, also with cloud saves off. A game that begins anew where files were lost must not replace their copy unasked.</summary>
    public static void CheckSaveAtStart(IFileSerializer files)
    {
        CloudFileWriter.RepairAtStart(files);
        files.RecordRefused += OnRecordLost;
        if (Utils.CloudSaves.Enabled && !files.isClosed && (files.hasLostRecord || !HasPlayerRecord(files) || UploadsIn(files) != Uploads)) OnRecordLost();
    }

    static int Uploads => QvPlayerPrefs.GetInt(UploadsKey);
    static int UploadsIn(ISerializer store) => store.Deserialize<UploadsSavedData>(UploadsRecord, out var record) ? record.Count : 0;

    static void SetUploads(ISerializer store, int count)
    {
        QvPlayerPrefs.SetInt(UploadsKey, count);
        // One that still waits for its pass gives way to a new one only after it was read.
        UploadsIn(store);
        store.MarkDirty(UploadsRecord, new UploadsSavedData(count));
    }

    /// <summary>Counts an upload before it is sent, so that the copy has the number too.</summary>
    public static void NoteUpload(ISerializer store, List<UserPref>? copy) => SetUploads(store, Math.Max(Uploads, UploadsIn(copy)) + 1);

    /// <summary>The player plays on with this save, whatever it was put together from.</summary>
    public static void NoteSaveKept(ISerializer store) => SetUploads(store, Math.Max(Uploads, UploadsIn(store)));

    static int UploadsIn(List<UserPref>? copy) => int.TryParse(ValueOf(copy, UploadsKey), out var count) ? count : 0;

    /// <summary>Whether somebody has put back a save that is older than its own copy.</summary>
    public static bool IsOlderThan(List<UserPref>? copy, ISerializer store)
    {
        if (ValueOf(copy, Utils.Prefs.UserPrefVersion) is not { } version || version == QvPlayerPrefs.GetString(Utils.Prefs.UserPrefVersion)) return false;
        if (UploadsIn(copy) != Uploads) return UploadsIn(copy) > Uploads;
        // Earlier versions didn't count.
        return Uploads == 0 && store.Deserialize<UserSavedData>(VnInstaller.USER_SAVED_DATA, out var player) && player.timeModified < TimeOf(copy);
    }

    /// <summary>Game time of the copy's last change to the player's record; 0 when its text doesn't tell.</summary>
    static long TimeOf(List<UserPref>? copy)
    {
        try
        {
            return RecordJson.Read<UserSavedData>(ValueOf(copy, Utils.CloudSaves.CloudSaveVantorPrefix + VnInstaller.USER_SAVED_DATA) ?? "{}")!.timeModified;
        }
        catch (JsonException)
        {
            return 0;
        }
    }

    static void OnRecordLost()
    {
        if (Utils.CloudSaves.Enabled && !Utils.CloudSaves.ShouldForceCloudLoad) LetThePlayerChoose();
    }

    /// <summary>Goes on as after a first sign-in: nothing is uploaded, and both saves are shown when the game has loaded.</summary>
    public static void LetThePlayerChoose()
    {
        Utils.CloudSaves.SetState(CloudState.Connected);
        Utils.CloudSaves.UserCompletedForceCloudLoad();
        QvPlayerPrefs.Save();
    }

    /// <summary>False while the player waits for the cloud's save, and while the folder holds parts of two saves.</summary>
    public static bool MayWriteToCloud => Utils.CloudSaves.Enabled && !Utils.CloudSaves.ShouldForceCloudLoad && !CloudFileWriter.IsSwapUnfinished;
}
