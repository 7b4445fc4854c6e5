namespace Bellhaven.EffectControlSystem;

/// <summary>Names an effect of a bank.</summary>
public class EffectItem
{
    public string effectName = "";
    public string bankName = "";

    /// <summary>Null without a bank.</summary>
    public virtual Effect? Effect() => bankName.Length == 0 ? null : new Effect { effectName = effectName };

    public static implicit operator Effect?(EffectItem? item) => item?.Effect();
}

public class Effect
{
    public string effectName = "";
}
