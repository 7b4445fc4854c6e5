using Engine.Core;
using Vantor.Tools;

namespace Nerith.Vantor.Tools;

/// <summary>Hides the key that opens the debug panel, for pictures, and shows it again.</summary>
public class CanvasDebugToggleDebugVisibility : CanvasDebugTool
{
    [Data] SceneObject debugButtonVisualsSceneObject;
    /// <summary>Whether the next press shows the key.</summary>
    [Data] bool toggleVisibility;

    protected override void HandleButtonClick()
    {
        debugButtonVisualsSceneObject.SetActive(toggleVisibility);
        toggleVisibility = !toggleVisibility;
    }
}
