/*
 * Checks how TimerService turns game time into timer events, without an engine or a real clock.
 * The constructor injects Frames as the source of engine events and sets the game time to Start.
 * Tests then move time directly with SetGameTimestamp or, after InitializeServerTime, by setting
 * the clock's Now and raising a frame with Next. Listener records what the service tells it.
 */
using Vantor.Framework;
using Vantor.Implementation;
using Vantor.IoC;

namespace Tests.Kernel;

public class TimerServiceTests
{
    const long Start = 1_000_000;

    sealed class Frames : IEngineEventListener
    {
        public event OnApplicationPauseHandler? OnApplicationPaused;
        public event OnUpdateHandler? OnUpdate;
        /// <summary>
        /// Both arguments are 0, so the time a frame brings can come only from realTime.
        /// </summary>
        public void Next() => OnUpdate?.Invoke(0, 0);
        public void Pause(bool paused) => OnApplicationPaused?.Invoke(paused);
    }

    sealed class ClockUnderTest : TimerService
    {
        public double Now;
        protected override double realTime => Now;
    }

    sealed class Listener(ITimerSubscription? subscription, List<string>? log = null, string name = "") : ITimerListener
    {
        public ITimerSubscription? timerSubscription { get; set; } = subscription;
        /// <summary>
        /// Stays at -1 until the service reports a progress.
        /// </summary>
        public float Progress = -1;
        public long Count;
        public Action? Ended;
        public void UpdateProgression(float progression) => Progress = progression;
        public void OnTimerEnded(long count)
        {
            // Added before Ended runs, so a call whose Ended throws is counted too.
            Count += count;
            log?.Add(name);
            Ended?.Invoke();
        }
    }

    readonly Frames frames = new();
    readonly ClockUnderTest clock = new();

    public TimerServiceTests()
    {
        var container = new Container();
        // The binding has to exist before the clock is given the container.
        container.Bind<IEngineEventListener>().ToInstance(frames).AsSingleton().Conclude();
        clock.Inject(container);
        clock.Initialize();
        clock.SetGameTimestamp(Start);
    }

    /// <summary>
    /// At 3500 a looping timer of 1000 counts 3 periods and its start moves on by 3000, which
    /// leaves 500 for the next one. A duration of 0 ends once, leaves the start where it is and
    /// stays subscribed if it loops.
    /// </summary>
    [Theory]
    [InlineData(false, 1000, 400, 0, 0.4f, Start)]
    [InlineData(false, 1000, 3500, 1, 1, Start)]
    [InlineData(true, 1000, 3500, 3, 1, Start + 3000)]
    [InlineData(true, 0, 3500, 1, 1, Start)]
    [InlineData(true, 1000, -500, 0, -1, Start)]
    public void A_timer_ends_by_whole_periods(bool loop, long duration, long elapsed, long count, float progress, long newStart)
    {
        var listener = new Listener(new TimerSubscription(duration, Start, loop));
        // Before Start no case is due, so subscribing ends nothing and the counts come from the
        // single jump below.
        clock.SetGameTimestamp(Start - 1000);
        clock.Subscribe(listener);
        clock.SetGameTimestamp(Start + elapsed);
        Assert.Equal((count, progress, newStart), (listener.Count, listener.Progress, listener.timerSubscription!.startTimestamp));
        Assert.Equal(loop || count == 0, clock.IsSubscribed(listener));
    }

    [Fact]
    public void A_timer_that_is_long_over_ends_while_it_subscribes()
    {
        // Exactly the duration has passed, which already counts as over: Subscribe reports the end
        // itself, returns false and does not list the listener.
        var listener = new Listener(new TimerSubscription(1000, Start - 1000));
        Assert.False(clock.Subscribe(listener));
        Assert.Equal(1, listener.Count);
        Assert.Empty(clock.timerListeners);
    }

    [Fact]
    public void Higher_priorities_come_first_and_equal_ones_keep_their_order_for_life()
    {
        var log = new List<string>();
        Listener Add(string name, int priority)
        {
            var listener = new Listener(new TimerSubscription(10, true, priority), log, name);
            clock.Subscribe(listener);
            return listener;
        }
        Add("save", 0);
        var first = Add("first", 500);
        Add("second", 500);
        Add("boost", 900);
        // Leaving and returning costs no place. If the latest subscription decided, "second" would
        // now come before "first".
        clock.Unsubscribe(first);
        clock.Subscribe(first);
        clock.SetGameTimestamp(Start + 10);
        Assert.Equal(["boost", "first", "second", "save"], log);
    }

