using Engine.Controls;
using Engine.Core;

namespace Bellhaven;

/// <summary>Rolls a list slowly to its end, until the player takes hold of it.</summary>
[Unused]
public class ScrollViewAutoScroll : Component, IBeginDrag, IEndDrag
{
    [Data] ScrollView scrollRect;
    /// <summary>Shares of the way in a second of game time.</summary>
    [Data] float scrollSpeed;
    /// <summary>Seconds of game time.</summary>
    [Data] float initialDelayBeforeAutoScroll, postDragDelayBeforeAutoScroll;
    bool canAutoScroll;
    float autoScrollingBeginTimer;

    protected override void HandleEnable()
    {
        canAutoScroll = true;
        scrollRect.VerticalPosition = 1;
        BeginAutoScrollTimer(initialDelayBeforeAutoScroll);
    }

    public void BeginAutoScrollTimer(float timerDelay) => autoScrollingBeginTimer = timerDelay;

    protected override void HandleFrame()
    {
        if (!canAutoScroll) return;
        if (autoScrollingBeginTimer > 0) autoScrollingBeginTimer -= Clock.Delta;
        else if (scrollRect.VerticalPosition > 0) scrollRect.VerticalPosition = Math.Max(0, scrollRect.VerticalPosition - scrollSpeed * Clock.Delta);
    }

    public void OnBeginDrag(PointerEvent e) => canAutoScroll = false;

    public void OnEndDrag(PointerEvent e)
    {
        canAutoScroll = true;
        BeginAutoScrollTimer(postDragDelayBeforeAutoScroll);
    }

    protected override void HandleFocus(bool focused) => canAutoScroll = focused;
}
