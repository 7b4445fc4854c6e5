/*
 * Turns met triggers into stories on the story panel, one showing at a time and the rest waiting
 * in sequenceQueue. LoadPlotPoints makes a collection active and arms its triggers; a met one
 * reaches ActivatePlotPoint, which disarms it and passes its story through QueueSequence to Take,
 * where it starts or waits. CheckQueuedSequences tries the queue again when a story ends, a panel
 * hides or a room opens in sight. Completed ids go into the collection's saved data, while
 * interrupted holds the stories that must still be seen to their end.
 */
using Engine.Core;
using StorySequence;
using Vantor.Implementation;

namespace Nerith;

/// <summary>Arms the triggers of the stage's stories, hands the stories to the panel one by one, and remembers those that were seen.</summary>
public partial class StorySequenceService : BindingService, IStorySequenceService, IPlotPointService
{
    /// <summary>Stories start after the title card and the waiting panels have had their turn.</summary>
    const int AfterThePanels = 100;

    readonly string localeCode = "en";
    readonly Queue<IStorySequenceScript> sequenceQueue = new();
    /// <summary>Stories that were sent away before their turn. They come behind the next one.</summary>
    readonly List<IStorySequenceScript> postponed = [];
    /// <summary>
    /// Take enters a story here before it starts or waits, so one that is cut off can be queued
    /// again by OnAsyncLoadComplete.
    /// </summary>
    readonly InterruptedScenes interrupted = new();

    StorySequencePlayer? _storySequencePlayer;
    StorySequencePanel? _storySequencePanel;
    IPlotPointDataProvider _plotPointDataProvider;
    IActionService _actionService;
    ActionListeners? listeners;
    IResolver _resolver;
    IPlotPointSequenceCollectionData? _activeSequenceCollectionData;
    IContent? content;

    public virtual IPlotPointSequenceCollectionData? activeSequenceCollectionData => _activeSequenceCollectionData;
    /// <summary>
    /// Postponed stories don't count: they wait for the next QueueSequence, not for the panel.
    /// </summary>
    public bool IsBusy => IsShowing || sequenceQueue.Count > 0;

    public IEnumerable<IStorySequenceScript> UncompletedSequences => Activators.Where(activator => !IsCompleted(activator.storySequenceId))
        .Select(activator => _plotPointDataProvider.GetData<IStorySequenceScript>(activator.storySequenceId)).OfType<IStorySequenceScript>();

    bool IsShowing => _storySequencePanel is { IsShowingSequence: true };

    /// <summary>
    /// Newcomers are greeted first, and nobody speaks over what the world presents or over a panel that the player has opened.
    /// Panels with a priority have a queue of their own, in which the story takes its place.
    /// </summary>
    static bool MustWait => !PanelManager.Exists || FreeMoment.NewcomerWaits || WorldFocus.IsAnyRunning
        || Scenes.Find<WorldGeneratorPanel>() is { } rooms && Array.Exists(rooms.entityViews, room => room.OpensInSight)
        || PanelManager.Instance!.GetActivePanels().Exists(panel => panel is { DisplayPriority: DisplayPriority.IgnorePriority, ShowType: not PanelShowType.AlwaysShow });

