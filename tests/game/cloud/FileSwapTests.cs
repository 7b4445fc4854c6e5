/*
 * Runs the swap of the local save for a cloud save on a real folder, and breaks it at each change
 * to the disk in turn. Interrupt throws at the change with a given number, and the tests raise
 * that number until a run gets through undisturbed. After each break the recorded status tells
 * which save must be left: the cloud's at FINAL_CLEANUP, the old one at every earlier step. The
 * files and the preferences are checked together, since a save with the other one's preferences is
 * no whole save.
 */
using Engine.Core;
using Vantor.Implementation;
using Status = Nerith.CloudFileWriter.Status;

namespace Tests.Cloud;

/// <summary>The swap on a real folder, stopped or failed at each thing that it does to a file.</summary>
public class FileSwapTests : GameTest
{
    /// <summary>
    /// Tells whose preferences are in force: "old" from the setup, "cloud" once the swap has called
    /// back.
    /// </summary>
    const string Whose = "whose";

    /// <summary>
    /// One name is in both saves and each save has one of its own, so a leftover, a lost file and
    /// an old text under a shared name all show up in the comparison.
    /// </summary>
    static readonly Dictionary<string, string> old = new() { ["both"] = """{"v":"old"}""", ["only-old"] = """{"v":1}""" };
    static readonly Dictionary<string, string> cloud = new() { ["both"] = """{"v":"cloud"}""", ["only-cloud"] = """{"v":2}""" };

    /// <summary>
    /// Interrupt catches this type alone. Any other exception that gets out of the swap fails the
    /// test.
    /// </summary>
    sealed class PowerCut : Exception;

    static string Folder => JsonFolderHelper.path;

    // Every postfix stands in the path, too.
    public FileSwapTests() => Restart(Path.Combine(".local", "a.json", ".remote"));

    /// <summary>
    /// A new serializer has to read the folder again, as after a restart, and can't lean on what an
    /// earlier one held in memory.
    /// </summary>
    static SimpleJsonSerializer Open() => new(Folder, new WatchedDisk(_ => { }));

    static SimpleJsonSerializer BeginWithOldSave()
    {
        if (Directory.Exists(Folder)) Directory.Delete(Folder, recursive: true);
        Directory.CreateDirectory(Folder);
        foreach (var (name, text) in old) File.WriteAllText(Path.Combine(Folder, name + ".json"), text);
        // A status left by the round before would make this fresh save look like an unfinished
        // swap.
        QvPlayerPrefs.DeleteKey(Utils.Prefs.CurrentCloudSaveFileWritingStatus);
        QvPlayerPrefs.SetString(Whose, "old");
        return Open();
    }

    /// <summary>
    /// The preferences are written in the callback, so the writer decides at which step they
    /// change.
    /// </summary>
    static bool Swap(IFileSerializer store, Dictionary<string, string> files) =>
        new CloudFileWriter(null, store).AttemptSafelyOverwriteLocalSaveWithCloudSave(files, () => QvPlayerPrefs.SetString(Whose, "cloud"));

    /// <returns>False when it had ended before that change.</returns>
    static bool Interrupt(int change, Exception trouble, Action run)
    {
        JsonFolderHelper.Storage = new WatchedDisk(_ =>
        {
            // Counts down and throws just once. With change = 2 two changes pass, the third throws
            // and leaves -1, and later ones pass again, so code that handles the failure can still
            // tidy up.
            if (change-- == 0) throw trouble;
        });
        try
        {
            run();
        }
        catch (PowerCut)
        {
            // A power cut leaves the disk as it is.
        }
        JsonFolderHelper.Storage = new WatchedDisk(_ => { });
        // Below zero only if the throw was reached. With change = 2 and a run of two changes it
        // ends at 0, which gives false and stops the caller's loop.
        return change < 0;
    }

    static void AssertWhole(IFileSerializer store, bool isCloud)
    {
        Assert.Equal(isCloud ? cloud : old, store.ReadAll());
        Assert.Equal(isCloud ? "cloud" : "old", QvPlayerPrefs.GetString(Whose));
    }

    static void AssertRepaired(bool isCloud)
    {
        var store = Open();
        CloudFileWriter.RepairAtStart(store);
        AssertWhole(store, isCloud);
        // Opened once more, because the first store could be right in memory while the folder is
        // not.
        AssertWhole(Open(), isCloud);
        Assert.False(CloudFileWriter.IsSwapUnfinished);
        Assert.Equal(isCloud ? cloud : old, JsonFolderHelper.ConvertFolderToJsonStrings());
    }

