/*
 * Plays the flying ad object in the running game and checks when it comes, where it passes, what a
 * catch pays and what holds it back. A test starts with StartIn, sets a single reward with Bring,
 * then either waits for the object with SecondsUntil or calls and clicks it with CatchOne. Payment
 * is read as the difference between two balances. Bring writes through Settings, which picks the
 * event's or the default data each time it is read, so in an outing it has to follow EnterOuting.
 */
using System.Numerics;
using Engine.Core;
using Platform;
using StorySequence;
using Vantor.Implementation;

namespace Tests.Ads;

public class KiteTests : AdTest
{
    const string Catch = "FloatingAdObject/Catch";

    IFloatingAdService Service => Game.Get<IFloatingAdService>();
    /// <summary>
    /// Evaluated anew at each use: a value written before an event begins goes to the default data
    /// and has no effect inside the event.
    /// </summary>
    FloatingAdData Settings => EventManager.IsInEvent ? Service.FloatingAdConfigurationData!.EventFloatingAdData : Service.FloatingAdConfigurationData!.DefaultFloatingAdData;
    static bool IsFlying => Scenes.Find<FloatingAdObject>() is not null;

    /// <summary>Features are judged at the start.</summary>
    void StartIn(string stage = "mg_stage004")
    {
        Game.StartAt(stage);
        Game.Restart();
        Game.ClearScreen();
    }

    /// <summary>
    /// A single entry leaves nothing else to be drawn. The tests pass an adChance of -1 where the
    /// catch is to be paid directly and 1 where the panel with the newsreel is to open.
    /// </summary>
    void Bring(string currency, int amount, float adChance) =>
        Settings.rewards = [new() { chanceWeight = 1, currencyType = currency, rewardAmount = amount, rewardFallbackAmount = 60, adChance = adChance, adMultiplier = 3 }];

    void CatchOne()
    {
        Service.ShowFloatingAd();
        var kite = Game.WaitFor(Catch);
        // The object exists before it can be reached, since it starts outside the screen, so
        // finding it is not enough for the click.
        Game.WaitUntil(() => Game.CanClick(kite), 30);
        Game.ClickAt(Sight.Middle(kite));
    }

    /// <summary>
    /// Measures with the real clock. The limit of 70 lies above the largest upper bound asked for
    /// here, which is 60.
    /// </summary>
    double SecondsUntil(Func<bool> done)
    {
        var since = Clock.RealNow;
        Game.WaitUntil(done, 70);
        return Clock.RealNow - since;
    }

    [Fact]
    public void It_comes_by_itself_passes_four_rooms_and_returns_when_it_was_missed()
    {
        StartIn();
        // The second profile is timed from the end of the first flight, which nobody caught, so
        // its range of 29 to 45.2 also proves that a missed object comes again.
        foreach (var (profile, soonest, latest) in new[] { ("DefaultMovementProfile", 12, 25), ("LerpMovementProfile", 29, 45.2) })
        {
            Settings.movementProfileKey = profile;
            Assert.InRange(SecondsUntil(() => IsFlying), soonest, latest);
            // At the moment it is first found it must still be out of sight, so that it does not
            // pop up in the middle of the picture.
            Assert.False(Sight.IsOnScreen(Sight.Middle(Game.WaitFor(Catch))));

            var (sail, rooms) = (Scenes.Find<FloatingVideoAdOrbDirectionalMotion>()!, Scenes.FindAll<FloatingAdPathLocator>());
            HashSet<FloatingAdPathLocator> passed = [];
            Assert.InRange(SecondsUntil(() =>
            {
                // The condition also collects: at each check it adds the rooms whose path position
                // lies within 0.6 of the object, with depth left out. The set counts a room once
                // however many checks find it near.
                passed.UnionWith(rooms.Where(room => (room.GetPathPosition(false) - sail.VfxObjectPosition).AsVector2().Length() < 0.6));
                return !IsFlying;
            }), 10, 45);
            Assert.Equal(4, passed.Count);
        }
        Assert.Contains("sfx_kite", Game.Heard);
    }

    [Fact]
    public void A_catch_pays_once_what_the_rooms_earn_in_its_time()
    {
        StartIn();
        Bring("game", 900, adChance: -1);
        // No room is open yet, so there are no earnings to reckon with and the fallback of 60 is
        // paid.
        Assert.Equal(60, Gain());
        Assert.InRange(SecondsUntil(() => IsFlying), 42, 60);

        Open(Rooms[0]);
        // The reward of 900 counts as seconds of earnings: 900 seconds are 900,000 milliseconds,
        // times the room's payout for one of them.
        var quarterHour = Rooms[0].Entity.payoutAmountPerMillisecond * 900_000;
        Assert.Equal(1, Gain() / quarterHour, 0.01);
        Entrust(Rooms[0]);
        Game.ClearScreen();
        // Gain runs before the rate is read, so the payment is compared with the rate of the room
        // as entrusted.
        Assert.Equal(1, Gain() / (Rooms[0].Entity.payoutAmountPerMillisecond * 900_000), 0.02);
        Assert.Contains("sfx_kite_caught", Game.Heard);

        double Gain()
        {
            Pan.GlideToHeight(Rooms[2].Transform.Position.Y, 0);
            CatchOne();
            // Read after the catch but before any time is played, so the payment must arrive
            // during the seconds that follow to be counted.
            var before = Game.Balance(Glints);
            Game.Picture("kite");
            // A second click on what was already caught. If it paid again, the gain would be twice
            // what the callers expect.
            Game.ClickAt(Sight.Middle(Game.WaitFor(Catch)));
            Game.Play(1.2);
            Game.Picture("kite-paid");
            Game.Play(1.7);
            Assert.Null(Game.Showing<FloatingAdObject>());
            return Game.Balance(Glints) - before;
        }
    }

