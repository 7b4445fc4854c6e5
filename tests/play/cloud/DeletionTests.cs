/*
 * Follows an account deletion from the form in the settings to the wipe on each device. A request
 * goes to the backend as a support ticket, and the next start stops at a panel until the backend
 * confirms it; then the player confirms the wipe and the game ends. The tests also cover lost,
 * late and refused requests, and search the files on disk for anything left over.
 */
using System.Text;
using Engine.Controls;
using Platform;
using QvNet;

namespace Tests.Cloud;

public class DeletionTests : CloudTest
{
    const string Delete = "UI/DeleteCloudSavePanel/Delete", Accepted = "UI/DeleteCloudSavePendingPanel/Body", Wipe = "UI/DeleteCloudSaveConfirmationPanel/Confirm";
    const string Mail = "ada@example.org", Phrase = "delete everything", Keepsake = "a-story-that-only-ada-saw";

    public DeletionTests() => IsWholeGame = true;

    void OpenForm()
    {
        OpenSettings();
        Game.Click("UI/SettingsPanel/DeleteAccount");
    }

    void Fill(string mail = Mail, string phrase = Phrase)
    {
        var fields = Game.WaitFor<DeleteCloudSavePanel>().InChildren<TextField>();
        Game.Type(fields[0], mail);
        Game.Type(fields[1], phrase);
    }

    /// <summary>
    /// Does not wait for the load, since a start with a pending deletion stops at a panel before
    /// it. The optional step runs right after the launch, early enough to take the backend offline.
    /// </summary>
    void Launch(string profile, Action? prepare = null)
    {
        Game.Close();
        Game.Profile = profile;
        Game.Launch();
        prepare?.Invoke();
    }

    /// <summary>
    /// Confirming the wipe makes the game quit by itself, so this waits for the end instead of
    /// closing it.
    /// </summary>
    void WipeAndEnd()
    {
        Game.Click(Wipe, seconds: 30);
        Game.WaitUntil(() => !Game.IsRunning);
    }

    /// <summary>
    /// Searches the raw bytes of all files in the shared folder, which holds the profiles and the
    /// backend's database, so databases and other binary files count too. The tests call it after
    /// closing the game, when its last writes are done.
    /// </summary>
    string[] FilesThatHold(string text) => [.. Directory.GetFiles(Game.SharedFolder, "*", SearchOption.AllDirectories)
        .Where(file => File.ReadAllBytes(file).AsSpan().IndexOf(Encoding.UTF8.GetBytes(text)) >= 0).Select(file => Path.GetRelativePath(Game.SharedFolder, file))];

    [Fact, Trait("Length", "Long")]
    public void It_asks_for_the_phrase_holds_the_next_start_and_leaves_nothing_on_either_device_or_at_the_backend()
    {
        BackUpOne();
        // A text found nowhere else, so that any file holding it later must have got it from this
        // save.
        QvPlayerPrefs.SetString(Utils.Prefs.CutscenesViewedKey, Keepsake);
        Upload();
        MeetOnTwo();
        Keep(Remote);
        var user = QvNetAPI.User!.UserId!;

        OpenForm();
        // Each pair fails for its own reason: an incomplete phrase, an address without a domain,
        // and blanks only.
        foreach (var (mail, phrase) in new[] { (Mail, "delete"), ("ada", Phrase), (" ", " ") })
        {
            Fill(mail, phrase);
            Assert.False(Game.CanClick(Delete));
        }
        // Spaces around the address and capitals in the phrase are accepted.
        Fill($" {Mail} ", "Delete Everything");
        Picture("deletion");
        Game.Click(Delete);
        Game.WaitFor(Accepted);
        Game.Escape();
        Picture("deletion-pending");
        Assert.IsType<DeleteCloudSavePendingPanel>(Game.TopPanel);
        Game.Click("UI/QuitPanel/Leave");
        Game.WaitUntil(() => !Game.IsRunning);
        Game.Close();
        // Shows that the search does find the account's traces now, which gives the empty results
        // further down their meaning.
        Assert.NotEmpty(FilesThatHold($"ConnectionID: {user}"));

        // Without the backend's word the game waits, and goes on by itself when that comes.
        Launch(Two, () => Backend.Offline = true);
        Game.WaitFor(Accepted);
        Game.Play(15);
        Assert.False(Game.IsLoaded || Game.Sees(Wipe));
        Backend.Offline = false;
        Game.WaitFor(Wipe, 30);
        Game.Escape();
        Picture("deletion-done");
        WipeAndEnd();

        // One never sent a request itself, yet its next start offers the wipe as well, because the
        // account is shared.
        Launch(One);
        WipeAndEnd();

        foreach (var profile in new[] { One, Two })
        {
            Launch(profile);
            Game.WaitFor<PrivacyPolicyPanel>();
            Game.WaitForLoad();
            Assert.Equal((0, CloudState.None), (Earned, Utils.CloudSaves.GetState()));
            Assert.NotEqual(user, QvNetAPI.User!.UserId);
        }
        Assert.Empty(Backend.PlayersOf("GooglePlayGames"));
        Game.Close();
        Assert.Empty(new[] { Keepsake, Mail, "Ada\"", "VNSD-" }.SelectMany(FilesThatHold));
        // The user id may remain in the backend's own database, but in no file of a device.
        Assert.Equal(["backend.db"], FilesThatHold(user));

        StartOn(One);
        SignIn();
        Game.WaitFor("UI/SettingsPanel/Connected");
    }

