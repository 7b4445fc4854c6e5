/*
 * Checks a JSON record store on a real temporary folder, plus a simulated disk for the slow case.
 * The usual path is to change a loaded purse, which marks it for saving, run a pass that hands the
 * change over and waits for the disk, and then read the file or load the purse again. xUnit builds
 * a new instance per test, so folder, store and clock are shared only within one test. The clock
 * is set by hand, which makes the recorded times exact.
 */
using Vantor.Framework;
using Vantor.Implementation;

namespace Tests.Kernel;

/// <summary>The store on a real folder.</summary>
public sealed class RecordTests : IDisposable
{
    readonly string folder = Path.Combine(Path.GetTempPath(), "makedo-records-" + Guid.NewGuid());
    readonly TimerService clock = new();
    SimpleJsonSerializer store;

    public RecordTests()
    {
        store = new SimpleJsonSerializer(folder);
        clock.SetGameTimestamp(1000);
    }

    /// <summary>
    /// Runs after each test, so each one also proves that DeleteAll leaves neither the folder nor
    /// its ".deleted" sibling.
    /// </summary>
    public void Dispose()
    {
        store.DeleteAll();
        Assert.False(Directory.Exists(folder) || Directory.Exists(folder + ".deleted"));
    }

    Purse Load(string savedId = "purse") => Purse.Load(store, clock, savedId);

    void Pass()
    {
        store.SerializeDirty();
        // SerializeDirty can return while the disk is still busy, so code that looks at the files
        // must wait first.
        store.WaitForWrites();
    }

    string FileOf(string savedId = "purse") => Path.Combine(folder, savedId + ".json");

    /// <summary>
    /// Sorted because Directory.GetFiles promises no order; the journal and the list are left out
    /// so that tests can name just the record files.
    /// </summary>
    string[] Files => [.. Directory.GetFiles(folder).Select(Path.GetFileName).OfType<string>().Where(name => !name.StartsWith("journal.") && name != "records.list").Order()];

    [Fact]
    public void A_record_is_one_line_with_its_fields_in_order()
    {
        Load().Amount = 7.5;
        // The clock moves on between the change and the pass, yet the file must say 1000: the time
        // of modification is taken at the change.
        clock.SetGameTimestamp(2000);
        Pass();
        Assert.Equal("""{"_timeCreated":1000,"_timeModified":1000,"_amount":7.5,"_coins":[]}""", File.ReadAllText(FileOf()));
        Load().Amount = 8;
        Pass();
        Assert.Equal(["purse.json"], Files);
        var purse = Load();
        Assert.Equal((8, 1000, 2000), (purse.Amount, purse.timeCreated, purse.timeModified));
    }

    [Fact]
    public void The_first_of_two_objects_marked_for_one_pass_is_written()
    {
        // Both are loaded before either is changed, so neither knows of the other; 1 is marked
        // first and wins over the later 2.
        var (first, second) = (Load(), Load());
        first.Amount = 1;
        second.Amount = 2;
        Pass();
        Assert.Equal(1, Load().Amount);
    }

    [Fact]
    public void A_record_loaded_again_before_the_pass_goes_on_from_where_it_was()
    {
        Load().Amount = 1;
        var again = Load();
        Assert.Equal(1, again.Amount);
        again.Amount = 2;
        Assert.Equal([again], store.dirtyData);
        Pass();
        Assert.Equal(2, Load().Amount);
    }

    [Fact]
    public void What_a_slow_disk_still_writes_can_be_read_without_waiting()
    {
        using var disk = new ManualResetEventSlim();
        // The writer blocks inside Fails until the event is set, then the operation succeeds.
        // After ten seconds without it the operation fails instead of hanging the test.
        var slow = new SimulatedDisk { Fails = () => !disk.Wait(10_000) };
        var busy = new SimpleJsonSerializer("saves", slow);
        Purse Read(string savedId) => Purse.Load(busy, clock, savedId);
        Read("purse").Amount = 2;
        busy.SerializeDirty();
        Assert.Equal(2, Read("purse").Amount);
        var fresh = Read("never").Amount;
        busy.Delete("purse");
        Assert.Equal(fresh, Read("purse").Amount);
        Assert.True(busy.isWriting);
        disk.Set();
        busy.WaitForWrites();
        // A later change on this disk would otherwise wait on an event that is disposed at the end
        // of the method.
        slow.Fails = null;
    }

    [Fact]
    public void A_deleted_record_is_gone_at_once_and_its_file_with_the_next_pass()
    {
        Load().Amount = 1;
        Pass();
        Load().Delete();
        // 5 is the amount of a purse without a record, so the deletion already counts although the
        // file stays until the pass.
        Assert.Equal(5, Load().Amount);
        Assert.Equal(["purse.json"], Files);
        Pass();
        Assert.Empty(Files);
    }

    [Fact]
    public void A_record_deleted_while_it_waits_for_the_pass_is_written_all_the_same()
    {
        var purse = Load();
        purse.Amount = 1;
        purse.Delete();
        Pass();
        Assert.Equal(1, Load().Amount);
    }

    [Theory]
    [InlineData("a/b")]
    [InlineData("a:b")]
    [InlineData(" ")]
    [InlineData("a-name-that-goes-on-and-on-until-the-next-start-could-only-take-the-journal-that-holds-it-for-one-that-somebody-has-made-up")]
    public void An_id_that_can_name_no_file_is_refused_and_holds_nothing_up(string savedId)
    {
        LoggedErrors.Expect("invalid file name character", "is longer than", "Failed to save");
        Load(savedId).Amount = 1;
        Load().Amount = 2;
        Pass();
        Assert.Equal(["purse.json"], Files);
        Assert.False(store.hasDirtyData);
    }

    [Fact]
    public void Another_post_fix_names_other_files()
    {
        Load().Amount = 1;
        Pass();
        store.SetSaveFilePostFix(".local.json");
        Assert.Equal(5, Load().Amount);
        Load().Amount = 2;
        Pass();
        Assert.Equal(["purse.json", "purse.local.json"], Files);
        store.SetSaveFilePostFix(".json");
        Assert.Equal(1, Load().Amount);
    }

    [Fact]
    public void Files_exchanged_from_outside_are_not_overwritten()
    {
        Load().Amount = 1;
        Pass();
        Load().Amount = 2;
        File.WriteAllText(FileOf(), """{"_amount":3}""");
        // Drops the waiting 2, which the pass would otherwise put over the 3 from outside. The new
        // store then shows that the earlier 1 does not come back either.
        store.Forget();
        Pass();
        store = new SimpleJsonSerializer(folder);
        Assert.Equal(3, Load().Amount);
    }

    sealed class Handwritten(string savedId) : BaseSavedData(savedId)
    {
        Handwritten() : this("") { }

        public Handwritten Load(ISerializer store, ITimerService clock)
        {
            (_serializer, _timerService) = (store, clock);
            Load();
            return this;
        }

        /// <summary>
        /// Names the concrete type for the store to create. It uses _serializer, which is why the
        /// services are assigned before loading.
        /// </summary>
        protected override bool Deserialize(out ISavedData? savedData) => _serializer.Deserialize(_savedId, typeof(Handwritten), out savedData);
    }

    [Fact]
    public void A_record_that_reads_its_own_fields_keeps_both_times()
    {
        var record = new Handwritten("own").Load(store, clock);
        clock.SetGameTimestamp(2000);
        record.Save();
        Pass();
        record = new Handwritten("own").Load(store, clock);
        Assert.Equal((1000, 2000), (record.timeCreated, record.timeModified));
    }
}
