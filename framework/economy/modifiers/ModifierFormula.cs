/*
 * Joins the formula text, the groups it names and a parser into one object that ModifierCache can
 * question and ModifierService can apply. Inject must run before that, since it fetches all three,
 * and after Cleanup the formula can't be applied.
 */
namespace Vantor.Implementation;

/// <summary>An authored text that turns a base amount and the modifier groups it names into one value.</summary>
public abstract class ModifierFormula(string instanceId, string staticDataId) : IModifierFormula
{
    IModifierFormulaData _modifierFormulaData;
    IModifierGroupData[] _affectedModifierGroups = [];
    IModifierFormulaParser _modifierFormulaParser;

    public virtual string instanceId { get; } = instanceId;
    public virtual string staticDataId { get; } = staticDataId;
    public virtual IModifierFormulaData modifierFormulaData => _modifierFormulaData;
    public virtual IModifierGroupData[] affectedModifierGroups => _affectedModifierGroups;

    public virtual void Initialize() { }

    public virtual void Inject(IResolver resolver)
    {
        _modifierFormulaParser = resolver.Resolve<IModifierFormulaParser>();
        // The data has to come first, because its text decides which groups are kept below; their
        // ids are compared with exact case.
        _modifierFormulaData = resolver.Resolve<IModifierFormulaData>(staticDataId)!;
        _affectedModifierGroups = Array.FindAll(resolver.ResolveAll<IModifierGroupData>(),
            group => _modifierFormulaData.formula.Contains(group.id, StringComparison.Ordinal));
    }

    public virtual void Cleanup(IEntityLoaderService entityLoaderService)
    {
        _modifierFormulaData = null!;
        _modifierFormulaParser = null!;
        _affectedModifierGroups = [];
    }

    public virtual double Apply(IReadOnlyList<IModifier> modifiers, double baseAmount, int additionalLevels) =>
        _modifierFormulaParser.Parse(_modifierFormulaData.formula, modifiers, _affectedModifierGroups, baseAmount, additionalLevels);

    /// <summary>
    /// One entry in a kept group is enough; whom the entry aims at is checked by
    /// ModifierCache.File.
    /// </summary>
    public virtual bool IncludeModifier(IModifier modifier) =>
        Array.Exists(modifier.modifierDataCollection.modifierDatas,
            entry => Array.Exists(_affectedModifierGroups, group => group.id == entry.modifierGroupId));

    /// <summary>
    /// A target may be an interface, and then a class that implements it passes.
    /// </summary>
    public virtual bool AffectModifiableType(Type type) =>
        Array.Exists(_modifierFormulaData.targetModifiableTypes, target => target.IsAssignableFrom(type));
}
