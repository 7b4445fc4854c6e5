using Engine.Core;

namespace Bellhaven;

/// <summary>Keeps the player's hands off the screen while something is on its way. Whoever showed it hides it.</summary>
public class LoadingSpinnerModal : Panel
{
    [Data] Transform loadingSpinner;

    /// <summary>The spinner turns once a second of real time: the panel below may have stopped the game's.</summary>
    protected override void HandleFrame() => loadingSpinner.LocalAngles = new(0, 0, (float)(Clock.RealNow % 1 * 360));

    public override void OnBackPressed() { }
}
