/*
 * Passes the selected context from providers to receivers. HandleWake subscribes to the providers
 * and subscribes the receivers, inactive ones included, and HandleFirstFrame selects the default,
 * so receivers get a first context before any provider needs to act. Selections from a provider,
 * SelectContext or the defaultContext setter all end in HandleContextSelected.
 */
using Engine.Core;

namespace Vantor.Tools;

[Unused]
public delegate void ContextSelectedHandler(ContextType selection);

/// <summary>Tells every receiver below it of each context that a provider below it selects.</summary>
[Unused]
public class ContextController : Component
{
    [Data] ContextType _defaultContext = ContextType.NoSequence;
    ContextType _currentContext;

    public event ContextSelectedHandler? onContextSelected;

    public ContextType currentContext => _currentContext;

    /// <summary>Setting it selects it too.</summary>
    public ContextType defaultContext { get => _defaultContext; set => HandleContextSelected(_defaultContext = value); }

    protected override void HandleWake()
    {
        RegisterContextProviders();
        RegisterContextReceivers();
    }

    protected override void HandleFirstFrame() => HandleContextSelected(_defaultContext);

    protected virtual void RegisterContextProviders()
    {
        foreach (var provider in InChildren<ContextProvider>(inactive: true)) RegisterProvider(provider);
    }

    /// <summary>
    /// Meant to run once: a second run would subscribe the same receivers twice. A receiver added
    /// later isn't subscribed by itself.
    /// </summary>
    protected virtual void RegisterContextReceivers()
    {
        foreach (var receiver in InChildren<ContextReceiver>(inactive: true)) onContextSelected += receiver.HandleContextSelected;
    }

    public virtual void HandleContextSelected(ContextType selection)
    {
        // None means back to the default: with Edit as the default, None selects Edit. The field
        // is set before the event, so a receiver that reads currentContext sees the new value.
        _currentContext = selection == ContextType.None ? _defaultContext : selection;
        onContextSelected?.Invoke(_currentContext);
    }

    public virtual void RegisterProvider(ContextProvider provider) => provider.onSelected += HandleContextSelected;
    public virtual void SelectContext(ContextType selection) => HandleContextSelected(selection);
}
