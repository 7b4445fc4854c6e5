/*
 * Steps through a fixed array of activatables, using an index in the saved record to tell which
 * one is current. Inject loads the array, Initialize starts listening, and
 * ContentInitializedAction triggers Activate for tracks that are default-active or were saved as
 * active. State changes go out as actions, so the track's methods do not write the record
 * themselves. Subclasses decide when the current activatable may be completed and can call Advance
 * to move on; the data class supplies the ids, their order and the claim content.
 */
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>
/// Activatables that the player goes through one at a time: only the current one is active, and completing it moves
/// the track on.
/// </summary>
[Unused]
public abstract class Track<T>(string instanceId, string staticDataId) : Entity(instanceId, staticDataId), ITrack
    where T : class, IActivatable
{
    protected ITrackData _trackData;
    protected ITrackSavedData? _trackSavedData;
    protected T[] _activatables = [];
    protected IActionService _actionService;
    ActionListeners? _listeners;

    public virtual ITrackData trackData => _trackData;
    public virtual ITrackSavedData trackSavedData => _trackSavedData!;
    public virtual IActivatableData activatableData => _trackData;
    public virtual IActivatable[] activatables => _activatables;
    /// <summary>
    /// Also false before Inject and after Cleanup, when there is no record.
    /// </summary>
    public virtual bool isActive => _trackSavedData?.isActive == true;

    /// <summary>Null when the track is through.</summary>
    protected virtual T? _currentActivatable => _activatables.ElementAtOrDefault(trackSavedData.currentActivatableIndex);
    /// <summary>
    /// With three activatables, indexes 0 to 2 give an element and index 3 gives null, so callers
    /// must expect null once the last one is completed.
    /// </summary>
    public virtual IActivatable? currentActivatable => _currentActivatable;

    public override void Inject(IResolver resolver)
    {
        _actionService = resolver.Resolve<IActionService>();
        _trackData = resolver.Resolve<ITrackData>(_staticDataId)!;
        _trackSavedData = resolver.Resolve<ITrackSavedData>(_instanceId);
        _activatables = resolver.Resolve<IEntityLoaderService>().LoadEntities<T, IActivatableData>(_trackData.activatableIds);
    }

    public override void Initialize()
    {
        if (_activatables.Length == 0)
            VantorLog.LogError("activatableIds in Track with instanceId " + instanceId + " is empty.");
        _listeners = new ActionListeners(_actionService).On<ContentInitializedAction>(OnContentInitialized);
    }

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        _listeners?.Stop();
        // Stops the current activatable while the array and the index can still be read. No toggle
        // is dispatched, so the record keeps isActive and the track can resume on the next load.
        CleanupCurrentActivatable();
        entityLoaderService.UnloadEntities(_activatables);
        _activatables = [];
        _trackData = null!;
        _trackSavedData = null;
        _actionService = null!;
    }

    protected virtual void OnContentInitialized(ContentInitializedAction action)
    {
        // Either flag is enough, so a default-active track starts here even if it was saved as
        // inactive.
        if (_trackData.defaultActive || isActive)
            Activate();
    }

    public virtual void Activate()
    {
        Toggle(true);
        ActivateCurrentActivatable();
    }

    public virtual void Deactivate()
    {
        CleanupCurrentActivatable();
        Toggle(false);
    }

    void Toggle(bool activate)
    {
        var toggle = _actionService.Get<ToggleTrackStateAction>();
        toggle.Initialize(this, activate);
        _actionService.Dispatch(toggle, this);
    }

    public virtual void Reset()
    {
        // Deactivate has to come before the record reset: it finds the current activatable by the
        // saved index, and at index 0 it would stop the first one instead of the one running.
        Deactivate();
        ResetActivatables();
        var reset = _actionService.Get<ResetEntitySavedDataStateAction>();
        reset.Initialize(trackSavedData);
        _actionService.Dispatch(reset, this);
    }

    protected virtual void ActivateCurrentActivatable()
    {
        // A finished track ends here with a warning; when Activate is the caller, its toggle has
        // already gone out.
        if (_currentActivatable is { } current)
            current.Activate();
        else
            VantorLog.LogWarning("Tried to activate currentActivatable in Track but currentActivatable is null.");
    }

    protected virtual void CleanupCurrentActivatable() => _currentActivatable?.Deactivate();

    protected virtual void ResetActivatables()
    {
        foreach (var activatable in _activatables)
            activatable.Reset();
    }

    /// <summary>
    /// The base rule compares only the content id; a subclass that needs more must override it.
    /// </summary>
    public virtual bool CanClaimRewards(string claimInContentId) => claimInContentId == _trackData.claimInContentId;

    public abstract bool CanCompleteCurrentActivatable();
    public abstract void CompleteCurrentActivatable();

    protected void Advance()
    {
        // Dispatches the progress action and nothing else: stopping the old activatable and
        // starting the next is up to the caller.
        var progress = _actionService.Get<ProgressTrackStateAction>();
        progress.Initialize(this);
        _actionService.Dispatch(progress, this);
    }
}

[Unused]
public abstract class TrackData : ITrackData
{
    [Data, ReadOnly] protected string _id = "";
    /// <summary>In the order in which they are gone through.</summary>
    [Data, GuidReference(typeof(IActivatableData))] protected string[] _activatableIds = [];
    [Data] protected bool _defaultActive;
    /// <summary>The content in which the rewards can be claimed.</summary>
    [Data, GuidReference(typeof(IContentData))] protected string _claimInContentId = "";
    [Data] protected bool _isContentSpecific;

    protected TrackData()
    {
    }

    protected TrackData(string id, string[] activatableIds, bool defaultActive, bool isContentSpecific, string claimInContentId)
    {
        _id = id;
        _activatableIds = activatableIds;
        _defaultActive = defaultActive;
        _isContentSpecific = isContentSpecific;
        _claimInContentId = claimInContentId;
        // An empty list is reported here and again by Track.Initialize, which also covers data
        // built with the parameterless constructor.
        if (activatableIds.Length == 0)
            VantorLog.LogException(new DataException("No IActivatables in ITrackData with id " + id));
    }

    public virtual string id => _id;
    public virtual string[] activatableIds => _activatableIds;
    public virtual bool defaultActive => _defaultActive;
    public virtual string claimInContentId => _claimInContentId;
    public virtual bool isContentSpecific => _isContentSpecific;

    public abstract IEntity CreateEntity(string instanceId);
    public abstract ISavedData CreateSavedData(string savedId);
}

[Unused]
public abstract class TrackDataAsset<T> : StaticDataAsset<T>, ITrackDataAsset<T> where T : TrackData;
