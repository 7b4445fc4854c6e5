/*
 * Asks the player to confirm a logout: yes logs out through the injected service and closes, no
 * only closes.
 */
namespace Nerith;

public class FacebookLogoutPanel : Panel, IInjectable
{
    IFacebookService facebookService;

    public void Inject(IResolver resolver) => facebookService = resolver.Resolve<IFacebookService>();

    public void OnYesClick()
    {
        facebookService.Logout();
        ClosePanel();
    }

    public void OnNoClick() => ClosePanel();
}
