/*
 * Drives the event scheduler by hand from a debug canvas. Inject must have run first, since the id
 * list and the buttons work through the services it stores. The list is filled when content has
 * been initialised, and the inherited HandleButtonClick then starts the selected id for the
 * minutes typed in.
 */
using Engine.Controls;
using Engine.Core;
using Vantor.Tools;

namespace Nerith;

/// <summary>Starts any event for some minutes, goes back to the backend's events, and opens events before their chapter.</summary>
public class CanvasDebugEventsTool : CanvasDebugTool
{
    [Data] SearchableDropdown eventSearchableDropdown;
    /// <summary>In spite of its name, the field takes minutes.</summary>
    [Data] TextField durationSecondsInput;
    [Data] Button disableDebugEvent, enableEventsButton;

    IEntityResolver _entityResolver;
    IEventSchedulerQvNetService _eventSchedulerService;
    ActionListeners? listeners;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _entityResolver = resolver.Resolve<IEntityResolver>();
        _eventSchedulerService = resolver.Resolve<IEventSchedulerQvNetService>();
        // A second injection replaces the listeners; without the stop, the list would be filled
        // twice for each content.
        listeners?.Stop();
        listeners = new ActionListeners(_actionService).On<ContentInitializedAction>(OnContentInitialized);
    }

    protected override void HandleWake()
    {
        base.HandleWake();
        disableDebugEvent.onClick.Add(HandleDisableDebugEventClick);
        enableEventsButton.onClick.Add(HandleEnableEventsClick);
    }

    protected override void HandleDestroy()
    {
        listeners?.Stop();
        base.HandleDestroy();
    }

    protected virtual void OnContentInitialized(ContentInitializedAction action) =>
        eventSearchableDropdown.Initialise(_entityResolver.ResolveAll<IEventSettings>().Select(settings => settings.instanceId));

    protected override void HandleButtonClick()
    {
        // An empty field, or one that holds no whole number, starts nothing and gives no message.
        if (int.TryParse(durationSecondsInput.Text, out var minutes)) _eventSchedulerService.StartDebugEvent(eventSearchableDropdown.SelectedContent, minutes);
    }

    /// <summary>
    /// The two extra buttons do not look at the list or the minutes.
    /// </summary>
    void HandleDisableDebugEventClick() => _eventSchedulerService.DisableDebugEvent();
    void HandleEnableEventsClick() => _eventSchedulerService.SetUnlockEventsFlag(true);
}
