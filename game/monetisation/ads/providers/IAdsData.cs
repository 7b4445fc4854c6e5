namespace Bellhaven;

/// <summary>An authored part of the advertising: what starts a network, or what shows one kind of advertisement.</summary>
public interface IAdsData
{
    string Id { get; }
    void SetEnabled(bool enabled);
}

/// <summary>The record that holds it.</summary>
public interface IAdsDataAsset<out T>
{
    string Id { get; }
    T Data { get; }
}
