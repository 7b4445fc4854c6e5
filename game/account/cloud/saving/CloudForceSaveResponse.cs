/*
 * Fits a forced save into the steps of its base class. It holds back while Context.SaveResponse
 * has a save running, then wraps the retrieving, saving and deleting steps so that the result of
 * each goes to the failure handler.
 */
using System.Collections;
using Nerith.CloudSaves.UserAuthentication;

namespace Nerith;

/// <summary>The forced save: it waits only for a normal one that is running, and its failure switches cloud saves off.</summary>
public class CloudForceSaveResponse(CloudContext context, IFileSerializer serializer, IUserLoginService userLoginService)
    : CloudSaveResponseBase(context, serializer, userLoginService)
{
    protected override bool SaveConditionsValid() => !Context.SaveResponse.SaveCoroutineActive;
    protected override IEnumerator PreConditionsChecked_IE() => WaitForSaveCoroutineCompletion_IE();

    IEnumerator WaitForSaveCoroutineCompletion_IE()
    {
        while (Context.SaveResponse.SaveCoroutineActive) yield return null;
    }

    protected override IEnumerator UserPrefsRetrievalResponse_IE() => DisablingOnFailure(base.UserPrefsRetrievalResponse_IE(), () => retrieverResult);
    protected override IEnumerator SaverResponse_IE() => DisablingOnFailure(base.SaverResponse_IE(), () => saveResult);
    protected override IEnumerator DeleterResponse_IE() => DisablingOnFailure(base.DeleterResponse_IE(), () => deleteResult);

    /// <summary>
    /// The result is passed as a function because its field is filled only while the step runs.
    /// Read at the call, it would still hold the value from before.
    /// </summary>
    IEnumerator DisablingOnFailure<T>(IEnumerator step, Func<T> result) where T : struct, Enum
    {
        yield return step;
        CloudExtensions.HandleFailedResult(result(), Context.Disabler);
    }
}
