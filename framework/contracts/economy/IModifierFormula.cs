namespace Vantor.Framework;

public interface IModifierFormula : IEntity, IInjectable
{
    double Apply(IReadOnlyList<IModifier> modifiers, double baseAmount, int additionalLevels);
    /// <summary>Whether the modifier feeds a group that the formula names.</summary>
    bool IncludeModifier(IModifier modifier);
    bool AffectModifiableType(Type type);
}

public interface IModifierFormulaData : IEntityData
{
    Type[] targetModifiableTypes { get; }
    string formula { get; }
}

public interface IModifierFormulaParser : IInjectable
{
    /// <summary>0 for a formula that can't be read; the reason is logged.</summary>
    double Parse(string formula, IReadOnlyList<IModifier> modifiers, IModifierGroupData[] modifierGroupDatas, double baseAmount, int additionalLevels);
}
