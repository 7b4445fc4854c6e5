/*
 * Plays mouse and keyboard for a hosted engine and checks which control is hit, which events it
 * gets in which order, who has the focus and what is drawn. The constructor makes one canvas; Box
 * and Key place controls on it, and Drag and Tap move the devices and run a frame for each step,
 * since input takes effect in a frame. The screen is 1080 by 1920 with y going up, and on this
 * canvas a screen point and a position are the same numbers. Expected values therefore follow from
 * the middle and size given to each box.
 */
using System.Numerics;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using SkiaSharp;

namespace Tests;

public class ControlTests : HostTest
{
    readonly Canvas canvas;

    public ControlTests() => canvas = new SceneObject("Canvas").Add<Canvas>();

    /// <summary>A box on the canvas; its middle stands at that screen point.</summary>
    SceneObject Box(float x, float y, float width, float height, SceneObject? parent = null)
    {
        var o = new SceneObject("Box", parent ?? canvas.Object);
        o.Add<Image>();
        o.RectTransform.SetSize(width, height);
        // Counts from the screen and not from the parent, so a box within a window is placed by
        // the same numbers as one beside it.
        o.RectTransform.Position = new(x, y, 0);
        return o;
    }

    (Button Button, Func<int> Clicks) Key(float x, float y, SceneObject? parent = null)
    {
        var (button, clicks) = (Box(x, y, 100, 100, parent).Add<Button>(), 0);
        button.onClick.Add(() => clicks++);
        // A function, since a plain number would be copied now and stay 0.
        return (button, () => clicks);
    }

    /// <summary>Presses there, moves on in steps and lets go; each in a frame of its own.</summary>
    void Drag(params (float X, float Y)[] way)
    {
        // The first step below goes to this same point, so the press has a frame without movement
        // before any drag.
        Host.Devices.MoveTo(way[0].X, way[0].Y);
        Host.Devices.Button(true);
        foreach (var (x, y) in way)
        {
            Host.Devices.MoveTo(x, y);
            Host.Frame(Tick);
        }
        // Letting go takes a frame of its own, in which a drag that has begun is told once more,
        // with no movement.
        Host.Devices.Button(false);
        Host.Frame(Tick);
    }

    /// <summary>Waits before it taps, or the tap would belong to the press before.</summary>
    void Tap(float x, float y)
    {
        Host.Frame(0.6);
        Drag((x, y));
    }

    [Fact]
    public void New_colours_are_seen_at_once()
    {
        var (button, _) = Key(100, 100);
        button.Colours = button.Colours with { normal = Colour.Black };
        // No frame runs in between: the setter itself has to repaint the graphic.
        Assert.Equal(Colour.Black, button.TargetGraphic!.Tint);
    }

    class World : Raycaster, IPotentialDrag, IDrag
    {
        public readonly List<string> Told = [];

        /// <summary>
        /// Hits everywhere, infinitely far away, but puts itself at the head of the list. Controls
        /// win only if hits are ordered by distance and not by their place in the list.
        /// </summary>
        public override void Raycast(PointerEvent e, List<PointerHit> hits) => hits.Insert(0, new(Object, float.PositiveInfinity, hits.Count));
        public void OnPotentialDrag(PointerEvent e) => Told.Add("press");
        public void OnDrag(PointerEvent e) => Told.Add($"drag {e.Position.X}");
    }

    [Fact]
    public void The_interface_stands_where_the_screen_shows_it()
    {
        Assert.Equal(new Vector3(540, 960, 0), canvas.Transform.Position);
        var corner = new SceneObject("Corner", canvas.Object).RectTransform;
        (corner.AnchorMin, corner.AnchorMax, corner.AnchoredPosition) = (new(1, 0), new(1, 0), new(-30, 20));
        // Anchored to the lower right corner at 1080, 0, so 30 to the left and 20 up gives 1050,
        // 20.
        Assert.Equal(new Vector3(1050, 20, 0), corner.Position);
        Assert.Equal(new Vector3(1050, 20, 0), canvas.Camera!.WorldToScreen(corner.Position) with { Z = 0 });
    }

