using Engine.Core;
using Vantor.Implementation;
using Vantor.Logging;

namespace Nerith;

/// <summary>Base of the views on a canvas. It is injected with the scene, and can turn entities into as many views below it.</summary>
public abstract class NerithCanvasView : NerithBehaviour, IInjectable
{
    protected IResolver _resolver;

    public void Inject(IResolver resolver)
    {
        _resolver = resolver ?? throw new ArgumentException("Null resolver passed in.");
        OnInject(resolver);
    }

    protected abstract void OnInject(IResolver resolver);

    /// <summary>Makes a view for each entity, not yet bound. Those in the scene are used first; spare ones are switched off, and stay.</summary>
    protected virtual T[] CreateViews<T>(IEntity[] entities) where T : NerithCanvasView
    {
        if (entities.Length == 0) VantorLog.Log($"Attempting to create <b>empty {typeof(T).Name} view</b>.");
        var existing = InChildren<T>(inactive: true);
        if (existing.Length == 0) NerithLog.LogError($"No Components of type <b>{typeof(T).Name}s</b> found in Canvas.", LogLevel.Warning);

        var views = new T[entities.Length];
        for (var i = 0; i < views.Length; i++)
        {
            var prototype = SelectPrototype(i, existing);
            var parent = SelectParent(i, existing);
            if (i < existing.Length) views[i] = existing[i];
            else if (prototype == null)
            {
                NerithLog.LogError($"{Name} has no {typeof(T).Name} to clone.");
                return [];
            }
            else
            {
                views[i] = Clone(prototype, parent);
                CoreExtensions.InjectRecursive(views[i].Object, _resolver);
            }
            views[i].Object.SetActive(true);
        }
        foreach (var spare in existing.Skip(views.Length)) spare.Object.SetActive(false);
        return views;
    }

    protected virtual T? SelectPrototype<T>(int index, T[] existingViews) where T : NerithCanvasView => existingViews.FirstOrDefault();

    protected virtual SceneObject? SelectParent<T>(int index, T[] existingViews) where T : NerithCanvasView =>
        existingViews.FirstOrDefault()?.Object.Parent;

    /// <summary>The progress of one of several equal steps; null when nobody watches the whole.</summary>
    protected static Action<float>? Share(Action<float>? onProgress, int step, int steps) =>
        onProgress is null ? null : Utils.PartialProgressAction(onProgress, step, steps);
}
