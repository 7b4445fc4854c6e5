using Engine.Core;

namespace Vantor.Implementation;

/// <summary>The file that holds one authored record: each kind of record has its own class of it.</summary>
public abstract class StaticDataAsset<T> : DataAsset, IGuidReferenceableAsset<T> where T : IStaticData
{
    [Data] protected T _data;

    public T data => _data;
    public string id => _data.id;
}
