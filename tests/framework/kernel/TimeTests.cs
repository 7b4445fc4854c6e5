/*
 * Checks that game time, as ServerTime counts it, survives a computer clock that is wrong, moved
 * or put right. Tests hand ServerTime one function for the computer's clock and one for the
 * seconds since the start. Where these read captured variables, assigning a variable moves time at
 * once. Keep stores the time in the test's folder, and constructing another ServerTime on that
 * folder plays the next start. Some tests go on through Workshop or TestGame to see that earnings
 * and boosts follow.
 */
using Platform;
using Tests.Economy;
using Vantor.Framework;
using Vantor.Implementation;

namespace Tests.Kernel;

/// <summary>No change to the computer's clock takes earnings away or lets anything stand still.</summary>
public sealed class TimeTests : IDisposable
{
    const double Hour = 3600;
    static readonly DateTime Start = new(2031, 3, 30, 0, 30, 0, DateTimeKind.Utc);

    /// <summary>
    /// xUnit makes a new instance for each test case, so no case finds the time that another one
    /// kept, while the starts within a case share the folder.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("time-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    static IEnumerable<IStaticData> Records() =>
    [
        .. Workshop.Records(),
        new ContentData("game", ["stage"], [new(Workshop.Soft, 1000)], 0),
        new StageData("stage", [], [Workshop.Soft], [Workshop.Room + "_entity"], [], 0, ""),
    ];

    /// <param name="hours">Changes to the computer's clock, each made between closing the game and starting it again.</param>
    [Theory]
    [InlineData(-1.0)]
    [InlineData(-8760.0)]
    [InlineData(24.0, -24.0)]
    [InlineData(-24.0, 24.0, -24.0)]
    [InlineData(3 * 8766.0, -3 * 8766.0, 0.0)]
    [InlineData(968 * 8766.0, -968 * 8766.0, 0.0)]
    public void Production_goes_on_when_the_clock_is_set(params double[] hours)
    {
        // True time is passed, the error of the computer's clock is wrong, and started is the
        // value of passed at the latest start. The clock reads passed + wrong, while the running
        // time begins at 0 again with each Open.
        var (passed, wrong, started) = (0.0, 0.0, 0.0);
        ServerTime server = null!;
        Workshop game = null!;

        void Open()
        {
            started = passed;
            server = new ServerTime(folder, () => Start.AddSeconds(passed + wrong), () => passed - started);
            game = new Workshop(Records(), folder, TimerUtil.ToTimestamp(server.Now));
            game.Play("game");
            game.Now = TimerUtil.ToTimestamp(server.Now);
        }

        // In each step of 30 seconds the game gets the new time and then Keep stores it, so the
        // kept time is never more than a step old when the game closes.
        void Play(double seconds)
        {
            for (; seconds > 0; seconds -= 30)
            {
                passed += 30;
                game.Now = TimerUtil.ToTimestamp(server.Now);
                server.Keep();
            }
        }

        Open();
        game.Generator().Buy();
        game.Generator().Automate();
        foreach (var set in hours)
        {
            Play(Hour);
            var earned = game.Currency(Workshop.Soft).Get();
            game.Close();
            // The clock moves after Close and before Open, so no running time can reveal the
            // change. Half an hour of true time passes as well.
            wrong += set * Hour;
            passed += Hour / 2;
            Open();
            // Only this half hour has to pay: 1800 / 10 * 5 = 900, less one payout of 5, is at
            // least 895. There is no upper bound, because a clock set forward also pays for the
            // time it skipped.
            Play(Hour / 2);
            // A unit earns 5 in 10 seconds. How long the game was closed can't be known when the clock was set back meanwhile.
            Assert.InRange(game.Currency(Workshop.Soft).Get() - earned, Hour / 2 / 10 * 5 - 5, double.MaxValue);
        }
        game.Close();
    }

