namespace Vantor.Implementation;

/// <summary>The files of a store. A pass stands in a journal before any record's file is touched, so that it can always be finished.</summary>
sealed class SaveFolder(string path, ISaveStorage storage)
{
    const string OLD_POSTFIX = SimpleJsonSerializer.OLD_POSTFIX, NEW_POSTFIX = SimpleJsonSerializer.NEW_POSTFIX, BAD_POSTFIX = ".bad";

    // Those that Windows forbids, everywhere: a save folder may move to another computer.
    static readonly char[] invalidFileNameChars = [.. "<>:\"/\\|?*", .. Enumerable.Range(0, 32).Select(code => (char)code)];
    static readonly char[] invalidPathChars = Path.GetInvalidPathChars();

    long lastJournal;

    /// <summary>See <see cref="SimpleJsonSerializer.ReadFailed"/>.</summary>
    public Func<string, Exception, bool>? ReadFailed;
    public bool GaveUp { get; private set; }

    /// <summary>Empty, after logging it, for an id that can name no file.</summary>
    public string PathOf(string savedId, string postFix)
    {
        var file = Path.Combine(path, savedId + postFix);
        if ((savedId + postFix).IndexOfAny(invalidFileNameChars) is >= 0 and var invalid)
            VantorLog.LogError($"{savedId + postFix} contains an invalid file name character at index {invalid}, being: {(savedId + postFix)[invalid]}");
        else if (file.IndexOfAny(invalidPathChars) is >= 0 and var wrong)
            VantorLog.LogError($"{file} contains an invalid file path character at index {wrong}, being: {file[wrong]}");
        else
            return file;
        return "";
    }

    /// <summary>Two serve in turn, so that the last whole one stays while the next is written.</summary>
    string JournalPath(long number) => Path.Combine(path, "journal." + number % 2);

    /// <summary>What fails is kept in the pass, with all that is still to be done.</summary>
    public void Write(SavePass pass)
    {
        var number = lastJournal + 1;
        try
        {
            var journal = JournalPath(number);
            storage.Write(journal, pass.ToJournal(number));
            storage.Flush(journal);
            lastJournal = number;
        }
        catch (Exception e)
        {
            pass.Failures.Add(e);
            return;
        }
        CarryOut(pass);
    }

    void CarryOut(SavePass pass)
    {
        pass.Deleted.RemoveAll(savedId => DeleteRecord(PathOf(savedId, pass.PostFix)));
        foreach (var (savedId, text) in pass.Texts)
            try
            {
                WriteRecord(PathOf(savedId, pass.PostFix), text);
                pass.Texts.Remove(savedId);
            }
            catch (Exception e)
            {
                pass.Failures.Add(e);
            }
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

    bool DeleteRecord(string file) => Delete(file) & Delete(file + OLD_POSTFIX) & Delete(file + NEW_POSTFIX);

    bool Delete(string file)
    {
        try
        {
            if (storage.Exists(file)) storage.Delete(file);
            return true;
        }
        catch (Exception e)
        {
            VantorLog.LogError(e.Message);
            return false;
        }
    }

    /// <summary>The older one first: alone it would bring back a part of what was.</summary>
    public void DeleteJournals()
    {
        Delete(JournalPath(lastJournal + 1));
        Delete(JournalPath(lastJournal));
    }

    /// <summary>Brings the files to the end of the last pass that was written down whole.</summary>
    /// <returns>That pass, with what could not be put into files even now.</returns>
    public SavePass? Recover()
    {
        var passes = new List<SavePass>();
        for (var slot = 0; slot < 2; slot++)
            try
            {
                if (ReadPatiently(JournalPath(slot)) is { } text && SavePass.FromJournal(text) is { } pass) passes.Add(pass);
            }
            catch (Exception e) when (IsDiskFault(e))
            {
                // Logged by then; the other one may do.
            }
        if (passes.MaxBy(pass => pass.Number) is not { } last) return null;
        lastJournal = last.Number;
        // A power cut may also have taken back the last renamings of the pass before.
        if (passes.Find(pass => pass.Number == last.Number - 1 && pass.PostFix == last.PostFix) is { } earlier) last.Follow(earlier);

        foreach (var (savedId, text) in last.Texts)
            if (Holds(PathOf(savedId, last.PostFix), text)) last.Texts.Remove(savedId);
        CarryOut(last);
        return last;
    }

    bool Holds(string file, string text)
    {
        try
        {
            return storage.Read(file) == text;
        }
        catch (Exception e) when (IsDiskFault(e))
        {
            return false;
        }
    }

    /// <summary>Gives the newest whole text of a record to the parser; false when there is none.</summary>
    /// <exception cref="IOException">There is a file, but it can't be read.</exception>
    public bool Read(string savedId, string file, Func<string, bool> parse)
    {
        var damaged = false;
        foreach (var candidate in new[] { file, file + NEW_POSTFIX, file + OLD_POSTFIX })
        {
            if (ReadPatiently(candidate) is not { } text) continue;
            if (string.IsNullOrWhiteSpace(text))
            {
                if (candidate != file) continue;
                VantorLog.LogError($"{savedId} is empty or contains white space! Deleting file to avoid deserialization of this file. Loss of progression data may occur.");
                DeleteRecord(file);
                return false;
            }
            if (parse(text))
            {
                if (candidate != file) Attempt(() => storage.Move(candidate, file));
                return true;
            }
            if (candidate != file) continue;
            damaged = true;
            Attempt(() => storage.Copy(file, file + BAD_POSTFIX));
        }
        if (damaged) VantorLog.LogError($"There is no whole copy of {file}; the record starts anew. The damaged file is kept as {BAD_POSTFIX}.");
        return false;
    }

    /// <summary>A virus scanner or a backup may hold a file for a moment.</summary>
    string? ReadPatiently(string file)
    {
        for (var attempt = 1; ; attempt++)
            try
            {
                return storage.Read(file);
            }
            catch (Exception e) when (IsDiskFault(e))
            {
                if (attempt % 5 != 0)
                {
                    storage.Wait(100);
                    continue;
                }
                VantorLog.LogException(e);
                if (ReadFailed is null || GaveUp) throw;
                if (ReadFailed(file, e)) continue;
                GaveUp = true;
                throw;
            }
    }

    public void DeleteAll() => Attempt(() => storage.DeleteFolder(path));

    public static bool IsDiskFault(Exception e) => e is IOException or UnauthorizedAccessException;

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
