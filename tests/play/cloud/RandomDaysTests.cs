using Engine.Core;
using Platform;
using Scripts.NerithVantor.UI.Panels.CloudSaves;

namespace Tests.Cloud;

/// <summary>Two devices, and chance for all that can happen to them.</summary>
/// <remarks>
/// Each piece of progress is one bit, added to a balance and to a preference at once. So a save tells exactly which pieces it holds,
/// and whether its records and preferences belong together.
/// </remarks>
public class RandomDaysTests(ITestOutputHelper output) : CloudTest
{
    const string Mirror = Utils.Prefs.GeneratorsViewed;
    const int Sessions = 6;

    /// <summary>The pieces that each device had on its disk when it was last seen.</summary>
    readonly Dictionary<string, long> held = [];
    readonly SortedDictionary<string, int> tally = [];
    readonly List<string> diary = [];
    Random random;
    long nextPiece, givenUp;
    /// <summary>The pieces that a device had sent before its record was spoilt.</summary>
    long entrusted;
    bool isCut;
    /// <summary>The uploads of the last session have not reached the backend yet, as if its window were still open beside this one.</summary>
    bool isOtherBehind;

    long Pieces => (long)Earned;
    string Other => Game.Profile == One ? Two : One;

    [Fact]
    public void No_progress_disappears_unless_the_player_chose_the_other_save() => Run(Enumerable.Range(1, 3));

    /// <summary>Looks into a failure, or tries new ground: CLOUD_SEEDS=501-600.</summary>
    [Fact(Explicit = true)]
    public void Nor_with_the_seeds_that_are_asked_for()
    {
        var asked = Environment.GetEnvironmentVariable("CLOUD_SEEDS")?.Split('-').Select(int.Parse).ToArray();
        Assert.SkipWhen(asked is null, "CLOUD_SEEDS names none.");
        Run(Enumerable.Range(asked[0], asked[^1] - asked[0] + 1));
    }

    [Fact(Explicit = true)]
    public void Nor_in_the_whole_game()
    {
        IsWholeGame = true;
        Run(Enumerable.Range(1001, 8));
    }

    [Theory(Explicit = true)]
    [InlineData(1), InlineData(101), InlineData(201), InlineData(301), InlineData(401)]
    public void Nor_in_five_hundred_runs(int firstSeed) => Run(Enumerable.Range(firstSeed, 100));

    void Run(IEnumerable<int> seeds)
    {
        LoggedErrors.Expect("Unable to check conditions", "no room",
            "method failed to complete successfully", "There is no whole copy", "is damaged");
        Game.Framed += Watch;
        Game.Framed += RefillBlankRecord;
        Game.Launched += () => Utils.CloudSaves.OnCloudStateChanged += state =>
        {
            if (state == CloudState.Authenticated && CloudSyncState.IsLinkLost) Note("lost link is noticed");
        };
        StartOn(One);
        StartOn(Two);
        var beginning = Path.Combine(Game.SharedFolder, "..", "beginning");
        Game.KeepSave(beginning);
        List<string> failures = [];
        foreach (var seed in seeds)
        {
            Game.TakeSave(beginning);
            random = new(seed);
            nextPiece = 1;
            givenUp = 0;
            entrusted = 0;
            held[One] = 0;
            held[Two] = 0;
            isOtherBehind = false;
            diary.Clear();
            try
            {
                for (var session = 0; session < Sessions; session++) PlayADay(session);
                MakePeace();
                LoggedErrors.Check();
            }
            catch (Exception failure)
            {
                failures.Add($"Seed {seed}: {string.Join(", ", diary)}\n{failure}");
                output.WriteLine(failures[^1]);
            }
        }
        output.WriteLine(string.Join(", ", tally.Select(entry => $"{entry.Key} {entry.Value}")));
        Assert.True(failures.Count == 0, string.Join('\n', failures));
    }

    void Note(string happening, string detail = "")
    {
        diary.Add(happening + detail);
        tally[happening] = tally.GetValueOrDefault(happening) + 1;
    }

    void PlayADay(int number)
    {
        var profile = number == 0 ? One : number == 1 || isOtherBehind || random.Next(3) > 0 ? Other : Game.Profile;
        var overlapsNext = !isOtherBehind && number < Sessions - 1 && random.Next(2) == 0;
        if (overlapsNext) KeepCopy("earlier");
        PlayASession(profile);
        var isSpoilt = Game.IsRunning && CloudSyncState.MayWriteToCloud && !CloudSyncState.HasUnsentProgress && random.Next(2) == 0;
        if (isSpoilt)
        {
            QvPlayerPrefs.SetString(Mirror, "0");
            // The copy must not get it: an upload may be under way.
            Fail("/UserPref");
        }
        Game.Close();
        if (isSpoilt)
        {
            Note("record is spoilt");
            SpoilDrops(Nonsense);
            entrusted |= held[profile];
            held[profile] = 0;
        }
        LetOtherArrive();
        if (overlapsNext)
        {
            KeepCopy("later");
            isOtherBehind = ChangeBackend("UPDATE later_saves SET user = user WHERE (user, version) NOT IN (SELECT user, version FROM earlier_saves)") > 0;
            PutBackCopy("earlier");
        }
        else if (number > 1 && random.Next(10) == 0)
        {
            Note("backend is lost");
            LoseBackend();
            // The backend makes its tables anew only when it starts.
            Begin(profile);
            Check();
            Game.Close();
            entrusted = 0;
        }
    }

