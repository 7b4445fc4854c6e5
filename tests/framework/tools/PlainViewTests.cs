/*
 * Plays the shipped scene through a PlainScreens host, which xUnit creates anew for each test case
 * and Dispose shuts down. The tests act on two levels: with the mouse through calls such as Click
 * and TurnOver, and directly on services from the container or actions sent over the bus. Many
 * results appear some frames later, so Play, Frames, WaitFor or WaitForLoad has to come between an
 * act and the check on it. Nested helper types stand in for views and story data, and callbacks
 * write into a local list whose order is then compared.
 */
using Engine.Core;
using Vantor.Framework;
using Vantor.Implementation;
using Vantor.IoC;
using Vantor.Tools;
using static Vantor.Tools.CanvasGenericDialog;

namespace Tests.Tools;

/// <summary>How the plain views and notices behave, on the scene that ships.</summary>
public sealed class PlainViewTests : IDisposable
{
    readonly PlainScreens game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Asks for inactive objects too, so a dialog or panel can be fetched before it has been
    /// opened. First throws if the active scene has none.
    /// </summary>
    static T Find<T>() where T : class => Scenes.Active.Roots.SelectMany(root => root.InChildren<T>(inactive: true)).First();

    sealed class Rows : CanvasView
    {
        public List<float> Progress = [];
        public Row[] Made = [];
        protected override void OnInject(IResolver resolver) { }
        /// <summary>
        /// The routine reports through two callbacks: Progress collects the shares and Made gets
        /// the finished rows. The test reads both straight after Make without playing a frame, so
        /// the routine has to end within this call.
        /// </summary>
        public void Make(int count) => StartRoutine(CreateViews<Row>(count, Progress.Add, rows => Made = rows));
    }

    /// <summary>
    /// Counts its injections, which lets the test check that a cloned row is injected exactly once.
    /// </summary>
    sealed class Row : Component, IInjectable
    {
        public int Injections;
        public void Inject(IResolver resolver) => Injections++;
    }

    /// <summary>
    /// One progress value is expected per row that has to be cloned: with 2 there and 5 wanted
    /// these are 2/5, 3/5 and 4/5. When enough rows exist nothing is reported. With no row to clone
    /// from, a single 1 is reported and no rows are made.
    /// </summary>
    [Theory]
    [InlineData(5, 3)]
    [InlineData(2, 5, 0.4f, 0.6f, 0.8f)]
    [InlineData(2, 0)]
    [InlineData(0, 2, 1f)]
    public void Child_views_are_used_again_and_the_first_is_cloned_for_the_rest(int there, int wanted, params float[] progress)
    {
        var rows = new SceneObject("Rows").Add<Rows>();
        rows.Inject(game.Container);
        // Make passes neither a parent nor a pattern, so CreateViews has to find the list and its
        // first row beneath the Rows object by itself.
        var list = new SceneObject("List", rows.Object);
        var before = Enumerable.Range(0, there).Select(i => new SceneObject($"{i}", list).Add<Row>()).ToArray();
        rows.Make(wanted);
        Assert.Equal(progress, rows.Progress);
        Assert.Equal(there == 0 ? 0 : wanted, rows.Made.Length);
        // The two Takes let one line cover both directions. With 5 there and 3 wanted, the first 3
        // old rows must be the 3 made; with 2 there and 5 wanted, the 2 old rows must come first.
        Assert.Equal(before.Take(wanted), rows.Made.Take(there));
        // This search leaves inactive rows out, so surplus ones must no longer be found here: 5
        // there and 3 wanted leaves 3. The order has to match as well.
        Assert.Equal(rows.Made, list.InChildren<Row>());
        Assert.All(rows.Made.Skip(there), row => Assert.Equal(1, row.Injections));
    }

    [Fact]
    public void Notices_wait_for_each_other_and_a_kind_can_be_switched_off()
    {
        var dialog = Find<CanvasGenericDialog>();
        var told = new List<string>();
        dialog.onAllDialogsClosed += () => told.Add("all");
        void Show(string name, DialogId kind) => dialog.Show(kind, name, "", "Okay", () => told.Add(name));

        // The first two share a kind and the third has another, so switching off the first one's
        // kind must skip the second and still show the third.
        Show("first", DialogId.GoalClaimed);
        Show("second", DialogId.GoalClaimed);
        Show("third", DialogId.TrackComplete);
        Assert.Contains("first", game.Texts);
        Assert.DoesNotContain("second", game.Texts);
        // The switch belongs to the notice on display, so it turns off GoalClaimed, the kind of
        // "first".
        game.TurnOver("Don't show");
        game.Click("Okay");
        // The second one's kind is switched off, so only its callback runs.
        Assert.Equal(["first", "second"], told);
        Assert.Contains("third", game.Texts);
        game.Click("Okay");
        // "all" comes last and once: it must wait until the queue is empty, not follow each
        // notice.
        Assert.Equal(["first", "second", "third", "all"], told);

        Show("fourth", DialogId.TrackComplete);
        // Clear drops the open notice without running its callback, so "fourth" is never told. It
        // also forgets the kinds switched off, or "fifth", a GoalClaimed, could not appear.
        dialog.Clear();
        Show("fifth", DialogId.GoalClaimed);
        Assert.Contains("fifth", game.Texts);
        Assert.DoesNotContain("fourth", told);
    }

