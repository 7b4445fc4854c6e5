using Engine.Core;

namespace Nerith;

/// <summary>Warns that the computer may be too weak. No computer is found to be, so only the debug panel shows it.</summary>
public class DeviceUnderSpecsPanel : Panel
{
    [Data] PushButton confirmButton;

    protected override void Initialise()
    {
        base.Initialise();
        confirmButton.onClickActions.Add(HandleCloseButton);
    }

    protected override void Deinitialise()
    {
        if (confirmButton != null) confirmButton.onClickActions.Remove(HandleCloseButton);
        base.Deinitialise();
    }

    public void SubscribeOnClose(Action onClose) => onClosed += onClose;
}
