namespace Vantor.Implementation;

/// <summary>Keeps a track, or a timed track, for each of their records.</summary>
public class TrackService : ITrackService, IInjectable
{
    IActionService _actionService;
    IEntityLoaderService _entityLoaderService;
    IEntityResolver _entityResolver;

    public virtual void Inject(IResolver resolver)
    {
        _actionService = resolver.Resolve<IActionService>();
        _entityLoaderService = resolver.Resolve<IEntityLoaderService>();
        _entityResolver = resolver.Resolve<IEntityResolver>();
    }

    public virtual void Initialize(Action<IService>? onInitialized = null)
    {
        _actionService.Subscribe<StaticDataAddedAction>(OnStaticDataAdded, 500);
        _actionService.Subscribe<StaticDataRemovedAction>(OnStaticDataRemoved, 500);
        onInitialized?.Invoke(this);
    }

    public virtual void Cleanup()
    {
        _actionService.Unsubscribe<StaticDataAddedAction>(OnStaticDataAdded);
        _actionService.Unsubscribe<StaticDataRemovedAction>(OnStaticDataRemoved);
        _actionService = null!;
        _entityLoaderService = null!;
        _entityResolver = null!;
    }

    public virtual ITrack[] GetAllTracks() => _entityResolver.ResolveAll<ITrack>();

    protected virtual void OnStaticDataAdded(StaticDataAddedAction action)
    {
        foreach (var (type, ids) in action.dataIdDict)
        {
            if (type.IsAssignableTo(typeof(TimedTrackData)))
                _entityLoaderService.LoadEntities<ITimedActivatable, ITimedActivatableData>([.. ids]);
            else if (type.IsAssignableTo(typeof(ITrackData)))
                _entityLoaderService.LoadEntities<ITrack, ITrackData>([.. ids]);
        }
    }

    protected virtual void OnStaticDataRemoved(StaticDataRemovedAction action)
    {
        foreach (var (type, ids) in action.dataIdDict)
        {
            if (type.IsAssignableTo(typeof(TimedTrackData)))
                Unload<ITimedActivatable>(ids);
            else if (type.IsAssignableTo(typeof(ITrackData)))
                Unload<ITrack>(ids);
        }
    }

    void Unload<T>(List<string> ids) where T : class, IEntity =>
        _entityLoaderService.UnloadEntities<T>([.. _entityResolver.ResolveAll<T>([.. ids]).OfType<T>()]);
}
