using System.Numerics;
using Engine.Core;

namespace Engine.Controls;

public enum ScrollMovement { Clamped, Elastic }

/// <summary>Moves a larger content behind a viewport: by dragging, by the wheel, or by its bars.</summary>
public class ScrollView : Component, IPotentialDrag, IBeginDrag, IDrag, IEndDrag, IScroll
{
    [Data] RectTransform? viewport;
    bool dragging, passedOn, telling;
    Vector2 grip, last, wheel, shown = new(float.NaN);

    [Data] public RectTransform? Content { get; set; }
    /// <summary>The frame through which the content is seen; the scroll view's own rectangle, if none is given.</summary>
    public RectTransform Viewport { get => viewport ?? RectTransform; set => viewport = value; }
    [Data] public ScrollBar? HorizontalBar { get; set; }
    [Data] public ScrollBar? VerticalBar { get; set; }
    [Data] public bool Horizontal { get; set; }
    [Data] public bool Vertical { get; set; } = true;
    [Data] public ScrollMovement Movement { get; set; } = ScrollMovement.Elastic;
    /// <summary>Seconds in which the content comes back from beyond an end.</summary>
    [Data] public float Elasticity { get; set; } = 0.1f;
    [Data] public bool Inertia { get; set; } = true;
    /// <summary>Share of the speed that is left after a second.</summary>
    [Data] public float Deceleration { get; set; } = 0.135f;
    /// <summary>Units for one notch of the wheel.</summary>
    [Data] public float WheelStep { get; set; } = 160;

    /// <summary>Units a second.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>Comes with the new <see cref="NormalisedPosition"/>.</summary>
    public event Action<Vector2>? Changed;

    /// <summary>From 0 to 1 on each axis; 1 is the top.</summary>
    public Vector2 NormalisedPosition
    {
        get => new(HorizontalPosition, VerticalPosition);
        set
        {
            HorizontalPosition = value.X;
            VerticalPosition = value.Y;
        }
    }

    public float HorizontalPosition { get => Position(0); set => SetPosition(0, value); }
    public float VerticalPosition { get => Position(1); set => SetPosition(1, value); }

    float Position(int axis)
    {
        var (view, content) = (View, ContentArea);
        var hidden = content.Size[axis] - view.Size[axis];
        return hidden <= 0.01f ? axis : (view.Min[axis] - content.Min[axis]) / hidden;
    }

    void SetPosition(int axis, float value)
    {
        if (Content is null) return;
        var (view, content) = (View, ContentArea);
        var hidden = content.Size[axis] - view.Size[axis];
        var move = Vector2.Zero;
        if (hidden > 0.01f) move[axis] = view.Min[axis] - value * hidden - content.Min[axis];
        var still = Velocity;
        still[axis] = 0;
        Velocity = still;
        wheel = Vector2.Zero;
        if (MathF.Abs(move[axis]) > 0.01f) Move(move);
        Tell();
    }

    Rect View => Viewport.Rect;

    /// <summary>The content in the viewport's space.</summary>
    Rect ContentArea
    {
        get
        {
            if (Content is not { } content) return default;
            var rect = content.Rect;
            if (ReferenceEquals(content.Parent, Viewport))
            {
                var place = content.LocalPosition;
                var scale = content.LocalScale;
                return new(rect.X * scale.X + place.X, rect.Y * scale.Y + place.Y, rect.Width * scale.X, rect.Height * scale.Y);
            }
            var (min, max) = (Viewport.ToLocal(content.ToWorld(new(rect.Min, 0))), Viewport.ToLocal(content.ToWorld(new(rect.Max, 0))));
            return Rect.Between(new(min.X, min.Y), new(max.X, max.Y));
        }
    }

    void Move(Vector2 by) => Content!.AnchoredPosition += by;

    /// <summary>The way back to where no side shows a gap; a short content stays at the left and the top.</summary>
    Vector2 WayBack(Vector2 ahead = default)
    {
        var (view, content) = (View, ContentArea);
        return new(Back(view.X, view.Width, content.X + ahead.X, content.Width, false),
            Back(view.Y, view.Height, content.Y + ahead.Y, content.Height, true));

        static float Back(float view, float seen, float content, float length, bool atEnd)
        {
            var (toStart, toEnd) = (view - content, view + seen - content - length);
            var back = length <= seen ? atEnd ? toEnd : toStart : Math.Clamp(0, toEnd, toStart);
            return MathF.Abs(back) < 0.01f ? 0 : back;
        }
    }

    public virtual void OnPotentialDrag(PointerEvent e) => Velocity = wheel = Vector2.Zero;

    public virtual void OnBeginDrag(PointerEvent e)
    {
        // A row of cards in a list takes its own direction only.
        var way = e.Position - e.PressPosition;
        var sideways = MathF.Abs(way.X) > MathF.Abs(way.Y);
        passedOn = !(sideways ? Horizontal : Vertical) && Pointer.HandUp<IBeginDrag>(Object.Parent, e);
        if (passedOn || Content is null) return;
        dragging = true;
        last = Content.AnchoredPosition;
        // Counted from the press, so that the content stays under the finger.
        grip = Canvas.ToLocal(Viewport, e.PressPosition) - last;
    }

