/*
 * Records the running version as the last one played and, if the stored one was older, listens for
 * two moments at which to announce the update: a finished async load and initialised content.
 * Inject has to come before Initialize, because the listeners are built on the injected action
 * service. Both versions stay in PatchingManager's memory, so the announcements can still name the
 * previous one after the stored value is overwritten.
 */
using Nerith.Vantor.Implementation;

namespace Nerith;

/// <summary>The last service to begin: it notes the version as played once all others have brought their data up to date.</summary>
public class PatchingService : IPatchingService
{
    IActionService? _actionService;
    ActionListeners? loadListeners, contentListeners;
    IStartup _startup;

    public virtual void Inject(IResolver resolver)
    {
        _actionService = resolver.Resolve<IActionService>();
        _startup = resolver.Resolve<IStartup>();
    }

    public virtual void Initialize(Action<IService>? onInitialized = null)
    {
        // No service may have had a patch to ask for.
        PatchingManager.Initialise();
        CheckGameVersionUpdated();
        PatchingManager.OnPatchingComplete();
    }

    public virtual void CheckGameVersionUpdated()
    {
        // A first run counts as an update too: with nothing stored the previous version reads as
        // 0.0, which is below, say, 1.3. With 1.3 stored and 1.3 running, no listeners are made.
        if (!PatchingManager.VersionChanged) return;
        loadListeners = new ActionListeners(_actionService!).On<AsyncLoadCompleteAction>(OnAsyncLoadComplete, _startup);
        contentListeners = new ActionListeners(_actionService!).On<ContentInitializedAction>(OnContentInitialized);
    }

    public virtual void Cleanup()
    {
        loadListeners?.Stop();
        contentListeners?.Stop();
    }

    void OnContentInitialized(ContentInitializedAction action)
    {
        Announce<ApplicationVersionChangedOnContentInitializedAction>();
        // Stops after one announcement, so content initialised again later in the run does not
        // repeat it.
        contentListeners?.Stop();
    }

    void OnAsyncLoadComplete(AsyncLoadCompleteAction action)
    {
        Announce<ApplicationVersionChangedOnAsyncLoadCompleteAction>();
        loadListeners?.Stop();
    }

    void Announce<T>() where T : ApplicationVersionChangedAction
    {
        var action = _actionService!.Get<T>();
        action.previousVersion = PatchingManager.PreviousVersion;
        action.currentVersion = PatchingManager.CurrentVersion;
        _actionService.Dispatch(action);
    }
}
