/*
 * Starts the first sign-in when the connect button is pressed, and hands the screen to
 * CloudConnectAuthenticatingPanel, which waits for the answer. The outcome is dealt with by those
 * who subscribe to the login service.
 */
using Engine.Core;
using Nerith.CloudSaves.UserAuthentication;
using Nerith.ConfigurationFeatureFlags;

namespace Scripts.NerithVantor.UI.Panels.CloudSaves;

/// <summary>Says what signing in is good for, and begins it.</summary>
public class CloudConnectGamePanel : Panel, IInjectable, IConfigurationFeatureFlagged
{
    [Data] PushButton connectButton;

    IUserLoginService? _userLoginService;

    public bool ConfigurationFeatureFlagged => FeatureConfiguration.IsFeatureActive<CloudSavesFeatureConfiguration>();

    /// <summary>
    /// Stays null with the feature off, and a click then does nothing.
    /// </summary>
    public void Inject(IResolver resolver) => _userLoginService = ConfigurationFeatureFlagged ? resolver.Resolve<IUserLoginService>() : null;

    protected override void Initialise()
    {
        base.Initialise();
        connectButton.onClickActions.Add(OnConnectClicked);
    }

    protected override void Deinitialise()
    {
        connectButton.onClickActions.Remove(OnConnectClicked);
        _userLoginService = null;
        base.Deinitialise();
    }

    void OnConnectClicked()
    {
        if (_userLoginService is null) return;
        // An attempt that never got as far as a save must not tie this computer to its name.
        if (!Utils.CloudSaves.Enabled) QvPlayerPrefs.DeleteKey(Utils.Prefs.CloudSaveUserID);
        // The waiting panel goes up before the attempt starts. It leaves when an answer comes, so
        // one shown after a quick answer would stay.
        PanelManager.Instance!.GetPanel<CloudConnectAuthenticatingPanel>()?.Show(PanelBackButtonAction.Ignore);
        Hide();
        _userLoginService.AttemptFirstTimeUserAuthentication();
    }

    public override void Hide()
    {
        connectButton.Interactable = true;
        base.Hide();
    }
}
