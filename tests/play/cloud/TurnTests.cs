/*
 * Plays in turns on two devices and checks that the progress of one is there when the other
 * starts. LinkBoth brings both to one shared save. PlayOn then plays a session, first comparing
 * the game's Drops with the expected total in earned, then adding one to both and closing the
 * game. A Drop that was not sent therefore shows up in the next PlayOn on the other device.
 */
using System.Diagnostics;
using Scripts.NerithVantor.UI.Panels.CloudSaves;

namespace Tests.Cloud;

/// <summary>Who plays on two devices, but never on both at once. Nothing here uploads by hand: the game does it, or it doesn't.</summary>
public class TurnTests : CloudTest
{
    /// <summary>
    /// The total that the next session must find. A test that earns Drops outside PlayOn has to
    /// raise it itself if they are to be expected; xUnit's new instance for each case starts it at
    /// 100 again.
    /// </summary>
    double earned = 100;

    void LinkBoth()
    {
        BackUpOne(earned);
        MeetOnTwo();
        Keep(Remote);
    }

    /// <summary>Earns a Drop in the last moment of a session.</summary>
    void PlayOn(string profile, double seconds)
    {
        StartOn(profile);
        Game.Play(seconds);
        Assert.False(Game.TopPanel is CloudSaveSelectionPanel or GenericPopupPanel, $"{Game.TopPanel?.Name} on {profile}");
        Assert.Equal((earned, CloudState.Enabled), (Earned, Utils.CloudSaves.GetState()));
        // Comes straight before Close, so only the upload at the end of the session can carry this
        // Drop.
        Game.Gain(Drops, 1);
        earned++;
        Game.Close();
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void The_game_follows_at_every_change(bool isWholeGame)
    {
        IsWholeGame = isWholeGame;
        LinkBoth();
        double[] sessions = [3, 40, 75];
        // Six sessions in turn. The odd number of lengths gives both devices each of them: the
        // first plays 3, 75 and 40 seconds, the second 40, 3 and 75.
        for (var change = 0; change < 2 * sessions.Length; change++) PlayOn(change % 2 == 0 ? One : Two, sessions[change % sessions.Length]);
    }

    [Fact]
    public void It_follows_a_player_who_leaves_while_a_chapter_loads_or_only_minimises_the_window()
    {
        IsWholeGame = true;
        LinkBoth();
        StartOn(One);
        Game.ClearScreen();
        QvPlayerPrefs.SetInt("LEVEL_COMPLETE", 1);
        Game.Get<IStartup>().SwitchStage();
        Game.Frames(3);
        // Proves that the chapter is still loading when the next StartOn ends this game.
        Assert.False(Game.IsLoaded);

        StartOn(Two);
        Assert.Equal("mg_stage002", Game.Content.currentStageId);
        Game.Gain(Drops, 1);
        Game.Devices.Minimise(true);
        Game.Frames();
        // Minimising alone must have sent the Drop, since the kill below leaves no orderly end to
        // do it.
        Assert.False(CloudSyncState.HasUnsentProgress);
        // The window is never opened again.
        Game.Kill();
        StartOn(One);
        Assert.Equal((101, CloudState.Enabled), (Earned, Utils.CloudSaves.GetState()));
    }

    /// <summary>Also behind the greeting after a longer while.</summary>
    [Theory]
    [InlineData(0.3), InlineData(20)]
    public void Who_comes_back_to_a_minimised_game_after_playing_elsewhere_is_told_before_playing_on(double minutes)
    {
        IsWholeGame = true;
        LinkBoth();
        StartOn(One);
        Game.ClearScreen();
        Game.Gain(Drops, 1);
        Game.Devices.Minimise(true);
        Game.Frames();
        // Saved after the minimised game has sent its own Drop, so the newer save can only be
        // noticed on the way back.
        SaveFromElsewhere();
        Game.Minimise(TimeSpan.FromMinutes(minutes));
        Game.Play(0.5);
        Assert.True(Game.Sees("UI/CloudSavesMultipleDevicePanel/Title"));
        Picture($"cloud-returned-{minutes}");
        Assert.False(CloudSyncState.HasUnsentProgress);
        Game.Click(Okay);
        Game.WaitUntil(() => !Game.IsRunning);
    }

    [Theory]
    [InlineData("slow"), InlineData("busy"), InlineData("failing"), InlineData("absent"), InlineData("garbled")]
    public void What_cannot_be_sent_at_the_end_costs_a_moment_and_is_asked_about(string backend)
    {
        LinkBoth();
        StartOn(One);
        Game.Gain(Drops, 1);
        (Backend.Delay, Backend.Offline, Backend.Garbled) = (backend == "slow" ? 60 : 0, backend == "absent", backend == "garbled");
        if (backend is "busy" or "failing") Fail("/UserPref/Save", backend == "busy" ? 403 : 500);
        var end = Stopwatch.StartNew();
        Game.Close();
        // Measured in real time: even with answers delayed by 60, closing gives up within 3
        // seconds.
        Assert.InRange(end.Elapsed.TotalSeconds, 0, 3);

        // Expects 100, as the first device's Drop never arrived, and earns another one. Both sides
        // then stand at 101 with different Drops, so equal totals must not keep the game from
        // asking.
        PlayOn(Two, 3);
        StartOn(One);
        Game.WaitFor<CloudSaveSelectionPanel>();
        Assert.Equal((101, 101), (Earned, EarnedInCloud));
    }

    [Fact]
    public void A_game_that_is_killed_in_or_after_an_upload_or_that_never_heard_its_answer_goes_on()
    {
        LinkBoth();
        StartOn(One);
        Game.Gain(Drops, 1);
        // Cuts the power when the fetch within the closing upload completes, so the game dies in
        // the middle of it.
        Cloud.Retriever!.FullRetriever.Complete += _ => Game.CutPower();
        Game.Devices.Close();
        Game.Frames();
        Game.Kill();
        earned++;
        PlayOn(One, 3);
        // Takes away the device's note of a settled upload, so it starts as if the answer had
        // never come.
        StartOn(One, () => QvPlayerPrefs.DeleteKey("CloudSaveSettled"));
        Game.Gain(Drops, 1);
        earned++;
        // The gap after the start's upload holds this one back.
        Game.WaitUntil(() => !CloudSyncState.HasUnsentProgress, 20);
        Game.Frames(6);
        Game.Kill();
        PlayOn(Two, 3);
        PlayOn(One, 3);
    }
}
