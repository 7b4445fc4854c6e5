namespace Nerith.iOS;

/// <summary>This platform needs none.</summary>
public class NerithNativeBindings;
