/*
 * Keeps three stores, for saved records, working copies and assets, each sorted by type and then
 * by id. GetData reads a single id from the working copies if it is there, and otherwise from the
 * saved records. For several ids it uses the working copies only if they hold all of them, so one
 * missing copy sends the whole call to the saved records. The Base methods read the saved records
 * alone. LoadAllAssets fills the saved records and the assets together.
 */
using Engine.Core;

namespace Vantor.Tools;

/// <summary>The editor's records: working copies, which hide the saved ones of the same id, and the assets that hold those.</summary>
/// <remarks>A record is found only under the very type that it was added as. What isn't found throws.</remarks>
public class PlotPointEditorDataProvider : IPlotPointDataProvider
{
    sealed class Store(string kind)
    {
        readonly Dictionary<Type, Dictionary<string, object>> _values = [];

        internal void Add(Type type, string id, object value)
        {
            if (!_values.TryGetValue(type, out var ofType)) _values[type] = ofType = [];
            // A value already stored under the same type and id is replaced.
            ofType[id] = value;
        }

        /// <summary>
        /// A type without entries gives null here, which the comparison turns into false.
        /// </summary>
        internal bool Has<T>(string id) => _values.GetValueOrDefault(typeof(T))?.ContainsKey(id) == true;

        internal T Get<T>(string id) where T : class =>
            Has<T>(id) ? (_values[typeof(T)][id] as T)! : throw new PlotPointDataNotFoundException($"{typeof(T).Name} with ID {id} could not be found");

        /// <summary>
        /// No ids give an empty array even for an unknown type. Otherwise the result keeps the
        /// order of the ids, and the first one missing throws.
        /// </summary>
        internal T[] Get<T>(string[] ids) where T : class => ids.Length == 0 || _values.ContainsKey(typeof(T))
            ? Array.ConvertAll(ids, Get<T>) : throw new PlotPointDataNotFoundException($"No {kind} of type {typeof(T).Name} could be found");

        /// <summary>
        /// Makes a new array, so the caller can add or remove records while walking through it.
        /// </summary>
        internal T[] All<T>() => [.. _values.GetValueOrDefault(typeof(T))?.Values.OfType<T>() ?? []];
        internal bool Remove<T>(string id) => _values.GetValueOrDefault(typeof(T))?.Remove(id) == true;
        internal bool RemoveAll<T>() => _values.Remove(typeof(T));
        internal void Clear() => _values.Clear();
    }

    readonly Store _plotPointDataAssets = new("Plot Point Data Asset"), _workingData = new("Plot Point Data"), _plotPointData = new("Plot Point Data");

    /// <summary>
    /// T is inferred as IPlotPointData, so the record is filed under that type and not under a more
    /// specific one.
    /// </summary>
    void IPlotPointDataProvider.AddData(IPlotPointData data) => AddData(data);
    /// <summary>
    /// The type argument is the key, not the runtime type: a PlotPointFrameData added as
    /// IPlotPointFrameData is found only as the latter.
    /// </summary>
    public void AddData<T>(T data) where T : IPlotPointData => AddData(data, typeof(T));
    /// <summary>
    /// The id is read here, once. A later SetId on the record doesn't move it.
    /// </summary>
    public void AddData(IPlotPointData data, Type type) => _plotPointData.Add(type, data.id, data);
    public void AddWorkingData<T>(T data) where T : IPlotPointData => AddWorkingData(data, typeof(T));
    public void AddWorkingData(IPlotPointData data, Type type) => _workingData.Add(type, data.id, data);
    public void AddAsset<T>(T asset) where T : IPlotPointDataAsset => AddAsset(asset, typeof(T));
    /// <summary>
    /// An asset is filed under the id of its record, so one id finds both.
    /// </summary>
    public void AddAsset(IPlotPointDataAsset asset, Type type) => _plotPointDataAssets.Add(type, asset.plotPointData.id, asset);

    /// <summary>Adds each asset of that kind in a folder of the content, and its record.</summary>
    public void LoadAllAssets<TAsset, TData>(string folder) where TAsset : class, IPlotPointDataAsset<TData> where TData : IPlotPointData
    {
        foreach (var asset in Assets.LoadAll<TAsset>(folder))
        {
            AddAsset(asset);
            AddData(asset.data);
        }
    }

    public T GetData<T>(string id) where T : class, IPlotPointData => (_workingData.Has<T>(id) ? _workingData : _plotPointData).Get<T>(id);
    /// <summary>All from one store.</summary>
    public T[] GetData<T>(string[] ids) where T : class, IPlotPointData => (ids.All(_workingData.Has<T>) ? _workingData : _plotPointData).Get<T>(ids);
    /// <summary>
    /// Working copies come first. Both stores are listed whole, so an id that is in both comes up
    /// twice.
    /// </summary>
    public T[] GetAllData<T>() where T : class, IPlotPointData => [.. _workingData.All<T>(), .. _plotPointData.All<T>()];

    public T GetBaseData<T>(string id) where T : class, IPlotPointData => _plotPointData.Get<T>(id);
    public T[] GetBaseData<T>(string[] ids) where T : class, IPlotPointData => _plotPointData.Get<T>(ids);
    public T[] GetAllBaseData<T>() where T : IPlotPointData => _plotPointData.All<T>();

    public T GetAsset<T>(string id) where T : class, IPlotPointDataAsset => _plotPointDataAssets.Get<T>(id);
    public T[] GetAssets<T>(string[] ids) where T : class, IPlotPointDataAsset => _plotPointDataAssets.Get<T>(ids);
    public T[] GetAllAssets<T>() where T : IPlotPointDataAsset => _plotPointDataAssets.All<T>();
    public bool HasAsset<T>(string id) where T : IPlotPointDataAsset => _plotPointDataAssets.Has<T>(id);

    public bool RemoveData<T>(string id) where T : IPlotPointData => _plotPointData.Remove<T>(id);
    /// <summary>
    /// Goes by the id alone, so it removes what is stored under that id even if it is another
    /// object, such as the source of a copy.
    /// </summary>
    public bool RemoveData<T>(T data) where T : IPlotPointData => RemoveData<T>(data.id);
    public bool RemoveWorkingData<T>(string id) where T : IPlotPointData => _workingData.Remove<T>(id);
    public bool RemoveWorkingData<T>(T data) where T : IPlotPointData => RemoveWorkingData<T>(data.id);
    public bool RemoveAsset<T>(string id) where T : IPlotPointDataAsset => _plotPointDataAssets.Remove<T>(id);
    public bool RemoveAsset<T>(T asset) where T : IPlotPointDataAsset => RemoveAsset<T>(asset.plotPointData.id);

    public bool RemoveAllData<T>() where T : IPlotPointData => _plotPointData.RemoveAll<T>();
    public bool RemoveAllWorkingData<T>() where T : IPlotPointData => _workingData.RemoveAll<T>();
    public bool RemoveAllAssets<T>() where T : IPlotPointDataAsset => _plotPointDataAssets.RemoveAll<T>();

    /// <summary>
    /// Afterwards GetData gives the saved records again.
    /// </summary>
    public void ClearWorkingData() => _workingData.Clear();

    public void Cleanup()
    {
        _plotPointData.Clear();
        _workingData.Clear();
        _plotPointDataAssets.Clear();
    }
}
