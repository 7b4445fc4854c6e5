using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

/// <summary>Shows its object in its own contexts only.</summary>
[Unused]
public class ContextReceiver : Component
{
    [Data] ContextType _availableContext;

    public virtual void HandleContextSelected(ContextType selection) => Toggle((selection & _availableContext) != 0);
    protected virtual void Toggle(bool active) => Object.SetActive(active);
}

[Unused]
public class DialogContextReceiver : ContextReceiver;

/// <summary>Stays in sight in other contexts, faint and out of use.</summary>
[Unused]
public class CanvasGroupContextReceiver : ContextReceiver
{
    CanvasGroup? _groupValue;

    protected override void Toggle(bool active)
    {
        _groupValue ??= Get<CanvasGroup>()!;
        _groupValue.Alpha = active ? 1 : 0.5f;
        _groupValue.Interactable = active;
    }
}
