using System.Diagnostics.CodeAnalysis;

namespace Vantor.Framework;

/// <summary>The store of saved records.</summary>
public interface ISerializer
{
    bool hasDirtyData { get; }
    ISavedData[] dirtyData { get; }
    /// <summary>The record is written, as it then stands, by the next pass.</summary>
    void MarkDirty<T>(string savedId, T savedData) where T : class, ISavedData;
    /// <summary>Takes the texts of all marked records at once; their files are written meanwhile. A failure of an earlier pass comes out here.</summary>
    void SerializeDirty();
    bool isWriting { get; }
    /// <summary>Until the files hold all that was given to <see cref="SerializeDirty"/>.</summary>
    void WaitForWrites();
    /// <summary>Reads a new object; false when there is no record.</summary>
    bool Deserialize<T>(string savedId, [NotNullWhen(true)] out T? savedData) where T : class, ISavedData;
    /// <summary>The same for a class known only at run time.</summary>
    bool Deserialize(string savedId, Type type, [NotNullWhen(true)] out ISavedData? savedData);
    /// <summary>The record is gone at once, its files with the next pass.</summary>
    void Delete(string savedId);
    void DeleteAll();
}

public interface IFileSerializer : ISerializer
{
    void SetSaveFilePostFix(string newPostFix);
    /// <summary>After the files were exchanged from outside: drops everything unwritten.</summary>
    void Forget();
}
