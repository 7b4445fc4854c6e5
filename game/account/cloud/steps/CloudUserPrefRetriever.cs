/*
 * Owns five independent requests against the cloud copy, one for the whole of it and four for one
 * key each, so each keeps its own last reply and result. They exist from Initialize on, which
 * creates and initialises them together; Cleanup clears them in reverse order.
 */
namespace Nerith;

/// <summary>Fetches the cloud copy: all of it, or single entries.</summary>
public class CloudUserPrefRetriever(CloudContext context) : CloudBehaviour(context)
{
    public FullRetrieverRequest FullRetriever { get; private set; }
    public SingleRetrieverRequest SaveSelection { get; private set; }
    public SingleRetrieverRequest LastSaveTime { get; private set; }
    public SingleRetrieverRequest LastSaveIdentifier { get; private set; }
    public SingleRetrieverRequest LastSaveVersion { get; private set; }

    /// <summary>
    /// Built anew on each read, so it holds the requests of the latest Initialize and must not be
    /// read before they are assigned.
    /// </summary>
    RetrieverRequest[] Requests => [FullRetriever, SaveSelection, LastSaveTime, LastSaveIdentifier, LastSaveVersion];

    public override void Initialize()
    {
        FullRetriever = new(Context);
        SaveSelection = new(Context, Utils.CloudSaves.CloudSaveSelectionButtonFullKey);
        LastSaveTime = new(Context, Utils.Prefs.UserPrefLastSaveDate);
        LastSaveIdentifier = new(Context, Utils.CloudSaves.UserPrefLastSaveIdentifierKey);
        LastSaveVersion = new(Context, Utils.Prefs.UserPrefVersion);
        foreach (var request in Requests) request.Initialize();
    }

    public override void Cleanup()
    {
        foreach (var request in Requests.Reverse()) request.Cleanup();
        base.Cleanup();
    }
}
