namespace Engine.Core;

/// <summary>Authored calls and listeners added by code; only the latter are taken away.</summary>
public sealed class SceneEvent
{
    public void Add(Action listener) => throw new NotImplementedException();
    public void Remove(Action listener) => throw new NotImplementedException();
    public void RemoveAll() => throw new NotImplementedException();
    public void Invoke() => throw new NotImplementedException();
}
