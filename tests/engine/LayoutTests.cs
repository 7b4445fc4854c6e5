/*
 * Checks where the layout components put rectangles and what size they give them. The tests build
 * small trees with `Box`, let a frame or `Layout.Now` do the layout, and compare the outcome
 * through `Place` and `Places`, which count from the upper left corner of the parent. They cover
 * anchors, rows and columns, fitted sizes, grids, aspects and scrolling. The expected numbers
 * follow from sizes, gaps and padding, so a change to any of these in a test moves all that stand
 * after it.
 */
using System.Numerics;
using Engine.Controls;
using Engine.Core;

namespace Tests;

public class LayoutTests : HostTest
{
    /// <summary>An object of that size; its place is that of its upper left corner, in units below and right of the parent's.</summary>
    static SceneObject Box(SceneObject? parent, float width, float height)
    {
        var o = new SceneObject("Box", parent);
        o.RectTransform.SetSize(width, height);
        return o;
    }

    /// <summary>
    /// Y points up in the engine but down in the result, so the top is subtracted the other way
    /// round. A box of 100 x 50 at local 10,20 in a parent of 400 x 200, both with their pivot in
    /// the middle, has its corner at -40,45 and gives 160,55. The object must have a parent.
    /// </summary>
    static (float X, float Y, float Width, float Height) Place(SceneObject o)
    {
        var (own, above) = (o.RectTransform, o.Parent!.RectTransform.Rect);
        var corner = own.LocalPosition + new Vector3(own.Rect.X, own.Rect.Max.Y, 0);
        return (corner.X - above.X, above.Max.Y - corner.Y, own.Size.X, own.Size.Y);
    }

    /// <summary>
    /// Inactive children are listed too, with whatever place they have.
    /// </summary>
    static string Places(SceneObject layout) => string.Join(" ", layout.Children.Select(c => Place(c)).Select(p => $"{p.X:0.#},{p.Y:0.#},{p.Width:0.#}x{p.Height:0.#}"));

    // A parent of 400 x 200 whose pivot is its middle. Expected: local position, then size.
    [Theory]
    [InlineData("0.5 0.5 0.5 0.5", "0.5 0.5", "10 20", "100 50", "10 20", "100 50", "-40 -5", "60 45")]
    [InlineData("0 0 1 1", "0.5 0.5", "0 0", "0 0", "0 0", "400 200", "0 0", "0 0")]
    [InlineData("0 0 1 1", "0 1", "5 -7", "-20 -10", "-195 93", "380 190", "5 3", "-15 -7")]
    [InlineData("0 1 1 1", "0.5 1", "0 -10", "-80 90", "0 90", "320 90", "40 -100", "-40 -10")]
    [InlineData("1 0 1 0", "1 0", "-12 8", "64 64", "188 -92", "64 64", "-76 8", "-12 72")]
    public void A_rectangle_hangs_on_its_anchors(string anchors, string pivot, string position, string delta, string local, string size, string lower, string upper)
    {
        // Reads two numbers, starting at the given index, so that one string can hold both
        // anchors.
        static Vector2 V(string text, int from = 0) => text.Split(' ') is var n ? new(float.Parse(n[from]), float.Parse(n[from + 1])) : default;
        var rect = new SceneObject("Child", Box(null, 400, 200)).RectTransform;
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (V(anchors), V(anchors, 2), V(pivot));
        (rect.AnchoredPosition, rect.SizeDelta) = (V(position), V(delta));

        // For the third case: the anchors span the parent, so the size is 400 - 20 by 200 - 10.
        // The pivot is the upper left corner, which lies at -200,100 in the parent, and the
        // position 5,-7 moves it to -195,93.
        Assert.Equal((new(V(local), 0), V(size)), (rect.LocalPosition, rect.Size));
        // The offsets are the distances of the lower left and upper right corners from their
        // anchors: position - delta * pivot, and position + delta * (1 - pivot). In the third case
        // that is 5,3 and -15,-7.
        Assert.Equal((V(lower), V(upper)), (rect.OffsetMin, rect.OffsetMax));
        (rect.OffsetMin, rect.OffsetMax) = (V(lower) + Vector2.One, V(upper) - Vector2.One);
        Assert.Equal(V(size) - new Vector2(2), rect.Size);
        // `SetSize` sets the real size whatever the anchors are, also where they stretch with the
        // parent.
        rect.SetSize(31, 17);
        Assert.Equal(new Vector2(31, 17), rect.Size);
    }

