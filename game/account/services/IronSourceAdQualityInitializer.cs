// Early form.
using Engine.Core;

namespace Nerith;

/// <summary>
/// Does nothing on waking but pass its object to Scenes.Keep.
/// </summary>
public class IronSourceAdQualityInitializer : Component
{
    protected override void HandleWake() => Scenes.Keep(Object);
}
