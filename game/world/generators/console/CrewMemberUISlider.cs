using Engine.Core;
using Engine.Motion;

namespace Nerith;

/// <summary>The way to a generator's next unit target: one bar for the crew it has, and one behind it for what a press would add.</summary>
public class CrewMemberUISlider : Component
{
    const float slideTimer = 0.22f, AffordableDelay = 0.1f, unitTargetHitSlidePause = 0.65f, unitTargetSequenceResetDelay = 1.25f;

    /// <summary>Widths of the first bar at 0 and at 1.</summary>
    [Data] float scrollStart, scrollmax;
    [Data] RectTransform currentUnitsBar;
    /// <summary>Widths of the second bar at 0 and at 1.</summary>
    [Data] float alternateScrollStart, alternateScrollMax;
    [Data] RectTransform affordableUnitsBar;

    /// <summary>The bar is shown full for a moment, whatever it is told.</summary>
    bool maxUnitUpgrade;
    Tween? maxUnitSeq;
    float current, affordable = float.NaN;

    public static float Normalise(float progress, float offset, float max, float difference) => Math.Min(progress * difference + offset, max);

    float CurrentWidth(float progress) => Normalise(progress, scrollStart, scrollmax, scrollmax - scrollStart);
    float AffordableWidth(float progress) => Normalise(progress, alternateScrollStart, alternateScrollMax, alternateScrollMax - alternateScrollStart);

    public void ConfigureSlider(float current, float affordable)
    {
        UpdateCurrentUnits(current);
        UpdateAffordableUnitsBarAmount(affordable);
    }

    /// <summary>Changes the bar at once, or else when it has come to rest.</summary>
    public void UpdateCurrentUnits(float progress)
    {
        current = progress;
        if (!maxUnitUpgrade && !Tween.IsRunning(currentUnitsBar)) SetWidth(currentUnitsBar, CurrentWidth(progress));
    }

    public void UpdateCurrentUnitsBarFillAmount(float progress)
    {
        current = progress;
        Tween.Kill(currentUnitsBar);
        Slide(currentUnitsBar, CurrentWidth(progress)).Delay(maxUnitSeq is { IsPlaying: true } ? unitTargetSequenceResetDelay : 0)
            .OnComplete(() => UpdateCurrentUnits(current));
    }

    /// <summary>Fills the bar and holds it there, for a purchase that reaches the target.</summary>
    public void MaxUnitBuySequence(float progress)
    {
        maxUnitUpgrade = true;
        maxUnitSeq.KillTween();
        maxUnitSeq = new Sequence().Append(Slide(currentUnitsBar, CurrentWidth(progress))).Wait(unitTargetHitSlidePause).Call(() => maxUnitUpgrade = false);
    }

    public void UpdateAffordableUnitsBarAmount(float progress)
    {
        // The bar is told at every change of the balance, and mostly the same.
        if (progress == affordable) return;
        affordable = progress;
        Slide(affordableUnitsBar, AffordableWidth(progress)).Delay(AffordableDelay);
    }

    public void ResetSlider()
    {
        maxUnitSeq.KillTween();
        Tween.Kill(currentUnitsBar);
        Tween.Kill(affordableUnitsBar);
        maxUnitUpgrade = false;
        current = 0;
        affordable = 0;
        SetWidth(currentUnitsBar, CurrentWidth(0));
        SetWidth(affordableUnitsBar, AffordableWidth(0));
    }

    static Tween Slide(RectTransform bar, float width) => bar.TweenSize(bar.SizeDelta with { X = width }, slideTimer);
    static void SetWidth(RectTransform bar, float width) => bar.SizeDelta = bar.SizeDelta with { X = width };
}
