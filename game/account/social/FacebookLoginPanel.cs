using Engine.Controls;
using Engine.Core;

namespace Nerith;

public class FacebookLoginPanel : Panel, IInjectable
{
    const string loadingKey = "UI/FacebookLoginPanel/Loading", okayKey = "UI/GenericExplainer/OkayButton";

    [Data] PushButton loginButton;
    [Data] LocalisedText loginButtonLocalize;

    IFacebookService? facebookService;

    /// <summary>Asks whether to log in, or whether to log out when the player is logged in.</summary>
    public static void ShowLoginOrLogout(IFacebookService service)
    {
        if (service.IsLoggedIn) PanelManager.Instance?.ShowPanel<FacebookLogoutPanel>(clearActive: false);
        else PanelManager.Instance?.ShowPanel<FacebookLoginPanel>(clearActive: false);
    }

    /// <summary>A reset brings a new service, so the panel listens from here and not from its waking.</summary>
    public void Inject(IResolver resolver)
    {
        facebookService?.OnLoginAttempt -= OnLoginAttempt;
        facebookService = resolver.Resolve<IFacebookService>();
        facebookService.OnLoginAttempt += OnLoginAttempt;
    }

    protected override void Deinitialise()
    {
        base.Deinitialise();
        facebookService?.OnLoginAttempt -= OnLoginAttempt;
    }

    public void Login()
    {
        SetWaiting(true);
        facebookService!.Login();
    }

    void OnLoginAttempt(bool success)
    {
        SetWaiting(false);
        if (success && isBeingPresented) ClosePanel();
    }

    void SetWaiting(bool waiting)
    {
        loginButton.Interactable = !waiting;
        closeButton?.Interactable = !waiting;
        loginButtonLocalize.Term = waiting ? loadingKey : okayKey;
    }
}
