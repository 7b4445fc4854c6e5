/*
 * Closes the game, locks, damages or moves its save files, and checks after the next launch what
 * was kept and what the player is told. The constructor gives every test some Glints and a bought
 * room, so there is progress to lose. Restart runs the tampering between Close and Launch, while
 * the game is down. The save consists of JSON records and journal files in one folder, and Files
 * sums up that folder so that a test can tell whether the game wrote to it.
 */
using System.Text.RegularExpressions;
using Engine.Core;
using Vantor.Implementation;
using Vantor.Tools;

namespace Tests.Tools;

/// <summary>Shows what players keep, and are told, when something is wrong with the save.</summary>
public sealed class SaveTroubleTests : IDisposable
{
    const string Glints = "mg_currency_game", Drops = "shrd_currency_hard";

    readonly PlainScreens game = new();

    public SaveTroubleTests()
    {
        game.Gain(Glints, 5000);
        game.Content.currentStage!.generatorEntities[0].Buy();
        game.Play(1);
    }

    public void Dispose() => game.Dispose();

    void Restart(Action meanwhile)
    {
        game.Close();
        meanwhile();
        game.Launch();
        // A fixed number of frames, not WaitForLoad, because some tests expect the load to stop
        // with a message.
        game.Frames(20);
    }

    string SaveFolder => Path.Combine(game.DataFolder, "_gamesave", "reference");
    /// <summary>
    /// A fingerprint from names and last write times, sorted to be comparable. It opens no file, so
    /// it also works while a test holds one locked.
    /// </summary>
    string Files => string.Concat(Directory.GetFiles(SaveFolder).Order().Select(file => $"{file} {File.GetLastWriteTimeUtc(file).Ticks}\n"));

    [Fact]
    public void A_record_that_can_not_be_read_stops_the_start_until_it_can()
    {
        LoggedErrors.Expect("mg_content.json can't be read");
        var (glints, files) = (game.Balance(Glints), "");
        FileStream? held = null;
        // The fingerprint is taken before the file is locked. FileShare.None then refuses every
        // other attempt to open the record until held is disposed.
        Restart(() => (files, held) = (Files, File.Open(Path.Combine(SaveFolder, "mg_content_mg_content.json"), FileMode.Open, FileAccess.Read, FileShare.None)));
        game.Picture("unreadable");
        game.Click("Try again");
        game.Play(2);
        Assert.Contains("Your save can't be read", game.Texts);
        // While the record can't be read the game must not write either, or it could replace good
        // progress with an empty start.
        Assert.Equal(files, Files);
        held!.Dispose();
        game.Click("Try again");
        game.WaitForLoad();
        Assert.Equal(glints, game.Balance(Glints));
    }

