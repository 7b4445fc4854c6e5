/*
 * Checks in which order ActionService calls its listeners and what nested dispatches, failures and
 * cleanups do to a dispatch under way. The constructor binds the three action classes in a fresh
 * container and injects it into the bus. A test then subscribes listeners that write their names
 * into heard, dispatches, and compares heard with the expected order. xUnit builds a new instance
 * for each test, so the bus and the list start empty.
 */
using Vantor.Framework;
using Vantor.Implementation;
using Vantor.IoC;

namespace Tests.Kernel;

public class ActionServiceTests
{
    class Notice : BaseAction
    {
        public int Number;
        public override void ResetAction() => Number = 0;
    }

    sealed class Special : Notice
    {
        /// <summary>
        /// The order here decides the order of calls: listeners of Special come before those of
        /// Notice, whatever their priorities are.
        /// </summary>
        public Special() => _typesToDispatchAs = [typeof(Special), typeof(Notice)];
    }

    sealed class Change : BaseAction, IStateAction
    {
        public Action? OnApply;
        public int Injections;
        public void Inject(IResolver resolver) => Injections++;
        public void Apply() => OnApply?.Invoke();
        /// <summary>
        /// Drops the closure, so a change that is used again does not repeat the old work.
        /// </summary>
        public override void ResetAction() => OnApply = null;
    }

    readonly ActionService bus = new();
    readonly List<string> heard = [];

    public ActionServiceTests()
    {
        var container = new Container();
        container.Bind<IActionResolver>().To<ActionResolver>().AsSingleton().Conclude();
        container.Bind<Notice>().AsSingleton().Conclude();
        container.Bind<Special>().AsSingleton().Conclude();
        container.Bind<Change>().AsSingleton().Conclude();
        bus.Inject(container);
    }

    /// <summary>
    /// Each call gives a new delegate, so a test that unsubscribes has to keep the one it
    /// subscribed. Contravariance lets the same Action&lt;IAction&gt; serve for Notice, Special and
    /// Change.
    /// </summary>
    Action<IAction> Hear(string name) => _ => heard.Add(name);

    [Fact]
    public void The_state_changes_first_then_global_listeners_hear_then_those_of_the_target()
    {
        var target = new object();
        bus.Subscribe<Notice>(Hear("base"), 1000);
        bus.Subscribe<Special>(Hear("late"), 0);
        bus.Subscribe<Special>(Hear("early"), 1000);
        bus.Subscribe<Special>(Hear("usual 1"));
        bus.Subscribe<Special>(Hear("usual 2"));
        bus.Subscribe<Notice>(Hear("target base"), target);
        bus.Subscribe<Special>(Hear("target"), target);
        bus.Subscribe<Special>(Hear("other target"), new object());
        bus.Dispatch<Special>(target);
        // "base" has priority 1000 and still follows "late" with 0, because the class is sorted
        // before the priority. The default priority lies above 0 and not above 1000, and equal
        // priorities keep the order of subscription. Listeners of another target stay silent.
        Assert.Equal(["early", "usual 1", "usual 2", "late", "base", "target", "target base"], heard);
    }

    [Fact]
    public void A_listener_is_removed_once_from_every_priority()
    {
        var twice = Hear("twice");
        bus.Subscribe<Notice>(twice);
        bus.Subscribe<Notice>(twice);
        bus.Subscribe<Notice>(twice, 100);
        // Takes one entry from each priority: the default level goes from two to one, level 100
        // from one to none, which leaves a single call.
        bus.Unsubscribe<Notice>(twice);
        bus.Dispatch<Notice>();
        Assert.Equal(["twice"], heard);
    }

