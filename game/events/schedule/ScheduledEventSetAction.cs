namespace Nerith;

/// <summary>The schedule has chosen its event anew, or has found that it can't.</summary>
public class ScheduledEventSetAction : BaseAction
{
    public bool Success { get; private set; }
    public IEventSchedulerQvNetService EventSchedulerService { get; private set; }

    public void Initialise(bool success, IEventSchedulerQvNetService eventSchedulerService)
    {
        Success = success;
        EventSchedulerService = eventSchedulerService;
    }

    public override void ResetAction() => Initialise(false, null!);
}
