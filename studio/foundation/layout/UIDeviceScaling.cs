/*
 * Insets its rectangle by the margins between the safe area and the screen's edges, converted from
 * pixels to canvas units. UpdatePadding does this on waking and again whenever OrientationChecker
 * raises its event. It needs a CanvasScaler among the parents, found once in HandleWake; without
 * one the rectangle stays as it is.
 */
using System.Text;
using Engine.Core;
using Engine.Drawing;

namespace Bellhaven;

/// <summary>Keeps its rectangle within the part of the screen that nothing hides.</summary>
[Unused]
public class UIDeviceScaling : Component
{
    /// <summary>A screen with a smaller ratio of width to height counts as a tablet.</summary>
    const float TabletRatio = 1.778f;

    [Data] bool scaleDownUIonTablet;
    CanvasScaler? canvasScaler;

    public Rect ScaledSafeSpace { get; private set; }
    public static Rect GetSafeArea() => Screen.SafeArea;

    protected override void HandleWake()
    {
        canvasScaler = InParents<CanvasScaler>();
        OrientationChecker.OnOrientationChange += OnOrientationChange;
        UpdatePadding();
    }

    protected override void HandleDestroy() => OrientationChecker.OnOrientationChange -= OnOrientationChange;

    void OnOrientationChange(DeviceOrientation orientation) => UpdatePadding();

    void UpdatePadding()
    {
        if (canvasScaler is null) return;
        // Canvas units per pixel on each axis: a canvas 1000 high on a screen of 2000 gives 0.5.
        var (safe, scale) = (GetSafeArea(), canvasScaler.RectTransform.Size / Screen.Size);
        RectTransform.OffsetMin = scale * safe.Min;
        // Zero or negative, as it is measured back from the far corner: with scale 0.5 and a safe
        // area ending at 1900 of 2000, the offset is -50.
        RectTransform.OffsetMax = scale * (safe.Max - Screen.Size);
        // Read after both offsets are set, so that it holds the new rectangle.
        ScaledSafeSpace = RectTransform.Rect;
        // The cast keeps the fraction that integer division would drop: 2048 by 1536 gives 1.333.
        // The value 0.5 lies midway between width and height.
        if (scaleDownUIonTablet && Screen.Width / (float)Screen.Height < TabletRatio) canvasScaler.MatchWidthOrHeight = 0.5f;
    }

    /// <summary>
    /// The figures after "Anchorsmin" are the rectangle's offsets in canvas units, not its anchors.
    /// </summary>
    public string GetDebugText()
    {
        var (orientation, safe, min, max) = (OrientationChecker.GetSupportedOrientation(), GetSafeArea(), RectTransform.OffsetMin, RectTransform.OffsetMax);
        return new StringBuilder()
            .Append($"Screen:\n{orientation}({OrientationChecker.IsSupportedOrientation(orientation)})\nLast Good: {OrientationChecker.Orientation}")
            .Append($"\n, Width:{Screen.Width}, Height:{Screen.Height}")
            .Append($"\n\nSafe Area Rect:\nx {safe.X}, xMin {safe.Min.X}, xMax {safe.Max.X}, width {safe.Width}\ny {safe.Y}, yMin {safe.Min.Y}, yMax {safe.Max.Y}, height {safe.Height}")
            .Append($"\n\nAnchorsmin {min.X:0.000},{min.Y:0.000} max {max.X:0.000},{max.Y:0.000}")
            .ToString();
    }
}
