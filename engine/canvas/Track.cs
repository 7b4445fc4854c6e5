using System.Numerics;
using Engine.Core;

namespace Engine.Controls;

public enum TrackWay { LeftToRight, RightToLeft, BottomToTop, TopToBottom }

/// <summary>A control with a part that slides along a line, or a bar that fills it.</summary>
public abstract class Track : Selectable, IPotentialDrag, IDrag
{
    float grip;

    [Data] public TrackWay Way { get; set { if (field == value) return; field = value; Show(); } }
    /// <summary>The part that slides in its parent.</summary>
    [Data] public RectTransform? Handle { get; set; }

    protected bool Upright => Way >= TrackWay.BottomToTop;
    protected bool Backwards => Way is TrackWay.RightToLeft or TrackWay.TopToBottom;

    /// <summary>Begin and end of the moving part on its line, from 0 to 1.</summary>
    protected abstract (float From, float To) Part { get; }
    protected abstract RectTransform? Line { get; }

    /// <summary>Called when the player moved the part's middle to that share of the line.</summary>
    protected abstract void MoveTo(float share);
    protected abstract void Show();

    protected override void HandleEnable()
    {
        base.HandleEnable();
        Show();
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (!IsInteractable || Line is null) return;
        // A part that is taken by its handle stays under the pointer; pressed elsewhere, it jumps there.
        var (from, to) = Part;
        var share = ShareAt(e.Position);
        var onHandle = Handle is { } handle && handle.Rect.Contains(Canvas.ToLocal(handle, e.Position));
        grip = onHandle ? share - (from + to) / 2 : 0;
        if (!onHandle) MoveTo(share);
    }

    // Taken, so that no scroll view above begins to move with it.
    public void OnPotentialDrag(PointerEvent e) { }

    public void OnDrag(PointerEvent e)
    {
        if (IsInteractable && Line is not null) MoveTo(ShareAt(e.Position) - grip);
    }

    float ShareAt(Vector2 point)
    {
        var rect = Line!.Rect;
        var local = Canvas.ToLocal(Line, point) - rect.Min;
        var share = Upright ? local.Y / Math.Max(1, rect.Height) : local.X / Math.Max(1, rect.Width);
        return Backwards ? 1 - share : share;
    }

    /// <summary>Spans a part between two shares of its parent.</summary>
    protected void Span(RectTransform? part, float from, float to)
    {
        if (part is null) return;
        if (Backwards) (from, to) = (1 - to, 1 - from);
        var (min, max) = (part.AnchorMin, part.AnchorMax);
        (part.AnchorMin, part.AnchorMax) = Upright ? (new(min.X, from), new(max.X, to)) : (new Vector2(from, min.Y), new Vector2(to, max.Y));
    }
}
