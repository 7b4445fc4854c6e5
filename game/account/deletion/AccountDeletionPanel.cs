namespace Nerith;

/// <summary>Base of the two panels that stand in the game's way while an account is deleted. The player can't dismiss them.</summary>
public abstract class AccountDeletionPanel : Panel, IInjectable
{
    IActionService? _actionService;
    IStartup _startup;

    public virtual void Inject(IResolver resolver)
    {
        _startup = resolver.Resolve<IStartup>();
        _actionService = resolver.Resolve<IActionService>();
        // After all others, so that it lies over whatever they show.
        _actionService.Subscribe<AsyncLoadCompleteAction>(OnAsyncLoadComplete, _startup, 0);
    }

    protected override void Deinitialise()
    {
        _actionService?.Unsubscribe<AsyncLoadCompleteAction>(OnAsyncLoadComplete, _startup);
        base.Deinitialise();
    }

    protected abstract void OnAsyncLoadComplete(AsyncLoadCompleteAction action);

    public override void OnBackPressed() { }
    public override void Hide() { }
    protected override void ClosePanel() { }

    /// <summary>Off the stack and out of sight.</summary>
    internal void ForceHide()
    {
        PanelManager.Instance!.RemovePanelFromQueue(this);
        if (isBeingPresented) base.Hide();
    }
}
