/*
 * Takes an email address and a typed confirmation phrase, then sends a support ticket that asks
 * for deletion. OnShow prepares the fields, each edit runs ValidateInput to switch the delete
 * button, and OnConfirmPressed validates again before it sends. The reply reaches
 * OnDeletionRequestSent, which records the outcome in the preferences. The pending and
 * confirmation panels read those preferences, also after a restart, so they carry the state of a
 * request beyond the life of this form.
 */
using Corvelle.Services.PlayerID;
using Engine.Controls;
using Engine.Core;
using Nerith.ConfigurationFeatureFlags;
using Platform;
using QvNet;
using QvNet.Models;

namespace Nerith;

/// <summary>The form that asks support to delete the account.</summary>
public class DeleteCloudSavePanel : Panel, IInjectable, IConfigurationFeatureFlagged
{
    public const string REQUEST_SEND_FAILED = "UI/DeleteCloudSavePanel/RequestFailed";

    const string CONFIRMATION_PHRASE = "UI/DeleteCloudSavePanel/ConfirmationPhrase";
    const string CONFIRMATION_PHRASE_TEMPLATE = "UI/DeleteCloudSavePanel/Body/ConfirmationPhraseTemplate";
    const string DELETION_MESSAGE_TEMPLATE = "\nThis is an automated message sent from the in-game account deletion tool.\n\n"
        + "Please delete this user's account and progress. It must be completed within 7 days of this message being sent.\nUserID: {0}\nConnectionID: {1}\n";

    [Data] PushButton deleteButton;
    [Data] Label confirmationPhraseDescriptionText;
    [Data] TextField confirmationPhraseInputField, emailInputField;

    ICloudSaveService? cloudSaveService;
    string confirmationPhraseLocalised = "";
    /// <summary>Whether the form is open. A message may cover it, and what was typed must be there afterwards.</summary>
    bool isOpen;

    public bool ConfigurationFeatureFlagged => FeatureConfiguration.IsFeatureActive<CloudSavesFeatureConfiguration>();

    static DeleteCloudSavePendingPanel? PendingPanel => PanelManager.Instance?.GetPanel<DeleteCloudSavePendingPanel>();

    /// <summary>
    /// With the feature off the service is not resolved, and the null is tolerated where the save
    /// is forced.
    /// </summary>
    public void Inject(IResolver resolver) => cloudSaveService = ConfigurationFeatureFlagged ? resolver.Resolve<ICloudSaveService>() : null;

    protected override void Initialise()
    {
        base.Initialise();
        deleteButton.onClickActions.Add(OnConfirmPressed);
        confirmationPhraseInputField.Changed += OnInputValueChanged;
        emailInputField.Changed += OnInputValueChanged;
    }

    protected override void Deinitialise()
    {
        deleteButton.onClickActions.Remove(OnConfirmPressed);
        confirmationPhraseInputField.Changed -= OnInputValueChanged;
        emailInputField.Changed -= OnInputValueChanged;
        base.Deinitialise();
    }

    protected override void OnShow()
    {
        base.OnShow();
        // A form that returns from under a message still has isOpen set, so only a fresh opening
        // empties the fields.
        if (!isOpen) confirmationPhraseInputField.Text = emailInputField.Text = "";
        isOpen = true;
        // Read anew at each showing, so that the phrase compared is the same one that the
        // description shows.
        confirmationPhraseLocalised = QvTranslation.Get(CONFIRMATION_PHRASE);
        confirmationPhraseDescriptionText.Text = Fill(QvTranslation.Get(CONFIRMATION_PHRASE_TEMPLATE), confirmationPhraseLocalised);
        OnInputValueChanged("");
    }

    protected override void OnHide()
    {
        isOpen = false;
        base.OnHide();
    }

    /// <summary>
    /// A template may leave values out, but a placeholder without a value, such as {2} with two
    /// values, makes string.Format throw.
    /// </summary>
    static string Fill(string template, params object?[] values) => string.Format(template, values);

    void OnInputValueChanged(string text) => deleteButton.Interactable = ValidateInput();

    /// <summary>
    /// Case is ignored but spaces count: for the phrase "Delete", "delete" passes and "delete "
    /// does not. The address needs no more than an @.
    /// </summary>
    bool ValidateInput() => emailInputField.Text.Contains('@') && !string.IsNullOrWhiteSpace(confirmationPhraseInputField.Text)
        && confirmationPhraseInputField.Text.Equals(confirmationPhraseLocalised, StringComparison.OrdinalIgnoreCase);

    void OnConfirmPressed()
    {
        if (!Utils.NetworkConnection.HasQvNetConnection)
            GenericPopupPanel.ShowPanel(Utils.NetworkConnection.NO_NETWORK_BODY_LOCALISATION_KEY, null, PanelBackButtonAction.Close);
        else if (ValidateInput()) SendDeletionRequestTicket();
    }

    void SendDeletionRequestTicket()
    {
        deleteButton.Interactable = confirmationPhraseInputField.CanInteract = emailInputField.CanInteract = false;
        // Saved before the ticket goes out. If the game ends before the reply, the next load finds
        // the flag still set and reports the request as failed.
        QvPlayerPrefs.SetBool(Utils.Prefs.ExpectingAccountDeletionResponse, true);
        QvPlayerPrefs.Save();
        PendingPanel?.Show(PanelBackButtonAction.Ignore);
        var metadata = Utils.QvNet.GetDeviceInfoMetadata();
        metadata.GameUserId = PlayerID.GetPlayerID();
        QvNetAPI.SupportController.CreateTicket(new() { Message = CreateDeletionMessage(), Email = emailInputField.Text.Trim(), MetaDataContent = metadata }, OnDeletionRequestSent);
    }

    /// <summary>
    /// The first value is the player ID and the second the backend's user ID, which is left blank
    /// when no user is known.
    /// </summary>
    public static string CreateDeletionMessage() => Fill(DELETION_MESSAGE_TEMPLATE, PlayerID.GetPlayerID(), QvNetAPI.User?.UserId);

    void OnDeletionRequestSent(int status, SupportTicket? ticket, ServerError error)
    {
        // The preferences are written before the check that the panel is alive, so the outcome is
        // kept even if the form has gone meanwhile.
        var isAccepted = NerithQvNetManager.IsErrorCodeWithinSuccessRange(status);
        QvPlayerPrefs.SetBool(Utils.Prefs.ExpectingAccountDeletionResponse, false);
        if (isAccepted)
        {
            QvPlayerPrefs.SetBool(Utils.Prefs.AccountDeletionInProgress, true);
            // IsUserDeleted later compares this with the current user: another ID there counts as
            // proof that the account is gone.
            QvPlayerPrefs.SetString(Utils.Prefs.AccountDeletionUserID, QvNetAPI.User?.UserId ?? "");
            // From now on there is no game to come back to.
            NotificationCentre.Current.Close();
        }
        QvPlayerPrefs.Save();
        if (!this.IsAlive()) return;
        if (isAccepted)
        {
            // The fields stay locked and the pending panel stays up; it changes to its accepted
            // text by reading AccountDeletionInProgress.
            cloudSaveService?.AttemptForceSave();
            return;
        }
        confirmationPhraseInputField.CanInteract = emailInputField.CanInteract = true;
        PendingPanel?.ForceHide();
        GenericPopupPanel.ShowPanel(REQUEST_SEND_FAILED, null, PanelBackButtonAction.Close);
    }
}
