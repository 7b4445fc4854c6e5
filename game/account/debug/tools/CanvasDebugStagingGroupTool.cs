using Engine.Controls;
using Engine.Core;
using Vantor.Tools;

namespace Nerith.Vantor.Tools;

/// <summary>Asks the scheduler for the events of a group of testers, or for those of all players again.</summary>
public class CanvasDebugStagingGroupTool : CanvasDebugTool
{
    [Data] TextField _inputField;
    [Data] Button disableStagingEvent;

    IEventSchedulerQvNetService? _eventSchedulerService;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _eventSchedulerService = resolver.Resolve<IEventSchedulerQvNetService>();
    }

    protected override void HandleWake()
    {
        base.HandleWake();
        disableStagingEvent.onClick.Add(HandleDisableStagingEventClick);
    }

    protected override void HandleButtonClick() => _eventSchedulerService?.SetStagingGroup(_inputField.Text);

    void HandleDisableStagingEventClick()
    {
        _inputField.Text = "";
        _eventSchedulerService?.DisableStagingGroup();
    }
}
