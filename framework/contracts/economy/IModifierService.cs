/*
 * Finds modifiers by id, by type or by what they affect, and applies them through a formula.
 */
namespace Vantor.Framework;

public interface IModifierService : IService
{
    T? GetModifier<T>(string id) where T : class, IModifier;
    T[] GetAllModifiersOfType<T>() where T : class, IModifier;
    /// <summary>Gives also those modifiers that are switched off at the moment.</summary>
    IModifier[] GetModifiersAffectingModifiable(IModifiable modifiable);
    IModifier[] GetModifiersAffectingModifiable<TFormula>(IModifiable modifiable) where TFormula : class, IModifierFormula;
    /// <summary>
    /// Overwrites value with the result, so pass a copy where the base amount is still needed.
    /// </summary>
    void ApplyModifiers<TFormula>(IModifiable modifiable, ref double value, IModifier[]? excludedModifiers = null) where TFormula : class, IModifierFormula;
}
