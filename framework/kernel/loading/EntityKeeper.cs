/*
 * Ties entities to the coming and going of static data. Inject fetches the services, Initialize
 * starts listening for added and removed records, and a subclass decides in its two handlers which
 * entities to load or unload. Cleanup ends the listening.
 */
namespace Vantor.Implementation;

/// <summary>A service that keeps an entity for each loaded record of its kinds.</summary>
public abstract class EntityKeeper : IService, IInjectable
{
    protected IActionService _actionService;
    ActionListeners? _listeners;
    protected IEntityLoaderService _entityLoaderService;
    protected IEntityResolver _entityResolver;

    public virtual void Inject(IResolver resolver)
    {
        _actionService = resolver.Resolve<IActionService>();
        _entityLoaderService = resolver.Resolve<IEntityLoaderService>();
        _entityResolver = resolver.Resolve<IEntityResolver>();
    }

    public virtual void Initialize(Action<IService>? onInitialized = null)
    {
        _listeners = new ActionListeners(_actionService)
            .On<StaticDataAddedAction>(OnStaticDataAdded)
            .On<StaticDataRemovedAction>(OnStaticDataRemoved);
        onInitialized?.Invoke(this);
    }

    public virtual void Cleanup()
    {
        // Comes before the services are dropped, since handlers use them. The field is null when
        // Initialize has not run.
        _listeners?.Stop();
        _actionService = null!;
        _entityLoaderService = null!;
        _entityResolver = null!;
    }

    protected abstract void OnStaticDataAdded(StaticDataAddedAction action);
    protected abstract void OnStaticDataRemoved(StaticDataRemovedAction action);

    /// <summary>
    /// Ids without an entity give null, and OfType drops them. Each id found gives back one
    /// reference, so an entity that was loaded twice outlives one call.
    /// </summary>
    protected void Unload<T>(string[] ids) where T : class, IEntity =>
        _entityLoaderService.UnloadEntities(_entityResolver.ResolveAll<T>(ids).OfType<T>().ToArray());
}
