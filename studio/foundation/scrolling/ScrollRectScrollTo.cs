/*
 * Works out the normalised position, from 0 to 1, at which a target inside a scroll view's content
 * is in view, and sets such a position one frame later. The static methods measure in the
 * content's own space, one axis at a time, and end in CalculateNormalisedPositionInBounds. The
 * StartDelayed methods don't calculate: they take a finished position and pass it to StartScroll
 * with a setter. A component holds one pending scroll, so a new start replaces the one before it.
 */
using System.Collections;
using System.Numerics;
using Engine.Controls;
using Engine.Core;

namespace Bellhaven;

/// <summary>Brings a part of a list into view: works out where the list must stand, and moves it there once layouts have settled.</summary>
public class ScrollRectScrollTo : Component
{
    [Data] ScrollBarSettings horizontalScrollBarSettings = new();
    [Data] ScrollBarSettings verticalScrollBarSettings = new();
    /// <summary>
    /// Stays set after the scroll has run, until the next start or stop.
    /// </summary>
    Routine? scrollToPositionCoroutine;

    /// <param name="alignment">The place of the target in the view, for each axis: 0 joins their left or lower edges, 0.5 their centres, 1 the other edges.</param>
    /// <param name="fallback">Serves when the content has no room to scroll on one of the axes.</param>
    public static Vector2 ScrollToRect(ScrollView scrollRect, RectTransform targetRectTransform, Vector2 alignment, Vector2 fallback) =>
        CalculatePositionInScrollRect(scrollRect, targetRectTransform, alignment, Vector2.Zero, out var position) ? position : fallback;

    public static float ScrollToRectHorizontal(ScrollView scrollRect, RectTransform targetRectTransform, float alignment, float fallback) =>
        CalculateHorizontalNormalisedPositionInScrollRect(scrollRect, targetRectTransform, alignment, fallback, out var position) ? position : fallback;

    public static float ScrollToRectVertical(ScrollView scrollRect, RectTransform targetRectTransform, float alignment, float fallback) =>
        CalculateVerticalNormalisedPositionInScrollRect(scrollRect, targetRectTransform, alignment, fallback, out var position) ? position : fallback;

    /// <summary>
    /// Both axes are worked out even if the first fails, so position is filled either way: with
    /// room only sideways it holds the calculated X and fallback.Y, and the result is false.
    /// ScrollToRect then drops both for its own fallback.
    /// </summary>
    public static bool CalculatePositionInScrollRect(ScrollView scrollRect, RectTransform target, Vector2 alignment, Vector2 fallback, out Vector2 position)
    {
        var hasX = CalculateHorizontalNormalisedPositionInScrollRect(scrollRect, target, alignment.X, fallback.X, out var x);
        var hasY = CalculateVerticalNormalisedPositionInScrollRect(scrollRect, target, alignment.Y, fallback.Y, out var y);
        position = new(x, y);
        return hasX && hasY;
    }

    public static bool CalculateHorizontalNormalisedPositionInScrollRect(ScrollView scrollRect, RectTransform target, float alignment, float fallback, out float position) =>
        CalculateAlong(0, scrollRect, target, alignment, fallback, out position);

    public static bool CalculateVerticalNormalisedPositionInScrollRect(ScrollView scrollRect, RectTransform target, float alignment, float fallback, out float position) =>
        CalculateAlong(1, scrollRect, target, alignment, fallback, out position);

    /// <summary>
    /// Axis 0 is X and 1 is Y, used as the index into each vector. The scroll view must have a
    /// content.
    /// </summary>
    static bool CalculateAlong(int axis, ScrollView scrollRect, RectTransform target, float alignment, float fallback, out float position)
    {
        var content = scrollRect.Content!;
        // With the content's pivot at its top, a target placed at Y -250 whose rect starts at -50
        // gets child = -250 - 50 - 0 = -300.
        var place = content.ToLocal(target.Position);
        // The target's lower or left edge, counted from the content's opposite edge, wherever the pivots stand.
        var child = new Vector2(place.X, place.Y)[axis] + target.Rect.Min[axis] - content.Rect.Max[axis];
        return CalculateNormalisedPositionInBounds(content.Size[axis], scrollRect.Viewport.Size[axis], child, target.Size[axis], alignment, fallback, out position);
    }

