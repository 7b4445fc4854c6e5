using System.Numerics;
using Engine.Core;

namespace Engine.Controls;

/// <summary>Turns the state of the mouse into events for what lies under it.</summary>
public static class Pointer
{
    /// <summary>Pixels from the press at which a drag begins.</summary>
    public static int DragThreshold { get; set; } = 10;

    /// <summary>Whether a control is answering to a click just now.</summary>
    public static bool IsClicking { get; private set; }

    static readonly PointerEvent mouse = new();
    static readonly List<PointerHit> hits = [];
    // The objects under the pointer, from the foremost one up to its root, and those of the time before.
    static List<SceneObject> over = [], before = [];
    static SceneObject? pressed, clicked, dragged;
    static bool held;

    /// <summary>Gives an event to the nearest handler at or above an object; false when there is none.</summary>
    public static bool HandUp<T>(SceneObject? target, PointerEvent e) where T : class, IPointerHandler<T> =>
        Send<T>(HandlerAt<T>(target), e);

    /// <summary>The nearest object, at or above the given one, that takes this event.</summary>
    public static SceneObject? HandlerAt<T>(SceneObject? target) where T : class, IPointerHandler<T>
    {
        for (; target != null; target = target.Parent)
            if (Takes<T>(target))
                return target;
        return null;
    }

    /// <summary>
    /// To be called for whatever comes into sight in front of the rest, and for a key that does something else from now on, or at quite another price:
    /// presses on it count only when the player has had time to see it. Late texts are waited for where they have a <see cref="ReadFirst"/>.
    /// </summary>
    /// <param name="isKnown">Whether the player knows it all the same, and may leave it by Escape at once.</param>
    public static void TellOfNew(SceneObject shown, bool isKnown = false) => Attention.CallTo(shown, isKnown);

    /// <summary>To be called when something that lay in front of the rest is gone: the second press on one of its keys is not for what it has covered.</summary>
    public static void TellOfGone(SceneObject hidden) => Attention.Miss(hidden);

    /// <summary>To be called when a screen that has covered all the rest is gone.</summary>
    public static void TellOfUncovered() => Attention.CallTo(null);

    /// <summary>Whether a press at a screen point would count now, and not come too soon for what lies there.</summary>
    public static bool WouldHeed(Vector2 point) => ObjectAt(point) is var target && Attention.Allows(ControlAt(target), point, IsAskedFor(target));

    /// <summary>Whether Escape may send this away: not before it could be read, unless the player knows it.</summary>
    public static bool MayLeave(SceneObject shown) => Attention.AllowsLeaving(shown);

    /// <summary>The foremost thing at a screen point that takes input, or null.</summary>
    public static SceneObject? ObjectAt(Vector2 point)
    {
        var here = mouse.Position;
        mouse.Position = point;
        var found = Raycast();
        mouse.Position = here;
        return found;
    }

    [BeforeFirstScene(0)]
    internal static void Reset()
    {
        DragThreshold = 10;
        over.Clear();
        pressed = clicked = dragged = null;
        held = IsClicking = mouse.Dragging = false;
        mouse.Position = mouse.Delta = default;
        mouse.Target = null;
        Attention.Reset();
    }

    /// <summary>Follows the mouse for one frame: hovers, presses, drags and clicks.</summary>
    internal static void Step()
    {
        mouse.Delta = Input.MousePosition - mouse.Position;
        mouse.Position = Input.MousePosition;
        mouse.ScrollDelta = Input.Scroll;
        Attention.Follow(mouse);
        // Things may slide under a resting pointer for some frames before it notices: looking costs more than the rest of this step.
        if (held || Input.MouseDown || mouse.Delta != default || mouse.ScrollDelta != default || Clock.Frame % 8 == 0)
        {
            mouse.Target = Raycast();
            Hover();
        }

        if (Input.MouseDown)
            Press();
        if (held)
            Drag();
        if (held && !Input.MouseHeld)
            Release(Input.MouseUp);

        if (mouse.ScrollDelta != default)
            HandUp<IScroll>(mouse.Target, mouse);
        TextField.Step();
        Selectable.StepFades();
    }

