namespace Engine.Core;

/// <summary>Neither the game nor its content uses this type. It stays on purpose, for code and content to come or for the plain screens of <c>--reference</c>.</summary>
/// <remarks>Take the mark off when the type is taken into use: a test holds the two in step.</remarks>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct | AttributeTargets.Interface | AttributeTargets.Enum | AttributeTargets.Delegate, Inherited = false)]
public sealed class UnusedAttribute : Attribute;
