using Engine.Core;

namespace Tests;

public class SceneTests : HostTest
{
    class Marker : Component;

    [Fact]
    public void Kept_objects_survive_a_load_and_are_found_last()
    {
        var kept = new SceneObject("kept").Add<Marker>();
        Scenes.Keep(kept.Object);
        var passing = new SceneObject("passing").Add<Marker>();
        Assert.Same(passing, Scenes.Find<Marker>());
        Scenes.Open("other", [], add: false);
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
        Assert.True(here != null && load.Done);
        Assert.All(Errors, e => Assert.Contains("nowhere", e));
    }
}
