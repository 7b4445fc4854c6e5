using Engine;
using Engine.Core;
using Vantor.Implementation;

namespace Tests.Startup;

/// <summary>What the player is told when something is wrong with the save.</summary>
public sealed class TroubleTests : IDisposable
{
    const string Drops = "shrd_currency_hard";

    sealed class Program : Driver
    {
        protected override HostOptions Options => MakeDo.GameProgram.Options(ContentFolder, DataFolder, SharedFolder);
        public override bool IsLoaded => Scenes.Find<NerithStartup>() is { IsPlaying: true };
    }

    readonly Program game = new();
    readonly double drops;

    public TroubleTests()
    {
        game.Launch();
        game.Play(2.5);
        game.Click("UI/PrivacyPolicyPanel/Agree");
        game.WaitForLoad();
        drops = Gain();
        Saves = ((IFileSerializer)Get<ISerializer>()).folder;
    }

    public void Dispose() => game.Dispose();

    static T Get<T>() where T : class => Scenes.Find<MonoContext>()!.container.Resolve<T>();

    static double Gain(double amount = 7)
    {
        Get<ICurrencyService>().AddCurrencyAmount(Drops, amount, null);
        return Get<ICurrencyService>().GetCurrencyAmount(Drops);
    }

    string Saves { get; }
    string Content => Path.Combine(Saves, "mg_content_mg_content.json");
    string Files => string.Concat(Directory.GetFiles(Saves).Order().Select(file => $"{file} {File.GetLastWriteTimeUtc(file).Ticks}\n"));

    void WaitForPrompt(TroubleKind kind, string path)
    {
        game.WaitUntil(() => TroublePrompt.Instance?.Shown is not null, 30);
        game.Play(0.5);
        game.Picture($"trouble-{kind}");
        Assert.Equal(kind, TroublePrompt.Instance!.Shown!.Kind);
        Assert.Contains(path, game.Texts);
    }

    [Fact]
    public void A_save_that_can_not_be_read_waits_untouched_for_another_try()
    {
        LoggedErrors.Expect("can't be read");
        game.Close();
        var files = Files;
        using (File.Open(Content, FileMode.Open, FileAccess.Read, FileShare.None))
        {
            game.Launch();
            WaitForPrompt(TroubleKind.SaveUnreadable, Content);
            game.Click("UI/GenericButtonText/TryAgain");
            game.Play(70);
            WaitForPrompt(TroubleKind.SaveUnreadable, Content);
            Assert.Equal(files, Files);
        }
        game.Click("UI/GenericButtonText/TryAgain");
        game.WaitForLoad();
        Assert.Equal(drops, Gain(0));
    }

    [Fact]
    public void A_load_that_can_not_finish_names_the_log_and_writes_nothing()
    {
        LoggedErrors.Expect("nowhere");
        game.Close();
        File.WriteAllText(Content, """{"_hasStarted":true,"_currentStageId":"nowhere"}""");
        foreach (var journal in Directory.GetFiles(Saves, "journal.*")) File.Delete(journal);
        var records = Directory.GetFiles(Saves, "*.json").ToDictionary(file => file, File.ReadAllText);
        game.Launch();
        WaitForPrompt(TroubleKind.LoadFailed, Path.Combine(game.DataFolder, Log.FileName));
        game.Play(6);
        game.Click("UI/Trouble/Quit");
        Assert.False(game.IsRunning);
        Assert.Equal(records, Directory.GetFiles(Saves, "*.json").ToDictionary(file => file, File.ReadAllText));
    }

    [Fact]
    public void Saving_that_fails_is_told_and_goes_on_by_itself()
    {
        LoggedErrors.Expect("journal.");
        Assert.True(Get<SerializationService>().SaveAndWait());
        Directory.Move(Saves, Saves + " away");
        var owned = Gain();
        WaitForPrompt(TroubleKind.SavingFails, Saves);
        game.Click("UI/GenericButtonText/Okay");
        game.Play(20);
        Assert.Null(TroublePrompt.Instance!.Shown);
        Directory.Move(Saves + " away", Saves);
        game.Play(6);
        game.Restart(kill: true);
        Assert.Equal(owned, Gain(0));
    }
}