    [Fact]
    public void A_clock_set_while_the_game_runs_changes_nothing()
    {
        var (computer, running) = (Start, 0.0);
        var server = new ServerTime(folder, () => computer, () => running);
        Assert.Equal(Start, server.Now);
        computer = Start.AddHours(-2);
        running = 60;
        // During a run time follows the running seconds, so the clock set two hours back has no
        // effect.
        Assert.Equal(Start.AddSeconds(60), server.Now);
        server.Keep();
        computer = computer.AddHours(1);
        // The clock went from two hours back to one hour back since Keep, so the new start counts
        // that one hour on top of the 60 seconds.
        Assert.Equal(Start.AddSeconds(60).AddHours(1), new ServerTime(folder, () => computer, () => 0).Now);
    }

    [Fact]
    public void A_save_from_a_clock_that_ran_ahead_brings_its_time_along_for_itself_alone()
    {
        // CreateDirectory leaves an existing folder as it is, so opening the same name again finds
        // what Keep stored there.
        ServerTime Open(string save, double days, bool isFromElsewhere = false) =>
            new(Directory.CreateDirectory(Path.Combine(folder, save)).FullName, () => Start.AddDays(days), () => 0, () => isFromElsewhere);
        Open("friend", days: 20).Keep();
        Open("own", days: 0).Keep();
        Assert.Equal((Start.AddDays(20), Start), (Open("friend", days: 0, isFromElsewhere: true).Now, Open("own", days: 0).Now));

        // Nobody's clock is years ahead. One that fell back to the time before the game was made has lost it.
        Open("friend", days: 3 * 365).Keep();
        // The kept time holds against a clock twenty years back but is given up for one that reads
        // Start. Neither opening calls Keep, so both begin from the same stored time.
        Assert.Equal(Start.AddDays(3 * 365), Open("friend", days: -20 * 365, isFromElsewhere: true).Now);
        Assert.Equal(Start, Open("friend", days: 0, isFromElsewhere: true).Now);
    }

    /// <summary>
    /// A clock a week ahead first gives 7 * 24 + 10 = 178 hours, then 0, 20 and 10: the 168 hours
    /// too many are paid once, and the four nights of 10 in full. After a flat battery the first
    /// night gives 0, but its hours come back at the end: 0 + 10 + 10 + 20 = 40.
    /// </summary>
    public static TheoryData<string, (double Days, double Paid)[]> Accidents => new()
    {
        { "none", [(0, 10), (0, 10)] },
        { "an hour back, and right again", [(-1 / 24.0, 9), (0, 11)] },
        { "a week ahead, and right again", [(7, 178), (0, 0), (0, 20), (0, 10)] },
        { "eight days ahead: the next night makes up for the wrong weekday", [(8, 202), (0, 0), (0, 2.5), (0, 3.5), (0, 10)] },
        { "three years ahead, and right again", [(1092, 26218), (0, 0), (0, 20), (0, 10)] },
        { "a flat battery, and weeks until somebody sets the clock", [(-4200, 0), (-4200, 10), (-4200, 10), (0, 20)] },
        { "a flat battery that loses the time every night", [(-4200, 0), (-4200.5, 0), (-4201, 0), (0, 40)] },
        { "a flat battery that falls back to a year that could be", [(-504, 0), (-504, 20), (0, 10)] },
        { "1970, then another year, and right again", [(-22000, 0), (-4200, 0), (0, 30)] },
        { "a week ahead, right, a flat battery, and right again", [(7, 178), (0, 0), (-4200, 0), (0, 30)] },
        { "a week ahead, right, half a year back, and right again", [(7, 178), (0, 0), (-182, 0), (0, 30)] },
    };

    /// <param name="starts">By how many days the clock is wrong at each start, and the hours away that the game then counts. All come ten hours after an hour of play.</param>
    [Theory, MemberData(nameof(Accidents))]
    public void No_accident_of_the_clock_takes_time_away_or_pays_it_twice(string accident, (double Days, double Paid)[] starts)
    {
        var (present, last) = (Start, Start);
        new ServerTime(folder, () => present, () => 0).Keep();
        foreach (var (days, paid) in starts)
        {
            present = present.AddHours(10);
            // Fixed for this start, while both functions read present when they are called. The
            // hour added below therefore moves the computer's clock and the running time together.
            var began = present;
            var server = new ServerTime(folder, () => present.AddDays(days), () => (present - began).TotalSeconds);
            // The previous round read last after its hour of play, so the difference holds the
            // time away alone.
            Assert.True(Math.Abs((server.Now - last).TotalHours - paid) < 0.01, $"{accident}: {(server.Now - last).TotalHours} hours are counted at {days} days, not {paid}.");
            present = present.AddHours(1);
            server.Keep();
            last = server.Now;
        }
    }

