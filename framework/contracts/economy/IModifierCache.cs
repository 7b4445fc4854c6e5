namespace Vantor.Framework;

/// <summary>Knows which modifiers change what, through which formula.</summary>
public interface IModifierCache
{
    void Clear();
    void RegisterModifier(IModifier modifier);
    void UnregisterModifier(IModifier modifier);
    void RegisterModifiable(IModifiable modifiable);
    void UnregisterModifiable(IModifiable modifiable);
    void RegisterModifierFormula(IModifierFormula formula);
    void UnRegisterModifierFormula(IModifierFormula formula);
    IReadOnlyCollection<IModifier> GetModifiersAffectingModifiable(IModifiable modifiable);
    /// <summary>The filed list itself: copy it before the cache may change.</summary>
    IReadOnlyList<IModifier> GetModifiersAffectingModifiable(IModifiable modifiable, IModifierFormula formula);
    IReadOnlyCollection<IModifiable> GetModifiablesAffectedByModifier(IModifier modifier);
    IReadOnlyList<IModifiable> GetModifiablesAffectedByModifier(IModifier modifier, IModifierFormula formula);
}
