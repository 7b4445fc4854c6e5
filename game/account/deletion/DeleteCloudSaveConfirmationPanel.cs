using Engine.Core;
using QvNet;
using Vantor.Implementation;

namespace Nerith;

/// <summary>Tells that the backend has deleted the account. The panel's key wipes this computer's save, and ends the game.</summary>
public class DeleteCloudSaveConfirmationPanel : AccountDeletionPanel
{
    [Data] PushButton confirmationButton;

    /// <summary>Null before the world is loaded.</summary>
    SerializationService? saves;

    /// <remarks>A backend that has lost its data has lost the request too, and takes us for somebody new: its word would never come.</remarks>
    public static bool IsUserDeleted => QvNetAPI.User is { } user
        && (user.Deleted || (QvPlayerPrefs.GetString(Utils.Prefs.AccountDeletionUserID) is { Length: > 0 } asked && asked != user.UserId));

    /// <summary>The panel sleeps until it is shown, and the backend may answer only when the pending panel is up.</summary>
    public override void LoadPanel()
    {
        NerithQvNetManager.OnQvNetInitialised -= OnQvNetInitialised;
        if (!NerithQvNetManager.QvNetInitialised) NerithQvNetManager.OnQvNetInitialised += OnQvNetInitialised;
    }

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        saves = resolver.Resolve<SerializationService>();
    }

    protected override void Initialise()
    {
        base.Initialise();
        confirmationButton.onClickActions.Add(HandleOnClicked);
    }

    protected override void OnAsyncLoadComplete(AsyncLoadCompleteAction action) => CheckQvNetUserDeleted();

    void OnQvNetInitialised(bool success)
    {
        if (!success) return;
        NerithQvNetManager.OnQvNetInitialised -= OnQvNetInitialised;
        if (this.IsAlive()) CheckQvNetUserDeleted();
    }

    public bool CheckQvNetUserDeleted()
    {
        if (isBeingPresented || !IsUserDeleted) return false;
        PanelManager.Instance!.GetPanel<DeleteCloudSavePendingPanel>()?.ForceHide();
        Show(PanelBackButtonAction.Ignore);
        return true;
    }

    void HandleOnClicked()
    {
        // A store that is open would write its records again on the way out.
        saves?.ResetUser();
        AccountWipe.Run();
        Utils.QuitApplication();
    }
}
