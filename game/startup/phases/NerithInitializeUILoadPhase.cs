/*
 * Ends a load phase when a content view reports that it is loaded. Load completes at once if the
 * view's content and stage progress have both reached 1; otherwise it listens for the view's
 * progress and complete actions and passes them on to the two callbacks. Inject and Initialize
 * have to come before Load, which uses the service and the view they store.
 */
namespace Nerith;

/// <summary>Waits for the home screen, which builds itself as soon as there is a content or a stage.</summary>
public class NerithInitializeUILoadPhase : ILoadPhase
{
    NerithContentView? _nerithContentView;
    Action<IAsyncLoadable, float>? _loadProgressCallback;
    Action<IAsyncLoadable>? _loadCompleteCallback;
    IActionService _actionService;
    ActionListeners? listeners;

    public virtual void Inject(IResolver resolver) => _actionService = resolver.Resolve<IActionService>();

    public virtual void Initialize(NerithContentView nerithContentView) => _nerithContentView = nerithContentView;

    public virtual void Load(Action<IAsyncLoadable, float>? onProgress, Action<IAsyncLoadable>? onComplete)
    {
        _loadProgressCallback = onProgress;
        _loadCompleteCallback = onComplete;
        // The home screen may have been faster than the phases between; then it says no more.
        if (_nerithContentView is { contentLoadingProgress: >= 1, stageLoadingProgress: >= 1 })
        {
            // Both callbacks run before Load returns in this case, and no listeners are made.
            OnLoadComplete();
            return;
        }
        listeners = new ActionListeners(_actionService)
            .On<AsyncLoadProgressAction>(OnAsyncLoadProgress, _nerithContentView!)
            .On<AsyncLoadCompleteAction>(OnAsyncLoadComplete, _nerithContentView!);
    }

    protected virtual void OnAsyncLoadProgress(AsyncLoadProgressAction action) => OnLoadProgress(action.progress);
    protected virtual void OnAsyncLoadComplete(AsyncLoadCompleteAction action) => OnLoadComplete();
    protected virtual void OnLoadProgress(float progress) => _loadProgressCallback?.Invoke(this, progress);

    protected virtual void OnLoadComplete()
    {
        // Full progress is told before completion, so the last value is 1 even if the view's
        // latest action said 0.8.
        OnLoadProgress(1);
        _loadCompleteCallback?.Invoke(this);
    }

    /// <summary>
    /// Stops the listening but keeps the callbacks, which only Cleanup drops.
    /// </summary>
    public void CancelLoad() => listeners?.Stop();

    public virtual void Cleanup()
    {
        listeners?.Stop();
        _loadProgressCallback = null;
        _loadCompleteCallback = null;
        _nerithContentView = null;
    }
}

public class InitializeNerithContentViewLoadPhase : NerithInitializeUILoadPhase;
