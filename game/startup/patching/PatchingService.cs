using Nerith.Vantor.Implementation;

namespace Nerith;

/// <summary>The last service to begin: it notes the version as played once all others have brought their data up to date.</summary>
public class PatchingService : IPatchingService
{
    IActionService? _actionService;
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
        if (!PatchingManager.VersionChanged) return;
        _actionService!.Subscribe<AsyncLoadCompleteAction>(OnAsyncLoadComplete, _startup);
        _actionService.Subscribe<ContentInitializedAction>(OnContentInitialized);
    }

    public virtual void Cleanup()
    {
        _actionService?.Unsubscribe<AsyncLoadCompleteAction>(OnAsyncLoadComplete, _startup);
        _actionService?.Unsubscribe<ContentInitializedAction>(OnContentInitialized);
    }

    void OnContentInitialized(ContentInitializedAction action)
    {
        Announce<ApplicationVersionChangedOnContentInitializedAction>();
        _actionService!.Unsubscribe<ContentInitializedAction>(OnContentInitialized);
    }

    void OnAsyncLoadComplete(AsyncLoadCompleteAction action)
    {
        Announce<ApplicationVersionChangedOnAsyncLoadCompleteAction>();
        _actionService!.Unsubscribe<AsyncLoadCompleteAction>(OnAsyncLoadComplete, _startup);
    }

    void Announce<T>() where T : ApplicationVersionChangedAction
    {
        var action = _actionService!.Get<T>();
        action.previousVersion = PatchingManager.PreviousVersion;
        action.currentVersion = PatchingManager.CurrentVersion;
        _actionService.Dispatch(action);
    }
}
