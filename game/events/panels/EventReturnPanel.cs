/*
 * Offers the way out of an event: the button asks the scheduler to return to the main content and
 * then closes the panel. Inject has to run before the button can be used, as it supplies the
 * scheduler.
 */
using Engine.Core;

namespace Nerith;

/// <summary>Asks before the player goes home from an event.</summary>
public class EventReturnPanel : Panel, IInjectable
{
    [Data] PushButton returnButton;

    IEventSchedulerQvNetService eventSchedulerService;

    public void Inject(IResolver resolver) => eventSchedulerService = resolver.Resolve<IEventSchedulerQvNetService>();

    protected override void Initialise()
    {
        base.Initialise();
        returnButton.onClickActions.Add(OnReturnButtonClicked);
    }

    protected override void Deinitialise()
    {
        returnButton.onClickActions.Remove(OnReturnButtonClicked);
        base.Deinitialise();
    }

    protected override void OnShow()
    {
        base.OnShow();
        LoadingScreenManager.Instance?.StandBy(this);
    }

    void OnReturnButtonClicked()
    {
        // The player may no longer be in an event when the button is pressed; then the panel only
        // closes.
        if (eventSchedulerService.InEvent) eventSchedulerService.ReturnToMainContent();
        Close();
    }
}
