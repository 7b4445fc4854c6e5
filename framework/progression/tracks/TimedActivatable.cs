/*
 * Runs a timed window around an inner activatable, with the window's state kept in a saved record
 * and changed through dispatched actions. Inject must come first, since it resolves the static
 * data and the record and loads the inner entity; Initialize then opens or resumes the window
 * through Activate, which also starts the timer. When the timer runs out, OnTimerEnded shuts the
 * window through Deactivate and announces the end. The data class below supplies the duration, the
 * inner id and the default-active flag.
 */
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>
/// Opens one window of time in which another activatable is active. The window's end is fixed when it opens and goes
/// on while the game is closed; once shut, it opens again only after a reset.
/// </summary>
[Unused]
public class TimedActivatable<T>(string instanceId, string staticDataId) : TimedEntity(instanceId, staticDataId), ITimedActivatable
    where T : class, IActivatable
{
    protected ITimedActivatableData _timedActivatableData;
    protected ITimedActivatableSavedData _timedActivatableSavedData;
    protected T? _activatable;

    /// <summary>
    /// The clock is not consulted: a record with timeCompleted 5000 and isComplete false counts as
    /// active even if 5000 has passed, until it is marked complete. A timeCompleted of 0 means not
    /// opened, and a null record, as after Cleanup, gives false instead of throwing.
    /// </summary>
    public virtual bool isActive => _timedActivatableSavedData is { timeCompleted: >= 1, isComplete: false };
    public virtual ITimedActivatableData timedActivatableData => _timedActivatableData;
    public virtual ITimedActivatableSavedData timedActivatableSavedData => _timedActivatableSavedData;
    public virtual IActivatableData activatableData => _timedActivatableData;
    public virtual IActivatable? activatable => _activatable;
    public virtual long timeRemaining => TimeLeft;
    /// <summary>
    /// Read from the record on each call, so the base class sees whatever end the record holds at
    /// that moment.
    /// </summary>
    protected override long EndTime => _timedActivatableSavedData.timeCompleted;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _timedActivatableData = resolver.Resolve<ITimedActivatableData>(_staticDataId)!;
        // The record goes by instance id and the static data by static id, so two instances of one
        // definition keep separate windows.
        _timedActivatableSavedData = resolver.Resolve<ITimedActivatableSavedData>(_instanceId)!;
        _activatable = resolver.Resolve<IEntityLoaderService>().LoadEntity<T, IActivatableData>(_timedActivatableData.activatableId);
    }

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        if (_activatable != null)
            entityLoaderService.UnloadEntity(_activatable);
        _activatable = null;
        _timedActivatableData = null!;
        _timedActivatableSavedData = null!;
        base.Cleanup(entityLoaderService);
    }

    public override void Initialize() => ActivateOnInitialize();

    protected virtual void ActivateOnInitialize()
    {
        if (_timedActivatableData.defaultActive || isActive)
            Activate();
        else if (_activatable?.isActive == true)
        {
            // The window is shut here, so an inner activatable that has started by itself is
            // stopped; otherwise it would run outside the window.
            var id = _activatable.instanceId;
            VantorLog.LogWarning($"{id} should not be default active since it is controlled by {instanceId}. {id} is now deactivated.");
            _activatable.Deactivate();
        }
    }

    public virtual void Activate()
    {
        // A complete record blocks reopening, also for default-active data on a later start.
        if (_timedActivatableSavedData.isComplete)
        {
            VantorLog.LogWarning("Attempted to activate completed ITimedActivatable.");
            return;
        }
        Toggle(true);
        _activatable?.Activate();
        RestartTimer();
    }

    public virtual void Deactivate()
    {
        _activatable?.Deactivate();
        Toggle(false);
        UnsubscribeTimer();
    }

    void Toggle(bool activate)
    {
        var toggle = _actionService.Get<ToggleTimedActivatableStateAction>();
        toggle.Initialize(this, activate);
        _actionService.Dispatch(toggle, this);
    }

    public virtual void Reset()
    {
        // Closing has to precede the record reset: shutting a record sets isComplete, which would
        // block the next Activate if it happened last.
        if (isActive)
            Deactivate();
        _activatable?.Reset();
        var reset = _actionService.Get<ResetEntitySavedDataStateAction>();
        reset.Initialize(_timedActivatableSavedData);
        _actionService.Dispatch(reset, this);
    }

    public override void OnTimerEnded(long count)
    {
        // The window is shut before the end is announced, so listeners to the ended action run
        // after the inner activatable was told to stop.
        Deactivate();
        var ended = _actionService.Get<TimedActivatableEndedAction>();
        ended.timedActivatable = this;
        _actionService.Dispatch(ended, this);
    }
}

public abstract class TimedActivatableData : ITimedActivatableData
{
    [Data, ReadOnly] protected string _id = "";
    [Data, GuidReference(typeof(IActivatableData))] protected string _activatableId = "";
    /// <summary>How long the window stays open.</summary>
    [Data] protected float _durationInSeconds;
    /// <summary>Whether the window opens by itself.</summary>
    [Data] protected bool _defaultActive;
    [Data] protected bool _isContentSpecific;

    protected TimedActivatableData() { }

    protected TimedActivatableData(string id, string activatableId, float durationInSeconds, bool defaultActive, bool isContentSpecific)
    {
        _id = id;
        _activatableId = activatableId;
        _durationInSeconds = durationInSeconds;
        _defaultActive = defaultActive;
        _isContentSpecific = isContentSpecific;
        // Zero is accepted; only a negative duration is reported. The parameterless constructor
        // makes no such check.
        if (durationInSeconds < 0)
            VantorLog.LogException(new DataException($"{nameof(ITimedActivatable)} with id {id} cannot have {nameof(durationInSeconds)} < 0."));
    }

    public virtual string id => _id;
    public virtual string activatableId => _activatableId;
    public virtual long duration => TimerUtil.SecondsToMilliseconds(_durationInSeconds);
    public virtual bool defaultActive => _defaultActive;
    public virtual bool isContentSpecific => _isContentSpecific;

    public abstract IEntity CreateEntity(string instanceId);
    public abstract ISavedData CreateSavedData(string savedId);
}

[Unused]
public abstract class TimedActivatableDataAsset<T> : StaticDataAsset<T>, ITimedActivatableDataAsset<T> where T : ITimedActivatableData;
