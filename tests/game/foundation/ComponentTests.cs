/*
 * Checks the lifetimes on which other components rely: singletons, waits, pooled objects and the
 * application status. Small nested classes derive from the engine's bases and either record what
 * is called on them or open protected methods to the test. Most steps depend on frames having run,
 * since first frames, waits and scene changes are carried out there.
 */
using Engine.Core;

namespace Tests;

public class ComponentTests : GameTest
{
    /// <summary>
    /// Writes its life into a static list, which outlives the objects and tells the order across
    /// all bells. The test clears it first for the same reason.
    /// </summary>
    class Bell : Singleton<Bell>
    {
        public static readonly List<string> Told = [];
        protected override void Initialise() => Told.Add($"{Name} begins");
        protected override void Deinitialise() => Told.Add($"{Name} ends");
        protected override void HandleFirstFrame() => Told.Add($"{Name} acts");
    }

    [Fact]
    public void The_first_that_wakes_is_the_one()
    {
        Bell.Told.Clear();
        var first = new SceneObject("first").Add<Bell>();
        var second = new SceneObject("second").Add<Bell>();
        Frames();
        Assert.Same(first, Bell.Instance);
        Assert.True(second == null && first != null);
        EngineObject.DestroyNow(first);
        Assert.False(Bell.Exists);
        Assert.Null(Bell.Instance);
        Assert.Same(new SceneObject("third").Add<Bell>(), Bell.Instance);
        // The second bell leaves no line at all: it neither begins nor ends, so a surplus copy
        // cannot disturb the first. The third has not acted, because no frame follows it.
        Assert.Equal(["first begins", "first acts", "first ends", "third begins"], Bell.Told);
    }

    class Kept : PersistentSingleton<Kept>;
    class Reloaded : Bellhaven.Nerith.ReloadablePersistentSingleton<Reloaded>;
    class Made : AutoPersistentSingleton<Made>;

    [Fact]
    public void A_persistent_one_survives_its_scene_and_a_reloadable_one_goes_with_it()
    {
        var parent = new SceneObject("parent");
        var kept = new SceneObject("kept", parent).Add<Kept>();
        var reloaded = new SceneObject("reloaded", parent).Add<Reloaded>();
        // Both leave their parent on waking, so being moved out does not tell them apart. What
        // differs is whether they outlive the change of scene.
        Assert.Null(kept.Object.Parent);
        Assert.Null(reloaded.Object.Parent);
        File.WriteAllText(Path.Combine(ContentFolder, "next.xml"), "<scene/>");
        // The scene was written while the game ran, so the assets must be read again before it can
        // be loaded by name.
        Assets.Reload();
        Scenes.Load("next");
        Frames();
        Assert.Same(kept, Kept.Instance);
        Assert.True(kept.IsAlive() && !reloaded.IsAlive() && !Reloaded.Exists);
    }

    /// <summary>
    /// Content is read from the data folder, so that a test can write a scene there.
    /// </summary>
    protected override string ContentFolder => DataFolder;

    [Fact]
    public void An_automatic_one_is_there_when_asked_for()
    {
        Assert.False(Made.Exists);
        // Asking Exists makes nothing; ForcedInstance creates the object and names it after its
        // full type, with a plus sign for the nested class.
        Assert.Equal("Tests.ComponentTests+Made", Made.ForcedInstance!.Name);
        Assert.Same(Made.Instance, Made.ForcedInstance);
    }

    [Fact]
    public void Only_a_real_wait_goes_on_while_time_stands_still()
    {
        var over = new List<string>();
        Clock.Scale = 0;
        CoroutineHelper.WaitForSeconds(0.1f, () => over.Add("scaled"));
        CoroutineHelper.WaitForRealSeconds(0.1f, () => over.Add("real"));
        CoroutineHelper.WaitForRealSeconds(0.1f, () => over.Add("never"))!.Stop();
        // A wait of zero without an action must pass quietly.
        CoroutineHelper.WaitForRealSeconds(0, null);
        Frames(5);
        // The wait of 0.1 ends between the fifth and the tenth frame, so this first check shows
        // that the real one does wait.
        Assert.Empty(over);
        Frames(5);
        Assert.Equal(["real"], over);
        // The scaled wait had made no progress; it ends within ten frames of time moving again.
        Clock.Scale = 1;
        Frames(10);
        Assert.Equal(["real", "scaled"], over);
    }

    [Fact]
    public void A_new_program_has_a_new_runner()
    {
        var first = CoroutineHelper.Instance;
        Restart();
        // Instance is static, but a restart must not hand on the runner of the program before.
        Assert.False(first.IsAlive());
        Assert.NotSame(first, CoroutineHelper.Instance);
        Assert.True(CoroutineHelper.Instance!.Object.ActiveInScene);
    }

    [Fact]
    public void An_object_returned_twice_is_handed_out_once()
    {
        LoggedErrors.Expect("no more items pooled");
        var model = new SceneObject("pool").Add<PoolerModel>();
        var pool = model.Object.Add<PoolerController>();
        // The member is filled through DataFields, as it is not set in code here.
        DataFields.Find(typeof(PoolerController), "model")!.Set(pool, model);
        for (var i = 0; i < 2; i++) model.ObjectPool.Enqueue(new SceneObject($"coin{i}", model.Object) { Active = false });

        var coin = pool.SpawnObjectFromPool()!;
        Assert.True(coin.Active);
        pool.ReturnObjectToPool(coin);
        pool.ReturnObjectToPool(coin);
        Assert.False(coin.Active);
        Assert.NotSame(pool.SpawnObjectFromPool(), pool.SpawnObjectFromPool());
        // This is the line that finds a double entry. After the two returns the queue must be
        // coin1, coin0; with coin0 in it twice, the two spawns above would still differ, but a
        // third would succeed.
        Assert.Null(pool.SpawnObjectFromPool());
        Assert.Contains(Warnings, line => line.EndsWith("no more items pooled: pool"));

        EngineObject.DestroyNow(pool.GetSpawnedObjects()[0]);
        pool.ReturnAllToPool();
        // Of the two spawned coins one was destroyed, and only the living one may go back.
        Assert.Single(model.ObjectPool);
    }

    /// <summary>
    /// In the second row pause+ comes while the game still has focus, and focus+ while it is still
    /// paused; neither is told. In the first row the same changes come in the other order, and all
    /// four are told.
    /// </summary>
    [Theory]
    [InlineData("focus- pause+ pause- focus+", "focused False, paused True, paused False, focused True")]
    [InlineData("pause+ focus- focus+ pause-", "focused False, paused False")]
    public void The_status_tells_of_what_both_flags_agree_on(string changes, string told)
    {
        var status = new SceneObject("status").Add<Status>();
        List<string> heard = [];
        QvApplicationStatus.OnGameFocused += on => heard.Add($"focused {on}");
        QvApplicationStatus.OnGamePaused += on => heard.Add($"paused {on}");
        // Both words have five letters, so the first five characters name the flag and the last
        // gives its value.
        foreach (var change in changes.Split(' ')) status.Tell(change[..5], change[^1] == '+');
        Assert.Equal(told, string.Join(", ", heard));
    }

    class Status : QvApplicationStatus
    {
        public void Tell(string what, bool on)
        {
            if (what == "focus") HandleFocus(on);
            else HandlePause(on);
        }
    }
}
