using System.Collections;

namespace Nerith;

/// <summary>Shows a list of entities as a list of views. At least one view stands below it in the scene.</summary>
public abstract class NerithEntityGroup<T1, T2> : NerithCanvasView, IEntityGroup<T1>
    where T1 : class, IEntity where T2 : NerithEntityView<T1>
{
    protected T2[] _entityViews = [];
    protected Action<float>? _onProgress;
    protected readonly List<IAsyncLoadable> _completedLoadItems = [];

    public T2[] entityViews => _entityViews;

    protected override void OnInject(IResolver resolver) { }

    /// <summary>Ends when every view has loaded. The caller runs it: the group's own object may be switched off meanwhile.</summary>
    public virtual IEnumerator CreateEntityViews(T1[] entities, Action<float>? onProgress)
    {
        _onProgress = onProgress;
        _entityViews = CreateViews<T2>(entities);
        Object.SetActive(_entityViews.Length > 0);
        _completedLoadItems.Clear();
        for (var i = 0; i < _entityViews.Length; i++) InitializeEntityView(_entityViews[i], entities[i]);
        while (_completedLoadItems.Count != _entityViews.Length) yield return null;
        onProgress?.Invoke(1);
    }

    protected virtual void InitializeEntityView(T2 view, T1 entity)
    {
        view.Cleanup();
        view.Initialize(entity, null, OnEntityLoaded);
    }

    protected void OnEntityLoaded(IAsyncLoadable item)
    {
        _completedLoadItems.Add(item);
        _onProgress?.Invoke(0.5f + 0.5f * _completedLoadItems.Count / _entityViews.Length);
    }

    public virtual void CleanupEntityViews()
    {
        foreach (var view in _entityViews) view.Cleanup();
    }
}
