using QvNet.Models;

namespace Nerith;

/// <summary>The schedule with what the backend knows of its events.</summary>
public interface IEventSchedulerQvNetService : IEventSchedulerService
{
    SoloEvent? ScheduledEvent { get; }
    /// <summary>Empty for an event that the backend does not list.</summary>
    string GetSoloEventSchedule(int qvNetEventId);
    /// <summary>0 but while prizes are being paid.</summary>
    int EndEventRewardFlowLastQvNetSoloEventIdEntered { get; }
}
