/*
 * Runs the stories of one stage between the data provider, the activation conditions and the
 * player. LoadPlotPoints takes a sequence collection, attaches its saved data and subscribes
 * conditions for its unseen stories; ActivatePlotPoint then turns a condition into a queued
 * sequence and retires it. Events of the controller are passed on as actions, and the end of a
 * sequence is also written to the saved data. Inject must run first, since it resolves what the
 * other methods use. Advancing the stage or clearing the content undoes the load, but only
 * advancing deletes the saved data.
 */
namespace Vantor.Implementation;

/// <summary>
/// Arms the conditions of the stage's stories, hands a story to the player once its condition is met, and remembers
/// those that were seen.
/// </summary>
[Unused]
public class PlotPointService : BindingService, IPlotPointService
{
    IPlotPointController _plotPointController;
    IPlotPointDataProvider _plotPointDataProvider;
    IActionService _actionService;
    /// <summary>
    /// Null until Initialize, so Cleanup can also follow a bare Inject.
    /// </summary>
    ActionListeners? _listeners;
    IResolver _resolver;
    /// <summary>
    /// Set by LoadSequenceCollection and null again after CleanupSequenceCollection. Methods that
    /// read it with ! rely on their caller having checked it.
    /// </summary>
    IPlotPointSequenceCollectionData? _activeSequenceCollectionData;

