namespace Engine.Core;

/// <summary>All time comes from the seconds that the host gives each frame.</summary>
public static class Clock
{
    public const double FixedStep = 0.02;

    /// <summary>Scaled seconds of this frame; never more than 0.25.</summary>
    public static float Delta { get; internal set; }
    public static float RealDelta { get; internal set; }
    /// <summary>Scaled seconds since the start.</summary>
    public static double Now { get; internal set; }
    /// <summary>All seconds since the start, the computer's sleep included.</summary>
    public static double RealNow { get; internal set; }
    public static int Frame { get; internal set; }
    /// <summary>Written by the panel manager and the ad manager only.</summary>
    public static float Scale { get; set; } = 1;
}
