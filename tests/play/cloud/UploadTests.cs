/*
 * Checks when the game uploads, what an upload contains and how failures are reported. Most tests
 * start with BackUpOne, which creates the copy, then act through the game or call Cloud directly,
 * and read the result from Copy. SavesAfter measures uploads by the version number stored in the
 * copy. Two ways of saving matter throughout: a failed AttemptSave leaves cloud saves on, while a
 * failed AttemptForceSave can turn them off, which IsOff shows.
 */
using Engine.Controls;
using Engine.Core;
using Platform;

namespace Tests.Cloud;

public class UploadTests : CloudTest
{
    /// <summary>
    /// Relies on an upload raising the stored version by one. It throws if the copy has no version
    /// yet, so a backup has to come first.
    /// </summary>
    int Saves => int.Parse(Copy()[Utils.Prefs.UserPrefVersion]!);

    /// <summary>The number of uploads that the action causes.</summary>
    int SavesAfter(Action happening, double seconds = 0.1)
    {
        var before = Saves;
        happening();
        // The frames and the play time let an upload finish before the version is read again. A
        // longer time also takes in one that the gap has held back.
        Game.Frames(14);
        Game.Play(seconds);
        return Saves - before;
    }

    void Tell<T>(Action<T>? fill = null) where T : class, IAction
    {
        var action = Game.Get<IActionService>().Get<T>();
        fill?.Invoke(action);
        Game.Get<IActionService>().Dispatch(action);
    }

    [Fact, Trait("Length", "Long")]
    public void Triggers_keep_the_gap_a_purchase_does_not_and_time_alone_saves_once_a_minute()
    {
        IsWholeGame = true;
        BackUpOne();
        Assert.Equal(0, SavesAfter(() => Game.Gain(Drops, 1)));
        // The purchase does not wait for the gap and takes the Drop held back above with it.
        Assert.Equal(1, SavesAfter(() => Tell<IapItemPurchasedAction>()));
        Game.Play(15);
        Assert.Equal(0, SavesAfter(() => Game.Gain("mg_currency_soft", 1)));
        Assert.Equal(0, SavesAfter(() => Tell<EventRewardsClaimedAction>()));
        // Within these 15 seconds one upload is enough for what has gathered. The copy then has
        // 100 and the two Drops earned here, 102.
        Assert.Equal(1, SavesAfter(() => Game.Gain(Drops, 1), 15));
        Assert.Equal(102, EarnedInCloud);
        Assert.Equal(1, SavesAfter(() => Game.Minimise(TimeSpan.FromMinutes(10))));
        Assert.Equal(1, SavesAfter(() => { }, 62));

        // The old chapter's records go from the copy, too.
        Game.Play(15);
        Game.SkipTo("mg_stage002");
        Upload();
        Assert.Equal(Store.ReadAll().Keys.Select(id => "VNSD-" + id).Order(), Copy().Keys.Where(key => key.StartsWith("VNSD-")).Order());
    }

