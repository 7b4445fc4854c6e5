/*
 * Runs the added phases in order within one routine, LoadSequence, which waits frame by frame
 * until the current phase reports its end. Subclasses supply the hooks around a phase and may
 * replace RunPhase. Phases have to be added before Load, because the sequence reads their count
 * once at its start. CancelLoad ends the sequence without calling the completion callback.
 */
using System.Collections;
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>Runs a list of load phases one after another, over as many frames as they need.</summary>
public abstract class PhaseLoader : Component, IPhaseLoader
{
    readonly List<ILoadPhase> _loadPhases = [];
    Routine? _loadCoroutine;
    /// <summary>
    /// A count rather than a flag: a sequence compares it with the value at its own start, so one
    /// cancelled at 0 still sees 1 after a new load has begun.
    /// </summary>
    int _cancelledLoads;
    Action<IAsyncLoadable, float>? _onLoadProgressCallback;
    Action<IAsyncLoadable>? _onLoadCompleteCallback;

    public virtual void AddLoadPhase(ILoadPhase loadPhase) => _loadPhases.Add(loadPhase);

    /// <summary>
    /// Cleans up finished phases a second time, so Cleanup has to bear that. It also drops the
    /// callbacks, so it belongs before Load.
    /// </summary>
    public virtual void ClearLoadPhases()
    {
        foreach (var phase in _loadPhases) phase.Cleanup();
        _loadPhases.Clear();
        DropCallbacks();
    }

    public virtual void Load(Action<IAsyncLoadable, float>? onProgress, Action<IAsyncLoadable>? onComplete)
    {
        _onLoadProgressCallback = onProgress;
        _onLoadCompleteCallback = onComplete;
        _loadCoroutine = StartRoutine(LoadSequence());
    }

    public virtual void CancelLoad()
    {
        _cancelledLoads++;
        _loadCoroutine?.Stop();
        _loadCoroutine = null;
        DropCallbacks();
    }

    void DropCallbacks()
    {
        _onLoadProgressCallback = null;
        _onLoadCompleteCallback = null;
    }

    protected virtual IEnumerator LoadSequence()
    {
        var total = _loadPhases.Count;
        var loaded = 0;
        var cancelledBefore = _cancelledLoads;
        // With four phases, two finished and the third at 0.5, this reports 0.125 + 0.5 = 0.625.
        // The cast keeps the division from rounding down to 0.
        void OnProgress(IAsyncLoadable loadable, float progress) =>
            _onLoadProgressCallback?.Invoke(loadable, progress / total + (float)loaded / total);

        for (var i = 0; i < total; i++)
        {
            var phase = _loadPhases[i];
            var done = false;
            void Complete()
            {
                // A phase may report its end twice, or report it and then throw; only the first
                // call counts.
                if (done) return;
                done = true;
                Guard(() => OnLoadPhaseComplete(phase));
                phase.Cleanup();
                loaded++;
            }

            void Begin()
            {
                OnLoadPhaseBegin(phase);
                RunPhase(phase, OnProgress, _ => Complete());
            }

            // A phase that throws is completed here, or the loop below would wait for it without
            // end.
            if (!Guard(Begin)) Complete();
            // The phase itself may have cancelled the load.
            while (!done && _cancelledLoads == cancelledBefore) yield return null;
            if (_cancelledLoads != cancelledBefore) yield break;
            if (!ShowsAfter(phase)) continue;
            yield return null;
            // Other code may have cancelled during the extra frame.
            if (_cancelledLoads != cancelledBefore) yield break;
        }
        _onLoadCompleteCallback?.Invoke(this);
    }

    /// <summary>
    /// An override has to see to it that onComplete is called, an exception gets out or the load is
    /// cancelled; otherwise the sequence keeps waiting.
    /// </summary>
    protected virtual void RunPhase(ILoadPhase phase, Action<IAsyncLoadable, float> onProgress, Action<IAsyncLoadable> onComplete) =>
        phase.Load(onProgress, onComplete);

    /// <summary>A step that fails is left out: the others may still make a game, and a load that never ends makes none.</summary>
    static bool Guard(Action step)
    {
        try
        {
            step();
            return true;
        }
        catch (Exception failure)
        {
            VantorLog.LogException(failure);
            return false;
        }
    }

    /// <summary>The player sees what the phase has done before the next one begins.</summary>
    protected virtual bool ShowsAfter(ILoadPhase phase) => false;

    protected abstract void OnLoadPhaseBegin(ILoadPhase loadPhase);
    protected abstract void OnLoadPhaseComplete(ILoadPhase loadPhase);
}
