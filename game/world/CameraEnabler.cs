/*
 * Turns the main camera off while a panel is active, except for a transparent story sequence. Each
 * event asks PanelManager afresh and ignores the panel it was given.
 */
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

    /// <summary>
    /// The events are static and would keep calling this object without it.
    /// </summary>
    public void Deinitialise()
    {
        PanelManager.onPanelShown -= OnPanelsChanged;
        PanelManager.onPanelHidden -= OnPanelsChanged;
    }

    void OnPanelsChanged(IPanel panel) =>
        mainCamera.On = PanelManager.Instance!.GetActivePanel() is null or StorySequencePanel { IsTransparentSequence: true };
}
