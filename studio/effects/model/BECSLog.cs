namespace Bellhaven.EffectControlSystem;

/// <summary>Tells why an effect did not play, while <see cref="EffectManager.debugMode"/> is on.</summary>
public static class BECSLog
{
    public static void Debug(string message) => Write(message, "green");
    public static void Warning(string message) => Write(message, "orange");
    public static void Failure(string message) => Write(message, "red");

    static void Write(string message, string colour)
    {
        if (EffectManager.Instance is { debugMode: true }) QvLog.Log(message, colour);
    }
}
