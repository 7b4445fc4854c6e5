using System.Collections;

namespace Nerith;

/// <summary>Shows one entity. It loads in two parts: first what it needs of the game, then what it shows.</summary>
/// <remarks><see cref="Initialize"/> binds it, <see cref="Cleanup"/> lets go; the inherited Initialise is its waking.</remarks>
public abstract class NerithEntityView<T> : NerithCanvasView, IAsyncLoadable where T : class, IEntity
{
    protected readonly EntityBinding binding = new();
    protected IEntityResolver _entityResolver;
    /// <summary>Null before the injection and after the view's end.</summary>
    protected IActionService? _actionService;
    /// <summary>Null while the view is not bound.</summary>
    protected T? _entity;

    /// <summary>For what runs only while the view is bound: its hooks from <see cref="Initialize"/> on, and what it listens to.</summary>
    public T Entity => _entity ?? throw new InvalidOperationException($"{GetType().Name} is not bound.");
    /// <summary>For those who can't know whether the view is bound.</summary>
    public T? EntityOrNull => _entity;
    /// <summary>What the view hears of while it is bound.</summary>
    protected ActionListeners EntityListeners => binding.ListenersOn(_actionService!);

    protected override void OnInject(IResolver resolver)
    {
        _entityResolver = resolver.Resolve<IEntityResolver>();
        _actionService = resolver.Resolve<IActionService>();
    }

    protected override void Deinitialise()
    {
        binding.StopListening();
        _entityResolver = null!;
        _actionService = null;
        base.Deinitialise();
    }

    public virtual void Initialize(T entity, Action<IAsyncLoadable, float>? onProgress = null, Action<IAsyncLoadable>? onComplete = null)
    {
        _entity = entity;
        Load(onProgress, onComplete);
    }

    public virtual void Load(Action<IAsyncLoadable, float>? onProgress, Action<IAsyncLoadable>? onComplete)
    {
        Object.SetActive(true);
        binding.Load(this, LoadSequence(onProgress, onComplete));
    }

    protected virtual IEnumerator LoadSequence(Action<IAsyncLoadable, float>? onProgress, Action<IAsyncLoadable>? onComplete) =>
        EntityBinding.LoadSequence(this, InitializeEntities, InitializeView, onProgress, onComplete);

    public virtual void CancelLoad() => binding.CancelLoad();

    /// <summary>For a view that waits for something before it can go on. Others have <see cref="FindEntities"/>.</summary>
    protected virtual IEnumerator InitializeEntities(Action<float>? onProgress) => EntityBinding.AtOnce(FindEntities, onProgress);
    /// <summary>For a view that has others to load. Others have <see cref="FillView"/>.</summary>
    protected virtual IEnumerator InitializeView(Action<float>? onProgress) => EntityBinding.AtOnce(FillView, onProgress);
    /// <summary>Finds what else the view needs, and begins to listen.</summary>
    protected virtual void FindEntities() { }
    /// <summary>Fills the controls.</summary>
    protected virtual void FillView() { }
    /// <summary>Like <see cref="CleanupEntities"/>, it also runs on a view that was never bound.</summary>
    protected virtual void CleanupView() { }
    protected virtual void CleanupEntities() { }

    public virtual void Cleanup()
    {
        CancelLoad();
        CleanupView();
        binding.StopListening();
        CleanupEntities();
        _entity = null;
    }
}
