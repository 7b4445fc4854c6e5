/*
 * Flips one flag on each button click and passes it to the debug tools, inactive ones included,
 * that were found below this component when it woke.
 */
using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

/// <summary>Shows and hides all debug tools below it at once.</summary>
[Unused]
public class CanvasDebugToggle : Component
{
    CanvasDebugTool[] _tools = [];
    [Data] Button _toggleButton;
    /// <summary>
    /// Starts false, so the first click sends true.
    /// </summary>
    bool _toggle;

    protected override void HandleWake()
    {
        _toggleButton.onClick.Add(HandleToggleButtonClick);
        _tools = InChildren<CanvasDebugTool>(inactive: true);
    }

    protected virtual void HandleToggleButtonClick()
    {
        _toggle = !_toggle;
        foreach (var tool in _tools) tool.Initialize(_toggle);
    }
}
