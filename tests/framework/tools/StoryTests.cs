/*
 * Drives the plot point service inside a small test game and checks which stories it plays, and
 * when. Load turns activation conditions into a collection whose stories are named "a", "b" and so
 * on, then has the service load it. Events in the game meet a condition, the service calls Play on
 * the Reader, and the tests compare Reader.Played with the order they expect. A story stays open
 * until the test calls Reader.End, because the Reader finishes nothing by itself. The fields
 * reader and service belong to one run of the program, so Begin must follow each WaitAway.
 */
using Vantor.Framework;
using Vantor.Implementation;
using Vantor.IoC;
using static Tests.SmallShip;

namespace Tests.Tools;

/// <summary>The small ship, with stories that wait for what happens aboard.</summary>
public sealed class StoryTests : IDisposable
{
    const string Room1 = "mg_stage1_room1", Room2 = "mg_stage1_room2", Room4 = "mg_stage1_room4", Collection = "mg_stories";

    /// <summary>
    /// The service's actions, each bound as a singleton in Begin. An action that the service comes
    /// to dispatch later must be added here too.
    /// </summary>
    static readonly Type[] Actions =
    [
        typeof(PlotPointSequenceQueuedAction), typeof(PlotPointSequenceLoadedAction), typeof(PlotPointSequenceStartedAction),
        typeof(PlotPointSequenceCompletedAction), typeof(PlotPointSequenceEndedAction), typeof(PlotPointFramePlayedAction),
        typeof(PlotPointsLoadedAction), typeof(PlotPointsClearedAction), typeof(SetPlotPointPlaybackAvailabilityAction)
    ];

    readonly TestGame game = new();
    Reader reader;
    PlotPointService service;

    public StoryTests() => Begin();

    public void Dispose() => game.Dispose();

    void Begin()
    {
        // A new reader starts with an empty Played, so after a restart the list shows only what
        // this run has told. The bindings must stand before the service is asked for, and
        // Initialize comes last.
        reader = new();
        foreach (var action in Actions) game.Container.Bind(action).AsSingleton().Conclude();
        game.Container.Bind<IPlotPointController>().ToInstance(reader).AsSingleton().Conclude();
        game.Container.Bind<IPlotPointDataProvider>().To<PlotPointDataProvider>().AsSingleton().Conclude();
        game.Container.Bind<IPlotPointService>().To<PlotPointService>().AsSingleton().Conclude();
        service = (PlotPointService)game.Get<IPlotPointService>();
        service.Initialize();
    }

    static PlotPointSequenceData Story(string id)
    {
        var story = PlotPointSequenceData.Create();
        story.SetId(id);
        return story;
    }

    /// <summary>Loads one story for each condition, "a", "b" and so on.</summary>
    void Load(params IPlotPointActivationConditionData[] conditions)
    {
        var provider = game.Get<IPlotPointDataProvider>();
        var collection = new PlotPointSequenceCollectionData(Collection, "mg_stage1");
        foreach (var (i, condition) in conditions.Index())
        {
            // Index 0 gives "a" and index 1 gives "b". The name follows the place in the argument
            // list and not the condition, so the same condition passed twice waits for two
            // stories.
            var id = ((char)('a' + i)).ToString();
            collection.AddActivator(condition.id, id);
            provider.AddData(condition);
            provider.AddData(Story(id));
        }
        provider.AddData(collection);
        // The provider must hold the conditions, stories and collection by now, as the service is
        // told to load only here.
        service.LoadPlotPoints();
        game.Get<IActionService>().Dispatch<PlotPointsLoadedAction>();
    }

    /// <summary>
    /// Finds no room for an unknown id, and then the caller's next member access throws.
    /// </summary>
    IGeneratorEntity Room(string id) => Array.Find(game.Stage.generatorEntities, room => room.generatorData.id == id)!;

    static void Claim(TestGame game, string goalId) => game.Stage.ClaimGoal(game.Get<IGoal>(goalId));

    /// <summary>
    /// Lets 30 seconds of game time pass so that an offer is there, then accepts it. It fails at
    /// once if there is none or the swap is refused, so "two swaps" can't pass with fewer than two.
    /// </summary>
    void Trade()
    {
        game.Wait(30);
        Assert.True(((IStandardContent)game.Content).activeTrade!.MakeTrade());
    }

