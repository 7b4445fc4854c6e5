/*
 * Checks the small helpers that size, scroll and recolour interface elements, on real components
 * below one canvas. Box makes the rectangles and Set fills the components' data fields by name.
 * Where a component reads its fields on waking, the test switches its object off, adds and fills
 * the component, and switches it on again. Helpers that do their work during the frame loop need a
 * call to Frames before their result can be read.
 */
using System.Numerics;
using Engine.Controls;
using Engine.Core;
using AspectMode = Bellhaven.GridLayoutResizer.AspectMode;

namespace Tests;

public class LayoutHelperTests : GameTest
{
    readonly SceneObject canvas = new("Canvas");

    public LayoutHelperTests() => canvas.Add<Canvas>();

    /// <summary>
    /// Finds each field by name through DataFields and returns the component, so that calls can be
    /// chained. A name that does not exist ends in a null reference exception, so a renamed field
    /// breaks the test at this point.
    /// </summary>
    static T Set<T>(T component, params (string Field, object? Value)[] values) where T : Component
    {
        foreach (var (field, value) in values) DataFields.Find(typeof(T), field)!.Set(component, value);
        return component;
    }

    SceneObject Box(float width, float height, SceneObject? parent = null)
    {
        var o = new SceneObject("Box", parent ?? canvas);
        o.RectTransform.SetSize(width, height);
        return o;
    }

    /// <summary>
    /// Seven children in two rows need four columns. The free width gives (500 - 3 * 10) / 4 =
    /// 117.5 and the free height (400 - 10) / 2 = 195. The ratio is height over width: 117.5 * 2 =
    /// 235 one way, 195 / 2 = 97.5 the other. Fitting takes the smaller cell and enveloping the
    /// larger.
    /// </summary>
    [Theory]
    [InlineData(AspectMode.WidthControlsHeight, 7, 500, 1, 117.5, 117.5)]
    [InlineData(AspectMode.WidthControlsHeight, 7, 500, 2, 117.5, 235)]
    [InlineData(AspectMode.HeightControlsWidth, 7, 500, 2, 97.5, 195)]
    [InlineData(AspectMode.FitInParent, 7, 500, 1, 117.5, 117.5)]
    [InlineData(AspectMode.EnvelopeParent, 7, 500, 1, 195, 195)]
    // No child, no column: the cell stays.
    [InlineData(AspectMode.WidthControlsHeight, 0, 500, 1, 40, 40)]
    [InlineData(AspectMode.WidthControlsHeight, 7, 0, 1, 40, 40)]
    public void Cells_fill_their_container(AspectMode mode, int children, float width, float ratio, float cellWidth, float cellHeight)
    {
        var box = Box(width, 400);
        var grid = box.Add<GridLayout>();
        (grid.Rows, grid.Spacing, grid.Cell) = (2, new(10, 10), new(40, 40));
        for (var i = 0; i < children; i++) Box(1, 1, box);
        // This inactive child and the ignored one after it must not count. With both counted,
        // seven would become nine, giving five columns of 92, and the empty grid would get a
        // column after all.
        Box(1, 1, box).Active = false;
        Box(1, 1, box).Add<LayoutElement>().Ignore = true;
        box.SetActive(false);
        Set(box.Add<GridLayoutResizer>(), ("aspectMode", mode), ("aspectRatio", ratio));
        box.SetActive(true);
        Frames();
        Assert.Equal(new Vector2(cellWidth, cellHeight), grid.Cell);
    }

    [Theory]
    // The content's pivot must not matter.
    [InlineData(1)]
    [InlineData(0.5f)]
    [InlineData(0)]
    public void A_list_comes_to_stand_where_its_row_is_wanted(float pivot)
    {
        var view = Box(300, 400);
        var content = Box(300, 1000, view);
        content.RectTransform.Pivot = new(0.5f, pivot);
        var list = view.Add<ScrollView>();
        list.Content = content.RectTransform;
        var row = Box(300, 100, content);
        // 500 below the upper edge.
        (row.RectTransform.AnchorMin, row.RectTransform.AnchorMax, row.RectTransform.AnchoredPosition) = (new(0.5f, 1), new(0.5f, 1), new(0, -550));
        // The position runs from 0 at the bottom to 1 at the top, over 1000 - 400 = 600 units of
        // hidden content. The row's middle is 450 above the content's bottom; less half the view
        // that is 250, and 250 / 600 is about 0.417.
        Assert.Equal((1000 - 600 + 50 - 200) / 600f, ScrollRectScrollTo.ScrollToRectVertical(list, row.RectTransform, 0.5f, -1), 0.001f);
        // Content and view are both 300 wide, so there is nothing to scroll and the last argument
        // comes back as the fallback.
        Assert.Equal(7, ScrollRectScrollTo.ScrollToRectHorizontal(list, row.RectTransform, 0.5f, 7));

        var scroller = view.Add<ScrollRectScrollTo>();
        scroller.StartDelayedScrollToVertical(list, 0.1f, 0);
        // The later request must replace the one to 0.1. Aligning by the upper edge wants (1000 -
        // 500 - 400) / 600, about 0.167.
        scroller.StartDelayedScrollToVertical(list, ScrollRectScrollTo.ScrollToRectVertical(list, row.RectTransform, 1, 0), 0);
        Frames(2);
        // The row's upper edge meets that of the view.
        Assert.Equal(view.RectTransform.Corners[1].Y, row.RectTransform.Corners[1].Y, 0.1f);
        scroller.StartDelayedScrollToVertical(list, 0, 0);
        scroller.StopDelayedScrollTo();
        Frames(2);
        // A stopped request must not run later: the list would then stand at 0, the very bottom.
        Assert.NotEqual(0, list.VerticalPosition);
    }

