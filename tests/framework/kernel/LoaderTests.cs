/*
 * Checks how Startup runs its lists of load phases, how it queues requests that come during a
 * load, and how AsyncLoader joins several loadables. Phase writes its name to log when it loads
 * and the name with a minus when it is cleaned up, so the log shows the whole course. A waiting
 * phase holds its load open until the test calls Finish. The constructor gives the startup a
 * container with the action service, through which progress and completion reach the lists.
 */
using Engine;
using Engine.Core;
using Vantor.Framework;
using Vantor.Implementation;
using Vantor.IoC;

namespace Tests.Kernel;

/// <summary>Lists of phases, and requests that come while one runs.</summary>
public sealed class LoaderTests : IDisposable
{
    sealed class Phase(string name, List<string> log, bool waits = false, bool fails = false) : ILoadPhase
    {
        Action<IAsyncLoadable>? complete;

        public void Inject(IResolver resolver) { }

        public void Load(Action<IAsyncLoadable, float>? onProgress, Action<IAsyncLoadable>? onComplete)
        {
            log.Add(name);
            // Comes after the log entry, so a failing phase still shows that it was started.
            if (fails) throw new InvalidOperationException("a phase that fails");
            onProgress?.Invoke(this, 1);
            // Progress of 1 was already reported above, so a waiting phase is at full progress
            // without being complete.
            if (waits) complete = onComplete;
            else onComplete?.Invoke(this);
        }

        /// <summary>
        /// Needs an earlier Load of a waiting phase with a callback, as there is nothing to call
        /// otherwise.
        /// </summary>
        public void Finish() => complete!(this);
        public void CancelLoad() { }
        public void Cleanup() => log.Add("-" + name);
    }

    sealed class Bus(IContainer ownContainer) : Context
    {
        public override IContainer container => ownContainer;
        /// <summary>
        /// The startup gets a finished container, so an installer must not be asked for here.
        /// </summary>
        public override IInstaller installer => throw new NotSupportedException();
    }

    sealed class TestStartup : Startup
    {
        /// <summary>
        /// Set by each test before it switches content, and called with the content id to give the
        /// phases of that load.
        /// </summary>
        public Func<string, IEnumerable<Phase>> Phases;
        public IContext Context;
        public override string mainGameContentId => "main";
        public override List<string> contentIds => ["main"];
        protected override IContext context => Context;
        protected override IStaticData[] GetGlobalData() => [];
        protected override IStaticData[] GetContentData(string contentId) => [];
        protected override void SetClearContentLoadPhases(string contentId, bool resetContentId) { }

        protected override void SetLoadContentLoadPhases(string? contentId)
        {
            foreach (var phase in Phases(contentId!)) AddLoadPhase(phase);
        }
    }

    readonly string folder = Directory.CreateTempSubdirectory("loader-").FullName;
    readonly Host host;
    readonly TestStartup startup;
    readonly List<string> log = [];
    readonly List<float> progress = [];

    public LoaderTests()
    {
        host = new Host(new HostOptions { ContentFolder = folder, DataFolder = folder });
        var container = new Container();
        container.Bind<IActionResolver>().To<ActionResolver>().AsSingleton().Conclude();
        container.Bind<IActionService>().To<ActionService>().AsSingleton().Conclude();
        container.Bind<AsyncLoadProgressAction>().AsSingleton().Conclude();
        container.Bind<AsyncLoadCompleteAction>().AsSingleton().Conclude();
        startup = new SceneObject("startup").Add<TestStartup>();
        startup.Context = new Bus(container);
        var bus = container.Resolve<IActionService>();
        bus.Subscribe<AsyncLoadProgressAction>(action => progress.Add(action.progress));
        // Subscribed for the startup as target, so completions sent to other loadables are not
        // logged.
        bus.Subscribe<AsyncLoadCompleteAction>(action => log.Add(ReferenceEquals(action.loadable, startup) ? "complete" : "?"), startup);
    }

    public void Dispose()
    {
        host.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Phases_that_need_no_time_all_run_inside_the_call()
    {
        startup.Phases = _ => [new("a", log), new("b", log), new("c", log)];
        startup.SwitchContent("main");
        Assert.Equal(["a", "-a", "b", "-b", "c", "-c", "complete"], log);
        // Each of the three phases reports 1 for itself, which counts as a third of the whole.
        Assert.Equal([1 / 3f, 2 / 3f, 1], progress);
    }

    [Fact]
    public void What_is_asked_for_during_a_load_waits_for_its_end()
    {
        var slow = new Phase("slow", log, waits: true);
        startup.Phases = id => id == "first" ? [slow] : [new(id, log)];
        startup.SwitchContent("first");
        startup.SwitchContent("second");
        startup.SwitchContent("third");
        // A frame alone must not start the waiting requests while the slow phase is open.
        host.Frame(0.01);
        Assert.Equal(["slow"], log);
        slow.Finish();
        host.Frame(0.01);
        // Both requests run, in the order asked, and the later one does not replace the earlier.
        // The phases of a finished load are cleaned up once more when the next begins, hence the
        // second "-slow" and "-second".
        Assert.Equal(["slow", "-slow", "complete", "-slow", "second", "-second", "complete", "-second", "third", "-third", "complete"], log);
    }

    [Fact]
    public void A_phase_that_fails_is_left_out()
    {
        LoggedErrors.Expect("a phase that fails");
        startup.Phases = _ => [new("bad", log, fails: true), new("good", log)];
        startup.SwitchContent("main");
        // The failed phase is cleaned up like the others, and the load goes on to its end.
        Assert.Equal(["bad", "-bad", "good", "-good", "complete"], log);
    }

    [Fact]
    public void A_load_that_another_began_at_its_end_can_be_cancelled()
    {
        var slow = new Phase("slow", log, waits: true);
        startup.Phases = _ => [slow, new("after", log)];
        // The end of this load starts the next one from inside its own callback, so CancelLoad
        // below has to reach the new load.
        startup.Load(null, _ => startup.SwitchContent("main"));
        startup.CancelLoad();
        // The phase ignores its cancelling and reports completion late. That report must not lead
        // on to "after".
        slow.Finish();
        host.Frame(0.01);
        Assert.DoesNotContain("after", log);
    }

    [Fact]
    public void A_load_that_stands_still_is_given_up_and_told()
    {
        List<Trouble> told = [];
        Trouble.Reported += told.Add;
        startup.Phases = _ => [new("stuck", log, waits: true)];
        startup.SwitchContent("main");
        for (var second = 0; second < 59; second++) host.Frame(1);
        Assert.Empty(told);
        // Nothing is told after 59 seconds and one trouble after 68, so the limit lies between
        // them and is reported once.
        for (var second = 0; second < 9; second++) host.Frame(1);
        Assert.Equal([new Trouble(TroubleKind.LoadFailed, Path.Combine(folder, "log.txt"))], told);
        Assert.Contains("Phase has stood still", Assert.Single(LoggedErrors.Take()));
    }

    [Fact]
    public void Several_loadables_report_as_one()
    {
        var (slow, quick) = (new Phase("slow", log, waits: true), new Phase("quick", log));
        var loader = new AsyncLoader();
        var ended = false;
        loader.Initialize([slow, quick]);
        loader.Load((_, progress) => this.progress.Add(progress), _ => ended = true);
        Assert.False(ended);
        slow.Finish();
        Assert.True(ended);
        // The slow loadable counts for half as soon as it reports progress, and the quick one
        // fills the rest. Full progress is therefore reached before the end, which waits for
        // Finish.
        Assert.Equal([0.5f, 1], progress);
    }
}
