/*
 * Lives through a row of weekly outings, with one habit for each week, and checks every balance
 * against what that habit should earn. Live sets up an automated galley, then for each week waits
 * for the outing, leaves it to Spend, and returns later to compare the balances. Spend plays the
 * week and returns the rewards that are due. For a killed player, KillWhile cuts the power at a
 * moment taken from entering or claiming by the number of the week, then brings the player back.
 */
using Nerith.Vantor.Implementation;
using Vantor.Implementation;

namespace Tests.Events;

/// <summary>Each week's outing appears, ends and pays once, and the ship earns meanwhile, for players of all habits.</summary>
public class EightWeeksTests : OutingTest
{
    public enum Habit { Wins, ComesLast, NeverEnters, IsOfflineAtTheEnd, IsInsideAtTheEnd, IsKilled }

    /// <summary>This score is enough for three pennants and no more; no rival ends so low.</summary>
    const double Modest = 1e11;
    const int Corks = 100, NutsForThem = 25;

    /// <summary>
    /// The habits come in the order of the enum, so IsKilled falls in week 5 and this run tries
    /// only the steps at index 5. The run of eight equal weeks tries them all.
    /// </summary>
    [Fact, Trait("Length", "Long")]
    public void A_player_who_does_something_else_each_week() => Live([.. Enum.GetValues<Habit>()]);

    [Theory(Explicit = true)]
    [InlineData(Habit.Wins)]
    [InlineData(Habit.ComesLast)]
    [InlineData(Habit.NeverEnters)]
    [InlineData(Habit.IsOfflineAtTheEnd)]
    [InlineData(Habit.IsInsideAtTheEnd)]
    [InlineData(Habit.IsKilled)]
    public void A_player_who_does_the_same_for_eight_weeks(Habit habit) => Live([.. Enumerable.Repeat(habit, 8)]);

    void Live(Habit[] weeks)
    {
        Game.Date = FirstStart.AddDays(-1);
        Game.StartAt("mg_stage006");
        var galley = Game.Stage.generatorEntities[0];
        Game.Gain("mg_worker_01", 1);
        Game.Gain(Glints, 1000);
        galley.Buy();
        galley.Automate();
        Game.ClearScreen();
        Game.Play(1);
        // These starting values are never renewed, so the 60 seconds that the earning checks take
        // off are an allowance for the whole run, not for each week.
        var (glints, since, perSecond) = (Game.Balance(Glints), Game.Date, galley.payoutAmountPerMillisecond * 1000);

        foreach (var (week, habit) in weeks.Index())
        {
            // Even weeks are Jam Season and odd ones the regatta, each with its own prize card.
            var (start, prize) = (FirstStart.AddDays(7 * week), week % 2 == 0 ? "shrd_prize_02" : "shrd_prize_01");
            // Prize cards help aboard too, so the rate is only known to be at least the first one.
            Assert.True(Game.Balance(Glints) - glints >= perSecond * ((Game.Date - since).TotalSeconds - 60), $"The ship has not earned up to week {week}.");
            Game.WaitFor(week % 2 == 0 ? "Jam Season" : "The Lantern Regatta", 20);
            Assert.Equal(start, Schedule.ScheduledEventStartTime);

            var before = (Game.Balance(Drops), Game.Balance(Nuts), Game.Balance(prize));
            ComeBackOn(start.AddHours(2));
            Game.WaitFor(EnterKey);
            var (drops, nuts, cards) = Spend(habit, week, start + Length);

            // By this second return everything has been claimed. The balances must match exactly,
            // so a prize paid twice fails just as a lost one does.
            ComeBackOn(start.AddDays(5));
            Game.Play(2);
            Assert.False(Game.Sees(ClaimKey));
            Assert.Equal((before.Item1 + drops, before.Item2 + nuts, before.Item3 + cards), (Game.Balance(Drops), Game.Balance(Nuts), Game.Balance(prize)));
        }
        Assert.True(Game.Balance(Glints) - glints >= perSecond * ((Game.Date - since).TotalSeconds - 60));
    }

