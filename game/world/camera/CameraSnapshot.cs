using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>A picture of world and interface, kept until it is cleared.</summary>
public class CameraSnapshot(Camera mainCamera, Camera uiCamera, float renderTextureQuality, int cameraLayerMask)
{
    RenderTexture? snapshotTexture;
    int lastFrameCaptured = -1;

    public RenderTexture Snapshot
    {
        get
        {
            if (snapshotTexture != null) return snapshotTexture;
            snapshotTexture = new(Scaled(mainCamera.PixelWidth), Scaled(mainCamera.PixelHeight));
            lastFrameCaptured = -1;
            TakeSnapshot();
            return snapshotTexture;
        }
    }

    /// <summary>Whether the top panel lies on a screen that fills the picture. To draw the world behind that would take longer than all the rest.</summary>
    static bool IsWorldHidden =>
        PanelManager.Instance?.GetActivePanels() is [.., { ShowType: PanelShowType.Normal, ContainsBlackTint: false }, { ShowType: PanelShowType.Modal }];

    int Scaled(int pixels) => (int)MathF.Round(pixels * renderTextureQuality);

    /// <summary>Takes the picture anew, at most once a frame.</summary>
    public void TakeSnapshot()
    {
        if (lastFrameCaptured == Clock.Frame) return;
        lastFrameCaptured = Clock.Frame;
        // The world is still in sight while the screen waits for its art.
        if (!Camera.IsWhole || !IsWorldHidden) CaptureMainCamera();
        CaptureUICamera();
    }

    public void CaptureMainCamera()
    {
        var on = mainCamera.On;
        mainCamera.On = true;
        CaptureCamera(mainCamera);
        mainCamera.On = on;
    }

    public void CaptureUICamera() => CaptureCamera(uiCamera);

    public void CaptureCamera(Camera camera)
    {
        var (mask, target) = (camera.LayerMask, camera.Target);
        camera.LayerMask = cameraLayerMask;
        camera.Target = snapshotTexture;
        camera.Render();
        camera.LayerMask = mask;
        camera.Target = target;
    }

    public void ClearSnapshotTexture()
    {
        snapshotTexture?.Release();
        snapshotTexture = null;
    }
}
