using Engine.Controls;
using Platform;
using QvNet;
using QvNet.Models;
using Scripts.NerithVantor.UI.Panels.CloudSaves;
using Vantor.Implementation;

namespace Tests.Cloud;

/// <summary>Ada's two devices, which are two profiles on one backend. They run the <see cref="Dinghy"/> unless a test asks for the whole game.</summary>
public abstract class CloudTest : PlayTest
{
    protected const string Okay = "UI/GenericButtonText/Okay", One = "one", Two = "two";
    /// <summary>Whole JSON, which is refused only when the content reads it.</summary>
    protected const string Nonsense = """{ "_timeCreated": -5, "_amount": "plenty" }""";
    protected const string Local = "SaveSelection/Local/Keep", Remote = "SaveSelection/Remote/Keep";

    protected CloudTest(bool debug = false) => Game = new Dinghy { Profile = One, SkipsStories = true, Debug = debug };

    protected bool IsWholeGame { get => ((Dinghy)Game).IsWholeGame; set => ((Dinghy)Game).IsWholeGame = value; }
    protected string Drops => IsWholeGame ? "shrd_currency_hard" : SmallShip.Hard;
    /// <summary>Drops that a new game begins with.</summary>
    protected double AtFirst => IsWholeGame ? 50 : 5;
    protected static LocalBackend Backend => LocalBackend.Current;
    protected ICloudSaveService Cloud => Game.Get<ICloudSaveService>();
    protected IFileSerializer Store => (IFileSerializer)Game.Get<ISerializer>();
    protected bool IsOff => Cloud.Disabler!.SavesDisabledForSession;
    protected double Earned => Game.Balance(Drops) - AtFirst;
    protected string SaveFolder => Path.Combine(Game.DataFolder, "_gamesave");
    protected string BackendFile => Path.Combine(Game.SharedFolder, "backend.db");

    /// <summary>Closes the game, and starts it under a profile.</summary>
    /// <param name="prepare">Runs before the first frame.</param>
    protected void StartOn(string profile, Action? prepare = null)
    {
        Game.Close();
        Game.Profile = profile;
        Game.Launch();
        prepare?.Invoke();
        Game.WaitForLoad();
    }

    protected void OpenSettings()
    {
        Game.ClearScreen();
        Game.Click("Footer/Settings");
        Game.WaitFor<SettingsPanel>();
    }

    protected void OpenTheOffice()
    {
        if (IsWholeGame)
        {
            OpenSettings();
            Game.Click("UI/SettingsPanel/SignIn");
        }
        else PanelManager.Instance!.ShowPanel<CloudConnectGamePanel>(clearActive: true);
        Game.Click("UI/CloudConnectGamePanel/Connect");
    }

    protected void SignIn(string name = "Ada")
    {
        OpenTheOffice();
        Game.Type(Game.WaitFor<SignInSheet>().InChildren<TextField>()[0], name);
        Game.Click("UI/HarbourOffice/SignIn");
    }

    /// <summary>The first device, with its game in the cloud.</summary>
    protected void BackUpOne(double drops = 100)
    {
        StartOn(One);
        Game.Gain(Drops, drops);
        SignIn();
        Game.WaitFor("UI/SettingsPanel/Connected");
        WaitForUpload();
        Game.ClearScreen();
    }

    /// <summary>The second device, in front of the choice.</summary>
    protected void MeetOnTwo(double drops = 7)
    {
        StartOn(Two);
        Game.Gain(Drops, drops);
        Save();
        SignIn();
        Game.WaitFor<CloudSaveSelectionPanel>();
    }

    /// <summary>Goes on to the panel that says what follows.</summary>
    protected void Choose(string save)
    {
        Game.Click(save);
        Game.Click("UI/CloudSaveSelectionVerifyPanel/Yes");
        Game.WaitFor<CloudSaveSelectionConfirmationPanel>();
    }

    protected void Keep(string save)
    {
        Choose(save);
        if (save == Remote) Reload();
        else Game.Click("SaveChosen/Key");
    }

    /// <summary>Goes on from the panel that says that the cloud's save is fetched.</summary>
    protected void Reload()
    {
        if (!IsWholeGame)
        {
            StartOn(Game.Profile);
            return;
        }
        Game.Click("SaveChosen/Key");
        Game.WaitUntil(() => !Game.IsLoaded);
        Game.WaitForLoad();
    }

    protected void Save() => Assert.True(Game.Get<SerializationService>().SaveAndWait());

    protected void WaitForUpload()
    {
        Game.WaitUntil(() => !CloudSyncState.HasUnsentProgress);
        Game.Frames(6);
    }

    protected void Upload()
    {
        Game.Frames(10);
        Cloud.AttemptForceSave();
        Game.Frames(14);
    }

    protected T Ask<T>(Task<QvNetResponse<T>> call)
    {
        Game.WaitUntil(() => call.IsCompleted);
        var reply = call.GetAwaiter().GetResult();
        Assert.True(reply.IsSuccessfulStatusCode, $"status {reply.StatusCode}");
        return reply.ResponseObject!;
    }

    protected Dictionary<string, string?> Copy() => Ask(QvNetAPI.UserPrefController.GetAsync()).ToDictionary(entry => entry.Key!, entry => entry.Value);
    protected void Put(string key, string value) => Ask(QvNetAPI.UserPrefController.SaveAsync([new UserPref { Key = key, Value = value }]));

    /// <summary>The amount that the summary of the cloud's save tells.</summary>
    protected double EarnedInCloud => double.Parse(Copy()[Utils.CloudSaves.CloudSaveSelectionButtonFullKey]!.Split(',')[3]) - AtFirst;

    /// <summary>Makes the cloud's save look like one from a device that is running at the same time.</summary>
    protected void SaveFromElsewhere() => Assert.Equal(1, ChangeBackend("UPDATE saves SET installation = 'another', version = version + 1"));

    /// <returns>The number of rows that were changed.</returns>
    protected int ChangeBackend(string sql)
    {
        using var db = new Microsoft.Data.Sqlite.SqliteConnection($"Data Source={BackendFile};Pooling=False");
        db.Open();
        using var change = db.CreateCommand();
        change.CommandText = sql;
        return change.ExecuteNonQuery();
    }

    /// <summary>Call this while the game is closed.</summary>
    protected void LoseBackend() => Array.ForEach(Directory.GetFiles(Game.SharedFolder, "backend.db*"), File.Delete);

    /// <summary>Call this while the game is closed: the record of the Drops then has that text, and no second copy.</summary>
    protected void SpoilDrops(string text)
    {
        Array.ForEach(Directory.GetFiles(SaveFolder, "journal.*"), File.Delete);
        File.WriteAllText(Path.Combine(SaveFolder, Drops + ".json"), text);
    }

    protected static void Fail(string path, int? status = 500) => (Backend.TroubleAt, Backend.FailWith) = (path, status);

    protected void Picture(string name)
    {
        Game.Play(0.6);
        Game.Picture(name);
    }
}
