using System.Collections;
using Engine.Core;

namespace Vantor.Framework;

/// <summary>Serves a view while it shows an entity: holds its load, which may still run, and its listeners.</summary>
public sealed class EntityBinding
{
    Routine? _load;
    ActionListeners? _listeners;

    public ActionListeners ListenersOn(IActionService actionService) => _listeners ??= new(actionService);

    /// <summary>A load of two parts, each with half of the progress. The second may rely on all that the first has found.</summary>
    public static IEnumerator LoadSequence(IAsyncLoadable view, Func<Action<float>, IEnumerator> first, Func<Action<float>, IEnumerator> second,
        Action<IAsyncLoadable, float>? onProgress, Action<IAsyncLoadable>? onComplete)
    {
        yield return first(progress => onProgress?.Invoke(view, progress * 0.5f));
        yield return second(progress => onProgress?.Invoke(view, 0.5f + progress * 0.5f));
        onComplete?.Invoke(view);
    }

    /// <summary>A part that waits for nothing.</summary>
    public static IEnumerator AtOnce(Action part, Action<float>? onProgress)
    {
        part();
        onProgress?.Invoke(1);
        yield break;
    }

    /// <param name="runner">The load stops when this component is switched off.</param>
    public void Load(Component runner, IEnumerator sequence) => _load = runner.StartRoutine(sequence);

    public void CancelLoad()
    {
        _load?.Stop();
        _load = null;
    }

    public void StopListening()
    {
        _listeners?.Stop();
        _listeners = null;
    }
}
