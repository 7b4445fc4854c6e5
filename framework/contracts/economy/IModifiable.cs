namespace Vantor.Framework;

/// <summary>Something with values that modifiers change.</summary>
public interface IModifiable
{
    IModifiableData modifiableData { get; }
}

public interface IModifiableData
{
    string modifiableId { get; }
}
