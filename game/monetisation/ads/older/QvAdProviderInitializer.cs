using Engine.Core;

namespace Bellhaven;

/// <summary>Starts the network of providers of the older kind.</summary>
[Unused]
public abstract class QvAdProviderInitializer : DataAsset
{
    public abstract void Initialize();
    public abstract void SetGDPR(bool isGdprConsentGiven);
    public abstract void ShowTestSuite();
}
