/*
 * Combines the pointer events sent to this object with the raw touches and mouse state, and offers
 * the result as one list per frame. The pointer events only mark a slot as pressed here and note
 * its dragging; HandleFrame then reads positions and phases, and rebuilds the list from slots that
 * are both present and pressed. TouchCount and GetTouch read that list until the next rebuild.
 */
using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>The touches that began on the world itself, and not on a control in front of it.</summary>
/// <remarks>It runs before the <see cref="CameraPan"/>, which must see the touches of this frame.</remarks>
[Order(-10)]
public class InputHandler : Singleton<InputHandler>, IPotentialDrag, IBeginDrag, IDrag, IEndDrag
{
    const int maxTouchCount = 10, touchEventCount = 11, leftClickIndex = 10;

    readonly bool[] touchExists = new bool[touchEventCount];
    /// <summary>The slot's press began on this object and has not ended.</summary>
    readonly bool[] touching = new bool[touchEventCount];
    readonly TouchEvent[] touchEvents = [.. Enumerable.Range(0, touchEventCount).Select(_ => new TouchEvent())];
    readonly TouchEvent[] filteredTouchEvents = new TouchEvent[touchEventCount];
    int filteredTouchCount;

    public int TouchCount => filteredTouchCount;

    /// <summary>
    /// The slice ends at the count, so an index past it throws instead of giving an entry left from
    /// an earlier frame.
    /// </summary>
    public TouchEvent GetTouch(int index) => filteredTouchEvents.AsSpan(0, filteredTouchCount)[index];

    public void OnPotentialDrag(PointerEvent e) => Track(e, begins: true);
    public void OnBeginDrag(PointerEvent e) => Track(e);
    public void OnDrag(PointerEvent e) => Track(e);
    public void OnEndDrag(PointerEvent e) => Track(e);

    void Track(PointerEvent e, bool begins = false)
    {
        if (e.Button != PointerButton.Left || e.Id >= maxTouchCount) return;
        var slot = e.Id < 0 ? leftClickIndex : e.Id;
        // Only a press sets the mark: a drag that reaches a slot without one leaves it unmarked.
        touching[slot] |= begins;
        touchEvents[slot].Dragging = e.Dragging;
    }

    protected override void HandleFrame()
    {
        Array.Clear(touchExists, 0, maxTouchCount);
        for (var i = 0; i < Input.Touches.Count; i++)
        {
            var slot = Math.Max(0, Input.Touches[i].Id);
            if (slot >= maxTouchCount) continue;
            touchEvents[slot].SetToTouch(Input.Touches[i]);
            touchExists[slot] = true;
        }
        if (touching[leftClickIndex])
        {
            touchEvents[leftClickIndex].SetToMouseButton(0);
            touchExists[leftClickIndex] |= touchEvents[leftClickIndex].Valid;
        }

        filteredTouchCount = 0;
        for (var slot = 0; slot < touchEventCount; slot++)
        {
            // The entry is added before the mark is cleared, so a finger that lifts is seen once
            // more, in its Ended phase.
            if (touchExists[slot] && touching[slot]) filteredTouchEvents[filteredTouchCount++] = touchEvents[slot];
            if (!touchExists[slot] || !touchEvents[slot].Touching) touching[slot] = false;
        }
    }
}
