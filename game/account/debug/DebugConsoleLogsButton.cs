using Engine.Core;

namespace Nerith;

/// <summary>A hidden key: pressed often and quickly enough, it opens the log.</summary>
public class DebugConsoleLogsButton : Component
{
    public int pressesNeeded = 5;
    /// <summary>Seconds of real time for which a press counts.</summary>
    public float timeToPress = 2;

    /// <summary>The times of the presses that still count.</summary>
    readonly List<double> taps = [];

    public void OnButtonPress()
    {
        taps.RemoveAll(time => Clock.RealNow - time >= timeToPress);
        taps.Add(Clock.RealNow);
        if (taps.Count < pressesNeeded) return;
        taps.Clear();
        DebugPanel.Current?.ShowLog();
    }
}
