/*
 * Checks the life of scene objects and their components: when callbacks come and in what order,
 * what destroying, cloning and moving do, and how components are found. Most tests put a `Teller`
 * on objects; it adds each callback to the shared list `told`, which is then compared in full.
 * `Answer` lets a test act from inside a callback, for example to deactivate or to throw.
 * Destroying waits for the end of a frame unless `DestroyNow` is used.
 */
using Engine.Core;

namespace Tests;

public class ObjectTests : HostTest
{
    static readonly List<string> told = [];

    /// <summary>
    /// The list is static and outlives a test; xUnit makes a new instance for each one, so clearing
    /// it here gives each an empty list.
    /// </summary>
    public ObjectTests() => told.Clear();

    interface INamed
    {
        string Label { get; }
    }

    class Teller : Component, INamed
    {
        public Action<string>? Answer;
        public string Label => Name;

        void Tell(string what)
        {
            // Noted before `Answer` runs, so a callback that throws is still in the list.
            told.Add($"{Name} {what}");
            Answer?.Invoke(what);
        }

        protected override void HandleWake() => Tell("wake");
        protected override void HandleEnable() => Tell("enable");
        protected override void HandleDisable() => Tell("disable");
        protected override void HandleFirstFrame() => Tell("first");
        protected override void HandleFrame() => Tell("frame");
        protected override void HandleDestroy() => Tell("destroy");
    }

    /// <summary>
    /// A lower order runs earlier in a frame, whatever was created first.
    /// </summary>
    [Order(-10)]
    class Early : Teller;

    class Data : Component
    {
        public int amount = 1;
        public Data? partner;
        public List<Component> others = [];
        public SceneEvent clicked = new();
        /// <summary>
        /// A private field is copied with a clone only because of `[Data]`; the property gives the
        /// test access to it.
        /// </summary>
        [Data] Data? secret;
        public Data? Secret { get => secret; set => secret = value; }
    }

    /// <summary>
    /// Deactivated before any component is added, so that none wakes inside `Add`.
    /// </summary>
    static SceneObject Inactive(string name, SceneObject? parent = null)
    {
        var o = new SceneObject(name, parent);
        o.SetActive(false);
        return o;
    }

    [Fact]
    public void A_component_wakes_inside_Add_or_at_the_first_activation()
    {
        new SceneObject("a").Add<Teller>();
        Assert.Equal(["a wake", "a enable"], told);

        told.Clear();
        var later = Inactive("b");
        // Switched off in an inactive object: activation later wakes it but does not enable it.
        later.Add<Teller>().On = false;
        Frames(2);
        Assert.Equal(["a first", "a frame", "a frame"], told);
        told.Clear();
        later.SetActive(true);
        Assert.Equal(["b wake"], told);
    }

    [Fact]
    public void Callbacks_come_in_order_and_none_to_what_never_woke()
    {
        var parent = Inactive("parent");
        parent.Add<Teller>();
        new SceneObject("child", parent).Add<Teller>();
        Inactive("asleep", parent).Add<Teller>();
        parent.SetActive(true);
        Frames(1);
        EngineObject.Destroy(parent);
        // Destroying is put off: the parent still lives and gets one more frame before the disable
        // and destroy callbacks come.
        Assert.True(parent.IsAlive());
        Frames(1);
        // Each object wakes and is enabled before its children. At the end all are disabled first
        // and only then destroyed. "asleep" never woke, so it is not even told that it is
        // destroyed.
        Assert.Equal([
            "parent wake", "parent enable", "child wake", "child enable", "parent first", "child first", "parent frame", "child frame",
            "parent frame", "child frame", "parent disable", "child disable", "parent destroy", "child destroy"], told);
    }

    [Fact]
    public void What_deactivates_its_parent_while_waking_lets_nothing_below_it_wake()
    {
        var parent = Inactive("parent");
        // Runs during the wake callback, so the parent is inactive again before it is enabled and
        // before the child has its turn.
        parent.Add<Teller>().Answer = what => parent.SetActive(what != "wake");
        new SceneObject("child", parent).Add<Teller>();
        parent.SetActive(true);
        Assert.Equal(["parent wake"], told);
        Assert.False(parent.ActiveInScene);
    }

