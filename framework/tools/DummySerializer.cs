/*
 * Implements the serializer with a dictionary, so records last no longer than this object keeps
 * them and nothing is written out. Serialize and MarkDirty both store at once, which is why the
 * dirty members report nothing pending and SerializeDirty and WaitForWrites have no work.
 */
using System.Diagnostics.CodeAnalysis;

namespace Vantor.Tools;

/// <summary>Keeps saved records in memory, as the very objects it was given: for samples, tests and simulations.</summary>
public class DummySerializer : ISerializer
{
    readonly Dictionary<string, ISavedData> _dummyStorage = [];

    public bool hasDirtyData => false;
    public ISavedData[] dirtyData => [];
    public bool isWriting => false;

    public void Serialize<T>(string savedId, T savedData) where T : class, ISavedData => _dummyStorage[savedId] = savedData;
    public void MarkDirty<T>(string savedId, T savedData) where T : class, ISavedData => Serialize(savedId, savedData);
    public void SerializeDirty() { }
    public void WaitForWrites() { }

    public bool Deserialize<T>(string savedId, [NotNullWhen(true)] out T? savedData) where T : class, ISavedData
    {
        var found = Deserialize(savedId, typeof(T), out var data);
        // On a missing id or a wrong type data is null, so savedData is null whenever the result
        // is false.
        savedData = data as T;
        return found;
    }

    public bool Deserialize(string savedId, Type type, [NotNullWhen(true)] out ISavedData? savedData)
    {
        savedData = null;
        if (!_dummyStorage.TryGetValue(savedId, out var stored)) return false;
        // A subclass of the requested type is accepted; an unrelated type is logged and treated as
        // not found.
        if (!type.IsInstanceOfType(stored))
        {
            VantorLog.LogError($"The record {savedId} is a {stored.GetType().Name}, not a {type.Name}.");
            return false;
        }
        savedData = stored;
        return true;
    }

    public void Delete(string savedId) => _dummyStorage.Remove(savedId);
    public void DeleteAll() => _dummyStorage.Clear();
}
