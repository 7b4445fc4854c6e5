using System.Diagnostics.CodeAnalysis;

namespace Vantor.Framework;

/// <summary>The store of saved records.</summary>
public interface ISerializer
{
    bool hasDirtyData { get; }
    ISavedData[] dirtyData { get; }
    /// <summary>The record is written, as it then stands, by the next pass.</summary>
    void MarkDirty<T>(string savedId, T savedData) where T : class, ISavedData;
    void SerializeDirty();
    /// <summary>Reads a new object; false when there is no record.</summary>
    bool Deserialize<T>(string savedId, [NotNullWhen(true)] out T? savedData) where T : class, ISavedData;
    /// <summary>The same for a class known only at run time.</summary>
    bool Deserialize(string savedId, Type type, [NotNullWhen(true)] out ISavedData? savedData);
    void Delete(string savedId);
    void DeleteAll();
}

public interface IFileSerializer : ISerializer
{
    void SetSaveFilePostFix(string newPostFix);
}
