/*
 * Holds steps of a loading sequence that inject the scene and set up, await, clean or hide parts
 * of the canvas interface. Each step is first handed what it works on through Inject or
 * Initialize, then does its work in Load or Run, and drops its references in Cleanup. The two
 * steps that implement ILoadPhase directly keep the caller's callbacks and report through them:
 * one from a routine spread over frames, the other by passing on actions it listens to. After
 * Cleanup a step has to be initialized again before its next use.
 */
using System.Collections;
using Engine.Core;

namespace Vantor.Tools;

/// <summary>Gives every component of the scene its services, one root object a frame.</summary>
[Unused]
public class InjectComponentsLoadPhase : ILoadPhase
{
    Action<IAsyncLoadable, float>? _progressCallback;
    Action<IAsyncLoadable>? _completeCallback;
    Component _coroutineRunner;
    Routine? _loadCoroutine;
    IResolver _resolver;

    /// <summary>
    /// Empty because the resolver comes from the context in Initialize, which therefore has to run
    /// before Load.
    /// </summary>
    public virtual void Inject(IResolver resolver) { }

    public virtual void Initialize(MonoContext context)
    {
        _resolver = context.container;
        _coroutineRunner = context;
    }

    public virtual void Load(Action<IAsyncLoadable, float>? onProgress, Action<IAsyncLoadable>? onComplete)
    {
        var roots = Scenes.Active.Roots.ToArray();
        // The error is only logged. With no roots the routine skips its loop and goes straight to
        // the complete callback.
        if (roots.Length == 0) VantorLog.LogException(new InvalidOperationException("There are no root scene nodes in the scene."));
        _progressCallback = onProgress;
        _completeCallback = onComplete;
        _loadCoroutine = _coroutineRunner.StartRoutine(InjectScene(roots));
    }

    protected virtual IEnumerator InjectScene(SceneObject[] roots)
    {
        for (var i = 0; i < roots.Length; i++)
        {
            CoreExtensions.InjectRecursive(roots[i], _resolver);
            // Counts the root just done, so with 4 roots the values are 0.25, 0.5, 0.75 and 1.
            _progressCallback?.Invoke(this, (i + 1f) / roots.Length);
            // Hands the frame back after each root, the last one too, so completion is reported
            // only when the routine is resumed after the last root.
            yield return null;
        }
        _completeCallback?.Invoke(this);
    }

    public virtual void CancelLoad()
    {
        // A stopped routine never reaches its last line, so a cancelled load does not call the
        // complete callback.
        _loadCoroutine?.Stop();
        _loadCoroutine = null;
    }

    public virtual void Cleanup()
    {
        _progressCallback = null;
        _completeCallback = null;
        _coroutineRunner = null!;
        _loadCoroutine = null;
        _resolver = null!;
    }
}

/// <summary>Covers the screen until the start-up has run its list.</summary>
[Unused]
public class CanvasInitializeLoadingViewLoadPhase : LoadPhase
{
    CanvasLoadingView _canvasLoadingView;
    IStartup _startup;
    IActionService _actionService;

    public override void Inject(IResolver resolver)
    {
        _startup = resolver.Resolve<IStartup>();
        _actionService = resolver.Resolve<IActionService>();
    }

    public virtual void Initialize(CanvasLoadingView canvasLoadingView) => _canvasLoadingView = canvasLoadingView;
    public override void Cleanup() => _canvasLoadingView = null!;
    /// <summary>
    /// Needs both Inject, for the two services, and Initialize, for the view, to have run before.
    /// </summary>
    protected override void Run() => _canvasLoadingView.Initialize(_startup, _actionService);
}

/// <summary>Waits for the content view, which builds itself as soon as there is a content.</summary>
[Unused]
public class CanvasInitializeUILoadPhase : ILoadPhase
{
    CanvasContentView? _canvasContentView;
    Action<IAsyncLoadable, float>? _loadProgressCallback;
    Action<IAsyncLoadable>? _loadCompleteCallback;
    IActionService _actionService;
    ActionListeners? _listeners;

    public virtual void Inject(IResolver resolver) => _actionService = resolver.Resolve<IActionService>();

    public virtual void Initialize(CanvasContentView canvasContentView) => _canvasContentView = canvasContentView;

    public virtual void Load(Action<IAsyncLoadable, float>? onProgress, Action<IAsyncLoadable>? onComplete)
    {
        // Stored before the listeners are made, because both handlers reach the caller only
        // through these fields.
        _loadProgressCallback = onProgress;
        _loadCompleteCallback = onComplete;
        _listeners = new ActionListeners(_actionService)
            .On<AsyncLoadProgressAction>(OnProgress, _canvasContentView!)
            .On<AsyncLoadCompleteAction>(OnComplete, _canvasContentView!);
        // The view may have been faster than the phases between, and then says no more.
        if (_canvasContentView is { isBuilding: false }) onComplete?.Invoke(this);
    }

    void OnProgress(AsyncLoadProgressAction action) => _loadProgressCallback?.Invoke(this, action.progress);
    void OnComplete(AsyncLoadCompleteAction action) => _loadCompleteCallback?.Invoke(this);

    /// <summary>
    /// Does nothing before Load, when there are no listeners yet.
    /// </summary>
    public virtual void CancelLoad() => _listeners?.Stop();

    public virtual void Cleanup()
    {
        // Stops the listeners first, so that no action arrives once the callbacks and the view are
        // gone.
        CancelLoad();
        _loadProgressCallback = null;
        _loadCompleteCallback = null;
        _canvasContentView = null;
    }
}

/// <summary>
/// Runs the interface's own cleanup as a step of the sequence. Initialize has to name the interface
/// first, since Cleanup of the step lets go of it.
/// </summary>
[Unused]
public class CanvasCleanupUILoadPhase : LoadPhase
{
    CanvasUI _canvasUI;

    public virtual void Initialize(CanvasUI canvasUI) => _canvasUI = canvasUI;
    public override void Cleanup() => _canvasUI = null!;
    protected override void Run() => _canvasUI.Cleanup();
}

/// <summary>Takes the debug tools away while something loads, and brings them back.</summary>
[Unused]
public class CanvasToggleDebugUILoadPhase : LoadPhase
{
    CanvasDebugToggle? _canvasDebugToggle;
    /// <summary>
    /// The state that Run will set, not the present one: false hides the tools, true shows them.
    /// </summary>
    bool _isActive;

    public virtual void Initialize(CanvasDebugToggle? canvasDebugToggle, bool isActive)
    {
        _canvasDebugToggle = canvasDebugToggle;
        _isActive = isActive;
    }

    public override void Cleanup() => Initialize(null, false);
    /// <summary>
    /// A null toggle is allowed and makes the step do nothing.
    /// </summary>
    protected override void Run() => _canvasDebugToggle?.Object.SetActive(_isActive);
}
