using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using StorySequence;

namespace Nerith;

/// <summary>Shows one story at a time. The panel waits for its turn like any other, and then stays until the story is over.</summary>
public partial class StorySequencePanel : Panel, IGuidingPanel, IStorySequencePanel, IInjectable
{
    /// <summary>This preference exists from the gift of the free nap until its tutorial was followed to the end.</summary>
    public const string NapGivenKey = "TutorialNapGiven";

    /// <summary>The parent of the speech bubbles, on the canvas in front of the actors.</summary>
    [Data] RectTransform _words;
    [Data] StorySequenceLetterboxer? _letterboxer;
    /// <summary>The tutorial that comes with a free nap, and the words before it.</summary>
    [Data] string timeSkipFTUScriptId = "", timeSkipIntroScriptId = "";
    [Data] string freeFTUTimeSkipId = ContentIds.CatNap;

    IStorySequenceScript? _script;
    StorySequenceLocale? _locale;
    IStorySequencePlayer? _storySequencePlayer;
    Action? _onComplete;
    int firstFrame;
    bool hasStarted, _needsSetRebuild, _needsActorRebuild;
    IStorySequenceService? _storySequenceService;
    ICurrencyService? _currencyService;

    /// <summary>A story ended without being completed.</summary>
    public event Action<IStorySequenceScript>? OnSequenceBrokenOff;
    /// <summary>The player has left a lesson at its hand.</summary>
    public event Action<IStorySequenceScript>? OnLessonLeft;
    /// <summary>A story came at a bad moment and was not begun.</summary>
    public event Action<IStorySequenceScript>? OnSequencePostponed;

    /// <summary>Also true while the story waits for other panels.</summary>
    public bool IsShowingSequence => _script is not null;
    /// <summary>Also true while stories wait that have not reached the panel.</summary>
    public bool IsAnyStoryDue => IsShowingSequence || _storySequenceService is { IsBusy: true };
    public IStorySequenceScript? Script => _script;
    /// <summary>The name stays when the story is over.</summary>
    public string LastScriptName { get; private set; } = "";
    /// <summary>The game stays in sight behind the story, as in a tutorial.</summary>
    public bool IsTransparentSequence { get; protected set; }
    public bool IsDisplayingFtueCutscene => IsActive && IsTransparentSequence;
    public bool IsBeingPresented => IsActiveAndPresented;
    public IStorySequencePlayer? StorySequencePlayer => _storySequencePlayer;

    Transform IStorySequencePanel.Transform => _words;

    public void Inject(IResolver resolver)
    {
        _currencyService = resolver.Resolve<ICurrencyService>();
        _storySequenceService = resolver.Resolve<IStorySequenceService>();
    }

    protected override void Initialise()
    {
        base.Initialise();
        Initialize();
    }

    /// <summary>The story is never played for editing.</summary>
    public void Play(IStorySequencePlayer player, IStorySequenceScript? script, IStorySequenceTranslation translation, Action? onComplete,
        int startFrame = 0, bool editMode = false, bool hideSets = false)
    {
        if (IsShowingSequence) return;
        if (!script.IsAlive())
        {
            NerithLog.LogError("Script not found.");
            return;
        }
        if (script.id == timeSkipIntroScriptId && IsOpen<GeneratorAutomationPanel>())
        {
            _storySequenceService?.ClearQueuedSequences();
            onComplete?.Invoke();
            OnSequencePostponed.Raise(script);
            return;
        }

        _script = script;
        LastScriptName = script.Name;
        _locale = translation.Locale;
        _storySequencePlayer = player;
        _onComplete = onComplete;
        // A new release may tell the story in fewer frames.
        firstFrame = startFrame < script.Frames.Length ? startFrame : 0;
        IsTransparentSequence = script.StorySequenceType != StorySequenceType.Cutscene;
        if (unfinished == script) unfinished = null;
        script.OnScriptInvalidated += HandleScriptInvalidated;
        player.OnFrameChanged += HandleFrameChanged;
        player.OnStorySequenceComplete += Cleanup;
        if (IsTransparentSequence && script.id == timeSkipFTUScriptId) GiveNap();

        Show();
        if (script.ForceExplainerReveal) PanelManager.Instance!.SkipQueue(this);
        if (script.ForceExplainerReveal && IsBeingPresented) SendBack(PanelManager.Instance!.GetPanel<GoalTypePanel>());
    }

    /// <summary>A player who left in the middle of the tutorial gets no second nap.</summary>
    void GiveNap()
    {
        if (QvPlayerPrefs.GetBool(NapGivenKey)) return;
        QvPlayerPrefs.SetBool(NapGivenKey, true);
        _currencyService?.AddCurrencyAmount(freeFTUTimeSkipId, 1, new() { currencyInContext = { Source = "FTU" } });
    }

