using Engine.Core;
using Platform;
using Tests.Hud;

namespace Tests.Ads;

/// <summary>The running game, and the ways in which its newsreels end.</summary>
public abstract class AdTest : HudTest
{
    public enum Ending { Watched, RewardedLate, Skipped, Failed }

    /// <summary>The "action" events about newsreels that have reached the backend, each as its name and source.</summary>
    protected static string[] Reports =>
    [
        .. from data in Reported.Tables("action")
           where $"{data["name"]}".StartsWith("Video Ad")
           select $"{data["name"]}: {data["source"]}",
    ];

    /// <summary>One is on when a test begins, and lasts nine hours more.</summary>
    protected void EnterOuting()
    {
        var outings = Game.Get<IEventSchedulerQvNetService>();
        Game.WaitUntil(() => outings.GetScheduledEventState() == ScheduledEventState.Active);
        outings.EnterScheduledEventContent();
        Game.WaitUntil(() => Game.IsLoaded && EventManager.IsInEvent, 60);
        Game.ClearScreen();
    }

    /// <summary>Time must stand while the newsreel runs, and go on afterwards.</summary>
    protected void Newsreel(Ending ending, Action ask)
    {
        AdNetwork.Current.Trouble = ending switch
        {
            Ending.RewardedLate => AdNetwork.Troubles.LateReward,
            Ending.Failed => AdNetwork.Troubles.Failing,
            _ => AdNetwork.Troubles.None,
        };
        ask();
        if (ending != Ending.Failed)
        {
            Game.WaitFor<Newsreel>();
            Game.Play(1);
            Assert.Equal(0, Clock.Scale);
        }
        if (ending == Ending.Skipped) Game.Click("UI/Newsreel/Skip");
        Game.WaitUntil(() => QvAdManager.RewardedAdAvailable, 12);
        Assert.Null(Game.Showing<Newsreel>());
        Assert.Equal(1, Clock.Scale);
        Game.Play(0.5);
    }
}
