using Engine.Core;
using Vantor.Logging;

namespace Nerith;

/// <summary>Base of the phases that ask for several things and end when the last has come.</summary>
public abstract class WaitingLoadPhase : ILoadPhase
{
    /// <summary>Each load has a run of its own: answers to an earlier one must not count.</summary>
    sealed class Run(Action<IAsyncLoadable, float>? onProgress, Action<IAsyncLoadable>? onComplete)
    {
        public int loadingCount, totalLoadingCount;
        public Action<IAsyncLoadable, float>? OnProgress => onProgress;
        public Action<IAsyncLoadable>? OnComplete => onComplete;
    }

    Run? run;

    public virtual void Inject(IResolver resolver) { }

    public void Load(Action<IAsyncLoadable, float>? onProgress, Action<IAsyncLoadable>? onComplete)
    {
        // Asking is a thing to wait for, too: some answers come at once.
        run = new(onProgress, onComplete) { loadingCount = 1 };
        var asking = run;
        Begin();
        if (asking != run) return;
        asking.loadingCount--;
        CompleteCheck(asking);
    }

    /// <summary>Asks for all that is known to be needed. An answer may ask for more.</summary>
    protected abstract void Begin();

    protected void Await(DataAssetAssetReference reference, Action<DataAsset?> onLoaded) => Await(reference.LoadAsset, onLoaded);

    /// <param name="ask">Is given what to call with the answer.</param>
    protected void Await<T>(Action<Action<T>> ask, Action<T>? onAnswer = null)
    {
        var mine = run!;
        mine.loadingCount++;
        mine.totalLoadingCount++;
        ask(answer =>
        {
            if (mine != run) return;
            try
            {
                onAnswer?.Invoke(answer);
            }
            catch (Exception failure)
            {
                // A load that never ends would help nobody.
                VantorLog.LogException(failure);
            }
            if (--mine.loadingCount > 0) mine.OnProgress?.Invoke(this, Math.Max(0, 1 - (float)mine.loadingCount / mine.totalLoadingCount));
            CompleteCheck(mine);
        });
    }

    void CompleteCheck(Run load)
    {
        if (load.loadingCount > 0) return;
        load.OnProgress?.Invoke(this, 1);
        load.OnComplete?.Invoke(this);
    }

    public void CancelLoad() => run = null;
    public virtual void Cleanup() => run = null;
}