    /// <summary>
    /// The least a story needs to be announced: an id and no frames. Each Tell sends a new
    /// instance, so the end of a story can't be matched to its queueing by reference.
    /// </summary>
    sealed class Farewell : IPlotPointSequenceData
    {
        public string id => "farewell";
        public string[] frameIds => [];
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_next_chapter_waits_for_the_last_ones_stories_if_there_are_any(bool isTold)
    {
        var bus = game.Get<IActionService>();
        void Tell<T>() where T : PlotPointSequenceAction
        {
            var action = bus.Get<T>();
            action.sequenceData = new Farewell();
            bus.Dispatch(action);
        }
        var canPlay = true;
        // Keeps the latest word on whether stories may play: ending the chapter must forbid it,
        // and pressing "Next Stage" must allow it again.
        bus.Subscribe<SetPlotPointPlaybackAvailabilityAction>(action => canPlay = action.canPlay);

        game.Content.EndAscension(0);
        Assert.False(canPlay);
        // The story is queued before the key is pressed, so that the stage change already finds
        // something to wait for.
        if (isTold) Tell<PlotPointSequenceQueuedAction>();
        game.Click("Next Stage");
        Assert.True(canPlay);
        if (isTold)
        {
            // Five seconds give the stage change time to happen if the story did not hold it back.
            // The ended action then lets it go on.
            game.Play(5);
            Assert.Equal("mg_stage001", game.Content.currentStageId);
            Tell<PlotPointSequenceEndedAction>();
        }
        game.WaitForLoad();
        Assert.Equal("mg_stage002", game.Content.currentStageId);
    }

    [Fact]
    public void What_was_earned_after_a_boost_ran_out_is_in_the_sum()
    {
        game.SwitchTo("ref_content");
        game.Click("Buy Generator", "ref_room");
        game.WaitFor("Collect", "ref_room");
        game.Click("Automate", "ref_room");
        game.Click("Extras");
        game.Click("Activate", "ref_boost_timed");
        var before = game.Balance("ref_currency_game");
        game.Restart(TimeSpan.FromHours(1));
        // The gain is taken from the balance itself, so the sum in the notice has to agree with
        // what was really paid over the whole hour. It is formatted with the game's own formatter,
        // rounded down, to compare the texts.
        var gain = game.Balance("ref_currency_game") - before;
        Assert.True(gain > 9000);
        Assert.Contains(game.Texts, text => text.Contains($"ref_currency_game: {Vantor.Tools.Common.NumberFormatter.FormatDouble(gain, roundDown: true)}"));
    }

    [Fact]
    public void What_a_closing_notice_opens_or_clears_is_left_alone()
    {
        var dialog = Find<CanvasGenericDialog>();
        var told = new List<string>();
        // A given onClose replaces the one that writes the name down, which is why "first" is
        // missing from the list at the end.
        void Show(string name, Action? onClose = null) => dialog.Show(DialogId.TrackComplete, name, "", "Okay", onClose ?? (() => told.Add(name)));

        Show("first", () => Show("answer"));
        Show("second");
        // "answer" is requested while "first" closes, after "second" was already queued, and still
        // has to come before it.
        foreach (var title in new[] { "first", "answer", "second" })
        {
            Assert.Contains(title, game.Texts);
            game.Click("Okay");
        }
        Assert.False(game.CanClick("Okay"));
        Assert.Equal(["answer", "second"], told);

        // Leaving a content also forgets which kinds were switched off there.
        dialog.Show(DialogId.None, "third", "", "Okay", dialog.Clear);
        // Okay closes a notice whose kind is switched off and whose callback is Clear. "fourth"
        // has the same kind and can show only if closing does not put that kind back on the list
        // after Clear has emptied it.
        game.TurnOver("Don't show");
        game.Click("Okay");
        dialog.Show(DialogId.None, "fourth", "", "Okay");
        Assert.Contains("fourth", game.Texts);
    }

    [Fact]
    public void A_story_is_waited_for_even_when_nobody_wants_to_see_the_notice()
    {
        var bus = game.Get<IActionService>();
        void Tell<T>() where T : PlotPointSequenceAction
        {
            var action = bus.Get<T>();
            action.sequenceData = new Farewell();
            bus.Dispatch(action);
        }
        game.Content.EndAscension(0);
        // Turns the notice off for later chapter ends too. The second EndAscension below therefore
        // offers no key to press, and the stage changes by itself unless a story holds it.
        game.TurnOver("Don't show");
        game.Click("Next Stage");
        game.WaitForLoad();

        // Subscribed only after the first stage change, which would otherwise wait for a story as
        // well. The story is queued in the very moment the chapter's end is announced.
        bus.Subscribe<AscensionCompleteStateAction>(_ => Tell<PlotPointSequenceQueuedAction>());
        game.Content.EndAscension(0);
        game.Play(5);
        Assert.Equal("mg_stage002", game.Content.currentStageId);
        Tell<PlotPointSequenceEndedAction>();
        game.WaitForLoad();
        Assert.Equal("mg_stage003", game.Content.currentStageId);
    }

