using Engine.Core;

namespace Vantor.Implementation;

/// <summary>The file that holds one record of a story.</summary>
/// <typeparam name="TData">The record's class.</typeparam>
/// <typeparam name="T">The contract by which others know the record.</typeparam>
public abstract class PlotPointDataAsset<TData, T> : DataAsset, IPlotPointDataAsset<T> where TData : class, T where T : class, IPlotPointData
{
    [Data] protected TData _data;

    public virtual string id => _data.id;
    public virtual T data => _data;
    public virtual IPlotPointData plotPointData => _data;
    public string name => Name;
}
