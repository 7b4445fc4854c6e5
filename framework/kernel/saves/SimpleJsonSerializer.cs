using System.Diagnostics.CodeAnalysis;
using System.Runtime.ExceptionServices;
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>Keeps each saved record as a JSON file in one folder.</summary>
/// <remarks>
/// A pass is written into a journal first and only then into the files of its records, by a worker. Whenever the program
/// stops, the next store made on the folder carries out the newest whole journal again, and so finds the state at the end of a pass.
/// </remarks>
public class SimpleJsonSerializer : IFileSerializer
{
    public const string OLD_POSTFIX = ".old";
    public const string NEW_POSTFIX = ".new";
    const string BAD_POSTFIX = ".bad";

    /// <summary>Settings that are progress: they are saved and come back with the records.</summary>
    static readonly string[] ProgressPreferences = ["LEVEL_COMPLETE", "MAIN_GAME_CURRENT_STAGE"];

    // Those that Windows forbids, everywhere: a save folder may move to another computer.
    static readonly char[] invalidFileNameChars = [.. "<>:\"/\\|?*", .. Enumerable.Range(0, 32).Select(code => (char)code)];
    static readonly char[] invalidPathChars = Path.GetInvalidPathChars();

    readonly object _serializeLock = new();
    readonly string _path;
    readonly ISaveStorage _storage;
    readonly Dictionary<string, ISavedData> _dirtyData = [];
    /// <summary>Read again since they were registered: the object that was read takes over.</summary>
    readonly HashSet<string> _reread = [];
    readonly HashSet<string> _deleted = [];
    /// <summary>Their files are there but can't be read, and so must not be replaced.</summary>
    readonly HashSet<string> _unreadable = [];
    Dictionary<string, int?> _savedPreferences;
    string saveFilePostFix = ".json";
    long _lastJournal;
    bool _closed;
    SavePass? _pass;
    bool _isWriting;

    /// <param name="readFailed">See <see cref="ReadFailed"/>; given here, it also serves the first reads.</param>
    public SimpleJsonSerializer(string path, ISaveStorage? storage = null, Func<string, Exception, bool>? readFailed = null)
    {
        _path = path;
        _storage = storage ?? new SaveStorage();
        ReadFailed = readFailed;
        _storage.CreateFolder(path);
        Recover();
        _savedPreferences = ReadPreferences();
    }

    /// <summary>Asked, with the file and the fault, when a file can't be read after several tries. True tries again; false means that
    /// the player gives up, and nothing is written any more. Without it play goes on, and only that file is left as it is.</summary>
    public Func<string, Exception, bool>? ReadFailed { get; set; }

    public bool hasDirtyData => _dirtyData.Count > 0;

    public ISavedData[] dirtyData => [.. _dirtyData.Values];

    public void MarkDirty<T>(string savedId, T savedData) where T : class, ISavedData
    {
        if (_dirtyData.TryGetValue(savedId, out var registered) && (registered == savedData || !_reread.Remove(savedId))) return;
        _dirtyData[savedId] = savedData;
    }

    /// <summary>Hands everything registered to the worker. A failure of the pass before, or of this one's texts, comes out here.</summary>
    public void SerializeDirty()
    {
        var failure = FinishPass();
        if (!_closed && (_dirtyData.Count > 0 || _deleted.Count > 0 || PreferencesDiffer(_savedPreferences)))
        {
            _savedPreferences = ReadPreferences();
            var pass = new SavePass
            {
                Number = _lastJournal + 1,
                PostFix = saveFilePostFix,
                Records = [.. _dirtyData],
                Preferences = _savedPreferences,
            };
            Exception? badRecord = null;
            foreach (var (savedId, savedData) in _dirtyData)
                try
                {
                    if (Validate(savedId, savedData)) pass.Texts[savedId] = Encode(savedData);
                }
                catch (Exception e)
                {
                    VantorLog.LogException(e);
                    badRecord ??= e;
                }
            pass.Deleted.AddRange(_deleted.Where(savedId => !pass.Texts.ContainsKey(savedId)));
            failure ??= badRecord;
            if (badRecord is null)
            {
                _dirtyData.Clear();
                _reread.Clear();
            }
            _deleted.Clear();
            Start(pass);
        }
        if (failure is not null) ExceptionDispatchInfo.Throw(failure);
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
        if (FinishPass() is { } failure) ExceptionDispatchInfo.Throw(failure);
    }

    public bool Deserialize<T>(string savedId, [NotNullWhen(true)] out T? savedData) where T : class, ISavedData
    {
        var found = Deserialize(savedId, typeof(T), out var read);
        savedData = (T?)read;
        return found;
    }

    public bool Deserialize(string savedId, Type type, [NotNullWhen(true)] out ISavedData? savedData)
    {
        FinishPass();
        savedData = null;
        // Newer than the file, though its owner may be gone.
        if (_dirtyData.TryGetValue(savedId, out var registered) && TryParse(savedId, () => Encode(registered), type, out savedData))
        {
            _reread.Add(savedId);
            return true;
        }
        if (_deleted.Contains(savedId) || GetSaveFilePath(savedId) is not { Length: > 0 } path) return false;
        try
        {
            return Read(savedId, path, type, out savedData);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            VantorLog.LogError($"{path} can't be read and stays as it is; what happens to it now is not saved. {e.Message}");
            _unreadable.Add(savedId);
            return false;
        }
    }

