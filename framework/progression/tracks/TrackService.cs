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
        _entityLoaderService.LoadEntities<ITrack, ITrackData>(action.GetIds<ITrackData>());
        _entityLoaderService.LoadEntities<ITimedActivatable, ITimedActivatableData>(action.GetIds<TimedTrackData>());
    }

    protected virtual void OnStaticDataRemoved(StaticDataRemovedAction action)
    {
        Unload<ITrack>(action.GetIds<ITrackData>());
        Unload<ITimedActivatable>(action.GetIds<TimedTrackData>());
    }

    void Unload<T>(string[] ids) where T : class, IEntity =>
        _entityLoaderService.UnloadEntities(_entityResolver.ResolveAll<T>(ids).OfType<T>().ToArray());
}
