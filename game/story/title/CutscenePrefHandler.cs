namespace Nerith;

/// <summary>Keeps the ids of all stories that were ever seen to their end, whatever stage they belong to.</summary>
public class CutscenePrefHandler : NerithBehaviour, IInjectable
{
    const string Key = "CutscenesViewed";

    IActionService? _actionService;

    public static bool WasViewed(string scriptId) => cutscenesViewed.Contains(scriptId);
    public List<string> GetCutscenesViewed() => cutscenesViewed;

    // Read anew each time: a reset or a cloud save may have replaced it.
    static List<string> cutscenesViewed => [.. QvPlayerPrefs.GetStringArray(Key).Where(id => id.Length > 0).Distinct()];

    public void Inject(IResolver resolver)
    {
        _actionService = resolver.Resolve<IActionService>();
        _actionService.Subscribe<StorySequenceCompletedAction>(OnStorySequenceCompleted);
    }

    protected override void Deinitialise()
    {
        _actionService?.Unsubscribe<StorySequenceCompletedAction>(OnStorySequenceCompleted);
        _actionService = null;
    }

    void OnStorySequenceCompleted(StorySequenceCompletedAction action) =>
        QvPlayerPrefs.SetStringArray(Key, [.. cutscenesViewed.Union([action.sequenceScript.id])]);
}
