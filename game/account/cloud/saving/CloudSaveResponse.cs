using System.Collections;
using Engine.Core;
using Nerith.CloudSaves.UserAuthentication;
using QvNet;

namespace Nerith;

/// <summary>The normal save: it keeps the gap, gives way to a forced one, and fails without a word.</summary>
public class CloudSaveResponse(CloudContext context, IFileSerializer serializer, IUserLoginService userLoginService)
    : CloudSaveResponseBase(context, serializer, userLoginService)
{
    bool singleActiveDeviceSignedIn;
    CloudRetrieverResult _identifierResponse;
    Routine? farewell;
    /// <summary>The game rests or ends, and what this save doesn't send stays behind.</summary>
    bool isLast;

    public override bool IsStalled => base.IsStalled || CloudExtensions.IsFailure(_identifierResponse);

    bool IsFirstSaveOfSession => IsFirstSave && Context.ForceSaveResponse.IsFirstSave;
    bool IsFirstSaveOrSingleDevice => IsFirstSaveOfSession || singleActiveDeviceSignedIn;

    public override void Cleanup()
    {
        farewell?.Stop();
        base.Cleanup();
    }

    public void SendUnsent()
    {
        farewell?.Stop();
        farewell = LastWords.Await(CoroutineHelper.Instance!.StartRoutine(SendUnsent_IE())!);
    }

    IEnumerator SendUnsent_IE()
    {
        // One that is under way may have taken the save before the last change.
        while (SaveCoroutineActive || Context.ForceSaveResponse.SaveCoroutineActive) yield return null;
        if (!CloudSyncState.HasUnsentProgress) yield break;
        // The backend may have recovered, and this is the time to find out.
        ForgetFailures();
        // The save's first step, which runs at once, asks whether it may go on.
        isLast = true;
        AttemptSave();
        isLast = false;
    }

    protected override bool SaveConditionsValid() =>
        !Context.ForceSaveResponse.SaveCoroutineActive && (isLast || Context.MaxSaveTimer.CanSave && IsFirstSaveOrSingleDevice);

    protected override IEnumerator PreConditionsChecked_IE()
    {
        // The save proper looks for other devices itself.
        if (isLast || IsFirstSaveOfSession) yield break;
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
