/*
 * Interrupts the replacing of one device's save by the cloud's and checks what the following
 * starts make of it. ChooseTheCloud leaves the second device with the choice made but the save not
 * yet loaded, so the next StartOn performs the swap, and At plants a power cut or an error within
 * a given step of it. Results are compared as Playing, a record and a preference together, so that
 * a mixture of two saves equals neither theirs nor mine.
 */
using Engine.Core;
using Platform;
using Scripts.NerithVantor.UI.Panels.CloudSaves;
using Status = Nerith.CloudFileWriter.Status;

namespace Tests.Cloud;

/// <summary>The second device has chosen the first one's save, and the load goes wrong.</summary>
public class SwapTests : CloudTest
{
    const string Stories = Utils.Prefs.CutscenesViewedKey, Off = "UI/CloudSavesDisabledPanel/Title";

    static readonly (double, string) theirs = (100, "theirs"), mine = (7, "mine");

    (double, string) Playing => (Earned, QvPlayerPrefs.GetString(Stories));

    /// <returns>Goes back to this moment.</returns>
    Action ChooseTheCloud()
    {
        // The first upload must carry "theirs" before the second device meets it, and "mine" is
        // written afterwards. Choose without Reload leaves the load to the next start.
        BackUpOne();
        QvPlayerPrefs.SetString(Stories, "theirs");
        Upload();
        MeetOnTwo();
        QvPlayerPrefs.SetString(Stories, "mine");
        Choose(Remote);
        var kept = Path.Combine(Game.SharedFolder, "..", "kept");
        Game.KeepSave(kept);
        return () => Game.TakeSave(kept);
    }

    static void At(Status step, Action interrupt)
    {
        // Counts the changes made while the recorded status equals the step. Comparing with
        // exactly 5 makes the interruption happen once: four changes pass, the fifth is hit, later
        // ones pass again.
        var changes = 0;
        // The step is interrupted in its middle.
        JsonFolderHelper.Storage = new WatchedDisk(_ =>
        {
            if (CloudFileWriter.RecordedStatus == step && ++changes == 5) interrupt();
        });
    }

    [Fact]
    public void Stopped_in_any_step_the_next_start_has_one_whole_save_and_the_next_with_a_connection_the_chosen_one() => StopIn(Enum.GetValues<Status>());

    /// <summary>
    /// Rows marked Explicit stay out of a normal run and have to be asked for.
    /// </summary>
    [Theory, Trait("Length", "Long")]
    [InlineData(Status.REMOVING_REMOTE_POSTFIX)]
    [InlineData(Status.COPYING_LOCAL_SAVES, Explicit = true), InlineData(Status.WRITING_CLOUD_SAVES_INTO_LOCAL, Explicit = true)]
    [InlineData(Status.DELETING_INITIAL_LOCAL_SAVES, Explicit = true), InlineData(Status.FINAL_CLEANUP, Explicit = true)]
    public void So_it_is_in_the_whole_game(Status step)
    {
        IsWholeGame = true;
        StopIn(step);
    }

    void StopIn(params Status[] steps)
    {
        LoggedErrors.Expect("There is no whole copy");
        var back = ChooseTheCloud();
        foreach (var step in steps)
            foreach (var isOnline in new[] { false, true })
            {
                // Puts back the same kept save, so that no round builds on what the one before
                // left behind.
                back();
                StartOn(Two, () => At(step, Game.CutPower));
                Game.Kill();
                if (!isOnline)
                {
                    StartOn(Two, () => (Backend.TroubleAt, Backend.Offline) = ("/UserPref", true));
                    // Relies on the order of the Status values: stopped before FINAL_CLEANUP the
                    // device returns to its old save, from there on it has the new one. The step
                    // stands on both sides so that a failure names it.
                    Assert.Equal((step, step >= Status.FINAL_CLEANUP ? theirs : mine), (step, Playing));
                    Assert.False(CloudFileWriter.IsSwapUnfinished);
                    // The pattern needs a second dot, so it finds a.b.json but not a.json: no
                    // working copies of the swap may remain.
                    Assert.Empty(Directory.GetFiles(SaveFolder, "*.*.json"));
                }
                StartOn(Two);
                Assert.Equal((step, theirs), (step, Playing));
                Assert.False(IsOff || Utils.CloudSaves.ShouldForceCloudLoad);
            }
    }

    [Theory]
    [InlineData(Status.REMOVING_REMOTE_POSTFIX, false), InlineData(Status.REMOVING_REMOTE_POSTFIX, true), InlineData(Status.FINAL_CLEANUP, true)]
    public void What_is_played_after_a_swap_that_stopped_or_failed_is_kept(Status step, bool fails)
    {
        LoggedErrors.Expect("no room", "method failed to complete successfully", "There is no whole copy");
        ChooseTheCloud();
        // A thrown error leaves the same session running, which must report it; a power cut needs
        // a new start, whose load is then made to fail.
        StartOn(Two, () => At(step, fails ? () => throw new IOException("no room") : Game.CutPower));
        if (!fails)
        {
            Game.Kill();
            StartOn(Two, () => Fail("/UserPref"));
        }
        Game.WaitFor(Off);
        var (earned, stories) = step == Status.FINAL_CLEANUP ? theirs : mine;
        Assert.Equal((earned, stories), Playing);
        Game.Gain(Drops, 1000);
        Save();
        Game.Kill();

        StartOn(Two);
        Game.Play(1);
        // After FINAL_CLEANUP this is 100 + 1000 = 1100, after the earlier step 7 + 1000 = 1007.
        Assert.Equal((earned + 1000, stories), Playing);
        // With the old save the player must choose again, as it has changed.
        Assert.Equal(step != Status.FINAL_CLEANUP, Game.TopPanel is CloudSaveSelectionPanel);
    }

    [Fact]
    public void A_load_that_cannot_begin_changes_nothing_and_is_tried_again()
    {
        LoggedErrors.Expect("no player record");
        ChooseTheCloud();
        Action[] troubles =
        [
            () => Fail("/UserPref"),
            () => (Backend.TroubleAt, Backend.Garbled) = ("/UserPref", true),
            () => HarbourOffice.Current.Trouble = HarbourOffice.Troubles.Failing,
            () => HarbourOffice.Current.Trouble = HarbourOffice.Troubles.NoAnswer,
        ];
        foreach (var trouble in troubles) AssertNothingChanges(trouble);

        // Without this one record the copy is not fit to load, even though the backend answers
        // normally. Put back, it lets the still pending choice go through.
        var record = Copy()["VNSD-user_saved_data"]!;
        Ask(QvNet.QvNetAPI.UserPrefController.DeleteAsync(["VNSD-user_saved_data"]));
        AssertNothingChanges(null);
        Put("VNSD-user_saved_data", record);
        StartOn(Two);
        Assert.Equal(theirs, Playing);

        void AssertNothingChanges(Action? trouble)
        {
            StartOn(Two, trouble);
            // An office that gives no answer must not hold up the start without end.
            Assert.True(Clock.RealNow < 25);
            Game.WaitFor(Off);
            Assert.Equal((mine, true), (Playing, Utils.CloudSaves.ShouldForceCloudLoad));
        }
    }
}