    void KeepCopy(string name) => ChangeBackend($"""
        DROP TABLE IF EXISTS {name}_saves; CREATE TABLE {name}_saves AS SELECT * FROM saves;
        DROP TABLE IF EXISTS {name}_preferences; CREATE TABLE {name}_preferences AS SELECT * FROM preferences
        """);

    void PutBackCopy(string name) => ChangeBackend($"""
        DELETE FROM saves; INSERT INTO saves SELECT * FROM {name}_saves;
        DELETE FROM preferences; INSERT INTO preferences SELECT * FROM {name}_preferences
        """);

    void LetOtherArrive()
    {
        if (isOtherBehind) PutBackCopy("later");
        isOtherBehind = false;
    }

    /// <summary>Lets the other save land at the worst moment: an upload has just looked at the copy.</summary>
    void OnCopyFetched(CloudRetrieverResult result)
    {
        if (!isOtherBehind || isCut || !Game.IsLoaded) return;
        Note("other's save lands after a fetch");
        LetOtherArrive();
    }

    /// <summary>Begins before the game has loaded, as its first upload starts at once.</summary>
    void Watch()
    {
        if (!isOtherBehind || !Game.IsRunning || Scenes.Find<MonoContext>()?.container?.CanResolve<ICloudSaveService>() != true) return;
        Cloud.Retriever?.FullRetriever.Complete -= OnCopyFetched;
        Cloud.Retriever?.FullRetriever.Complete += OnCopyFetched;
    }

    /// <summary>The pieces are counted from the first Drops. Given later, these would miss the start's upload and wait for the gap.</summary>
    void RefillBlankRecord()
    {
        if (!Game.IsRunning || !Game.IsLoaded || Earned >= 0) return;
        Note("record begins anew");
        Game.Gain(Drops, AtFirst);
    }

    void PlayASession(string profile)
    {
        Begin(profile, () =>
        {
            if (random.Next(5) == 0) MakeTrouble();
            if (random.Next(3) == 0) return;
            // A swap changes each file seven times.
            var (changes, fails) = ((int)(random.NextDouble() * 7 * Directory.GetFiles(SaveFolder, "*.json").Length), random.Next(2) == 0);
            JsonFolderHelper.Storage = new WatchedDisk(_ =>
            {
                if (changes-- != 0) return;
                Note(fails ? "swap fails" : "swap is cut", $" in {CloudFileWriter.RecordedStatus}");
                if (fails) throw new IOException("no room");
                isCut = true;
                Game.CutPower();
            });
        });
        CheckUnlessCut();
        if (!Game.IsRunning) return;
        for (var steps = random.Next(2, 8); steps > 0 && Game.IsRunning; steps--)
        {
            AnswerPanels(mayLeave: true);
            if (!Game.IsRunning) break;
            var dice = random.Next(10);
            if (dice < 4) Achieve();
            else if (dice < 8 && !Utils.CloudSaves.Enabled) AskToSignIn();
            else if (dice < 7) AskForUpload();
            else if (dice < 9) Calm();
            else MakeTrouble();
            Game.Frames(random.Next(16));
        }
        if (Game.IsRunning && random.Next(2) == 0)
        {
            Note("kill");
            Game.Kill();
        }
        else if (Game.IsRunning) held[profile] = Pieces;
    }

    void Begin(string profile, Action? prepare = null)
    {
        diary.Add($"\nstart {profile}");
        StartOn(profile, prepare);
    }

    /// <summary>The program runs on after the power was cut, but nothing that it does from then on has happened.</summary>
    void CheckUnlessCut()
    {
        if (isCut) Game.Kill();
        else Check();
        isCut = false;
    }

    /// <summary>Runs after each load.</summary>
    void Check()
    {
        diary.Add($"has {Pieces}");
        Assert.Equal($"{Pieces}", QvPlayerPrefs.GetString(Mirror, "0"));
        Assert.Equal(0, held[Game.Profile] & ~Pieces & ~givenUp);
        if ((held[Other] & ~held[Game.Profile] & Pieces) != 0) Note("save came over");
        Save();
        held[Game.Profile] = Pieces;
    }

    void Achieve()
    {
        Note("play", $" {nextPiece}");
        Game.Gain(Drops, nextPiece);
        nextPiece *= 2;
        QvPlayerPrefs.SetString(Mirror, $"{Pieces}");
        // Progress that is not saved may go with a kill, as it would without a cloud.
        if (random.Next(3) == 0) return;
        Save();
        held[Game.Profile] = Pieces;
    }

