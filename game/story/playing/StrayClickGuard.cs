using Engine.Core;

namespace Nerith;

/// <summary>Lies for a moment where a story's key was. One click too many would otherwise press what the key had covered.</summary>
public class StrayClickGuard : Component
{
    /// <summary>Real seconds.</summary>
    public float seconds = 0.6f;

    double until;

    public void Raise()
    {
        until = Clock.RealNow + seconds;
        Object.SetActive(true);
    }

    protected override void HandleFrame()
    {
        if (Clock.RealNow >= until) Object.SetActive(false);
    }
}