    /// <summary>For each event: the condition that waits for it, something similar that doesn't count, and the event itself.</summary>
    static readonly Dictionary<string, (IPlotPointActivationConditionData Waits, Action<StoryTests> Almost, Action<StoryTests> Happens)> Events = new()
    {
        ["bought"] = (new BuyGeneratorActivationConditionData("c", Room2), t => t.Room(Room1).Buy(), t => t.Room(Room2).Buy()),
        ["within reach"] = (new GeneratorAvailableActivationConditionData("c", Room4), t => t.game.Gain(Soft, 3), t => t.game.Gain(Soft, 1)),
        ["ready to be entrusted"] = (new AutomationAvailableActivationConditionData("c", Room1),
            t => { t.Room(Room2).Buy(); t.Room(Room1).Buy(); t.game.Gain(Soft, 7); t.game.Gain(Hard, 100); }, t => t.game.Gain(Soft, 1)),
        ["entrusted"] = (new AutomateGeneratorActivationConditionData("c", Room1),
            t => { t.game.Gain(Soft, 100); t.Room(Room1).Buy(); t.Room(Room2).Buy(); t.Room(Room2).Automate(); }, t => t.Room(Room1).Automate()),
        ["had for the first time"] = (new CurrencyObtainedActivationConditionData("c", Marks), t => t.game.Gain(Soft, 5), t => t.game.Gain(Marks, 1)),
        ["available"] = (new CurrencyAvailableActivationConditionData("c", Marks), t => t.game.Gain(Marks, 1), t => t.game.Get<ICurrency>(Marks).SetAvailability(true)),
        ["ready to claim"] = (new GoalReadyToClaimActivationConditionData("c", "mg_stage1_collect"), t => t.game.Gain(Soft, 39), t => t.game.Gain(Soft, 1)),
        ["claimed"] = (new GoalClaimedActivationConditionData("c", "mg_stage1_collect"), t => t.game.Gain(Soft, 50), t => Claim(t.game, "mg_stage1_collect")),
        ["two claimed"] = (new NumGoalsClaimedActivationConditionData("c", 2),
            t => { t.game.Gain(Soft, 50); t.Room(Room1).Buy(); Claim(t.game, "mg_stage1_collect"); }, t => Claim(t.game, "mg_stage1_buy")),
        ["two swaps"] = (new NumTradesMadeActivationConditionData("c", 2), t => t.Trade(), t => t.Trade()),
        ["stage done"] = (new AscensionAvailableActivationConditionData("c"), t => t.game.Wait(1), t => Player.PlayStage(t.game)),
        ["stage ends"] = (new AscensionStartActivationConditionData("c"), t => Player.PlayStage(t.game), t => t.game.Content.BeginAscension()),
        ["story over"] = (new PlotPointSequenceEndedActivationConditionData("c", "x"), t => t.reader.End(Story("y")), t => t.reader.End(Story("x"))),
        ["nearer to a milestone"] = (new MilestoneProgressedActivationConditionData("c", "ev-TS_milestone1"), t => t.game.Gain(Hard, 1), t => t.game.Gain(Points, 1)),
        ["milestone"] = (new MilestoneCompletedActivationConditionData("c", "ev-TS_milestone1"), t => t.game.Gain(Points, 50), t => t.game.Gain(Points, 50)),
    };

    /// <summary>
    /// Only the names go to the theory. The conditions and steps are looked up in Events, whose
    /// lambdas take the running test as an argument since the dictionary is static and shared by
    /// all cases.
    /// </summary>
    public static TheoryData<string> Kinds => [.. Events.Keys];

    /// <summary>
    /// Almost must leave Played empty and Happens must fill it, so a condition that fires too early
    /// fails as surely as one that never fires. For "ready to claim", 39 soft currency tells
    /// nothing and one more, 40 in all, tells the story.
    /// </summary>
    [Theory]
    [MemberData(nameof(Kinds))]
    public void A_story_begins_with_its_event(string kind)
    {
        LoggedErrors.Expect("No purchased generator");
        var (waits, almost, happens) = Events[kind];
        // Milestones are tested in the event's content, so the event is started and entered before
        // Load. The check goes by the name of the kind: a new kind that needs the event must have
        // "milestone" in it.
        if (kind.Contains("milestone"))
        {
            game.Event.StartEvent(game.Now, game.Now + 1_000_000);
            game.SwitchContent(EventRun);
        }
        Load(waits);
        almost(this);
        Assert.Empty(reader.Played);
        happens(this);
        Assert.Equal(["a"], reader.Played);
    }

