using Engine.Core;
using Engine.Motion;

namespace Bellhaven;

/// <summary>Keeps the player's hands off the screen while something is on its way. Whoever showed it hides it.</summary>
public class LoadingSpinnerModal : Panel
{
    [Data] Transform loadingSpinner;
    Tween? tween;

    protected override void OnShow()
    {
        base.OnShow();
        tween ??= loadingSpinner.TweenLocalAngles(new(0, 0, 360), 1).Ease(Ease.Linear).Loops(-1).Keep();
        tween.Play();
    }

    protected override void OnHide()
    {
        tween?.Pause();
        base.OnHide();
    }

    public override void OnBackPressed() { }
}