    /// <summary>The journal saves everything. Without it the record starts anew, or the load is given up.</summary>
    [Theory]
    [InlineData("_generatorUnitTargetHit", "-3", true)]
    [InlineData("_activeGoalIndices", "[99,-1]", true)]
    [InlineData("_timestamp", "9223372036854775807", true)]
    [InlineData("_timeStarted", "-9223372036854775808", true)]
    [InlineData("_currentStageId", "\"nowhere\"", false)]
    [InlineData("_isPurchased", "a gigabyte", true)]
    public void A_record_that_makes_no_sense_counts_as_damaged(string key, string value, bool playsOn)
    {
        var file = "";
        void Damage()
        {
            // The key decides which record gets damaged: the first file in order that contains it.
            // The name is kept for the check of the logged error.
            file = Directory.GetFiles(SaveFolder, "*.json").Order().First(path => File.ReadAllText(path).Contains($"\"{key}\""));
            var text = File.ReadAllText(file);
            // Replaces the value after the key. A list is matched first, up to its closing
            // bracket, since the second pattern would stop at the first comma inside it. Any other
            // value ends before the next comma or brace.
            File.WriteAllText(file, Regex.Replace(text, $@"""{key}"":(\[.*?\]|[^,}}]*)", $"\"{key}\":{value}"));
            if (value != "a gigabyte") return;
            using var stream = File.OpenWrite(file);
            // Stretches the file to 1,073,741,824 bytes. OpenWrite keeps what is already there.
            stream.SetLength(1 << 30);
        }
        Restart(Damage);
        game.WaitForLoad();
        // With the journal still there, the room bought in the constructor must survive the damage
        // and no error may be logged.
        Assert.True(game.Content.currentStage!.generatorEntities[0].generatorEntitySavedData.isPurchased);
        Assert.Empty(LoggedErrors.Take());

        Restart(() =>
        {
            Damage();
            foreach (var journal in Directory.GetFiles(SaveFolder, "journal.*")) File.Delete(journal);
        });
        // Without the journal the loss can't be made good, so the error has to name the damaged
        // record.
        Assert.Contains(Path.GetFileNameWithoutExtension(file), string.Concat(LoggedErrors.Take()));
        if (playsOn)
        {
            game.WaitForLoad();
            return;
        }
        // Taken after the failed load: neither three seconds of play nor quitting may write over
        // the files that are left.
        var files = Files;
        game.Play(3);
        game.Picture("load-failed");
        Assert.Contains(game.Texts, text => text.EndsWith(Log.FileName));
        game.Click("Quit");
        Assert.Equal((false, files), (game.IsRunning, Files));
    }

    [Fact]
    public void The_player_is_told_once_that_saving_fails()
    {
        LoggedErrors.Expect("journal.");
        // Saves what is pending while the folder is still in place. After the move each attempt to
        // save fails.
        game.Get<SerializationService>().SaveAndWait();
        Directory.Move(SaveFolder, SaveFolder + " away");
        void Play()
        {
            for (var pass = 0; pass < 5; pass++)
            {
                // Changes the balance in each pass, so that there is something new to save every
                // time.
                game.Gain(Drops, 1);
                game.Get<SerializationService>().SaveAndWait();
            }
        }
        Play();
        game.Frames(3);
        game.Picture("saving-fails");
        Assert.Contains(game.Texts, text => text.EndsWith(SaveFolder));
        game.Click("Okay");
        Play();
        Assert.False(game.CanClick("Okay"));
        Directory.Move(SaveFolder + " away", SaveFolder);
        var drops = game.Balance(Drops);
        game.Play(1);
        // Killed, so the game can't save on its way out. The Drops gained while saving failed must
        // have reached the disk during the second of play before.
        game.Restart(kill: true);
        Assert.Equal(drops, game.Balance(Drops));
    }

    [Theory]
    [InlineData(false, "mg_stage002")]
    [InlineData(true, "mg_stage001")]
    public void The_reward_of_a_stage_is_saved_only_with_the_next_stage(bool killed, string stage)
    {
        var before = game.Balance(Drops);
        game.Content.EndAscension(600);
        var rewarded = game.Balance(Drops);
        game.Play(3);
        Assert.True(rewarded > before && game.CanClick("Next Stage"));
        // A purchase that is delivered just now would save like this.
        Assert.False(game.Get<SerializationService>().SaveAndWait());
        game.Restart(kill: killed);
        game.WaitForLoad();
        // A killed game returns to the old stage without the reward, a closed one goes on to the
        // next stage with it. Stage and reward must never be saved apart, or the reward could be
        // earned twice or lost.
        Assert.Equal((stage, killed ? before : rewarded), (game.Content.currentStageId, game.Balance(Drops)));
    }

    [Fact]
    public void An_unbought_room_shows_nothing_of_the_last_stage()
    {
        // Reads the value and text of the first room's bar. The var pattern always matches and
        // merely gives the slider a name within the expression.
        static (float, string) Bar() => Scenes.Find<CanvasGeneratorView>()!.InChildren<Engine.Controls.Slider>()[0] is var bar
            ? (bar.Value, bar.InChildren<Engine.Controls.Label>()[0].Text) : default;
        // Makes sure that the bought room does show something, or the check after the stage change
        // would prove nothing.
        Assert.NotEqual((0, ""), Bar());
        game.Content.EndAscension(0);
        game.Click("Next Stage");
        game.WaitForLoad();
        Assert.Equal((0, ""), Bar());
    }
}
