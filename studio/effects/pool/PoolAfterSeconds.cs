using Engine.Core;

namespace Bellhaven.EffectControlSystem;

/// <summary>Goes back to the pool after a time.</summary>
[Unused]
public class PoolAfterSeconds : Poolable
{
    /// <summary>Seconds of game time.</summary>
    public float time;

    float timeLeft;

    protected override void HandleEnable() => timeLeft = time;

    protected override void HandleFrame()
    {
        timeLeft -= Clock.Delta;
        if (timeLeft <= 0) Pool();
    }
}
