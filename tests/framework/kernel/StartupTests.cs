/*
 * Checks that a game or a bare container can start and end over and over without leaving bindings,
 * log complaints or changed progress, and that loading copes with failing listeners, a player
 * reset and content that is gone. Complaints collects what is logged above Info while an action
 * runs, and Plain installs the standard services without a game around them. The other tests drive
 * a TestGame through play, reset or restart and compare what they find with what was there before.
 */
using Engine.Core;
using Vantor.Framework;
using Vantor.Implementation;
using Vantor.IoC;

namespace Tests.Kernel;

public class StartupTests
{
    /// <summary>
    /// What a container holds by itself; an uninstall has to come back to just these two, in this
    /// order.
    /// </summary>
    static readonly Type[] Own = [typeof(IResolver), typeof(IBinder)];

    static List<string> Complaints(Action act)
    {
        var lines = new List<string>();
        void Note(LogLine line)
        {
            // Relies on the order of the LogLevel values: Info and what ranks below it is no
            // complaint.
            if (line.Level > LogLevel.Info) lines.Add(line.Text);
        }
        Log.Written += Note;
        act();
        Log.Written -= Note;
        return lines;
    }

    [Fact]
    public void The_game_starts_and_ends_fifty_times_and_leaves_nothing()
    {
        using var game = new TestGame();
        var container = game.Container;
        game.Gain(SmallShip.Soft, 1000);
        game.Stage.generatorEntities[0].Buy();
        // Taken after the purchase, so that each reset has something to bring back.
        var (progress, bound) = (game.Progress, container.Indices);
        // Listeners of this start hear the end of it.
        var left = new List<BindIndex[]>();
        Assert.Empty(Complaints(() =>
        {
            for (var i = 0; i < 50; i++)
            {
                game.Reset(resetUser: false);
                Assert.Equal(progress, game.Progress);
                // Compared as sets, so a start may bind in another order but may neither add nor
                // lose a binding.
                Assert.Equal(bound.ToHashSet(), container.Indices.ToHashSet());
            }
        }));
    }

    [Fact]
    public void An_installer_takes_back_all_it_bound()
    {
        var container = new Container();
        var installer = new Plain();
        var complaints = Complaints(() =>
        {
            for (var i = 0; i < 50; i++)
            {
                installer.Install(container);
                // Two calls give two IProduceState objects but one IActionService, so both kinds
                // of binding are tried in each round.
                Assert.NotSame(container.Resolve<IProduceState>(), container.Resolve<IProduceState>());
                Assert.Same(container.Resolve<IActionService>(), container.Resolve<IActionService>());
                installer.Uninstall(container);
                Assert.Equal(Own, container.Indices.Select(index => index.type));
            }
        });
        Assert.Empty(complaints);
    }

    sealed class Plain : StandardInstaller
    {
        public override void BindServices(IContainer container)
        {
            container.Bind<IAnalyticsService>().To<LogAnalyticsService>().AsSingleton().Conclude();
            container.Bind<IEngineEventListener>().ToInstance(new EngineEventListener()).AsSingleton().Conclude();
            base.BindServices(container);
            // The base class has bound its serializer by now, so that one is taken out before the
            // one on a simulated disk goes in. Ahead of base.BindServices there would be nothing
            // to replace.
            container.Unbind<ISerializer>();
            container.Bind<ISerializer>().ToInstance(new SimpleJsonSerializer("saves", new SimulatedDisk())).AsSingleton().Conclude();
        }

        public override void UnbindServices(IContainer container)
        {
            base.UnbindServices(container);
            container.Unbind<IAnalyticsService>();
            container.Unbind<IEngineEventListener>();
        }
    }

    [Theory]
    [InlineData(typeof(ContentInitializedAction))]
    [InlineData(typeof(PreClearContentAction))]
    [InlineData(typeof(SetContentStateAction))]
    [InlineData(typeof(StaticDataAddedAction))]
    [InlineData(typeof(StageInitializedAction))]
    [InlineData(typeof(VantorInitializedAction))]
    public void A_listener_that_fails_during_a_load_changes_nothing(Type announcement)
    {
        LoggedErrors.Expect("a listener that fails");
        string Play(bool fails)
        {
            using var game = new TestGame();
            // The type is known only at run time, so the generic method is found by its name and
            // two parameters and then closed over the type. An Action<IAction> fits, because
            // Action<T> accepts a handler of a base type.
            var subscribe = typeof(IActionService).GetMethods().First(method => method.Name == "Subscribe" && method.GetParameters().Length == 2);
            Action<IAction> listener = _ => throw new InvalidOperationException("a listener that fails");
            if (fails) subscribe.MakeGenericMethod(announcement).Invoke(game.Get<IActionService>(), [listener, 1000]);
            game.Gain(SmallShip.Soft, 1000);
            game.Stage.generatorEntities[0].Buy();
            game.Stage.generatorEntities[0].Automate();
            game.Wait(1);
            game.SwitchContent(game.Event.eventSettingsData.uniqueEventContentId);
            game.Wait(600);
            game.SwitchContent(SmallShip.Main);
            game.Wait(20);
            game.KillAndRestart();
            return $"{game.Progress} {game.Balance(SmallShip.Soft)}";
        }
        // The runs differ in the listener alone, so equal progress and balance after the restart
        // mean that its exceptions cost nothing.
        Assert.Equal(Play(fails: false), Play(fails: true));
    }

    [Fact]
    public void A_batch_of_data_is_announced_once_though_a_listener_failed()
    {
        LoggedErrors.Expect("a listener that fails");
        using var game = new TestGame();
        List<string> announced = [];
        game.Get<IActionService>().Subscribe<StaticDataAddedAction>(action =>
        {
            announced.AddRange(action.GetIds<IStaticData>());
            // Thrown after the ids are noted: if the failure left the batch pending, loading
            // "second" would announce "first" again and the list would have three entries.
            throw new InvalidOperationException("a listener that fails");
        });
        foreach (var id in new[] { "first", "second" }) game.Get<IDataLoaderService>().LoadData(new StageData(id, [], [], [], [], 0, ""));
        Assert.Equal(["first", "second"], announced);
    }

    [Fact]
    public void A_reset_of_the_player_begins_anew()
    {
        using var game = new TestGame();
        var fresh = game.Progress;
        game.Gain(SmallShip.Soft, 1000);
        // Saved first, so that the reset has to do away with stored records and not only with
        // those in memory.
        game.Save();
        game.Reset(resetUser: true);
        Assert.Equal(fresh, game.Progress);
    }

    [Fact]
    public void A_content_that_is_no_longer_shipped_gives_way_to_the_main_game()
    {
        LoggedErrors.Expect("ev-gone");
        using var game = new TestGame();
        game.Get<IUserSavedData>().contentInstanceId = "ev-gone";
        game.Save();
        game.KillAndRestart();
        Assert.Equal(SmallShip.Main, game.Content.instanceId);
        var now = game.Now;
        game.Wait(5);
        // Wait counts seconds and Now milliseconds, so 5 adds 5000, give or take 10. This shows
        // that the game runs on after falling back.
        Assert.Equal(now + 5000, game.Now, 10.0);
    }
}