    [Fact]
    public void The_copy_is_one_moment_of_records_and_preferences_whenever_the_game_changes()
    {
        BackUpOne(0);
        // In each frame the balance and the preference are set to the same number. An upload that
        // read records in one frame and preferences in another would hold two different ones.
        Game.Framed += () =>
        {
            if (!Game.IsRunning) return;
            Game.Gain(Drops, 1);
            QvPlayerPrefs.SetString(Utils.Prefs.GeneratorsViewed, $"{Game.Balance(Drops)}");
        };
        Upload();
        var copy = Copy();
        // The word boundary at the end keeps a balance of 10 from matching 105.
        Assert.Matches($@"""_amount"":\s*{copy["StrArray-GeneratorsViewed"]}\b", copy[$"VNSD-{Drops}"]);
        // The Drops earned after the copy was taken must still count as unsent, although the
        // upload succeeded.
        Assert.True(CloudSyncState.HasUnsentProgress);
    }

    [Fact]
    public void A_damaged_file_is_left_out_and_keeps_its_entry_while_a_stale_one_goes()
    {
        BackUpOne();
        var good = Copy()[$"VNSD-{Drops}"];
        Put("VNSD-long-gone", "{}");
        // The blank file still stands for a record of this game, so its good entry stays in the
        // copy. An entry without any local record is removed.
        File.WriteAllText(Path.Combine(SaveFolder, Drops + ".json"), " ");
        Upload();
        Assert.Equal(good, Copy()[$"VNSD-{Drops}"]);
        Assert.DoesNotContain("VNSD-long-gone", Copy().Keys);
        Assert.Contains(Log.Lines, line => line.Text.Contains(Drops + ".json is blank or damaged"));
    }

    [Fact]
    public void A_busy_backend_deletes_nothing_and_a_failed_normal_save_leaves_only_the_forced_one()
    {
        BackUpOne();
        Put("VNSD-long-gone", "{}");
        Game.Gain(Drops, 1);
        // 403 stands for a busy backend: no version is stored, and the progress stays marked as
        // unsent.
        Fail("/UserPref/Save", 403);
        Assert.Equal(0, SavesAfter(Cloud.AttemptForceSave, 15));
        Assert.True(CloudSyncState.HasUnsentProgress);

        Fail("/UserPref/Save");
        Assert.Equal(0, SavesAfter(Cloud.AttemptSave, 15));
        Backend.FailWith = null;
        // The backend works again, yet the normal save sends nothing after its failure. IsOff is
        // still false, and the Upload below gets through.
        Assert.Equal(0, SavesAfter(Cloud.AttemptSave));
        Assert.False(IsOff);
        Upload();
        Assert.Equal(101, EarnedInCloud);
    }

    [Theory]
    [InlineData("404", "UI/CloudSavesError/AccountNotFound/Body")]
    [InlineData("401", "UI/CloudConnectionFailedPanel/AuthenticationFailed/Body")]
    [InlineData("disk", "UI/CloudSavesDisabledPanel/Body")]
    [InlineData("stranger", "UI/CloudConnectionFailedPanel/MultipleUsersOneDevice/Body")]
    public void A_forced_save_that_fails_says_why(string trouble, string body)
    {
        LoggedErrors.Expect("unreadable");
        BackUpOne();
        // Lets the write side work and fails at the first read, so the save cannot gather its
        // records.
        if (trouble == "disk") JsonFolderHelper.Storage = new WatchedDisk(_ => { }) { BeforeRead = _ => throw new IOException("unreadable") };
        else if (trouble == "stranger") HarbourOffice.Current.Impersonate("Bea");
        else Fail("/UserPref", int.Parse(trouble));
        Cloud.AttemptForceSave();
        // A brace in the shown text would mean that a placeholder was not filled in.
        Assert.DoesNotContain('{', Game.WaitFor(body).Get<Label>()!.Text);
        Picture($"off-{trouble}");
        Assert.True(IsOff);
    }

    [Fact]
    public void The_open_settings_stop_saying_that_copies_are_made_when_a_normal_save_fails()
    {
        IsWholeGame = true;
        BackUpOne();
        Game.Play(16);
        OpenSettings();
        Game.WaitFor("UI/SettingsPanel/Copying/Title");
        Fail("/UserPref/Save");
        Cloud.AttemptSave();
        Game.WaitFor("UI/SettingsPanel/Stalled/Title");
        // A normal save that fails changes what the settings say but does not turn cloud saves
        // off.
        Assert.False(IsOff || Game.Sees("UI/SettingsPanel/Copying/Title"));
    }

    [Fact]
    public void The_footer_warns_while_cloud_saves_are_off_and_its_key_says_why_again()
    {
        const string body = "UI/CloudSavesError/AccountNotFound/Body";
        IsWholeGame = true;
        BackUpOne();
        // Single throws unless exactly one image has this name. The same object is checked before
        // and after the failure.
        var warning = Scenes.Find<FooterPanel>()!.InChildren<Image>().Single(image => image.Object.Name == "Warning");
        Assert.False(warning.On);
        Fail("/UserPref", 404);
        Upload();
        Game.Click(Okay);
        Picture("footer-warning");
        Assert.True(warning.On);

        Game.Click("Footer/Settings");
        // The player has closed this message once already; while saves are off, the key brings it
        // back before the settings.
        Game.WaitFor(body);
        Game.Click(Okay);
        Game.WaitFor("UI/SettingsPanel/Stalled/Title");
    }

    [Fact, Trait("Length", "Long")]
    public void Replies_that_come_after_a_reset_reach_nobody_and_saving_goes_on()
    {
        IsWholeGame = true;
        BackUpOne();
        (Backend.TroubleAt, Backend.Delay) = ("/UserPref/Save", 3);
        Upload();
        Game.Get<IStartup>().ResetGame(resetUser: false);
        Game.WaitForLoad();
        Game.Gain(Drops, 1);
        Game.Play(20);
        Game.Gain(Drops, 1);
        // The gap after the first Drop's upload is not over.
        Game.WaitUntil(() => !CloudSyncState.HasUnsentProgress, 20);
        // 100 and one Drop from either side of the wait make 102.
        Assert.Equal((102, false), (EarnedInCloud, IsOff));
    }

    [Fact]
    public void Old_entries_about_what_was_looked_at_are_put_into_the_lists_once()
    {
        const string room = Utils.Prefs.GeneratorKeyPrefix + "old_room", crew = Utils.Prefs.CharacterKeyPrefix + "old_hand";
        BackUpOne();
        Put(room, "True");
        Put(crew, "True");
        // The room's old entry is on the device and in the copy, the crew's in the copy only; both
        // must end up in the lists.
        QvPlayerPrefs.SetBool(room, true);
        StartOn(One);
        Game.Frames(20);
        Assert.False(Utils.Prefs.IsGeneratorNewlyAcquired("old_room") || Utils.Prefs.IsCharacterNewlyAcquired("old_hand") || QvPlayerPrefs.HasKey(room));
        Assert.Empty(Copy().Keys.Intersect([room, crew]));

        Put(Utils.Prefs.GeneratorKeyPrefix + "late_room", "True");
        StartOn(One);
        Game.Frames(20);
        // The late entry was put in after the lists had been filled, so it is not taken over and
        // its room still counts as new.
        Assert.True(Utils.Prefs.IsGeneratorNewlyAcquired("late_room"));
    }
}
