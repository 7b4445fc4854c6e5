namespace Nerith;

/// <summary>Keeps a copy of the whole save at the backend. It is bound only while the feature is on.</summary>
/// <remarks>The four objects are null after its clean-up, and where records are not kept in files.</remarks>
public interface ICloudSaveService : IService, IInjectable
{
    CloudLoader? Loader { get; }
    CloudDeleter? Deleter { get; }
    CloudUserPrefRetriever? Retriever { get; }
    CloudDisabler? Disabler { get; }
    /// <summary>Whether the start should look at the whole copy, going by the identifier that was fetched last.</summary>
    bool ValidCloudLoadConditions { get; }
    /// <summary>The copy does not keep up with the game at present, whether or not the player was told.</summary>
    bool IsStalled { get; }

    /// <summary>Uploads the save, at most once in fifteen seconds: what is asked for sooner comes when they are over. A save that can't be sent is dropped without a word.</summary>
    void AttemptSave();
    /// <summary>Uploads the save at once. A failure switches cloud saves off for the session.</summary>
    void AttemptForceSave();
    /// <summary>Uploads what is unsent before the game rests or ends. The program waits a moment for it, and no longer.</summary>
    void SendUnsent();
}