    [Fact]
    public void A_story_is_told_again_until_it_has_ended_and_never_after()
    {
        // The stage is already running when the condition is loaded, yet the story is played at
        // once. It needs no later event.
        Load(new StageInitializedActivationConditionData("first"));
        Assert.Equal(["a"], reader.Played);
        // The program is closed before the story is over.
        game.WaitAway(1);
        // The story was played but never ended, so the next run must play it again. The new reader
        // proves that this "a" isn't left over from the first run.
        Begin();
        Load(new StageInitializedActivationConditionData("first"));
        Assert.Equal(["a"], reader.Played);
        // The end is what counts as told. After it the same condition, loaded in yet another run,
        // plays nothing.
        reader.End(Story("a"));
        game.WaitAway(1);
        Begin();
        Load(new StageInitializedActivationConditionData("first"));
        Assert.Empty(reader.Played);
        // Progress is kept under a path that contains the collection's id. It's there now, which
        // gives the check after the ascension its meaning.
        Assert.Contains(game.Disk.Paths, path => path.Contains(Collection));

        // Going on to the next stage drops the finished stage's progress. The game is saved before
        // the disk is searched, and no collection is active in mg_stage2, as the only one belongs
        // to mg_stage1.
        Player.PlayStage(game);
        Player.Ascend(game);
        game.Save();
        Assert.Equal("mg_stage2", game.Content.currentStageId);
        Assert.DoesNotContain(game.Disk.Paths, path => path.Contains(Collection));
        Assert.Null(service.activeSequenceCollectionData);
    }

    [Fact]
    public void Stories_that_wait_for_the_same_event_come_one_at_a_time()
    {
        // Both stories hang on one condition id, so a single purchase could release both. Only "a"
        // may come.
        var bought = new BuyGeneratorActivationConditionData("bought", Room1);
        Load(bought, bought);
        Room(Room1).Buy();
        Assert.Equal(["a"], reader.Played);
        reader.End(Story("a"));
        // Here the content is entered anew without Begin, so the same reader goes on and Played
        // still holds the first "a".
        game.SwitchContent(Main);
        Load(bought, bought);
        // One more unit of a room that was already bought is no new purchase, so "b" keeps
        // waiting.
        Room(Room1).IncrementGeneratorUnit(1);
        Assert.Equal(["a"], reader.Played);
        // Activating the condition by hand brings "b", which shows that it was held back and not
        // lost.
        service.ActivatePlotPoint(game.Container.Resolve<IPlotPointActivationCondition>("bought")!);
        Assert.Equal(["a", "b"], reader.Played);
    }

    [Fact]
    public void What_is_missing_keeps_no_other_story_from_being_told()
    {
        LoggedErrors.Expect("ID nowhere");
        var provider = game.Get<IPlotPointDataProvider>();
        // The first activator names a condition and a story that have no data, and it stands
        // before the good one. Loading must log the unknown id and still reach "b".
        provider.AddData(new PlotPointSequenceCollectionData(Collection, "mg_stage1", new("nowhere", "a"), new("here", "b")));
        provider.AddData(new BuyGeneratorActivationConditionData("here", Room1));
        provider.AddData(Story("b"));
        service.LoadPlotPoints();
        Room(Room1).Buy();
        Assert.Equal(["b"], reader.Played);
    }

    [Fact]
    public void Others_hear_of_a_storys_end_also_when_no_stage_has_stories()
    {
        // Ids are appended and not assigned, so an end that is announced twice would read "aa" and
        // fail. Load is never called here.
        var ended = "";
        game.Get<IActionService>().Subscribe<PlotPointSequenceEndedAction>(action => ended += action.sequenceData.id);
        reader.End(Story("a"));
        Assert.Equal("a", ended);
    }

    /// <summary>
    /// Stands in for the screen that shows stories: it notes what it is asked to play and shows
    /// nothing.
    /// </summary>
    sealed class Reader : IPlotPointController
    {
        public readonly List<string> Played = [];

        /// <summary>
        /// Empty accessors drop their listeners, as these events are never raised here. Only
        /// onSequenceEnded keeps them.
        /// </summary>
        public event OnSequenceLoaded? onSequenceLoaded { add { } remove { } }
        public event OnSequenceStarted? onSequenceStarted { add { } remove { } }
        public event OnSequenceQueued? onSequenceQueued { add { } remove { } }
        public event OnSequenceCompleted? onSequenceCompleted { add { } remove { } }
        public event OnSequenceEnded? onSequenceEnded;
        public event OnFramePlayed? onFramePlayed { add { } remove { } }
        public int currentFrameIndex => 0;
        public void SetFrameIndex(int index) { }
        public void Cleanup() { }
        public void Resume() { }
        public void Pause() { }
        public void Play(IPlotPointSequenceData? sequenceData) => Played.Add(sequenceData!.id);
        /// <summary>
        /// The one way a story ends in these tests. The service hears of it through the event, and
        /// without listeners nothing happens.
        /// </summary>
        public void End(IPlotPointSequenceData sequenceData) => onSequenceEnded?.Invoke(sequenceData);
    }
}
