/*
 * Drives the game through its panels to check how a device is tied to a cloud copy: signing in,
 * choosing between two saves, signing out, and what follows when one of these fails. StartOn ends
 * the running game and starts one on the given device, so Earned and Stored speak of whichever
 * device was started last. The usual path is BackUpOne, which by default leaves 100 Drops in the
 * copy, then MeetOnTwo, which brings a second device with 7 Drops to the selection panel, and then
 * Keep or Choose, which answers it.
 */
using Engine.Controls;
using Engine.Core;
using Platform;
using Scripts.NerithVantor.UI.Panels.CloudSaves;

namespace Tests.Cloud;

/// <summary>Signs in with the key in the settings, and goes on until two devices share one game.</summary>
public class SignInTests : CloudTest
{
    const string Parked = """{"ev-LR_content":[{"iapName":"far_away"}]}""";

    /// <summary>
    /// Preferences that must travel together with the records. The two devices have to differ in
    /// them, or a mixture of both saves would pass for the chosen one.
    /// </summary>
    static string[] Carried => [Utils.Prefs.FtuProgressKey, Utils.Prefs.CutscenesViewedKey, NerithPurchaseManager.PendingPurchasesKey, Utils.Prefs.LevelCompletedKey];
    /// <summary>
    /// Read anew from the running game at each use. A key that is missing reads as "none", which
    /// tells it from one that holds an empty text.
    /// </summary>
    static string[] Stored => [.. Carried.Select(key => QvPlayerPrefs.GetString(key, "none"))];

    [Theory]
    [InlineData(Remote), InlineData(Local)]
    public void The_second_device_sees_both_saves_and_both_go_on_with_exactly_the_chosen_one(string choice)
    {
        IsWholeGame = true;
        Game.StartAt("mg_stage002");
        Game.Gain(Drops, 1200);
        QvAdManager.HasGDPRConsent = true;
        // The empty entry between the commas has to survive the way through the cloud, as the text
        // is later compared unchanged.
        QvPlayerPrefs.SetString(Utils.Prefs.CutscenesViewedKey, "a,,b");
        QvPlayerPrefs.SetString(NerithPurchaseManager.PendingPurchasesKey, Parked);
        OpenSettings();
        Game.Click("UI/SettingsPanel/LinkADevice");
        Picture("link-a-device");
        Game.Click(Okay);
        Game.Click("UI/SettingsPanel/SignIn");
        Picture("connect");
        Game.Click("UI/CloudConnectGamePanel/Connect");
        Picture("office-new");
        Assert.False(Game.CanClick("UI/HarbourOffice/SignIn"));
        // The name is typed in two parts with a space at either end. The second device later finds
        // it as "Ada", so the parts must join and the outer spaces must go.
        Game.Devices.Type(" Ad");
        Game.Frames();
        // Whatever opens behind the sheet leaves it the keys.
        PanelManager.Instance!.ShowPanel<QuitPanel>(clearActive: false);
        Game.Frames();
        Game.Devices.Type("a ");
        Game.Devices.Press(Key.Enter);
        Game.Frames();
        PanelManager.Instance.HidePanel<QuitPanel>();
        Game.WaitFor("UI/SettingsPanel/Connected");
        Picture("connected");
        WaitForUpload();
        Game.Click(Okay);
        Game.WaitFor("UI/SettingsPanel/Copying/Title");
        // Taken now because these values come from the running game, which is the second device's
        // after the next StartOn.
        var first = (Stage: "mg_stage002", Earned, Stored);

        StartOn(Two);
        Game.SkipsStories = false;
        Game.Gain(Drops, 7);
        // The opposite of the first device's consent, so that AssertKept can tell by it whose save
        // was kept.
        QvAdManager.HasGDPRConsent = false;
        FTUHand.FtuProgressDictionary[StorySequence.FTUHand.HandTarget.Ad_Watch_Bonus] = false;
        FTUHand.SaveFtuProgressDictionary();
        Save();
        var second = (Stage: "mg_stage001", Earned, Stored);
        OpenTheOffice();
        Game.Click("Ada");
        Picture("office-known");
        Game.Click("UI/HarbourOffice/SignIn");
        Game.WaitFor<CloudSaveSelectionPanel>();
        // Escape must not get the player round the question: both cards are still read from the
        // panel afterwards.
        Game.Escape();
        Picture("selection");
        // Assert.Subset takes the larger set first, so a card may carry further labels. A new game
        // shows 50 Drops, hence 50 + 7 = 57 on this card and 50 + 1200 = 1250 on the other.
        Assert.Subset(TextsOf("Local"), new HashSet<string> { "On this device", "Chapter 1", "57" });
        Assert.Subset(TextsOf("Remote"), new HashSet<string> { "At the Harbour Office", "Chapter 2", "1250" });

        // The player first chooses the other save, and thinks better of it.
        Game.Click(choice == Local ? Remote : Local);
        // Yes is still locked when the panel opens, so a hasty second click confirms nothing.
        Assert.False(Game.CanClick("UI/CloudSaveSelectionVerifyPanel/Yes"));
        Picture(choice == Local ? "verify-remote" : "verify-local");
        Game.Click("UI/CloudSaveSelectionVerifyPanel/No");
        Choose(choice);
        Picture(choice == Local ? "chosen-local" : "chosen-remote");
        // The cloud's save comes in with a reload, while the device's own save has to be sent
        // before the first device can follow it.
        if (choice == Remote) Reload();
        else WaitForUpload();

        var kept = choice == Remote ? first : second;
        AssertKept();
        // The same record names on both devices show that taking over a save leaves no extra
        // record behind and misses none.
        var records = Store.ReadAll().Keys.Order().ToArray();
        StartOn(One);
        AssertKept();
        Assert.Equal(records, Store.ReadAll().Keys.Order());

        // Runs once on each device. It captures kept, so the first call has to come after that
        // assignment. Consent was given only in the first device's save, which is why it must
        // equal the choice of Remote.
        void AssertKept()
        {
            Game.Play(2);
            Assert.Equal((kept.Stage, kept.Earned), (Game.Content.currentStageId, Earned));
            Assert.Equal(kept.Stored, Stored);
            Assert.Equal(choice == Remote, QvAdManager.HasGDPRConsent);
            Assert.False(Game.TopPanel is CloudSaveSelectionPanel or StorySequencePanel);
            Assert.True(Utils.CloudSaves.Enabled && !IsOff);
        }

        HashSet<string> TextsOf(string card) => [.. Game.WaitFor($"SaveSelection/{card}").InChildren<Label>().Select(label => label.Text)];
    }

