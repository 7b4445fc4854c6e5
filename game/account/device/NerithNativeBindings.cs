namespace Nerith.iOS;

/// <summary>This platform needs no native bindings.</summary>
[Unused]
public class NerithNativeBindings;
