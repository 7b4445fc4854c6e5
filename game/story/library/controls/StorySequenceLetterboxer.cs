/*
 * Works out how much of a tall screen lies outside the ideal shape and lays a bar over each end.
 * On waking it destroys its own object if no bars are needed, so callers must expect it to be
 * gone.
 */
using System.Numerics;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;

namespace StorySequence;

/// <summary>Covers the top and bottom of a screen that is taller than the sets were drawn for.</summary>
[Unused]
public class StorySequenceLetterboxer : Component
{
    const float idealAspectRatio = 0.56f;

    public float coverageMultiplier = 2;
    public Image? topBar, bottomBar;

    public bool LetterboxingRequired => BarHeight(ScreenSize.GetScreenSize()) > 0;
    public bool Valid => topBar != null && bottomBar != null;

    /// <summary>
    /// A screen of 56 by 120 has an ideal height of 56 / 0.56 = 100, so each bar covers 10. A wider
    /// shape such as 56 by 80 gives -10, which means no bars.
    /// </summary>
    public static float BarHeight(Vector2 screen) => (screen.Y - screen.X / idealAspectRatio) / 2;

    protected override void HandleWake()
    {
        if (!LetterboxingRequired) Destroy(Object);
    }

    public void MoveIn()
    {
        if (!LetterboxingRequired) return;
        if (!Valid)
        {
            Logs.Log(LogSeverity.Log, "Letterboxer attempting to move in with missing components");
            return;
        }
        var height = BarHeight(ScreenSize.GetScreenSize());
        Place(topBar!.RectTransform, -height);
        Place(bottomBar!.RectTransform, height);

        void Place(RectTransform bar, float y)
        {
            bar.AnchoredPosition = bar.AnchoredPosition with { Y = y };
            // A height of 10 and a multiplier of 2 make the bar 20 high.
            bar.SizeDelta = bar.SizeDelta with { Y = height * coverageMultiplier };
        }
    }
}

[Unused]
public static class ScreenSize
{
    public static Vector2 GetScreenSize() => Screen.Size;
}
