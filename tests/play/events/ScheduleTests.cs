/*
 * Holds how the scheduler picks a run, and what becomes of it when the list or the noticeboard
 * fails. Most tests set the clock against FirstStart, disturb either the local backend or the list
 * already read, and wait for the scheduler to choose again. A new choice is forced with
 * SetUnlockEventsFlag or comes with the next reading of the list, for which the tests sleep eleven
 * minutes. A run that was played and is over goes before the next one until it is paid, so the
 * Claim key must appear before the Enter key does.
 */
using Engine.Controls;
using QvNet.Models;

namespace Tests.Events;

/// <summary>Holds which outing is presented when, and what happens when the backend lets the schedule down.</summary>
public class ScheduleTests : OutingTest
{
    [Fact]
    public void A_run_is_active_from_its_first_minute_until_its_end_unless_it_is_paused()
    {
        // The Jam has run for 24 of its 72 hours, which leaves the 48 that the timer at the end of
        // this test shows as 47h 59m.
        StartOn(FirstStart.AddDays(1));
        var schedule = (EventSchedulerService)Schedule;
        // The test runs on a Saturday, at six in the evening.
        (string Starts, int Hours, int PausedFor, bool IsActive, bool IsFuture)[] cases =
        [
            ("0 12 * * 5", 48, 0, true, false),
            ("0 18 * * 6", 1, 0, true, false),
            ("0 18 * * 4", 48, 0, false, true),
            ("1 18 * * 6", 48, 0, false, true),
            ("0 12 * * 5", 48, 1, false, false),
            ("0 12 * * 5", 48, -1, true, false),
        ];
        // The start is inclusive and the end exclusive. Friday noon plus 48 hours reaches Sunday
        // noon, so that run is active; Thursday at six plus 48 hours ends just now, so its next
        // start counts as future. A pause that lasts another hour makes a run neither active nor
        // future, while one that ended an hour ago changes nothing.
        Assert.All(cases, each =>
        {
            var run = new SoloEvent { Schedule = each.Starts, Duration = each.Hours, PausedUntil = each.PausedFor == 0 ? null : Game.Date.AddHours(each.PausedFor) };
            Assert.Equal((each.IsActive, each.IsFuture), (schedule.IsSoloEventActive(run), schedule.IsFutureEvent(run)));
        });
        Assert.Matches(@"^47h 59m \d+s$", Schedule.ScheduledEventTimerRemaining);
    }

    [Fact]
    public void Runs_that_are_tried_out_or_have_no_schedule_are_passed_over()
    {
        StartOn(FirstStart.AddHours(1));
        var running = Schedule.ScheduledEvent!;
        // Both good values are kept, because the loop spoils one at a time and has to put the
        // other back.
        var (starts, json) = (running.Schedule, running.Json);
        LoggedErrors.Expect("is skipped");
        foreach (var (spoiltStarts, spoiltJson) in new[] { ("soon", json), (starts, """{ "stagingGroup": "" }""") })
        {
            (running.Schedule, running.Json) = (spoiltStarts, spoiltJson);
            // Setting the flag again makes the scheduler choose anew, now with the spoilt run in
            // its list.
            Schedule.SetUnlockEventsFlag(true);
            Game.Frames(5);
            // The Jam should be running at this hour. Passing it over leaves the Regatta, which is
            // still to come.
            Assert.Equal((ScheduledEventState.Future, StartOf(Regatta)), (Schedule.GetScheduledEventState(), Schedule.ScheduledEventStartTime));
        }
    }

