/*
 * Runs an animator controller, written as XML, in a hosted engine and checks states, transitions,
 * triggers, clips, clip events and state behaviours frame by frame. The constructor writes the
 * controller under two paths, builds a panel with a Title inside a Box and gives its animator the
 * first one. Each test then sets parameters, lets time pass with Frames and reads the position,
 * the state or what the behaviours told. The list in Counter is static and outlives a test, so the
 * constructor empties it before anything plays.
 */
using Engine.Core;
using Engine.Motion;

namespace Tests;

public class AnimatorTests : ContentTest
{
    /// <summary>
    /// Most expected numbers come from here: open moves x from 0 to 100 and scales the title from
    /// 0.5 to 1 in 0.2 s, so 0.1 s gives 50 and 0.75. The way to Closing names no state to start
    /// from; it needs Close set and Locked not set.
    /// </summary>
    const string Panel = """
        <animator>
          <trigger name="Close"/>
          <trigger name="Shake"/>
          <bool name="Locked"/>
          <state name="Open" clip="open"/>
          <state name="Closing" clip="close"/>
          <state name="Shaking" clip="shake"><Counter step="2"/></state>
          <to state="Closing" when="Close !Locked" mix="0.1"/>
          <to from="Open" state="Shaking" when="Shake"/>
          <to from="Shaking" state="Open" after="end"/>
          <clip name="open" length="0.2"><track pos="0:0 0|0.2:100 0"/><track node="Box/Title" scale="0:0.5 0.5|0.2:1 1"/></clip>
          <clip name="close" length="0.2"><track pos="0:0 0|0.2:0 50"/><event at="0.2" call="HideComplete"/></clip>
          <clip name="shake" length="0.1"><track rot="0:0|0.1:90"/></clip>
        </animator>
        """;

    class Hider : Component
    {
        public int hidden;
        /// <summary>
        /// Chooses what the event at the end of the close clip does: take the controller from the
        /// animator that is just playing it, or switch the object off.
        /// </summary>
        public bool forgets;
        /// <summary>
        /// Called by name from the event in the close clip, so the two names must change together.
        /// </summary>
        void HideComplete()
        {
            hidden++;
            if (forgets) Get<Animator>()!.Controller = null;
            else Object.SetActive(false);
        }
    }

    /// <summary>
    /// The controller text names this class and sets step through the attribute of the same name;
    /// renaming either breaks the Shaking state.
    /// </summary>
    class Counter : StateBehaviour
    {
        public int step;
        public int count;
        /// <summary>
        /// Static, so that a test can read it without getting hold of the behaviour that belongs to
        /// the controller.
        /// </summary>
        public static readonly List<string> Told = [];
        public override void OnEnter(Animator animator) => Told.Add("enter");
        public override void OnUpdate(Animator animator) => Told.Add($"{count += step}");
        public override void OnExit(Animator animator) => Told.Add("exit");
    }

    readonly SceneObject title;
    readonly Animator animator;
    readonly Hider hider;

