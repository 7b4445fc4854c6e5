/*
 * Binds a timed window to a milestone track and leaves the choice of rewards to that track. The
 * base class opens and shuts the window and decides whether a claim is allowed, while the data
 * class creates the entity under its own static id.
 */
namespace Vantor.Implementation;

/// <summary>Pays the milestones that were reached in time.</summary>
[Unused]
public class TimedMilestoneTrack(string instanceId, string staticDataId) : TimedTrack<IMilestoneTrack>(instanceId, staticDataId)
{
    TimedMilestoneTrackData _timedMilestoneTrackData;

    public override TimedTrackData timedTrackData => _timedMilestoneTrackData;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        // Resolved again under the same static id, as the concrete type that timedTrackData
        // returns.
        _timedMilestoneTrackData = resolver.Resolve<TimedMilestoneTrackData>(_staticDataId)!;
    }

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        _timedMilestoneTrackData = null!;
        base.Cleanup(entityLoaderService);
    }

    /// <summary>
    /// With no loaded track the list is empty, not null.
    /// </summary>
    public override string[] GetRewardIds() => _activatable?.GetRewardIds() ?? [];
}

[Unused]
public class TimedMilestoneTrackData : TimedTrackData
{
    public TimedMilestoneTrackData()
    {
    }

    public TimedMilestoneTrackData(string id, string activatableId, float durationInSeconds, bool defaultActive, bool isContentSpecific)
        : base(id, activatableId, durationInSeconds, defaultActive, isContentSpecific)
    {
    }

    public override IEntity CreateEntity(string instanceId) => new TimedMilestoneTrack(instanceId, _id);
}

[GuidReferenceable(typeof(ITimedTrackData))]
[Unused]
public class TimedMilestoneTrackDataAsset : TimedTrackDataAsset<TimedMilestoneTrackData>;
