/*
 * Wraps the load phase lists of the base startup with steps for the screen. Each override adds its
 * phases before or after the base call, and that order is the order of the list. The helpers
 * resolve a phase from the container, give it its scene object and only then add it.
 */
using Engine.Core;

namespace Vantor.Tools;

/// <summary>Covers the screen during each load, and ends it when the plain screens have built themselves.</summary>
[Unused]
public class CanvasStartup : SimpleStartup
{
    [Data] CanvasUI _canvasUI;
    [Data] CanvasLoadingView _canvasLoadingView;
    [Data] CanvasDebugToggle? _canvasDebugToggle;

    /// <summary>
    /// Forgets which event ends were told, so after a reset they can be told again.
    /// </summary>
    public override void ResetGame(bool resetUser)
    {
        base.ResetGame(resetUser);
        _canvasUI.eventEndedDialogStatus.Clear();
    }

    protected override void SetInitializationLoadPhases()
    {
        AddLoadingViewLoadPhase();
        AddToggleDebugLoadPhase(false);
        base.SetInitializationLoadPhases();
    }

    /// <summary>
    /// Adds only closing steps: the views are built after the base phases, and the debug tools come
    /// on last.
    /// </summary>
    protected override void SetLoadContentLoadPhases(string? contentId)
    {
        base.SetLoadContentLoadPhases(contentId);
        AddInitializeUILoadPhase();
        AddToggleDebugLoadPhase(true);
    }

    protected override void SetSwitchStageLoadPhases()
    {
        AddLoadingViewLoadPhase();
        AddToggleDebugLoadPhase(false);
        base.SetSwitchStageLoadPhases();
        AddInitializeUILoadPhase();
        AddToggleDebugLoadPhase(true);
    }

    /// <summary>
    /// The screens are cleaned up ahead of the base phases that clear the content. The debug tools
    /// are left off here.
    /// </summary>
    protected override void SetClearContentLoadPhases(string contentId, bool resetContentId)
    {
        AddLoadingViewLoadPhase();
        var cleanupUI = context.container.Resolve<CanvasCleanupUILoadPhase>();
        cleanupUI.Initialize(_canvasUI);
        AddLoadPhase(cleanupUI);
        AddToggleDebugLoadPhase(false);
        base.SetClearContentLoadPhases(contentId, resetContentId);
    }

    void AddLoadingViewLoadPhase()
    {
        var initializeLoadingView = context.container.Resolve<CanvasInitializeLoadingViewLoadPhase>();
        initializeLoadingView.Initialize(_canvasLoadingView);
        AddLoadPhase(initializeLoadingView);
    }

    void AddInitializeUILoadPhase()
    {
        var initializeUI = context.container.Resolve<CanvasInitializeUILoadPhase>();
        initializeUI.Initialize(_canvasUI.canvasContentView);
        AddLoadPhase(initializeUI);
    }

    /// <summary>
    /// A stage switch calls this with false and then with true; two separate instances let the list
    /// hold both values.
    /// </summary>
    void AddToggleDebugLoadPhase(bool isActive)
    {
        var toggleDebug = context.container.Resolve<CanvasToggleDebugUILoadPhase>();
        toggleDebug.Initialize(_canvasDebugToggle, isActive);
        AddLoadPhase(toggleDebug);
    }
}
