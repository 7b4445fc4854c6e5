using Engine.Drawing;

namespace Nerith;

/// <summary>Spares the world's picture while panels cover it.</summary>
public class CameraEnabler
{
    readonly Camera mainCamera;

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
        mainCamera.On = top is null or StorySequencePanel { IsTransparentSequence: true };
    }
}
