namespace Nerith;

/// <summary>Base of the two panels that stand in the game's way while an account is deleted. The player can't dismiss them.</summary>
public abstract class AccountDeletionPanel : Panel, IInjectable
{
    ActionListeners? listeners;

    public virtual void Inject(IResolver resolver)
    {
        // These panels listen last, so that they lie over whatever other listeners show.
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>()).On<AsyncLoadCompleteAction>(OnAsyncLoadComplete, resolver.Resolve<IStartup>(), 0);
    }

    protected override void Deinitialise()
    {
        listeners?.Stop();
        base.Deinitialise();
    }

    protected abstract void OnAsyncLoadComplete(AsyncLoadCompleteAction action);

    public override void OnBackPressed() { }
    public override void Hide() { }
    protected override void ClosePanel() { }

    /// <summary>Takes the panel off the stack and out of sight.</summary>
    internal void ForceHide()
    {
        PanelManager.Instance!.RemovePanelFromQueue(this);
        if (isBeingPresented) base.Hide();
    }
}
