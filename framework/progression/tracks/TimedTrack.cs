/*
 * Joins a timed window to a track and adds the claim that follows it. Initialize only starts
 * listening; the window opens or resumes once ContentInitializedAction arrives. After the window
 * is shut, ClaimRewards checks the conditions and dispatches the claim, and the concrete class
 * supplies the reward ids.
 */
namespace Vantor.Implementation;

/// <summary>A track that runs for a limited time; afterwards what was reached is paid, once.</summary>
[Unused]
public abstract class TimedTrack<T>(string instanceId, string staticDataId) : TimedActivatable<T>(instanceId, staticDataId), ITimedTrack
    where T : class, ITrack
{
    TimedTrackSavedData _timedTrackSavedData;
    ActionListeners? _listeners;

    public abstract TimedTrackData timedTrackData { get; }
    public virtual ITimedTrackSavedData timedTrackSavedData => _timedTrackSavedData;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        // Looks up the instance id that the base used, but as the track record type;
        // CreateSavedData below must therefore return a TimedTrackSavedData.
        _timedTrackSavedData = resolver.Resolve<TimedTrackSavedData>(_instanceId)!;
    }

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        // Stopped first, since the handler reads the record and data that are cleared next.
        _listeners?.Stop();
        _timedTrackSavedData = null!;
        base.Cleanup(entityLoaderService);
    }

    /// <summary>
    /// The base Initialize is not called, because it would open the window before the content is
    /// ready.
    /// </summary>
    public override void Initialize() =>
        _listeners = new ActionListeners(_actionService).On<ContentInitializedAction>(OnContentInitialized);

    protected virtual void OnContentInitialized(ContentInitializedAction action) => ActivateOnInitialize();

    /// <summary>
    /// An open window pays nothing yet, and a missing inner track makes the result false.
    /// </summary>
    public virtual bool CanClaimRewards(string claimInContentId) =>
        _timedTrackSavedData is { isComplete: true, areRewardsClaimed: false } && _activatable?.CanClaimRewards(claimInContentId) == true;

    public virtual void ClaimRewards(string claimInContentId)
    {
        if (!CanClaimRewards(claimInContentId))
        {
            VantorLog.LogError("Could not claim rewards for TimedTrack with id " + instanceId + " while in Content " + claimInContentId);
            return;
        }
        var claim = _actionService.Get<ClaimTimedTrackRewardsStateAction>();
        claim.Initialize(this);
        _actionService.Dispatch(claim, this);
    }

    public abstract string[] GetRewardIds();
}

public abstract class TimedTrackData : TimedActivatableData, ITimedTrackData
{
    protected TimedTrackData()
    {
    }

    protected TimedTrackData(string id, string activatableId, float durationInSeconds, bool defaultActive, bool isContentSpecific)
        : base(id, activatableId, durationInSeconds, defaultActive, isContentSpecific)
    {
    }

    public override ISavedData CreateSavedData(string savedId) => new TimedTrackSavedData(savedId);
}

[Unused]
public abstract class TimedTrackDataAsset<T> : TimedActivatableDataAsset<T> where T : TimedTrackData;