    [Fact]
    public void Only_a_newsreel_that_was_watched_multiplies_it()
    {
        StartIn();
        // The currency is written with a leading space and a capital, and must still be paid in
        // Nuts.
        Bring(" Soft", 5, adChance: 1);
        Pan.GlideToHeight(Rooms[2].Transform.Position.Y, 0);
        (Ending? ending, bool escapes, int paid)[] cases =
            [(null, false, 5), (null, true, 5), (Ending.Watched, false, 15), (Ending.Watched, true, 15), (Ending.Skipped, false, 5), (Ending.Failed, false, 5)];
        foreach (var (ending, escapes, paid) in cases)
        {
            var before = Game.Balance(Nuts);
            CatchOne();
            var panel = Await<FloatingAdPanel>();
            Game.Picture("kite-caught");
            // A null ending means that no newsreel is asked for. With the multiplier of 3, only a
            // watched one turns 5 into 15, and the panel must show that sum before it is closed.
            if (ending is not null) Newsreel(ending.Value, () => Game.Click("×3 with a newsreel"));
            Assert.Contains($"{paid}", Words(Game.WaitFor("KiteCaught/Reward").Transform));
            if (escapes) Game.Escape();
            else Game.Click("UI/FloatingAdPanel/Collect", panel.Object);
            Game.Play(3);
            // The case stands on both sides of the comparison so that a failure shows which one it
            // was.
            Assert.Equal((ending, escapes, before + paid), (ending, escapes, Game.Balance(Nuts)));
        }

        // With no ad to be had, even an adChance of 1 opens no panel, and the plain 5 is paid
        // within a second.
        AdNetwork.Current.Trouble = AdNetwork.Troubles.NoneAvailable;
        var had = Game.Balance(Nuts);
        CatchOne();
        Game.Play(1);
        Assert.Equal((had + 5, null), (Game.Balance(Nuts), Game.TopPanel));
    }

    [Theory, InlineData(false, 5), InlineData(true, 15)]
    public void A_catch_is_paid_as_shown_to_who_closes_the_window_over_it(bool watches, int paid)
    {
        StartIn();
        Bring(" Soft", 5, adChance: 1);
        Pan.GlideToHeight(Rooms[2].Transform.Position.Y, 0);
        var before = Game.Balance(Nuts);
        CatchOne();
        Await<FloatingAdPanel>();
        if (watches) Newsreel(Ending.Watched, () => Game.Click("×3 with a newsreel"));
        // The game restarts with the panel still open and nothing collected. The sum on show, 5 or
        // 3 × 5 = 15, must be in the balance afterwards.
        Game.Restart();
        Assert.Equal(before + paid, Game.Balance(Nuts));
    }

    [Fact]
    public void It_keeps_out_of_stories_and_a_catch_outlasts_the_end_of_the_chapter()
    {
        StartIn();
        Service.ShowFloatingAd();
        Game.Get<IStorySequenceService>().QueueSequence(Assets.Load<StorySequenceScript>("stories/chapter-4/EP004_EXP_Goose")!);
        Await<Nerith.StorySequencePanel>();
        // Without a story the object comes within about 25 seconds, so 50 without it shows that
        // the story holds it back, along with the one called just before.
        Assert.False(Game.TryWait(() => IsFlying, 50));
        Game.ClearScreen();
        Assert.InRange(SecondsUntil(() => IsFlying), 13, 25);

        Bring("hard", 1, adChance: -1);
        var before = Game.Balance(Drops);
        CatchOne();
        // The chapter ends straight after the click, before the payment has had time to arrive. It
        // must still be paid, and the object must be gone.
        Game.Content.BeginAscension();
        Game.Play(3);
        Assert.Equal((before + 1, null), (Game.Balance(Drops), Scenes.Find<FloatingAdObject>()));
    }

    [Fact]
    public void It_returns_after_a_presentation_also_when_the_computers_clock_was_once_ahead()
    {
        StartIn();
        // Going back thirty days leaves the times saved before the restart in the future. A wait
        // reckoned from them would last a month instead of seconds.
        Game.Restart(away: -TimeSpan.FromDays(30));
        Game.ClearScreen();
        // The presentation is announced as begun and then as over. The order matters, since the
        // wait that follows is for a game in which none is playing.
        foreach (var playing in new[] { true, false })
        {
            var action = Game.Get<IActionService>().Get<UpgradeableCurrencyVFXUpdatedAction>();
            action.Initialise(playing);
            Game.Get<IActionService>().Dispatch(action);
        }
        Assert.InRange(SecondsUntil(() => IsFlying), 13, 26);
    }

    [Fact]
    public void In_an_outing_it_brings_the_outings_money()
    {
        StartIn("mg_stage006");
        EnterOuting();
        // Set only after the outing has begun, so that it reaches the event's data. The same word
        // "soft" then pays the outing's currency and not the ship's.
        Bring("soft", 5, adChance: -1);
        var before = Game.Balance("ev-LR_currency_soft");
        CatchOne();
        Game.Play(1.3);
        Game.Picture("kite-outing");
        Assert.Equal(before + 5, Game.Balance("ev-LR_currency_soft"));
    }
}