    [Fact]
    public void A_clock_that_is_ahead_at_every_start_and_put_right_soon_after_pays_no_more_than_once()
    {
        var present = Start;
        for (var day = 0; day < 30; day++)
        {
            var (began, wrong) = (present, 9.0);
            var server = new ServerTime(folder, () => present.AddHours(wrong), () => (present - began).TotalSeconds);
            // Each day shows 9 hours, not 9, 18, 27: what the previous start gave too much has to
            // be made up before this one.
            Assert.InRange((server.Now - present).TotalHours, 8.99, 9.01);
            // Keep runs once while the clock is ahead and once after it was put right in the same
            // run. The clock's function captures wrong, so setting it to 0 corrects the clock for
            // the running server.
            server.Keep();
            (present, wrong) = (present.AddHours(2), 0);
            server.Keep();
            present = present.AddHours(22);
        }
    }

    /// <param name="ahead">The days by which a file of an earlier version is ahead of the computer's clock.</param>
    /// <param name="difference">Those that it names.</param>
    [Theory]
    [InlineData(-0.5, 0, 12)]
    [InlineData(6.5, 7, 12)]
    [InlineData(8, 2373, 0)]
    [InlineData(1, 700_000, 0)]
    [InlineData(-0.5, 700_000, 12)]
    public void A_difference_that_names_years_away_is_none(double ahead, double difference, double paid)
    {
        var last = Start.AddDays(ahead);
        // The file holds the last time and a difference from the clock, both in ticks. For 6.5 and
        // 7 the corrected clock reads Start + 7 days, 12 hours after last. For 8 and 2373 the
        // difference is dropped and the clock is behind last, so nothing is paid; believing it
        // would pay 2365 days.
        File.WriteAllText(Path.Combine(folder, "server-time.txt"), $"{last.Ticks} {TimeSpan.FromDays(difference).Ticks}");
        Assert.Equal(last.AddHours(paid), new ServerTime(folder, () => Start, () => 0).Now);
    }

    [Fact]
    public void After_a_clock_was_ahead_time_goes_on_and_outings_soon_begin_on_their_weekday_again()
    {
        var computer = Start.AddDays(31);
        ServerTime Open() => new(folder, () => computer, () => 0);
        var last = Start;
        Open().Keep();
        for (computer = Start; computer < Start.AddDays(10); computer = computer.AddHours(22))
        {
            // Two hours of play, then a night and a day away.
            var began = computer;
            var server = new ServerTime(folder, () => computer, () => (computer - began).TotalSeconds);
            // A gap of 22 hours must count for at least 5, so the lead shrinks because time slows
            // down, not because it stops. The first round has no gap before it, and computer still
            // equals Start there.
            Assert.True(server.Now >= last.AddHours(computer == Start ? 0 : 5));
            computer = computer.AddHours(2);
            last = server.Now;
            server.Keep();
        }
        // Four whole weeks ahead means the right weekday, with 0.125 days, or three hours, to
        // spare. Going from 31 days to 28 takes 72 hours, and a gap can withhold at most 22 - 5 =
        // 17 of them, so it needs five gaps or more.
        Assert.InRange((Open().Now - computer).TotalDays, 28, 28.125);
    }

