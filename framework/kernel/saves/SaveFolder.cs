using System.Text;
using System.Text.Json;
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>The files of a store: one for each record, and a journal that holds them all once more.</summary>
/// <remarks>
/// A pass stands in the journal before any record's file is touched. So a whole journal is right, and mends whatever file differs from it;
/// and without one the files are right. Files are newer than the journal only where somebody has brought them together by hand.
/// </remarks>
sealed class SaveFolder(string path, ISaveStorage storage)
{
    const string OLD_POSTFIX = SimpleJsonSerializer.OLD_POSTFIX, NEW_POSTFIX = SimpleJsonSerializer.NEW_POSTFIX, BAD_POSTFIX = ".bad";
    const string UNUSED_POSTFIX = ".unused";

    /// <summary>Far more than any game has. A journal that differs from so many files is none of ours, and each would cost a wait for the disk.</summary>
    const int MostRecords = 2000;
    /// <summary>Bytes.</summary>
    const int LongestName = 120;

    /// <summary>The endings that this game gives its records' files: the second one while the files are exchanged.</summary>
    static readonly string[] postFixes = [".json", ".local.json"];

    // Characters that Windows forbids are refused everywhere: a save folder may move to another computer.
    static readonly char[] invalidFileNameChars = [.. "<>:\"/\\|?*", .. Enumerable.Range(0, 32).Select(code => (char)code)];
    static readonly char[] invalidPathChars = Path.GetInvalidPathChars();

    /// <summary>The text of every record, as of the last pass.</summary>
    Dictionary<string, string> _records = [];
    /// <summary>Records whose files still have to be written or deleted.</summary>
    readonly HashSet<string> _behind = [];
    /// <summary>The sums of the texts that those files held before.</summary>
    Dictionary<string, string> _replaced = [];
    string saveFilePostFix = ".json";
    readonly string _path = path;
    /// <summary>The text of the file that names all records. Only it can tell that one has gone with the journal.</summary>
    string _names = "";
    long _lastJournal;
    bool _isJournalDue;
    bool _isCreated;

    public string Location => _path;
    public IReadOnlyDictionary<string, string> Records => _records;
    /// <summary>A file that is there but can't be read. Nothing may be written then.</summary>
    public string? Unreadable { get; private set; }
    public bool HasLostRecord { get; private set; }
    /// <summary>Whether a pass has work to do even when nothing has changed.</summary>
    public bool IsBehind => _isJournalDue || _behind.Count > 0;

    /// <summary>False, after logging it, for an id that can name no file.</summary>
    public bool CanName(string savedId)
    {
        var name = savedId + saveFilePostFix;
        var file = PathOf(savedId);
        if (name.IndexOfAny(invalidFileNameChars) is >= 0 and var invalid)
            VantorLog.LogError($"{name} contains an invalid file name character at index {invalid}, being: {name[invalid]}");
        else if (file.IndexOfAny(invalidPathChars) is >= 0 and var wrong)
            VantorLog.LogError($"{file} contains an invalid file path character at index {wrong}, being: {file[wrong]}");
        else if (!IsName(savedId))
            VantorLog.LogError($"{name} is longer than the {LongestName} bytes that a file's name may have here");
        else
            return true;
        return false;
    }

    public string PathOf(string savedId) => Path.Combine(_path, savedId + saveFilePostFix);

    string NamesPath => Path.Combine(_path, "records.list");

    /// <summary>Two names serve in turn, so that the last journal stays until the next one is whole.</summary>
    string JournalPath(long number) => Path.Combine(_path, "journal." + number % 2);

    /// <summary>Reads the whole save, and brings the files to the end of the last pass.</summary>
    public void Open() => Reading(() =>
    {
        Attempt(Create);
        List<string> unused = [];
        var last = FindJournal(unused);
        _lastJournal = last?.Number ?? 0;

        var wanted = saveFilePostFix;
        saveFilePostFix = last?.PostFix ?? wanted;
        var files = ReadFiles();
        if (last?.Records.Count(record => files.GetValueOrDefault(PathOf(record.Key)) != record.Value) > MostRecords)
        {
            unused.Add(JournalPath(_lastJournal));
            last = null;
        }
        var foreign = last is null ? [] : files.Where(file => IsForeign(file.Key, file.Value, last)).Select(file => file.Key).ToArray();
        var outdated = Array.Exists(foreign, file => SaveJournal.TimeOf(files[file]) > last!.Time) ? last : null;
        TakeRecords(files, outdated is null ? last : null, outdated?.Records);
        ReadNames(isOnlyList: last is null);
        if (outdated is not null) unused.Add(JournalPath(_lastJournal));
        else unused.AddRange(foreign.Where(file => _behind.Contains(IdOf(file)!)));
        KeepUnused(unused);
        if (outdated is null && last?.Preferences is { } changes) Attempt(() => storage.RedoPreferences(changes, last.Sum));
        CatchUp();
        // The last run played on the copies of a swap that failed.
        if (saveFilePostFix != wanted) Attempt(() => ChangePostFix(wanted));
    });

