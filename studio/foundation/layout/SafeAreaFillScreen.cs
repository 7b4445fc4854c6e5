/*
 * Stretches its rectangle over the one that a CanvasRectReference among its parents names. The
 * first frame finds the canvas and fills twice, one frame apart; later each safe area event from
 * SafeAreaResizer fills again, and every fill passes on to the nested components of the same
 * class.
 */
using System.Collections;
using System.Numerics;
using Engine.Core;

namespace Bellhaven;

/// <summary>Fills the whole canvas, also from within a smaller rectangle.</summary>
[Unused]
public class SafeAreaFillScreen : Component
{
    RectTransform? canvasRect;
    SafeAreaFillScreen[]? children;

    /// <summary>
    /// The event is static and would keep a destroyed component reachable, hence the removal in
    /// HandleDestroy.
    /// </summary>
    protected override void HandleWake() => SafeAreaResizer.onSafeAreaChanged += OnSafeAreaChanged;
    protected override void HandleDestroy() => SafeAreaResizer.onSafeAreaChanged -= OnSafeAreaChanged;

    protected override void HandleFirstFrame()
    {
        canvasRect = InParents<CanvasRectReference>()?.GetRect;
        if (canvasRect is null)
        {
            NerithLog.LogError("Cannot find a CanvasRectReference attached to the parent canvas, please ensure a CanvasRectReference is assigned to the parent canvas");
            return;
        }
        StartRoutine(FillTwice());
    }

    /// <summary>Layouts may still move what stands around it.</summary>
    IEnumerator FillTwice()
    {
        UpdateRect();
        yield return null;
        UpdateRect();
    }

    void OnSafeAreaChanged(Rect safeArea) => UpdateRect();

    void UpdateRect()
    {
        // The event may come before the first frame has found the canvas.
        if (canvasRect is null) return;
        (RectTransform.AnchorMin, RectTransform.AnchorMax) = (Vector2.Zero, Vector2.One);
        RectTransform.Position = canvasRect.Position;
        RectTransform.SetSize(canvasRect.Size.X, canvasRect.Size.Y);
        // Gathered once and kept, so later additions aren't seen. Leaving itself out prevents
        // endless recursion.
        children ??= [.. InChildren<SafeAreaFillScreen>(inactive: true).Where(child => child != this)];
        foreach (var child in children) child.UpdateRect();
    }
}