    class Faulty : Raycaster
    {
        public override void Raycast(PointerEvent e, List<PointerHit> hits) => throw new InvalidOperationException("blind");
    }

    [Fact]
    public void A_press_on_a_control_never_reaches_the_world_and_one_beside_it_does()
    {
        LoggedErrors.Expect("blind");
        // A raycaster that throws is logged and must not keep the others from being asked.
        new SceneObject("Faulty").Add<Faulty>();
        var world = new SceneObject("World").Add<World>();
        var (button, clicks) = Key(200, 200);
        // The press belongs to the button, so the world hears nothing even when the pointer
        // leaves; let go elsewhere, it is no click either.
        Drag((200, 200), (900, 900));
        Assert.Empty(world.Told);
        Assert.Equal(0, clicks());

        // The step of 5 is too short to begin a drag, so no "drag 905" is told. "drag 200" comes
        // twice, for the last step and for letting go.
        Drag((900, 900), (905, 900), (200, 900));
        Assert.Equal(["press", "drag 200", "drag 200"], world.Told);

        // An image that takes no input lets the press through to the world, although the button is
        // still there.
        button.Get<Image>()!.TakesInput = false;
        Tap(200, 200);
        Assert.Equal(("press", 0), (world.Told[^1], clicks()));
    }

    [Fact]
    public void What_is_drawn_last_is_hit_first_and_masks_cut_it_off()
    {
        var (_, below) = Key(300, 300);
        // The window reaches from 280 to 380 and the upper button from 260 to 360. So 290 hits the
        // upper one, while at 270 the mask cuts it off and the lower one gets the tap.
        var window = Box(330, 300, 100, 100);
        window.Add<Mask>();
        var (_, above) = Key(310, 300, window);
        Tap(290, 300);
        Tap(270, 300);
        Assert.Equal((1, 1), (below(), above()));
        // The second child is the window. With a canvas of its own on a layer the camera doesn't
        // show, it isn't hit either, and the tap at 290 falls to the lower button.
        canvas.Object.Children[1].Layer = 3;
        canvas.Object.Children[1].Add<Canvas>();
        canvas.Camera!.LayerMask = ~(1 << 3);
        Tap(290, 300);
        Assert.Equal((2, 1), (below(), above()));
        canvas.Camera.LayerMask = -1;
    }

    [Fact]
    public void A_canvas_of_the_world_is_hit_where_the_main_camera_shows_it()
    {
        var camera = new SceneObject("Main").Add<Camera>();
        (camera.IsMain, camera.Size) = (true, 5);
        camera.Transform.Position = new(10, 0, -50);
        var room = new SceneObject("Room");
        room.Add<SortingGroup>();
        // A size of 5 shows 10 units on 1920 pixels, 192 for each unit; this scale makes one
        // canvas unit one pixel.
        room.Transform.LocalScale = new(1 / 192f);
        room.Transform.Position = new(11, 2, 0);
        var world = new SceneObject("World", room).Add<Canvas>();
        world.World = true;
        var (button, clicks) = Key(0, 0, world.Object);
        button.RectTransform.AnchoredPosition = default;
        var point = camera.WorldToScreen(button.Transform.Position);
        // The room stands 1 right of the camera and 2 above it: 540 + 192 is 732 and 960 + 384 is
        // 1344.
        Assert.Equal((732, 1344), (point.X, point.Y));
        // The button reaches 50 from its middle, so 45 off is a hit and the next tap, 55 off, is
        // none.
        Tap(732 + 45, 1344 - 45);
        Tap(732 + 55, 1344);
        Assert.Equal(1, clicks());
        // A button on the screen's canvas at the same point goes before the one in the world.
        var (_, before) = Key(732, 1344);
        Tap(732, 1344);
        Assert.Equal((1, 1), (clicks(), before()));
    }

