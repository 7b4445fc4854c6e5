namespace Nerith.iOS;

/// <summary>This platform needs none.</summary>
[Unused]
public class NerithNativeBindings;
