/*
 * Builds the helpers, passes itself to each so that they can reach one another, and starts them
 * only when all exist. CloudSaveService holds the context and calls Cleanup once it is done with
 * it.
 */
using Nerith.CloudSaves.UserAuthentication;

namespace Nerith;

/// <summary>Owns the steps and helpers that the save sequences and the load phase share.</summary>
public class CloudContext
{
    readonly CloudBehaviour[] owned;

    public CloudContext(IFileSerializer serializer, ITimerService timerService, IActionService actionService, IUserLoginService userLoginService)
    {
        // Comes before the helpers, so that it is there for them from their construction on.
        ActionService = actionService;
        owned =
        [
            SerializationResponder = new(this),
            Loader = new(this),
            Saver = new(this),
            Deleter = new(this),
            FileWriter = new(this, serializer),
            Retriever = new(this),
            MaxSaveTimer = new(this, timerService),
            SaveResponse = new(this, serializer, userLoginService),
            ForceSaveResponse = new(this, serializer, userLoginService),
            Disabler = new(this),
            new CloudProgressWatcher(this),
        ];
        // A second pass, because during construction the properties of helpers further down the
        // list are still null.
        foreach (var behaviour in owned) behaviour.Initialize();
    }

    public IActionService ActionService { get; }
    public CloudPostSerializationResponder SerializationResponder { get; }
    public CloudLoader Loader { get; }
    public CloudSaver Saver { get; }
    public CloudDeleter Deleter { get; }
    public CloudFileWriter FileWriter { get; }
    public CloudUserPrefRetriever Retriever { get; }
    public CloudMaxSaveTimer MaxSaveTimer { get; }
    public CloudSaveResponse SaveResponse { get; }
    public CloudForceSaveResponse ForceSaveResponse { get; }
    public CloudDisabler Disabler { get; }

    public void Cleanup()
    {
        // The last one built goes first. Afterwards a helper's Context throws
        // ObjectDisposedException.
        foreach (var behaviour in owned.Reverse()) behaviour.Cleanup();
    }
}
