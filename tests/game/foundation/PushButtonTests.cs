/*
 * Checks the push button with simulated pointer input: its look, sound, animation and clicks, and
 * the states in which it must not click. Each test starts with one button cloned from the real
 * asset at x = 540 below a canvas. Press, Release and Tap move the pointer and run the frames that
 * the button needs to react. The field clicks counts for all buttons made by Add, and Bell.Rung
 * collects the names of the sounds they ask for.
 */
using Bellhaven.EffectControlSystem;
using Engine.Controls;
using Engine.Core;
using Engine.Motion;

namespace Tests;

public class PushButtonTests : GameTest
{
    /// <summary>
    /// Writes down its name each time the effect is asked for, so a test can check sounds without
    /// hearing them.
    /// </summary>
    class Bell(string name) : EffectItem
    {
        /// <summary>
        /// Shared by all bells and kept between tests, which is why the constructor clears it.
        /// </summary>
        public static readonly List<string> Rung = [];

        public override Effect? Effect()
        {
            Rung.Add(name);
            return base.Effect();
        }
    }

    readonly SceneObject canvas = new("Canvas");
    readonly PushButton button;
    int clicks;

    public PushButtonTests()
    {
        canvas.Add<Canvas>();
        canvas.Add<EffectController>();
        button = Add(540);
        Bell.Rung.Clear();
    }

    /// <summary>
    /// The buttons stand at the same height of 960 and differ only in x, which is all that Press
    /// needs to pick one.
    /// </summary>
    PushButton Add(float x)
    {
        var made = EngineObject.Clone(Assets.Load<SceneObject>("ui/button")!, canvas).Get<PushButton>()!;
        made.RectTransform.Position = new(x, 960, 0);
        made.clickSound = new Bell("tap") { effectName = "Tap" };
        made.onClickActions.Add(() => clicks++);
        return made;
    }

    void Press(float x = 540)
    {
        Host.Devices.MoveTo(x, 960);
        Host.Devices.Button(true);
        // The input is only taken in by the frame loop, so the test must let it run before it
        // looks at the button.
        Frames(2);
    }

    void Release()
    {
        Host.Devices.Button(false);
        Frames(2);
    }

    void Tap(float x = 540)
    {
        Press(x);
        Release();
    }

    /// <summary>
    /// The last four characters of the sprite's path name the state: "down" is pressed, "f-up" the
    /// end of the normal face, and "-off" greyed out.
    /// </summary>
    string Look => button.targetImage!.Sprite!.Path[^4..];

    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    public void It_presses_rings_and_clicks_also_when_time_stands_still(float scale)
    {
        // With a scale of 0 game time stands still, yet the press, the animation and the delayed
        // click must all come through.
        Clock.Scale = scale;
        button.waitForAnimation = true;
        Frames();
        Press();
        Frames(5);
        // The button's second child sinks by 7 together with the pressed face.
        Assert.Equal(("down", "Button Pressed", -7), (Look, button.buttonAnimator!.State, button.Object.Children[1].RectTransform.AnchoredPosition.Y));
        Release();
        Assert.Equal(("f-up", 1, "tap"), (Look, clicks, string.Join(' ', Bell.Rung)));
        Frames(20);
        // The animator switches itself off once it is back in Idle.
        Assert.Equal(("Idle", false), (button.buttonAnimator.State, button.buttonAnimator.On));
    }

