namespace Nerith;

/// <summary>Asks for a rating when one story, named in the scene, has closed.</summary>
public class RateUsPanelTrigger : NerithBehaviour, IInjectable
{
    public string triggeringCutscene = "";

    IRateUsService? _rateUsService;

    public void Inject(IResolver resolver) => _rateUsService = resolver.CanResolve<IRateUsService>() ? resolver.Resolve<IRateUsService>() : null;

    protected override void Initialise() => PanelManager.onPanelHidden += OnPanelHidden;
    protected override void Deinitialise() => PanelManager.onPanelHidden -= OnPanelHidden;

    void OnPanelHidden(IPanel panel)
    {
        if (panel is not StorySequencePanel { LastScriptName: { Length: > 0 } name } || name != triggeringCutscene) return;
        // The other occasions spare those who have rated, too.
        if (!QvPlayerPrefs.GetBool(Utils.Prefs.RateUsPromptRatedKey)) _rateUsService?.TryShowRatingPrompt();
    }
}
