using Engine.Core;

namespace Bellhaven.EffectControlSystem;

/// <summary>An effect that a scene has in a form of its own.</summary>
public class CustomEffectItem : EffectItem
{
    /// <summary>The name for which the custom effect was last taken.</summary>
    [NotData] public string loadedEffectName = "";
    public Effect? customEffect;

    public override Effect? Effect()
    {
        loadedEffectName = effectName;
        return customEffect;
    }

    public void SetCustomEffect(Effect? newEffect)
    {
        if (newEffect is not null)
        {
            customEffect = newEffect;
            loadedEffectName = effectName;
        }
    }
}