    void AskToSignIn()
    {
        Note("sign-in");
        PanelManager.Instance!.ShowPanel<CloudConnectGamePanel>(clearActive: false);
        PanelManager.Instance.GetPanel<CloudConnectGamePanel>()!.InChildren<PushButton>().Single(key => key.Object.Name == "Key").onClickActions.Invoke();
        Game.Frames();
        if (Game.Showing<SignInSheet>() is not { } sheet) return;
        sheet.InChildren<Engine.Controls.TextField>()[0].Text = "Ada";
        sheet.SignIn();
    }

    /// <summary>Clicks without waiting for the panel to come to rest, which would be most of the run.</summary>
    void Push(string key) => Game.WaitFor(key).Get<PushButton>()!.onClickActions.Invoke();

    void AskForUpload()
    {
        Note("upload");
        if (random.Next(2) == 0) Cloud.AttemptForceSave();
        else Game.Sleep(TimeSpan.FromMinutes(1));
    }

    void MakeTrouble()
    {
        Calm();
        Backend.TroubleAt = new[] { "/UserPref", "/UserPref/Save", "/UserPref/Save", "/UserPref/Delete", "/UserPref/ForKeys", "/User/ConnectGoogle" }[random.Next(6)];
        var kind = new[] { "offline", "garbled", "garbled", "failing", "failing", "late", "office" }[random.Next(7)];
        Note(kind, $" at {Backend.TroubleAt}");
        Backend.Offline = kind == "offline";
        Backend.Garbled = kind == "garbled";
        Backend.Delay = kind == "late" ? 0.3 : 0;
        if (kind == "failing") Backend.FailWith = new[] { 401, 403, 404, 500 }[random.Next(4)];
        if (kind == "office") HarbourOffice.Current.Trouble = random.Next(2) == 0 ? HarbourOffice.Troubles.Failing : HarbourOffice.Troubles.NoAccessCode;
    }

    static void Calm()
    {
        Backend.Offline = false;
        Backend.Garbled = false;
        Backend.Delay = 0;
        Backend.FailWith = null;
        HarbourOffice.Current.Trouble = default;
    }

    void AnswerPanels(bool mayLeave)
    {
        // The word of a damaged record lies over all panels.
        if (TroublePrompt.Instance is { Shown: not null } prompt) Game.Click(Okay, prompt.Object);
        for (var tries = 0; Game.IsRunning && Game.TopPanel is { } top; tries++)
        {
            Assert.True(tries < 50, $"{top.Name} doesn't go");
            if (top is CloudSaveSelectionPanel) ChooseByChance(mayLeave);
            else Dismiss(top);
            if (Game.IsRunning) Game.Frames(1, 0.3);
        }
    }

    void Dismiss(IPanel panel)
    {
        if (Game.Sees("UI/CloudSavesMultipleDevicePanel/Title")) Note("two windows are told");
        panel.Close();
    }

    void ChooseByChance(bool mayLeave)
    {
        if (mayLeave && random.Next(5) == 0)
        {
            Note("signs out");
            Push("SaveSelection/SignOut");
            Game.WaitUntil(() => Game.TopPanel is not CloudSaveSelectionPanel);
            return;
        }
        // The player gives up the save that the panel shows.
        var shown = (long)(double.Parse(Game.WaitFor("SaveSelection/Remote/Drops/Amount").Get<Engine.Controls.Label>()!.Text) - AtFirst);
        // A record that began anew lacks even the first Drops.
        shown = Math.Max(0, shown);
        var isLocal = random.Next(2) == 0;
        Note(isLocal ? "keeps local" : "keeps cloud", $" ({Pieces} or {shown})");
        givenUp |= isLocal ? shown & ~Pieces : Pieces & ~shown;
        Push(isLocal ? Local : Remote);
        Push("SaveVerify/Key");
        Game.Frames(random.Next(10));
        if (isLocal) return;
        if (mayLeave && random.Next(3) > 0)
        {
            // The load is then left to a start that may go wrong.
            Game.Close();
            return;
        }
        Reload();
        CheckUnlessCut();
    }

    /// <summary>Without trouble the two must come to one save, with every piece that nobody gave up.</summary>
    void MakePeace()
    {
        var all = entrusted;
        for (var visits = 0; visits < 2 || held[One] != held[Two]; visits++)
        {
            Assert.True(visits < 6, "the two never agree");
            all |= held[One] | held[Two];
            Begin(Other);
            Check();
            for (var tries = 0; !Utils.CloudSaves.Enabled || CloudSyncState.HasUnsentProgress; tries++)
            {
                Assert.True(tries < 5, "it is never backed up");
                Game.Frames(14);
                AnswerPanels(mayLeave: false);
                if (Utils.CloudSaves.GetState() < CloudState.Connected && !CloudSyncState.IsLinkLost) AskToSignIn();
            }
        }
        Assert.Equal(0, all & ~givenUp & ~Pieces);
    }
}
