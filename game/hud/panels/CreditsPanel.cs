namespace Nerith;

/// <summary>Names those whose fonts, sounds, icons and libraries the game owes.</summary>
public class CreditsPanel : Panel, IInjectable
{
    IAnalyticsService? _analyticsService;

    public void Inject(IResolver resolver) => _analyticsService = resolver.Resolve<IAnalyticsService>();

    protected override void OnShow()
    {
        _analyticsService?.SendActionEvent("creditsViewed", "");
        QvPlayerPrefs.SetBool(Utils.Prefs.CreditsViewedKey, true);
        base.OnShow();
    }
}
