/*
 * Sets two devices against each other and checks that neither save replaces the other without a
 * question where both have news. ShareOneGame brings both to the first device's 100 Drops; the
 * tests then earn different amounts, make the backend fail or forget, or damage files. The totals
 * show whose save is in play: Earned is the running device's, EarnedInCloud the copy's.
 * CloudSyncState.HasUnsentProgress tells whether a device has something of its own to defend. A
 * failure set with Fail lasts through the closing of the running game and is gone in the one that
 * StartOn starts.
 */
using Scripts.NerithVantor.UI.Panels.CloudSaves;

namespace Tests.Cloud;

/// <summary>The ways in which one device's save could take the place of the other's unasked.</summary>
public class TwoDeviceTests : CloudTest
{
    void ShareOneGame()
    {
        BackUpOne();
        MeetOnTwo();
        Keep(Remote);
        Game.Frames(20);
    }

    [Fact]
    public void The_game_follows_the_player_by_itself_unless_both_devices_have_news()
    {
        ShareOneGame();
        // 100 + 10 = 110 is uploaded, and as the first device has played nothing since, it takes
        // this over unasked.
        Game.Gain(Drops, 10);
        Upload();

        StartOn(One);
        Game.Frames(20);
        Assert.Equal((110, CloudState.Enabled), (Earned, Utils.CloudSaves.GetState()));
        // The backend stores nothing as the game ends, so this Drop stays on the device.
        Game.Gain(Drops, 1);
        Fail("/UserPref/Save");

        StartOn(Two);
        Game.Gain(Drops, 20);
        Upload();

        StartOn(One);
        Game.WaitFor<CloudSaveSelectionPanel>();
        // Longer than the minute after which time alone causes a save. While the question is open
        // neither side may change: 110 + 1 here, 110 + 20 in the copy.
        Game.Play(70);
        Assert.Equal((111, 130), (Earned, EarnedInCloud));
        Keep(Remote);
        Assert.Equal(130, Earned);
    }

    [Fact]
    public void Nothing_is_uploaded_between_choosing_the_cloud_and_loading_it()
    {
        BackUpOne();
        MeetOnTwo();
        Choose(Remote);
        // Outlasts the save that comes once a minute; the Upload below then tries by hand as well.
        // Either one getting through would put the second device's 7 Drops over the chosen 100.
        Game.Play(70);
        Upload();
        Reload();
        Assert.Equal(100, Earned);
    }

