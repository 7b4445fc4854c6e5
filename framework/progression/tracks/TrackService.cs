/*
 * Loads track entities when static data is added and unloads them when it is removed.
 */
namespace Vantor.Implementation;

/// <summary>Keeps a track, or a timed track, for each of their records.</summary>
public class TrackService : EntityKeeper, ITrackService
{
    public virtual ITrack[] GetAllTracks() => _entityResolver.ResolveAll<ITrack>();

    protected override void OnStaticDataAdded(StaticDataAddedAction action)
    {
        _entityLoaderService.LoadEntities<ITrack, ITrackData>(action.GetIds<ITrackData>());
        // The ids are those of TimedTrackData, so a timed activatable that is not a track is not
        // loaded here.
        _entityLoaderService.LoadEntities<ITimedActivatable, ITimedActivatableData>(action.GetIds<TimedTrackData>());
    }

    protected override void OnStaticDataRemoved(StaticDataRemovedAction action)
    {
        Unload<ITrack>(action.GetIds<ITrackData>());
        Unload<ITimedActivatable>(action.GetIds<TimedTrackData>());
    }
}
