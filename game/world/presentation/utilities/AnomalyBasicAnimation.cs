using Engine.Core;
using Engine.Motion;

namespace Nerith;

/// <summary>Lets its object drift up and down for ever, by a way and at a pace of its own.</summary>
[Unused]
public class AnomalyBasicAnimation : Component
{
    /// <summary>Half the way, ending where it was authored.</summary>
    [Data] bool centreMotion;
    [Data] float maxTravelDistance = 6, minTravelDistance = 4, maxDuration = 8, minDuration = 4.5f;

    protected override void HandleFirstFrame()
    {
        Tween.Kill(Transform);
        var height = RandomSource.Range(minTravelDistance, maxTravelDistance) * (RandomSource.Range(0f, 1f) < 0.5f ? 1 : -1);
        var duration = RandomSource.Range(minDuration, maxDuration);
        if (centreMotion)
        {
            height *= 0.5f;
            Transform.Position -= new System.Numerics.Vector3(0, height, 0);
        }
        Transform.TweenBy(new(0, height, 0), duration).Loops(-1, Loop.Yoyo).Ease(Ease.InOutCubic);
    }
}
