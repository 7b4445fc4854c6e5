/*
 * Checks which notifications reach a player who is away, which are still waiting, and what becomes
 * of them over restarts and broken saves. Some tests drive a notification service directly after
 * Launch, which leaves Initialize to the caller; the others play the game and let it schedule by
 * itself. Either way the results are read from the notification centre, as texts already shown or
 * as pending entries by id. Time moves only as the tests play, minimise or set the date, so fire
 * times can be compared closely.
 */
using System.Text.Json;
using Engine.Core;
using Platform;
using static Nerith.LocalNotificationTypes;

namespace Tests.Account;

public class NotificationTests : Hud.HudTest
{
    static NotificationCentre Centre => NotificationCentre.Current;
    static string[] Shown => [.. Centre.Shown.Select(notification => notification.Text)];

    static string TextOf(string description) => QvTranslation.Get($"Notifications/Description/{description}");

    /// <summary>
    /// The service comes back without being initialised, so that a test can schedule requests or
    /// break the centre first.
    /// </summary>
    AndroidNotificationService Launch()
    {
        Game.Launch();
        Game.Frames(3);
        return new();
    }

    [Fact]
    public void Only_a_player_who_is_away_is_told()
    {
        var service = Launch();
        service.Initialize();
        // Falls due while the game still has the focus, and so must not be shown.
        service.Schedule(Timer_Trunk, 2, "TimedTrunk");
        Game.Play(3);
        Assert.Empty(Shown);

        service.Schedule(Trade_Available, 2, "TradeAvailable");
        Game.Devices.Focus(false);
        Game.Play(3);
        Assert.Equal([TextOf("TradeAvailable")], Shown);

        service.Schedule(Goal_Complete_One, 60, "GoalComplete");
        service.Schedule(Goal_Complete_Two, 90, "GoalComplete");
        service.Schedule(Timer_Trunk, 60, "TimedTrunk");
        // A delay of 0 withdraws the request made just before it, which is why no trunk is among
        // the texts below.
        service.Schedule(Timer_Trunk, 0, "TimedTrunk");
        Game.Minimise(TimeSpan.FromDays(15));
        Assert.Equal([TextOf("TradeAvailable"), TextOf("GoalComplete"), TextOf("StalePlayer")], Shown);
        var (id, weekly) = Assert.Single(Centre.Pending);
        // The reminder comes weekly, on days 7, 14 and 21. After 15 days away the next one is that
        // of day 21.
        Assert.Equal(((int)Stale_Player, Driver.FirstDay.AddDays(21).Date), (id, weekly.FireTime.Date));
    }

    [Fact]
    public void A_save_from_elsewhere_brings_no_flood_of_them()
    {
        var service = Launch();
        // Marks this version as one that has cleared its notifications. Without the mark
        // Initialize would clear them, and the flood would never be put to the test.
        QvPlayerPrefs.SetBool(App.Version + "_ClearedAllNotifications", true);
        // Five thousand requests that all fall due in a second. Half of them repeat each
        // millisecond, and the others have an interval so long that adding it to a date would
        // overflow.
        Preferences.SetText("PendingNotifications", JsonSerializer.Serialize(Enumerable.Range(0, 5000).ToDictionary(id => id + 100,
            id => new Notification("Win", $"{id}", Clock.UtcNow.AddSeconds(1)) { RepeatInterval = id % 2 == 0 ? TimeSpan.FromMilliseconds(1) : TimeSpan.MaxValue })));
        service.Initialize();
        Game.Devices.Focus(false);
        Game.Play(5);
        Assert.InRange(Shown.Length, 1, 20);
        Assert.Equal([(int)Stale_Player], Centre.Pending.Keys);
    }

