using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

[Unused]
public class ContextProvider : Component
{
    [Data] protected ContextType _type;

    public Action<ContextType>? onSelected { get; set; }

    public virtual void ProvideContext()
    {
        // The controller looks around only once, and this provider may have been made later.
        if (onSelected is null) RegisterSelf();
        onSelected?.Invoke(_type);
    }

    protected virtual void RegisterSelf() => InParents<ContextController>()?.RegisterProvider(this);
}

/// <summary>Provides its context when the button beside it is clicked.</summary>
[Unused]
public class ButtonContextProvider : ContextProvider
{
    protected override void HandleWake() => Get<Button>()!.onClick.Add(HandleClick);
    protected virtual void HandleClick() => ProvideContext();
}

/// <summary>A second click leaves its context again.</summary>
[Unused]
public class ContextToggle : ButtonContextProvider
{
    [Data] ContextType _inactiveType;

    protected override void HandleClick() => onSelected?.Invoke(InParents<ContextController>()!.currentContext == _type ? _inactiveType : _type);
}