    [Fact]
    public void Changes_during_a_dispatch_count_for_the_levels_still_to_come()
    {
        var (removed, moved, late) = (Hear("removed"), Hear("moved"), Hear("late"));
        bus.Subscribe<Notice>(_ =>
        {
            bus.Unsubscribe<Notice>(removed);
            bus.Unsubscribe<Notice>(moved);
            bus.Subscribe<Notice>(moved, 50);
            bus.Subscribe<Notice>(late, 60);
        }, 1000);
        bus.Subscribe<Notice>(removed, 100);
        bus.Subscribe<Notice>(moved, 50);
        bus.Dispatch<Notice>();
        // Level 50 existed when the dispatch began, so its new content is called. Level 60 came
        // into being during the dispatch and is passed over, which is why "late" is missing.
        Assert.Equal(["moved"], heard);
    }

    [Fact]
    public void An_action_keeps_its_values_while_another_of_its_type_is_sent()
    {
        var numbers = new List<int>();
        bus.Subscribe<Notice>(action =>
        {
            // Ends the recursion: 1 sends 2, 2 sends 3, and 3 returns here.
            if (action.Number > 2) return;
            var inner = bus.Get<Notice>();
            inner.Number = action.Number + 1;
            bus.Dispatch(inner);
        }, 1000);
        bus.Subscribe<Notice>(action => numbers.Add(action.Number));
        var outer = bus.Get<Notice>();
        outer.Number = 1;
        bus.Dispatch(outer);
        // The inner dispatches finish before the default level of the outer one has its turn, so
        // the numbers arrive as 3, 2, 1. Were the instance shared, the outer action would have
        // lost its 1.
        Assert.Equal([3, 2, 1], numbers);
        Assert.Same(outer, bus.Get<Notice>());
    }

    [Fact]
    public void A_listeners_failure_stops_the_dispatch_but_not_a_change_that_is_half_made()
    {
        LoggedErrors.Expect("a listener that fails");
        bus.Subscribe<Notice>(_ => throw new InvalidOperationException("a listener that fails"));
        bus.Subscribe<Notice>(Hear("next"));
        Assert.Throws<InvalidOperationException>(() => bus.Dispatch<Notice>());
        Assert.Empty(heard);

        var change = bus.Get<Change>();
        change.OnApply = () =>
        {
            heard.Add("paid");
            // The same listener throws here too, but inside Apply the exception does not come out
            // of Dispatch, so "next" is heard and "given" is reached.
            bus.Dispatch<Notice>();
            heard.Add("given");
        };
        bus.Dispatch(change);
        Assert.Equal(["paid", "next", "given"], heard);
    }

    [Fact]
    public void Nothing_happens_for_a_null_target_or_after_the_cleanup()
    {
        LoggedErrors.Expect("null instance");
        bus.Subscribe<Change>(Hear("change"));
        var change = bus.Get<Change>();
        change.OnApply = () => heard.Add("applied");
        bus.Dispatch(change, null!);
        bus.Dispatch<Notice>(null!);
        bus.Cleanup();
        bus.Dispatch(change);
        // Of the two dispatches of the change just one applies it, and its listener hears neither.
        Assert.Equal(["applied"], heard);
    }

    [Fact]
    public void A_cleanup_inside_a_dispatch_ends_it_and_what_comes_later_is_silent()
    {
        bus.Subscribe<Special>(_ => bus.Cleanup());
        bus.Subscribe<Special>(Hear("same level"));
        bus.Subscribe<Notice>(Hear("base"));
        bus.Dispatch<Special>();
        bus.Dispatch<Notice>();
        Assert.Empty(heard);
    }

    [Fact]
    public void A_level_that_is_emptied_and_filled_again_before_its_turn_is_called()
    {
        var late = Hear("late");
        bus.Subscribe<Notice>(_ => bus.Unsubscribe<Notice>(late), 3);
        bus.Subscribe<Notice>(_ => bus.Subscribe<Notice>(late, 1), 2);
        bus.Subscribe<Notice>(late, 1);
        bus.Dispatch<Notice>();
        // Level 3 empties level 1 and level 2 fills it again, so the content of a level is read
        // when its turn comes.
        Assert.Equal(["late"], heard);
    }
}
