using System.Collections;
using Nerith.CloudSaves.UserAuthentication;
using QvNet;

namespace Nerith;

/// <summary>The normal save: it keeps the gap, gives way to a forced one, and fails without a word.</summary>
public class CloudSaveResponse(CloudContext context, IFileSerializer serializer, IUserLoginService userLoginService)
    : CloudSaveResponseBase(context, serializer, userLoginService)
{
    bool singleActiveDeviceSignedIn;
    CloudRetrieverResult _identifierResponse;

    public override bool IsStalled => base.IsStalled || CloudExtensions.IsFailure(_identifierResponse);

    bool IsFirstSaveOfSession => IsFirstSave && Context.ForceSaveResponse.IsFirstSave;
    bool IsFirstSaveOrSingleDevice => IsFirstSaveOfSession || singleActiveDeviceSignedIn;

    protected override bool SaveConditionsValid() => !Context.ForceSaveResponse.SaveCoroutineActive && Context.MaxSaveTimer.CanSave && IsFirstSaveOrSingleDevice;

    protected override IEnumerator PreConditionsChecked_IE()
    {
        if (IsFirstSaveOfSession) yield break;
        if (!CloudSaveResponseFailed) yield return UserPrefsIdentifierRetrievalResponse_IE();
        SetSingleDeviceSignedIn();
    }

    IEnumerator UserPrefsIdentifierRetrievalResponse_IE() => Context.Retriever.LastSaveIdentifier.Await(result => _identifierResponse = result);

    void SetSingleDeviceSignedIn()
    {
        singleActiveDeviceSignedIn = false;
        if (CloudSaveResponseFailed || CloudExtensions.IsFailure(_identifierResponse)) return;
        // Without an identifier nothing is known: the next save asks again.
        if (Context.Retriever.LastSaveIdentifier.UserPref?.Value is not { } lastSaver) return;
        if (lastSaver == QvNetAPI.InstallationId) singleActiveDeviceSignedIn = true;
        else Context.Disabler.DisableSavesForSession(DisableCloudSaveReason.MoreThanOneDevice);
    }
}
