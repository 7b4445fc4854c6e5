using Engine.Core;

namespace AssetBundles;

/// <summary>Names assets that are to be read with its object, although none of its components needs them yet.</summary>
[Unused]
public class ForcedDependencyReferences : Component
{
    public EngineObject[] forcedDependencies = [];
}