    [Fact]
    public void A_picture_shows_order_groups_masks_and_own_sorting()
    {
        canvas.Object.Add<Image>().Colour = Colour.Black;
        var window = Box(200, 1000, 200, 200);
        window.Add<Mask>();
        window.Add<CanvasGroup>().Alpha = 0.5f;
        Box(300, 1000, 200, 200, window).Get<Image>()!.Colour = new(1, 0, 0);
        // Lies wholly outside the masked window and is still seen: a canvas with its own sorting
        // leaves the mask, but keeps the group's alpha.
        var raised = Box(600, 1000, 200, 200, window);
        raised.Get<Image>()!.Colour = new(0, 0, 1);
        raised.Add<Canvas>().OverrideSorting = true;
        // Comes later in the tree than the raised box and is yet drawn below it.
        Box(600, 1000, 100, 100).Get<Image>()!.Colour = new(0, 1, 0);

        // A tenth of the screen in each direction; At divides by 10 and turns y round, as rows of
        // a picture count downwards.
        using var surface = SKSurface.Create(new SKImageInfo(108, 192));
        Host.Frame(Tick, surface.Canvas);
        using var pixels = surface.Snapshot().PeekPixels();
        string At(int x, int y) => pixels.GetPixelColor(x / 10, 191 - y / 10).ToString();
        // The alpha of 0.5 works on each graphic by itself: white over black is 808080, and red
        // over that is c04040, not the 800000 of a group faded as a whole. At 350 the mask cuts,
        // and at 600 blue lies half over green.
        Assert.Equal("#ff808080 #ffc04040 #ff000000 #ff007f80 #ff000000",
            $"{At(150, 1000)} {At(250, 1000)} {At(350, 1000)} {At(600, 1000)} {At(900, 1000)}");

        raised.Get<Canvas>()!.SortingOrder = -1;
        Host.Frame(Tick, surface.Canvas);
        using var after = surface.Snapshot().PeekPixels();
        // Sorted at -1, the blue box falls behind the black background. The pixel is x 540, y
        // 1000, within the blue box but beside the green one.
        Assert.Equal("#ff000000", after.GetPixelColor(54, 91).ToString());
    }

    [Fact]
    public void A_tap_between_two_frames_is_one_click()
    {
        var (_, clicks) = Key(200, 200);
        Host.Devices.MoveTo(200, 200);
        Host.Devices.Button(true);
        // Press and release both come before the first frame. The engine has to spread them over
        // two frames, and the move to 800 afterwards must not spoil the click.
        Host.Devices.Button(false);
        Host.Devices.MoveTo(800, 800);
        List<(TouchPhase, int)> seen = [];
        for (var i = 0; i < 3; i++)
        {
            Host.Frame(Tick);
            // Frames without a touch add nothing, so the two entries also show that the third
            // frame is quiet.
            if (Input.Touches is [var touch]) seen.Add((touch.Phase, clicks()));
        }
        Assert.Equal([(TouchPhase.Began, 0), (TouchPhase.Ended, 1)], seen);
    }

    [Fact]
    public void A_drag_from_a_button_scrolls_the_list_and_clicks_nothing()
    {
        var view = Box(500, 500, 300, 400);
        var content = new SceneObject("Content", view).RectTransform;
        (content.AnchorMin, content.AnchorMax, content.Pivot, content.SizeDelta) = (new(0, 1), new(1, 1), new(0.5f, 1), new(0, 1000));
        var scroll = view.Add<ScrollView>();
        scroll.Content = content;
        var (button, clicks) = Key(500, 500, content.Object);
        // A move of 5 is still a click and leaves the list where it is.
        Drag((500, 500), (500, 505));
        Assert.Equal((1, 0), (clicks(), content.AnchoredPosition.Y));

        Drag((500, 500), (500, 560), (500, 620));
        Assert.Equal(1, clicks());
        // The button hangs on the content and has to rise by just as much as the content does.
        Assert.Equal((content.AnchoredPosition.Y, true), (button.Transform.Position.Y - 500, content.AnchoredPosition.Y >= 120));
        // The list glides on, and a pull beyond the end comes back.
        Frames(30);
        // The content is 1000 high and the view 400, so 600 is the furthest the list can go.
        Assert.InRange(content.AnchoredPosition.Y, 200, 600);
        // The finger stays at the last point for a second step, so the list is held beyond its end
        // without speed when it is let go.
        Drag((500, 600), (500, 200), (500, -900), (500, -900));
        Assert.True(content.AnchoredPosition.Y < -50);
        Frames(12);
        Assert.Equal(0, content.AnchoredPosition.Y, 0.01f);

        Host.Devices.MoveTo(500, 500);
        Host.Devices.Scroll(0, -1);
        Frames(30);
        Assert.Equal(scroll.WheelStep, content.AnchoredPosition.Y, 1f);
    }