    /// <summary>
    /// Empty without an active collection, so loops over it do nothing before LoadPlotPoints and
    /// after a cleanup.
    /// </summary>
    IPlotPointActivatorData[] Activators => _activeSequenceCollectionData?.activators ?? [];
    string StageId => (content is null ? null : NerithIdManager.GetUniqueStageId(content)) ?? "";

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _resolver = resolver;
        _plotPointDataProvider = resolver.Resolve<IPlotPointDataProvider>();
        _actionService = resolver.Resolve<IActionService>();
    }

    public override void Initialize(Action<IService>? onInitialized = null)
    {
        _storySequencePlayer = Scenes.Find<StorySequencePlayer>();
        _storySequencePanel = PanelManager.Instance?.GetPanel<StorySequencePanel>();
        if (_storySequencePlayer is { } player)
        {
            player.OnSequenceLoaded += OnStorySequenceLoaded;
            player.OnSequenceStarted += OnStorySequenceStarted;
            player.OnSequenceCompleted += OnStorySequenceCompleted;
            player.OnFramePlayed += OnStorySequenceFramePlayed;
        }
        _storySequencePanel?.OnSequenceBrokenOff += OnStorySequenceBrokenOff;
        _storySequencePanel?.OnSequencePostponed += OnStorySequencePostponed;
        _storySequencePanel?.OnLessonLeft += OnLessonLeft;
        // This event is static, as are onPanelHidden and OpenedInSight below. Cleanup has to take
        // the handlers off, or they would still be called after the service's end.
        PushButton.onPushButtonClicked += OnButtonClicked;
        // The title card listens for the same load with 600, so it has its turn before the stories
        // with 100.
        listeners = new ActionListeners(_actionService)
            .On<ContentInitializedAction>(OnContentInitialized)
            .On<AsyncLoadCompleteAction>(OnAsyncLoadComplete, _resolver.Resolve<IStartup>(), AfterThePanels)
            .On<AdvanceStageStateAction>(OnAdvanceStage)
            .On<ClearContentAction>(OnClearContent)
            // Whoever is to be welcomed in the world next comes first.
            .On<UpgradeableCurrencyVFXUpdatedAction>(_ => CheckQueuedSequences(), priority: 0);
        PanelManager.onPanelHidden += OnPanelHidden;
        WorldGeneratorView.OpenedInSight += CheckQueuedSequences;
        onInitialized?.Invoke(this);
    }

    public override void Cleanup()
    {
        if (_storySequencePlayer is { } player)
        {
            player.OnSequenceLoaded -= OnStorySequenceLoaded;
            player.OnSequenceStarted -= OnStorySequenceStarted;
            player.OnSequenceCompleted -= OnStorySequenceCompleted;
            player.OnFramePlayed -= OnStorySequenceFramePlayed;
        }
        _storySequencePanel?.OnSequenceBrokenOff -= OnStorySequenceBrokenOff;
        _storySequencePanel?.OnSequencePostponed -= OnStorySequencePostponed;
        _storySequencePanel?.OnLessonLeft -= OnLessonLeft;
        PushButton.onPushButtonClicked -= OnButtonClicked;
        listeners?.Stop();
        PanelManager.onPanelHidden -= OnPanelHidden;
        WorldGeneratorView.OpenedInSight -= CheckQueuedSequences;
        _resolver = null!;
        _plotPointDataProvider = null!;
        _actionService = null!;
        base.Cleanup();
    }

    /// <summary>
    /// Stories postponed earlier are asked for again behind the given one. With [A, B] postponed,
    /// queueing C takes C, A, B, and queueing A takes A, B. A missing script is logged and leaves
    /// postponed as it was.
    /// </summary>
    public virtual void QueueSequence(IStorySequenceScript? script)
    {
        if (!script.IsAlive())
        {
            NerithLog.LogError("Script not found.");
            return;
        }
        // Except is lazy, so ToArray must copy before Clear, or late would come out empty.
        var late = postponed.Except([script]).ToArray();
        postponed.Clear();
        Take(script);
        foreach (var other in late) Take(other);
    }

    /// <summary>
    /// Starts the story even while MustWait holds. If another is showing, it joins the end of the
    /// queue, behind those that wait already.
    /// </summary>
    public virtual void PlayNext(IStorySequenceScript script) => Take(script, isNext: true);

    void Take(IStorySequenceScript script, bool isNext = false)
    {
        // However the story came to be asked for, its trigger must not bring it a second time.
        foreach (var activator in Activators)
            if (activator.storySequenceId == script.id) Disarm(activator.plotPointActivationConditionId);
        if (_storySequencePanel?.Script?.id == script.id || sequenceQueue.Any(waiting => waiting.id == script.id)) return;

        // This precedes PlaySequence, so a story cut off in its first frame is already on record.
        if (MustBeSeenToItsEnd(script)) interrupted.Add(StageId, script.id);
        if (IsShowing || MustWait && !isNext) sequenceQueue.Enqueue(script);
        else PlaySequence(script);
    }

    /// <summary>A scene, a lesson in which the hand leads, or the words before one. What else is said in passing is not repeated.</summary>
    bool MustBeSeenToItsEnd(IStorySequenceScript script) =>
        script.StorySequenceType == StorySequenceType.Cutscene || script.Frames.Any(frame => frame.FTUHand)
        || Activators.Any(next => _plotPointDataProvider.GetData<IPlotPointActivationConditionData>(next.plotPointActivationConditionId)
            is StorySequenceCompletedActivationConditionData { targetStorySequenceId: var awaited } && awaited == script.id);

    /// <summary>
    /// The stories move to postponed and stay there until the next QueueSequence brings them back
    /// or a cleanup drops them. CheckQueuedSequences doesn't look at them.
    /// </summary>
    public virtual void ClearQueuedSequences()
    {
        postponed.AddRange(sequenceQueue);
        sequenceQueue.Clear();
    }

    /// <summary>
    /// FrameOf gives the frame to begin with, so a lesson that was cut off goes on from where
    /// GoOnFrom last put it. Without a panel or player the story is logged and not put back in the
    /// queue.
    /// </summary>
    void PlaySequence(IStorySequenceScript script)
    {
        if (_storySequencePanel == null || _storySequencePlayer == null) NerithLog.LogError($"The scene has no story panel or player for {script.id}.");
        else _storySequencePanel.Play(_storySequencePlayer, script, new StorySequenceTranslation(new(localeCode)), null, interrupted.FrameOf(script.id));
    }

    /// <summary>A listener to the last story's end may have begun another.</summary>
    void CheckQueuedSequences()
    {
        while (!IsShowing && sequenceQueue.Count > 0 && !MustWait && sequenceQueue.TryDequeue(out var next)) PlaySequence(next);
    }

    /// <summary>
    /// Needs the content from OnContentInitialized: without a current stage HasHappened is false
    /// for each trigger, and no story counts as missed.
    /// </summary>
    public virtual void LoadPlotPoints()
    {
        if (_plotPointDataProvider.GetAllData<IPlotPointSequenceCollectionData>() is not [var collection, ..])
        {
            NerithLog.LogError("<b>[PLOT POINT]</b>: There is no IPlotPointSequenceCollectionData to load.", LogLevel.Warning);
            return;
        }
        // The order matters. KeepAscension and FindMissedSequences read the activators and
        // completed ids of this collection, and HasHappened asks for CanAscend, which
        // KeepAscension sees to first. The triggers are armed last, so missed holds what was met
        // before.
        LoadSequenceCollections(collection);
        KeepAscension();
        missed = FindMissedSequences();
        LoadActivationConditions();
    }

    void LoadSequenceCollections(IPlotPointSequenceCollectionData collection)
    {
        _activeSequenceCollectionData = collection;
        BindObject(new PlotPointSequenceCollectionSavedData(collection.id), collection.id);
        collection.savedData = _resolver.Resolve<IPlotPointSequenceCollectionSavedData>(collection.id);
        var loaded = _actionService.Get<SequenceCollectionLoadedAction>();
        loaded.plotPointSequenceCollectionData = collection;
        _actionService.Dispatch(loaded);
    }

    void LoadActivationConditions()
    {
        foreach (var activator in Activators)
        {
            var id = activator.plotPointActivationConditionId;
            // Passes over completed stories, ids without data, and triggers already bound, as when
            // two activators share one.
            if (IsCompleted(activator.storySequenceId) || _resolver.CanResolve<IPlotPointActivationCondition>(id)
                || _plotPointDataProvider.GetData<IPlotPointActivationConditionData>(id) is not { } data) continue;
            // Bound before it subscribes, so that Disarm could find a condition that is met at
            // once.
            BindObject(data.CreateCondition(), data.id);
            _resolver.Resolve<IPlotPointActivationCondition>(id)!.Subscribe();
        }
    }

    bool IsCompleted(string scriptId) => _activeSequenceCollectionData?.savedData?.completedSequenceIds.Contains(scriptId) == true;

    /// <summary>
    /// If several activators share a condition, the first in the array gives the story. An unknown
    /// id or a missing collection is logged, and no trigger is touched.
    /// </summary>
    public virtual void ActivatePlotPoint(IPlotPointActivationCondition activationCondition)
    {
        var id = activationCondition.staticDataId;
        if (_activeSequenceCollectionData is null)
            NerithLog.LogError("<b>[PLOT POINT]</b>: There is no activeSequenceCollectionData currently loaded.", LogLevel.Warning);
        else if (Array.Find(Activators, activator => activator.plotPointActivationConditionId == id) is not { } activator)
            NerithLog.LogError($"<b>[PLOT POINT]</b>: There is no IPlotPointActivationCondition with staticDataId : {id} currently loaded.", LogLevel.Warning);
        else
        {
            // Take disarms too, but a needless lesson never gets that far.
            Disarm(id);
            var script = _plotPointDataProvider.GetData<IStorySequenceScript>(activator.storySequenceId);
            // A needless lesson counts as completed without being shown, and no
            // StorySequenceCompletedAction goes out for it. A missing script must not reach
            // IsNeedless, which reads its frames; QueueSequence logs it.
            if (script.IsAlive() && IsNeedless(script)) Remember(script.id);
            else QueueSequence(script);
        }
    }

    /// <summary>
    /// Gives back the condition it unbound, so that a caller can clean it up, or null where the id
    /// isn't bound. ActivatePlotPoint and then Take may therefore both disarm the same trigger.
    /// </summary>
    IPlotPointActivationCondition? Disarm(string conditionId)
    {
        if (!_resolver.CanResolve<IPlotPointActivationCondition>(conditionId)) return null;
        var condition = _resolver.Resolve<IPlotPointActivationCondition>(conditionId)!;
        condition.Unsubscribe();
        UnbindObject(condition, conditionId);
        return condition;
    }

    protected virtual void OnStorySequenceLoaded(IStorySequenceScript script) => Tell<StorySequenceLoadedAction>(script);
    protected virtual void OnStorySequenceStarted(IStorySequenceScript script) => Tell<StorySequenceStartedAction>(script);

    /// <summary>
    /// A story that the panel counts as unfinished is announced as completed but not remembered, so
    /// its entry in interrupted stays. Remember comes before Tell, so listeners already find the
    /// others among the completed.
    /// </summary>
    protected virtual void OnStorySequenceCompleted(IStorySequenceScript script)
    {
        // Listeners wait for the end, also of a story that has outlived its stage.
        if (_storySequencePanel?.IsUnfinished(script) != true) Remember(script.id);
        Tell<StorySequenceCompletedAction>(script);
        CheckQueuedSequences();
    }

    void Remember(string scriptId)
    {
        _activeSequenceCollectionData?.savedData?.AddCompletedSequence(scriptId);
        interrupted.Remove(scriptId);
    }

    /// <summary>
    /// The story leaves interrupted without being marked as completed, and listeners get
    /// StorySequenceEndedAction in place of the completed one.
    /// </summary>
    void OnStorySequenceBrokenOff(IStorySequenceScript script)
    {
        interrupted.Remove(script.id);
        Tell<StorySequenceEndedAction>(script);
        CheckQueuedSequences();
    }

    /// <summary>
    /// Unlike a broken-off story, the lesson stays in interrupted, so OnButtonClicked can move it
    /// on or finish it, and a later load can queue it again.
    /// </summary>
    void OnLessonLeft(IStorySequenceScript script)
    {
        Tell<StorySequenceEndedAction>(script);
        CheckQueuedSequences();
    }

    /// <summary>
    /// The newest goes in front: with B postponed, sending A away gives [A, B].
    /// </summary>
    void OnStorySequencePostponed(IStorySequenceScript script) => postponed.Insert(0, script);

    /// <summary>
    /// The point to resume from moves when a frame without a hand follows one with a hand. With
    /// hands at 1 and 2, playing 2 moves nothing, and playing 3 lets a lesson that is cut off go on
    /// at 3.
    /// </summary>
    protected virtual void OnStorySequenceFramePlayed(IStorySequenceFrame frame, int index)
    {
        var action = _actionService.Get<StorySequenceFramePlayedAction>();
        action.index = index;
        action.storySequenceFrame = frame;
        _actionService.Dispatch(action);
        // What a hand has asked for is done, and perhaps can't be done again: a lesson that is cut off goes on behind it.
        if (_storySequencePanel is { Script: { } script } panel && !panel.IsUnfinished(script) && index > 0 && !frame.FTUHand && script.Frames[index - 1].FTUHand)
            interrupted.GoOnFrom(index, script.id);
    }

    void Tell<T>(IStorySequenceScript script) where T : StorySequenceAction
    {
        var action = _actionService.Get<T>();
        action.sequenceScript = script;
        _actionService.Dispatch(action);
    }

    /// <summary>The end of a story is told by its player, after those who would go on with another.</summary>
    void OnPanelHidden(IPanel panel)
    {
        if (panel is not StorySequencePanel) CheckQueuedSequences();
    }

    void OnContentInitialized(ContentInitializedAction action) => content = action.content;

    /// <summary>
    /// The stage id is read from the collection, which CleanupPlotPoints lets go of, so RemoveStage
    /// has to come first.
    /// </summary>
    void OnAdvanceStage(AdvanceStageStateAction action)
    {
        if (_activeSequenceCollectionData is { } left) interrupted.RemoveStage(left.associatedStageId);
        CleanupPlotPoints(deleteSavedData: true);
    }

    /// <summary>
    /// Leaves the stage's saved data and its interrupted entries in place, whereas an advance of
    /// the stage discards both.
    /// </summary>
    void OnClearContent(ClearContentAction action) => CleanupPlotPoints(deleteSavedData: false);

    /// <summary>A story that shows or waits goes on: the panel clears its stage when it is over.</summary>
    protected virtual void CleanupPlotPoints(bool deleteSavedData)
    {
        postponed.Clear();
        missed = [];
        _plotPointDataProvider.Cleanup();
        if (_activeSequenceCollectionData is { } collection)
        {
            // The triggers must go first: Activators reads the collection that the next call sets
            // to null.
            CleanupActivationCondition();
            CleanupSequenceCollection(collection, deleteSavedData);
        }
        _actionService.Dispatch<StorySequencesClearedAction>();
    }

    void CleanupActivationCondition()
    {
        foreach (var activator in Activators) Disarm(activator.plotPointActivationConditionId)?.Cleanup();
    }

    void CleanupSequenceCollection(IPlotPointSequenceCollectionData collection, bool deleteSavedData)
    {
        if (collection.savedData is { } savedData)
        {
            // Unbound under the same id that LoadSequenceCollections binds with, so the next load
            // can bind new saved data there.
            UnbindObject(savedData, collection.id);
            if (deleteSavedData) savedData.Delete();
        }
        collection.savedData = null;
        _activeSequenceCollectionData = null;
    }
}
