namespace Vantor.Framework;

/// <summary>An authored data asset; other records name it by the id of the record it holds.</summary>
public interface IGuidReferenceableAsset
{
    string id { get; }
}

public interface IGuidReferenceableAsset<out T> : IGuidReferenceableAsset
{
    T data { get; }
}
