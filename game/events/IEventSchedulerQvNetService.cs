// Early form.
using QvNet.Models;

namespace Nerith;

/// <summary>
/// Lets callers read the scheduled event, its id and the current time.
/// </summary>
public interface IEventSchedulerQvNetService : IService
{
    SoloEvent? ScheduledEvent { get; }
    string? ScheduledEventId { get; }
    DateTime TimeNow { get; }
}
