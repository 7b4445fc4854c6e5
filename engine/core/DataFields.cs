namespace Engine.Core;

/// <summary>Makes a private field, or a property, data: authored, cloned and saved.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class DataAttribute : Attribute
{
}

/// <summary>Takes a public field out of the data.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotDataAttribute : Attribute
{
}

/// <summary>One field of a class that scene files, clones and records share.</summary>
public sealed class DataField
{
    public string Name => throw new NotImplementedException();
    public Type Type => throw new NotImplementedException();
    public object? Get(object owner) => throw new NotImplementedException();
    public void Set(object owner, object? value) => throw new NotImplementedException();
}

public static class DataFields
{
    /// <summary>Base class first, then in order of declaration. Compiled once a class.</summary>
    public static IReadOnlyList<DataField> Of(Type type) => throw new NotImplementedException();
}
