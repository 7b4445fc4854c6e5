/*
 * Keeps story records reachable by class and id while their stage is in play. AddData binds a
 * record and remembers it, the lookups go through the data resolver, and Cleanup unbinds what was
 * remembered. Inject has to come first, since adding and finding both ask the resolver.
 */
namespace Vantor.Implementation;

public class PlotPointDataProvider : BindingService, IPlotPointDataProvider
{
    /// <summary>
    /// Holds only what AddData bound itself, so a record it turned down as a duplicate is not
    /// unbound by Cleanup.
    /// </summary>
    readonly HashSet<IPlotPointData> _loadedPlotPointData = [];
    IDataResolver _resolver;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _resolver = resolver.Resolve<IDataResolver>();
    }

    public override void Initialize(Action<IService>? onInitialized = null) { }

    /// <summary>The first record of a class and id stays.</summary>
    public virtual void AddData(IPlotPointData data)
    {
        // Asks by the record's runtime class, so two records of different classes may share an id.
        if (_resolver.CanResolve(data.GetType(), data.id)) return;
        BindObject(data, data.id);
        _loadedPlotPointData.Add(data);
    }

    public virtual T? GetData<T>(string id) where T : class, IPlotPointData
    {
        if (_resolver.CanResolve<T>(id)) return _resolver.Resolve<T>(id);
        ReportMissing<T>(id);
        return null;
    }

    public virtual T[] GetData<T>(string[] ids) where T : class, IPlotPointData
    {
        // All or nothing: if b is missing from a, b and c, b is reported and the result is empty.
        // Only the first missing id is named.
        if (Array.Find(ids, id => !_resolver.CanResolve<T>(id)) is not { } missing) return _resolver.ResolveAll<T>(ids)!;
        ReportMissing<T>(missing);
        return [];
    }

    public virtual T[] GetAllData<T>() where T : class, IPlotPointData => _resolver.ResolveAll<T>();

    public virtual bool RemoveData<T>(T data) where T : class, IPlotPointData => RemoveData<T>(data.id);

    public virtual bool RemoveData<T>(string id) where T : class, IPlotPointData
    {
        // GetData has already logged an unknown id when this returns false.
        if (GetData<T>(id) is not { } data) return false;
        UnbindObject(data, id);
        return true;
    }

    /// <summary>
    /// Stops at the first record that cannot be removed. With no records the answer is true.
    /// </summary>
    public virtual bool RemoveAllData<T>() where T : class, IPlotPointData => GetAllData<T>().All(RemoveData);

    /// <summary>Forgets the records of the stage that is left.</summary>
    public override void Cleanup()
    {
        // Reads the id anew, so it must not change between AddData and here.
        foreach (var data in _loadedPlotPointData) UnbindObject(data, data.id);
        _loadedPlotPointData.Clear();
    }

    static void ReportMissing<T>(string id) =>
        VantorLog.LogException(new PlotPointDataNotFoundException($"{typeof(T).FullName} with ID {id} could not be found"));
}