    /// <summary>
    /// Where the office itself grants no sign-in the state ends at None. Where the office agreed
    /// and only the link to the backend failed, it stays at Authenticated.
    /// </summary>
    [Theory]
    [InlineData("cancel", "UI/CloudConnectionFailedPanel/AuthenticationFailed/Title", CloudState.None)]
    [InlineData("error", "UI/CloudConnectionFailedPanel/AuthenticationFailed/Title", CloudState.None)]
    [InlineData("no code", "UI/CloudConnectionFailedPanel/ConnectionFailed/Title", CloudState.Authenticated)]
    [InlineData("refused", "UI/CloudConnectionFailedPanel/ConnectionFailed/Title", CloudState.Authenticated)]
    public void A_sign_in_that_fails_says_so_and_can_be_tried_again(string trouble, string title, CloudState state)
    {
        StartOn(One);
        // For "cancel" and "refused" the office works as usual: the first is stopped by its Cancel
        // key, the second by the backend's answer.
        HarbourOffice.Current.Trouble = trouble switch { "error" => HarbourOffice.Troubles.Failing, "no code" => HarbourOffice.Troubles.NoAccessCode, _ => default };
        if (trouble == "refused") Fail("/User/ConnectGoogle");
        if (trouble == "cancel")
        {
            OpenTheOffice();
            Game.Click("UI/HarbourOffice/Cancel");
        }
        else SignIn();
        Game.WaitFor(title);
        Picture($"failed-{trouble}");
        Game.Click(Okay);
        Game.WaitUntil(() => Game.TopPanel is null);
        Assert.Equal(state, Utils.CloudSaves.GetState());

        // Another name works: the attempt has tied the device to nothing.
        StartOn(One);
        SignIn("Bea");
        WaitForUpload();
        Assert.False(IsOff);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_wrong_name_can_be_taken_back_until_one_save_was_chosen(bool atTheNextStart)
    {
        BackUpOne();
        MeetOnTwo();
        // A question left open outlasts the session, so the next start must offer the same way
        // out.
        if (atTheNextStart) StartOn(Two);
        Game.Click("UI/CloudSaveSelectionPanel/SignOut");
        Game.WaitFor("UI/CloudSaveSelectionPanel/SignedOut");
        Picture("signed-out");
        Game.Click(Okay);

        StartOn(Two);
        Game.Play(2);
        // After signing out the device plays on unlinked with its own 7 Drops, which then become
        // the first copy under the new name.
        Assert.Equal((null, CloudState.None, 7), (Game.TopPanel, Utils.CloudSaves.GetState(), Earned));
        SignIn("Bea");
        WaitForUpload();
        Assert.Equal(7, EarnedInCloud);

        StartOn(One);
        Game.Play(2);
        // EarnedInCloud follows the account of the running device, so Bea's 7 must have left these
        // 100 alone.
        Assert.Equal((null, 100, 100), (Game.TopPanel, Earned, EarnedInCloud));
    }

    [Fact]
    public void A_sign_out_that_fails_leaves_the_choice()
    {
        BackUpOne();
        MeetOnTwo();
        Fail("/User/");
        Game.Click("UI/CloudSaveSelectionPanel/SignOut");
        Game.WaitFor("UI/CloudConnectionFailedPanel/ConnectionFailed/Title");
        // The session goes on without a restart, so the failure has to be lifted before the choice
        // needs the backend.
        Fail("", null);
        Game.Click(Okay);
        Keep(Local);
        WaitForUpload();
        Assert.Equal(7, EarnedInCloud);
    }

    [Fact]
    public void A_link_that_failed_is_tried_again_when_the_connection_returns()
    {
        StartOn(One);
        Backend.Offline = true;
        SignIn();
        Game.Click(Okay);
        // The game has to notice the loss before the backend returns, or there would be no return
        // for it to react to.
        Game.WaitUntil(() => !Utils.NetworkConnection.HasQvNetConnection, 30);
        Backend.Offline = false;
        Game.WaitFor("UI/SettingsPanel/Connected", 30);
        WaitForUpload();
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Where_the_summary_cannot_be_fetched_the_cloud_keeps_its_save_and_the_next_start_asks(bool garbled)
    {
        BackUpOne();
        StartOn(Two);
        // The trouble begins only once the reply about the last version is in: the game then knows
        // of a save but cannot fetch what it holds. Set earlier, it could spoil that first reply
        // instead.
        Game.Get<ICloudSaveService>().Retriever!.LastSaveVersion.Complete += _ =>
            (Backend.TroubleAt, Backend.Garbled, Backend.FailWith) = ("/UserPref", garbled, garbled ? null : 500);
        // Written in capitals, the name still has to lead to the save that the first device backed
        // up.
        SignIn("ADA");
        Game.WaitFor("UI/CloudSavesDisabledPanel/Title");
        Picture("disabled");
        Assert.Equal(CloudState.Connected, Utils.CloudSaves.GetState());

        StartOn(Two);
        Game.WaitFor<CloudSaveSelectionPanel>();
        Assert.Equal(100, EarnedInCloud);
        Keep(Local);
        WaitForUpload();
        // This second device never earned a Drop, so keeping its save takes the copy from 100 to
        // 0.
        Assert.Equal(0, EarnedInCloud);
    }

    [Fact, Trait("Length", "Long")]
    public void With_the_feature_off_nothing_of_it_is_there_and_what_is_played_meanwhile_is_not_lost()
    {
        IsWholeGame = true;
        BackUpOne();
        Game.Close();
        // The game is closed, so it learns of this save only at a later start. With the Drop
        // earned below both sides then have news, and that is what makes it ask.
        SaveFromElsewhere();

        // The setting is made in the action given to StartOn and holds for this start; the next
        // plain StartOn has the feature again.
        StartOn(One, () => Backend.Configurations["CloudSavesLive"] = """{ "Enabled": false }""");
        Assert.False(Game.Container.CanResolve<ICloudSaveService>());
        Assert.Null(Scenes.Find<Nerith.CloudSaves.CloudSaveUtilitiesController>());
        Game.Gain(Drops, 1);
        OpenSettings();
        Assert.False(Game.Sees("UI/SettingsPanel/SignedIn") || Game.Sees("UI/SettingsPanel/DeleteAccount"));

        StartOn(One);
        Game.WaitFor<CloudSaveSelectionPanel>();
        Assert.Equal(101, Earned);
    }

    [Fact, Trait("Length", "Long")]
    public void A_backend_that_can_not_use_its_data_leaves_its_players_signed_in()
    {
        IsWholeGame = true;
        BackUpOne();
        Game.Close();
        File.Move(BackendFile, BackendFile + " away");
        // A directory under the file's name holds the place, so the backend can neither open its
        // data nor create a new file there.
        Directory.CreateDirectory(BackendFile);

        StartOn(One);
        Game.Click(Okay);
        Game.Gain(Drops, 1);
        OpenSettings();
        Game.Picture("settings-resting");
        Assert.True(Game.Sees("UI/SettingsPanel/SignedIn") && Game.Sees("UI/SettingsPanel/Stalled/Title"));
        Game.Close();

        // Without the recursive flag this throws unless the directory is empty, so it also shows
        // that nothing was written into it. It must go before the file can take its name back.
        Directory.Delete(BackendFile);
        File.Move(BackendFile + " away", BackendFile);
        StartOn(One);
        WaitForUpload();
        Assert.Equal((101, 101), (Earned, EarnedInCloud));
    }

    [Fact]
    public void A_save_that_was_last_played_on_an_outing_is_described_as_it_is()
    {
        IsWholeGame = true;
        // An hour into the first outing.
        Game.Date = new(2027, 3, 5, 19, 0, 0, DateTimeKind.Utc);
        Game.StartAt("mg_stage002");
        Game.Gain("mg_currency_soft", 34);
        Game.Get<IEventSchedulerQvNetService>().SetUnlockEventsFlag(true);
        BackUpOne(drops: 0);
        Game.Click("UI/EventKey/Enter", seconds: 10);
        Game.Click("UI/EventStartPanel/Go");
        Game.WaitForLoad();
        Game.Gain(Drops, 1100);
        // Moves the clock from 19:00 to 21:00 before the upload. The prefix checked at the end
        // leaves the last digit of the minutes open, so 21:00 to 21:09 pass.
        Game.Sleep(TimeSpan.FromHours(2));
        Upload();

        MeetOnTwo();
        Picture("selection-outing");
        var shown = Game.WaitFor("SaveSelection/Remote").InChildren<Label>().Select(label => label.Text).ToArray();
        // The card shows the main game's chapter and 34 of its currency although the outing was
        // played last, and 50 + 1100 = 1150 Drops.
        Assert.Subset(shown.ToHashSet(), new HashSet<string> { "Chapter 2", "1150", "34" });
        Assert.Contains(shown, text => text.StartsWith("5 Mar 2027, 21:0"));
    }

    [Fact, Trait("Length", "Long")]
    public void A_save_beyond_the_chapters_without_download_comes_with_its_bundles()
    {
        IsWholeGame = true;
        Game.StartAt("mg_stageXX");
        BackUpOne();
        MeetOnTwo();
        // The need for bundles is already noted while the question is open, before that save is
        // loaded.
        Assert.True(Game.Sees("Last chapter") && QvPlayerPrefs.GetBool(Utils.Prefs.CloudLastLoadedEpisodeNeedsBundles));
        Keep(Remote);
        Game.Play(3);
        Assert.Equal(("mg_stageXX", true), (Game.Content.currentStageId, AssetBundles.AssetLoadingController.Instance!.HasDownloadedAssetsPreviously));
    }

    [Fact, Trait("Length", "Long")]
    public void A_device_that_has_lost_its_files_is_offered_the_copy_in_the_middle_of_a_new_games_stories()
    {
        IsWholeGame = true;
        BackUpOne();
        Game.Close();
        Directory.Delete(SaveFolder, recursive: true);
        Game.SkipsStories = false;
        StartOn(One);
        // A round clicks one fixed spot to move the stories on and lets a second pass. The limit
        // of 100 rounds makes the test fail instead of looping for ever.
        for (var tries = 0; !Game.CanClick(Remote); tries++)
        {
            Assert.True(tries < 100, "the choice never comes");
            Game.ClickAt(new(540, 1500));
            Game.Play(1);
        }
        Picture("selection-at-start");
        Keep(Remote);
        Assert.Equal(100, Earned);
    }
}