    [Fact]
    public void Groups_close_open_and_let_pass_what_is_below_them()
    {
        var world = new SceneObject("World").Add<World>();
        var panel = new SceneObject("Panel", canvas.Object);
        var outer = panel.Add<CanvasGroup>();
        var inner = new SceneObject("Inner", panel).Add<CanvasGroup>();
        var (button, clicks) = Key(200, 200, inner.Object);

        // A disabled button still blocks: it isn't clicked, but the world doesn't get the press
        // either.
        outer.Interactable = false;
        Tap(200, 200);
        Assert.Equal((0, 0, ControlState.Disabled), (clicks(), world.Told.Count, button.State));
        // The inner group no longer heeds the outer one, which is still not interactable, so the
        // button works again.
        inner.IgnoreParents = true;
        Tap(200, 200);
        Assert.Equal(1, clicks());

        // Without blocking, the press passes through the button to the world.
        inner.BlocksInput = false;
        Tap(200, 200);
        Assert.Equal((1, 1), (clicks(), world.Told.Count));
        (inner.BlocksInput, outer.BlocksInput) = (true, false);
        Tap(200, 200);
        Assert.Equal(2, clicks());
        // Now the outer group counts again, and as it doesn't block, the world gets this tap
        // although the inner group would block.
        inner.IgnoreParents = false;
        Tap(200, 200);
        Assert.Equal((2, 2), (clicks(), world.Told.Count));
    }

    /// <summary>
    /// Writes down each event as it comes, so that a test can compare the whole order as one line
    /// of text.
    /// </summary>
    class Knob : Selectable, IBeginDrag, IDrag, IEndDrag
    {
        public readonly List<string> Told = [];

        void Tell(string what) => Told.Add(what);
        protected override void OnCanvasGroupChanged() => Tell("group");
        public override void OnPointerDown(PointerEvent e) => Tell("down");
        public override void OnPointerUp(PointerEvent e) => Tell("up");
        public override void OnPointerEnter(PointerEvent e) => Tell("enter");
        public override void OnPointerExit(PointerEvent e) => Tell("exit");
        /// <summary>
        /// Offers the event to the parents as well and tells whether one of them took it; a plain
        /// "begin" in the list means none did.
        /// </summary>
        public void OnBeginDrag(PointerEvent e) => Tell(Pointer.HandUp<IBeginDrag>(Object.Parent, e) ? "begin above" : "begin");
        public void OnDrag(PointerEvent e) => Tell($"drag {e.Delta.X}");
        public void OnEndDrag(PointerEvent e) => Tell($"end {e.Dragging}");
    }

    [Fact]
    public void Events_come_in_their_order()
    {
        var knob = Box(200, 200, 100, 100).Add<Knob>();
        knob.Object.SetActive(false);
        // Drops what was told when the knob was added, so the list begins with the switching on,
        // which gives "group".
        knob.Told.Clear();
        knob.Object.SetActive(true);
        Drag((200, 200), (205, 200), (240, 200), (400, 200), (400, 200));
        // The step to 205 is too short for a drag, so the first movement told is 35, from 205 to
        // 240. The knob ends at 250, thus exit comes before drag 160. The two zeros are the
        // repeated point and the release; up comes before end, which still sees Dragging as true.
        Assert.Equal("group enter down begin drag 35 exit drag 160 drag 0 drag 0 up end True", string.Join(" ", knob.Told));
    }

    class Bubble : Component, IPointerDown, IPointerUp, IPointerClick, IDrag
    {
        public string Last = "", Pops = "";

        void Tell(string what)
        {
            // Kept before the object is destroyed, so an event that came afterwards would
            // overwrite it and be noticed.
            Last = what;
            if (what == Pops) DestroyNow(Object);
        }

