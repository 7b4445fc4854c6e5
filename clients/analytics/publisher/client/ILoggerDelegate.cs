/*
 * Gives loggers the client's hold on uploads and its hook on outgoing records.
 */
namespace Corvelle.Services.Ostrel;

public interface ILoggerDelegate
{
    bool deferSendingEvents { get; }
    void BeforeSendEventData(Dictionary<string, object?> data);
}
