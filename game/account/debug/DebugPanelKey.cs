using Engine.Core;

namespace Nerith;

/// <summary>Opens and closes the debug panel with F12.</summary>
public class DebugPanelKey : Component
{
    protected override void HandleFrame()
    {
        if (Input.DebugPressed) DebugPanel.Current?.Toggle();
    }
}
