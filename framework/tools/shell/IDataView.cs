using Engine.Core;

namespace Vantor.Tools;

/// <summary>A row that shows one datum.</summary>
[Unused]
public interface IDataView<in T>
{
    void Set(T datum, int index);
    /// <summary>The row is not in use.</summary>
    void Clear();
}

[Unused]
public static class IDataViewExtensions
{
    /// <summary>Fills the rows below a component, and clones the first of them for the rest. A negative maximum is none.</summary>
    public static T[] PopulateViewList<T, TData>(this Component container, TData[] data, int maxItems = -1) where T : Component, IDataView<TData>
    {
        var found = container.InChildren<T>(inactive: true);
        if (found.Length == 0)
            throw new NullReferenceException($"Failed to Populate View List: No IDataView<{typeof(TData).Name}> Found of type {typeof(T).Name}");
        var rows = new T[maxItems < 0 ? data.Length : Math.Min(maxItems, data.Length)];
        for (var i = 0; i < rows.Length; i++)
        {
            rows[i] = i < found.Length ? found[i] : EngineObject.Clone(found[0], found[0].Object.Parent);
            rows[i].Set(data[i], i);
        }
        foreach (var spare in found.Skip(rows.Length)) spare.Clear();
        return rows;
    }
}
