/*
 * Fills two cards with the summaries of both saves and turns the player's click into an event.
 * DisplayPanel takes the cloud summary from its caller, while the local one is read from the
 * stored preferences, and both pass through Fill. A click on a card goes by way of
 * CloudSaveSelectionVerifyPanel, and its event is raised only after a yes there; signing out
 * raises its event at once. No method here closes the panel or applies the choice.
 */
using Engine.Controls;
using Engine.Core;
using Nerith.CloudSaves;
using QvNet.Models;
using Terms = Bellhaven.QvTranslation.Key.UI.CloudSaves;

namespace Scripts.NerithVantor.UI.Panels.CloudSaves;

/// <summary>Shows this computer's save beside the cloud's. Only a choice closes the panel, or signing out, which leaves both as they are.</summary>
public class CloudSaveSelectionPanel : Panel
{
    internal const string XX = "XX";

    [Data] LocalisedText _descriptionLocalize;
    [Data] TermParameters _descriptionParams;
    [Data] SaveSelectionButton _cloudSelectionButton, _localSelectionButton;
    [Data] PushButton signOutButton;
    /// <summary>Says why all keys are grey.</summary>
    [Data] SceneObject offlineNote;

    public event Action? LocalSaveSelected, CloudSaveSelected, SignOutSelected;

    static CloudSaveSelectionVerifyPanel? _verifyPanel => PanelManager.Instance!.GetPanel<CloudSaveSelectionVerifyPanel>();

    protected override void Initialise()
    {
        base.Initialise();
        _localSelectionButton.onClickActions.Add(OnLocalSelectionClicked);
        _cloudSelectionButton.onClickActions.Add(OnCloudSelectionClicked);
        signOutButton.onClickActions.Add(OnSignOutClicked);
    }

    protected override void HandleFrame() => offlineNote.SetActive(!Utils.NetworkConnection.HasQvNetConnection);

    public void DisplayPanel(UserPref cloudSummary)
    {
        SetupCloudSelectionButton(cloudSummary);
        SetupLocalSelectionButton();
        // With no connection at this moment the keys stay grey, even though true is passed.
        SetInteractable(true);
        Show(PanelBackButtonAction.Ignore);
    }

    void SetupCloudSelectionButton(UserPref summary) => Fill(_cloudSelectionButton, CloudPlayerPrefs.GetStringArrayValues(summary), isCloud: true);
    void SetupLocalSelectionButton() => Fill(_localSelectionButton, QvPlayerPrefs.GetStringArray(Utils.Prefs.SaveSelectionButtonKey), isCloud: false);

    static void Fill(SaveSelectionButton button, string[] values, bool isCloud)
    {
        TryModifySaveSelectionDataIfEpisodeXX(SaveSelectionData.Of(values), out var shown);
        button.SetupSelectionButton(shown, isCloud);
    }

    /// <summary>The last episode goes without a number.</summary>
    public static bool TryModifySaveSelectionDataIfEpisodeXX(SaveSelectionData data, out SaveSelectionData modified)
    {
        // An empty or unreadable episode, or a missing helper, counts as not the last one and
        // leaves the data unchanged. If the helper names 12 as the last, "12" becomes XX, and
        // SaveSelectionButton picks its term by that mark.
        var isLast = int.TryParse(data.episode, out var episode) && EpisodeXXHelper.Instance?.IsEpisodeXX(episode) == true;
        modified = isLast ? data with { episode = XX } : data;
        return isLast;
    }

    protected override void OnShow()
    {
        Utils.Translation.SetLocalizeParameter(_descriptionLocalize, _descriptionParams, Utils.CloudSaves.ProviderKey, Utils.CloudSaves.GetPlatformProvider());
        base.OnShow();
    }

    void OnCloudSelectionClicked() => Verify(CloudSaveSelected, Terms.SaveSelectionVerifyCloud);
    void OnLocalSelectionClicked() => Verify(LocalSaveSelected, Terms.SaveSelectionVerifyLocal);

    void OnSignOutClicked()
    {
        // Goes before the event: a subscriber that gets its answer during the call may enable the
        // keys again, and a later lock would undo that.
        SetInteractable(false);
        SignOutSelected?.Invoke();
    }

    /// <summary>While the backend is asked to sign the player out, nothing else can be chosen.</summary>
    public void SetInteractable(bool interactable) =>
        _cloudSelectionButton.Interactable = _localSelectionButton.Interactable = signOutButton.Interactable = interactable && Utils.NetworkConnection.HasQvNetConnection;

    /// <summary>
    /// onYes holds the subscribers as they were at the click. With none it is null, and a yes then
    /// only closes the verify panel.
    /// </summary>
    static void Verify(Action? onYes, string term) => _verifyPanel?.Show(onYes, term);
}
