using Platform;

namespace Tests.Events;

/// <summary>A player in chapter 6 on the Monday before the first outing, which begins on Friday at six.</summary>
public abstract class OutingTest : PlayTest
{
    protected const string Drops = "shrd_currency_hard", Nuts = "mg_currency_soft", Glints = "mg_currency_game";
    protected const string Regatta = "ev-LR", Jam = "ev-JS";
    protected const string EnterKey = "UI/EventKey/Enter", HomeKey = "UI/EventKey/Home", ClaimKey = "UI/EventKey/Claim";

    protected static readonly DateTime FirstStart = new(2027, 3, 5, 18, 0, 0, DateTimeKind.Utc);
    protected static readonly TimeSpan Length = TimeSpan.FromHours(72);

    protected IEventSchedulerQvNetService Schedule => Game.Get<IEventSchedulerQvNetService>();
    protected IEventSettings Run => Schedule.ScheduledEventSettings!;
    protected static LocalBackend Backend => LocalBackend.Current;

    /// <summary>The prefix of the outing that is scheduled.</summary>
    protected string Prefix => Run.instanceId[..Regatta.Length];

    /// <summary>The two outings take turns, and Jam Season is first.</summary>
    protected static DateTime StartOf(string outing) => FirstStart.AddDays(outing == Jam ? 0 : 7);

    /// <summary>Starts the game with outings unlocked, which is quicker than going through five chapters.</summary>
    protected void StartOn(DateTime date, string stage = "mg_stage001")
    {
        Game.Date = date;
        Game.StartAt(stage);
        Schedule.SetUnlockEventsFlag(true);
        Game.Frames(5);
    }

    protected void StartIn(string outing = Regatta)
    {
        StartOn(StartOf(outing).AddHours(1));
        Enter();
    }

    /// <summary>Closes the game and opens it at that time.</summary>
    protected void ComeBackOn(DateTime date, bool kill = false)
    {
        Game.Restart(date - Game.Date, kill);
        Game.ClearScreen();
    }

    protected void Enter()
    {
        Game.Click(EnterKey);
        Game.Click("UI/EventStartPanel/Go");
        Game.WaitForLoad();
        Game.ClearScreen();
        Assert.True(EventManager.IsInEvent);
    }

    protected void GoHome()
    {
        Game.Click(HomeKey);
        Game.Click("UI/EventReturnPanel/Home");
        Game.WaitForLoad();
        Game.ClearScreen();
        Assert.False(EventManager.IsInEvent);
    }

    protected void Claim()
    {
        Game.Click(ClaimKey);
        Game.Click("UI/EventRewardsPanel/Claim");
        Game.ClearScreen();
    }

    /// <summary>Gains the outing's currency and opens the first room with it, which posts the score.</summary>
    protected void Score(double amount)
    {
        Game.Gain($"{Prefix}_currency_game", amount);
        Game.Stage.generatorEntities.First(room => !room.IsBought()).Buy();
        Game.Play(2);
        Game.ClearScreen();
        Game.WaitUntil(() => Game.CanClick(HomeKey), 30, "the end of the celebrations");
    }
}
