using Engine.Core;

namespace Bellhaven.EffectControlSystem;

/// <summary>Lets a scene play one effect without code: when it is switched on, by an authored call, or by an event of a clip.</summary>
/// <remarks>The effect plays on the nearest controller above.</remarks>
public class EffectCue : Component
{
    public EffectItem effect = new();
    public bool playOnEnable;

    protected override void HandleEnable()
    {
        if (playOnEnable) PlayEffect();
    }

    /// <summary>The particles appear at this object.</summary>
    public void PlayEffect() => InParents<EffectController>()?.StartEffect(effect, Transform.Position, effectParent: Transform);

    public void StopEffect() => InParents<EffectController>()?.StopEffects(effect);
}
