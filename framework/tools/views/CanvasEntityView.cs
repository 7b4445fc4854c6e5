using System.Collections;

namespace Vantor.Tools;

/// <summary>A view of one entity at a time. It may be bound and unbound as often as needed.</summary>
[Unused]
public abstract class CanvasEntityView<TEntity> : CanvasView, IAsyncLoadable where TEntity : class, IEntity
{
    readonly EntityBinding _binding = new();
    protected IEntityResolver _entityResolver;
    protected IActionService _actionService;
    /// <summary>Null while nothing is shown.</summary>
    protected TEntity? _entity;

    /// <summary>For what runs only while something is shown: the hooks of its load, and what the view listens to.</summary>
    protected TEntity Entity => _entity ?? throw new InvalidOperationException($"{GetType().Name} shows nothing.");
    /// <summary>The view's listeners while it is bound.</summary>
    protected ActionListeners EntityListeners => _binding.ListenersOn(_actionService);

    protected override void OnInject(IResolver resolver)
    {
        _entityResolver = resolver.Resolve<IEntityResolver>();
        _actionService = resolver.Resolve<IActionService>();
    }

    public virtual void Initialize(string instanceId, Action<IAsyncLoadable, float>? onProgress = null, Action<IAsyncLoadable>? onComplete = null)
    {
        _entity = _entityResolver.Resolve<TEntity>(instanceId);
        Load(onProgress, onComplete);
    }

    public virtual void Load(Action<IAsyncLoadable, float>? onProgress, Action<IAsyncLoadable>? onComplete) =>
        _binding.Load(this, LoadSequence(onProgress, onComplete));

    protected virtual IEnumerator LoadSequence(Action<IAsyncLoadable, float>? onProgress, Action<IAsyncLoadable>? onComplete) =>
        EntityBinding.LoadSequence(this, InitializeEntities, InitializeView, onProgress, onComplete);

    public virtual void CancelLoad() => _binding.CancelLoad();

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
        _binding.StopListening();
        CleanupEntities();
        _entity = null;
    }
}
