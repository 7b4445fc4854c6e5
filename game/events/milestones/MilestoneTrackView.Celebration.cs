using System.Collections;
using System.Numerics;
using Bellhaven.EffectControlSystem;
using Engine.Controls;
using Engine.Core;
using Engine.Motion;
using Vantor.Implementation;

namespace Nerith;

// Celebrates pennants as they are won. Several that came at once, as after a night away, share one celebration, and a click ends it.
partial class MilestoneTrackView
{
    const float fadeAlpha = 0.35f, fadeDuration = 0.5f, fadeReturnDuration = 0.25f, lockFadeDuration = 0.66f, lightRaysFadeDuration = 0.3f;
    const float punchScaleAmount = 0.3f, punchScaleDuration = 0.66f, fillAnimDuration = 0.3f, effectInterval = 0.65f, shorteffectInterval = 0.33f;
    const int punchScaleVibrato = 2;

    /// <summary>Holds the track meanwhile, in front of <see cref="fadeImage"/>.</summary>
    [Data] SceneObject targetTransform;
    [Data] Transform rewardTransform;
    /// <summary>Switched on for each celebration.</summary>
    [Data] SceneObject milestoneVFX;
    [Data] LocalisedText wonText;
    [Data] Image fadeImage, lockImage, lightRays;
    [Data] EffectItem milestoneSound = new();
    /// <summary>Fills the screen. It answers once the celebration can be seen, as the last click may have been meant for a room.</summary>
    [Data] Button skipButton;

    readonly Queue<IMilestone> queuedVFXMilestones = [];
    SceneObject originalParent;
    Sequence? celebration;
    int celebrating;

    bool milestoneHit => queuedVFXMilestones.Count > 0;
    bool isCelebrating => celebration is not null;

    public bool WillCelebrate(IMilestone milestone) => queuedVFXMilestones.Contains(milestone);

    void OnMilestoneClaimable(MilestoneClaimableAction action)
    {
        queuedVFXMilestones.Enqueue(action.milestone);
        if (queuedVFXMilestones.Count == 1) StartRoutine(Celebrate());
    }

    IEnumerator Celebrate()
    {
        while (milestoneHit)
        {
            // The content goes on to the next pennant only after its listeners.
            do yield return null;
            while (!NerithCanvasUI.IsInSight || !FreeMoment.IsPlayerFree);
            yield return InitiateVFX();
            CompleteVFX();
        }
    }

    Sequence InitiateVFX()
    {
        SetMilestoneProgress(animate: false);
        celebrating = queuedVFXMilestones.Count;
        celebrated += celebrating;
        wonText.Term = celebrating > 1 ? "UI/MilestoneTrack/WonSeveral" : "UI/MilestoneTrack/Won";
        OnRefreshColourData();
        Object.SetParent(targetTransform);
        milestoneVFX.SetActive(true);
        PanelManager.Instance!.StartEffect(milestoneSound);
        Tween.Kill(fadeImage);
        fadeImage.On = fadeImage.TakesInput = lightRays.On = true;

        return celebration = new Sequence()
            .Append(fadeImage.TweenAlpha(fadeAlpha, fadeDuration))
            .Call(() => skipButton.CanInteract = true)
            .Append(lockImage.TweenAlpha(0, lockFadeDuration))
            .Append(Punch()).Join(lightRays.TweenAlpha(1, lightRaysFadeDuration))
            .Wait(effectInterval)
            .Call(SetRewardIcon)
            .Append(Punch()).Join(lockImage.TweenAlpha(1, lightRaysFadeDuration)).Join(lightRays.TweenAlpha(0, lightRaysFadeDuration))
            .Call(() => SetMilestoneProgress(animate: true))
            .Wait(shorteffectInterval);

        Tween Punch() => rewardTransform.PunchScale(new Vector3(punchScaleAmount), punchScaleDuration, punchScaleVibrato);
    }

    void CompleteVFX()
    {
        IMilestone[] shown = [.. queuedVFXMilestones.Take(celebrating)];
        foreach (var _ in shown) queuedVFXMilestones.Dequeue();
        LeaveStage();
        ShowWhetherComplete();
        Announce(shown);
    }

    void Announce(IMilestone[] celebrated)
    {
        foreach (var milestone in celebrated)
        {
            var done = _actionService.Get<MilestoneClaimableVFXCompleteAction>();
            done.milestone = milestone;
            _actionService.Dispatch(done);
        }
    }

    /// <summary>The way home cuts off what is still to be celebrated. What was to come of it is told all the same.</summary>
    void OnEventEnded(EventEndedStateAction action) => Announce([.. queuedVFXMilestones]);

    void StopCelebrating()
    {
        StopRoutines();
        queuedVFXMilestones.Clear();
        celebration?.Complete(callbacks: false);
        if (fadeImage.On) LeaveStage();
    }

    void LeaveStage()
    {
        celebration = null;
        skipButton.CanInteract = false;
        Object.SetParent(originalParent);
        milestoneVFX.SetActive(false);
        rewardTransform.LocalScale = Vector3.One;
        lightRays.On = false;
        // No click slips through between two pennants.
        if (milestoneHit) return;
        fadeImage.TakesInput = false;
        fadeImage.TweenAlpha(0, fadeReturnDuration).OnComplete(() => fadeImage.On = false);
    }
}