    /// <summary>The files go with the next pass, so that all of its changes come together.</summary>
    public void Delete(string savedId)
    {
        if (GetSaveFilePath(savedId) != "") _deleted.Add(savedId);
    }

    public void DeleteAll()
    {
        FinishPass();
        _dirtyData.Clear();
        _reread.Clear();
        _deleted.Clear();
        _savedPreferences = ReadPreferences();
        Attempt(() => _storage.DeleteFolder(_path));
    }

    public void SetSaveFilePostFix(string newPostFix)
    {
        FinishPass();
        // Whoever changes the names is about to exchange the files: an old journal must not undo that.
        if (newPostFix != saveFilePostFix) DeleteJournals();
        saveFilePostFix = newPostFix;
    }

    public void Forget()
    {
        FinishPass();
        _dirtyData.Clear();
        _reread.Clear();
        _deleted.Clear();
        DeleteJournals();
    }

    /// <summary>The older one first: alone it would bring back a part of what was.</summary>
    void DeleteJournals()
    {
        DeleteFile(JournalPath(_lastJournal + 1));
        DeleteFile(JournalPath(_lastJournal));
    }

    /// <summary>Two serve in turn, so that the last whole one stays while the next is written.</summary>
    string JournalPath(long number) => Path.Combine(_path, "journal." + number % 2);

    Dictionary<string, int?> ReadPreferences() => ProgressPreferences.ToDictionary(key => key, _storage.GetPreference);

    string GetSaveFilePath(string savedId, string? postFix = null)
    {
        var name = savedId + (postFix ?? saveFilePostFix);
        var invalid = name.IndexOfAny(invalidFileNameChars);
        if (invalid < 0) return Path.Combine(_path, name);
        VantorLog.LogError($"{name} contains an invalid file name character at index {invalid}, being: {name[invalid]}");
        return "";
    }

    bool Validate(string savedId, ISavedData? savedData)
    {
        var type = savedData?.GetType().FullName ?? "null TSaveData";
        string? fault = null;
        if (savedData is null)
            fault = savedId + " was attempting to save a null objectToSerialize in SimpleJsonSerializer.Serialize";
        else if (savedData is not StoredText && DataFields.Of(savedData.GetType()).Count == 0)
            fault = savedData.GetType().Name + " is not a System.Serializable type and cannot be saved.";
        else if (string.IsNullOrWhiteSpace(savedId))
            fault = $"A saveID passed in to Serialize was empty || type of object to save: {type}. Failed to save, potential lost save data. ";
        else if (GetSaveFilePath(savedId) is not { Length: > 0 } path)
            fault = $"GetSaveFilePath return an empty string in Serialize || type of object to save: {type}. Failed to save, potential lost save data. ";
        else if (path.IndexOfAny(invalidPathChars) is >= 0 and var invalid)
            fault = $"{path + NEW_POSTFIX} contains an invalid file path character at index {invalid}, being: {path[invalid]}";
        if (fault is not null) VantorLog.LogError(fault);
        return fault is null && !_unreadable.Contains(savedId);
    }

    static string Encode(ISavedData savedData) => savedData is StoredText stored ? stored.Text : RecordJson.Write(savedData);

    static bool TryParse(string name, Func<string> text, Type type, [NotNullWhen(true)] out ISavedData? savedData)
    {
        try
        {
            savedData = (ISavedData?)RecordJson.Read(text(), type);
        }
        catch (Exception e) when (e is not (IOException or UnauthorizedAccessException))
        {
            VantorLog.LogError($"{name} is damaged: {e.Message}");
            savedData = null;
        }
        return savedData is not null;
    }

    bool Read(string savedId, string path, Type type, [NotNullWhen(true)] out ISavedData? savedData)
    {
        savedData = null;
        var damaged = false;
        foreach (var file in new[] { path, path + NEW_POSTFIX, path + OLD_POSTFIX })
        {
            if (ReadPatiently(file) is not { } text) continue;
            if (string.IsNullOrWhiteSpace(text))
            {
                if (file != path) continue;
                VantorLog.LogError($"{savedId} is empty or contains white space! Deleting file to avoid deserialization of this file. Loss of progression data may occur.");
                DeleteFiles(path);
                return false;
            }
            if (TryParse(file, () => text, type, out savedData))
            {
                if (file != path) Attempt(() => _storage.Move(file, path));
                return true;
            }
            if (file != path) continue;
            damaged = true;
            Attempt(() => _storage.Copy(path, path + BAD_POSTFIX));
        }
        if (damaged) VantorLog.LogError($"There is no whole copy of {path}; the record starts anew. The damaged file is kept as {BAD_POSTFIX}.");
        return false;
    }