    [Fact]
    public void A_sum_holds_only_what_its_own_time_away_earned()
    {
        const string sum = "ref_currency_game";
        game.SwitchTo("ref_content");
        game.Click("Buy Generator", "ref_room");
        game.WaitFor("Collect", "ref_room");
        game.Click("Automate", "ref_room");
        var bus = game.Get<IActionService>();
        // Plays a return from time away without a restart: announces the start, lets the room's
        // automatic collecting pay once, announces the end and gives the notice two frames to
        // appear. The payment has to lie between the two actions to count as earned while away.
        // Single throws unless exactly one AutoCollectState is listening.
        double Return(long timeOffline)
        {
            var before = game.Balance(sum);
            var start = bus.Get<OfflineProgressStartAction>();
            (start.timeOffline, start.timerListeners) = (timeOffline, game.Get<ITimerService>().timerListeners);
            bus.Dispatch(start);
            game.Get<ITimerService>().timerListeners.OfType<AutoCollectState>().Single().OnTimerEnded(1);
            bus.Dispatch(bus.Get<OfflineProgressEndAction>());
            game.Frames(2);
            return game.Balance(sum) - before;
        }
        // 4900 milliseconds pay but bring no notice, while 5000 do. The text must end with the
        // second gain alone, so nothing may be carried over from the first return.
        Assert.True(Return(4900) > 0);
        Assert.False(game.CanClick("Thank you"));
        var gain = Return(5000);
        Assert.Contains(game.Texts, text => text.EndsWith($"Away Time: 00:00:05\n{sum}: {gain}", StringComparison.Ordinal));
    }

    [Fact]
    public void A_pet_waits_for_the_chapter_that_offers_its_card()
    {
        const string card = "mg_worker_01", money = "mg_currency_soft";
        // The data has to be loaded before the entity can be made from it. The records are joined
        // by their ids: "pet" names "pet_balance", which asks for the card.
        game.Get<IDataLoaderService>().LoadData(
        [
            new CollectorData("pet"), new CollectorEntityData("pet", false, "pet", "pet_balance"),
            new CollectorBalanceData("pet_balance", 1, money, [new(card, 0)], 3, false, 5, money)
        ]);
        var pets = game.Get<IEntityLoaderService>().LoadEntities<ICollectorEntity, ICollectorEntityData>(["pet"]);
        var panel = Find<CanvasCollectorPanel>();
        Find<CanvasContentView>().StartRoutine(panel.CreateEntityViews(pets));
        game.Frames(2);
        // Without its card the pet is not mentioned at all. Once card and money are there it
        // shows, but names the stage that offers it in place of a price.
        Assert.DoesNotContain(game.Texts, text => text.Contains("pet"));

        game.Gain(card, 1);
        game.Gain(money, 10);
        game.Frames(2);
        Assert.Contains("Available at mg_stage002", game.Texts);
        Assert.False(game.CanClick("Available at", "pet"));
        game.Picture("pet-waits");

        game.Get<IStartup>().SwitchStage();
        game.WaitForLoad();
        game.Picture("pet-offered");
        game.Click("Buy Collector (1 mg_currency_soft)", "pet");
        game.WaitFor("Collect", "pet");
        game.Click("Collect", "pet");
        // The 3.0 is a tolerance, not a number of decimals: from 9 to 15 passes.
        Assert.Equal(12, game.Balance(money), 3.0);
    }

    [Fact]
    public void An_outing_gets_another_end()
    {
        LoggedErrors.Expect("time in the past");
        // The outing is planned for 60,000 milliseconds. Typing 3600 seconds must move its end to
        // 3,600,000 milliseconds after the same start, so about 59 minutes are left after ten
        // seconds of play.
        game.Get<IEventService>().GetEventSettings("ev-LR_run")!.StartEvent(game.Now, game.Now + 60_000);
        game.Get<IStartup>().SwitchContent("ev-LR_run");
        game.WaitForLoad();
        game.Click("Events");
        game.Type("3600", "Set duration");
        game.Click("Set duration");
        game.Play(10);
        game.Picture("outing-longer");
        Assert.Contains(game.Texts, text => text.StartsWith("00:59:", StringComparison.Ordinal) && text.Contains("(Elapsed: "));
        var saved = game.Get<IEventService>().GetEventSettings("ev-LR_run")!.eventSettingsSavedData;
        Assert.Equal(3_600_000, saved.timeCompletedTimestamp - saved.timeStartedTimestamp);
        // A moment that has gone by is refused.
        game.Type("1", "Set duration");
        // More than ten seconds have been played since the start, so an end one second after it is
        // already past and the saved times must stay as they were.
        game.Click("Set duration");
        Assert.Equal(3_600_000, saved.timeCompletedTimestamp - saved.timeStartedTimestamp);
    }
}
