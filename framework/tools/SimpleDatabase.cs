using Engine.Core;

namespace Vantor.Tools;

/// <summary>An authored list of records, which the start-up hands to the framework.</summary>
public abstract class SimpleDatabase : DataAsset
{
    protected SimpleDatabase() { }

    public abstract IStaticData[] staticData { get; }

    /// <summary>Gives the record of each asset. A place stays empty where there is none of that kind.</summary>
    protected virtual T[] FetchStaticData<T>(IGuidReferenceableAsset?[] assets) where T : class, IStaticData
    {
        var data = new T[assets.Length];
        for (var i = 0; i < assets.Length; i++)
            if (assets[i] is IGuidReferenceableAsset<T> asset)
                data[i] = asset.data;
            else
                VantorLog.LogException(new DataException($"Index <b>{i}</b> within <b>{typeof(T).Name}</b> array in Entities Database is null"));
        return data;
    }
}
