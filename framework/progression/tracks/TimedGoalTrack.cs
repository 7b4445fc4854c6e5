/*
 * Binds a timed window to a goal track and works out which goal rewards are still owed. Inject has
 * the base load the goal track, then resolves its own data; CanClaimRewards and GetRewardIds read
 * the loaded track when a claim is made. The data class creates the entity and passes its own id
 * as the static id.
 */
namespace Vantor.Implementation;

/// <summary>Pays the goals that were completed in time and not claimed.</summary>
[Unused]
public class TimedGoalTrack(string instanceId, string staticDataId) : TimedTrack<IGoalTrack>(instanceId, staticDataId)
{
    TimedGoalTrackData _timedGoalTrackData;

    public override TimedTrackData timedTrackData => _timedGoalTrackData;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _timedGoalTrackData = resolver.Resolve<TimedGoalTrackData>(_staticDataId)!;
    }

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        _timedGoalTrackData = null!;
        base.Cleanup(entityLoaderService);
    }

    /// <summary>
    /// With nothing claimable the claim is refused, even if the window and content checks pass. At
    /// index 2 of 5 goals, GetRewardIds looks at the first three; at index 5, Take(6) simply yields
    /// all five.
    /// </summary>
    public override bool CanClaimRewards(string claimInContentId) => base.CanClaimRewards(claimInContentId) && GetRewardIds().Length > 0;

    // The current goal counts too: it may have been completed before the window shut.
    public override string[] GetRewardIds() => _activatable == null ? [] :
        [.. _activatable.goals.Take(_activatable.trackSavedData.currentActivatableIndex + 1).Where(goal => goal.canClaim).Select(goal => goal.goalData.rewardId)];
}

[Unused]
public class TimedGoalTrackData : TimedTrackData
{
    public TimedGoalTrackData()
    {
    }

    public TimedGoalTrackData(string id, string activatableId, float durationInSeconds, bool defaultActive, bool isContentSpecific)
        : base(id, activatableId, durationInSeconds, defaultActive, isContentSpecific)
    {
    }

    public override IEntity CreateEntity(string instanceId) => new TimedGoalTrack(instanceId, _id);
}

[GuidReferenceable(typeof(ITimedTrackData))]
[Unused]
public class TimedGoalTrackDataAsset : TimedTrackDataAsset<TimedGoalTrackData>;