    /// <summary>Goes on with the records of another folder.</summary>
    public void TakeFrom(string folder) => Reading(() =>
    {
        // To open a folder makes it.
        if (Patiently(folder, storage.List).Length == 0) return;
        var other = new SaveFolder(folder, storage);
        other.Open();
        (_records, Unreadable, HasLostRecord) = (other._records, other.Unreadable, other.HasLostRecord);
        _behind.UnionWith(_records.Keys);
        if (Unreadable is null) CatchUp();
    });

    void Create()
    {
        if (!_isCreated) storage.CreateFolder(_path);
        _isCreated = true;
    }

    SaveJournal? FindJournal(List<string> unused)
    {
        List<SaveJournal> found = [];
        for (var slot = 0; slot < 2; slot++)
            if (SaveJournal.Read(ReadPatiently(JournalPath(slot)) ?? "") is not { } journal) continue;
            else if (IsOurs(journal, slot)) found.Add(journal);
            else unused.Add(JournalPath(slot));
        // The numbers alone tell nothing when the two come from different saves.
        found = [.. found.OrderBy(journal => journal.Time).ThenBy(journal => journal.Number)];
        unused.AddRange(found.SkipLast(1).Where(journal => !IsNext(found[^1], journal)).Select(journal => JournalPath(journal.Number)));
        return found.LastOrDefault();
    }

    /// <summary>A pass that was stopped at once leaves the journal of the one before.</summary>
    static bool IsNext(SaveJournal journal, SaveJournal before) => journal.Number == before.Number + 1
        && journal.Replaced.All(record => record.Value == SaveJournal.SumOf(before.Records.GetValueOrDefault(record.Key, "")));

    /// <summary>A save may come from anybody, with names in it that lead out of the folder.</summary>
    static bool IsOurs(SaveJournal journal, int slot) => journal.Number is > 0 and < long.MaxValue && journal.Number % 2 == slot
        && postFixes.Contains(journal.PostFix) && journal.Records.Keys.Concat(journal.Deleted).All(IsName);

    /// <summary>Whether a file can have that name on any system, whatever ending it gets.</summary>
    static bool IsName(string savedId) => savedId.Length <= LongestName && savedId.IndexOfAny(invalidFileNameChars) < 0 && Encoding.UTF8.GetByteCount(savedId) <= LongestName;

    /// <summary>Whether somebody has put a record's file there since the journal was written.</summary>
    bool IsForeign(string file, string? text, SaveJournal journal) => IdOf(file) is { } savedId && file == PathOf(savedId)
        && journal.Records.GetValueOrDefault(savedId) != text && IsWhole(text) && journal.Replaced.GetValueOrDefault(savedId) != SaveJournal.SumOf(text!);

    void KeepUnused(List<string> files)
    {
        if (files.Count == 0) return;
        VantorLog.LogWarning($"These files are not used: they are older than the rest of the save, or damaged. They are kept as {UNUSED_POSTFIX}: {string.Join(", ", files)}");
        foreach (var file in files) Attempt(() => storage.Move(file, file + UNUSED_POSTFIX));
    }

    /// <summary>Nothing is changed before every file has been read.</summary>
    Dictionary<string, string?> ReadFiles() => ListFiles().Where(file => IdOf(file) is not null).ToDictionary(file => file, ReadPatiently);

    /// <param name="spare">Texts for records whose files are all damaged.</param>
    void TakeRecords(Dictionary<string, string?> files, SaveJournal? journal = null, Dictionary<string, string>? spare = null)
    {
        _records = journal?.Records ?? [];
        _isJournalDue = HasLostRecord = false;
        _behind.Clear();
        _replaced = journal?.Replaced ?? [];
        _behind.UnionWith(_records.Keys.Where(savedId => files.GetValueOrDefault(PathOf(savedId)) != _records[savedId]));
        foreach (var savedId in files.Keys.Select(file => IdOf(file)!).Distinct().Where(savedId => !_records.ContainsKey(savedId)))
            if (journal?.Deleted.Contains(savedId) == true) _behind.Add(savedId);
            else TakeIn(savedId, files, spare?.GetValueOrDefault(savedId));
    }