    [Fact]
    public void A_payout_that_changes_the_speed_is_counted_with_the_old_one()
    {
        var listener = new Listener(new TimerSubscription(1000, true));
        clock.Subscribe(listener);
        listener.Ended = () => listener.timerSubscription!.duration = 100;
        clock.SetGameTimestamp(Start + 2500);
        // Both periods were counted with 1000, so the start moves on by 2 * 1000. With the new
        // duration of 100 it would stand at Start + 200.
        Assert.Equal((2, Start + 2000), (listener.Count, listener.timerSubscription!.startTimestamp));
        // A start that the listener sets itself stands. The 600 milliseconds since Start + 2000
        // make six periods of 100, but Start + 2600 is not written over it.
        listener.Ended = () => listener.timerSubscription!.startTimestamp = Start + 7000;
        clock.SetGameTimestamp(Start + 2600);
        Assert.Equal(Start + 7000, listener.timerSubscription!.startTimestamp);
    }

    [Fact]
    public void A_failing_timer_neither_pays_twice_nor_stops_the_others()
    {
        LoggedErrors.Expect("a timer that fails");
        var failing = new Listener(new TimerSubscription(100, true)) { Ended = () => throw new InvalidOperationException("a timer that fails") };
        var saving = new Listener(new TimerSubscription(100, true, 0));
        clock.Subscribe(failing);
        clock.Subscribe(saving);
        clock.SetGameTimestamp(Start + 100);
        // No further period is over after ten milliseconds, so a timer whose start had not moved
        // on when it failed would pay again here and count 2.
        clock.SetGameTimestamp(Start + 110);
        Assert.Equal((1, 1), (failing.Count, saving.Count));
    }

    [Fact]
    public void Game_time_follows_server_time_from_the_moment_it_was_handed_over()
    {
        var server = new DateTime(2031, 5, 17, 12, 0, 0);
        frames.Next();
        Assert.Equal(Start, clock.gameTimestamp);
        clock.Now = 7.5;
        // The second argument is the reading of realTime at which the server time held, so 7.5 -
        // 7.25 gives 250 milliseconds. The next call changes nothing, as the time is handed over
        // once.
        clock.InitializeServerTime(server, 7.25);
        clock.InitializeServerTime(server.AddYears(1), 0);
        frames.Next();
        Assert.Equal(server.AddMilliseconds(250), clock.gameTime);
        // Still to the millisecond after a month.
        clock.Now = 30 * 86400 + 7.251;
        // A float of this size moves in steps of a quarter of a second, so the seconds have to
        // stay a double.
        frames.Next();
        Assert.Equal(server.AddDays(30).AddMilliseconds(1), clock.gameTime);
    }

    [Fact]
    public void Pauses_are_counted()
    {
        clock.InitializeServerTime(new DateTime(2031, 1, 1), 0);
        // There is no pause to undo here, and the count must not fall below zero. It runs 0, 1, 2,
        // 1 and the clock stays paused; from -1 it would reach 0 and let time go on too early.
        clock.Resume();
        clock.Pause();
        frames.Pause(true);
        clock.Resume();
        frames.Next();
        Assert.Equal((true, Start), (clock.paused, clock.gameTimestamp));
        frames.Pause(false);
        frames.Next();
        Assert.Equal(new DateTime(2031, 1, 1), clock.gameTime);
    }

    /// <summary>
    /// A millisecond has 10,000 ticks, so 5,000 and 15,000 are exact halves and go to the even
    /// neighbours 0 and 2, while 25,001 is just over 2.5 and becomes 3.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(5_000, 0)]
    [InlineData(15_000, 2)]
    [InlineData(15_001, 2)]
    [InlineData(25_001, 3)]
    [InlineData(-5_000, 0)]
    [InlineData(-15_000, -2)]
    public void Times_are_rounded_to_the_even_millisecond(long ticks, long timestamp) =>
        Assert.Equal(timestamp, TimerUtil.ToTimestamp(TimerUtil.EPOCH.AddTicks(ticks)));

    [Fact]
    public void Any_timestamp_is_a_time()
    {
        LoggedErrors.Expect("outside the range");
        Assert.Equal(TimerUtil.EPOCH, TimerUtil.ToDateTime(0));
        // A value too large for the result stops at its maximum instead of wrapping round.
        Assert.Equal(DateTime.MaxValue, TimerUtil.ToDateTime(long.MaxValue));
        Assert.Equal(-62135596800000, TimerUtil.ToTimestamp(default));
        Assert.Equal(2, TimerUtil.SecondsToMilliseconds(0.0025f));
        Assert.Equal(long.MaxValue, TimerUtil.SecondsToMilliseconds(1e30f));
    }
}
