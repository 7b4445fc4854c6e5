/*
 * Stops, fails or damages a simulated disk during or after a scripted play and checks that the
 * next start finds the state of one whole pass, not a mixture. A script, either the short Sketch
 * or the real game, calls back after each pass, and the states noted there form a list whose index
 * n is the state after n passes. StopEverywhere and FailEverywhere look up in such a list what a
 * new store finds; the further tests damage, lock or move the files of a finished Sketch. Scripts
 * must do the same on each run, or lists from different runs could not be compared.
 */
using Vantor.Framework;
using Vantor.Implementation;
using static Tests.Kernel.SimulatedDisk;

namespace Tests.Kernel;

/// <summary>After any trouble with the program or its disk, the next start finds a whole state.</summary>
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
            // The time is a count of passes and not the computer's clock, so each run writes the
            // same texts.
            clock.SetGameTimestamp(++time);
            try
            {
                store.SerializeDirty();
            }
            catch (IOException)
            {
                // Play goes on.
            }
            // Called after a failed pass too, so the number of passes is the same with and without
            // failures; FailEverywhere relies on it.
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
            // A payment and its goods share a pass. Purchases 0 and 1 are saved together and 2
            // alone, so a pass holds one purchase or two.
            if (i % 3 != 0) Pass();
        }
        money.Amount -= 500;
        generators[0].Coin = "automated";
        Pass();
        goal.Amount = 1;
        money.Amount += 300;
        Pass();

        // From here to the next Pass everything belongs together: the setting, the deleted
        // generators, the new stage and its money. A start that found only some of it would match
        // no listed state.
        disk.SetPreference("LEVEL_COMPLETE", 1);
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
        Play(game, passed);
    }

    internal static void Play(TestGame game, Action passed)
    {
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
            // The state is read only once the writer is idle; otherwise it could catch a pass half
            // written.
            store.WaitForWrites();
            states.Add(disk.State);
        });
        return states;
    }

    [Fact]
    public void A_stop_at_any_moment_leaves_the_state_of_one_pass() => StopEverywhere(Sketch);

    [Fact]
    public void The_game_can_be_stopped_at_any_moment() => StopEverywhere(Game);

    /// <summary>
    /// Tries a start after a stop at each change of the disk, for each fate of unflushed data, and
    /// again after a stop during that start. A state is right if its last index in the list is not
    /// below the number of passes finished by then: a stop during pass 4 may give state 3 or 4,
    /// while an unknown state has index -1 and fails.
    /// </summary>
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
            // Taken before the start, which may change the disk. The texts are enough for a key
            // because AfterPowerCut marks all files as flushed.
            var start = (stopped.Everything, mayStopAgain);
            if (starts.TryGetValue(start, out var known)) return known;
            var again = new List<SimulatedDisk>();
            // Must be set before the store opens, since the changes to interrupt are those of its
            // recovery. The second start gets false, which ends the recursion.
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
        // Assert.All passes on an empty list, so this makes sure that stops were really tried.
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

    /// <param name="step">One of so many operations fails.</param>
    static void FailEverywhere(Script script, int step)
    {
        var operations = 0;
        // A run without trouble gives both the states to expect and the number of operations that
        // can be made to fail.
        var states = Passes(script, new SimulatedDisk { Changed = () => operations++ });

        for (var failing = 1; failing <= operations; failing += step)
            foreach (var forGood in new[] { false, true })
            {
                var (operation, finished, passes) = (0, 0, 0);
                // The count goes up on each attempt. With failing = 3 the third operation fails
                // alone, or with forGood the third and all after it.
                var disk = new SimulatedDisk { Fails = () => ++operation == failing || (forGood && operation > failing) };
                var store = new SimpleJsonSerializer("saves", disk);
                script(store, disk, () =>
                {
                    passes++;
                    try
                    {
                        store.WaitForWrites();
                        // Reached only if the wait did not throw, so this is the last pass
                        // reported as written; later failures leave it as it is.
                        finished = passes;
                    }
                    catch (IOException)
                    {
                        // Play goes on.
                    }
                });
                Assert.Equal(states.Count - 1, passes);

                // The copy takes over no Fails, so the next start has a working disk, but one on
                // which unflushed files are empty.
                var next = disk.AfterPowerCut(Unflushed.Dropped);
                _ = new SimpleJsonSerializer("saves", next);
                Assert.True(states.LastIndexOf(next.State) >= finished, $"operation {failing} failed; after {finished} whole passes the next start found\n{next.State}");
            }
    }

    [Fact]
    public void A_save_in_the_folder_of_earlier_versions_comes_over_whole_wherever_the_program_stops()
    {
        var disk = new SimulatedDisk();
        var earlier = new SimpleJsonSerializer(Path.Combine("saves", "main"), disk);
        Sketch(earlier, disk, earlier.WaitForWrites);
        var wanted = earlier.ReadAll();
        // Copied now, while the records lie only in the earlier folder.
        var both = disk.AfterPowerCut(Unflushed.Kept);
        List<SimulatedDisk> stopped = [];
        disk.Changed = () => stopped.AddRange(Enum.GetValues<Unflushed>().Select(disk.AfterPowerCut));
        Assert.Equal(wanted, Start(disk));
        Assert.True(stopped.Count > 10);
        Assert.All(stopped, next => Assert.Equal(wanted, Start(next)));

        // Who has played on without it keeps both.
        both.Damage(Path.Combine("saves", "purse.json"), Whole);
        // A record in the new folder keeps TakeFrom from taking anything, and the earlier save
        // stays readable where it was.
        Assert.Equal(["purse"], Start(both).Keys);
        Assert.Equal(wanted, new SimpleJsonSerializer(Path.Combine("saves", "main"), both).ReadAll());

        static Dictionary<string, string> Start(SimulatedDisk disk)
        {
            var store = new SimpleJsonSerializer("saves", disk);
            store.TakeFrom(Path.Combine("saves", "main"));
            return store.ReadAll();
        }
    }

    /// <summary>
    /// The amount tells which copy was used: 1 for Whole, 2 for Older, and 5 for a purse that
    /// starts afresh.
    /// </summary>
    const string Whole = """{"_amount":1}""", Older = """{"_amount":2}""";

    [Theory]
    [InlineData("", Whole, null, 1, true)]
    [InlineData("{\"_amount\":9", Whole, Older, 1, true)]
    [InlineData("{\"_amount\":9", "", Older, 2, true)]
    [InlineData("{\"_amount\":\"a lot\"}", null, null, 5, true)]
    [InlineData("no JSON", null, null, 5, true)]
    [InlineData(null, Whole, Older, 1, false)]
    [InlineData(null, "{", Older, 2, false)]
    [InlineData(null, null, Older, 2, false)]
    public void Without_a_journal_a_record_comes_from_its_newest_whole_copy(string? main, string? newer, string? older, double amount, bool isSetAside)
    {
        LoggedErrors.Expect("purse.json is damaged", "no whole copy");
        var disk = new SimulatedDisk();
        foreach (var (postFix, text) in new[] { ("", main), (".new", newer), (".old", older) })
            if (text is not null) disk.Damage(Path.Combine("saves", "purse.json" + postFix), text);
        var store = new SimpleJsonSerializer("saves", disk);
        Assert.Equal(amount, Purse.Load(store, new TimerService()).Amount);
        // A damaged main file is kept under .bad with its text unchanged; where there was no main
        // file, none may appear there.
        Assert.Equal(isSetAside ? main : null, disk.Read(Path.Combine("saves", "purse.json.bad")));
    }

    /// <summary>
    /// The last case is well-formed JSON, so parsing alone cannot show that a record was altered.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("{\"_am")]
    [InlineData("{\"_amount\":-3}")]
    public void One_damaged_file_whichever_costs_nothing_and_then_another_one_neither(string? damage)
    {
        var played = new SimulatedDisk();
        var last = Passes(Sketch, played)[^1];
        Assert.Equal(6, played.Paths.Count());
        foreach (var first in played.Paths)
            for (var second = 0; second < 6; second++)
            {
                var disk = played.AfterPowerCut(Unflushed.Dropped);
                DamageAndStart(first);
                // Picked only after the first start, which may have changed the set of files. The
                // second loss costs nothing only if that start has made good the first.
                DamageAndStart(disk.Paths.ElementAt(second));

                void DamageAndStart(string file)
                {
                    if (damage is null) disk.Delete(file);
                    else disk.Damage(file, damage);
                    _ = new SimpleJsonSerializer("saves", disk);
                    Assert.Equal(last, disk.State);
                }
            }
    }

    [Theory]
    [InlineData("money.json", 4, false)]
    [InlineData("money.json", 5, true)]
    [InlineData("journal.", 5, true)]
    public void While_a_file_can_not_be_read_nothing_is_written(string file, int failures, bool isUnreadable)
    {
        LoggedErrors.Expect("used by another process");
        var disk = new SimulatedDisk();
        Passes(Sketch, disk);
        var before = disk.Everything;
        // The count goes down only for matching paths, so it counts failed reads. There are five
        // tries with four waits between them: after 4 failures the fifth read succeeds, after 5
        // the file is given up as unreadable.
        disk.Locked = path => path.Contains(file) && failures-- > 0;
        var store = new SimpleJsonSerializer("saves", disk);
        Assert.Equal((isUnreadable, 4), (store.unreadableFile?.Contains(file) == true, disk.Waits));
        // Gives the store something to write, so that an unchanged disk means it held back.
        Purse.Load(store, new TimerService(), "other").Amount = 7;
        store.SerializeDirty();
        store.WaitForWrites();
        Assert.Equal(isUnreadable, disk.Everything == before);
    }
}
