/*
 * Turns the screen's safe area into anchors on waking, then polls for a different area while
 * enabled. Each update stores the area for the next comparison, moves the anchors and only then
 * raises the static event, so listeners find the rectangle in place.
 */
using System.Collections;
using Engine.Core;
using Engine.Drawing;

namespace Bellhaven;

/// <summary>Anchors its rectangle to the part of the screen that nothing hides.</summary>
public class SafeAreaResizer : Component
{
    /// <summary>Seconds of game time.</summary>
    const float CheckDelay = 0.25f;

    Rect safeArea;
    Routine? updateRoutine;

    public static event Action<Rect>? onSafeAreaChanged;

    protected override void HandleWake() => UpdateSafeArea(Screen.SafeArea);

    void UpdateSafeArea(Rect area)
    {
        safeArea = area;
        // Anchors are shares of the screen: an area from y 100 to 1900 on a height of 2000 gives
        // 0.05 and 0.95.
        RectTransform.AnchorMin = area.Min / Screen.Size;
        RectTransform.AnchorMax = area.Max / Screen.Size;
        onSafeAreaChanged?.Invoke(area);
    }

    protected override void HandleEnable()
    {
        // Keeps two watches from running side by side.
        updateRoutine?.Stop();
        updateRoutine = StartRoutine(Watch());
    }

    protected override void HandleDisable() => updateRoutine?.Stop();

    IEnumerator Watch()
    {
        while (true)
        {
            yield return Wait.Seconds(CheckDelay);
            if (Screen.SafeArea != safeArea) UpdateSafeArea(Screen.SafeArea);
        }
    }

    [BeforeFirstScene(0)]
    static void Reset() => onSafeAreaChanged = null;
}
