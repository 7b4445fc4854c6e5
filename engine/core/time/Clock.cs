namespace Engine.Core;

/// <summary>All time comes from the seconds that the host gives each frame.</summary>
public static class Clock
{
    public const double FixedStep = 0.02;
    const double Longest = 0.25, AfterPause = 1 / 60.0;

    static double fixedNow;
    static DateTime? startDate;

    /// <summary>Scaled seconds of this frame; never more than 0.25.</summary>
    public static float Delta { get; private set; }
    public static float RealDelta { get; private set; }
    /// <summary>Scaled seconds since the start.</summary>
    public static double Now { get; private set; }
    /// <summary>All seconds since the start, the computer's sleep included.</summary>
    public static double RealNow { get; private set; }
    public static int Frame { get; private set; }
    /// <summary>Written by the panel manager and the ad manager only.</summary>
    public static float Scale { get; set; } = 1;

    /// <summary>The computer's date and time, unless the host was given a date to start from.</summary>
#pragma warning disable RS0030
    public static DateTime UtcNow => startDate?.AddSeconds(RealNow) ?? DateTime.UtcNow;
#pragma warning restore RS0030

    /// <summary>Seconds of this frame for what moves on that object: the interface goes on while the game's time stands still.</summary>
    internal static float DeltaAt(SceneObject o) => Delta != RealDelta && o.InParents<ICanvas>() is not null ? RealDelta : Delta;

    /// <summary>Whether nothing may depend on how fast the computer is.</summary>
    internal static bool FollowsFramesAlone { get; private set; }

    /// <summary>Lets time pass in which no frame runs, as the computer's sleep does.</summary>
    public static void Rest(double seconds) => RealNow += seconds;

    internal static void Advance(double seconds, bool afterPause)
    {
        var counted = afterPause ? AfterPause : Math.Min(seconds, Longest);
        var scaled = counted * Scale;
        Frame++;
        RealNow += seconds;
        Now += scaled;
        RealDelta = (float)counted;
        Delta = (float)scaled;
    }

    internal static bool TakeFixedStep()
    {
        // A sum of many frames may miss the step by a rounding.
        if (fixedNow + FixedStep > Now + 1e-6) return false;
        fixedNow += FixedStep;
        return true;
    }

    internal static void Reset(DateTime? date = null, bool inRealTime = false)
    {
        startDate = date;
        FollowsFramesAlone = date is not null && !inRealTime;
        Delta = RealDelta = 0;
        Now = RealNow = fixedNow = 0;
        Frame = 0;
        Scale = 1;
    }
}