    [Theory]
    [InlineData(Local, 7), InlineData(Remote, 100)]
    public void A_copy_that_was_turned_down_or_taken_is_not_loaded_over_what_was_played_since(string choice, double earned)
    {
        BackUpOne();
        MeetOnTwo();
        // The mark on the tab of the rooms speaks of this game's rooms, and goes with them.
        QvPlayerPrefs.SetBool(Utils.Constants.NEW_GENERATOR_OBTAINED, true);
        // The upload that would settle the choice fails now and again at the next start, so the
        // backend still holds the old state while the device has moved on.
        Fail("/UserPref/Save");
        Choose(choice);
        Game.Frames(20);
        StartOn(Two, () => Fail("/UserPref/Save"));
        Game.Gain(Drops, 1000);

        StartOn(Two);
        WaitForUpload();
        // The answer given earlier still counts: 7 + 1000 = 1007 with the own save, 100 + 1000 =
        // 1100 with the cloud's.
        Assert.Equal((earned + 1000, earned + 1000), (Earned, EarnedInCloud));
        Assert.Equal(choice == Local, QvPlayerPrefs.GetBool(Utils.Constants.NEW_GENERATOR_OBTAINED));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_save_from_elsewhere_ends_the_session_and_is_not_overwritten(bool isForced)
    {
        BackUpOne();
        SaveFromElsewhere();
        // Lets the gap after the last upload pass, so that the Drop below can cause a save at
        // once.
        Game.Play(16);
        Game.Gain(Drops, 1);
        if (isForced) Cloud.AttemptForceSave();
        Game.WaitFor("UI/CloudSavesMultipleDevicePanel/Title");
        Picture("two-devices");
        // The upload must have been given up on seeing the other save, so the Drop is only on the
        // device: 101 here, 100 in the copy.
        Assert.Equal(100, EarnedInCloud);
        Game.Click(Okay);
        Game.WaitUntil(() => !Game.IsRunning);

        StartOn(One);
        Game.WaitFor<CloudSaveSelectionPanel>();
        Assert.Equal(101, Earned);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Nor_is_one_that_lands_between_the_fetch_and_the_upload(bool isForced)
    {
        BackUpOne();
        Game.Play(16);
        // The other save lands after this device has fetched the state and found nothing new. Only
        // a check at the upload itself can still notice it.
        Cloud.Retriever!.FullRetriever.Complete += _ => SaveFromElsewhere();
        if (isForced) Cloud.AttemptForceSave();
        Game.Gain(Drops, 1);
        Game.WaitFor("UI/CloudSavesMultipleDevicePanel/Title");
        Assert.Equal((100, true), (EarnedInCloud, CloudSyncState.HasUnsentProgress));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Two_devices_find_each_other_again_when_the_backend_has_forgotten_the_name(bool hasLostAll)
    {
        StartOn(One);
        StartOn(Two);
        Game.Close();
        // The backend's data at a moment when it has met both devices but no name yet. The game is
        // closed first so that the file is complete.
        var beforeSignIn = File.ReadAllBytes(BackendFile);
        ShareOneGame();
        Game.Gain(Drops, 10);
        Upload();
        Game.Close();
        LoseBackend();
        if (!hasLostAll) File.WriteAllBytes(BackendFile, beforeSignIn);

        StartOn(One, () => Fail("/User/ConnectGoogle"));
        Game.WaitFor("UI/CloudConnectionFailedPanel/ConnectionFailed/Title");
        Upload();
        // As long as the link fails nothing may be stored, not even by an upload made by hand.
        Assert.Empty(Copy());
        StartOn(One);
        Game.WaitFor("UI/SettingsPanel/Connected");
        WaitForUpload();

        // The second device had sent its progress, but to a backend that no longer has it.
        StartOn(Two);
        Game.WaitFor<CloudSaveSelectionPanel>();
        // The first device was not started since its 100 Drops, so it fills the empty copy with
        // those. Taking them over unasked would cost the second device 10.
        Assert.Equal((110, 100), (Earned, EarnedInCloud));
        Keep(Local);
        WaitForUpload();
        StartOn(One);
        Assert.Equal(110, Earned);
    }

    /// <summary>Keeps the finaliser's thread busy, as a loaded machine does.</summary>
    sealed class Dawdler(ManualResetEventSlim release)
    {
        /// <summary>
        /// .NET runs finalisers one after another on one thread, so waiting here holds back those
        /// that are queued behind it.
        /// </summary>
        ~Dawdler() => release.Wait();
    }

    /// <remarks>Closed late, it would delete the log of the next start, and with it a sign-in that the device relies on.</remarks>
    [Fact]
    public void The_backend_has_closed_its_files_when_the_game_ends_however_late_the_collector_is()
    {
        var release = new ManualResetEventSlim();
        try
        {
            Hold();
            // Sends the Dawdler to the finaliser's thread before the backend opens anything.
            GC.Collect();
            BackUpOne();
            // Queues what the game has already dropped behind the blocked finaliser. If closing
            // the files depended on it, extra files would still lie beside the database when they
            // are listed.
            GC.Collect();
            Game.Close();
            Assert.Equal([BackendFile], Directory.GetFiles(Game.SharedFolder, "backend.db*"));
        }
        finally
        {
            // Must run even if the test fails, or the finaliser's thread would stay blocked for
            // the rest of the test run.
            release.Set();
        }

        // Creates the object in a method of its own, so that no reference on the caller's stack
        // keeps it alive through the collection.
        void Hold() => _ = new Dawdler(release);
    }

    [Fact]
    public void A_purchase_that_one_device_has_granted_is_no_longer_parked_on_the_other_even_when_its_deletion_failed()
    {
        const string key = NerithPurchaseManager.PendingPurchasesKey;
        BackUpOne();
        QvPlayerPrefs.SetString(key, """{"ev-LR_content":[{"iapName":"far_away"}]}""");
        Assert.True(CloudSyncState.HasUnsentProgress);
        Upload();
        MeetOnTwo();
        Keep(Remote);
        QvPlayerPrefs.DeleteKey(key);
        Fail("/UserPref/Delete");
        Upload();
        // The entry is still in the copy because its deletion failed. The first device must drop
        // the purchase all the same, so it cannot go by the entry's presence alone.
        Assert.Contains(key, Copy().Keys);

        StartOn(One);
        Assert.False(QvPlayerPrefs.HasKey(key));
    }

    [Fact]
    public void A_device_that_has_lost_its_files_is_offered_the_copy_until_the_player_answers()
    {
        BackUpOne();
        Game.Close();
        Directory.Delete(SaveFolder, recursive: true);
        StartOn(One);
        Game.WaitFor<CloudSaveSelectionPanel>();
        // Starting again without an answer must not count as one: the question returns.
        Game.Restart();
        Game.WaitFor<CloudSaveSelectionPanel>();
        Keep(Remote);
        Assert.Equal(100, Earned);
    }

    [Fact]
    public void What_entrusted_rooms_earn_is_no_reason_to_ask_but_a_click_a_boost_or_a_costume_is()
    {
        IsWholeGame = true;
        BackUpOne();
        var room = Game.Get<IEntityResolver>().Resolve<IGeneratorEntity>("mg_generator01")!;
        Game.Gain("mg_currency_game", 1e6);
        room.Buy();
        Assert.True(CloudSyncState.HasUnsentProgress);
        Upload();
        // Collecting by hand counts as progress, while the same income from an automated room does
        // not. The uploads in between clear the flag, so a later check sees only its own cause.
        Game.WaitUntil(() => room.CanCollect());
        room.Collect(1);
        Assert.True(CloudSyncState.HasUnsentProgress);

        Game.Gain("mg_worker_01", 1);
        room.Automate();
        Upload();
        var glints = Game.Balance("mg_currency_game");
        Game.Play(8);
        // Makes sure that the room really earned something; otherwise the unset flag below would
        // prove nothing.
        Assert.True(Game.Balance("mg_currency_game") > glints);
        Assert.False(CloudSyncState.HasUnsentProgress);

        Game.Get<IEntityResolver>().ResolveAll<ITimedBoost>()[0].Activate();
        Assert.True(CloudSyncState.HasUnsentProgress);

        Upload();
        Assert.False(CloudSyncState.HasUnsentProgress);
        var costume = Game.Get<IEntityResolver>().ResolveAll<ICostumeUpgradeableCurrency>()[0];
        var change = Game.Get<IActionService>().Get<SetCostumeChangedAction>();
        (change.AssociatedCharacterId, change.CostumeId) = (costume.associatedCharacterId, costume.instanceId);
        Game.Get<IActionService>().Dispatch(change);
        Assert.True(CloudSyncState.HasUnsentProgress);
    }

    [Theory]
    [InlineData(" ", false), InlineData(Nonsense, false), InlineData(Nonsense, true)]
    public void A_record_that_is_damaged_beyond_repair_is_not_uploaded_blank_over_its_copy(string text, bool isWholeGame)
    {
        LoggedErrors.Expect("There is no whole copy", "is damaged");
        IsWholeGame = isWholeGame;
        BackUpOne();
        Game.Close();
        SpoilDrops(text);
        StartOn(One);
        Game.WaitFor<CloudSaveSelectionPanel>();
        // Saves while the question is open and then kills the game. What was written in place of
        // the damaged record must not pass for real progress at the next start.
        Save();
        Game.Restart(kill: true);
        Game.WaitFor<CloudSaveSelectionPanel>();
        Keep(Remote);
        Assert.Equal(100, Earned);
        StartOn(One);
        Assert.True(Utils.CloudSaves.Enabled);
    }

    [Fact, Trait("Length", "Long")]
    public void A_device_that_was_left_in_the_first_chapter_follows_into_a_late_one()
    {
        IsWholeGame = true;
        ShareOneGame();
        StartOn(One);
        // The first device moves on in two sessions while the second stays where it was. Having no
        // news of its own, the second must follow without a question.
        Game.SkipTo("mg_stage002");
        StartOn(One);
        Game.SkipTo("mg_stage006");
        Upload();

        StartOn(Two);
        Game.Play(2);
        Assert.Equal(("mg_stage006", false), (Game.Content.currentStageId, IsOff));
        Assert.False(Game.TopPanel is CloudSaveSelectionPanel or GenericPopupPanel);
    }
}
