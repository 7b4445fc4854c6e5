/*
 * Runs the tweens and effects of one job row. ActiveGoalView calls UpdateProgressSilder when the
 * fill changes, DoGoalCompleteFadeAttractor with each state update, and ShowNewGoalHighlight when
 * the row gets a new job. The pulse container's active state serves as the mark that the
 * completion effect has been started. ShowNewGoalHighlight clears that mark and stops what the
 * last job left running.
 */
using System.Numerics;
using Bellhaven.EffectControlSystem;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace Nerith;

/// <summary>How a job moves: its bar fills, it turns honey when it is done, and a new one flashes.</summary>
public class GoalItemVisualEffects : Component
{
    const string uiRecolourGroupId = "Kestrix#4_Recolour", revalAnimationStateName = "Button Reveal";
    const float highlightDuration = 1, fadeOutToValue = 0, fadeOutDuration = 0.3f;
    const float fillEffectDuration = 0.3f, fadeToWhiteDuration = 0.44f, fadeToWhiteDelay = 0.33f;
    const float idleScale = 0.9f, idleDuration = 0.6f;
    const int highlightVibrato = 5;

    public Vector3 highlightPunchTarget = new(0.2f);
    public Colour hightlightColour = Colour.White;

    [Data] protected Slider _progressSlider;
    [Data] protected SceneObject _collectView, _collectPulseAnimationContainer;
    [Data] protected Image _newGoalHighlight, _progressBarGlow, _progressBarFill;
    [Data] protected ParticleSystem _progressParticleSystem;
    [Data] protected Transform _collectText, _rewardIcon;
    [Data] protected Animator buttonAnimator;
    [Data] protected EffectItem? readyEffect;

    /// <summary>
    /// Kept so that a later call can stop a tween that is still running. The idle tweens are not
    /// held here and are stopped through their targets.
    /// </summary>
    Tween? fill, completion, highlight;

    public void UpdateProgressSilder(float barProgress)
    {
        // Particles play just when the bar grows. After the first call, a small step such as 0.50
        // to 0.51 runs linearly, while 0.50 to 0.60, or a drop to 0, gets the cubic ease.
        var moves = barProgress > _progressSlider.Value;
        fill.KillTween();
        // A job that progresses in every frame would never get past the slow beginning.
        var ease = fill is not null && moves && barProgress - _progressSlider.Value < 0.02f ? Ease.Linear : Ease.InOutCubic;
        fill = new Sequence().Append(_progressSlider.TweenValue(barProgress, fillEffectDuration).Ease(ease))
            .Join(_progressBarGlow.TweenAlpha(barProgress, fillEffectDuration));
        if (moves && !_progressParticleSystem.IsPlaying) _progressParticleSystem.PlayUI();
    }

    public void DoGoalCompleteFadeAttractor(bool canClaim)
    {
        // State updates repeat while a job waits to be claimed, and without the second check each
        // would restart the effect. A false canClaim undoes nothing here.
        if (!canClaim || _collectPulseAnimationContainer.Active) return;
        _collectPulseAnimationContainer.SetActive(true);
        DoCompleteEffect();
    }

    public void DoCompleteEffect()
    {
        _collectView.SetActive(true);
        if (buttonAnimator.IsActive) buttonAnimator.Play(revalAnimationStateName);
        if (Object.ActiveInScene) PanelManager.Instance?.StartEffect(readyEffect);
        // The bar waits 0.33 s and turns white over 0.44 s, so the recolour follows after about
        // 0.77 s.
        completion = new Sequence().Append(_progressBarFill.TweenColour(Colour.White, fadeToWhiteDuration).Delay(fadeToWhiteDelay))
            .OnComplete(ResetGoalFillParametersAfterCollectButtonIsShown);
        IdleTweenAnimation();
    }

    public void ResetGoalFillParametersAfterCollectButtonIsShown()
    {
        if (UIColourController.Instance?.CurrentRecolourData?.Find(uiRecolourGroupId) is not { } colour) return;
        _progressBarFill.Colour = colour;
        // The glow's alpha stands for the fill, so it is carried over and just the hue changes.
        _progressBarGlow.Colour = colour.WithAlpha(_progressBarGlow.Alpha);
    }

    public void ShowNewGoalHighlight(Transform target)
    {
        // The old completion has to be stopped before the colours are reset, or it would go on
        // turning the new job's bar white.
        completion.KillTween();
        ResetGoalFillParametersAfterCollectButtonIsShown();
        StopIdling();
        _collectPulseAnimationContainer.SetActive(false);
        _collectView.SetActive(false);

        highlight.KillTween();
        // A punch that was cut short leaves the target at some scale in between, and the next one
        // has to start from 1.
        target.LocalScale = Vector3.One;
        // The last fade left the alpha at 0, so the full colour is set again. The punch takes 1 s
        // and the fade 0.3 s, then the highlight is switched off.
        _newGoalHighlight.Colour = hightlightColour;
        _newGoalHighlight.Object.SetActive(true);
        highlight = new Sequence().Append(target.PunchScale(highlightPunchTarget, highlightDuration, highlightVibrato))
            .Append(_newGoalHighlight.TweenAlpha(fadeOutToValue, fadeOutDuration)).OnComplete(() => _newGoalHighlight.Object.SetActive(false));
    }

    public void IdleTweenAnimation()
    {
        // The loops below have no end, so old ones must go first or they would pile up on the same
        // parts. Starting from scale 1, each part then swings between 1 and 0.9.
        StopIdling();
        foreach (var part in new[] { _collectText, _rewardIcon }) part.TweenScale(idleScale, idleDuration).Ease(Ease.InOutSine).Loops(-1, Loop.Yoyo);
    }

    void StopIdling()
    {
        foreach (var part in new[] { _collectText, _rewardIcon })
        {
            Tween.Kill(part);
            part.LocalScale = Vector3.One;
        }
    }
}
