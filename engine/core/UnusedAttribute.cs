namespace Engine.Core;

/// <summary>Neither the program nor its content uses this type. It stays on purpose, for code and content to come.</summary>
/// <remarks>Whoever takes it into use takes the mark off: a test holds the two in step.</remarks>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct | AttributeTargets.Interface | AttributeTargets.Enum, Inherited = false)]
public sealed class UnusedAttribute : Attribute;