    /// <summary>A virus scanner or a backup may hold a file for a moment.</summary>
    string? ReadPatiently(string file)
    {
        for (var attempt = 1; ; attempt++)
            try
            {
                return _storage.Read(file);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                if (attempt % 5 != 0)
                {
                    _storage.Wait(100);
                    continue;
                }
                VantorLog.LogException(e);
                if (ReadFailed is null || _closed) throw;
                if (ReadFailed(file, e)) continue;
                _closed = true;
                throw;
            }
    }

    static bool Attempt(Action operation)
    {
        try
        {
            operation();
            return true;
        }
        catch (Exception e)
        {
            VantorLog.LogException(e);
            return false;
        }
    }

    void Start(SavePass pass)
    {
        _pass = pass;
        _isWriting = true;
        ThreadPool.UnsafeQueueUserWorkItem(_ =>
        {
            Write(pass);
            lock (_serializeLock)
            {
                _isWriting = false;
                Monitor.PulseAll(_serializeLock);
            }
        }, null);
    }

    /// <summary>Waits for the worker. What it could not write is registered again.</summary>
    Exception? FinishPass()
    {
        lock (_serializeLock)
            while (_isWriting) Monitor.Wait(_serializeLock);
        if (_pass is not { } pass) return null;
        _pass = null;
        if (pass.Number > 0) _lastJournal = pass.Number;
        foreach (var failure in pass.Failures) VantorLog.LogException(failure);
        _deleted.UnionWith(pass.Deleted);
        if (pass.Failures.Count == 0) return null;
        foreach (var (savedId, savedData) in pass.Records) _dirtyData.TryAdd(savedId, savedData);
        return pass.Failures[0];
    }

    /// <summary>On the worker. Afterwards the pass holds the deletions that are still to be done.</summary>
    void Write(SavePass pass)
    {
        try
        {
            var journal = JournalPath(pass.Number);
            _storage.Write(journal, pass.ToJournal());
            _storage.Flush(journal);
        }
        catch (Exception e)
        {
            pass.Failures.Add(e);
            pass.Number = 0;
            return;
        }
        CarryOut(pass);
    }

    void CarryOut(SavePass pass)
    {
        pass.Deleted.RemoveAll(savedId => GetSaveFilePath(savedId, pass.PostFix) is not { Length: > 0 } path || DeleteFiles(path));
        foreach (var (savedId, text) in pass.Texts)
            try
            {
                WriteRecord(GetSaveFilePath(savedId, pass.PostFix), text);
                pass.Texts.Remove(savedId);
            }
            catch (Exception e)
            {
                pass.Failures.Add(e);
            }
    }

    void WriteRecord(string path, string text)
    {
        if (!_storage.Exists(path))
        {
            _storage.Write(path, text);
            _storage.Flush(path);
            return;
        }
        _storage.Write(path + NEW_POSTFIX, text);
        _storage.Flush(path + NEW_POSTFIX);
        _storage.Replace(path + NEW_POSTFIX, path, path + OLD_POSTFIX);
        _storage.Delete(path + OLD_POSTFIX);
    }

    bool DeleteFiles(string path) => DeleteFile(path) & DeleteFile(path + OLD_POSTFIX) & DeleteFile(path + NEW_POSTFIX);

    bool DeleteFile(string path)
    {
        try
        {
            if (_storage.Exists(path)) _storage.Delete(path);
            return true;
        }
        catch (Exception e)
        {
            VantorLog.LogError(e.Message);
            return false;
        }
    }

    /// <summary>Brings the files to the end of the last pass that was written down whole.</summary>
    void Recover()
    {
        var passes = new List<SavePass>();
        for (var slot = 0; slot < 2; slot++)
        {
            var journal = JournalPath(slot);
            Attempt(() =>
            {
                if (ReadPatiently(journal) is { } text && SavePass.FromJournal(text) is { } pass) passes.Add(pass);
            });
        }
        if (passes.Count == 0) return;
        passes.Sort((a, b) => b.Number.CompareTo(a.Number));
        var last = passes[0];
        _lastJournal = last.Number;
        // A power cut may also have taken back the last renamings of the pass before.
        if (passes.Count > 1 && passes[1].PostFix == last.PostFix) last.Follow(passes[1]);

        foreach (var (savedId, text) in last.Texts)
            if (Holds(GetSaveFilePath(savedId, last.PostFix), text)) last.Texts.Remove(savedId);
        CarryOut(last);
        foreach (var failure in last.Failures) VantorLog.LogException(failure);
        if (last.PostFix == saveFilePostFix)
        {
            foreach (var (savedId, text) in last.Texts) _dirtyData[savedId] = new StoredText(text);
            _deleted.UnionWith(last.Deleted);
        }
        if (PreferencesDiffer(last.Preferences)) Attempt(() => _storage.SetPreferences(last.Preferences));
    }

    bool Holds(string path, string text)
    {
        try
        {
            return _storage.Read(path) == text;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    bool PreferencesDiffer(Dictionary<string, int?> preferences) =>
        preferences.Any(preference => _storage.GetPreference(preference.Key) != preference.Value);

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
