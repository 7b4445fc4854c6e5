/*
 * Works out the cell size of a GridLayout whenever the component is enabled, its rectangle changes
 * or AspectRatio is set. Resize counts the children that take a cell, has the room left by padding
 * and spacing shared among columns and rows, lets the aspect mode choose the leading side and
 * derives the other side from the ratio.
 */
using Engine.Controls;
using Engine.Core;

namespace Bellhaven;

/// <summary>Makes the cells of a grid as large as its container allows.</summary>
public class GridLayoutResizer : Component
{
    public enum AspectMode { None, WidthControlsHeight, HeightControlsWidth, FitInParent, EnvelopeParent }

    [Data] AspectMode aspectMode = AspectMode.FitInParent;
    /// <summary>Height of a cell divided by its width.</summary>
    [Data] float aspectRatio = 1;
    [Data] RectTransform? parentRect;
    [Data] GridLayout? gridLayout;

    public float AspectRatio
    {
        get => aspectRatio;
        set
        {
            aspectRatio = value;
            Resize();
        }
    }

    protected override void HandleEnable() => Resize();
    protected override void HandleRectChange() => Resize();

    void Resize()
    {
        // Looked up here because the AspectRatio setter may run before HandleEnable.
        gridLayout ??= Get<GridLayout>();
        parentRect ??= RectTransform;
        if (gridLayout is null) return;
        // A child without a LayoutElement counts; only an inactive one or one that asks to be
        // ignored is left out.
        var children = Object.Children.Count(child => child.Active && child.Get<LayoutElement>() is not { Ignore: true });
        var width = AvailableWidth(children);
        var height = AvailableHeight(children);
        // With ratio 1 and room for 100 by 80, FitInParent goes by height and gives 80 by 80,
        // while EnvelopeParent goes by width and gives 100 by 100.
        var byWidth = aspectMode switch
        {
            AspectMode.WidthControlsHeight => true,
            AspectMode.FitInParent => height > width * aspectRatio,
            AspectMode.EnvelopeParent => height < width * aspectRatio,
            _ => false,
        };
        // The negated comparison also turns away NaN, which a plain "<= 0" would let through.
        if (aspectMode == AspectMode.None || !(parentRect.Size[byWidth ? 0 : 1] > 0)) return;
        var cell = byWidth ? new(width, width * aspectRatio) : new System.Numerics.Vector2(height / aspectRatio, height);
        // Without children there may be no column to share the room.
        if (float.IsFinite(cell.X) && float.IsFinite(cell.Y)) gridLayout.Cell = cell;
    }

    float AvailableWidth(int children)
    {
        // Seven children in 3 rows need 3 columns; 320 units with spacing 10 and no padding then
        // leave (320 - 20) / 3 = 100 for each.
        var room = parentRect!.Size.X - gridLayout!.Padding.X - gridLayout.Padding.Z;
        var columns = gridLayout.Columns > 0 ? gridLayout.Columns : gridLayout.Rows > 0 ? Divide(children, gridLayout.Rows) : 1;
        return (room - (columns - 1) * gridLayout.Spacing.X) / columns;
    }

    float AvailableHeight(int children)
    {
        var room = parentRect!.Size.Y - gridLayout!.Padding.Y - gridLayout.Padding.W;
        var rows = gridLayout.Columns > 0 ? Divide(children, gridLayout.Columns) : gridLayout.Rows > 0 ? gridLayout.Rows : 1;
        return (room - (rows - 1) * gridLayout.Spacing.Y) / rows;
    }

    /// <summary>
    /// Rounds up, so that a partly filled row or column counts: (7 + 2) / 3 is 3.
    /// </summary>
    static int Divide(int children, int by) => (children + by - 1) / by;
}
