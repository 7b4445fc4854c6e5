/*
 * Brings harm to the saves or to the backend's database, and checks which prompt the player sees,
 * what it names and what survives. The constructor starts a game, gains some Drops and notes the
 * balance and the save folder. The tests then damage something, mostly while the game is closed,
 * start again and call WaitForPrompt. Most end by comparing the balance with the one noted before.
 */
using Engine.Core;
using Nerith.ConfigurationFeatureFlags;
using Vantor.Implementation;

namespace Tests.Startup;

/// <summary>Shows what players are told when something is wrong with the save.</summary>
public class TroubleTests : PlayTest
{
    const string Drops = "shrd_currency_hard";

    /// <summary>
    /// The whole balance after the gain in the constructor, not the 7 that were added.
    /// </summary>
    readonly double drops;

    public TroubleTests()
    {
        Game.Start();
        drops = Gain();
        Saves = ((IFileSerializer)Game.Get<ISerializer>()).folder;
    }

    double Gain()
    {
        Game.Gain(Drops, 7);
        return Game.Balance(Drops);
    }

    string Saves { get; }
    string Content => Path.Combine(Saves, "mg_content_mg_content.json");
    /// <summary>
    /// One line for each file, with its path and the time of its last write, so a file that is
    /// added, removed or rewritten changes the text.
    /// </summary>
    string Files => string.Concat(Directory.GetFiles(Saves).Order().Select(file => $"{file} {File.GetLastWriteTimeUtc(file).Ticks}\n"));

    void WaitForPrompt(TroubleKind kind, string path)
    {
        Game.WaitUntil(() => TroublePrompt.Instance?.Shown is not null, 30);
        Game.Play(0.5);
        Game.Picture($"trouble-{kind}");
        Assert.Equal(kind, TroublePrompt.Instance!.Shown!.Kind);
        Assert.Contains(path, Game.Texts);
    }

    [Fact]
    public void A_save_that_can_not_be_read_waits_untouched_for_another_try()
    {
        LoggedErrors.Expect("can't be read");
        Game.Close();
        var files = Files;
        // The file itself is sound, but nobody else can open it until this block ends. The try
        // after the block can therefore succeed.
        using (File.Open(Content, FileMode.Open, FileAccess.Read, FileShare.None))
        {
            Game.Launch();
            WaitForPrompt(TroubleKind.SaveUnreadable, Content);
            Game.Click("UI/GenericButtonText/TryAgain");
            Game.Play(70);
            WaitForPrompt(TroubleKind.SaveUnreadable, Content);
            // Neither the failed tries nor the long wait may have touched a file.
            Assert.Equal(files, Files);
        }
        Game.Click("UI/GenericButtonText/TryAgain");
        Game.WaitForLoad();
        Assert.Equal(drops, Game.Balance(Drops));
    }

    [Fact]
    public void A_load_that_can_not_finish_names_the_log_and_writes_nothing()
    {
        LoggedErrors.Expect("nowhere");
        Game.Close();
        File.WriteAllText(Content, """{"_hasStarted":true,"_currentStageId":"nowhere"}""");
        // Without the journals, the game has only the edited record to go by.
        foreach (var journal in Directory.GetFiles(Saves, "journal.*")) File.Delete(journal);
        var records = Directory.GetFiles(Saves, "*.json").ToDictionary(file => file, File.ReadAllText);
        Game.Launch();
        WaitForPrompt(TroubleKind.LoadFailed, Path.Combine(Game.DataFolder, Log.FileName));
        // The preferences are read only now, as the launch itself may have written to them. From
        // here on they must not change either.
        records[Path.Combine(Game.DataFolder, Preferences.FileName)] = File.ReadAllText(Path.Combine(Game.DataFolder, Preferences.FileName));
        // A change made after the failed load, which must not reach the disk in six seconds of
        // play or on quitting.
        QvPlayerPrefs.SetInt(Utils.Prefs.LevelCompletedKey, 7);
        Game.Play(6);
        Game.Click("UI/Trouble/Quit");
        Assert.False(Game.IsRunning);
        // The union covers both directions: a new save file adds a key that the records lack, and
        // a deleted one makes the reading fail. It also brings in the preferences, which are not
        // among the listed saves.
        Assert.Equal(records, Directory.GetFiles(Saves, "*.json").Union(records.Keys).ToDictionary(file => file, File.ReadAllText));
    }

