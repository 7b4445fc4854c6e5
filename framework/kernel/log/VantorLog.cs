/*
 * Passes each message to the registered logger and then to the engine's own log. Until a logger is
 * registered, and again after Cleanup, a NullLogger that swallows everything stands in, so callers
 * need no null check. ExceptionLogger differs from it only in writing exceptions to the engine's
 * log.
 */
namespace Vantor.Logging;

/// <summary>Takes everything that the framework has to tell, and hands it to one replaceable logger.</summary>
/// <remarks>Warnings and errors reach the log file whatever the logger does with them.</remarks>
public static class VantorLog
{
    static IPriorityLogger? _logger;

    public static IPriorityLogger logger => _logger ??= new NullLogger();

    public static void RegisterLogger(IPriorityLogger? logger) => _logger = logger;

    public static void Cleanup() => _logger = null;

    public static void Log(object? message)
    {
        logger.Log(message);
        Engine.Core.Log.Info($"{message}");
    }

    public static void LogWarning(object? message)
    {
        logger.LogWarning(message);
        Engine.Core.Log.Warning($"{message}");
    }

    public static void LogError(object? message)
    {
        logger.LogError(message);
        Engine.Core.Log.Error($"{message}");
    }

    public static void LogException(Exception exception)
    {
        logger.LogException(exception);
        // An ExceptionLogger writes the exception to the engine's log itself; without this check
        // it would stand there twice.
        if (logger is not ExceptionLogger) Engine.Core.Log.Exception(exception);
    }

    /// <summary>
    /// Reaches only the logger in place now: one registered later doesn't take the value over, and
    /// what goes to the engine's log is not filtered by it.
    /// </summary>
    public static void SetMinPriority(int priority) => logger.SetMinPriority(priority);
}

public class NullLogger : IPriorityLogger
{
    public virtual void LogWithPriority(object? message, int priority) { }
    public virtual void Log(object? message) { }
    public virtual void LogWarning(object? message) { }
    public virtual void LogError(object? message) { }
    public virtual void LogException(Exception exception) { }
    public virtual void SetMinPriority(int priority) { }
}

public class ExceptionLogger : NullLogger
{
    public override void LogException(Exception exception) => Engine.Core.Log.Exception(exception);
}
