/*
 * Keeps a list of effects: starting adds one unless it is null or the controller is paused, and
 * stopping removes every entry with the item's name.
 */
using Engine.Core;

namespace Bellhaven.EffectControlSystem;

/// <summary>Starts and stops the effects of one object.</summary>
public class EffectController : Component
{
    public readonly List<Effect> activeEffects = [];
    public bool isPaused;

    public void StartEffect(Effect? effect)
    {
        if (effect is not null && !isPaused) activeEffects.Add(effect);
    }

    public void StopEffects(EffectItem item) => activeEffects.RemoveAll(effect => effect.effectName == item.effectName);
}
