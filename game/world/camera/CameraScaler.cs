using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>Lets the camera see the whole width of the world's background.</summary>
public class CameraScaler : Component
{
    /// <summary>World units.</summary>
    static readonly float backgroundSize = 5.6265f;

    protected override void HandleWake()
    {
        if (Get<Camera>() is { } camera) camera.Size = backgroundSize * Screen.Height / Screen.Width * 0.5f;
    }
}
