using Engine.Drawing;

namespace Bellhaven.EffectControlSystem;

/// <summary>Something that an element may play, and the conditions under which it does.</summary>
public class EffectElementOption<T> where T : class
{
    public T? effectElement;
    /// <summary>When all conditions of this option hold, or it has none, later options are not looked at.</summary>
    public bool allMustBeTrue = true;
    public List<ConditionItem> conditionItems = [];

    /// <summary>Takes the first option that asks for all its conditions and has them; else the one with most; else the first.</summary>
    internal static TOption? Choose<TOption, TValue>(List<TOption> options, TValue value) where TOption : EffectElementOption<T>
    {
        var type = ConditionManager.ReturnType<TValue>();
        var (best, bestScore) = (options.FirstOrDefault(), 0);
        foreach (var option in options)
        {
            var asked = option.conditionItems.FindAll(item => item.conditionType == type);
            var score = asked.Count(item => item.IsSatisfiedBy(value));
            if (option.allMustBeTrue && score == asked.Count) return option;
            if (score > bestScore) (best, bestScore) = (option, score);
        }
        return best;
    }
}

public class AudioElementOption : EffectElementOption<AudioItem>;
public class PoolableParticleElementOption : EffectElementOption<PoolableItem>;
public class CameraShakeElementOption : EffectElementOption<ShakeTrigger>;
[Unused]
public class LocalParticleElementOption : EffectElementOption<ParticleSystem>;
