namespace Vantor.Implementation;

/// <summary>Base of the phases that do all their work at once.</summary>
public abstract class LoadPhase : ILoadPhase
{
    public virtual void Inject(IResolver resolver) { }

    public virtual void Load(Action<IAsyncLoadable, float>? onProgress, Action<IAsyncLoadable>? onComplete)
    {
        Run();
        onProgress?.Invoke(this, 1);
        onComplete?.Invoke(this);
    }

    protected abstract void Run();

    public virtual void CancelLoad() { }
    public virtual void Cleanup() { }
}
