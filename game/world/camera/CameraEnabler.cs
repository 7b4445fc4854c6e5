using System.Collections;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>Spares the world's picture while panels cover it.</summary>
public class CameraEnabler
{
    /// <summary>Real seconds after which late art of a panel is no longer waited for.</summary>
    const double Patience = 0.5;

    readonly Camera mainCamera;
    Routine? leaving;

    public CameraEnabler(Camera mainCamera)
    {
        this.mainCamera = mainCamera;
        PanelManager.onPanelShown += OnPanelsChanged;
        PanelManager.onPanelHidden += OnPanelsChanged;
    }

    public void Deinitialise()
    {
        PanelManager.onPanelShown -= OnPanelsChanged;
        PanelManager.onPanelHidden -= OnPanelsChanged;
    }

    void OnPanelsChanged(IPanel panel)
    {
        // A modal panel without a picture behind it lets the player see what lies below, unless it is a scene with a set of its own.
        var top = PanelManager.Instance!.GetActivePanels().FindLast(static p =>
            p.ShowType != PanelShowType.Modal || p.ContainsBlackTint || p is StorySequencePanel { IsTransparentSequence: false });
        leaving?.Stop();
        if (top is null or StorySequencePanel { IsTransparentSequence: true }) mainCamera.On = true;
        // Such a panel brings a picture of the world along, and to draw both would make its first frames long.
        else if (top.ContainsBlackTint) mainCamera.On = false;
        else if (mainCamera.On) leaving = mainCamera.StartRoutine(LeaveOnceCovered());
    }

    /// <summary>A panel's backdrop may come some pictures later than the panel: without the world behind it the screen would flash black.</summary>
    IEnumerator LeaveOnceCovered()
    {
        Camera.ExpectNews();
        for (var latest = Clock.RealNow + Patience; !Camera.IsWhole && Clock.RealNow < latest;) yield return null;
        mainCamera.On = false;
    }
}