        public void OnPointerDown(PointerEvent e) => Tell("down");
        public void OnPointerUp(PointerEvent e) => Tell("up");
        public void OnPointerClick(PointerEvent e) => Tell("click");
        public void OnDrag(PointerEvent e) => Tell("drag");
    }

    [Theory]
    [InlineData("down")]
    [InlineData("drag")]
    [InlineData("up")]
    [InlineData("click")]
    public void What_its_own_event_destroys_gets_no_other_and_leaves_the_pointer_free(string pops)
    {
        var bubble = Box(200, 200, 200, 200).Add<Bubble>();
        bubble.Pops = pops;
        // The way stays within the box, which reaches from 100 to 300, so up and click come even
        // after a drag.
        Drag((200, 200), (230, 200), (240, 200));
        Assert.Equal(pops, bubble.Last);
        // A new button at the same place is clicked only if the pointer has let go of the
        // destroyed one.
        var (_, clicks) = Key(200, 200);
        Tap(200, 200);
        Assert.Equal(1, clicks());
        Assert.Empty(Errors);
    }

    [Fact]
    public void Sliders_and_switches_tell_only_what_is_new()
    {
        var slider = Box(500, 300, 400, 60).Add<Slider>();
        var handle = new SceneObject("Handle", slider.Object).RectTransform;
        handle.SizeDelta = new(40, 40);
        (slider.Greatest, slider.Handle, slider.WholeNumbers) = (10, handle, true);
        List<string> told = [];
        slider.Changed += v => told.Add($"{v}");
        // The slider reaches from 300 to 700, 40 pixels for each whole number. 340 is 1; 341
        // rounds to 1 again and tells nothing; 500 is 5; 900 is held at 10.
        Drag((340, 300), (341, 300), (500, 300), (900, 300));
        Assert.Equal(["1", "5", "10"], told);
        Assert.Equal(700, handle.Position.X);

        var toggle = Box(500, 600, 60, 60).Add<Toggle>();
        toggle.Mark = Box(500, 600, 30, 30, toggle.Object).Get<Image>();
        toggle.Changed += v => told.Add($"{v}");
        Tap(500, 600);
        // The tap has already set it, so this tells nothing: three values of the slider and one of
        // the switch make 4.
        toggle.Value = true;
        Assert.Equal((true, "True", 4), (toggle.Mark!.On, told[^1], told.Count));
    }

    [Fact]
    public void A_dropdown_opens_over_everything_and_closes_with_a_choice_or_beside_it()
    {
        var dropdown = Box(300, 900, 200, 60).Add<Dropdown>();
        var list = Box(300, 800, 200, 100, dropdown.Object);
        // Stacks the entries made from the one button, 50 high each, so the second one lies at 775
        // and a tap at 780 chooses it.
        list.Add<LinearLayout>().Column = true;
        Box(300, 800, 200, 50, list).Add<Button>();
        list.SetActive(false);
        // Lies under the open list, to show that a choice doesn't reach what is below.
        var (_, covered) = Key(300, 780);
        dropdown.Template = list;
        dropdown.options = [new("one"), new("two")];
        var told = 0;
        dropdown.Changed += _ => told++;

        Tap(300, 900);
        Tap(300, 780);
        Assert.Equal((1, 1, 0, false), (dropdown.Value, told, covered(), dropdown.IsOpen));
        Tap(300, 900);
        // Closes the list without a choice, so Changed stays at one call and the next tap at 780
        // reaches the button below.
        Tap(900, 100);
        Host.Frame(Tick);
        Tap(300, 780);
        Assert.Equal((1, 1, 1, false), (dropdown.Value, told, covered(), dropdown.IsOpen));
    }

    [Fact]
    public void One_press_takes_the_focus_from_one_field_to_another()
    {
        Box(300, 900, 200, 60).Add<TextField>();
        var second = Box(300, 700, 200, 60).Add<TextField>();
        Tap(300, 900);
        // The press that ends the first field's focus must also give it to the second, without
        // another tap.
        Tap(300, 700);
        Assert.Same(second, TextField.Focused);
    }