    /// <param name="childPosition">The child's lower edge, counted from the content's upper one.</param>
    public static bool CalculateNormalisedPositionInBounds(float contentBounds, float viewportBounds, float childPosition, float childSize,
        float childAlignment, float fallbackPosition, out float position)
    {
        position = fallbackPosition;
        // Equal sizes return the fallback too, but without a log. Leaving here keeps the division
        // below from a divisor of zero or less.
        if (contentBounds < viewportBounds) NerithLog.LogError("content < viewport");
        if (contentBounds <= viewportBounds) return false;
        // The distance of the view's lower edge from the content's, as a share of the way it can
        // travel. Content 1000, view 200 and a child at -300 with size 100 and alignment 0.5 give
        // (1000 - 300 + 50 - 100) / 800 = 0.8125. The clamp serves targets near the ends, where
        // the view can't go far enough to align them.
        position = Math.Clamp((contentBounds + childPosition + childSize * childAlignment - viewportBounds * childAlignment) / (contentBounds - viewportBounds), 0, 1);
        return true;
    }

    // The fallbacks are there for callers that pass both on; a scroll that has begun needs none.
    public void StartDelayedScrollTo(Action<float>? delayedScrollToAction, float scrollPosition, float fallbackPosition) =>
        StartScroll(delayedScrollToAction, delayedScrollToAction, nameof(delayedScrollToAction), Math.Clamp(scrollPosition, 0, 1));

    public void StartDelayedScrollTo(ScrollBar? scrollBar, float scrollPosition, float fallbackPosition) =>
        StartScroll(scrollBar, position => scrollBar!.Value = position, nameof(scrollBar), scrollPosition);

    public void StartDelayedScrollToHorizontal(ScrollView? scrollRect, float scrollPosition, float fallbackPosition) =>
        StartScroll(scrollRect, position => scrollRect!.HorizontalPosition = position, nameof(scrollRect), Math.Clamp(scrollPosition, 0, 1));

    public void StartDelayedScrollToVertical(ScrollView? scrollRect, float scrollPosition, float fallbackPosition) =>
        StartScroll(scrollRect, position => scrollRect!.VerticalPosition = position, nameof(scrollRect), Math.Clamp(scrollPosition, 0, 1));

    public void StartDelayedScrollToPosition(ScrollView? scrollRect, Vector2 scrollPosition, Vector2 fallbackPosition) =>
        StartScroll(scrollRect, position => scrollRect!.NormalisedPosition = position, nameof(scrollRect), Vector2.Clamp(scrollPosition, Vector2.Zero, Vector2.One));

    void StartScroll<T>(object? target, Action<T>? scroll, string name, T position)
    {
        // A dead target returns before the stop below, so a scroll that is already pending goes
        // on.
        if (!target.IsAlive())
        {
            NerithLog.LogError($"{name} in null. Unable to ScrollTo scrollPosition: {position}");
            return;
        }
        StopDelayedScrollTo();
        scrollToPositionCoroutine = StartRoutine(ScrollLater());

        IEnumerator ScrollLater()
        {
            // Only the setting waits for the next frame: the position was fixed at the call and
            // isn't worked out again from the settled layout.
            yield return null;
            scroll!(position);
        }
    }

    public void StopDelayedScrollTo()
    {
        scrollToPositionCoroutine?.Stop();
        scrollToPositionCoroutine = null;
    }

    public void ApplyScrollbarSettings()
    {
        horizontalScrollBarSettings.ApplyScrollbarSettings();
        verticalScrollBarSettings.ApplyScrollbarSettings();
    }
}
