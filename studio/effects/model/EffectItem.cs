/*
 * Holds an effect's name with its bank's and looks the effect up through EffectManager on each
 * call of Effect(); a plain string converts to an item without a bank, while an Effect keeps its
 * bank name.
 */
namespace Bellhaven.EffectControlSystem;

/// <summary>Names an effect of a bank.</summary>
public class EffectItem(string effectName, string bankName = "")
{
    public string effectName = effectName;
    public string bankName = bankName;

    public EffectItem() : this("") { }

    /// <summary>Null without a bank.</summary>
    public virtual Effect? Effect() => string.IsNullOrEmpty(bankName) ? null : EffectManager.GetEffect(bankName, effectName);

    public static implicit operator Effect?(EffectItem? item) => item?.Effect();
    public static implicit operator EffectItem(string effectName) => new(effectName);
    public static implicit operator EffectItem(Effect effect) => new(effect.effectName, effect.bankName ?? "");
}