    [Fact]
    public void A_double_click_that_opens_a_form_leaves_its_field_the_focus()
    {
        var field = Box(300, 700, 200, 60).Add<TextField>();
        var (opener, _) = Key(300, 900);
        opener.onClick.Add(() =>
        {
            opener.Object.SetActive(false);
            TextField.Focus(field);
        });
        Tap(300, 900);
        // Drag doesn't wait as Tap does, so this is the second press of a double click. It lands
        // beside the field, yet must not take the focus that the first press gave.
        Drag((300, 900));
        Assert.Same(field, TextField.Focused);
        // After the wait this is a press of its own, and one beside the field does take the focus
        // away.
        Tap(300, 900);
        Assert.Null(TextField.Focused);
    }

    [Fact]
    public void Tab_goes_from_field_to_field_and_round()
    {
        var (first, second) = (Box(300, 900, 200, 60).Add<TextField>(), Box(300, 700, 200, 60).Add<TextField>());
        Tap(300, 900);
        foreach (var word in (string[])["me", "kettle", "@sea"])
        {
            // Word and Tab come in the same frame, so the letters have to go in before the focus
            // moves on. The third round is back in the first field and adds to "me".
            Host.Devices.Type(word);
            Host.Devices.Press(Engine.Core.Key.Tab);
            Host.Frame(Tick);
        }
        Assert.Equal(("me@sea", "kettle"), (first.Text, second.Text));
    }

    [Fact]
    public void A_text_field_takes_what_is_typed_and_allowed()
    {
        var field = Box(500, 500, 400, 60).Add<TextField>();
        field.Limit = 8;
        // Returning '\0' drops a letter and any other result is put in instead: digits vanish and
        // the rest becomes upper case, so "te4a" gives TEA.
        field.Check = (text, at, c) => char.IsAsciiDigit(c) ? '\0' : char.ToUpperInvariant(c);
        // Typed before the field has the focus, so it goes nowhere.
        Host.Devices.Type("lost");
        Host.Frame(Tick);
        Tap(500, 500);
        Host.Devices.Type("te4a");
        Host.Frame(Tick);
        // From TEA with the caret at the end, one step left and a backspace leave TA with the
        // caret behind the T.
        Host.Devices.Press(Engine.Core.Key.Left);
        Host.Devices.Press(Engine.Core.Key.Backspace);
        // All letters come in one slow frame, and keep their order.
        Host.Devices.Type("-and-\U0001F375coffee");
        Host.Frame(Tick);
        // TA leaves room for 6 of the 8. "-AND-" takes 5; the sign after it is two chars long with
        // one place left and stays out whole; C takes that place, and the rest is refused. The
        // caret stands behind the C, at 7.
        Assert.Equal(("T-AND-CA", 7), (field.Text, field.CaretPosition));

        Host.Devices.Press(Engine.Core.Key.SelectAll);
        Host.Devices.Press(Engine.Core.Key.Cut);
        // The field uses this cancel to give up its focus, so the rest of the program doesn't see
        // it as pressed.
        Host.Devices.Cancel();
        Host.Frame(Tick);
        Assert.Equal(("", "T-AND-CA", null, false), (field.Text, App.Clipboard, TextField.Focused, Input.CancelPressed));
    }

    [Theory]
    [InlineData(CameraDepths.Loading, false, true)]
    [InlineData(CameraDepths.StoryWords, true, true)]
    [InlineData(CameraDepths.LoadingBehindPrompt, false, false)]
    [InlineData(CameraDepths.LoadingBehindPrompt, true, false)]
    public void A_canvas_with_a_camera_of_its_own_takes_presses_by_that_depth(float depth, bool nested, bool inFront)
    {
        var own = new SceneObject("Own", nested ? canvas.Object : null).Add<Canvas>();
        own.Camera = own.Object.Add<Camera>();
        (own.Camera.ScreenSpace, own.Camera.Depth) = (true, depth);
        var (_, its) = Key(200, 300, own.Object);
        // Made last, at the same point, so the order in the tree would favour this one. The depth
        // of the cameras decides instead, and whether the other canvas is nested makes no
        // difference.
        var (_, footer) = Key(200, 300);
        Tap(200, 300);
        // Just one of the two gets the click, never both.
        Assert.Equal(inFront ? (1, 0) : (0, 1), (its(), footer()));
    }
}
