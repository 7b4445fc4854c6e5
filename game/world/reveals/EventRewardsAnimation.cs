using System.Collections;
using Engine.Controls;
using Engine.Core;
using Engine.Motion;

namespace Nerith;

/// <summary>Opens a panel of an event: its boxes come one by one while a row of lights goes on, then a hint if it has one.</summary>
public class EventRewardsAnimation : Component
{
    [Data] KestrixEffect? kestrixEffect, hintKestrixEffect;
    [Data] CanvasGroup[] canvasGroups = [];
    /// <summary>Real seconds for all boxes together.</summary>
    [Data] float canvasGroupsDuration = 0.1f;
    [Data] float timingAdjustment = 0.7f;

    /// <summary>On a panel that still waits to be shown, the animation begins when the panel comes.</summary>
    bool isDue;

    public void EventRewardsEffect()
    {
        StopRoutines();
        hintKestrixEffect?.HideKestrix();
        foreach (var group in canvasGroups)
        {
            Tween.Kill(group);
            group.Alpha = 0;
        }
        isDue = true;
        if (Object.ActiveInScene) StartRoutine(Reveal());
    }

    protected override void HandleEnable()
    {
        if (isDue) EventRewardsEffect();
    }

    IEnumerator Reveal()
    {
        var lights = kestrixEffect?.StartRevealKestrix();
        var step = canvasGroupsDuration / canvasGroups.Length;
        foreach (var group in canvasGroups)
        {
            group.TweenAlpha(1, step * timingAdjustment);
            yield return Wait.RealSeconds(step);
        }
        if (lights is not null) yield return lights;
        if (hintKestrixEffect?.StartRevealKestrix() is { } hint) yield return hint;
        isDue = false;
    }
}
