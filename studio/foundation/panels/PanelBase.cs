using Engine.Core;

namespace Bellhaven;

/// <summary>A window inside a screen. No manager knows it.</summary>
[Unused]
public class PanelBase : Component, IInjectable
{
    public PushButton? closeButton;

    /// <summary>Runs once, after the window was closed and not only hidden.</summary>
    protected Action? onClosed;
    protected Action? closingAction;

    public virtual void Inject(IResolver resolver) { }

    protected override void HandleWake() => Initialise();
    protected override void HandleDestroy() => Deinitialise();

    protected virtual void Initialise()
    {
        if (closeButton != null) closeButton.onClickActions.Add(HandleCloseButton);
    }

    protected virtual void Deinitialise()
    {
        if (closeButton != null) closeButton.onClickActions.Remove(HandleCloseButton);
    }

    public void Show() => ShowPanel();
    public void Hide() => HidePanel();
    public void Close() => ClosePanel();

    protected virtual void ShowPanel() => Object.SetActive(true);
    protected virtual void HidePanel() => Object.SetActive(false);
    protected virtual void HandleCloseButton() => ClosePanel();

    protected virtual void ClosePanel()
    {
        HidePanel();
        closingAction = onClosed;
        onClosed = null;
        closingAction?.Invoke();
        closingAction = null;
    }
}
