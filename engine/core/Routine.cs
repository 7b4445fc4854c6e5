namespace Engine.Core;

/// <summary>Work that runs in steps, one frame after another.</summary>
public sealed class Routine : IWait
{
    public bool Done => throw new NotImplementedException();
    public void Stop() => throw new NotImplementedException();
}

/// <summary>Anything a routine can wait for.</summary>
public interface IWait
{
    bool Done { get; }
}

/// <summary>Values that a routine yields. They hold no state: one may serve many routines.</summary>
public static class Wait
{
    public static object Seconds(double scaled) => throw new NotImplementedException();
    public static object RealSeconds(double seconds) => throw new NotImplementedException();
    public static readonly object FixedStep = new();
    public static readonly object EndOfFrame = new();
}
