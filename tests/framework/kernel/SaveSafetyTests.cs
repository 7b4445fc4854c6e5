using Vantor.Framework;
using Vantor.Implementation;
using static Tests.Kernel.SimulatedDisk;

namespace Tests.Kernel;

/// <summary>Whatever happens to the program or its disk, the next start finds a whole state.</summary>
public class SaveSafetyTests
{
    /// <summary>A stretch of play with 50 purchases, an automation, claims, and a stage advance. Every run of it does the same.</summary>
    /// <param name="passed">Called after each save pass.</param>
    internal delegate void Script(SimpleJsonSerializer store, SimulatedDisk disk, Action passed);

    /// <summary>Few records and many passes.</summary>
    static void Sketch(SimpleJsonSerializer store, SimulatedDisk disk, Action passed)
    {
        var clock = new TimerService();
        Purse Load(string id) => Purse.Load(store, clock, id);

        var time = 0;
        void Pass()
        {
            clock.SetGameTimestamp(++time);
            try
            {
                store.SerializeDirty();
            }
            catch (IOException)
            {
                // Play goes on.
            }
            passed();
        }

        var (content, money, goal) = (Load("content"), Load("money"), Load("goal"));
        Purse[] generators = [Load("stage1_a"), Load("stage1_b")];
        content.Coin = "stage1";
        money.Amount = 10_000;
        Pass();
        for (var i = 0; i < 50; i++)
        {
            money.Amount -= 100;
            generators[i % 2].Amount++;
            if (i % 3 != 0) Pass();
        }
        money.Amount -= 500;
        generators[0].Coin = "automated";
        Pass();
        goal.Amount = 1;
        money.Amount += 300;
        Pass();

        disk.SetPreferences(new Dictionary<string, int?> { ["LEVEL_COMPLETE"] = 1 });
        foreach (var generator in generators) generator.Delete();
        goal.Reset();
        goal.Delete();
        content.Coin = "stage2";
        money.Amount = 50;
        Pass();
        Load("stage2_a").Amount = 1;
        Pass();
    }

    /// <summary>The real game, which saves by itself.</summary>
    internal static void Game(SimpleJsonSerializer store, SimulatedDisk disk, Action passed)
    {
        using var game = new TestGame(disk, store);
        // The start makes the first one.
        passed();
        game.Get<IActionService>().Subscribe<PostSerializationAction>(_ => passed());
        game.Gain(SmallShip.Soft, 1e6);
        var room = game.Stage.generatorEntities[0];
        room.Buy();
        for (var i = 0; i < 50; i++)
        {
            room.IncrementGeneratorUnit(1);
            if (i % 5 == 0) game.Wait(0.5);
        }
        room.Automate();
        Player.PlayStage(game);
        Player.Ascend(game);
        game.Wait(1);
    }

    /// <summary>The state at the end of each pass, the empty one first.</summary>
    internal static List<string> Passes(Script script, SimulatedDisk disk)
    {
        List<string> states = [disk.State];
        var store = new SimpleJsonSerializer("saves", disk);
        script(store, disk, () =>
        {
            store.WaitForWrites();
            states.Add(disk.State);
        });
        return states;
    }

    [Fact]
    public void A_stop_at_any_moment_leaves_the_state_of_one_pass() => StopEverywhere(Sketch);

    [Fact]
    public void The_game_can_be_stopped_at_any_moment() => StopEverywhere(Game);

    static void StopEverywhere(Script script)
    {
        var disk = new SimulatedDisk();
        var found = new List<(string State, int Finished)>();
        List<string> states = [disk.State];
        var finished = 0;
        // Many stops leave the same disk, and a start makes the same of it each time.
        var starts = new Dictionary<(string, bool), string[]>();
        string[] StatesAfterStart(SimulatedDisk stopped, bool mayStopAgain)
        {
            var start = (stopped.Everything, mayStopAgain);
            if (starts.TryGetValue(start, out var known)) return known;
            var again = new List<SimulatedDisk>();
            if (mayStopAgain) stopped.Changed = () => again.Add(stopped.AfterPowerCut(Unflushed.Cut));
            _ = new SimpleJsonSerializer("saves", stopped);
            return starts[start] = [stopped.State, .. again.SelectMany(twice => StatesAfterStart(twice, false))];
        }
        disk.Changed = () =>
        {
            foreach (var unflushed in Enum.GetValues<Unflushed>())
                foreach (var state in StatesAfterStart(disk.AfterPowerCut(unflushed), true)) found.Add((state, finished));
        };
        var store = new SimpleJsonSerializer("saves", disk);
        script(store, disk, () =>
        {
            store.WaitForWrites();
            states.Add(disk.State);
            finished++;
        });
        Assert.True(found.Count > 1000);
        Assert.All(found, stop => Assert.True(states.LastIndexOf(stop.State) >= stop.Finished,
            $"after {stop.Finished} passes the next start found\n{stop.State}"));
    }