    [Fact]
    public void A_follower_moves_with_its_leader_and_lets_go_of_it()
    {
        var (leader, follower) = (List(2000), List(900));
        follower.Object.SetActive(false);
        var link = Set(follower.Object.Add<ScrollWithScrollRect>(), ("scrollView", follower), ("otherScrollView", leader));
        follower.Object.SetActive(true);
        Frames();
        leader.VerticalPosition = 0.25f;
        Frames();
        // The follower's content grows from 900 to the leader's 2000, so that equal positions also
        // mean equal distances.
        Assert.Equal((2000, 0.25f), (follower.Content!.Size.Y, follower.VerticalPosition));
        // Destroying the link must also end its listening to the leader; otherwise the next move
        // would carry the follower to 0.75.
        EngineObject.DestroyNow(link);
        leader.VerticalPosition = 0.75f;
        Frames();
        Assert.Equal(0.25f, follower.VerticalPosition);

        ScrollView List(float height)
        {
            var view = Box(300, 400);
            view.SetActive(false);
            var list = view.Add<ScrollView>();
            list.Content = Box(300, height, view).RectTransform;
            view.SetActive(true);
            return list;
        }
    }

    [Fact]
    public void A_rectangle_grows_with_its_own_text()
    {
        var box = Box(10, 10);
        var label = box.Add<Label>();
        // The component is already awake when its field is set, so it is switched off and on to
        // start again with useWidth in force.
        Set(box.Add<TextTransformResizer>(), ("useWidth", true)).On = false;
        box.Get<TextTransformResizer>()!.On = true;
        label.Text = "Keeper of the Second-Best Teaspoons";
        Assert.Equal(label.PreferredWidth, box.RectTransform.Size.X);
        // Only the width was asked for, so the height keeps its 10.
        Assert.Equal(10, box.RectTransform.Size.Y);
    }

    [Fact]
    public void Groups_take_the_colours_of_the_content()
    {
        LoggedErrors.Expect("Recolour Lumaroom has not been assigned");
        UIRecolourData Colours(params (string Group, string Colour)[] groups) => RecordJson.Read<UIRecolourData>(
            $$"""{"UiGroupDatas":[{{string.Join(',', groups.Select(g => $$"""{"groupId":"{{g.Group}}","groupColour":"{{g.Colour}}"}"""))}}]}""")!;

        var controller = new SceneObject("colours").Add<UIColourController>();
        // The same group is given twice, blue and then red. The later entry wins, which the test
        // sees as red on the image.
        controller.ChangeGlobalColourData(Colours(("dial", "#0000FF"), ("dial", "#FF0000")));
        var (image, kept) = (Box(9, 9).Add<Image>(), Box(9, 9).Add<Image>());
        Set(image.Object.Add<UIRecolourGroup>(), ("groupId", "dial"), ("imagesInGroup", new[] { image }));
        var manual = Set(kept.Object.Add<UIRecolourGroup>(), ("groupId", "dial"), ("imagesInGroup", new[] { kept }));
        Frames();
        Assert.Equal(new Colour(1, 0, 0), image.Colour);
        // A colour set by hand takes the group out of the controller's reach: the change to white
        // below recolours the other image and leaves this one green.
        manual.SetColourFromUIData(Colours(("dial", "#00FF00")));
        controller.ChangeGlobalColourData(Colours(("dial", "#FFFFFF")));
        Assert.Equal((Colour.White, new Colour(0, 1, 0)), (image.Colour, kept.Colour));
        // An id without a group gives magenta and not an exception.
        Assert.Equal(new Colour(1, 0, 1), controller.ReturnColourFromStringId("nobody's", null));
    }
}
