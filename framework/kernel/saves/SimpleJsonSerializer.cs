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

    /// <summary>Settings that are progress: they are saved and come back with the records.</summary>
    static readonly string[] ProgressPreferences = ["LEVEL_COMPLETE", "MAIN_GAME_CURRENT_STAGE"];

    readonly object _serializeLock = new();
    readonly ISaveStorage _storage;
    readonly SaveFolder _folder;
    readonly Dictionary<string, ISavedData> _dirtyData = [];
    /// <summary>Read again since they were registered: the object that was read takes over.</summary>
    readonly HashSet<string> _reread = [];
    /// <summary>Registered only because a pass failed, and unchanged since.</summary>
    readonly HashSet<string> _retried = [];
    readonly HashSet<string> _deleted = [];
    /// <summary>Their files are there but can't be read, and so must not be replaced.</summary>
    readonly HashSet<string> _unreadable = [];
    Dictionary<string, int?> _savedPreferences;
    string saveFilePostFix = ".json";

    SavePass? _pass;
    bool _isWriting;
    Exception? _failure;

    /// <param name="readFailed">See <see cref="ReadFailed"/>; given here, it also serves the first reads.</param>
    public SimpleJsonSerializer(string path, ISaveStorage? storage = null, Func<string, Exception, bool>? readFailed = null)
    {
        _storage = storage ?? new SaveStorage();
        _folder = new SaveFolder(path, _storage) { ReadFailed = readFailed };
        _storage.CreateFolder(path);
        Recover();
        _savedPreferences = ReadPreferences();
    }

    /// <summary>Asked, with the file and the fault, when a file can't be read after several tries. True tries again; false means that
    /// the player gives up, and nothing is written any more. Without it play goes on, and only that file is left as it is.</summary>
    public Func<string, Exception, bool>? ReadFailed { get => _folder.ReadFailed; set => _folder.ReadFailed = value; }

    public bool hasDirtyData => _dirtyData.Count > 0;

    public ISavedData[] dirtyData => [.. _dirtyData.Values];

    public void MarkDirty<T>(string savedId, T savedData) where T : class, ISavedData
    {
        _retried.Remove(savedId);
        if (_dirtyData.TryGetValue(savedId, out var registered) && (registered == savedData || !_reread.Remove(savedId))) return;
        _dirtyData[savedId] = savedData;
    }

    public void SerializeDirty()
    {
        FinishPass();
        var preferences = ReadPreferences();
        if (!_folder.GaveUp && (_dirtyData.Count > 0 || _deleted.Count > 0 || !preferences.SequenceEqual(_savedPreferences)))
        {
            var pass = new SavePass { PostFix = saveFilePostFix, Records = [.. _dirtyData], Preferences = preferences };
            var whole = true;
            foreach (var (savedId, savedData) in _dirtyData)
                try
                {
                    if (Validate(savedId, savedData)) pass.Texts[savedId] = Encode(savedData);
                }
                catch (Exception e)
                {
                    Report(e);
                    whole = false;
                }
            pass.Deleted.AddRange(_deleted.Where(savedId => !pass.Texts.ContainsKey(savedId)));
            _deleted.Clear();
            if (whole)
            {
                _dirtyData.Clear();
                _reread.Clear();
                _retried.Clear();
            }
            Start(pass);
        }
        ThrowFailure();
    }

    void Start(SavePass pass)
    {
        _pass = pass;
        _isWriting = true;
        ThreadPool.UnsafeQueueUserWorkItem(_ =>
        {
            _folder.Write(pass);
            lock (_serializeLock)
            {
                _isWriting = false;
                Monitor.PulseAll(_serializeLock);
            }
        }, null);
    }

    /// <summary>Waits for the worker. What it could not write is registered again.</summary>
    void FinishPass()
    {
        lock (_serializeLock)
            while (_isWriting) Monitor.Wait(_serializeLock);
        if (_pass is not { } pass) return;
        _pass = null;
        if (pass.Failures.Count == 0) _savedPreferences = pass.Preferences;
        else
        {
            pass.Failures.ForEach(Report);
            foreach (var (savedId, savedData) in pass.Records)
                if (!_deleted.Contains(savedId) && _dirtyData.TryAdd(savedId, savedData)) _retried.Add(savedId);
        }
        _deleted.UnionWith(pass.Deleted);
    }

    /// <summary>Whoever asks for the next pass hears of it.</summary>
    void Report(Exception failure)
    {
        VantorLog.LogException(failure);
        _failure ??= failure;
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

    bool Validate(string savedId, ISavedData? savedData)
    {
        var type = savedData?.GetType().FullName ?? "null TSaveData";
        var fault =
            savedData is null ? savedId + " was attempting to save a null objectToSerialize in SimpleJsonSerializer.Serialize"
            : savedData is not StoredText && DataFields.Of(savedData.GetType()).Count == 0 ? savedData.GetType().Name + " is not a System.Serializable type and cannot be saved."
            : string.IsNullOrWhiteSpace(savedId) ? $"A saveID passed in to Serialize was empty || type of object to save: {type}. Failed to save, potential lost save data. "
            : _folder.PathOf(savedId, saveFilePostFix) == "" ? $"GetSaveFilePath return an empty string in Serialize || type of object to save: {type}. Failed to save, potential lost save data. "
            : null;
        if (fault is not null) VantorLog.LogError(fault);
        return fault is null && !_unreadable.Contains(savedId);
    }

    static string Encode(ISavedData savedData) => savedData is StoredText stored ? stored.Text : RecordJson.Write(savedData);

    public bool Deserialize<T>(string savedId, [NotNullWhen(true)] out T? savedData) where T : class, ISavedData
    {
        var found = Deserialize(savedId, typeof(T), out var read);
        savedData = (T?)read;
        return found;
    }

    public bool Deserialize(string savedId, Type type, [NotNullWhen(true)] out ISavedData? savedData)
    {
        FinishPass();
        savedData = Find(savedId, type);
        return savedData is not null;
    }

    ISavedData? Find(string savedId, Type type)
    {
        ISavedData? found = null;
        bool Parse(Func<string> text)
        {
            try
            {
                found = (ISavedData?)RecordJson.Read(text(), type);
            }
            catch (Exception e)
            {
                VantorLog.LogError($"{savedId} is damaged: {e.Message}");
            }
            return found is not null;
        }

        try
        {
            // What waits for the next pass is newer than the file, though its owner may be gone.
            if (_dirtyData.TryGetValue(savedId, out var registered) && Parse(() => Encode(registered))) _reread.Add(savedId);
            else if (!_deleted.Contains(savedId) && _folder.PathOf(savedId, saveFilePostFix) is { Length: > 0 } file) _folder.Read(savedId, file, text => Parse(() => text));
        }
        catch (Exception e) when (SaveFolder.IsDiskFault(e))
        {
            VantorLog.LogError($"The file of {savedId} can't be read and stays as it is; what happens to it now is not saved. {e.Message}");
            _unreadable.Add(savedId);
        }
        return found;
    }

    public void Delete(string savedId)
    {
        if (_folder.PathOf(savedId, saveFilePostFix) != "") _deleted.Add(savedId);
        if (_retried.Remove(savedId)) _dirtyData.Remove(savedId);
    }

    public void DeleteAll()
    {
        DropUnwritten();
        _savedPreferences = ReadPreferences();
        _folder.DeleteAll();
    }

    public void SetSaveFilePostFix(string newPostFix)
    {
        FinishPass();
        // Whoever changes the names is about to exchange the files: an old journal must not undo that.
        if (newPostFix != saveFilePostFix) _folder.DeleteJournals();
        saveFilePostFix = newPostFix;
    }

    public void Forget()
    {
        DropUnwritten();
        _folder.DeleteJournals();
    }

    void DropUnwritten()
    {
        FinishPass();
        _dirtyData.Clear();
        _reread.Clear();
        _retried.Clear();
        _deleted.Clear();
    }

    /// <summary>Goes on from the end of the last pass, whatever stopped the program.</summary>
    void Recover()
    {
        if (_folder.Recover() is not { } last) return;
        last.Failures.ForEach(VantorLog.LogException);
        if (last.PostFix == saveFilePostFix)
        {
            foreach (var (savedId, text) in last.Texts) _dirtyData[savedId] = new StoredText(text);
            _deleted.UnionWith(last.Deleted);
        }
        if (last.Preferences.All(preference => _storage.GetPreference(preference.Key) == preference.Value)) return;
        try
        {
            _storage.SetPreferences(last.Preferences);
        }
        catch (Exception e) when (SaveFolder.IsDiskFault(e))
        {
            VantorLog.LogException(e);
        }
    }

    Dictionary<string, int?> ReadPreferences() => ProgressPreferences.ToDictionary(key => key, _storage.GetPreference);

    /// <summary>A record that the last run wrote down but could not put into its file.</summary>
    sealed class StoredText(string text) : ISavedData
    {
        public string Text => text;
        public long timeCreated => 0;
        public long timeModified => 0;
        public void Save() { }
        public void Delete() { }
        public void Reset() { }
    }
}
