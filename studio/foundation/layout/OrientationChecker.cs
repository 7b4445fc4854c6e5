/*
 * Keeps the last orientation and screen size in static fields and tells listeners when they are
 * updated. CheckForChange compares the screen with these fields at a fixed interval and calls
 * UpdateOrientation, which stores the new values and raises the event. Only Portrait is supported,
 * so Orientation is either that or, until the first update, Unknown.
 */
using System.Collections;
using Engine.Core;
using Engine.Drawing;

namespace Bellhaven;

public enum DeviceOrientation { Unknown, Portrait, PortraitUpsideDown, LandscapeLeft, LandscapeRight, FaceUp, FaceDown }

/// <summary>Tells when the screen is turned or changes its size.</summary>
/// <remarks>Ours does neither, so nothing runs <see cref="CheckForChange"/>.</remarks>
public static class OrientationChecker
{
    /// <summary>Real seconds.</summary>
    const float CheckDelay = 0.1f;

    static int screenWidth, screenHeight;
    static bool isAlive = true;

    public static event Action<DeviceOrientation>? OnOrientationChange;
    public static DeviceOrientation Orientation { get; private set; }

    public static void Initialize() { }

    public static bool IsSupportedOrientation(DeviceOrientation o) => o == DeviceOrientation.Portrait;
    public static DeviceOrientation GetSupportedOrientation() => DeviceOrientation.Portrait;

    /// <summary>
    /// "&amp;&amp;" binds before "||": an unsupported orientation is no change by itself, but a new
    /// width or height is one in any case.
    /// </summary>
    public static bool OrientationOrResolutionHasChanged(DeviceOrientation o) =>
        IsSupportedOrientation(o) && o != Orientation || screenWidth != Screen.Width || screenHeight != Screen.Height;

    public static void UpdateOrientation(DeviceOrientation o)
    {
        // LandscapeLeft, for example, is stored and announced as Portrait.
        Orientation = IsSupportedOrientation(o) ? o : GetSupportedOrientation();
        (screenWidth, screenHeight) = (Screen.Width, Screen.Height);
        // Raised after the fields are set, so handlers read the new state, and also when nothing
        // differs from before.
        OnOrientationChange?.Invoke(Orientation);
    }

    public static IEnumerator CheckForChange()
    {
        while (isAlive)
        {
            if (OrientationOrResolutionHasChanged(GetSupportedOrientation())) UpdateOrientation(GetSupportedOrientation());
            yield return Wait.RealSeconds(CheckDelay);
        }
    }

    [BeforeFirstScene(0)]
    static void Reset()
    {
        OnOrientationChange = null;
        // Unknown differs from Portrait, so the first check after a reset reports a change.
        Orientation = DeviceOrientation.Unknown;
        screenWidth = 0;
        screenHeight = 0;
        isAlive = true;
    }
}