    [Fact]
    public void A_row_shares_what_is_left_and_a_column_starts_where_it_is_told()
    {
        var row = Box(null, 400, 100);
        var layout = row.Add<LinearLayout>();
        (layout.Spacing, layout.Padding, layout.Across) = (10, new(20, 0, 30, 0), Align.Centre);
        Box(row, 50, 40);
        // Takes two shares of the spare width but at least 10. The -1 leaves the height to the
        // box, which keeps its 60.
        var wide = Box(row, 5, 60).Add<LayoutElement>();
        (wide.Flexible, wide.Least) = (new(2, -1), new(10, -1));
        Box(row, 5, 100).Add<LayoutElement>().Flexible = new(1, 1);
        var hidden = Box(row, 70, 70);
        hidden.SetActive(false);
        Host.Frame(Tick);
        // Of 400, padding takes 50, two gaps 20 and the fixed box 50, which leaves 280. The least
        // width of 10 goes first, then 270 is shared two to one: 10 + 180 and 90. The last entry
        // is cut off because it is the hidden box.
        Assert.Equal("20,30,50x40 80,20,190x60 280,0,90x100", Places(row)[..Places(row).LastIndexOf(' ')]);

        hidden.SetActive(true);
        Host.Frame(Tick);
        // The box that appears takes 70 and a gap of 10, so 200 is left: 10 + 126.7 and 63.3.
        Assert.Equal("20,30,50x40 80,20,136.7x60 226.7,0,63.3x100 300,15,70x70", Places(row));

        (layout.Column, layout.Across, layout.Along, layout.Padding) = (true, Align.End, Align.End, default);
        foreach (var o in row.Children.Skip(1)) o.SetActive(false);
        Host.Frame(Tick);
        // Alone and aligned to both ends, without padding: 400 - 50 and 100 - 40.
        Assert.Equal((350, 60, 50, 40), Place(row.Children[0]));
    }

    [Fact]
    public void A_list_grows_with_what_stands_in_its_rows()
    {
        var list = Box(null, 300, 1);
        list.Add<LinearLayout>().Column = true;
        list.Add<SizeFitter>().Height = true;
        // `ToArray` makes the boxes once; the bare query would create new ones each time it is
        // gone through.
        var rows = Enumerable.Range(0, 3).Select(_ => Box(list, 300, 1)).ToArray();
        foreach (var row in rows)
        {
            row.Add<LinearLayout>().Spacing = 5;
            Box(row, 20, 30);
        }
        Host.Frame(Tick);
        // Each row gets the 30 of its box instead of its own 1. The spacing of 5 lies along the
        // row and adds no height.
        Assert.Equal(90, list.RectTransform.Size.Y);

        Box(rows[1], 20, 80);
        Host.Frame(Tick);
        // 30 + 80 + 30, and the third row starts below the first two.
        Assert.Equal((140, 110), (list.RectTransform.Size.Y, Place(rows[2]).Y));

        // A size that code gives counts like an authored one.
        rows[0].Children[0].RectTransform.SetSize(20, 50);
        Host.Frame(Tick);
        Assert.Equal((160, 130), (list.RectTransform.Size.Y, Place(rows[2]).Y));

        EngineObject.DestroyNow(rows[1]);
        // No frame runs here: the layout at once must already leave out the destroyed row, which
        // gives 50 + 30.
        Layout.Now(list.RectTransform);
        Assert.Equal((80, 50), (list.RectTransform.Size.Y, Place(rows[2]).Y));
    }

    [Fact]
    public void A_layout_decides_about_the_size_of_a_fitter_in_it_and_comes_to_rest()
    {
        var row = Box(null, 100, 50);
        row.Add<LinearLayout>().Stretch = true;
        for (var i = 0; i < 2; i++)
        {
            var pill = Box(row, 10, 10);
            pill.Add<LinearLayout>();
            var fitter = pill.Add<SizeFitter>();
            fitter.Width = fitter.Height = true;
            var text = Box(pill, 1, 1).Add<LayoutElement>();
            (text.Least, text.Preferred) = (default, new(80, 20));
        }
        Host.Frame(Tick);
        // The fitters alone would make each pill 80 x 20, but the row gives out 50 x 50. A least
        // size of zero lets the texts shrink that far.
        Assert.Equal("0,0,50x50 50,0,50x50", Places(row));
        // If fitter and row kept overruling each other, the row would still be marked as changed
        // after the frame.
        Assert.False(row.Get<LinearLayout>()!.Changed);
    }

