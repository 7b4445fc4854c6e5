using Engine.Controls;
using Engine.Core;
using Engine.Motion;

namespace Nerith;

/// <summary>Stands for one job of the chapter.</summary>
public class EpisodeMarker : Component
{
    const float wellingScale = 1.9f, wellingDuration = 0.35f, settlingDuration = 0.5f;

    [Data] SceneObject incompleteIcon, incompleteCustsceneIcon, completeIcon, tick;
    /// <summary>Shines out while the marker fills.</summary>
    [Data] Image glow;

    public bool HasTick { set => tick.SetActive(value); }

    public void SetStatus(bool complete, bool hasCutscene)
    {
        incompleteIcon.SetActive(!complete);
        completeIcon.SetActive(complete);
        incompleteCustsceneIcon.SetActive(hasCutscene);
    }

    /// <summary>Lets the sign of a job that has just been done well up.</summary>
    public void Fill()
    {
        var sign = completeIcon.Transform;
        Tween.Complete(sign);
        Tween.Complete(glow);
        sign.LocalScale = default;
        glow.Object.SetActive(true);
        glow.Alpha = 1;
        new Sequence().Append(sign.TweenScale(wellingScale, wellingDuration)).Append(sign.TweenScale(1, settlingDuration).Ease(Ease.OutBack)).Target(sign).RealTime();
        glow.TweenAlpha(0, wellingDuration + settlingDuration).OnComplete(() => glow.Object.SetActive(false)).RealTime();
    }
}
