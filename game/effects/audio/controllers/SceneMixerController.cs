namespace Nerith;

/// <summary>Takes the mixer anew after each load: a newer bundle may have come.</summary>
public abstract class SceneMixerController : BundledMixerBehaviour, IInjectable
{
    IStartup? _startup;
    IActionService? _actionService;

    public virtual void Inject(IResolver resolver)
    {
        _startup = resolver.Resolve<IStartup>();
        _actionService = resolver.Resolve<IActionService>();
        _actionService.Subscribe<AsyncLoadCompleteAction>(OnAsyncLoadComplete, _startup);
    }

    protected override void Deinitialise()
    {
        _actionService?.Unsubscribe<AsyncLoadCompleteAction>(OnAsyncLoadComplete, _startup!);
        (_startup, _actionService) = (null, null);
        base.Deinitialise();
    }

    protected virtual void OnAsyncLoadComplete(AsyncLoadCompleteAction action) => LoadMixer();
}