    public virtual void OnDrag(PointerEvent e)
    {
        if (passedOn) Pointer.HandUp<IDrag>(Object.Parent, e);
        if (!dragging || Content is null) return;
        var wanted = Canvas.ToLocal(Viewport, e.Position) - grip;
        Move(OnAxes(wanted - Content.AnchoredPosition));
        var back = WayBack();
        if (Movement == ScrollMovement.Elastic)
        {
            // The further beyond the end, the less the content gives way.
            back.X *= MathF.Abs(back.X) / (MathF.Abs(back.X) + Math.Max(1, View.Width));
            back.Y *= MathF.Abs(back.Y) / (MathF.Abs(back.Y) + Math.Max(1, View.Height));
        }
        Move(OnAxes(back));
    }

    public virtual void OnEndDrag(PointerEvent e)
    {
        if (passedOn) Pointer.HandUp<IEndDrag>(Object.Parent, e);
        dragging = passedOn = false;
    }

    public virtual void OnScroll(PointerEvent e)
    {
        var notches = e.ScrollDelta;
        if (!Vertical && notches.X == 0) notches = new(-notches.Y, 0);
        var by = OnAxes(-notches * WheelStep);
        // At the end of the content, the list around this one takes over.
        if (Content is null || (by + OnAxes(WayBack(by))).LengthSquared() < 1)
        {
            Pointer.HandUp<IScroll>(Object.Parent, e);
            return;
        }
        Velocity = Vector2.Zero;
        wheel += by;
    }

    Vector2 OnAxes(Vector2 v) => new(Horizontal ? v.X : 0, Vertical ? v.Y : 0);

    protected override void HandleEnable()
    {
        if (HorizontalBar is { } horizontal) horizontal.Changed += SetHorizontal;
        if (VerticalBar is { } vertical) vertical.Changed += SetVertical;
    }

    protected override void HandleDisable()
    {
        dragging = passedOn = false;
        Velocity = wheel = Vector2.Zero;
        if (HorizontalBar is { } horizontal) horizontal.Changed -= SetHorizontal;
        if (VerticalBar is { } vertical) vertical.Changed -= SetVertical;
    }

    void SetHorizontal(float value) { if (!telling) HorizontalPosition = value; }
    void SetVertical(float value) { if (!telling) VerticalPosition = value; }

    protected override void HandleLateFrame()
    {
        if (Content is not { } content) return;
        // Unscaled: a list in a panel that stops the game still glides.
        var seconds = Clock.RealDelta;
        if (dragging)
        {
            if (Inertia && seconds > 0)
                Velocity = Vector2.Lerp(Velocity, (content.AnchoredPosition - last) / seconds, Math.Min(1, seconds * 10));
            last = content.AnchoredPosition;
        }
        else Glide(seconds);
        Tell();
    }

    void Glide(float seconds)
    {
        if (wheel != Vector2.Zero)
        {
            var part = wheel.LengthSquared() < 1 ? wheel : wheel * (1 - MathF.Exp(-18 * seconds));
            wheel -= part;
            Move(part);
            if (OnAxes(WayBack()) is var stop && stop == Vector2.Zero) return;
            Move(stop);
            wheel = Vector2.Zero;
            return;
        }
        var back = OnAxes(WayBack());
        if (back == Vector2.Zero && Velocity == Vector2.Zero) return;
        var move = Vector2.Zero;
        var speed = Velocity;
        for (var axis = 0; axis < 2; axis++)
            if (back[axis] != 0 && Movement == ScrollMovement.Elastic)
            {
                // A spring that never swings: 95 % of the way back within the time.
                var pull = 4.7f / Math.Max(0.01f, Elasticity);
                var (away, push) = (-back[axis], speed[axis] - pull * back[axis]);
                var rest = MathF.Exp(-pull * seconds);
                var now = (away + push * seconds) * rest;
                speed[axis] = (speed[axis] - pull * push * seconds) * rest;
                if (MathF.Abs(now) < 0.5f && MathF.Abs(speed[axis]) < 30) now = speed[axis] = 0;
                move[axis] = now - away;
            }
            else if (Inertia && speed[axis] != 0)
            {
                speed[axis] *= MathF.Pow(Deceleration, seconds);
                if (MathF.Abs(speed[axis]) < 5) speed[axis] = 0;
                move[axis] = speed[axis] * seconds;
            }
            else speed[axis] = 0;
        Velocity = speed;
        Move(move);
        if (Movement == ScrollMovement.Clamped) Move(OnAxes(WayBack()));
    }

    /// <summary>Brings the bars up to date and reports a new position.</summary>
    void Tell()
    {
        if (telling) return;
        var now = NormalisedPosition;
        var (view, content) = (View, ContentArea);
        telling = true;
        Show(HorizontalBar, now.X, view.Width / Math.Max(1, content.Width));
        Show(VerticalBar, now.Y, view.Height / Math.Max(1, content.Height));
        telling = false;
        if (now == shown) return;
        var first = float.IsNaN(shown.X);
        shown = now;
        if (!first) Changed.Raise(now);

        static void Show(ScrollBar? bar, float value, float size)
        {
            if (bar is null) return;
            bar.Size = size;
            bar.Value = value;
        }
    }
}
