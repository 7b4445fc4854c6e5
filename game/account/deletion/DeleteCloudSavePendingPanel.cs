using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>Tells that the request to delete the account is on its way, or waits to be carried out.</summary>
public class DeleteCloudSavePendingPanel : AccountDeletionPanel
{
    const string SendingTerm = "UI/DeleteCloudSavePendingPanel/Sending", AcceptedTerm = "UI/DeleteCloudSavePendingPanel/Body";

    [Data] LocalisedText body;
    /// <summary>A window needs a way out.</summary>
    [Data] PushButton quitButton;

    static bool IsAccepted => QvPlayerPrefs.GetBool(Utils.Prefs.AccountDeletionInProgress);

    protected override void Initialise()
    {
        base.Initialise();
        quitButton.onClickActions.Add(Utils.QuitApplication);
    }

    protected override void Enabled() => ShowState();
    protected override void HandleFrame() => ShowState();

    void ShowState()
    {
        var term = IsAccepted ? AcceptedTerm : SendingTerm;
        if (body.Term != term) body.Term = term;
        if (quitButton.Interactable != IsAccepted) quitButton.Interactable = IsAccepted;
    }

    protected override void OnAsyncLoadComplete(AsyncLoadCompleteAction action)
    {
        // The request of a deleted user did arrive, and the last panel is due.
        if (DeleteCloudSaveConfirmationPanel.IsUserDeleted) return;
        CheckExpectingDeletionResponse();
        CheckAccountDeletionInProgress();
    }

    /// <summary>The game ended before the reply came.</summary>
    static void CheckExpectingDeletionResponse()
    {
        if (!QvPlayerPrefs.GetBool(Utils.Prefs.ExpectingAccountDeletionResponse)) return;
        QvPlayerPrefs.SetBool(Utils.Prefs.ExpectingAccountDeletionResponse, false);
        GenericPopupPanel.ShowPanel(DeleteCloudSavePanel.REQUEST_SEND_FAILED, null, PanelBackButtonAction.Close);
    }

    void CheckAccountDeletionInProgress()
    {
        if (IsAccepted) Show(PanelBackButtonAction.Ignore);
    }
}
