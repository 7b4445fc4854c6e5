/*
 * Hides the events panel at first, then shows or hides it on each ScheduledEventSetAction by
 * whether the scheduler calls the event feature unlocked. It also passes its resolver on to the
 * view, which listens for that same action on its own.
 */
using Engine.Core;

namespace Nerith;

/// <summary>Keeps the event's key off the screen until the player has come far enough for events.</summary>
public class NerithEventSettingsPopup : NerithBehaviour, IInjectable
{
    [Data] SceneObject eventsPanelTransform;
    [Data] NerithEventSettingsView nerithEventSettingsView;

    ActionListeners? listeners;

    public void Inject(IResolver resolver) => OnInject(resolver);

    protected virtual void OnInject(IResolver resolver)
    {
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>())
            .On<ScheduledEventSetAction>(action => eventsPanelTransform.SetActive(action.EventSchedulerService.IsEventFeatureUnlocked));
        nerithEventSettingsView.InjectResolver(resolver);
    }

    protected override void Initialise() => eventsPanelTransform.SetActive(false);
    protected override void Deinitialise() => listeners?.Stop();
}
