using System.Diagnostics.CodeAnalysis;

namespace Vantor.Framework;

/// <summary>The store of saved records.</summary>
public interface ISerializer
{
    bool hasDirtyData { get; }
    ISavedData[] dirtyData { get; }
    /// <summary>Has the next pass write the record, as it then stands.</summary>
    void MarkDirty<T>(string savedId, T savedData) where T : class, ISavedData;
    /// <summary>Takes the texts of all marked records at once; their files are written meanwhile. A failure of an earlier pass comes out here.</summary>
    void SerializeDirty();
    bool isWriting { get; }
    /// <summary>Waits until the files hold all that was given to <see cref="SerializeDirty"/>.</summary>
    void WaitForWrites();
    /// <summary>Reads a new object; false when there is no record.</summary>
    bool Deserialize<T>(string savedId, [NotNullWhen(true)] out T? savedData) where T : class, ISavedData;
    /// <summary>The same for a class known only at run time.</summary>
    bool Deserialize(string savedId, Type type, [NotNullWhen(true)] out ISavedData? savedData);
    /// <summary>Deletes a record at once, and its files with the next pass.</summary>
    void Delete(string savedId);
    void DeleteAll();
}

/// <summary>A store in one folder. The settings are saved with its records, as one whole.</summary>
public interface IFileSerializer : ISerializer
{
    string folder { get; }
    /// <summary>A file of this save that is there but can't be read.</summary>
    string? unreadableFile { get; }
    /// <summary>Whether the folder held a damaged file without a whole copy when it was last read.</summary>
    bool hasLostRecord { get; }
    /// <summary>Whether nothing is written any more: a file can't be read, all was deleted, or <see cref="Close"/> was called.</summary>
    bool isClosed { get; }
    /// <summary>Passes that failed in a row, up to the last one that was waited for.</summary>
    int failedPasses { get; }
    Exception? lastFailure { get; }

    /// <summary>Comes when a record's text is whole but makes no sense, so that it will begin anew. Nothing of that is on the disk yet.</summary>
    event Action? RecordRefused;

    /// <param name="onTaken">Runs when the records have been taken. The settings that it changes still belong to this pass.</param>
    void SerializeDirty(Action? onTaken);
    /// <summary>The text of every record by its saved id, as of the last pass: never a mixture, and nothing damaged.</summary>
    Dictionary<string, string> ReadAll();
    /// <summary>Goes on with the files of that ending. The journal and all other second copies of the old ones are deleted.</summary>
    /// <exception cref="IOException">One of these could not be deleted.</exception>
    void SetSaveFilePostFix(string newPostFix);
    /// <summary>After the files were exchanged from outside: drops everything unwritten and all second copies, and reads the folder anew.</summary>
    void Forget();
    /// <summary>Stops all writing, for a game that has gone wrong: its save stays as it is.</summary>
    void Close();
}
