/*
 * Keeps the ids of saved records per content instance, so that TryDelete can remove the records of
 * one content together. The dictionary is the working copy: Save flattens it into
 * _savedDataIndices and marks this object with the serializer, and Load fills it again from that
 * array. The lists are a record themselves, stored under _savedId. Inject has to come first, as it
 * supplies the serializer and the timer.
 */
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>Remembers which saved records belong to which content, so that those of a finished event can go together.</summary>
public class SerializedDataCache : ISavedData, IInjectable
{
    [Data] SavedDataIndex[] _savedDataIndices = [];
    [Data] string _savedId;
    [Data] long _timeCreated;
    [Data] long _timeModified;
    ISerializer _serializer;
    ITimerService _timerService;
    readonly Dictionary<string, HashSet<string>> _runtimeDataCache = [];

    public SerializedDataCache() : this("") { }

    public SerializedDataCache(string savedId) => _savedId = savedId;

    public SavedDataIndex[] savedDataIndices => _savedDataIndices;
    public long timeCreated => _timeCreated;
    public long timeModified => _timeModified;
    /// <summary>
    /// SimpleJsonSerializer refuses a record for which this is false, and Load then starts blank. A
    /// null contentId would otherwise throw as a dictionary key. An empty array passes.
    /// </summary>
    public bool isSound => Array.TrueForAll(_savedDataIndices, index => index is { contentId: not null, saveIds: not null });

    public void Inject(IResolver resolver)
    {
        _serializer = resolver.Resolve<ISerializer>();
        _timerService = resolver.Resolve<ITimerService>();
        Load();
    }

    /// <summary>Also after the files were exchanged: what no file holds is blank again.</summary>
    public void Load()
    {
        if (!_serializer.Deserialize(_savedId, out SerializedDataCache? stored))
            stored = new SerializedDataCache { _timeCreated = _timerService.gameTimestamp };
        _timeCreated = stored._timeCreated;
        _timeModified = stored._timeModified;
        _savedDataIndices = stored._savedDataIndices;
        _runtimeDataCache.Clear();
        // Entries with the same contentId merge: "a" with [x] and "a" with [x, y] give one set of
        // x and y.
        foreach (var index in _savedDataIndices) IdsOf(index.contentId).UnionWith(index.saveIds);
    }

    public void Save()
    {
        _savedDataIndices = [.. _runtimeDataCache.Select(content => new SavedDataIndex(content.Key, [.. content.Value]))];
        _timeModified = _timerService.gameTimestamp;
        _serializer.MarkDirty(_savedId, this);
    }

    public void TryAdd(string contentInstanceId, string savedId)
    {
        IdsOf(contentInstanceId).Add(savedId);
        Save();
    }

    public void TryDelete(string contentInstanceId)
    {
        // The entry leaves the map before its records are deleted. An unknown id changes nothing,
        // not even _timeModified.
        if (!_runtimeDataCache.Remove(contentInstanceId, out var savedIds))
        {
            VantorLog.Log($"Content specific ISavedData under the instanceId: {contentInstanceId} not found. Nothing will be deleted.");
            return;
        }
        foreach (var savedId in savedIds) _serializer.Delete(savedId);
        Save();
    }

    public void Delete() => _serializer.Delete(_savedId);

    /// <summary>
    /// Forgets the lists but, unlike TryDelete, leaves the records they name. _timeCreated stays.
    /// </summary>
    public void Reset()
    {
        _runtimeDataCache.Clear();
        _savedDataIndices = [];
        Save();
    }

    /// <summary>
    /// Adds an empty set for an unknown id, which the next Save would store, so it suits callers
    /// that are about to add.
    /// </summary>
    HashSet<string> IdsOf(string contentInstanceId)
    {
        if (!_runtimeDataCache.TryGetValue(contentInstanceId, out var savedIds)) _runtimeDataCache[contentInstanceId] = savedIds = [];
        return savedIds;
    }
}

/// <summary>The records of one content instance.</summary>
public class SavedDataIndex
{
    [Data] public string contentId = "";
    [Data] public string[] saveIds = [];

    SavedDataIndex() { }

    public SavedDataIndex(string contentId, string[] saveIds)
    {
        this.contentId = contentId;
        this.saveIds = saveIds;
    }
}