    [Fact]
    public void Requests_wait_for_the_centre_and_only_a_new_version_clears_it()
    {
        var service = Launch();
        // The next request has the same type and replaces this one, so the trunk's text and its
        // 7200 seconds, or two hours, are what must arrive.
        service.Schedule(Timer_Trunk, 60, "GoalComplete");
        service.Schedule(Timer_Trunk, 7200, "TimedTrunk");
        service.Schedule(Trade_Available, 60, "TradeAvailable");
        // While the centre is broken nothing gets through, but the requests are kept, and the
        // second Initialize delivers them.
        Centre.IsBroken = true;
        service.Initialize();
        Assert.Empty(Centre.Pending);
        Centre.IsBroken = false;
        service.Initialize();
        var later = new Notification("A note from the Make Do", TextOf("TimedTrunk"), Clock.UtcNow.AddHours(2)) { SmallIcon = "icon_small", LargeIcon = "icon_large", ShowTimestamp = true };
        Assert.Equal(later, Centre.Pending[1]);

        Game.Close();
        Game.Date += TimeSpan.FromHours(1);
        Launch().Initialize();
        // The hour away is longer than the swap's 60 seconds but shorter than the trunk's two
        // hours, so the trunk is still waiting beside the weekly reminder, which now counts from
        // this start.
        Assert.Equal([1, 2], Centre.Pending.Keys.Order());
        Assert.Equal(Clock.UtcNow.AddDays(7), Centre.Pending[2].FireTime);

        // Without the mark the service takes this for a new version and clears what was waiting;
        // only the reminder is set again.
        QvPlayerPrefs.DeleteKey(App.Version + "_ClearedAllNotifications");
        new AndroidNotificationService().Initialize();
        Assert.Equal([2], Centre.Pending.Keys);

        // Goals count from 0, and the flag picks the outing's types. An index of 3 or -1 lies
        // outside and gives None.
        Assert.Equal([Goal_Complete_One, EventGoal_Complete_Three, None, None],
            new[] { (0, false), (2, true), (3, false), (-1, true) }.Select(goal => service.GetNotificationTypeForGoal(goal.Item1, goal.Item2)));
        Assert.Equal(2, LoggedErrors.Take().Length);
    }

    [Fact]
    public void The_game_tells_of_a_job_that_got_done_and_misses_a_player_after_a_week()
    {
        Game.StartAt();
        Assert.NotEqual("", QvPlayerPrefs.GetString("DEVICE_REGISTRATION_ID"));
        Open(Rooms[0]);
        Entrust(Rooms[0]);
        // Stops at a job that is not done yet but gets done by the entrusted room while the player
        // is away.
        ClaimJobsUntil(() => Jobs[0].staticDataId == "mg_goal_1a2");
        Assert.False(Jobs[0].canClaim);

        Game.Minimise(TimeSpan.FromDays(7));
        Assert.Equal([TextOf("GoalComplete"), TextOf("StalePlayer")], Shown);
        Assert.True(Jobs[0].canClaim);
    }

    [Fact]
    public void After_the_last_chapter_only_the_goose_is_told_and_once()
    {
        Game.StartAt("mg_stageXX");
        Game.Gain("shrd_currency_hard", 1000);
        Game.Gain("mg_currency_soft", 1000);
        var content = (IStandardContent)Game.Content;
        // One second more than the cooldown, so that a swap is due on return. Declining it starts
        // the wait for the next, which is what gets announced.
        Game.Minimise(TimeSpan.FromMilliseconds(content.tradeCooldownDuration + 1000));
        Game.WaitUntil(() => content.activeTrade is not null, what: "a swap");
        content.activeTrade!.DeclineTrade();
        Game.Play(1);
        Game.Devices.Minimise(true);
        Game.Frames();
        // The trunk is left out of the comparison, and no job may appear among the rest.
        Assert.Equal([(int)Stale_Player, (int)Trade_Available], Centre.Pending.Keys.Where(id => id != (int)Timer_Trunk).Order());
    }

    [Fact]
    public void A_job_that_was_announced_to_a_closed_game_is_forgotten_at_the_next_start()
    {
        Game.StartAt();
        Open(Rooms[0]);
        Entrust(Rooms[0]);
        ClaimJobsUntil(() => Jobs[0].staticDataId == "mg_goal_1a2");
        // Another window in front is enough.
        Game.Devices.Focus(false);
        Game.Frames();
        Assert.Contains((int)Goal_Complete_One, Centre.Pending.Keys);
        // Coming back withdraws the announcement, and closing the game makes it again, so the
        // restart has something to forget.
        Game.Devices.Focus(true);
        Game.Frames();
        Assert.DoesNotContain((int)Goal_Complete_One, Centre.Pending.Keys);
        Game.Devices.Close();
        Game.Frames();
        Assert.Contains((int)Goal_Complete_One, Centre.Pending.Keys);
        Game.Restart();
        Assert.DoesNotContain((int)Goal_Complete_One, Centre.Pending.Keys);
    }
}