    /// <summary>
    /// With null the record is missing altogether, and with a lone brace it is there but can't be
    /// parsed.
    /// </summary>
    [Theory]
    [InlineData(null), InlineData("{")]
    public void Without_its_record_the_game_goes_on_in_the_same_chapter(string? text)
    {
        LoggedErrors.Expect("mg_content_mg_content");
        Game.SkipTo("mg_stage003");
        // Hides the field on purpose, as this gain raises the balance above the one from the
        // constructor.
        var drops = Gain();
        Game.Close();
        File.Delete(Content);
        if (text is not null) File.WriteAllText(Content, text);
        foreach (var journal in Directory.GetFiles(Saves, "journal.*")) File.Delete(journal);
        Game.Launch();
        Game.WaitForLoad();
        WaitForPrompt(TroubleKind.RecordLost, Saves);
        Assert.Equal(("mg_stage003", drops), (Game.Content.currentStageId, Game.Balance(Drops)));
        Game.Restart();
        // The loss is told once; the next start finds a good record again.
        Assert.Null(TroublePrompt.Instance!.Shown);
        Assert.Equal(("mg_stage003", drops), (Game.Content.currentStageId, Game.Balance(Drops)));
    }

    [Fact]
    public void A_boost_that_ends_after_the_last_date_counts_as_damaged()
    {
        // Activated first, so that the game has a boost to save.
        Game.Get<IEntityResolver>().Resolve<ITimedBoost>("mg_boost_goodmood")!.Activate();
        Game.Close();
        var boost = Path.Combine(Saves, "mg_content_mg_boost_goodmood.json");
        // The largest long is about 9.2e18, while the last DateTime lies at about 3.2e18 ticks, so
        // no date can hold it, be it read as ticks or as milliseconds.
        File.WriteAllText(boost, $$"""{"_isActive":true,"_timeCompleted":{{long.MaxValue}}}""");
        foreach (var journal in Directory.GetFiles(Saves, "journal.*")) File.Delete(journal);
        Game.Launch();
        Game.WaitForLoad();
        WaitForPrompt(TroubleKind.RecordLost, Saves);
        Game.Click("UI/GenericButtonText/Okay");
        Game.Play(20);
        Assert.Null(TroublePrompt.Instance!.Shown);
        // Every logged error has to name the file of the boost, so trouble with any other file
        // would show.
        Assert.All(LoggedErrors.Take(), error => Assert.Contains(boost, error));
        Assert.Equal((true, drops), (File.Exists(boost + ".bad"), Game.Balance(Drops)));
    }

    [Fact]
    public void Saving_that_fails_is_told_and_goes_on_by_itself()
    {
        LoggedErrors.Expect("journal.");
        // Everything is on disk before the folder is moved, so the gain below is all that depends
        // on the later saving.
        Assert.True(Game.Get<SerializationService>().SaveAndWait());
        Directory.Move(Saves, Saves + " away");
        var owned = Gain();
        WaitForPrompt(TroubleKind.SavingFails, Saves);
        Game.Click("UI/GenericButtonText/Okay");
        Game.Play(20);
        // Saving still fails, but a player who has confirmed the prompt is not asked again.
        Assert.Null(TroublePrompt.Instance!.Shown);
        Directory.Move(Saves + " away", Saves);
        Game.Play(6);
        // The game is killed instead of closed, so the gain must have been saved in the seconds
        // before and not on the way out.
        Game.Restart(kill: true);
        Assert.Equal(owned, Game.Balance(Drops));
    }

    /// <summary>
    /// When held, another connection keeps the write lock of the database. Otherwise a folder lies
    /// where its file should be, and it can't be opened at all.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_backend_that_can_not_use_its_data_leaves_the_game_to_play(bool isHeld)
    {
        var data = Path.Combine(Game.SharedFolder, "backend.db");
        var user = QvNet.QvNetAPI.User!.UserId;
        Game.Close();
        // Without pooling, disposing the connection really closes it and gives up the lock before
        // the last start.
        using (var other = new Microsoft.Data.Sqlite.SqliteConnection($"Data Source={data};Pooling=False"))
        {
            if (isHeld)
            {
                other.Open();
                new Microsoft.Data.Sqlite.SqliteCommand("BEGIN IMMEDIATE", other).ExecuteNonQuery();
            }
            else
            {
                File.Move(data, data + " away");
                Directory.CreateDirectory(data);
            }
            Game.Start();
            WaitForPrompt(TroubleKind.BackendUnusable, data);
            Game.Click("UI/GenericButtonText/Okay");
            Assert.Equal((user, drops), (QvNet.QvNetAPI.User!.UserId, Game.Balance(Drops)));
            // Cloud saves have to be off while the backend has no data to work with.
            Assert.False(FeatureConfiguration.IsFeatureActive<CloudSavesFeatureConfiguration>());
            Gain();
            Game.Play(20);
            Game.Close();
        }
        if (!isHeld)
        {
            // Deletes only an empty folder, so it would throw if anything had been written into
            // it.
            Directory.Delete(data);
            File.Move(data + " away", data);
        }
        Game.Start();
        Assert.Null(TroublePrompt.Instance!.Shown);
        // The 7 Drops gained without the backend are kept, under the same user.
        Assert.Equal((user, drops + 7), (QvNet.QvNetAPI.User!.UserId, Game.Balance(Drops)));
    }
}
