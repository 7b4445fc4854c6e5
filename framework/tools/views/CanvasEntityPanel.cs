using System.Collections;

namespace Vantor.Tools;

/// <summary>Shows one view for each entity, and hides itself when there is none.</summary>
[Unused]
public class CanvasEntityPanel<TEntity, TEntityView> : CanvasView where TEntity : class, IEntity where TEntityView : CanvasEntityView<TEntity>
{
    protected TEntityView[] _entityViews = [];

    /// <summary>In the order of the entities.</summary>
    public TEntityView[] entityViews => _entityViews;

    protected override void OnInject(IResolver resolver) { }

    public virtual IEnumerator CreateEntityViews(TEntity[] entities, Action<float>? onProgress = null)
    {
        _entityViews = [];
        yield return CreateViews<TEntityView>(entities.Length, p => onProgress?.Invoke(p * 0.5f), views => _entityViews = views);
        var views = _entityViews;
        Object.SetActive(views.Length > 0);
        for (var i = 0; i < views.Length; i++)
        {
            var done = false;
            views[i].Cleanup();
            views[i].Initialize(entities[i].instanceId, null, _ => done = true);
            while (!done) yield return null;
            onProgress?.Invoke((float)i / views.Length * 0.5f + 0.5f);
        }
        onProgress?.Invoke(1);
    }

    /// <summary>The views stay, to be used again.</summary>
    public virtual void CleanupEntityViews()
    {
        foreach (var view in _entityViews) view.Cleanup();
    }
}