    [Fact]
    public void A_wipe_in_the_running_game_is_not_undone_by_the_save_on_the_way_out()
    {
        BackUpOne();
        Assert.NotEmpty(NotificationCentre.Current.Pending);
        // Sends the request without the form, so the game keeps running normally until the stage
        // is switched and the wipe appears.
        Ask(QvNetAPI.SupportController.CreateTicketAsync(new() { Message = DeleteCloudSavePanel.CreateDeletionMessage(), Email = Mail }));
        Ask(QvNetAPI.ConnectAsync());
        Game.Get<IStartup>().SwitchStage();
        WipeAndEnd();
        Assert.Empty(NotificationCentre.Current.Pending);
        Game.Close();
        // Checked after the close, because a save on the way out would have created the folder
        // again.
        Assert.False(Directory.Exists(SaveFolder));
        Assert.Empty(FilesThatHold(Utils.Prefs.SaveSelectionButtonKey));
    }

    [Fact]
    public void A_backend_that_has_lost_the_account_with_the_request_holds_nobody_for_ever()
    {
        BackUpOne();
        OpenForm();
        Fill();
        Game.Click(Delete);
        Game.WaitFor(Accepted);
        Game.Close();
        // The backend forgets both account and request while the game is closed. The next start
        // must still reach the wipe instead of waiting for a confirmation that can't come.
        LoseBackend();

        Launch(One);
        WipeAndEnd();
        Launch(One);
        Game.WaitFor<PrivacyPolicyPanel>();
    }

    [Fact, Trait("Length", "Long")]
    public void A_request_that_does_not_arrive_deletes_nothing_and_says_so()
    {
        StartOn(One);
        Game.Gain(Drops, 5);
        OpenForm();
        Fill();
        Fail("/Support");
        Game.Click(Delete);
        Game.WaitFor(DeleteCloudSavePanel.REQUEST_SEND_FAILED);
        Assert.Null(Game.Showing<DeleteCloudSavePendingPanel>());
        Game.Click(Okay);

        // The typed text is still there. This time the game ends before the reply.
        (Backend.FailWith, Backend.Delay) = (null, 5);
        Game.Click(Delete);
        Game.WaitFor("UI/DeleteCloudSavePendingPanel/Sending");
        // Killed within the 5 seconds that the reply is held back, so the next start knows of a
        // request without an answer. It reports a failure and keeps the 5 Drops.
        Game.Restart(kill: true);
        Game.WaitFor(DeleteCloudSavePanel.REQUEST_SEND_FAILED);
        Assert.Equal(5, Earned);

        OpenForm();
        Fill();
        Backend.Offline = true;
        // The game must have noticed the loss first: this case is about being refused for lack of
        // a connection, not about a request that fails under way.
        Game.WaitUntil(() => !Utils.NetworkConnection.HasQvNetConnection, 30);
        Game.Click(Delete);
        Game.WaitFor(Utils.NetworkConnection.NO_NETWORK_BODY_LOCALISATION_KEY);
        // With this flag set, the next start would wait for a deletion that was never requested.
        Assert.False(QvPlayerPrefs.GetBool(Utils.Prefs.ExpectingAccountDeletionResponse));
    }

    [Fact]
    public void What_a_device_sent_before_it_was_signed_in_goes_with_the_account()
    {
        // Set before the first start, as the choice only counts from the next start on.
        IsWholeGame = false;
        BackUpOne();
        StartOn(Two);
        var guest = QvNetAPI.User!.UserId!;
        Ask(QvNetAPI.SupportController.CreateTicketAsync(new() { Message = "Hello", Email = Mail }));
        MeetOnTwo();
        // Signing in does not move the earlier ticket: it still belongs to the guest user, so the
        // deletion has to reach beyond the signed-in account.
        Assert.Single(Backend.TicketsOf(guest));

        Ask(QvNetAPI.SupportController.CreateTicketAsync(new() { Message = DeleteCloudSavePanel.CreateDeletionMessage(), Email = Mail }));
        Ask(QvNetAPI.ConnectAsync());
        Assert.Empty(Backend.TicketsOf(guest));
    }
}
