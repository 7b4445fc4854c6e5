namespace Nerith;

/// <summary>Keeps the ids of all stories that were ever seen to their end, whatever stage they belong to.</summary>
public class CutscenePrefHandler : NerithBehaviour, IInjectable
{
    ActionListeners? listeners;

    public static bool WasViewed(string scriptId) => cutscenesViewed.Contains(scriptId);
    public List<string> GetCutscenesViewed() => cutscenesViewed;

    // The preference is read anew each time: a reset or a cloud save may have replaced it.
    static List<string> cutscenesViewed => [.. QvPlayerPrefs.GetStringArray(Utils.Prefs.CutscenesViewedKey).Where(id => id.Length > 0).Distinct()];

    public void Inject(IResolver resolver)
    {
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>()).On<StorySequenceCompletedAction>(OnStorySequenceCompleted);
    }

    protected override void Deinitialise()
    {
        listeners?.Stop();
    }

    void OnStorySequenceCompleted(StorySequenceCompletedAction action) =>
        QvPlayerPrefs.SetStringArray(Utils.Prefs.CutscenesViewedKey, [.. cutscenesViewed.Union([action.sequenceScript.id])]);
}
