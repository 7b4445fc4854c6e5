using System.Collections;
using Engine.Core;

namespace Vantor.Tools;

/// <summary>Base of the plain screens: takes its services when the scene is injected, and makes as many child views as it needs.</summary>
[Unused]
public abstract class CanvasView : Component, IInjectable
{
    protected IResolver _resolver;
    ActionListeners? _listeners;

    /// <summary>The view's listeners, until it is injected anew.</summary>
    protected ActionListeners Listeners => _listeners ??= new(_resolver.Resolve<IActionService>());

    public virtual void Inject(IResolver resolver)
    {
        _resolver = resolver ?? throw new ArgumentNullException(nameof(resolver), "Null resolver passed in.");
        StopListening();
        _listeners = null;
        OnInject(resolver);
    }

    protected void StopListening() => _listeners?.Stop();

    /// <summary>Gives so many views of one kind: those below this one, in order, then clones of the first. Spare ones are hidden.</summary>
    protected virtual IEnumerator CreateViews<T>(int count, Action<float>? onProgress, Action<T[]>? onComplete) where T : Component
    {
        if (count < 1) VantorLog.Log($"Attempting to create <b>{count} {typeof(T).Name}s</b>.");
        var found = InChildren<T>(inactive: true);
        if (found.Length == 0)
        {
            VantorLog.LogWarning($"No Components of type <b>{typeof(T).Name}s</b> found in Canvas.");
            onProgress?.Invoke(1);
            onComplete?.Invoke([]);
            yield break;
        }

        var prototype = found[0].Object;
        var views = new T[count];
        for (var i = 0; i < count; i++)
        {
            if (i < found.Length) views[i] = found[i];
            else
            {
                var clone = Clone(prototype, prototype.Parent);
                views[i] = clone.Get<T>()!;
                onProgress?.Invoke((float)i / count);
                CoreExtensions.InjectRecursive(clone, _resolver);
            }
            views[i].Object.SetActive(true);
        }
        foreach (var spare in found.Skip(count)) spare.Object.SetActive(false);
        onComplete?.Invoke(views);
    }

    protected abstract void OnInject(IResolver resolver);
}