    [Fact]
    public void An_ended_run_whose_board_cant_be_read_waits_for_the_next_list_and_is_paid_before_a_later_one()
    {
        // The score has to be posted while the Jam runs, or there would be no place on the board
        // to pay for later.
        StartIn(Jam);
        Score(1e14);
        Game.Close();
        // An hour into the Regatta, so both outings have a claim on the scheduler: the Jam waits
        // to be paid and the Regatta is open.
        Game.Date = StartOf(Regatta).AddHours(1);
        Game.Launch();
        (Backend.TroubleAt, Backend.FailWith) = ("/Leaderboard", 500);
        Game.WaitForLoad();
        Game.ClearScreen();
        var tries = 0;
        // Counts how often a run is set from here on. Zero after thirty seconds means that the
        // failed board is not asked for again and again.
        Game.Get<IActionService>().Subscribe<ScheduledEventSetAction>(_ => tries++);
        Game.Play(30);
        Assert.Equal(0, tries);
        // Neither key may show: the prizes can't be worked out yet, and the running Regatta must
        // not push past them.
        Assert.False(Game.Sees(ClaimKey) || Game.Sees(EnterKey));

        Backend.FailWith = null;
        Game.Sleep(TimeSpan.FromMinutes(11));
        Game.WaitFor(ClaimKey, 30);
        // Read before the first look at the prizes, so that a payment made by merely opening the
        // panel would show up in the sum.
        var drops = Game.Balance(Drops);
        // Looking twice pays once.
        Game.Click(ClaimKey);
        Game.WaitFor("Noticeboard: place 101-170");
        Game.Escape();
        Claim();
        Assert.Equal(drops + 30 + 5, Game.Balance(Drops));
        Game.WaitFor(EnterKey);
        // The Regatta gets its turn after the claim, although it was open the whole time.
        Assert.Equal(Regatta, Prefix);
        Game.Play(30);
        // Single fails when a reward is reported twice, also in the thirty seconds after the
        // claim, and gives back the one report, which must name the Jam's run.
        foreach (var name in new[] { "eventReward", "leaderboardReward" })
            Assert.Contains("ev-JS_settings_r27030518", Assert.Single(Backend.Reported, report => report.Contains($"\"{name}\"")));
    }

    [Theory]
    [InlineData(0.5, false, 5)]
    [InlineData(0.5, true, 5)]
    [InlineData(1.5, false, 0)]
    [InlineData(1.5, true, 0)]
    public void Entrusted_rooms_win_pennants_until_the_end_and_no_longer(double lengthsNeeded, bool staysInside, int drops)
    {
        StartIn();
        var (bench, first) = (Game.Stage.generatorEntities[0], ((IEventContent)Game.Content).milestones[0]);
        Game.Gain("ev-LR_worker_01", 1);
        Game.Gain("ev-LR_currency_game", 300);
        bench.Buy();
        bench.Automate();
        // Leaves the bench a gap that takes it lengthsNeeded times 72 hours to fill. At 0.5 that
        // is 36 hours, well within the 71 that are left. At 1.5 it is 108, which the absence of
        // 144 hours would cover if earnings counted past the end; the awaited 0 Drops show that
        // they don't.
        Game.Gain("ev-LR_currency_game", first.targetProgression - bench.payoutAmountPerMillisecond * Length.TotalMilliseconds * lengthsNeeded);
        // At four to one this makes 499.975, and the 499 awaited below fits a fraction that is
        // dropped and not rounded up.
        Game.Gain("ev-LR_currency_soft", 1999.9);
        Game.ClearScreen();
        Game.Play(16);
        if (staysInside)
        {
            // Inside, the end is met on its panel and the way home is a click; outside, the game
            // is closed over the same stretch. Both ways must give the same prizes.
            Game.Sleep(Length * 2);
            Game.Click("UI/EventEndPanel/Home", seconds: 20);
            Game.WaitForLoad();
            Game.ClearScreen();
        }
        else ComeBackOn(Game.Date + Length * 2);

        var before = (Game.Balance(Drops), Game.Balance(Nuts));
        Claim();
        Assert.Equal((before.Item1 + drops, before.Item2 + 499), (Game.Balance(Drops), Game.Balance(Nuts)));
    }

    [Fact]
    public void A_run_that_drops_out_of_the_list_is_remembered_and_paid_when_it_is_back()
    {
        StartIn(Jam);
        var id = Schedule.ScheduledEvent!.Id;
        Score(2e6);
        // Four days after the start, so the run has been over for a day.
        ComeBackOn(FirstStart.AddDays(4));
        // The run is taken out of the list that the game has already read, not out of the backend,
        // so the next reading can bring it back.
        QvNetEventManager.GetQvNetEvents()!.RemoveAll(listed => listed.Id == id);
        Schedule.SetUnlockEventsFlag(true);
        Game.WaitFor("The Lantern Regatta");
        // The run must be written down under its id as unclaimed, since the list no longer tells
        // of it.
        Assert.Contains($"\"{id}\":{{\"qvNetEventID\":{id},\"eventID\":\"ev-JS_settings_r{id}\"", QvPlayerPrefs.GetString(Utils.Prefs.UnclaimedEventRewardCache));

        Game.Sleep(TimeSpan.FromMinutes(11));
        Game.WaitFor(ClaimKey, 30);
        Claim();
        // After the payment the note has to be gone too, as one left behind could be paid again.
        Assert.Equal((55, "{}"), (Game.Balance(Drops), QvPlayerPrefs.GetString(Utils.Prefs.UnclaimedEventRewardCache)));
    }

