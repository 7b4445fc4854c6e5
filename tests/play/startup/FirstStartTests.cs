using Engine;
using Engine.Core;

namespace Tests.Startup;

public class FirstStartTests
{
    sealed class Program : Driver
    {
        protected override HostOptions Options => MakeDo.GameProgram.Options(ContentFolder, DataFolder, SharedFolder);
        public override bool IsLoaded => Scenes.Find<NerithStartup>() is { IsPlaying: true };
    }

    [Fact]
    public void A_first_start_leads_past_splash_and_consent_into_a_world_whose_clock_runs()
    {
        using var game = new Program();
        game.Launch();
        game.Play(1.5);
        game.Picture("splash");
        game.Play(1);
        game.Picture("consent");
        game.Click("UI/PrivacyPolicyPanel/Agree");
        game.WaitUntil(() => LoadingScreenManager.Instance!.Progress > 0.1);
        game.Picture("loading");
        game.WaitForLoad();
        var clock = Scenes.Find<MonoContext>()!.container.Resolve<ITimerService>();
        var before = clock.gameTimestamp;
        game.Play(1);
        Assert.InRange(clock.gameTimestamp - before, 900, 1100);
        Assert.False(LoadingScreenManager.Instance!.IsShown);
        game.Restart();
    }
}
