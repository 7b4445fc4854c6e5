using Engine.Core;

namespace Bellhaven;

/// <summary>Puts a picture of the game behind the top panel, and takes the panels below it out of the cameras' sight.</summary>
public class PanelOffsetHandler : NerithBehaviour
{
    /// <summary>Panels that go with the others although they never are on the stack.</summary>
    [Data] List<SceneObject> nonActivePanelSceneObjectsToOffset = [];
    List<IPanel> nonActivePanelsToOffset = [];

    protected override void Initialise()
    {
        nonActivePanelsToOffset = [.. nonActivePanelSceneObjectsToOffset.Select(o => o?.Get<IPanel>()).OfType<IPanel>()];
        PanelManager.onPanelShown += OnPanelShown;
        PanelManager.onPanelHidden += OnPanelHidden;
    }

    protected override void Deinitialise()
    {
        PanelManager.onPanelShown -= OnPanelShown;
        PanelManager.onPanelHidden -= OnPanelHidden;
    }

    void SetPanelOffsets(bool offsetPanels, bool applyToActivePanel)
    {
        var layer = offsetPanels ? Utils.Constants.UINoCaptureLayer : Utils.Constants.UILayer;
        var panels = PanelManager.Instance!.GetActivePanels();
        foreach (var panel in panels)
            if (panel is not StorySequencePanel && (applyToActivePanel || panel != panels[^1])) panel.SetPanelOffset(layer);
        foreach (var panel in nonActivePanelsToOffset) panel.SetPanelOffset(layer);
    }

    void PrepareActivePanelsBlackTint(IPanel panel)
    {
        PanelManager.Instance!.DisableAllPanelsBlackTints();
        SetPanelOffsets(offsetPanels: false, applyToActivePanel: true);
        panel.SetBlackTintRenderTexture(CameraManager.Instance!.CameraSnapshot.Snapshot);
        SetPanelOffsets(offsetPanels: true, applyToActivePanel: false);
        panel.EnableBlackTint(true);
    }

    void OnPanelShown(IPanel panel)
    {
        if (!panel.ContainsBlackTint) SetPanelOffsets(offsetPanels: false, applyToActivePanel: true);
        else if (CameraManager.Exists) PrepareActivePanelsBlackTint(panel);
    }

    void OnPanelHidden(IPanel panel)
    {
        SetPanelOffsets(offsetPanels: false, applyToActivePanel: true);
        if (PanelManager.Instance!.GetActivePanel() is not { } top)
        {
            if (CameraManager.Exists) CameraManager.Instance!.CameraSnapshot.ClearSnapshotTexture();
            return;
        }
        if (!top.ContainsBlackTint || !CameraManager.Exists) return;
        if (panel is StorySequencePanel)
        {
            PrepareActivePanelsBlackTint(top);
            return;
        }
        // The closing panel is still in sight, but must not be in the picture behind the next one.
        panel.SetPanelOffset(Utils.Constants.UINoCaptureLayer);
        PrepareActivePanelsBlackTint(top);
        panel.SetPanelOffset(Utils.Constants.UILayer);
    }
}