    public virtual IPlotPointSequenceCollectionData? activeSequenceCollectionData => _activeSequenceCollectionData;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _resolver = resolver;
        _plotPointController = resolver.Resolve<IPlotPointController>();
        _plotPointDataProvider = resolver.Resolve<IPlotPointDataProvider>();
        _actionService = resolver.Resolve<IActionService>();
    }

    public override void Initialize(Action<IService>? onInitialized = null)
    {
        _plotPointController.onSequenceQueued += OnPlotPointSequenceQueued;
        _plotPointController.onSequenceLoaded += OnPlotPointSequenceLoaded;
        _plotPointController.onSequenceStarted += OnPlotPointSequenceStarted;
        _plotPointController.onSequenceCompleted += OnPlotPointSequenceCompleted;
        _plotPointController.onSequenceEnded += OnPlotPointSequenceEnded;
        _plotPointController.onFramePlayed += OnPlotPointFramePlayed;
        _listeners = new ActionListeners(_actionService)
            .On<SetPlotPointPlaybackAvailabilityAction>(OnSetPlotPointPlaybackAvailability)
            .On<AdvanceStageStateAction>(OnAdvanceStage)
            .On<ClearContentAction>(OnClearContent);
        onInitialized?.Invoke(this);
    }

    public override void Cleanup()
    {
        // Handlers come off while the fields are still set; once these are null there is nothing
        // left to unsubscribe from.
        _listeners?.Stop();
        _plotPointController.onSequenceQueued -= OnPlotPointSequenceQueued;
        _plotPointController.onSequenceLoaded -= OnPlotPointSequenceLoaded;
        _plotPointController.onSequenceStarted -= OnPlotPointSequenceStarted;
        _plotPointController.onSequenceCompleted -= OnPlotPointSequenceCompleted;
        _plotPointController.onSequenceEnded -= OnPlotPointSequenceEnded;
        _plotPointController.onFramePlayed -= OnPlotPointFramePlayed;
        _resolver = null!;
        _plotPointController = null!;
        _plotPointDataProvider = null!;
        _actionService = null!;
        base.Cleanup();
    }

    protected virtual void OnPlotPointSequenceQueued(IPlotPointSequenceData sequenceData) => Tell<PlotPointSequenceQueuedAction>(sequenceData);
    protected virtual void OnPlotPointSequenceLoaded(IPlotPointSequenceData sequenceData) => Tell<PlotPointSequenceLoadedAction>(sequenceData);
    protected virtual void OnPlotPointSequenceStarted(IPlotPointSequenceData sequenceData) => Tell<PlotPointSequenceStartedAction>(sequenceData);
    protected virtual void OnPlotPointSequenceCompleted(IPlotPointSequenceData sequenceData) => Tell<PlotPointSequenceCompletedAction>(sequenceData);

    /// <summary>
    /// A story counts as seen when it has ended, not at the completed event. The id is saved before
    /// the action goes out, so listeners already find the story among the completed ones.
    /// </summary>
    protected virtual void OnPlotPointSequenceEnded(IPlotPointSequenceData sequenceData)
    {
        // Others wait for the end, also of a story that belongs to no stage.
        _activeSequenceCollectionData?.savedData?.AddCompletedSequence(sequenceData.id);
        Tell<PlotPointSequenceEndedAction>(sequenceData);
    }

    /// <summary>
    /// Carries a frame and its index instead of a sequence, so it can't go through Tell.
    /// </summary>
    protected virtual void OnPlotPointFramePlayed(IPlotPointFrameData frameData, int index)
    {
        var action = _actionService.Get<PlotPointFramePlayedAction>();
        action.index = index;
        action.plotPointFrameData = frameData;
        _actionService.Dispatch(action);
    }

    /// <summary>
    /// The constraint on T gives access to sequenceData, which is filled in before the dispatch so
    /// that listeners never get an action without its sequence.
    /// </summary>
    void Tell<T>(IPlotPointSequenceData sequenceData) where T : PlotPointSequenceAction
    {
        var action = _actionService.Get<T>();
        action.sequenceData = sequenceData;
        _actionService.Dispatch(action);
    }

    protected virtual void OnSetPlotPointPlaybackAvailability(SetPlotPointPlaybackAvailabilityAction action)
    {
        if (action.canPlay) _plotPointController.Resume();
        else _plotPointController.Pause();
    }

    protected virtual void QueueSequence(IPlotPointSequenceData? sequenceData) => _plotPointController.Play(sequenceData);

    /// <summary>
    /// The order matters: arming the conditions asks IsCompleted, which reads the saved data
    /// attached by the first call.
    /// </summary>
    public virtual void LoadPlotPoints()
    {
        LoadSequenceCollection();
        LoadActivationCondition();
    }

    protected virtual void LoadSequenceCollection()
    {
        // Only the first collection is used. With none, the active collection stays as it was, and
        // if that is null no condition is armed afterwards.
        if (_plotPointDataProvider.GetAllData<IPlotPointSequenceCollectionData>() is not [var collection, ..])
        {
            VantorLog.LogWarning("<b>[PLOT POINT]</b>: There is no IPlotPointSequenceCollectionData to load.");
            return;
        }
        _activeSequenceCollectionData = collection;
        BindObject(new PlotPointSequenceCollectionSavedData(collection.id), collection.id);
        // Read back through the resolver under the collection's id, so the collection holds what
        // is bound there as the interface.
        collection.savedData = _resolver.Resolve<IPlotPointSequenceCollectionSavedData>(collection.id);
    }

    protected virtual void LoadActivationCondition()
    {
        foreach (var activator in _activeSequenceCollectionData?.activators ?? [])
        {
            // Two stories may wait for the same event: they share its condition.
            var id = activator.plotPointActivationConditionId;
            // Skips stories already seen, conditions already bound and ids without data. If
            // stories A and B both wait for condition c, A binds it and B finds it bound; if A was
            // seen before, A is passed over and B binds it.
            if (IsCompleted(activator) || _resolver.CanResolve<IPlotPointActivationCondition>(id)
                || _plotPointDataProvider.GetData<IPlotPointActivationConditionData>(id) is not { } data) continue;
            BindObject(data.CreateCondition(), data.id);
            // Subscribed only after binding, so a condition that is met can already be found under
            // its id.
            _resolver.Resolve<IPlotPointActivationCondition>(id)!.Subscribe();
        }
    }

    /// <summary>
    /// Needs an active collection with saved data; both callers make sure of the collection first.
    /// </summary>
    bool IsCompleted(IPlotPointActivatorData activator) =>
        _activeSequenceCollectionData!.savedData!.completedSequenceIds.Contains(activator.storySequenceId);

    public virtual void ActivatePlotPoint(IPlotPointActivationCondition activationCondition)
    {
        if (_activeSequenceCollectionData == null)
        {
            VantorLog.LogWarning("<b>[PLOT POINT]</b>: There is no activeSequenceCollectionData currently loaded.");
            return;
        }
        var id = activationCondition.staticDataId;
        var activators = Array.FindAll(_activeSequenceCollectionData.activators, activator => activator.plotPointActivationConditionId == id);
        if (activators.Length == 0)
        {
            VantorLog.LogWarning($"<b>[PLOT POINT]</b>: There is no IPlotPointActivationCondition with staticDataId : {id} currently loaded.");
            return;
        }
        // Takes the first unseen story in the order of the array. With s1 and s2 on one condition
        // and s1 seen, s2 plays; when both were seen, s1 plays again.
        var next = Array.Find(activators, activator => !IsCompleted(activator)) ?? activators[0];
        QueueSequence(_plotPointDataProvider.GetData<IPlotPointSequenceData>(next.storySequenceId));
        // A condition serves once. Another unseen story that shares it gets a new condition at the
        // next LoadPlotPoints, which needs the id to be unbound by then.
        activationCondition.Unsubscribe();
        UnbindObject(activationCondition, id);
    }

    /// <summary>
    /// The stage is over, so its record of seen stories goes too. Clearing content keeps the record
    /// for a later load of the same collection.
    /// </summary>
    protected virtual void OnAdvanceStage(AdvanceStageStateAction action) => CleanupPlotPoints(true);
    protected virtual void OnClearContent(ClearContentAction action) => CleanupPlotPoints(false);

    protected virtual void CleanupPlotPoints(bool deleteSavedData)
    {
        // The provider is emptied even when no collection is active; all later steps need one.
        _plotPointDataProvider.Cleanup();
        if (_activeSequenceCollectionData == null) return;
        CleanupActivationCondition();
        CleanupSequenceCollection(deleteSavedData);
        // Sent last, when activeSequenceCollectionData is already null, and only if there was
        // something to clear.
        _actionService.Dispatch<PlotPointsClearedAction>();
    }

    protected virtual void CleanupActivationCondition()
    {
        foreach (var activator in _activeSequenceCollectionData!.activators)
        {
            var id = activator.plotPointActivationConditionId;
            // Not every activator has a bound condition: seen stories got none, used ones were
            // unbound, and a shared one is gone after its first activator.
            if (!_resolver.CanResolve<IPlotPointActivationCondition>(id)) continue;
            var condition = _resolver.Resolve<IPlotPointActivationCondition>(id)!;
            condition.Cleanup();
            UnbindObject(condition, id);
        }
    }

    protected virtual void CleanupSequenceCollection(bool deleteSavedData)
    {
        // The player stops first, while the saved data is still attached, so an end reported
        // meanwhile can still be recorded.
        _plotPointController.Cleanup();
        var collection = _activeSequenceCollectionData!;
        if (collection.savedData is { } savedData)
        {
            UnbindObject(savedData, collection.id);
            if (deleteSavedData) savedData.Delete();
        }
        // The collection is static data and may outlive the stage's play, so it must not keep
        // pointing to the unbound saved data.
        collection.savedData = null;
        _activeSequenceCollectionData = null;
    }
}
