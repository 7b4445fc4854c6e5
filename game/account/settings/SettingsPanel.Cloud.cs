/*
 * Shows the cloud save side of the settings: whether the player is signed in, and whether copying
 * goes on or has stalled. SetUpCloudSaveButtons runs on injection and binds the keys, and
 * UpdateCloudSaveButtons redraws what depends on the state. Redraws follow when the panel is
 * shown, when the state or connection events fire, and when a check in each frame finds that
 * IsStalled has changed. IsResting counts beside the feature switch, so a player who had signed in
 * still sees the account.
 */
using Engine.Controls;
using Engine.Core;
using Nerith.ConfigurationFeatureFlags;
using Platform;
using Scripts.NerithVantor.UI.Panels.CloudSaves;
using CloudTerms = Bellhaven.QvTranslation.Key.UI.CloudSaves;

namespace Nerith;

// Signing in, and whether the save is being copied.
partial class SettingsPanel
{
    [Data] PushButton linkADeviceButton, gameServiceLoginButton, gameServiceLoggedInButton, deleteAccountButton;
    [Data] SceneObject gameServiceLoginArea, deleteAccountArea;
    [Data] LocalisedText loginLocalize, loggedInLocalize;
    [Data] TermParameters loginParams, loggedInParams;
    /// <summary>One of these is shown, and tells how things stand.</summary>
    [Data] SceneObject signedOutState, copyingState, stalledState;

    ICloudSaveService? _cloudSaveService;
    /// <summary>
    /// What the last redraw showed. HandleFrame compares it with IsStalled, so that it redraws only
    /// on a change and not in every frame.
    /// </summary>
    bool showsStalled;

    static bool HasCloudSaves => FeatureConfiguration.IsFeatureActive<CloudSavesFeatureConfiguration>();

    /// <summary>The backend can't use its data in this run. A player who had signed in still has an account, and is told so.</summary>
    static bool IsResting => LocalBackend.Current.Rest is not null && Utils.CloudSaves.Enabled;

    /// <summary>
    /// Any one cause is enough. Without a cloud save service the last test is false, and rest and
    /// the connection decide alone.
    /// </summary>
    bool IsStalled => IsResting || !Utils.NetworkConnection.HasQvNetConnection || _cloudSaveService is { IsStalled: true };

    /// <summary>Nobody announces a normal save that has failed.</summary>
    protected override void HandleFrame()
    {
        if (IsStalled != showsStalled) UpdateCloudSaveButtons();
    }

    void SetUpCloudSaveButtons()
    {
        deleteAccountArea.SetActive(HasCloudSaves);
        linkADeviceButton.Object.SetActive(HasCloudSaves);
        if (HasCloudSaves)
        {
            Bind(deleteAccountButton, OnDeleteAccountClicked);
            Bind(linkADeviceButton, OnLinkADeviceClicked);
            Bind(gameServiceLoginButton, OnGameServiceLoginClicked);
        }
        // While the backend rests the feature may be off, but the key for a signed-in player shows
        // then and has to answer.
        if (HasCloudSaves || IsResting) Bind(gameServiceLoggedInButton, OnGameServiceLoggedInClicked);
        UpdateCloudSaveButtons();
    }

    void UpdateCloudSaveButtonLocalization()
    {
        Utils.Translation.SetLocalizeParameter(loginLocalize, loginParams, Utils.CloudSaves.ProviderKey, Utils.CloudSaves.GetPlatformProvider());
        Utils.Translation.SetLocalizeParameter(loggedInLocalize, loggedInParams, Utils.CloudSaves.ProviderKey, Utils.CloudSaves.GetPlatformProvider());
    }

    void AddCloudSaveStateListener()
    {
        // A panel that was covered is shown again without having been hidden.
        RemoveCloudSaveStateListener();
        if (!HasCloudSaves) return;
        Utils.CloudSaves.OnCloudStateChanged += OnCloudStateChanged;
        Utils.NetworkConnection.ConnectionStatusChanged += OnConnectionStatusChanged;
    }

    void RemoveCloudSaveStateListener()
    {
        // Taking off a handler that isn't there does nothing, so this may run before any was added
        // and more than once.
        Utils.CloudSaves.OnCloudStateChanged -= OnCloudStateChanged;
        Utils.NetworkConnection.ConnectionStatusChanged -= OnConnectionStatusChanged;
    }

    void OnCloudStateChanged(CloudState state) => UpdateCloudSaveButtons();
    void OnConnectionStatusChanged(bool connected) => UpdateCloudSaveButtons();

    void UpdateCloudSaveButtons()
    {
        // Rest alone counts as signed in, because && binds tighter than ||. At rest with the
        // feature off, signedIn and stalled are both true, so the login area shows and, of the
        // three states, only stalledState. Signed out and offline, only signedOutState shows, as
        // the other two need signedIn.
        var signedIn = IsResting || HasCloudSaves && Utils.CloudSaves.Enabled;
        var stalled = showsStalled = IsStalled;
        gameServiceLoginArea.SetActive(HasCloudSaves || IsResting);
        gameServiceLoginButton.Object.SetActive(!signedIn);
        gameServiceLoggedInButton.Object.SetActive(signedIn);
        signedOutState.SetActive(!signedIn);
        copyingState.SetActive(signedIn && !stalled);
        stalledState.SetActive(signedIn && stalled);
        gameServiceLoc[SERVICE_ID] = QvTranslation.Get(signedIn ? "UI/SettingsPanel/IsConnected" : "UI/SettingsPanel/NotConnected");
    }

    static void OnDeleteAccountClicked() => Open<DeleteCloudSavePanel>();
    static void OnLinkADeviceClicked() => Open<LinkADevicePanel>();
    static void OnGameServiceLoginClicked() => Open<CloudConnectGamePanel>();

    static void OnGameServiceLoggedInClicked() => PanelManager.Instance?.GetPanel<GenericPopupPanel>()?.ShowPopup(new GenericPopupTermContainer
    {
        TitleTerm = CloudTerms.AccountConnected,
        DescriptionTerm = CloudTerms.AlreadySignedInBody,
        ButtonTerm = QvTranslation.Key.UI.Okay,
        LocalizationParameters = { [Utils.CloudSaves.ProviderKey] = Utils.CloudSaves.GetPlatformProvider() },
    }, null, PanelBackButtonAction.Close);
}
