using Vantor.Implementation;
using static Tests.Kernel.SimulatedDisk;

namespace Tests.Kernel;

/// <summary>Whatever happens to the program or its disk, the next start finds a whole state.</summary>
public class SaveSafetyTests
{
    /// <summary>A stretch of play that saves by passes. Every run of it does the same.</summary>
    internal interface IScript
    {
        /// <param name="pass">Runs one save pass.</param>
        void Play(SimpleJsonSerializer store, SimulatedDisk disk, Action pass);

        /// <summary>What must be the same whenever the same was saved.</summary>
        string StateOf(SimulatedDisk disk) => disk.State;
    }

    /// <summary>50 purchases, an automation, a claim, and a stage advance that deletes the old stage's records.</summary>
    sealed class PlainScript : IScript
    {
        public void Play(SimpleJsonSerializer store, SimulatedDisk disk, Action pass)
        {
            var clock = new TimerService();
            Purse Load(string id) => Purse.Load(store, clock, id);
            var time = 0;
            void Pass()
            {
                clock.SetGameTimestamp(++time);
                pass();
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
    }

    public static TheoryData<string> Scripts => ["plain", "game"];

    static IScript Script(string name) => name switch
    {
        "game" => new GameScript(),
        _ => new PlainScript(),
    };

    /// <summary>The state at the end of each pass, the empty one first.</summary>
    static List<string> Passes(IScript script, SimulatedDisk disk)
    {
        List<string> states = [script.StateOf(disk)];
        var store = new SimpleJsonSerializer("saves", disk);
        script.Play(store, disk, () =>
        {
            store.SerializeDirty();
            store.WaitForWrites();
            states.Add(script.StateOf(disk));
        });
        return states;
    }

    [Theory]
    [MemberData(nameof(Scripts))]
    public void A_stop_at_any_moment_leaves_the_state_of_one_pass(string name)
    {
        var script = Script(name);
        var disk = new SimulatedDisk();
        var stops = new List<(SimulatedDisk Disk, int Finished)>();
        List<string> states = [];
        var finished = 0;
        disk.Changed = () =>
        {
            foreach (var unflushed in Enum.GetValues<Unflushed>()) stops.Add((disk.AfterPowerCut(unflushed), finished));
        };
        var store = new SimpleJsonSerializer("saves", disk);
        states.Add(script.StateOf(disk));
        script.Play(store, disk, () =>
        {
            store.SerializeDirty();
            store.WaitForWrites();
            states.Add(script.StateOf(disk));
            finished++;
        });
        Assert.True(stops.Count > 500);

        foreach (var (stopped, least) in stops)
        {
            // The next start may be stopped as well.
            var again = new List<SimulatedDisk>();
            stopped.Changed = () => again.Add(stopped.AfterPowerCut(Unflushed.Cut));
            _ = new SimpleJsonSerializer("saves", stopped);
            var state = states.LastIndexOf(script.StateOf(stopped));
            Assert.True(state >= least, $"after {least} passes the next start found\n{stopped.State}");
            foreach (var twice in again)
            {
                _ = new SimpleJsonSerializer("saves", twice);
                Assert.Equal(stopped.State, twice.State);
            }
        }
    }

    [Theory]
    [MemberData(nameof(Scripts))]
    public void A_failed_operation_loses_nothing_and_play_goes_on(string name)
    {
        var script = Script(name);
        var operations = 0;
        var states = Passes(script, new SimulatedDisk { Changed = () => operations++ });

        for (var failing = 1; failing <= operations; failing++)
            foreach (var forGood in new[] { false, true })
            {
                var (operation, finished, passes, failures) = (0, 0, 0, 0);
                var disk = new SimulatedDisk { Fails = () => ++operation == failing || (forGood && operation > failing) };
                var store = new SimpleJsonSerializer("saves", disk);
                try
                {
                    script.Play(store, disk, () =>
                    {
                        passes++;
                        try
                        {
                            store.SerializeDirty();
                            store.WaitForWrites();
                            finished = passes;
                        }
                        catch (IOException)
                        {
                            failures++;
                        }
                    });
                }
                catch (IOException)
                {
                    // The settings, which the script writes itself.
                    continue;
                }

                var next = disk.AfterPowerCut(Unflushed.Dropped);
                _ = new SimpleJsonSerializer("saves", next);
                var state = states.LastIndexOf(script.StateOf(next));
                Assert.True(state >= finished, $"operation {failing} failed; after {finished} whole passes the next start found\n{next.State}");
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
        var states = Passes(new PlainScript(), disk);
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
