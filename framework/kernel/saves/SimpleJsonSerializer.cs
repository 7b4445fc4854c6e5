using System.Diagnostics.CodeAnalysis;
using System.Runtime.ExceptionServices;
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>Keeps each saved record as a JSON file in one folder.</summary>
/// <remarks>
/// A pass takes the texts of all marked records at once and leaves the files to a worker, for which everything else waits.
/// Whenever the program stops, the next store made on the folder finds the state at the end of a pass: see <see cref="SaveFolder"/>.
/// </remarks>
public class SimpleJsonSerializer : IFileSerializer
{
    public const string OLD_POSTFIX = ".old";
    public const string NEW_POSTFIX = ".new";

    readonly object _serializeLock = new();
    readonly ISaveStorage _storage;
    readonly SaveFolder _folder;
    readonly Dictionary<string, ISavedData> _dirtyData = [];
    /// <summary>Records that were read again after they were marked: the object that was read takes over.</summary>
    readonly HashSet<string> _reread = [];
    /// <summary>Records that are marked only because a pass failed, and unchanged since.</summary>
    readonly HashSet<string> _retried = [];
    readonly HashSet<string> _deleted = [];
    bool _isClosed;

    /// <summary>A pass that was taken, but not yet given to the worker.</summary>
    SavePass? _prepared;
    SavePass? _pass;
    bool _isWriting;
    Exception? _failure;

    public SimpleJsonSerializer(string path, ISaveStorage? storage = null)
    {
        _storage = storage ?? new SaveStorage();
        _folder = new SaveFolder(path, _storage);
        _folder.Open();
    }

    public event Action? RecordRefused;

    public string folder => _folder.Location;
    public string? unreadableFile => _folder.Unreadable;
    public bool hasLostRecord => _folder.HasLostRecord;
    public bool isClosed => _isClosed || _folder.Unreadable is not null;
    public int failedPasses { get; private set; }
    public Exception? lastFailure { get; private set; }

    public bool hasDirtyData => _dirtyData.Count > 0;

    public ISavedData[] dirtyData => [.. _dirtyData.Values];

    public void MarkDirty<T>(string savedId, T savedData) where T : class, ISavedData
    {
        _retried.Remove(savedId);
        if (_dirtyData.TryGetValue(savedId, out var registered) && (registered == savedData || !_reread.Remove(savedId))) return;
        _dirtyData[savedId] = savedData;
    }

    public void SerializeDirty() => SerializeDirty(null);

    public void SerializeDirty(Action? onTaken)
    {
        FinishPass();
        if (!isClosed) _prepared = TakeRecords();
        try
        {
            onTaken?.Invoke();
        }
        finally
        {
            StartPrepared();
        }
        ThrowFailure();
    }

    SavePass TakeRecords()
    {
        var pass = new SavePass { Records = [.. _dirtyData] };
        foreach (var (savedId, savedData) in _dirtyData)
            try
            {
                if (Validate(savedId, savedData)) pass.Texts[savedId] = RecordJson.Write(savedData);
            }
            catch (Exception e)
            {
                pass.Failures.Add(e);
            }
        pass.Deleted.AddRange(_deleted.Where(savedId => !pass.Texts.ContainsKey(savedId)));
        ClearRegistrations();
        return pass;
    }

    void StartPrepared()
    {
        if (_prepared is not { } pass) return;
        _prepared = null;
        pass.Preferences = _storage.TakePreferences();
        if (pass.Records.Length == 0 && pass.Deleted.Count == 0 && pass.Preferences is null && !_folder.IsBehind)
        {
            failedPasses = 0;
            return;
        }
        _pass = pass;
        _isWriting = true;
        Workers.Run(() =>
        {
            try
            {
                _folder.Write(pass);
            }
            catch (Exception e)
            {
                pass.Failures.Add(e);
            }
            // Come what may: the main thread waits for this.
            lock (_serializeLock)
            {
                _isWriting = false;
                Monitor.PulseAll(_serializeLock);
            }
        });
    }

    /// <summary>Waits for the worker. What it could not write is registered again.</summary>
    void FinishPass()
    {
        StartPrepared();
        lock (_serializeLock)
            while (_isWriting) Monitor.Wait(_serializeLock);
        if (_pass is not { } pass) return;
        _pass = null;
        if (pass.Failures.Count == 0)
        {
            failedPasses = 0;
            return;
        }
        failedPasses++;
        pass.Failures.ForEach(VantorLog.LogException);
        // The next caller that asks for a pass hears of the failure.
        _failure = lastFailure = pass.Failures[0];
        foreach (var (savedId, savedData) in pass.Records)
            if (!_deleted.Contains(savedId) && _dirtyData.TryAdd(savedId, savedData)) _retried.Add(savedId);
        if (!pass.IsInJournal) _deleted.UnionWith(pass.Deleted);
    }

