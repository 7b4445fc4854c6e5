namespace Nerith;

/// <summary>Takes the mixer anew after each load: a newer bundle may have come.</summary>
public abstract class SceneMixerController : BundledMixerBehaviour, IInjectable
{
    ActionListeners? listeners;

    public virtual void Inject(IResolver resolver)
    {
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>()).On<AsyncLoadCompleteAction>(OnAsyncLoadComplete, resolver.Resolve<IStartup>());
    }

    protected override void Deinitialise()
    {
        listeners?.Stop();
        base.Deinitialise();
    }

    protected virtual void OnAsyncLoadComplete(AsyncLoadCompleteAction action) => LoadMixer();
}