    [Fact]
    public void A_boost_from_a_clock_that_was_years_ahead_lasts_no_longer()
    {
        long now = TimerUtil.ToTimestamp(Start), later = TimerUtil.ToTimestamp(Start.AddYears(3));
        using (var ahead = new Workshop(Records(), folder, later))
        {
            ahead.Play("game");
            ahead.TimedBoost(Workshop.Boost).Activate();
            ahead.Now += 20_000;
        }
        // The first start lies three years before the boost was activated, yet shows 60 seconds
        // left and not three years more. Saving there lets the second start, 20 seconds later,
        // find 40.
        foreach (var (start, left) in new[] { (now, 60_000), (now + 20_000, 40_000) })
        {
            using var game = new Workshop(Records(), folder, start);
            game.Play("game", Workshop.Boost);
            Assert.Equal(left, game.TimedBoost(Workshop.Boost).timeRemaining);
            game.Get<SerializationService>().SaveAndWait();
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_clock_that_was_twenty_years_back_and_is_right_again_pays_nothing(bool restarts)
    {
        var (computer, running) = (Start, 0.0);
        ServerTime Open() => new(folder, () => computer, () => running);
        Open().Keep();
        computer = Start.AddYears(-20);
        var server = Open();
        server.Keep();
        (computer, running) = (Start.AddSeconds(60), restarts ? 0 : 60);
        // The result must be the clock itself, Start + 60 seconds. The twenty years between the
        // wrong reading and the right one are not time away, although Keep stored a time in
        // between.
        Assert.Equal(computer, (restarts ? Open() : server).Now);
    }

    [Theory]
    [InlineData("")]
    [InlineData("99999999999999999999 0")]
    [InlineData("3155378975999999999 0")]
    [InlineData("640000000000000000 9223372036854775807")]
    public void A_damaged_file_of_the_time_is_named_and_costs_nothing(string damage)
    {
        new ServerTime(folder, () => Start, () => 0).Keep();
        File.WriteAllText(Path.Combine(folder, "server-time.txt"), damage);
        // The clock reads a day before Start, so Start can come only from the time kept before the
        // damage. Single below also demands that exactly one error is logged.
        Assert.Equal(Start, new ServerTime(folder, () => Start.AddDays(-1), () => 0).Now);
        Assert.Contains("server-time.txt is damaged", Assert.Single(LoggedErrors.Take()));
    }

    [Fact]
    public void Asking_early_and_late_in_a_frame_makes_time_no_faster()
    {
        // Within a frame the running time stands still while the computer's clock moves on by
        // asked. Were the 11 milliseconds between the two questions added in each of about 3750
        // frames, a minute would gain some 41 seconds.
        var (frame, asked) = (0.0, 0.0);
        var server = new ServerTime(folder, () => Start.AddSeconds(frame + asked), () => frame);
        var last = Start;
        for (; frame < 60; frame += 0.016)
            foreach (var at in new[] { 0.001, 0.012 })
            {
                asked = at;
                Assert.True(server.Now >= last);
                last = server.Now;
            }
        Assert.Equal(Start.AddSeconds(60), last, TimeSpan.FromSeconds(0.1));
    }

    [Fact]
    public void Three_days_of_sleep_are_replayed()
    {
        const double days = 3 * 24 * Hour;
        using var game = new TestGame();
        var room = game.Stage.generatorEntities[0];
        game.Gain(SmallShip.Soft, 1000);
        room.Buy();
        room.Automate();
        var replayed = new List<long>();
        // Subscribed before the sleep, or the end of the replay would be missed. The time is in
        // milliseconds, 259,200,000 for three days.
        game.Get<IActionService>().Subscribe<OfflineProgressEndAction>(action => replayed.Add(action.timeOffline));
        var (before, now) = (game.Balance(SmallShip.Soft), game.Now);
        game.Sleep(days);
        game.Wait(0.1);
        Assert.InRange(Assert.Single(replayed), (long)(days * 1000), (long)(days * 1000) + 1000);
        Assert.Equal(days * 1000, game.Now - now, 1000.0);
        // Both times are in milliseconds, so their quotient is the number of periods slept
        // through. The balance may be three payouts off.
        Assert.Equal(days * 1000 / room.duration * room.payoutAmount, game.Balance(SmallShip.Soft) - before, 3 * room.payoutAmount);
    }
}
