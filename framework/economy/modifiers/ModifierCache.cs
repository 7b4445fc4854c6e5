/*
 * Keeps two look-ups that mirror each other: from modifiable and formula to modifiers, and from
 * modifier and formula to modifiables. Whichever of the three comes last triggers the filing, so
 * they may be registered in any order, and registering one twice does nothing. An inner dictionary
 * has a key for a formula only when the formula accepts that modifier or that type of modifiable,
 * and File relies on this. Changes must be made on both sides, because removal follows one look-up
 * to find the lists to correct in the other.
 */
using System.Collections.ObjectModel;

namespace Vantor.Implementation;

/// <summary>Files each modifier under all it changes when one of them comes, so that asking costs two look-ups.</summary>
/// <remarks>
/// A modifier is filed for a modifiable under a formula when the formula names one of its groups, is made for that kind
/// of modifiable, and one of the modifier's entries aims at it. Whether the modifier is switched on plays no part.
/// </remarks>
public class ModifierCache : IModifierCache
{
    readonly Dictionary<IModifiable, Dictionary<IModifierFormula, FiledModifiers>> _modifierLookup = [];
    readonly Dictionary<IModifier, Dictionary<IModifierFormula, List<IModifiable>>> _modifiableLookup = [];
    readonly HashSet<IModifierFormula> _formulas = [];

    public virtual void Clear()
    {
        _modifierLookup.Clear();
        _modifiableLookup.Clear();
        _formulas.Clear();
    }

    public virtual void RegisterModifier(IModifier modifier)
    {
        if (_modifiableLookup.ContainsKey(modifier)) return;
        // Each accepting formula gets a list now, even if it stays empty, as File skips formulas
        // without a key. The formula must have been injected before, since IncludeModifier reads
        // its groups.
        _modifiableLookup[modifier] = _formulas.Where(f => f.IncludeModifier(modifier)).ToDictionary(f => f, _ => new List<IModifiable>());
        foreach (var modifiable in _modifierLookup.Keys) File(modifier, modifiable, _formulas);
    }

    public virtual void RegisterModifiable(IModifiable modifiable)
    {
        if (_modifierLookup.ContainsKey(modifiable)) return;
        var type = modifiable.GetType();
        _modifierLookup[modifiable] = _formulas.Where(f => f.AffectModifiableType(type)).ToDictionary(f => f, _ => new FiledModifiers());
        foreach (var modifier in _modifiableLookup.Keys) File(modifier, modifiable, _formulas);
    }

    public virtual void RegisterModifierFormula(IModifierFormula formula)
    {
        // The empty lists must exist on both sides before the pairs are filed, or File would skip
        // them. Leaving early for a known formula also keeps filed.Add from throwing on a
        // duplicate key.
        if (!_formulas.Add(formula)) return;
        foreach (var (modifier, filed) in _modifiableLookup)
            if (formula.IncludeModifier(modifier)) filed.Add(formula, []);
        foreach (var (modifiable, filed) in _modifierLookup)
            if (formula.AffectModifiableType(modifiable.GetType())) filed.Add(formula, []);
        foreach (var modifier in _modifiableLookup.Keys)
            foreach (var modifiable in _modifierLookup.Keys)
                File(modifier, modifiable, [formula]);
    }

    void File(IModifier modifier, IModifiable modifiable, IEnumerable<IModifierFormula> formulas)
    {
        var id = modifiable.modifiableData.modifiableId;
        // One fitting entry is enough, and the pair is filed once however many entries fit, so the
        // lists hold no duplicates.
        if (!Array.Exists(modifier.modifierDataCollection.modifierDatas, entry => entry.affectAll || entry.modifiableId == id)) return;
        foreach (var formula in formulas)
        {
            if (!_modifiableLookup[modifier].TryGetValue(formula, out var modifiables)
                || !_modifierLookup[modifiable].TryGetValue(formula, out var modifiers)) continue;
            modifiables.Add(modifiable);
            modifiers.Add(modifier);
        }
    }