    class Passing : Component
    {
        protected override void HandleWake() => DestroyNow(this);
    }

    class Leaving : Component
    {
        protected override void HandleParentChange()
        {
            told.Add($"{Name} leaves");
            // This changes the parent again and so calls this method once more from within. The
            // second time there is no parent left to leave, which ends it.
            Object.SetParent(null);
        }
    }

    [Fact]
    public void What_goes_in_a_callback_does_not_keep_the_next_one_from_its_own()
    {
        // The inactive shelf keeps the source asleep, so `Passing` is still there to be copied.
        // The clone has no parent and wakes at once.
        var source = new SceneObject("source", Inactive("shelf"));
        source.Add<Passing>();
        var copy = EngineObject.Clone(source.Add<Teller>());
        Assert.Equal(["source wake", "source enable"], told);
        Assert.Equal([copy.RectTransform, copy], copy.Object.Components);

        told.Clear();
        var parent = new SceneObject("parent");
        foreach (var name in (string[])["a", "b"]) new SceneObject(name, parent).Add<Leaving>();
        parent.SetParent(new SceneObject("new"));
        // Each tells twice, for the move of its parent and for its own leaving. That `a` drops out
        // of the children meanwhile must not make the loop skip `b`.
        Assert.Equal(["a leaves", "a leaves", "b leaves", "b leaves"], told);
    }

    [Fact]
    public void A_destroyed_parent_counts_as_none()
    {
        var (gone, o) = (new SceneObject("gone"), new SceneObject("o"));
        EngineObject.DestroyNow(gone);
        var copy = EngineObject.Clone(o, gone);
        o.SetParent(gone);
        Assert.Equal([o, copy], Scenes.Active.Roots);
    }

    [Fact]
    public void Frames_run_by_order_then_by_enabling()
    {
        new SceneObject("a").Add<Teller>();
        var b = new SceneObject("b").Add<Teller>();
        new SceneObject("c").Add<Early>();
        Frames(1);
        // Off and on again puts `b` behind `d`, which was enabled in between.
        b.On = false;
        new SceneObject("d").Add<Teller>();
        b.On = true;
        told.Clear();
        Frames(1);
        // First-frame callbacks come before all frames, even before that of `Early`.
        Assert.Equal(["d first", "c frame", "a frame", "d frame", "b frame"], told);
    }

    [Fact]
    public void A_failing_frame_is_logged_once_and_all_others_run()
    {
        LoggedErrors.Expect("Teller on bad");
        // `Answer` is set after waking, so the first failure is "early" from the first-frame
        // callback. The five frames fail as well but add no further line to the log.
        new SceneObject("bad").Add<Teller>().Answer = what => throw new InvalidOperationException(what == "frame" ? "frames fail" : "early");
        new SceneObject("good").Add<Teller>();
        Frames(5);
        Assert.Equal(5, told.Count(t => t == "good frame"));
        Assert.Equal(5, told.Count(t => t == "bad frame"));
        Assert.Contains(Errors, e => e.StartsWith("Teller on bad: ", StringComparison.Ordinal) && e.Contains("early"));
        Assert.Single(Errors);
    }

    [Fact]
    public void The_destroyed_equals_null_but_not_before_its_frame_ends()
    {
        var o = new SceneObject("o");
        var component = o.Add<Teller>();
        INamed seen = component;
        EngineObject.Destroy(component);
        EngineObject.Destroy(o, after: 0.1);
        // `seen` is an interface, for which == compares mere references, so `IsAlive` has to be
        // asked.
        Assert.True(component != null && seen.IsAlive() && o.Get<INamed>() is not null);
        Frames(1);
        Assert.True(component == null && !seen.IsAlive() && o != null);
        Assert.Null(o.Get<INamed>());
        // With the first frame this makes 1/60 + 4 * 0.02 = 0.097 seconds, just short of 0.1; the
        // next frame goes past it.
        Frames(4, 0.02);
        Assert.True(o != null);
        Frames(1, 0.02);
        Assert.True(o == null);
    }

