using QvNet.Models;
using Vantor.Implementation;
using static Bellhaven.Utils.CloudSaves;

namespace Nerith;

/// <summary>Makes the copy that was fetched last the local save: its files and its preferences, both or neither.</summary>
public class CloudLoader(CloudContext context) : CloudStep<CloudLoadResult>(context, CloudLoadResult.DisabledError)
{
    /// <summary>Raised when the files were replaced. Everything read from the old ones must be read anew before anything is saved.</summary>
    public event Action? SaveReplaced;

    protected override void Run() => Load();

    void Load()
    {
        // An entry without a value is on its way out.
        var entries = (Context.Retriever.FullRetriever.UserPrefs ?? []).Where(entry => entry.Value is not null).ToLookup(IsUserPrefVantorData);
        var (jsonPrefs, playerPrefs) = (entries[true], entries[false].ToList());
        SetResult(CloudLoadResult.Filter);

        Dictionary<string, string> files = [];
        foreach (var entry in jsonPrefs)
            if (entry.Key!.Replace(CloudSaveVantorPrefix, "") is var name && !CloudFileWriter.IsTemporary(name)) files[name] = entry.Value!;
        if (!JsonFolderHelper.IsTextStartAndEndValidJsonData(files.GetValueOrDefault(VnInstaller.USER_SAVED_DATA)))
        {
            NerithLog.LogError("The cloud copy has no player record, so it is not loaded.");
            Finish(CloudLoadResult.VantorLoadError);
            return;
        }

        var isSwapped = Context.FileWriter.AttemptSafelyOverwriteLocalSaveWithCloudSave(files, () => ReplacePlayerPrefs(playerPrefs));
        SetResult(isSwapped ? CloudLoadResult.VantorLoad : CloudLoadResult.VantorLoadError);
        if (Context.FileWriter.HasReplacedSave)
        {
            SaveReplaced?.Invoke();
            QvPlayerPrefs.OnKeysChanged([.. CloudPlayerPrefs.Keys.Union(playerPrefs.Select(entry => CloudPlayerPrefs.LocalKeyOf(entry.Key!)))]);
            SetResult(CloudLoadResult.PlayerPrefLoad);
        }
        Finish(CloudLoadResult.Success);
    }

    /// <summary>A listed preference that the copy lacks goes too: a parked purchase that the other computer has granted would be granted again.</summary>
    static void ReplacePlayerPrefs(List<UserPref> playerPrefs)
    {
        CloudPlayerPrefs.DeletePrefs();
        playerPrefs.Where(entry => entry.Key != UserPrefLastSaveIdentifierKey).ToList().ForEach(ConvertUserPrefToPlayerPref);
        CloudSyncState.Settle(CloudSyncState.Now);
        UserCompletedForceCloudLoad();
    }

    public static void ConvertUserPrefToPlayerPref(UserPref entry) => CloudPlayerPrefs.Restore(entry.Key!, entry.Value ?? "");
}