    void ThrowFailure()
    {
        if (_failure is not { } failure) return;
        _failure = null;
        ExceptionDispatchInfo.Throw(failure);
    }

    public bool isWriting
    {
        get
        {
            lock (_serializeLock) return _isWriting;
        }
    }

    public void WaitForWrites()
    {
        FinishPass();
        ThrowFailure();
    }

    /// <summary>Goes on with the records of another folder if this one has none. They stay there, too.</summary>
    public void TakeFrom(string path)
    {
        if (!isClosed && !hasLostRecord && _folder.Records.Count == 0) _folder.TakeFrom(path);
    }

    bool Validate(string savedId, ISavedData? savedData)
    {
        if (FindFault(savedId, savedData) is not { } fault) return true;
        VantorLog.LogError(fault);
        return false;
    }

    string? FindFault(string savedId, ISavedData? savedData)
    {
        if (savedData is null) return savedId + " was attempting to save a null objectToSerialize in SimpleJsonSerializer.Serialize";
        var type = savedData.GetType();
        if (DataFields.Of(type).Count == 0) return type.Name + " is not a System.Serializable type and cannot be saved.";
        if (string.IsNullOrWhiteSpace(savedId))
            return $"A saveID passed in to Serialize was empty || type of object to save: {type.FullName}. Failed to save, potential lost save data. ";
        if (!_folder.CanName(savedId))
            return $"GetSaveFilePath return an empty string in Serialize || type of object to save: {type.FullName}. Failed to save, potential lost save data. ";
        return null;
    }

    public bool Deserialize<T>(string savedId, [NotNullWhen(true)] out T? savedData) where T : class, ISavedData
    {
        var found = Deserialize(savedId, typeof(T), out var read);
        savedData = (T?)read;
        return found;
    }

    public bool Deserialize(string savedId, Type type, [NotNullWhen(true)] out ISavedData? savedData)
    {
        if (_prepared is not null) FinishPass();
        savedData = Find(savedId, type);
        return savedData is not null;
    }

    ISavedData? Find(string savedId, Type type)
    {
        // A record that waits for the next pass is newer than its file, though its owner may be gone.
        if (_dirtyData.TryGetValue(savedId, out var registered) && Parse(savedId, type, () => RecordJson.Write(registered)) is { } newer)
        {
            _reread.Add(savedId);
            return newer;
        }
        if (_deleted.Contains(savedId) || !_folder.CanName(savedId) || TextOf(savedId) is not { } text) return null;
        var stored = Parse(savedId, type, () => text);
        if (stored is not null || isClosed) return stored;
        FinishPass();
        RecordRefused?.Invoke();
        _folder.Reject(savedId);
        return null;
    }

    /// <summary>Needn't wait for the disk: what a pass under way writes is known already.</summary>
    string? TextOf(string savedId) =>
        _pass?.Texts.GetValueOrDefault(savedId) is { } text ? text : _pass?.Deleted.Contains(savedId) == true ? null : _folder.Records.GetValueOrDefault(savedId);

    ISavedData? Parse(string savedId, Type type, Func<string> text)
    {
        try
        {
            var read = (ISavedData?)RecordJson.Read(text(), type);
            return read is { isSound: true } ? read : throw new InvalidDataException("it holds a value that no game can have saved");
        }
        catch (Exception e)
        {
            VantorLog.LogError($"{_folder.PathOf(savedId)} is damaged: {e.Message}");
            return null;
        }
    }

    public Dictionary<string, string> ReadAll()
    {
        FinishPass();
        return new Dictionary<string, string>(_folder.Records);
    }

    public void Delete(string savedId)
    {
        if (_folder.CanName(savedId)) _deleted.Add(savedId);
        if (_retried.Remove(savedId)) _dirtyData.Remove(savedId);
    }

    public void DeleteAll()
    {
        Close();
        ClearRegistrations();
        _folder.DeleteAll();
    }

    public void Close()
    {
        FinishPass();
        _isClosed = true;
    }

    public void SetSaveFilePostFix(string newPostFix)
    {
        FinishPass();
        _folder.ChangePostFix(newPostFix);
    }

    public void Forget()
    {
        FinishPass();
        ClearRegistrations();
        _folder.ReadAnew();
    }

    void ClearRegistrations()
    {
        _dirtyData.Clear();
        _reread.Clear();
        _retried.Clear();
        _deleted.Clear();
    }
}
