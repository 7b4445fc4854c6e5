/*
 * Binds batches of static data into the container, or unbinds them, and announces each batch with
 * one action. Loading and clearing both go through RunBatch, and differ only in the step for each
 * record and in the action sent at the end. The ids gathered on the way live in one dictionary,
 * which the action shares and which is emptied afterwards. Inject has to come first, as it fetches
 * the resolver, the binder and the action service.
 */
namespace Vantor.Implementation;

public class DataLoaderService : BindingService, IDataLoaderService
{
    /// <summary>The ids of the running batch by class; listeners read it during the announcement.</summary>
    readonly Dictionary<Type, List<string>> _dataTypeIdCache = [];
    IDataResolver _resolver;
    IActionService _actionService;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _resolver = resolver.Resolve<IDataResolver>();
        _actionService = resolver.Resolve<IActionService>();
    }

    public override void Initialize(Action<IService>? onInitialized = null) { }

    public override void Cleanup()
    {
        _dataTypeIdCache.Clear();
        _resolver = null!;
        _actionService = null!;
        base.Cleanup();
    }

    public virtual void LoadData(IStaticData data) => LoadData([data]);

    public virtual void LoadData(IStaticData[] data) => RunBatch(data, LoadDatum, SendStaticDataAddedAction);

    public virtual void ClearData(IStaticData data) => ClearData([data]);

    public virtual void ClearData(IStaticData[] data) => RunBatch(data, ClearDatum, SendStaticDataRemovedAction);

    /// <summary>
    /// Null entries are dropped by OfType. An empty batch still sends its action, with an empty
    /// dictionary.
    /// </summary>
    void RunBatch(IStaticData[] data, Action<IStaticData> process, Action<Dictionary<Type, List<string>>> announce)
    {
        try
        {
            foreach (var datum in data.OfType<IStaticData>())
            {
                // Noted whether or not the next step changes anything: a record that is bound
                // already is announced again.
                Note(datum);
                process(datum);
            }
            announce(_dataTypeIdCache);
        }
        finally
        {
            // Runs after a failure too, so that the next batch doesn't announce these ids. The
            // action holds this same dictionary: a listener that needs the ids later has to copy
            // them.
            _dataTypeIdCache.Clear();
        }
    }

    void Note(IStaticData data)
    {
        // Keyed by the concrete class: two records of one class with ids a and b, and one of
        // another class with id c, give the lists [a, b] and [c].
        if (!_dataTypeIdCache.TryGetValue(data.GetType(), out var ids)) _dataTypeIdCache[data.GetType()] = ids = [];
        ids.Add(data.id);
    }

    protected virtual void LoadDatum(IStaticData data)
    {
        if (!_resolver.CanResolve(data.GetType(), data.id)) BindObject(data, data.id);
    }

    protected virtual void ClearDatum(IStaticData data)
    {
        if (_resolver.CanResolve(data.GetType(), data.id)) UnbindObject(data, data.id);
    }

    protected virtual void SendStaticDataAddedAction(Dictionary<Type, List<string>> dataIdDict)
    {
        var action = _actionService.Get<StaticDataAddedAction>();
        action.dataIdDict = dataIdDict;
        _actionService.Dispatch(action);
    }

    protected virtual void SendStaticDataRemovedAction(Dictionary<Type, List<string>> dataIdDict)
    {
        var action = _actionService.Get<StaticDataRemovedAction>();
        action.dataIdDict = dataIdDict;
        _actionService.Dispatch(action);
    }
}