    /// <summary>Takes a record that no journal knows from the newest of its files that is whole.</summary>
    void TakeIn(string savedId, Dictionary<string, string?> files, string? spare)
    {
        var file = PathOf(savedId);
        var whole = Array.Find([file, file + NEW_POSTFIX, file + OLD_POSTFIX], candidate => IsWhole(files.GetValueOrDefault(candidate)));
        var text = whole is null ? spare : files[whole];
        if (whole != file && files.ContainsKey(file)) SetAside(savedId, hasCopy: text is not null);
        if (text is null) return;
        _records[savedId] = text;
        _isJournalDue = true;
        if (whole != file) _behind.Add(savedId);
    }

    /// <param name="isOnlyList">Without a journal, a record whose file has gone would otherwise start anew without a word. An empty folder is a new game.</param>
    void ReadNames(bool isOnlyList)
    {
        _names = ReadPatiently(NamesPath) ?? "";
        _isJournalDue |= _records.Count > 0 && _names != ListNames(_records.Keys);
        var names = _names.Split('\n')[1..];
        if (!isOnlyList || _records.Count == 0 || _names != ListNames(names)) return;
        string[] vanished = [.. names.Where(savedId => !_records.ContainsKey(savedId) && !storage.Exists(PathOf(savedId) + BAD_POSTFIX))];
        if (vanished.Length == 0) return;
        HasLostRecord = true;
        VantorLog.LogError($"These records have gone from {_path}, and start anew: {string.Join(", ", vanished)}");
    }

    /// <summary>A line for each name, after one with their sum.</summary>
    static string ListNames(IEnumerable<string> names)
    {
        var text = string.Join('\n', names.Order(StringComparer.Ordinal));
        return SaveJournal.SumOf(text) + "\n" + text;
    }

    void WriteNames()
    {
        var text = ListNames(_records.Keys);
        if (text == _names) return;
        storage.Write(NamesPath, text);
        _names = text;
    }