    [Fact]
    public void Nobody_waits_for_an_animator_that_never_answers()
    {
        var deaf = new SceneObject("deaf", button.Object).Add<Animator>();
        // The controller knows the trigger but has only one state and no way out of it, so the
        // release never shows up as a finished animation.
        File.WriteAllText(Path.Combine(DataFolder, "deaf.animator.xml"), """<animator><trigger name="Release"/><state name="a"/></animator>""");
        deaf.Controller = AnimatorController.Read(new AssetFile("deaf", () => File.OpenRead(Path.Combine(DataFolder, "deaf.animator.xml"))));
        (button.buttonAnimator, button.waitForAnimation) = (deaf, true);
        Tap();
        Assert.Equal(0, clicks);
        // The button gives up waiting within these 70 frames and clicks all the same. The second
        // tap shows that the wait ends cleanly and can begin again.
        Frames(70);
        Assert.Equal(1, clicks);
        Tap();
        Frames(70);
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void A_press_that_leaves_it_is_no_click()
    {
        Press();
        Host.Devices.MoveTo(540, 100);
        Frames(2);
        // The face comes up as soon as the pointer leaves, while the mouse button is still held.
        Assert.Equal("f-up", Look);
        Release();
        Assert.Equal(0, clicks);
        // A direct call needs no pointer and counts as a click.
        button.Clicked();
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void Dragging_from_it_scrolls_the_list_and_clicks_nothing()
    {
        var list = new SceneObject("List", canvas);
        list.RectTransform.SetSize(400, 400);
        var content = new SceneObject("Content", list);
        content.RectTransform.SetSize(400, 2000);
        list.Add<ScrollView>().Content = content.RectTransform;
        button.Object.SetParent(content);
        Press();
        // Five units are too little for a drag, so the button stays pressed. The move by 100 below
        // goes past that limit and hands the pointer to the list, which cancels the click.
        Host.Devices.MoveTo(540, 965);
        Frames();
        Assert.Equal("down", Look);
        var before = content.RectTransform.Position.Y;
        Host.Devices.MoveTo(540, 1060);
        Frames();
        Host.Devices.MoveTo(540, 1080);
        Frames(2);
        Release();
        Assert.NotEqual(before, content.RectTransform.Position.Y);
        Assert.Equal(("f-up", 0), (Look, clicks));
    }

    [Fact]
    public void It_greys_out_and_tells_of_it_once()
    {
        List<bool> told = [];
        button.OnInteractableChanged += told.Add;
        button.Interactable = false;
        button.Interactable = false;
        Frames(20);
        Tap();
        Assert.Equal(("-off", "Off", 0), (Look, button.buttonAnimator!.State, clicks));
        // Interactable was set to false twice, but only the change is reported.
        Assert.Equal([false], told);
        button.Interactable = true;
        Frames(20);
        Tap();
        Assert.Equal(1, clicks);

        var group = canvas.Add<CanvasGroup>();
        // A group above the button greys it out as well, although the button's own Interactable is
        // still true.
        group.Interactable = false;
        Tap();
        Assert.Equal(("-off", 1), (Look, clicks));
    }

    [Fact]
    public void Greyed_out_before_it_was_ever_seen_it_still_knows_its_own_colours()
    {
        var prototype = Assets.Load<SceneObject>("ui/button")!;
        var hidden = new SceneObject("Hidden", canvas) { Active = false };
        var unseen = EngineObject.Clone(prototype, hidden).Get<PushButton>()!;
        // The clone sits below an inactive parent and has not woken yet. Waking must keep the
        // greyed state without taking the grey face for the normal one.
        unseen.Interactable = false;
        hidden.SetActive(true);
        Assert.EndsWith("-off", unseen.targetImage!.Sprite!.Path);
        unseen.Interactable = true;
        Assert.EndsWith("-up", unseen.targetImage.Sprite.Path);
    }

    [Fact]
    public void The_light_text_of_a_dark_face_turns_dark_while_that_is_light()
    {
        var dusk = EngineObject.Clone(Assets.Load<SceneObject>("ui/keys/dusk")!, canvas).Get<PushButton>()!;
        var label = dusk.InChildren<Label>().Single();
        var light = label.Colour;
        dusk.Interactable = false;
        // The greyed face is light, so the label must go from nearly white to dark to stay
        // readable.
        Assert.True(label.Colour.R < 0.3f && light.R > 0.9f);
        // A copy that was made meanwhile finds its way back too.
        foreach (var key in new[] { EngineObject.Clone(dusk.Object, canvas).Get<PushButton>()!, dusk })
        {
            key.Interactable = true;
            Assert.Equal(light, key.targetText!.Colour);
        }
    }

    [Fact]
    public void A_lock_leaves_only_the_chosen_ones()
    {
        var other = Add(200);
        PushButton.LockButtons([other], disableOthers: true, pulseEnabled: true);
        Frames(5);
        Tap();
        // The lock also holds against a direct call, so neither this nor the tap before it counts.
        button.Clicked();
        Assert.Equal((0, "-off", "Wants attention"), (clicks, Look, other.buttonAnimator!.State));
        Tap(200);
        Assert.Equal(1, clicks);

        // Set during the lock, this does not outlast it: after the unlock both buttons click
        // again, which takes the count from 1 to 3.
        other.Interactable = false;
        PushButton.UnlockButtons();
        Frames(30);
        Tap();
        Tap(200);
        Frames(20);
        Assert.Equal((3, "Idle"), (clicks, button.buttonAnimator!.State));
    }

    [Fact]
    public void One_that_works_once_waits_for_its_object_to_come_back()
    {
        button.disableOnClick = true;
        Tap();
        Tap();
        button.Clicked();
        Assert.Equal(1, clicks);
        // Switching the object off and on is what arms the button again; until then neither a tap
        // nor a direct call gets through.
        button.Object.SetActive(false);
        button.Object.SetActive(true);
        Tap();
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void Sounds_that_follow_one_another_begin_anew()
    {
        // The single sound is taken away so that only the sequence is recorded.
        button.clickSound = null;
        button.useSequentialSounds = true;
        button.sequentialClickSounds = [.. new[] { "do", "re", "mi" }.Select(name => new Bell(name) { effectName = name })];
        // The fourth tap is one more than there are sounds, so it starts again at "do".
        for (var i = 0; i < 4; i++) Tap();
        Assert.Equal("do re mi do", string.Join(' ', Bell.Rung));
    }
}
