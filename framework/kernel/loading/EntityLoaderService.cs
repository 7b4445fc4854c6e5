/*
 * Creates entities from their data records, and keeps them bound in the container while references
 * to them are counted. LoadEntity creates an entity only when none answers to the instance id,
 * then counts the call; the first count announces and initializes it. UnloadEntity counts down,
 * and at the last reference unbinds the entity, announces its removal and cleans it up. So each
 * successful load needs an unload of its own.
 */
namespace Vantor.Implementation;

public class EntityLoaderService : BindingService, IEntityLoaderService
{
    IResolver _resolver;
    IActionService _actionService;
    SerializationService _serializationService;
    /// <summary>
    /// Keyed by object identity, so entities that call themselves equal are still counted apart. A
    /// stored count is at least 1: the last unload removes the entry.
    /// </summary>
    readonly Dictionary<object, int> _referenceDict = new(ReferenceEqualityComparer.Instance);

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _resolver = resolver;
        _actionService = resolver.Resolve<IActionService>();
        _serializationService = resolver.Resolve<SerializationService>();
    }

    public override void Initialize(Action<IService>? onInitialized = null) => onInitialized?.Invoke(this);

    public override void Cleanup()
    {
        _referenceDict.Clear();
        _resolver = null!;
        _actionService = null!;
        _serializationService = null!;
        base.Cleanup();
    }

    public virtual TReturn? LoadEntity<TReturn, TData>(string dataId, string? instanceId = null)
        where TReturn : class, IEntity where TData : class, IEntityData
    {
        // Without an id of its own the entity takes that of its data, so a second load of the same
        // data finds the first entity.
        if (string.IsNullOrEmpty(instanceId)) instanceId = dataId;
        if (!_resolver.CanResolve<TReturn>(instanceId))
        {
            CreateEntity<TData>(dataId, instanceId);
            // No data, or of another kind: it was logged, and a resolve would only log it again.
            if (!_resolver.CanResolve<TReturn>(instanceId)) return null;
        }
        var entity = _resolver.Resolve<TReturn>(instanceId)!;
        // Counted before Initialize runs: should the entity be loaded again from there, the count
        // becomes 2 and it is not initialized a second time.
        if (TrackReference(entity))
        {
            Announce<EntityAddedAction>(entity);
            entity.Initialize();
            Announce<EntityInitializedAction>(entity);
        }
        return entity;
    }

    protected virtual void CreateEntity<TData>(string dataId, string instanceId) where TData : class, IEntityData
    {
        // Missing data is logged, not thrown. Nothing gets bound then, which is how LoadEntity
        // notices and gives null.
        if (!_resolver.CanResolve<TData>(dataId) || _resolver.Resolve<TData>(dataId) is not { } data)
        {
            VantorLog.LogException(new DataException($"Failed to load data of type <b>{typeof(TData).Name}</b> with Id <b>{dataId}</b>"));
            return;
        }
        var entity = data.CreateEntity(instanceId);
        BindObject(entity, entity.instanceId);
        if (data is not ISavedDataProvider provider) return;
        // This id only says where the record is stored. It is bound under the entity's instance
        // id, and UnbindEntity looks for it there.
        var savedId = provider.isContentSpecific ? _serializationService.GenerateContentSpecificSavedId(instanceId) : instanceId;
        BindObject(provider.CreateSavedData(savedId), entity.instanceId);
    }

    protected virtual bool TrackReference(IEntity entity)
    {
        _referenceDict[entity] = _referenceDict.GetValueOrDefault(entity) + 1;
        return _referenceDict[entity] == 1;
    }

    /// <summary>
    /// Loads that failed are left out, so the result may be shorter than dataIds and positions need
    /// not match. An id given twice counts as two references.
    /// </summary>
    public virtual TReturn[] LoadEntities<TReturn, TData>(string[] dataIds)
        where TReturn : class, IEntity where TData : class, IEntityData =>
        [.. dataIds.Select(id => LoadEntity<TReturn, TData>(id)).OfType<TReturn>()];

    public virtual TReturn[] LoadAllEntities<TReturn, TData>()
        where TReturn : class, IEntity where TData : class, IEntityData =>
        LoadEntities<TReturn, TData>(_resolver.ResolveAll<TData>());

    protected virtual TReturn[] LoadEntities<TReturn, TData>(TData[] data)
        where TReturn : class, IEntity where TData : class, IEntityData =>
        LoadEntities<TReturn, TData>(Array.ConvertAll(data, datum => datum.id));

    public virtual void UnloadEntities<TEntity>(TEntity[] entities) where TEntity : class, IEntity
    {
        foreach (var entity in entities) UnloadEntity(entity);
    }

    public virtual void UnloadEntity<TEntity>(TEntity entity) where TEntity : class, IEntity
    {
        if (!UntrackReference(entity)) return;
        // Unbound before the action goes out, so listeners have to take the entity from the
        // action. Its own Cleanup comes last, and they are told of an entity that is not yet
        // cleaned up.
        UnbindEntity(entity);
        Announce<EntityRemovedAction>(entity);
        entity.Cleanup(this);
    }

    protected virtual bool UntrackReference(IEntity entity)
    {
        if (!_referenceDict.TryGetValue(entity, out var count))
        {
            VantorLog.LogError($"Entity <b>{entity.instanceId}</b> has never been loaded with {GetType().Name}");
            return false;
        }
        // After two loads, the first unload stores 1 and gives false; the second removes the entry
        // and gives true.
        if (count > 1) _referenceDict[entity] = count - 1;
        else _referenceDict.Remove(entity);
        return count == 1;
    }

    protected virtual void UnbindEntity(IEntity entity)
    {
        UnbindObject(entity, entity.instanceId);
        if (_resolver.CanResolve<ISavedData>(entity.instanceId) && _resolver.Resolve<ISavedData>(entity.instanceId) is { } savedData)
            UnbindObject(savedData, entity.instanceId);
    }

    void Announce<T>(IEntity entity) where T : EntityAction
    {
        var action = _actionService.Get<T>();
        action.entity = entity;
        _actionService.Dispatch(action, entity);
    }
}
