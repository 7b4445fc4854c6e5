namespace Engine.Core;

/// <summary>A file of several assets, each of which can be named: "world/lift#rise".</summary>
public abstract class AssetSet : Asset
{
    internal abstract Asset? Member(string name);
}