    /// <returns>The rewards that the week should have brought.</returns>
    (int Drops, int Nuts, int Cards) Spend(Habit habit, int week, DateTime end)
    {
        if (habit == Habit.NeverEnters)
        {
            // Every other time the game is open when it ends.
            if (week % 2 == 0) Game.Sleep(end - Game.Date);
            Game.Play(1);
            return default;
        }
        // The power goes during the first entry, and Enter below then goes in again. The check for
        // exactly 60 and 0 would catch a starting sum that was paid twice or not at all.
        if (habit == Habit.IsKilled) KillWhile(() => Game.Click("UI/EventStartPanel/Go"), EnterKey, entering[week]);
        Enter();
        Assert.Equal((60, 0), (Game.Balance($"{Prefix}_currency_game"), Game.Balance($"{Prefix}_currency_soft")));
        Game.Gain($"{Prefix}_currency_soft", Corks);
        Score(habit switch { Habit.Wins => 1e17, Habit.ComesLast => 1, _ => Modest });
        Assert.Equal(habit == Habit.Wins, Game.Sees("UI/MilestoneTrack/Complete"));

        switch (habit)
        {
            case Habit.IsInsideAtTheEnd:
                Game.Sleep(end - Game.Date);
                LeaveAtTheEnd();
                break;
            case Habit.IsOfflineAtTheEnd:
                // Odd weeks are spent inside the outing as the connection goes, even weeks at
                // home.
                BeOfflineAt(end, inside: week % 2 == 1);
                break;
            default:
                // Some players go home, and some only close the window.
                if (week % 2 == 0) GoHome();
                ComeBackOn(end.AddHours(3));
                break;
        }

        if (habit == Habit.IsKilled) KillWhile(() => Game.Click("UI/EventRewardsPanel/Claim"), ClaimKey, claiming[week]);
        // The cut may come before or after the prizes were booked. A killed player therefore
        // claims again only if the key returns within 2 seconds, while for the others a missing
        // key is a failure.
        if (habit != Habit.IsKilled || Game.TryWait(() => Game.CanClick(ClaimKey), 2)) Claim();
        // Whoever enters gets 25 nuts for the 100 corks, even in last place; drops and cards
        // depend on the score.
        return habit switch { Habit.Wins => (55 + 100, NutsForThem, 10 + 10), Habit.ComesLast => (0, NutsForThem, 0), _ => (15, NutsForThem, 2) };
    }

    void LeaveAtTheEnd()
    {
        Game.Click("UI/EventEndPanel/Home", seconds: 30);
        Game.WaitForLoad();
        Game.ClearScreen();
    }

    void BeOfflineAt(DateTime end, bool inside)
    {
        if (!inside) GoHome();
        Backend.Offline = true;
        // The game must notice the loss before it sleeps, or the end could pass while it still
        // believes itself connected.
        Game.WaitUntil(() => !Utils.NetworkConnection.HasQvNetConnection, 30);
        Game.Sleep(end - Game.Date);
        if (inside) LeaveAtTheEnd();
        Game.Play(15);
        Game.ClearScreen();
        Assert.False(Game.Sees(ClaimKey) || Game.Sees(EnterKey));
        Backend.Offline = false;
        Game.WaitFor(ClaimKey, 30);
    }

    /// <summary>A moment to cut the power: the step gets the way to do it, and chooses when.</summary>
    delegate void Step(Game game, Action cut);

    /// <summary>
    /// Picked by week number, so this list and the next need an entry for each week of the longest
    /// run, which is eight.
    /// </summary>
    static readonly Step[] entering =
        [At<EventStartedStateAction>, At<PreClearContentAction>, After(1), At<ContentInitializedAction>, At<StageInitializedAction>, At<VantorInitializedAction>, After(12), After(60)];

    static readonly Step[] claiming =
        [At<ClaimEventSoftCurrencyStateAction>, At<ClaimEventRewardsStateAction>, At<EventRewardsClaimedAction>, After(1), After(2), After(10), After(25), After(60)];

    static void At<T>(Game game, Action cut) where T : class, IAction => game.Get<IActionService>().Subscribe<T>(_ => cut());

    /// <summary>Cuts the power so many frames after the key has done its work.</summary>
    static Step After(int frames) => (game, cut) =>
    {
        // Counting rests at -1 until one of the two actions sets it. With frames at 2, the next
        // frame leaves 1 and the one after leaves 0, which cuts; at 0 the count stops, so the cut
        // is not repeated.
        var left = -1;
        At<EventStartedStateAction>(game, () => left = frames);
        At<EventRewardsClaimedAction>(game, () => left = frames);
        game.Framed += () =>
        {
            if (left > 0 && --left == 0) cut();
        };
    };

    /// <summary>
    /// The step has to subscribe before press runs, since its action may come during the press
    /// itself. The wait fails the test if the moment never arrives, so a step that no longer fires
    /// is noticed.
    /// </summary>
    void KillWhile(Action press, string key, Step step)
    {
        var isCut = false;
        Game.Click(key);
        step(Game, () =>
        {
            Game.CutPower();
            isCut = true;
        });
        press();
        Game.WaitUntil(() => isCut, 30);
        ComeBackOn(Game.Date.AddMinutes(1), kill: true);
    }
}
