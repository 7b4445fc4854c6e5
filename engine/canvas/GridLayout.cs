using System.Numerics;
using Engine.Core;

namespace Engine.Controls;

/// <summary>Cells of one size, filled row by row from the upper left.</summary>
public sealed class GridLayout : LayoutGroup
{
    [Data] public Vector2 Cell { get; set => Set(ref field, value); } = new(100);
    [Data] public Vector2 Spacing { get; set => Set(ref field, value); }
    /// <summary>A fixed number of columns; 0 leaves it to the rows, or to the width.</summary>
    [Data] public int Columns { get; set => Set(ref field, value); }
    /// <summary>A fixed number of rows, for grids without fixed columns.</summary>
    [Data] public int Rows { get; set => Set(ref field, value); }
    /// <summary>Place of the block of cells when the grid is wider.</summary>
    [Data] public Align Align { get; set { if (field == value) return; field = value; Layout.Mark(Object); } }

    protected override Extent Measure(int axis, float padding)
    {
        var inner = RectTransform.Size.X - Padding.X - Padding.Z;
        var columns = ColumnsWithin(inner);
        if (axis == 1) return Room(axis, padding, (items.Count + columns - 1) / columns);
        // Free to break anywhere: one column is enough, a square would be nicest.
        var free = Columns <= 0 && Rows <= 0;
        return new(Room(axis, padding, free ? 1 : columns).Preferred,
            Room(axis, padding, free ? (int)MathF.Ceiling(MathF.Sqrt(items.Count)) : columns).Preferred);
    }

    Extent Room(int axis, float padding, int cells)
    {
        var length = padding + Math.Max(0, cells * (Cell[axis] + Spacing[axis]) - Spacing[axis]);
        return new(length, length);
    }

    int ColumnsWithin(float width) => Math.Max(1,
        Columns > 0 ? Columns
        : Rows > 0 ? (items.Count + Rows - 1) / Rows
        : (int)((width + Spacing.X + 0.01f) / Math.Max(1, Cell.X + Spacing.X)));

    private protected override void Place(int axis, float start, float length)
    {
        var columns = ColumnsWithin(RectTransform.Size.X - Padding.X - Padding.Z);
        if (axis == 0 && Align != Align.Start)
        {
            var spare = length - Room(0, 0, Math.Min(columns, items.Count)).Preferred;
            start += Align == Align.End ? spare : spare / 2;
        }
        for (var i = 0; i < items.Count; i++)
            Put(items[i], axis, start + (axis == 0 ? i % columns : i / columns) * (Cell[axis] + Spacing[axis]), Cell[axis]);
    }
}
