namespace Nerith;

/// <summary>Base of what a <see cref="CloudContext"/> owns.</summary>
public abstract class CloudBehaviour(CloudContext? context)
{
    CloudContext? _context = context;

    protected CloudContext Context => _context ?? throw new ObjectDisposedException(GetType().Name);

    public abstract void Initialize();
    public virtual void Cleanup() => _context = null;
}
