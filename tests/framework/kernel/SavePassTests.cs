/*
 * Runs a whole test game to check when it saves, which settings travel with a pass, and how
 * failure is reported. Some tests keep records and preferences under one real temporary folder, so
 * that a later host or store can pick up what a game left; others use a simulated disk that can
 * fail or lose unflushed data. They change a balance or a setting, bring about a pass by waiting
 * or through SaveAndWait, and then look at the files, the reported troubles or a restarted game.
 */
using Engine.Core;
using Vantor.Framework;
using Vantor.Implementation;

namespace Tests.Kernel;

/// <summary>Holds when the running game saves, what belongs to a pass, and who hears that one failed.</summary>
public sealed class SavePassTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("passes-").FullName;

    string Saves => Path.Combine(folder, "saves");
    string PreferencesText => File.Exists(Path.Combine(folder, Preferences.FileName)) ? File.ReadAllText(Path.Combine(folder, Preferences.FileName)) : "";

    public void Dispose() => Directory.Delete(folder, recursive: true);

    TestGame OnRealDisk() => new(store: new SimpleJsonSerializer(Saves), dataFolder: folder);

    [Fact]
    public void Settings_are_written_with_the_pass_after_its_listeners()
    {
        using var game = OnRealDisk();
        Preferences.SetInt("before", 1);
        game.Get<IActionService>().Subscribe<PostSerializationAction>(_ => Preferences.SetInt("listener", 2));
        game.Wait(0.6);
        game.Get<ISerializer>().WaitForWrites();
        Assert.Contains("\"before\":1", PreferencesText);
        Assert.Contains("\"listener\":2", PreferencesText);
    }

    [Fact]
    public void Flushed_settings_never_get_ahead_of_the_records_but_bring_the_pass_forward()
    {
        using var game = OnRealDisk();
        var store = (IFileSerializer)game.Get<ISerializer>();
        // With so long an interval the timer gives no pass within the short wait below, so the one
        // that comes must be due to Flush.
        game.Get<SerializationService>().SetSerializationInterval(5000);
        store.WaitForWrites();
        Preferences.SetInt("gift taken", 1);
        Preferences.Flush();
        game.Gain(SmallShip.Hard, 4321);
        Assert.DoesNotContain("gift taken", PreferencesText);
        game.Wait(0.01);
        Assert.Contains($":{game.Balance(SmallShip.Hard)},", string.Concat(store.ReadAll().Values));
        Assert.Contains("gift taken", PreferencesText);
    }

    [Fact]
    public void A_pass_that_stopped_before_the_settings_is_finished_by_the_next_start()
    {
        LoggedErrors.Expect("preferences.json.new");
        using (var game = OnRealDisk())
        {
            game.Save();
            // A folder under the name of the temporary settings file makes writing that file fail,
            // so the pass ends before the settings are in place.
            Directory.CreateDirectory(Path.Combine(folder, Preferences.FileName + ".new"));
            Preferences.SetText("story", "seen");
            Assert.False(game.Get<SerializationService>().SaveAndWait());
        }
        Directory.Delete(Path.Combine(folder, Preferences.FileName + ".new"));
        // The host reads the settings as they lie in the folder, still without the story; only
        // opening the store on the saves completes the broken pass. Opening the store first would
        // hide that difference.
        using var host = new Engine.Host(new() { ContentFolder = Directory.CreateDirectory(Path.Combine(folder, "content")).FullName, DataFolder = folder });
        Assert.False(Preferences.Has("story"));
        _ = new SimpleJsonSerializer(Saves);
        Assert.Equal("seen", Preferences.GetText("story"));
    }

    [Fact]
    public void Saving_and_waiting_tells_whether_a_power_cut_would_now_lose_anything()
    {
        LoggedErrors.Expect("not enough space");
        using var game = new TestGame();
        foreach (var isFull in new[] { true, false, true })
        {
            // Writes left from the last restart must finish before the disk changes its behaviour,
            // or the result would not belong to this round.
            game.Get<ISerializer>().WaitForWrites();
            game.Disk.Fails = () => isFull;
            game.Gain(SmallShip.Hard, 1);
            var balance = game.Balance(SmallShip.Hard);
            Assert.Equal(!isFull, game.Get<SerializationService>().SaveAndWait());
            // The cut empties unflushed files, so the balance survives only if the pass was
            // flushed before SaveAndWait returned.
            game.KillAndRestart(game.Disk.AfterPowerCut(SimulatedDisk.Unflushed.Dropped));
            Assert.Equal(!isFull, game.Balance(SmallShip.Hard) == balance);
        }
    }

    [Fact]
    public void The_third_failed_pass_in_a_row_is_told_once_and_saving_goes_on_by_itself()
    {
        LoggedErrors.Expect("not enough space");
        using var game = new TestGame();
        List<Trouble> told = [];
        Trouble.Reported += told.Add;
        var saving = game.Get<SerializationService>();
        int ToldAfter(int passes, bool fail)
        {
            game.Disk.Fails = () => fail;
            for (var i = 0; i < passes; i++)
            {
                game.Gain(SmallShip.Hard, 1);
                saving.SaveAndWait();
            }
            return told.Count;
        }
        game.Save();
        // The count is cumulative. Two failures tell nothing, the success starts the row again,
        // two more failures still give 0, the next is the third in a row and gives 1, and nine
        // further ones add none.
        Assert.Equal([0, 0, 0, 1, 1], [ToldAfter(2, true), ToldAfter(1, false), ToldAfter(2, true), ToldAfter(1, true), ToldAfter(9, true)]);
        Assert.Equal(new Trouble(TroubleKind.SavingFails, "saves"), told[0]);

        // This includes gains from passes that failed, so the restart finds it only if those
        // changes were kept until the disk worked again.
        var balance = game.Balance(SmallShip.Hard);
        game.Disk.Fails = null;
        game.Wait(0.6);
        game.KillAndRestart();
        Assert.Equal(balance, game.Balance(SmallShip.Hard));
    }

    [Fact]
    public void A_full_disk_is_named_as_the_reason()
    {
        Assert.SkipUnless(File.Exists("/dev/full"), "This system has no device that is always full.");
        LoggedErrors.Expect("No space left");
        var isFull = false;
        // Writing to /dev/full brings a genuine out-of-space error from the system, which is told
        // as DiskFull; the simulated disk's plain IOException is told as SavingFails. /dev/null
        // takes the write and keeps nothing.
        var disk = new WatchedDisk(_ => File.WriteAllText(isFull ? "/dev/full" : "/dev/null", "x"));
        using var game = new TestGame(store: new SimpleJsonSerializer(Saves, disk), dataFolder: folder);
        List<Trouble> told = [];
        Trouble.Reported += told.Add;
        game.Save();
        game.Get<ISerializer>().WaitForWrites();
        isFull = true;
        game.Gain(SmallShip.Hard, 1);
        // Three passes, because the first two failures in a row are not reported.
        for (var pass = 0; pass < 3; pass++) game.Get<SerializationService>().SaveAndWait();
        Assert.Equal([new Trouble(TroubleKind.DiskFull, Saves)], told);
    }

    [Fact]
    public void Infinite_amounts_leave_every_record_writable()
    {
        using var game = new TestGame();
        game.SwitchContent(game.Event.eventSettingsData.uniqueEventContentId);
        var differences = new List<double>();
        game.Get<IActionService>().Subscribe<CurrencyChangedAction>(action => differences.Add(action.difference));
        // The second round adds to amounts already at the limit: double.MaxValue twice overflows
        // to infinity, and infinity minus infinity is NaN. JSON has no number for either, and
        // neither may reach a listener as a difference.
        for (var i = 0; i < 2; i++)
        {
            game.Gain(SmallShip.Hard, double.PositiveInfinity);
            game.Stage.activeGoals[0]!.goalSavedData.Progress(double.MaxValue);
            game.Event.eventSettingsSavedData.AddGameCurrencyEarned(double.MaxValue);
            game.Event.eventSettingsSavedData.SetSoftCurrencyOwned(double.PositiveInfinity);
        }
        Assert.True(game.Get<SerializationService>().SaveAndWait());
        Assert.All(differences, difference => Assert.True(double.IsFinite(difference)));
    }

    [Fact]
    public void After_a_swap_no_copy_of_the_old_save_is_left()
    {
        var (store, clock) = (new SimpleJsonSerializer(Saves), new TimerService());
        Purse.Load(store, clock, "kept").Amount = Purse.Load(store, clock, "gone").Amount = 1;
        store.SerializeDirty();
        Assert.Equal(["gone", "kept"], store.ReadAll().Keys.Order());
        File.Copy(Path.Combine(Saves, "gone.json"), Path.Combine(Saves, "gone.json.old"));
        File.Copy(Path.Combine(Saves, "gone.json"), Path.Combine(Saves, "gone.local.json"));

        store.SetSaveFilePostFix(".local.json");
        File.Delete(Path.Combine(Saves, "gone.json"));
        File.WriteAllText(Path.Combine(Saves, "kept.json"), "{\n\"_amount\":2}");
        store.SetSaveFilePostFix(".json");
        store.Forget();

        // The new save has its second copy at once.
        File.Delete(Path.Combine(Saves, "kept.json"));
        // The text comes back with its line break, so the copy is verbatim, and "gone" must not
        // return from the .old file laid down above.
        Assert.Equal([new("kept", "{\n\"_amount\":2}")], new SimpleJsonSerializer(Saves).ReadAll());
    }
}
