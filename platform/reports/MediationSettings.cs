using Engine.Core;

namespace Platform;

/// <summary>What the advertising network calls this game.</summary>
public sealed class MediationSettings : DataAsset
{
    public string AndroidAppKey = "";
}
