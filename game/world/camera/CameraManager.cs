using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>The cameras of the world and of the interface.</summary>
public class CameraManager : Singleton<CameraManager>
{
    /// <summary>By default the camera of all canvases that name none.</summary>
    [Data] Camera? uiCamera;
    [Data] CameraPan? cameraPan;
    /// <summary>Size of the snapshot, as a share of the screen.</summary>
    [Data] float renderTextureQuality = 0.25f;
    /// <summary>The layers that the snapshot shows.</summary>
    [Data] int cameraLayerMask = ~(1 << Layers.Hidden | 1 << Layers.Story);

    CameraEnabler? _cameraEnabler;

    public Camera MainCamera { get; private set; }
    public CameraSnapshot CameraSnapshot { get; private set; }
    public CameraPan? Panner => cameraPan;

    protected override void Initialise()
    {
        base.Initialise();
        MainCamera = Camera.Main!;
        uiCamera ??= Camera.Interface;
        // Panels go to that layer to be out of sight.
        uiCamera.LayerMask &= ~(1 << Utils.Constants.UINoCaptureLayer);
        CameraSnapshot = new(MainCamera, uiCamera, renderTextureQuality, cameraLayerMask);
        _cameraEnabler = new(MainCamera);
        cameraPan?.Setup(MainCamera);
    }

    protected override void Deinitialise()
    {
        _cameraEnabler?.Deinitialise();
        _cameraEnabler = null;
        CameraSnapshot.ClearSnapshotTexture();
        base.Deinitialise();
    }
}
