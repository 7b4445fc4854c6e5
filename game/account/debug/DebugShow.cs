using Engine.Core;

namespace Nerith;

/// <summary>Takes its object out of the scene unless the program was started for debugging.</summary>
public class DebugShow : Component
{
    protected override void HandleWake()
    {
        if (!Utils.ShowDebug) Destroy(Object);
    }
}
