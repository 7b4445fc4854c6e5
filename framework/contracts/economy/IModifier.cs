namespace Vantor.Framework;

/// <summary>A source of changed values: a boost, a card, a generator past its first unit target.</summary>
public interface IModifier
{
    string modifierId { get; }
    /// <summary>Whether its amounts count now.</summary>
    bool canBeApplied { get; }
    /// <summary>The level that picks the amounts.</summary>
    int modifierDataIndex { get; }
    IModifierDataCollection modifierDataCollection { get; }
}

public interface IModifierDataCollection : IStaticData
{
    IModifierData[] modifierDatas { get; }
}

/// <summary>Feeds one amount for each level into a modifier group.</summary>
public interface IModifierData
{
    bool affectAll { get; }
    string modifiableId { get; }
    string modifierGroupId { get; }
    double[] amounts { get; }
    /// <summary>The last amount also serves every index behind it.</summary>
    double GetAmount(int index);
}

public interface IModifierGroupData : IStaticData
{
    ModifierGroupOperation operation { get; }
    void Apply(double modifierAmount, ref double modifiedValue);
}

/// <summary>How the amounts of a modifier group are joined.</summary>
public enum ModifierGroupOperation
{
    ADD = 0,
    MULTIPLY = 1,
}
