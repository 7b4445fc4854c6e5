using Engine.Core;
using Vantor.Tools;

namespace Nerith;

/// <summary>The developers' panel. Its tools stand on its pages, and are injected each by itself.</summary>
public class DebugPanel : Panel, IInjectable
{
    [Data] DebugPanelTabManager tabManager;
    [Data] DebugLogConsole console;

    /// <summary>Null unless the program was started for debugging.</summary>
    public static DebugPanel? Current => Utils.ShowDebug ? PanelManager.Instance?.GetPanel<DebugPanel>() : null;

    public void Inject(IResolver resolver) { }

    protected override void OnShow()
    {
        base.OnShow();
        foreach (var tool in InChildren<CanvasDebugTool>(inactive: true)) tool.Initialize(active: true);
    }

    public void Toggle()
    {
        if (IsActiveAndPresented) Close();
        else Show();
    }

    public void ShowLog()
    {
        Show();
        tabManager.SelectTab(console.Object);
    }
}
