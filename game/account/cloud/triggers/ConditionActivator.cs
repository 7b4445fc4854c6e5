namespace Nerith.CloudSaves.ConditionActivators;

/// <summary>Asks for a cloud save when something has happened, and never looks at what comes of it.</summary>
public abstract class ConditionActivator(ConditionActivatorContext context)
{
    ConditionActivatorContext? _context = context;

    protected ActionListeners Listeners { get; } = new(context.ActionService);

    public abstract void Initialize();

    public virtual void Cleanup()
    {
        Listeners.Stop();
        _context = null;
    }

    protected void Save() => _context?.SaveAction?.Invoke();
}