    [Fact]
    public void Wherever_the_swap_stops_and_then_its_repair_one_whole_save_is_left_with_its_preferences()
    {
        LoggedErrors.Expect("There is no whole copy");
        HashSet<Status> reached = [];
        // Each round starts from a fresh old save and stops one change later. The round that isn't
        // stopped ends the loop, and leaves the finished swap that the last lines check.
        for (var inSwap = 0; Interrupt(inSwap, new PowerCut(), () => Swap(BeginWithOldSave(), cloud)); inSwap++)
        {
            var step = CloudFileWriter.RecordedStatus;
            reached.Add(step);
            // The repair is stopped at each of its own changes, too, and a second repair has to
            // finish the work.
            for (var inRepair = 0; Interrupt(inRepair, new PowerCut(), () => CloudFileWriter.RepairAtStart(Open())); inRepair++)
            {
                AssertRepaired(step == Status.FINAL_CLEANUP);
                // AssertRepaired has mended the folder, so the same broken state is built again
                // before the repair is stopped one change later.
                Interrupt(inSwap, new PowerCut(), () => Swap(BeginWithOldSave(), cloud));
            }
            // Here the repair has already run to its end, so this one also shows that repairing
            // twice does no harm.
            AssertRepaired(step == Status.FINAL_CLEANUP);
        }
        // Makes sure that the cuts fell into five different steps, and not all into the same one.
        Assert.Equal(5, reached.Count);
        Assert.Equal(Status.SUCCESS, CloudFileWriter.RecordedStatus);
        Assert.Equal(["both.json", "only-cloud.json"], Directory.GetFiles(Folder).Select(Path.GetFileName).Order());
        AssertWhole(Open(), isCloud: true);
    }

    [Fact]
    public void After_a_failure_the_game_has_one_whole_save_and_the_log_names_the_step()
    {
        string[] operations =
        [
            "AttemptDuplicateOriginalFilesWithLocalPostfix", "AttemptWriteRemoteFilesIntoLocalFolder", "AttemptDeleteOriginalFiles",
            "AttemptRemoveRemotePostfixFromRemoteFiles", "AttemptDeleteLocalFiles",
        ];
        SimpleJsonSerializer store = null!;
        var isSwapped = false;
        for (var change = 0; Interrupt(change, new IOException("full"), () => isSwapped = Swap(store = BeginWithOldSave(), cloud)); change++)
        {
            var step = CloudFileWriter.RecordedStatus;
            // A failure in the final cleanup counts as a failed swap as well, although the cloud
            // save is the one in force by then.
            Assert.False(isSwapped);
            // Checks the very store that failed, before any repair: the game goes on with it
            // without a restart.
            AssertWhole(store, step == Status.FINAL_CLEANUP);
            AssertRepaired(step == Status.FINAL_CLEANUP);
        }
        var errors = LoggedErrors.Take();
        Assert.All(operations, operation => Assert.Contains(errors, error => error.Contains($"The {operation} method failed")));
    }

    [Fact]
    public void Where_the_new_preferences_cannot_be_written_the_old_save_stays_with_its_own()
    {
        // A folder of this name stands where the preferences' new file would go, so that file
        // can't be created.
        var obstacle = Path.Combine(DataFolder, Preferences.FileName + ".new");
        var store = BeginWithOldSave();
        JsonFolderHelper.Storage = new WatchedDisk(_ =>
        {
            // Set up only at this step, so that the earlier ones can still store their status.
            if (CloudFileWriter.RecordedStatus == Status.REMOVING_REMOTE_POSTFIX) Directory.CreateDirectory(obstacle);
        });
        Assert.False(Swap(store, cloud));
        AssertWhole(store, isCloud: false);
        Assert.NotEmpty(LoggedErrors.Take());
        // The obstacle has to go before the repair, which writes preferences itself.
        Directory.Delete(obstacle);
        JsonFolderHelper.Storage = new SaveStorage();
        AssertRepaired(isCloud: false);
    }

    [Theory]
    [InlineData("../outside"), InlineData("..\\outside"), InlineData(".."), InlineData("")]
    public void A_name_that_is_no_plain_one_is_written_nowhere(string name)
    {
        LoggedErrors.Expect("no plain file name", "AttemptWriteRemoteFilesIntoLocalFolder");
        Assert.False(Swap(BeginWithOldSave(), new() { [name] = "{}" }));
        // The status stays at the step that refused the name, and the repair below starts from
        // there.
        Assert.Equal(Status.WRITING_CLOUD_SAVES_INTO_LOCAL, CloudFileWriter.RecordedStatus);
        // Searches the whole data folder, as "../outside" would land beside the save folder and
        // not in it.
        Assert.Empty(Directory.GetFiles(DataFolder, "*.remote.json", SearchOption.AllDirectories));
        AssertRepaired(isCloud: false);
    }
}
