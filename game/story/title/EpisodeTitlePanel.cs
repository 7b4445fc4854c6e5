using Engine.Core;
using Vantor.Implementation;

namespace Nerith;

/// <summary>The card with the chapter's name. It shows once for each chapter and start; stories and the tutorial wait for it to close.</summary>
public class EpisodeTitlePanel : Panel, IInjectable
{
    /// <summary>In the first chapter the card follows this story.</summary>
    [Data] string episode1StorySequence1Id = "";
    [Data] PushButton? alternateCloseButton;

    IStartup _startup;
    IActionService? _actionService;
    IContent? _content;
    ActionListeners? listeners;

    public bool HasDisplayedEpisodePanel
    {
        get => QvPlayerPrefs.GetBool(Utils.Prefs.HasDisplayedEpisodeTitlePanel);
        private set => QvPlayerPrefs.SetBool(Utils.Prefs.HasDisplayedEpisodeTitlePanel, value);
    }

    public bool IsMainContentStage001 => _content is { currentStageIndex: 0 } && _content.instanceId == _startup.mainGameContentId;

    public void Inject(IResolver resolver)
    {
        _startup = resolver.Resolve<IStartup>();
        _actionService = resolver.Resolve<IActionService>();
        HasDisplayedEpisodePanel = false;
        listeners?.Stop();
        listeners = new ActionListeners(_actionService)
            .On<ContentInitializedAction>(OnContentInitialized)
            .On<StorySequenceStartedAction>(OnStorySequence)
            .On<StorySequenceCompletedAction>(OnStorySequence)
            .On<AdvanceStageStateAction>(OnAdvanceStage)
            // The card comes before the panels that have waited for the load: the chapter begins with its name.
            .On<AsyncLoadCompleteAction>(OnAsyncLoadComplete, _startup, priority: 600);
    }

    protected override void Initialise()
    {
        base.Initialise();
        alternateCloseButton?.onClickActions.Add(HandleCloseButton);
    }

    protected override void Deinitialise()
    {
        alternateCloseButton?.onClickActions.Remove(HandleCloseButton);
        listeners?.Stop();
        _actionService = null;
        base.Deinitialise();
    }

    public void ShowTitlePanel()
    {
        Show();
        closeButton?.Interactable = true;
    }

    protected override void ClosePanel()
    {
        // The chapter's story queues before the card goes, or whatever else waits there would come between the two.
        TellDisplayed();
        HasDisplayedEpisodePanel = true;
        base.ClosePanel();
    }

    void TellDisplayed() => _actionService?.Dispatch(_actionService.Get<EpisodeTitlePanelDisplayedAction>(), this);

    void OnContentInitialized(ContentInitializedAction action) => _content = action.content;
    void OnAdvanceStage(AdvanceStageStateAction action) => HasDisplayedEpisodePanel = false;

    void OnAsyncLoadComplete(AsyncLoadCompleteAction action)
    {
        // A content that has just been loaded has new listeners.
        if (HasDisplayedEpisodePanel) TellDisplayed();
        // The opening story comes only once, and the tutorial begins behind this card.
        else if (IsMainContentStage001 ? CutscenePrefHandler.WasViewed(episode1StorySequence1Id) : !AsksForDownload) ShowTitlePanel();
    }

    static bool AsksForDownload => LoadingScreenManager.Instance?.ShouldShowDownloadBundlesPrompt() == true;

    /// <summary>The card queues as the story begins, or whatever else waits there would come between the two.</summary>
    void OnStorySequence(StorySequenceAction action)
    {
        if (!HasDisplayedEpisodePanel && IsMainContentStage001 && action.sequenceScript.id == episode1StorySequence1Id) ShowTitlePanel();
    }
}
