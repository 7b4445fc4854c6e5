using Engine.Core;

namespace Nerith;

/// <summary>How one thing of the game looks.</summary>
public abstract class BaseUIData
{
    public abstract string Id { get; }
}

public interface IBaseUIAsset
{
    string Id { get; }
}

/// <summary>The file, or the line of a sheet, that holds one such record.</summary>
public abstract class BaseUIDataAsset<T> : DataAsset, IBaseUIAsset where T : BaseUIData, new()
{
    [Data] protected T data = new();

    public virtual T Data => data;
    public new virtual string Id => data.Id;
}