    static bool IsOpen<T>() where T : class, IPanel => PanelManager.Instance!.GetPanel<T>() is Component { Object.Active: true };

    static void SendBack(IPanel? panel)
    {
        if (panel is not Component { Object.Active: true }) return;
        panel.InstantHide();
        PanelManager.Instance!.RemoveActivePanel(panel);
        panel.Queue();
    }

    protected override void OnShow()
    {
        base.OnShow();
        if (hasStarted || _script is not { } script) return;
        hasStarted = true;
        deafSince = Clock.RealNow;
        RefreshLetterBoxer();
        try
        {
            ftuHand.LookAhead(script.Frames.Skip(firstFrame));
            _storySequencePlayer!.PlayScript(script, firstFrame, editMode: false, hideSets: false);
        }
        catch (Exception failure)
        {
            // All later stories would wait for this one.
            Log.Exception(failure, $"story {script.Name}");
            Cleanup();
            OnSequenceBrokenOff.Raise(script);
        }
    }

    public void RefreshLetterBoxer()
    {
        if (_letterboxer != null) _letterboxer.MoveIn();
    }

    /// <summary>Leaving an outing empties the queue in which a story may have waited.</summary>
    public void RegainPlace()
    {
        if (IsShowingSequence && !isBeingPresented && !PanelManager.Instance!.GetQueuedPanels().Contains(this)) Show();
    }

    // Code that clears the screen means its own panels: a story that vanished half told would never end.
    public override void Hide()
    {
        if (!IsShowingSequence) base.Hide();
    }

    public override void InstantHide()
    {
        if (!IsShowingSequence) base.InstantHide();
    }

    /// <summary>Skips words. At a hand that insists it ends the lesson, whose next words would speak of what was not done.</summary>
    public override void OnBackPressed()
    {
        if (IsHandWaiting) LeaveLesson();
        else HandleNextFrameClicked();
    }

    /// <summary>Whether the lesson has to come again.</summary>
    public bool IsUnfinished(IStorySequenceScript lesson) => unfinished == lesson;

    void LeaveLesson()
    {
        var script = _script!;
        unfinished = script;
        Cleanup();
        OnLessonLeft.Raise(script);
    }

    /// <summary>The callback runs once, when the panel next hides.</summary>
    public void SubscribeOnHide(Action callback) => hideAction += callback;

    public void Cleanup()
    {
        var script = _script;
        var player = _storySequencePlayer;
        var onComplete = _onComplete;
        _script = null;
        _storySequencePlayer = null;
        _onComplete = null;
        hasStarted = hasLeftTheWay = isTurningPage = false;
        script?.OnScriptInvalidated -= HandleScriptInvalidated;
        if (script?.id == timeSkipFTUScriptId && !IsUnfinished(script)) QvPlayerPrefs.DeleteKey(NapGivenKey);
        if (player is not null)
        {
            player.Cleanup();
            player.OnFrameChanged -= HandleFrameChanged;
            player.OnStorySequenceComplete -= Cleanup;
        }
        ClearFrame();
        if (!IsTransparentSequence) Pointer.TellOfUncovered();
        onComplete.Raise();
        // A listener that hears of the panel leaving the stack may hand over the next story, which must find the panel hidden.
        base.InstantHide();
        base.Hide();
        RegainPlace();
    }

    protected override void HandleFrame()
    {
        if (_storySequencePlayer is not { } player) return;
        var sets = _needsSetRebuild;
        var actors = _needsActorRebuild;
        _needsSetRebuild = _needsActorRebuild = false;
        if (sets) player.RebuildSets();
        if (!actors) return;
        player.RebuildActors();
        player.JumpToFrame(player.CurrentFrameIndex);
    }

    protected override void HandleLateFrame()
    {
        var inSight = !IsCovered();
        _words.InParents<Camera>()?.On = inSight;
        _storySequencePlayer?.Camera?.On = inSight;
        FollowHand();
    }

    /// <summary>The story is drawn in front of all panels, so it makes way for those that must be answered first.</summary>
    bool IsCovered() => PanelManager.Instance!.GetActivePanel() is { } top && !ReferenceEquals(top, this)
        && (!IsTransparentSequence || top is GenericPopupPanel or QuitPanel or PanelNotFoundPanel);

    void HandleScriptInvalidated()
    {
        _needsSetRebuild |= _storySequencePlayer?.IsAllSetsInstantiated() == false;
        _needsActorRebuild = true;
    }
}
