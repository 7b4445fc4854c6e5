/*
 * Recomputes the object's size through Fit when it is enabled, its rectangle or parent changes, or
 * a property gets a new value. Two modes derive one side from the other; the parent modes also
 * reset the anchors and measure the parent.
 */
using System.Numerics;
using Engine.Core;

namespace Engine.Controls;

public enum AspectMode { None, WidthGivesHeight, HeightGivesWidth, FitParent, CoverParent }

/// <summary>Keeps the two sides of its object in proportion.</summary>
public sealed class AspectFitter : Component
{
    [Data] public AspectMode Mode { get; set { if (field == value) return; field = value; Fit(); } } = AspectMode.FitParent;
    /// <summary>Width for each unit of height.</summary>
    [Data] public float Ratio { get; set { if (field == value) return; field = value; Fit(); } } = 1;

    protected override void HandleEnable() => Fit();
    protected override void HandleRectChange() => Fit();
    protected override void HandleParentChange() => Fit();

    void Fit()
    {
        // Written as a negation so that NaN is turned away along with zero and negative ratios.
        // Values set while inactive are applied on enabling.
        if (!IsActive || !(Ratio > 0)) return;
        var rect = RectTransform;
        var size = rect.Size;
        if (Mode == AspectMode.WidthGivesHeight) rect.SetSize(size.X, size.X / Ratio);
        else if (Mode == AspectMode.HeightGivesWidth) rect.SetSize(size.Y * Ratio, size.Y);
        else if (Mode != AspectMode.None && Object.Parent is { } parent)
        {
            // Stretched to the parent, it hears of the parent's changes.
            (rect.AnchorMin, rect.AnchorMax, rect.AnchoredPosition) = (Vector2.Zero, Vector2.One, Vector2.Zero);
            var room = parent.RectTransform.Size;
            // With a room of 200 by 100 and ratio 1, full width would need height 200, which is
            // too much: FitParent takes the height and gives 100 by 100, CoverParent takes the
            // width and gives 200 by 200.
            var wide = room.X / Ratio < room.Y == (Mode == AspectMode.FitParent);
            if (wide) rect.SetSize(room.X, room.X / Ratio);
            else rect.SetSize(room.Y * Ratio, room.Y);
        }
    }
}