    [Fact]
    public void A_failed_operation_loses_nothing_and_play_goes_on()
    {
        LoggedErrors.Expect("not enough space");
        FailEverywhere(Sketch, 1);
    }

    [Fact]
    public void The_game_goes_on_after_any_failed_operation()
    {
        LoggedErrors.Expect("not enough space");
        FailEverywhere(Game, 29);
    }

    /// <param name="step">Every how many operations one fails.</param>
    static void FailEverywhere(Script script, int step)
    {
        var operations = 0;
        var states = Passes(script, new SimulatedDisk { Changed = () => operations++ });

        for (var failing = 1; failing <= operations; failing += step)
            foreach (var forGood in new[] { false, true })
            {
                var (operation, finished, passes) = (0, 0, 0);
                var disk = new SimulatedDisk { Fails = () => ++operation == failing || (forGood && operation > failing) };
                var store = new SimpleJsonSerializer("saves", disk);
                script(store, disk, () =>
                {
                    passes++;
                    try
                    {
                        store.WaitForWrites();
                        finished = passes;
                    }
                    catch (IOException)
                    {
                        // Play goes on.
                    }
                });
                Assert.Equal(states.Count - 1, passes);

                var next = disk.AfterPowerCut(Unflushed.Dropped);
                _ = new SimpleJsonSerializer("saves", next);
                Assert.True(states.LastIndexOf(next.State) >= finished, $"operation {failing} failed; after {finished} whole passes the next start found\n{next.State}");
            }
    }

    const string Whole = """{"_amount":1}""", Older = """{"_amount":2}""";

    [Theory]
    [InlineData("", Whole, null, 5, "")]
    [InlineData("{\"_amount\":9", Whole, Older, 1, "purse.json purse.json.bad purse.json.old")]
    [InlineData("{\"_amount\":9", "", Older, 2, "purse.json purse.json.bad purse.json.new")]
    [InlineData("{\"_amount\":\"a lot\"}", "{", Older, 2, "purse.json purse.json.bad purse.json.new")]
    [InlineData("no JSON", null, null, 5, "purse.json purse.json.bad")]
    [InlineData(null, Whole, Older, 1, "purse.json purse.json.old")]
    [InlineData(null, "{", Older, 2, "purse.json purse.json.new")]
    [InlineData(null, null, Older, 2, "purse.json")]
    public void A_damaged_record_comes_back_from_its_newest_whole_copy(string? main, string? newer, string? older, double amount, string files)
    {
        LoggedErrors.Expect("purse is damaged", "purse is empty", "no whole copy");
        var disk = new SimulatedDisk();
        foreach (var (postFix, text) in new[] { ("", main), (".new", newer), (".old", older) })
            if (text is not null) disk.Damage(Path.Combine("saves", "purse.json" + postFix), text);
        var store = new SimpleJsonSerializer("saves", disk);
        Assert.Equal(amount, Purse.Load(store, new TimerService()).Amount);
        Assert.Equal(files, string.Join(' ', disk.Paths.Select(Path.GetFileName)));
    }

    [Theory]
    [InlineData("")]
    [InlineData("{\"_am")]
    [InlineData("no JSON")]
    public void A_record_damaged_since_the_last_pass_is_as_it_was(string damage)
    {
        var disk = new SimulatedDisk();
        var states = Passes(Sketch, disk);
        disk.Damage(Path.Combine("saves", "money.json"), damage);
        _ = new SimpleJsonSerializer("saves", disk);
        Assert.Equal(states[^1], disk.State);
    }

    /// <param name="answer">What the player answers when asked to try again; null when nobody asks.</param>
    [Theory]
    [InlineData(4, null, 1, 7, 7)]
    [InlineData(5, null, 5, 1, 7)]
    [InlineData(5, true, 1, 7, 7)]
    [InlineData(5, false, 5, 1, 5)]
    public void A_locked_record_is_waited_for_and_never_replaced(int failures, bool? answer, double found, double afterwards, double otherAfterwards)
    {
        LoggedErrors.Expect("used by another process");
        var disk = new SimulatedDisk { Locked = path => path.EndsWith("purse.json") && failures-- > 0 };
        disk.Damage(Path.Combine("saves", "purse.json"), Whole);
        var store = new SimpleJsonSerializer("saves", disk, answer is { } given ? (_, _) => given : null);
        var (purse, other) = (Purse.Load(store, new TimerService()), Purse.Load(store, new TimerService(), "other"));
        Assert.Equal((found, 4), (purse.Amount, disk.Waits));
        purse.Amount = other.Amount = 7;
        store.SerializeDirty();
        store.WaitForWrites();

        store = new SimpleJsonSerializer("saves", disk);
        Assert.Equal((afterwards, otherAfterwards), (Purse.Load(store, new TimerService()).Amount, Purse.Load(store, new TimerService(), "other").Amount));
    }
}