    static bool IsWhole(string? text)
    {
        try
        {
            using var json = JsonDocument.Parse(text ?? "", new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip });
            return json.RootElement.ValueKind == JsonValueKind.Object;
        }
        catch (JsonException)
        {
            return false;
        }
    }

    void SetAside(string savedId, bool hasCopy)
    {
        var file = PathOf(savedId);
        HasLostRecord |= !hasCopy;
        if (!hasCopy) VantorLog.LogError($"There is no whole copy of {file}; the record starts anew. The damaged file is kept as {BAD_POSTFIX}.");
        if (storage.Exists(file)) Attempt(() => storage.Move(file, file + BAD_POSTFIX));
    }

    /// <summary>Sets a record aside whose text is whole but makes no sense.</summary>
    public void Reject(string savedId)
    {
        SetAside(savedId, hasCopy: false);
        _records.Remove(savedId);
        _behind.Add(savedId);
    }

    /// <summary>Null for a file that is neither a record's nor its companion.</summary>
    string? IdOf(string file)
    {
        var name = Path.GetFileName(file);
        if (name.EndsWith(NEW_POSTFIX, StringComparison.Ordinal) || name.EndsWith(OLD_POSTFIX, StringComparison.Ordinal)) name = name[..^4];
        if (!name.EndsWith(saveFilePostFix, StringComparison.Ordinal) || name == Preferences.FileName) return null;
        var savedId = name[..^saveFilePostFix.Length];
        // The files of a swap lie beside ours, under longer post-fixes.
        return Path.GetExtension(savedId) is ".local" or ".remote" || !IsName(savedId) ? null : savedId;
    }

    void CatchUp()
    {
        var pass = new SavePass { Preferences = storage.TakePreferences() };
        Interlude.Allow();
        if (IsBehind || pass.Preferences is not null) Write(pass);
        pass.Failures.ForEach(VantorLog.LogException);
    }

    /// <summary>Writes a pass, and notes in it what failed.</summary>
    public void Write(SavePass pass)
    {
        var next = new Dictionary<string, string>(_records);
        foreach (var savedId in pass.Deleted) next.Remove(savedId);
        foreach (var (savedId, text) in pass.Texts) next[savedId] = text;
        string[] changed = [.. _behind.Union(pass.Deleted).Union(pass.Texts.Keys)];
        var inFiles = changed.ToDictionary(id => id, id => _behind.Contains(id) ? _replaced.GetValueOrDefault(id, "") : SaveJournal.SumOf(_records.GetValueOrDefault(id, "")));
        var journal = new SaveJournal(_lastJournal + 1, saveFilePostFix, next, [.. changed.Where(id => !next.ContainsKey(id))], pass.Preferences?.Text, inFiles);
        var written = journal.Write(out var sum);
        pass.IsInJournal = Try(pass, () =>
        {
            Create();
            storage.Write(JournalPath(journal.Number), written);
            storage.Flush(JournalPath(journal.Number));
        });
        if (!pass.IsInJournal) return;
        _records = next;
        _lastJournal = journal.Number;
        _isJournalDue = false;
        _replaced = inFiles;
        _behind.UnionWith(changed);

        // Were the new journal damaged one day, the old one would take this pass back.
        Try(pass, () => Delete(JournalPath(_lastJournal - 1)));
        foreach (var savedId in changed)
            if (Try(pass, () => PutIntoFile(savedId))) _behind.Remove(savedId);
        Try(pass, WriteNames);
        if (pass.Preferences is { } preferences) Try(pass, () => preferences.Write(sum));
    }

    static bool Try(SavePass pass, Action operation)
    {
        try
        {
            operation();
            return true;
        }
        catch (Exception e)
        {
            pass.Failures.Add(e);
            return false;
        }
    }

    void PutIntoFile(string savedId)
    {
        var file = PathOf(savedId);
        if (_records.TryGetValue(savedId, out var text)) WriteRecord(file, text);
        else Delete(file, file + OLD_POSTFIX, file + NEW_POSTFIX);
    }

    void WriteRecord(string file, string text)
    {
        if (!storage.Exists(file))
        {
            storage.Write(file, text);
            storage.Flush(file);
            return;
        }
        storage.Write(file + NEW_POSTFIX, text);
        storage.Flush(file + NEW_POSTFIX);
        storage.Replace(file + NEW_POSTFIX, file, file + OLD_POSTFIX);
        storage.Delete(file + OLD_POSTFIX);
    }

    void Delete(params string[] files)
    {
        foreach (var file in files.Where(storage.Exists)) storage.Delete(file);
    }

    /// <summary>Goes on with other names for the files. These are about to be exchanged then: no copy of the old ones may undo that.</summary>
    public void ChangePostFix(string newPostFix)
    {
        if (newPostFix == saveFilePostFix) return;
        DeleteCopies();
        saveFilePostFix = newPostFix;
        Reading(() => TakeRecords(ReadFiles()));
    }

    /// <summary>Takes the records' files as they are now for the whole save.</summary>
    public void ReadAnew()
    {
        DeleteCopies();
        Reading(() =>
        {
            TakeRecords(ReadFiles());
            CatchUp();
        });
    }

    void DeleteCopies()
    {
        // The older journal first: alone it would bring back an older state.
        Delete(JournalPath(_lastJournal + 1), JournalPath(_lastJournal), NamesPath);
        _names = "";
        string[] endings = [saveFilePostFix + NEW_POSTFIX, saveFilePostFix + OLD_POSTFIX, saveFilePostFix + BAD_POSTFIX];
        Delete([.. storage.List(_path).Where(file => endings.Any(ending => file.EndsWith(ending, StringComparison.Ordinal)))]);
    }

    public void DeleteAll()
    {
        _records = [];
        _behind.Clear();
        _isJournalDue = false;
        Attempt(() => storage.DeleteFolder(_path));
    }

    void Reading(Action read)
    {
        try
        {
            read();
        }
        catch (Exception e) when (Unreadable is not null)
        {
            VantorLog.LogError($"{Unreadable} can't be read, so nothing of this save is written. {e.Message}");
            _records = [];
        }
    }

    string[] ListFiles() => Patiently(_path, storage.List);
    string? ReadPatiently(string file) => Patiently(file, storage.Read);

    /// <summary>A virus scanner or a backup may hold a file for a moment.</summary>
    T Patiently<T>(string file, Func<string, T> read)
    {
        for (var attempt = 1; ; attempt++)
            try
            {
                return read(file);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                if (attempt < 5)
                {
                    storage.Wait(100);
                    continue;
                }
                Unreadable = file;
                throw;
            }
    }

    static void Attempt(Action operation)
    {
        try
        {
            operation();
        }
        catch (Exception e)
        {
            VantorLog.LogException(e);
        }
    }
}
