using Engine.Core;

namespace Platform;

/// <summary>The name by which the advertising network knows this game.</summary>
public sealed class MediationSettings : DataAsset
{
    public string AndroidAppKey = "";
}