    [Fact]
    public void A_game_that_is_left_open_is_invited_for_eight_more_weeks()
    {
        StartOn(FirstStart.AddHours(1));
        foreach (var weeks in new[] { 1, 3, 8 })
        {
            // The outings alternate weekly, so weeks 1 and 3 fall on the Regatta and week 8 on the
            // Jam. The game is not restarted in between, and must keep finding new starts by
            // itself.
            var start = FirstStart.AddDays(7 * weeks);
            Game.Sleep(start.AddHours(1) - Game.Date);
            Game.WaitUntil(() => Schedule.ScheduledEventStartTime == start, 30);
            Game.ClearScreen();
            Game.WaitFor(EnterKey);
        }
        Enter();
    }

    [Fact]
    public void The_list_is_asked_for_again_after_ever_longer_pauses()
    {
        Game.Date = FirstStart;
        Game.SkipsStories = true;
        // Launch is used in place of StartAt because the backend has to begin failing before the
        // load is done and the list has been read.
        Game.Launch();
        (Backend.TroubleAt, Backend.FailWith) = ("/SoloEvent", 500);
        Game.WaitForLoad();
        Game.Play(35);
        Assert.Null(QvNetEventManager.GetQvNetEvents());
        // The short pauses add up to half a minute; this one is a whole minute.
        Backend.FailWith = null;
        // The short pauses end after about 30 seconds and the long one after about 90. At 65
        // seconds the backend has recovered, but nobody has asked it yet; the last wait reaches
        // 95.
        Game.Play(30);
        Assert.False(QvNetEventManager.Initialised);
        Game.WaitUntil(() => Schedule.GetScheduledEventState() == ScheduledEventState.Active, 30);
    }

    [Fact]
    public void The_invitation_needs_a_connection_and_goes_with_its_outing()
    {
        // Two minutes are left, enough for the connection to go and come back while the invitation
        // is open.
        StartOn(FirstStart + Length - TimeSpan.FromMinutes(2));
        Game.Click(EnterKey);
        Game.WaitUntil(() => Game.CanClick("UI/EventStartPanel/Go"));
        Backend.Offline = true;
        Game.WaitUntil(() => !Game.CanClick("UI/EventStartPanel/Go"), 30);
        Backend.Offline = false;
        Game.WaitUntil(() => Game.CanClick("UI/EventStartPanel/Go"), 30);

        // The panel has to close by itself when the run ends. Nobody entered, so there is nothing
        // to claim and the next outing is announced at once.
        Game.WaitUntil(() => Game.TopPanel is null, 120);
        Game.WaitFor("The Lantern Regatta");
        Assert.False(Game.Sees(ClaimKey));
    }

    [Fact]
    public void A_tester_plays_an_outing_of_three_minutes_on_boards_of_its_own()
    {
        // This test runs a game of its own with Debug on. The helpers of the base class act on
        // Game, so the steps are spelled out here on the local one.
        using var game = new Game { Debug = true };
        game.StartAt();
        game.Devices.Debug();
        game.Click("Outings", game.WaitFor("DebugPanel/Keys"));
        var fields = game.WaitFor<CanvasDebugEventsTool>().InChildren<TextField>();
        game.Type(fields[0], "ev-lr");
        game.Click("Unlock outings");
        game.Type(fields[1], "2.5");
        game.Click("Start it now");
        var schedule = game.Get<IEventSchedulerQvNetService>();
        // A length of 2.5 must be turned down, while 3 is taken below and gives a run of exactly
        // three minutes.
        Assert.False(schedule.InDebugEvent);
        game.Type(fields[1], "3");
        game.Click("Start it now");
        game.Picture("debug-outings");
        Assert.Equal(TimeSpan.FromMinutes(3), schedule.ScheduledEventEndTime - schedule.ScheduledEventStartTime);
        game.Devices.Debug();

        game.Click(EnterKey);
        game.Click("UI/EventStartPanel/Go");
        game.WaitForLoad();
        game.ClearScreen();
        game.Gain("ev-LR_currency_soft", 5000);
        game.Click("Footer/Outing");
        game.WaitFor("You");
        // The run lasts 180 seconds, so the wait of 200 covers what is left of it.
        game.Click("UI/EventEndPanel/Home", seconds: 200);
        game.WaitForLoad();
        game.ClearScreen();
        game.Click(ClaimKey);
        game.Click("UI/EventRewardsPanel/Claim");
        game.WaitFor(EnterKey);
        Assert.Equal((500, false), (game.Balance(Nuts), schedule.InDebugEvent));
    }
}
