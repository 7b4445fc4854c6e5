/*
 * Sends the keys of a prepared list to the backend as one delete request and turns the status of
 * the reply into a result. The list and SeenVersion have to be set before the step starts: the
 * save routine sets both and then awaits the step, while DeleteUserPrefs sets the list and starts
 * at once.
 */
using QvNet;
using QvNet.Models;
using static Bellhaven.Utils.CloudSaves;

namespace Nerith;

/// <summary>Takes entries out of the cloud copy.</summary>
public class CloudDeleter(CloudContext context) : CloudStep<CloudDeleteResult>(context, CloudDeleteResult.DisabledError)
{
    List<UserPref> _deletionPrefs = [];

    /// <summary>The version of the copy in which the entries were found.</summary>
    public int SeenVersion { get; set; }

    /// <summary>
    /// Replaces the earlier list and sends nothing yet; the keys are read when Run builds the
    /// request.
    /// </summary>
    public void SetDeletionPrefs(List<UserPref> prefs) => _deletionPrefs = prefs;

    public void DeleteUserPrefs(List<UserPref> prefs)
    {
        SetDeletionPrefs(prefs);
        StartResponse();
    }

    protected override void Run() => QvNetAPI.UserPrefController.Delete([.. _deletionPrefs.Select(pref => pref.Key!)],
        (status, _, _) => Finish(HandleDeleteResponseStatusCode(status)), SeenVersion);

    static CloudDeleteResult HandleDeleteResponseStatusCode(int status) => status switch
    {
        SuccessCode => CloudDeleteResult.DeleteComplete,
        UnauthorizedCode => CloudDeleteResult.UnauthorizedError,
        InProgressCode => CloudDeleteResult.DeleteInProgress,
        ConflictCode => CloudDeleteResult.ConflictError,
        _ => CloudDeleteResult.UnknownError,
    };
}