    [Fact]
    public void A_clone_keeps_name_and_data_points_into_itself_and_starts_without_listeners()
    {
        var outside = new SceneObject("outside").Add<Data>();
        var source = new SceneObject("source").Add<Data>();
        var child = new SceneObject("child", source.Object).Add<Data>();
        source.Transform.LocalPosition = new(3, 4, 5);
        source.partner = child;
        source.Secret = outside;
        source.others = [child, outside];
        source.amount = 7;
        source.Object.SetActive(false);
        source.clicked.Add(() => told.Add("clicked"));

        var copy = EngineObject.Clone(source, outside.Object);

        Assert.Equal("source", copy.Name);
        Assert.Equal(7, copy.amount);
        Assert.Equal(new(3, 4, 5), copy.Transform.LocalPosition);
        Assert.False(copy.Object.Active);
        // A reference to something inside the source is turned to its copy; one to the outside
        // stays as it is, also within a list.
        Assert.Same(copy.Object.Children[0].Get<Data>(), copy.partner);
        Assert.Same(outside, copy.Secret);
        Assert.Equal([copy.partner!, outside], copy.others);
        copy.clicked.Invoke();
        Assert.Empty(told);
        // The list itself is copied, so emptying one leaves the other full.
        copy.others.Clear();
        Assert.Equal(2, source.others.Count);
    }

    [Fact]
    public void An_inactive_panel_is_found_and_changed_before_it_wakes()
    {
        var panel = Inactive("panel").Add<Teller>();
        // Searching does not wake anything, so `Answer` is in place before the first callback.
        foreach (var teller in Scenes.Active.Roots[0].InChildren<Teller>(inactive: true)) teller.Answer = what => told.Add("injected");
        Assert.Empty(told);
        panel.Object.SetActive(true);
        Assert.Equal(["panel wake", "injected", "panel enable", "injected"], told);
    }

    [Fact]
    public void Children_are_found_depth_first()
    {
        var root = new SceneObject("root");
        var a = new SceneObject("a", root);
        new SceneObject("b", root).Add<Teller>();
        new SceneObject("a1", a).Add<Teller>();
        Inactive("a2", a).Add<Teller>();
        root.Add<Teller>();
        Assert.Equal(["root", "a1", "b"], root.InChildren<INamed>().Select(n => n.Label));
        Assert.Equal(["root", "a1", "a2", "b"], root.InChildren<INamed>(inactive: true).Select(n => n.Label));
        // `a` has no such component itself, so the search goes on up to the root.
        Assert.Equal("root", a.InParents<INamed>()?.Label);
        Assert.Equal(["root", "a1", "b"], Scenes.FindAll<INamed>().Select(n => n.Label));
    }

    [Fact]
    public void Moving_to_an_inactive_parent_disables_and_keeps_the_world_place()
    {
        var shelf = Inactive("shelf");
        shelf.Transform.Position = new(10, 0, 0);
        shelf.Transform.LocalAngles = new(0, 0, 90);
        shelf.Transform.LocalScale = new(2, 2, 2);
        var o = new SceneObject("o");
        o.Add<Teller>();
        o.Transform.Position = new(1, 2, 3);
        o.SetParent(shelf);
        Assert.Equal("o disable", told[^1]);
        Close(new(1, 2, 3), o.Transform.Position);
        // From the shelf the object is at -9,2,3. Turned back by 90 degrees, Y becomes 9, and the
        // scale of 2 halves it to 4.5 and Z to 1.5.
        Close(new(1, -0.5f * -9, 1.5f), o.Transform.LocalPosition with { X = 1 });
        o.SetParent(null, keepWorld: false);
        Assert.Equal("o enable", told[^1]);
        // The move to the shelf had halved the local scale. Without `keepWorld` the local values
        // stay, so it is still 0.5.
        Assert.Equal(0.5f, o.Transform.LocalScale.X, 5);
    }

    /// <summary>
    /// The turn by 90 degrees leaves small rounding errors in floats, so the places are compared by
    /// their distance.
    /// </summary>
    static void Close(System.Numerics.Vector3 expected, System.Numerics.Vector3 actual) =>
        Assert.True((expected - actual).Length() < 1e-4, $"expected {expected}, was {actual}");
}
