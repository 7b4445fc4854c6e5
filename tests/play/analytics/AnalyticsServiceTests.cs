/*
 * Checks what AnalyticsService passes to its modules and what progress it writes to QvPlayerPrefs.
 * The constructor starts the game and then adds a Sink, which stores what it is sent, so events of
 * the start itself are missing from its lists. The tests earn or spend currency, or end a chapter
 * with EndChapter, and read the lists and the saved numbers. Each test has a sink of its own, as
 * xUnit builds the class anew for it.
 */
using Platform;
using Vantor.Implementation;
using Table = System.Collections.Generic.Dictionary<string, object?>;

namespace Tests.Analytics;

public class AnalyticsServiceTests : PlayTest
{
    sealed class Sink(AnalyticsService service) : AnalyticsModule(service)
    {
        public List<(string Name, Table Data)> Events { get; } = [];
        public List<Table> Earned { get; } = [];
        public List<Table> Spent { get; } = [];
        public List<int> Chapters { get; } = [];

        public override string GetProviderName() => "Test";
        public override void SendLevelCompleteEvent(int level) => Chapters.Add(level);
        public override void SendEvent(string eventName, Table eventData, List<string>? providerFilter) => Events.Add((eventName, eventData));

        /// <summary>
        /// Keeps only the two lists. Name and data are dropped, so what arrives this way does not
        /// show up in Events.
        /// </summary>
        public override void SendEventWithCurrency(string eventName, Table eventData, List<Table> earned, List<Table> spent, List<string>? providerFilter)
        {
            Earned.AddRange(earned);
            Spent.AddRange(spent);
        }
    }

    readonly Sink sink;

    public AnalyticsServiceTests()
    {
        Game.StartAt();
        var service = (AnalyticsService)Game.Get<IAnalyticsService>();
        service.AddModule(sink = new(service));
    }

    static int Completed => QvPlayerPrefs.GetInt(AnalyticsService.LevelCompletedKey);

    void Earn(string currency, double amount) =>
        Game.Get<ICurrencyService>().AddCurrencyAmount(currency, amount, new AnalyticsContext { currencyInContext = { Source = "Test" } });

    /// <summary>
    /// Dispatches only the action that says the chapter is complete. The test switches no stage, so
    /// the saved numbers can be read as they stand at that moment.
    /// </summary>
    void EndChapter()
    {
        var action = Game.Get<IActionService>().Get<AscensionCompleteStateAction>();
        action.Initialize(Game.Content, ascensionScore: 0);
        Game.Get<IActionService>().Dispatch(action);
    }

    [Fact]
    public void The_game_currency_is_reported_by_itself_and_all_others_in_the_lists()
    {
        // A subscriber may add fields of its own to the table before it is sent; "fair" must turn
        // up in the event.
        Game.Get<IActionService>().Subscribe<AnalyticsAppendAction>(action => action.AnalyticsTable!["weather"] = "fair");
        Earn("mg_currency_game", 1234.5);
        var (name, idle) = Assert.Single(sink.Events);
        // Large amounts are split into base and exponent: 1234.5 is 1.2345 × 10^3. The currency
        // goes by its last word, without the prefix.
        Assert.Equal<object?>(["idleIn", "game", 1.2345, 3, "Test", "fair"], [name, idle["currencyName"], idle["amountBase"], idle["amountExp"], idle["source"], idle["weather"]]);
        Assert.Empty(sink.Earned);

        Earn("mg_currency_soft", 30);
        // This gain of 5 must not reach the list of earnings, which holds the 30 alone.
        Game.Gain("mg_currency_soft", 5);
        Game.Get<ICurrencyService>().RemoveCurrencyAmount("mg_currency_soft", 12, new AnalyticsContext());
        var spent = Assert.Single(sink.Spent);
        Assert.Equal(30.0, Assert.Single(sink.Earned)["amount"]);
        // The balance reported is the one after the 12 were taken away.
        Assert.Equal<object?>(["soft", 12.0, Game.Balance("mg_currency_soft")], [spent["currencyName"], spent["amount"], spent["currencyBalance"]]);
    }

    [Fact]
    public void The_end_of_a_chapter_is_written_down_before_the_next_one_loads()
    {
        EndChapter();
        // One chapter counts as completed while the current stage is still 0: the count is written
        // before the stage moves on.
        Assert.Equal((1, 0), (Completed, QvPlayerPrefs.GetInt(AnalyticsService.MainGameCurrentStage)));
        Assert.Equal([1], sink.Chapters);
    }

    [Fact]
    public void A_live_event_leaves_the_progress_of_the_main_game_alone()
    {
        Game.SkipTo("mg_stage003");
        // Takes the last of the runs around today, with one still to come included, and starts it
        // by hand for a day of 86,400,000 milliseconds.
        var run = Game.Get<IEventService>().GetEventSettings("ev-LR_run" + LiveEventPlan.Current.RunsAround(Game.Date, coming: 1)[^1].Suffix)!;
        run.StartEvent(Game.Now, Game.Now + 86_400_000);
        Game.Get<IStartup>().SwitchContent(run.eventSettingsData.uniqueEventContentId);
        Game.WaitForLoad();
        Earn("ev-LR_currency_game", 5);
        // Inside a live event, both the name of the event and that of the currency carry the
        // prefix "event".
        Assert.Contains(sink.Events, sent => sent.Name == "eventidleIn" && "eventgame".Equals(sent.Data["currencyName"]));

        EndChapter();
        // The third stage means that two chapters were completed. Ending a chapter of the live
        // event must leave both numbers at 2.
        Assert.Equal((2, 2), (Completed, QvPlayerPrefs.GetInt(AnalyticsService.MainGameCurrentStage)));
        Assert.Empty(sink.Chapters);
    }
}
