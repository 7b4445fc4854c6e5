using Nerith.CloudSaves.UserAuthentication;
using Nerith.ConfigurationFeatureFlags;

namespace Scripts.NerithVantor.UI.Panels.CloudSaves;

/// <summary>Keeps the player's hands off the game until the sign-in has answered.</summary>
public class CloudConnectAuthenticatingPanel : Panel, IInjectable, IConfigurationFeatureFlagged
{
    IUserLoginService? _userLoginService;

    public bool ConfigurationFeatureFlagged => FeatureConfiguration.IsFeatureActive<CloudSavesFeatureConfiguration>();

    public void Inject(IResolver resolver)
    {
        if (!ConfigurationFeatureFlagged) return;
        _userLoginService = resolver.Resolve<IUserLoginService>();
        _userLoginService.SubscribeOnQvNetConnectionComplete(OnQvNetConnectionComplete);
        _userLoginService.SubscribeOnManualAuthenticationComplete(OnFirstTimeUserAuthenticationComplete);
    }

    protected override void Deinitialise()
    {
        _userLoginService?.UnsubscribeOnQvNetConnectionComplete(OnQvNetConnectionComplete);
        _userLoginService?.UnsubscribeOnManualAuthenticationComplete(OnFirstTimeUserAuthenticationComplete);
        _userLoginService = null;
        base.Deinitialise();
    }

    void OnQvNetConnectionComplete(QvNetLoginResponse response) => Leave();
    void OnFirstTimeUserAuthenticationComplete(bool success) => Leave();

    /// <summary>The answer may come while the panel still waits for its turn, and then the panel would never go.</summary>
    void Leave()
    {
        PanelManager.Instance?.RemovePanelFromQueue(this);
        if (isBeingPresented) Hide();
    }
}