    class CellSizer : Component
    {
        public int Calls;

        protected override void HandleRectChange()
        {
            Calls++;
            // The width left after three gaps of 10 is split into four columns: (500 - 30) / 4 =
            // 117.5. A `GridLayout` must be on the same object.
            Get<GridLayout>()!.Cell = new((RectTransform.Size.X - 30) / 4, 50);
        }
    }

    [Fact]
    public void A_cell_size_set_on_a_change_of_size_counts_in_the_same_frame()
    {
        var grid = Box(null, 500, 200);
        var layout = grid.Add<GridLayout>();
        layout.Rows = 2;
        layout.Spacing = new(10, 20);
        var sizer = grid.Add<CellSizer>();
        for (var i = 0; i < 7; i++) Box(grid, 1, 1);
        Host.Frame(Tick);
        // Seven cells in two rows make four columns, so the fourth cell starts at 3 * (117.5 + 10)
        // and the fifth opens the second row at 50 + 20.
        Assert.Equal((382.5f, 0, 117.5f, 50), Place(grid.Children[3]));
        Assert.Equal((0, 70, 117.5f, 50), Place(grid.Children[4]));

        grid.RectTransform.SetSize(230, 200);
        Host.Frame(Tick);
        Assert.Equal((180, 0, 50, 50), Place(grid.Children[3]));
        Frames(3);
        // One call for the first size and one for the new one: setting the cell size must not
        // cause another, nor must frames in which nothing changes.
        Assert.Equal(2, sizer.Calls);
    }

    [Theory]
    [InlineData(AspectMode.FitParent, 400, 300, 400, 200)]
    [InlineData(AspectMode.FitParent, 300, 900, 300, 150)]
    [InlineData(AspectMode.CoverParent, 300, 900, 1800, 900)]
    public void An_aspect_holds_in_any_parent(AspectMode mode, float width, float height, float ownWidth, float ownHeight)
    {
        var parent = Box(null, 300, 150);
        var fitter = Box(parent, 1, 1).Add<AspectFitter>();
        (fitter.Mode, fitter.Ratio) = (mode, 2);
        Host.Frame(Tick);
        // The parent starts with the same ratio of 2, so both modes fill it exactly.
        Assert.Equal(new Vector2(300, 150), fitter.RectTransform.Size);
        parent.RectTransform.SetSize(width, height);
        Host.Frame(Tick);
        // In 300 x 900, fitting keeps the width and takes half of it as height; covering keeps the
        // height and takes twice as much width.
        Assert.Equal(new Vector2(ownWidth, ownHeight), fitter.RectTransform.Size);
    }

    [Fact]
    public void After_a_layout_at_once_a_scroll_position_shows_the_wanted_row()
    {
        var view = Box(null, 300, 400);
        var content = new SceneObject("Content", view);
        (content.RectTransform.AnchorMin, content.RectTransform.AnchorMax, content.RectTransform.Pivot) = (new(0, 1), new(1, 1), new(0.5f, 1));
        content.Add<LinearLayout>().Column = true;
        content.Add<SizeFitter>().Height = true;
        var scroll = view.Add<ScrollView>();
        scroll.Content = content.RectTransform;
        Host.Frame(Tick);
        for (var i = 0; i < 10; i++) Box(content, 300, 100);

        // The rows came after the last frame. This gives the content its height of 1000 now, which
        // the scroll position below is reckoned from.
        Layout.Now(content.RectTransform);
        Assert.Equal(1, scroll.VerticalPosition);
        // The middle of the seventh row, 650 below the top, in the middle of the view.
        scroll.VerticalPosition = 1 - 450 / 600f;
        // Position 1 is the top and the content can move by 1000 - 400 = 600. To bring 650 to the
        // middle of the view it moves up by 650 - 200 = 450, from a top that lies 200 above the
        // middle.
        Assert.Equal(200 + 450, content.RectTransform.LocalPosition.Y, 0.01);
        Frames(5);
        Assert.Equal(0.25f, scroll.VerticalPosition, 0.001f);
    }
}
