/*
 * Defines a logger with an adjustable minimum priority, and the scale of priorities for it.
 */
namespace Vantor.Logging;

public interface IPriorityLogger
{
    void LogWithPriority(object? message, int priority);
    void Log(object? message);
    void LogWarning(object? message);
    void LogError(object? message);
    void LogException(Exception exception);
    void SetMinPriority(int priority);
}

public static class LoggerPriority
{
    public const int LOG_ALL = -9999;
    public const int LOG = 100;
    public const int WARNING = 200;
    public const int ERROR = 300;
    public const int EXCEPTION = 400;
    /// <summary>
    /// Lies above EXCEPTION, 400, so as a minimum it outranks all the levels before it.
    /// </summary>
    public const int DISABLED = 9999;
}
