namespace Vantor.Framework;

/// <summary>Marks a data asset whose records others may refer to by id.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class GuidReferenceableAttribute(Type referenceType) : Attribute
{
    public Type referenceType { get; } = referenceType;
}

/// <summary>Marks a field that holds the id of another record, for the tools that check content.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class GuidReferenceAttribute(Type[] types, Type[] excludes) : Attribute
{
    public GuidReferenceAttribute(params Type[] types) : this(types, []) { }

    public Type[] types { get; } = types;
    public Type[] excludes { get; } = excludes;
}

/// <summary>Marks a field that tools show but never change.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ReadOnlyAttribute : Attribute;

/// <summary>Marks a field that holds the path of an asset of one kind.</summary>
[AttributeUsage(AttributeTargets.Field)]
[Unused]
public sealed class AssetToPathAttribute(Type? type = null) : Attribute
{
    public Type type { get; } = type ?? typeof(Engine.Core.EngineObject);
}