    public AnimatorTests()
    {
        Counter.Told.Clear();
        // "100 0" stands only in the open clip, so the second file differs just in where that clip
        // ends: at x 200.
        Write(("ui/panel.animator.xml", Panel), ("ui/other.animator.xml", Panel.Replace("100 0", "200 0")));
        var o = new SceneObject("panel");
        // The second track of the open clip looks for "Box/Title" from the animator's object
        // downwards, so these names and this nesting are needed.
        title = new SceneObject("Title", new SceneObject("Box", o));
        hider = o.Add<Hider>();
        animator = o.Add<Animator>();
        animator.Controller = Assets.Load<AnimatorController>("ui/panel");
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Rounded, so that mixed positions can be compared exactly.
    /// </summary>
    float X => MathF.Round(animator.Transform.LocalPosition.X, 2);

    [Fact]
    public void The_first_state_plays_and_then_writes_nothing()
    {
        // No frame has run yet: setting the controller already puts the first pose in place.
        Assert.Equal(0.5f, title.Transform.LocalScale.X);
        Frames(1, 0.1);
        Assert.Equal((50, 0.75f, "Open"), (X, title.Transform.LocalScale.X, animator.State));
        Frames(2, 0.1);
        Assert.Equal(100, X);
        // The clip ended at 0.2 s. A position set by hand would be overwritten here if the
        // animator went on writing its last pose.
        animator.Transform.LocalPosition = new(7, 0, 0);
        Frames(2, 0.1);
        Assert.Equal(7, X);
    }

    [Fact]
    public void A_trigger_stays_set_until_a_transition_uses_it()
    {
        animator.SetBool("Locked", true);
        animator.SetTrigger("Close");
        Frames(3);
        Assert.True(animator.IsSet("Close") && animator.State == "Open");
        animator.SetBool("Locked", false);
        Frames(1);
        Assert.False(animator.IsSet("Close"));
        Assert.Equal(("Closing", true), (animator.State, animator.InTransition));
        animator.SetTrigger("Nothing");
        Assert.False(animator.IsSet("Nothing"));
    }

    [Fact]
    public void Closing_leads_over_and_calls_its_end_then_opens_anew()
    {
        Frames(2, 0.1);
        animator.SetTrigger("Close");
        // After 0.05 s the close clip stands at y 12.5, and half of the 0.1 s mix makes that 6.25,
        // while x falls from 100 to 50.
        Frames(1, 0.05);
        // Half of the way over from 100, 0.
        Assert.Equal((50, 6.25f), (X, animator.Transform.LocalPosition.Y));
        Frames(5, 0.1);
        Assert.Equal(1, hider.hidden);
        animator.SetBool("Locked", true);
        // Switching the object on starts again in the first state at x 0, but parameters keep
        // their values, also one set while the object was off.
        hider.Object.SetActive(true);
        Assert.Equal(("Open", 0, true), (animator.State, X, animator.IsSet("Locked")));
    }

    [Fact]
    public void A_call_may_take_the_controller_away()
    {
        // The controller goes away in the middle of the animator's own update; the frames that
        // follow must pass without an error and with an empty state name.
        hider.forgets = true;
        animator.SetTrigger("Close");
        Frames(5, 0.1);
        Assert.Equal((1, ""), (hider.hidden, animator.State));
        Assert.Empty(Errors);
    }

    class FakeCanvas : Component, ICanvas;

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void Below_a_canvas_a_panel_closes_also_while_time_stands_still(bool canvas, int hidden)
    {
        if (canvas) hider.Object.Add<FakeCanvas>();
        // With the scale at zero, the close clip reaches its event only if the animator's object
        // carries a canvas.
        Clock.Scale = 0;
        animator.SetTrigger("Close");
        Frames(4, 0.1);
        Assert.Equal(hidden, hider.hidden);
    }

    [Fact]
    public void Clips_are_replaced_by_name_and_the_same_controller_restarts_nothing()
    {
        Frames(1, 0.1);
        // Setting the same controller changes nothing, so 0.1 and 0.05 s add up to x 75; a restart
        // would give 25.
        animator.Controller = Assets.Load<AnimatorController>("ui/panel");
        Frames(1, 0.05);
        Assert.Equal(75, X);

        // The clone keeps the replaced clip out of the controller that Assets hands to everybody.
        // Being another controller it does start anew: 0.1 s into a clip that ends at 200 gives
        // 100.
        var own = EngineObject.Clone(animator.Controller!);
        animator.Controller = own;
        own["open"] = Assets.Load<Clip>("ui/other");
        Frames(1, 0.1);
        Assert.Equal(100, X);
        Assert.Equal("open", Assets.Load<AnimatorController>("ui/panel")!["open"]!.Name);
        Assert.NotSame(own["open"], Assets.Load<AnimatorController>("ui/panel")!["open"]);
    }

    [Fact]
    public void Behaviours_follow_their_state_and_a_switched_off_animator_keeps_it()
    {
        animator.SetTrigger("Shake");
        Frames(1, 0.05);
        // The three frames while it is off add nothing to the list, and the count goes on from 2
        // to 4 afterwards.
        animator.On = false;
        Frames(3, 0.05);
        animator.On = true;
        Assert.Equal("Shaking", animator.State);
        Frames(2, 0.05);
        Assert.Equal(["enter", "2", "4", "exit"], Counter.Told);
        Assert.Equal("Open", animator.State);
    }

    [Fact]
    public void Mistakes_are_reported_with_their_line()
    {
        Write(("bad.animator.xml", """
            <animator>
              <state name="Open" clip="opn"/>
              <to state="Opn" when="Close"/>
              <to state="Open" when="Close"/>
              <clip name="open"><track posi="0:1 1"/><track pos="0.5:1 1|0.2:3 3"/></clip>
              <state name="Odd"><Countr/></state>
            </animator>
            """));
        var found = ContentCheck.Read(ContentFolder);
        foreach (var (line, word) in new[] { (2, "\"open\"?"), (3, "\"Open\"?"), (4, "\"Close\""), (5, "\"pos\"?"), (5, "time:value"), (6, "\"Counter\"?") })
            Assert.Single(found, p => p.Line == line && p.Text.Contains(word));
        Assert.Equal(6, found.Count);
    }

    [Fact]
    public void A_clip_player_queues_and_holds()
    {
        var player = title.Add<ClipPlayer>();
        player.Clips = animator.Controller;
        player.Play(player.Find("shake")!);
        // Shake lasts 0.1 s, then open follows; held at its end, it still counts as playing.
        player.Queue(player.Find("open")!, ClipEnd.Hold);
        Frames(1, 0.05);
        Assert.Equal(45, title.Transform.LocalAngles.Z, 3);
        Frames(4, 0.1);
        Assert.Equal((100, true), (title.Transform.LocalPosition.X, player.IsPlaying));
        player.Speed = 0;
        player.Time = 0.1;
        // Writes the pose for the time just set, without a frame: 0.1 s is x 50.
        player.Pose();
        Assert.Equal(50, title.Transform.LocalPosition.X);
    }

    [Theory]
    [InlineData("level", "idle")]
    [InlineData("level#collect", "collect")]
    [InlineData("level#colect", null)]
    public void A_reference_names_any_clip_of_a_file(string path, string? found)
    {
        // A scene shares the name "level", so the type asked for decides which file is meant; the
        // part behind # picks a clip by name.
        Write(("level.xml", "<scene><node/></scene>"),
            ("level.animator.xml", """<animator><state name="Idle" clip="idle"/><clip name="idle"/><clip name="collect"/></animator>"""));
        Assert.Equal(found is not null, Assets.BuiltIn.Has(typeof(Clip), path));
        if (found is not null) Assert.Equal(found, Assets.Load<Clip>(path)!.Name);
    }
}
