/*
 * Collects an e-mail address and a message and sends them, with device data and the player's id,
 * as a support ticket. Pressing confirm checks the fields, then the connection, and only then
 * sends. The confirm button carries the state: Confirm, then Confirming, then Confirmed, or back
 * to Confirm when the ticket did not arrive.
 */
using Corvelle.Services.PlayerID;
using Engine.Controls;
using Engine.Core;
using QvNet;
using QvNet.Models;

namespace Nerith;

/// <summary>The form that sends a ticket to support.</summary>
/// <remarks>It empties itself whenever it is switched on, so it must be modal: a message over it would else wipe what was written.</remarks>
public class CustomerMessageToolPanel : Panel
{
    const string CONFIRM_KEY = "Confirm", CONFIRMING_KEY = "Confirming", CONFIRMED_KEY = "Confirmed", ERROR_KEY = "Error",
        INCORRECT_VALIDATION_KEY = "IncorrectValidation";

    [Data] TextField emailField, messageField;
    [Data] PushButton confirmButton;
    [Data] LocalisedText confirmButtonLocalize;

    /// <summary>The ticket whose reply the form waits for.</summary>
    SupportTicket? sent;

    protected override void Enabled()
    {
        base.Enabled();
        // Forgetting the ticket makes a reply that is still under way fail the comparison in Send,
        // so it can't mark the emptied form as confirmed.
        sent = null;
        emailField.Text = messageField.Text = "";
        emailField.CaretPosition = messageField.CaretPosition = 0;
        SetConfirmButton(CONFIRM_KEY);
    }

    public void OnConfirmPressed()
    {
        // One @ anywhere is enough for the address; blanks around it are cut off in Send.
        if (messageField.Text.Length == 0 || !emailField.Text.Contains('@')) OpenErrorMessage(TermOf(INCORRECT_VALIDATION_KEY));
        else if (!Utils.NetworkConnection.HasQvNetConnection) OpenErrorMessage(Utils.NetworkConnection.NO_NETWORK_BODY_LOCALISATION_KEY);
        else Send();
    }

    void Send()
    {
        SetConfirmButton(CONFIRMING_KEY);
        var device = Utils.QvNet.GetDeviceInfoMetadata();
        device.GameUserId = PlayerID.GetPlayerID();
        var ticket = sent = new() { Message = messageField.Text, Email = emailField.Text.Trim(), MetaDataContent = device };
        QvNetAPI.SupportController.CreateTicket(ticket, (status, _, _) =>
        {
            if (!this.IsAlive() || sent != ticket) return;
            var arrived = CheckStatusCode(status);
            SetConfirmButton(arrived ? CONFIRMED_KEY : CONFIRM_KEY);
            if (!arrived) OpenErrorMessage(TermOf(ERROR_KEY));
        });
    }

    void SetConfirmButton(string key)
    {
        // Only the Confirm key leaves the button usable, so no second ticket can go out while one
        // is under way. After a success it stays locked until the form is switched on again.
        confirmButton.Interactable = key == CONFIRM_KEY;
        QvTranslation.SetTermOnLocalizeComponent(confirmButtonLocalize, TermOf(key));
    }

    static string TermOf(string key) => QvTranslation.MakeTerm(QvTranslation.Key.UI.CustomerMessageToolPanel, key);
    static bool CheckStatusCode(int status) => Utils.QvNet.NetworkStatusCode.IsSuccessStatusCode(status, null);
    static void OpenErrorMessage(string term) => GenericPopupPanel.ShowPanel(term, null, PanelBackButtonAction.Close);
}
