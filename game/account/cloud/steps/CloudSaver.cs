using QvNet;
using QvNet.Models;
using static Bellhaven.Utils.CloudSaves;

namespace Nerith;

/// <summary>Sends the whole save in one request.</summary>
public class CloudSaver(CloudContext context) : CloudStep<CloudSaveResult>(context, CloudSaveResult.DisabledError)
{
    List<UserPref>? prepared;

    /// <summary>The version of the copy that may be overwritten.</summary>
    public int SeenVersion { get; set; }

    public static List<UserPref> GetAllUserPrefs() => [.. GetVantorUserPrefs(), .. GetPlayerPrefUserPrefs()];
    public static List<UserPref> GetPlayerPrefUserPrefs() => CloudPlayerPrefs.GetPlayerPrefsAsUserPrefs();

    public static List<UserPref> GetVantorUserPrefs() =>
        [.. JsonFolderHelper.ConvertFolderToJsonStrings().Select(file => new UserPref { Key = CloudSaveVantorPrefix + file.Key, Value = file.Value })];

    /// <summary>The next run sends these beside the files, in place of the preferences as they stand by then.</summary>
    public void SetNextPrefs(List<UserPref> prefs) => prepared = prefs;

    protected override void Run() => Save();

    void Save()
    {
        List<UserPref> all = [];
        var prefs = prepared;
        prepared = null;
        if (JsonFolderHelper.Attempt(() => all = prefs is null ? GetAllUserPrefs() : [.. GetVantorUserPrefs(), .. prefs]))
            QvNetAPI.UserPrefController.Save(all, (status, _, _) => Finish(HandleSaveResponseStatusCode(status)), SeenVersion);
        else Finish(CloudSaveResult.UnknownError);
    }

    static CloudSaveResult HandleSaveResponseStatusCode(int status) => status switch
    {
        SuccessCode => CloudSaveResult.SaveComplete,
        UnauthorizedCode => CloudSaveResult.UnauthorizedError,
        InProgressCode => CloudSaveResult.SaveInProgress,
        ConflictCode => CloudSaveResult.ConflictError,
        _ => CloudSaveResult.UnknownError,
    };
}
