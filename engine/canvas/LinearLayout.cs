using Engine.Core;

namespace Engine.Controls;

/// <summary>A row, or a column from the top down. Each child gets the size it prefers; what is left goes to the flexible ones.</summary>
public sealed class LinearLayout : LayoutGroup
{
    Extent[] extents = [];

    /// <summary>A column instead of a row.</summary>
    [Data] public bool Column { get; set => Set(ref field, value); }
    [Data] public float Spacing { get; set => Set(ref field, value); }
    /// <summary>Place of the children along a row or column that they don't fill.</summary>
    [Data] public Align Along { get; set { if (field == value) return; field = value; Layout.Mark(Object); } }
    [Data] public Align Across { get; set { if (field == value) return; field = value; Layout.Mark(Object); } }
    /// <summary>Whether children are as thick as the row, or as wide as the column.</summary>
    [Data] public bool Stretch { get; set => Set(ref field, value); }

    bool IsAlong(int axis) => axis == 1 == Column;

    protected override Extent Measure(int axis, float padding)
    {
        var (least, preferred, flexible) = (0f, 0f, 0f);
        foreach (var item in items)
        {
            var e = Layout.ExtentOf(item, axis);
            if (IsAlong(axis)) (least, preferred, flexible) = (least + e.Least, preferred + e.Preferred, flexible + e.Flexible);
            else (least, preferred, flexible) = (Math.Max(least, e.Least), Math.Max(preferred, e.Preferred), Math.Max(flexible, e.Flexible));
        }
        var gaps = IsAlong(axis) ? Spacing * Math.Max(0, items.Count - 1) : 0;
        return new(least + gaps + padding, preferred + gaps + padding, flexible);
    }

    private protected override void Place(int axis, float start, float length)
    {
        if (IsAlong(axis)) PlaceAlong(axis, start, length);
        else
            foreach (var item in items)
            {
                var e = Layout.ExtentOf(item, axis);
                var size = Stretch || e.Flexible > 0 ? Math.Max(e.Least, length) : Math.Clamp(length, e.Least, e.Preferred);
                Put(item, axis, start + Begin(Across, length - size), size);
            }
    }

    void PlaceAlong(int axis, float start, float length)
    {
        if (extents.Length < items.Count) extents = new Extent[items.Count * 2];
        var (least, preferred, flexible) = (0f, 0f, 0f);
        for (var i = 0; i < items.Count; i++)
        {
            var e = extents[i] = Layout.ExtentOf(items[i], axis);
            (least, preferred, flexible) = (least + e.Least, preferred + e.Preferred, flexible + e.Flexible);
        }
        length -= Spacing * Math.Max(0, items.Count - 1);
        var spare = length - preferred;
        // Short of room, all come equally near to their least size.
        var squeeze = spare < 0 && preferred > least ? Math.Min(1, -spare / (preferred - least)) : 0;
        var at = start + (flexible > 0 ? 0 : Begin(Along, Math.Max(0, spare)));
        for (var i = 0; i < items.Count; i++)
        {
            var e = extents[i];
            var size = e.Preferred - (e.Preferred - e.Least) * squeeze + (spare > 0 && flexible > 0 ? spare * e.Flexible / flexible : 0);
            Put(items[i], axis, at, size);
            at += size + Spacing;
        }
    }

    static float Begin(Align align, float spare) => align == Align.Start ? 0 : align == Align.End ? spare : spare / 2;
}