    public virtual void UnregisterModifier(IModifier modifier)
    {
        // The removed entry tells which lists hold the modifier, so no others are searched. The
        // indexers below need no check, because File adds to both sides together.
        if (!_modifiableLookup.Remove(modifier, out var filed)) return;
        foreach (var (formula, modifiables) in filed)
            foreach (var modifiable in modifiables)
                _modifierLookup[modifiable][formula].Remove(modifier);
    }

    public virtual void UnregisterModifiable(IModifiable modifiable)
    {
        if (!_modifierLookup.Remove(modifiable, out var filed)) return;
        foreach (var (formula, modifiers) in filed)
            foreach (var modifier in modifiers)
                _modifiableLookup[modifier][formula].Remove(modifiable);
    }

    public virtual void UnRegisterModifierFormula(IModifierFormula formula)
    {
        // The lists of the formula go from both sides; if one side kept them, unregistering a
        // modifier or modifiable later would index a missing key.
        if (!_formulas.Remove(formula)) return;
        foreach (var filed in _modifierLookup.Values) filed.Remove(formula);
        foreach (var filed in _modifiableLookup.Values) filed.Remove(formula);
    }

    public virtual IReadOnlyCollection<IModifier> GetModifiersAffectingModifiable(IModifiable modifiable)
    {
        if (modifiable == null) throw new ArgumentException("IModifiable passed in GetModifiersAffectingModifiable is null.");
        // The set drops repeats, as one modifier can stand under several formulas. An unknown
        // modifiable gives an empty result.
        return _modifierLookup.TryGetValue(modifiable, out var filed) ? filed.Values.SelectMany(m => m).ToHashSet() : [];
    }

    public virtual IReadOnlyList<IModifier> GetModifiersAffectingModifiable(IModifiable modifiable, IModifierFormula formula)
    {
        if (modifiable == null || formula == null)
            throw new ArgumentException("IModifiable or IModifierFormula passed in GetModifiersAffectingModifiable is null.");
        // This is the live list and not a copy: it changes with later registrations, and it
        // carries the feeds that the parser keeps in it.
        return _modifierLookup.TryGetValue(modifiable, out var filed) && filed.TryGetValue(formula, out var modifiers) ? modifiers : [];
    }

    public virtual IReadOnlyCollection<IModifiable> GetModifiablesAffectedByModifier(IModifier modifier)
    {
        if (modifier == null) throw new ArgumentException("IModifier passed in GetModifiablesAffectedByModifier is null.");
        return _modifiableLookup.TryGetValue(modifier, out var filed) ? filed.Values.SelectMany(m => m).ToHashSet() : [];
    }

    public virtual IReadOnlyList<IModifiable> GetModifiablesAffectedByModifier(IModifier modifier, IModifierFormula formula)
    {
        if (modifier == null || formula == null)
            throw new ArgumentException("IModifier or IModifierFormula passed in GetModifiablesAffectedByModifier is null.");
        return _modifiableLookup.TryGetValue(modifier, out var filed) && filed.TryGetValue(formula, out var modifiables) ? modifiables : [];
    }
}

/// <summary>The modifiers of one modifiable under one formula.</summary>
public sealed class FiledModifiers : Collection<IModifier>
{
    /// <summary>The modifiers' entries for the groups of the formula: found once, as the formula is worked out all the time.</summary>
    internal (IModifier, IModifierData, ModifierGroupToken)[]? feeds;

    /// <summary>
    /// The cache alters this list through Add and Remove, which end in these two overrides. Without
    /// the reset the parser would go on using the entries of the old set of modifiers.
    /// </summary>
    protected override void InsertItem(int index, IModifier item)
    {
        base.InsertItem(index, item);
        feeds = null;
    }

    protected override void RemoveItem(int index)
    {
        base.RemoveItem(index);
        feeds = null;
    }
}
