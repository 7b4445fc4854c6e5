/*
 * Checks when scenes are loaded, added, unloaded and kept, and in which order their objects wake
 * and end. The constructor writes two scenes of `Marker` components, which report to the shared
 * list `told`. Tests clear the list, ask for a load, step a frame and compare what was told.
 */
using Engine.Core;

namespace Tests;

public class SceneTests : ContentTest
{
    /// <summary>
    /// Static, because the engine creates the markers from files and they have no link to the test.
    /// </summary>
    static readonly List<string> told = [];

    class Marker : Component
    {
        /// <summary>
        /// The count shows which scenes exist at that moment. Scene "two" counts as 2 and not 3,
        /// since the marker on the inactive node "d" is left out.
        /// </summary>
        protected override void HandleWake() => told.Add($"{Name} wakes beside {Scenes.FindAll<Marker>().Length}");
        protected override void HandleDestroy() => told.Add($"{Name} ends");
    }

    public SceneTests() => Write(
        ("one.xml", """<scene><node name="a"><Marker/></node></scene>"""),
        ("two.xml", """<scene><node name="b"><Marker/><node name="c"><Marker/></node></node><node name="d" active="false"><Marker/></node></scene>"""));

    [Fact]
    public void The_old_scene_is_gone_before_the_new_one_wakes()
    {
        Open("one");
        told.Clear();
        Scenes.Load("two");
        // `Load` only takes note of the wish; the change happens in the next frame.
        Assert.Empty(told);
        Frames(1);
        Assert.Equal(["a ends", "b wakes beside 2", "c wakes beside 2"], told);
    }

    [Fact]
    public void An_asynchronous_load_stops_at_9_tenths_until_it_is_allowed()
    {
        var old = Open("one");
        var load = Scenes.LoadAsync("two", add: true);
        load.Allow = false;
        Frames(5);
        Assert.Equal((0.9f, false), (load.Progress, load.Done));
        load.Allow = true;
        told.Clear();
        Frames(1);
        Assert.Equal((1, true), (load.Progress, load.Done));
        // 3 because `add` keeps the old scene's marker beside the two new ones.
        Assert.Equal(["b wakes beside 3", "c wakes beside 3"], told);
        Scenes.Unload("two");
        Frames(1);
        Assert.True(old.IsAlive());
        Assert.Single(Scenes.FindAll<Marker>());
    }

    [Fact]
    public void A_scene_built_ahead_sleeps_through_other_loads_and_serves_only_the_next_of_its_name()
    {
        told.Clear();
        Scenes.BuildAhead("two");
        Frames(3);
        Scenes.Load("one");
        Frames(3);
        Assert.DoesNotContain(told, line => line.StartsWith('b'));

        var load = Scenes.LoadAsync("two");
        Assert.Equal(0.9f, load.Progress);
        Frames(1);
        Assert.Equal("two", Scenes.Active.Name);
        // The first request began at 0.9 with the scene built ahead. That one is used up now, so
        // this request starts from 0.
        Assert.Equal(0, Scenes.LoadAsync("two").Progress);
    }

    [Fact]
    public void Kept_objects_survive_a_load_and_are_found_last()
    {
        var kept = new SceneObject("kept").Add<Marker>();
        Scenes.Keep(kept.Object);
        var passing = new SceneObject("passing").Add<Marker>();
        Assert.Same(passing, Scenes.Find<Marker>());
        Scenes.Open("other", [], add: false);
        // The variable still holds its object; the comparison with null is true because the object
        // is destroyed, which `Assert.Null` would not see.
        Assert.True(passing == null);
        Assert.Same(kept, Scenes.Find<Marker>());
        Assert.Equal("other", Scenes.Active.Name);
    }

    [Fact]
    public void A_missing_scene_leaves_the_present_one()
    {
        var here = new SceneObject("here");
        Scenes.Load("nowhere");
        var load = Scenes.LoadAsync("nowhere");
        Frames(1);
        // A failed load also counts as done, so whoever waits for it is not held up.
        Assert.True(here != null && load.Done);
        Assert.All(Errors, e => Assert.Contains("nowhere", e));
    }
}
