/*
 * Moves the scroll view that it finds on waking to a set position, once, in a routine that can
 * first wait for the end of the frame; without a scroll view it does nothing.
 */
using System.Collections;
using System.Numerics;
using Engine.Controls;
using Engine.Core;

namespace Bellhaven;

/// <summary>Sets where a list stands when it appears.</summary>
[Unused]
public class SetScrollPositionOnAwake : Component
{
    /// <summary>
    /// X 0 is the left end, Y 1 the upper one.
    /// </summary>
    [Data] Vector2 _scrollPosition = new(0, 1);
    /// <summary>Waits for layouts to settle.</summary>
    [Data] bool waitForNextFrame = true;
    ScrollView? _scrollRect;

    protected override void HandleWake()
    {
        _scrollRect = Get<ScrollView>();
        if (_scrollRect is not null) StartRoutine(Scroll());
    }

    IEnumerator Scroll()
    {
        if (waitForNextFrame) yield return Wait.EndOfFrame;
        _scrollRect!.NormalisedPosition = _scrollPosition;
    }
}