    static void Hover()
    {
        (over, before) = (before, over);
        over.Clear();
        for (var o = mouse.Target; o != null; o = o.Parent)
            over.Add(o);
        // Both lists end at a root, so the objects that they share stand at their ends.
        var shared = 0;
        while (shared < over.Count && shared < before.Count && ReferenceEquals(over[^(shared + 1)], before[^(shared + 1)]))
            shared++;
        for (var i = 0; i < before.Count - shared; i++)
            Send<IPointerExit>(before[i], mouse);
        for (var i = over.Count - shared - 1; i >= 0; i--)
            Send<IPointerEnter>(over[i], mouse);
    }

    static void Press()
    {
        held = true;
        mouse.PressPosition = mouse.Position;
        mouse.Delta = default;
        mouse.Dragging = false;
        clicked = HandlerAt<IPointerClick>(mouse.Target);
        pressed = HandlerAt<IPointerDown>(mouse.Target);
        dragged = HandlerAt<IDrag>(mouse.Target);
        // A press that comes too soon for a click may still begin a drag.
        var counts = Attention.Takes(ControlAt(mouse.Target), mouse.Position, IsAskedFor(mouse.Target));
        if (!counts) pressed = clicked = null;
        Send<IPointerDown>(pressed, mouse);
        pressed ??= clicked;
        // The rest of a double click does not stop the typing that its first half began.
        if (counts && TextField.Focused is { } typing && !ReferenceEquals(typing.Object, pressed)) TextField.Focus(null);
        Send<IPotentialDrag>(dragged, mouse);
    }

    static void Drag()
    {
        if (dragged == null)
            return;
        if (!mouse.Dragging)
        {
            if (Vector2.DistanceSquared(mouse.Position, mouse.PressPosition) < DragThreshold * DragThreshold || mouse.Position == mouse.PressPosition)
                return;
            mouse.Dragging = true;
            Send<IBeginDrag>(dragged, mouse);
            if (!ReferenceEquals(pressed, dragged))
                EndPress();
        }
        Send<IDrag>(dragged, mouse);
    }

    static void Release(bool onPurpose)
    {
        held = false;
        var click = clicked;
        EndPress();
        if (onPurpose && click != null && ReferenceEquals(click, HandlerAt<IPointerClick>(mouse.Target)))
        {
            IsClicking = true;
            Send<IPointerClick>(click, mouse);
            IsClicking = false;
        }
        if (mouse.Dragging)
            Send<IEndDrag>(dragged, mouse);
        mouse.Dragging = false;
        dragged = null;
    }

    static void EndPress()
    {
        var was = pressed;
        pressed = clicked = null;
        Send<IPointerUp>(was, mouse);
    }

    /// <summary>Whether the target stands in for a control that is shown in front of all the rest.</summary>
    static bool IsAskedFor(SceneObject? target) => HandlerAt<IPointerClick>(target)?.Get<IStandIn>() is not null;

    static SceneObject? ControlAt(SceneObject? target)
    {
        var control = HandlerAt<IPointerClick>(target) ?? HandlerAt<IPointerDown>(target);
        return control?.Get<IStandIn>()?.Original ?? control;
    }

    static SceneObject? Raycast()
    {
        hits.Clear();
        Canvas.Raycast(mouse.Position, hits);
        foreach (var caster in Raycaster.All)
            caster.Call(static c => ((Raycaster)c).Raycast(mouse, hits));
        SceneObject? nearest = null;
        var distance = float.NaN;
        foreach (var hit in hits)
            if (!(hit.Distance >= distance))
            {
                nearest = hit.Object;
                distance = hit.Distance;
            }
        return nearest;
    }

    static bool Takes<T>(SceneObject target) where T : class
    {
        var all = target.Components;
        for (var i = 0; i < all.Count; i++)
            if (all[i] is T && all[i].IsActive)
                return true;
        return false;
    }

    static bool Send<T>(SceneObject? target, PointerEvent e) where T : class, IPointerHandler<T>
    {
        if (target == null)
            return false;
        var taken = false;
        var all = target.Components;
        for (var i = 0; i < all.Count; i++)
            if (all[i] is T handler && all[i].IsActive)
            {
                taken = true;
                try
                {
                    T.Send(handler, e);
                }
                catch (Exception failure)
                {
                    Log.Exception(failure, $"{handler.GetType().Name} on {target.Name}");
                }
            }
        return taken;
    }
}
