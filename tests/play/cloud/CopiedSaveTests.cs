/*
 * Checks what happens when a profile's folder is copied to another device, put back in an older
 * state, or swapped for another's and returned. The tests close the game, copy files between
 * profiles in the shared folder, start again, and compare progress, installation id and cloud
 * state. BackUpOne supplies the starting point of 100 earned and uploaded.
 */
using Platform;
using QvNet;
using Scripts.NerithVantor.UI.Panels.CloudSaves;

namespace Tests.Cloud;

/// <summary>A player's folder is copied as a whole: to keep it, to play on elsewhere, or to give it away.</summary>
public class CopiedSaveTests : CloudTest
{
    /// <summary>
    /// Copies whichever profile is current, not necessarily One. It closes the game first, so that
    /// the files are complete and no longer change.
    /// </summary>
    void CopyOneTo(string profile)
    {
        Game.Close();
        Copy(Game.Profile, profile);
    }

    /// <summary>Puts a folder in the place of another.</summary>
    void Copy(string name, string target)
    {
        var (from, to) = (Path.Combine(Game.SharedFolder, name), Path.Combine(Game.SharedFolder, target));
        // The old target goes first, so none of its files mix with the copy and File.Copy, which
        // refuses to overwrite, finds no file in its way.
        if (Directory.Exists(to)) Directory.Delete(to, recursive: true);
        foreach (var file in Directory.GetFiles(from, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_copied_folder_is_a_second_device_and_not_its_giver(bool hasPlayedThere)
    {
        if (hasPlayedThere) StartOn(Two);
        BackUpOne();
        var (ada, id) = (QvNetAPI.User!.UserId, QvNetAPI.InstallationId);
        CopyOneTo(Two);
        StartOn(Two);
        Game.Gain(Drops, 5);
        Game.Play(70);
        // The copy brings One's 100 along and 5 are gained on top, but the link to the cloud does
        // not come with it.
        Assert.Equal((105, CloudState.None), (Earned, Utils.CloudSaves.GetState()));
        Assert.NotEqual((ada, id), (QvNetAPI.User!.UserId, QvNetAPI.InstallationId));
        Assert.Null(HarbourOffice.Current.PlayerId);
        Assert.Empty(Copy());

        SignIn();
        Game.WaitFor<CloudSaveSelectionPanel>();
        Keep(Remote);
        // Keeping the cloud's save gives up the 5 gained here: 105 becomes 100.
        Assert.Equal((100, ada), (Earned, QvNetAPI.User!.UserId));
        Assert.DoesNotContain(Directory.GetFiles(Path.Combine(Game.SharedFolder, One), "*", SearchOption.AllDirectories), file => File.ReadAllText(file).Contains(id));
    }

    /// <summary>As versions left it that didn't count uploads.</summary>
    void ForgetUploads()
    {
        // The count is kept both as a preference and as a record. Both go locally first, and the
        // backend's rows only after the game has closed, so that it can't send them again.
        QvPlayerPrefs.DeleteKey(CloudSyncState.UploadsKey);
        Store.Delete(CloudSyncState.UploadsRecord);
        Game.Close();
        ChangeBackend($"DELETE FROM preferences WHERE key IN ('{CloudSyncState.UploadsKey}', 'VNSD-{CloudSyncState.UploadsRecord}')");
    }

    /// <summary>
    /// Each row names the save to keep, the progress expected then, whether upload counts are
    /// erased, and the suffixes of the folders put back: the whole profile, only its save records,
    /// or the profile together with its ".device" neighbour.
    /// </summary>
    [Theory]
    [InlineData(Local, 100, false, ""), InlineData(Remote, 130, false, "")]
    [InlineData(Local, 100, false, "/_gamesave"), InlineData(Remote, 130, true, "/_gamesave")]
    [InlineData(Local, 100, true, "", ".device"), InlineData(Remote, 130, false, "", ".device")]
    public void An_older_folder_that_was_put_back_replaces_nothing_unasked(string kept, int earned, bool isOfEarlierVersion, params string[] folders)
    {
        BackUpOne();
        if (isOfEarlierVersion) ForgetUploads();
        Game.Close();
        foreach (var folder in folders) Copy(One + folder, "kept" + folder);
        StartOn(One);
        Game.Gain(Drops, 30);
        Upload();
        Assert.Equal(130, EarnedInCloud);
        // Erased a second time because the upload just above has counted again.
        if (isOfEarlierVersion) ForgetUploads();
        Game.Close();

        foreach (var folder in folders) Copy("kept" + folder, One + folder);
        StartOn(One);
        Game.WaitFor<CloudSaveSelectionPanel>();
        Game.Play(70);
        // While the question is unanswered neither side may overwrite the other: the old folder's
        // 100 stays on the device and 130 in the cloud, even after 70 of play.
        Assert.Equal((100, 130), (Earned, EarnedInCloud));
        Keep(kept);
        Assert.Equal(earned, Earned);
        Upload();
        StartOn(One);
        Assert.Equal((CloudState.Enabled, earned), (Utils.CloudSaves.GetState(), EarnedInCloud));
    }

    [Fact]
    public void A_folder_that_its_player_puts_back_is_the_device_of_before()
    {
        BackUpOne();
        var id = QvNetAPI.InstallationId;
        CopyOneTo("kept");
        StartOn(Two);
        // The current profile is Two now, so this puts Two's folder in One's place. One then
        // starts with an id other than its own.
        CopyOneTo(One);
        StartOn(One);
        Assert.NotEqual(id, QvNetAPI.InstallationId);
        Game.Close();
        // Makes the kept folder the source of the next copy, as CopyOneTo reads the current
        // profile.
        Game.Profile = "kept";
        CopyOneTo(One);
        StartOn(One);
        Assert.Equal((id, 100, CloudState.Enabled), (QvNetAPI.InstallationId, Earned, Utils.CloudSaves.GetState()));
    }
}
