/*
 * Starts all given loadables together and passes their progress on as one value, with itself as
 * the sender. Initialize sets the list, Load starts it, and each completion removes one entry
 * until none is pending.
 */
namespace Vantor.Implementation;

/// <summary>Loads several things at once and reports them as one.</summary>
[Unused]
public class AsyncLoader : IAsyncLoader
{
    Action<IAsyncLoadable, float>? _onProgress;
    Action<IAsyncLoadable>? _onComplete;
    readonly Dictionary<IAsyncLoadable, float> _pendingLoadables = [];
    int _totalLoadables;

    public void Initialize(IAsyncLoadable[] loadables)
    {
        _pendingLoadables.Clear();
        _totalLoadables = loadables.Length;
        foreach (var loadable in loadables) _pendingLoadables[loadable] = 0;
    }

    public void Load(Action<IAsyncLoadable, float>? onProgress, Action<IAsyncLoadable>? onComplete)
    {
        _onProgress = onProgress;
        _onComplete = onComplete;
        // Loops over a copy of the keys, since a loadable that completes within its own Load is
        // removed meanwhile.
        foreach (var loadable in _pendingLoadables.Keys.ToArray()) loadable.Load(OnProgress, OnComplete);
    }

    void OnProgress(IAsyncLoadable loadable, float progress)
    {
        _pendingLoadables[loadable] = progress;
        // Finished loadables count as 1 each: with four, one finished and one at 0.5, this gives
        // (4 - 3 + 0.5) / 4 = 0.375.
        _onProgress?.Invoke(this, (_totalLoadables - _pendingLoadables.Count + _pendingLoadables.Values.Sum()) / _totalLoadables);
    }

    void OnComplete(IAsyncLoadable loadable)
    {
        _pendingLoadables.Remove(loadable);
        if (_pendingLoadables.Count == 0) _onComplete?.Invoke(this);
    }

    public void CancelLoad()
    {
        foreach (var loadable in _pendingLoadables.Keys.ToArray()) loadable.CancelLoad();
        _pendingLoadables.Clear();
        _totalLoadables = 0;
        _onProgress = null;
        _onComplete = null;
    }
}
