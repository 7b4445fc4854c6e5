/*
 * Checks what newsreels give the player: hours of doubled payout, and the takings of an absence
 * once more. The tests open a panel, then hand Newsreel an ending and the click that asks for it;
 * Newsreel returns when the next advertisement is ready and time runs again. Results are read from
 * the content's boost, a room's payout or the balance. Restart and Sleep move the clock to see the
 * boost run down.
 */
using Platform;
using static Nerith.AdButton;

namespace Tests.Ads;

public class GoodMoodTests : AdTest
{
    const string Reel = "GoodMood/Newsreel", Engage = "UI/GenerationAdWatchPanel/Engage";

    /// <summary>
    /// timeRemaining is in milliseconds and 3.6e6 of them make an hour. Rounding to one decimal
    /// absorbs the seconds that pass in play: 3 h 59 min 55 s is 3.9986, which gives 4.
    /// </summary>
    double HoursLeft => Math.Round(((IStandardContent)Game.Content).videoAdBoost!.timeRemaining / 3.6e6, 1);
    AdButton Button => Game.Showing<AdButton>()!;

    [Fact]
    public void A_newsreel_doubles_every_room_for_four_hours_and_twelve_are_the_most()
    {
        Game.StartAt();
        Open(Rooms[0]);
        var plain = Rooms[0].Entity.payoutAmount;
        Assert.True(Game.Sees("GoodMood/Badge"));
        Game.Picture("key");
        Game.Click(Reel);
        Await<GenerationAdWatchPanel>();
        Game.Picture("good-mood-off");

        // Skipping closes the panel as well, so it has to be opened again for the next newsreel.
        Newsreel(Ending.Skipped, () => Game.Click(Engage));
        Assert.Equal((0, plain, null), (HoursLeft, Rooms[0].Entity.payoutAmount, Game.TopPanel));

        Game.Click(Reel);
        Newsreel(Ending.Watched, () => Game.Click(Engage));
        Assert.Equal((4, 2 * plain), (HoursLeft, Rooms[0].Entity.payoutAmount));
        // The text is matched in part: the open "5" accepts 50 to 59 seconds, so less than ten
        // seconds of the four hours may have gone.
        Assert.True(Game.Sees("03h 59m 5") && Game.Sees("Picture/On"));
        Game.Picture("good-mood-on");

        // A newsreel that fails still pays: 4 + 4 = 8 hours.
        Newsreel(Ending.Failed, () => Game.Click(Engage));
        Assert.Equal(8, HoursLeft);
        Game.Picture("good-mood-failed");
        // The third reward reaches the limit of 12, so Engage gives way to the notice that it is
        // full.
        Newsreel(Ending.RewardedLate, () => Game.Click(Engage));
        Assert.Equal((12, false, true), (HoursLeft, Game.Sees(Engage), Game.Sees("UI/GenerationAdWatchPanel/Full")));
        Game.Picture("good-mood-full");

        // A newsreel's reward is saved at once.
        Game.Frames(2);
        // 12 h less 2 h 45 min leaves 9 h 15 min, shown as 9h 14m once some seconds have passed.
        // The badge stays away until another four hours fit under twelve; 1 h 15 min later, at 7h
        // 59m, it is back.
        Game.Restart(TimeSpan.FromHours(2.75), kill: true);
        Game.ClearScreen();
        Assert.Equal((true, false), (Game.Sees("9h 14m"), Game.Sees("GoodMood/Badge")));
        Game.Picture("key-running");
        Game.Sleep(TimeSpan.FromHours(1.25));
        Assert.Equal((true, true), (Game.Sees("7h 59m"), Game.Sees("GoodMood/Badge")));
        Game.Sleep(TimeSpan.FromHours(8));
        Assert.Equal((AdButtonState.AdsAvailableTimerInactive, plain), (Button.buttonState, Rooms[0].Entity.payoutAmount));
    }

    [Fact]
    public void Without_a_newsreel_or_a_connection_the_player_is_told_why()
    {
        Game.StartAt();
        Game.Click(Reel);
        Await<GenerationAdWatchPanel>();
        // Set after the panel has opened, so that Engage can still be clicked and has to explain
        // itself.
        AdNetwork.Current.Trouble = AdNetwork.Troubles.NoneAvailable;
        Game.Click(Engage);
        Game.WaitFor("UI/Ads/GenericMessage/NoAdAvailable");
        Game.ClearScreen();
        Assert.Equal((0, false), (HoursLeft, Game.CanClick(Reel)));
        Game.Picture("key-off");

        AdNetwork.Current.Trouble = AdNetwork.Troubles.None;
        Game.Click(Reel);
        Await<GenerationAdWatchPanel>();
        LocalBackend.Current.Offline = true;
        Game.WaitUntil(() => !Game.CanClick(Engage), 30);
        Game.ClearScreen();
        // Offline, the key still takes a click and tells the reason, whereas it was dead when no
        // newsreel was available.
        Game.Click(Reel);
        Game.WaitFor("UI/NoNetworkPanel/Body");
    }

    [Fact]
    public void The_tutorials_hand_leads_to_the_key()
    {
        Game.StartAt("mg_stage004");
        Game.Get<IStorySequenceService>().QueueSequence(Engine.Core.Assets.Load<StorySequence.StorySequenceScript>("stories/chapter-4/EP004_FTU_Newsreel")!);
        var story = Await<StorySequencePanel>();
        var hand = story.Get<FTUHand>()!;
        // Clicks through at most five frames of the story until the hand appears. Clicking the
        // hand's target must then open the newsreel panel, which proves that it points at the
        // right key.
        for (var i = 0; i < 5 && !hand.FTUActive; i++)
        {
            story.HandleNextFrameClicked();
            Game.Play(1);
        }
        Game.Picture("key-tutorial");
        Game.Click(hand.FTUTarget!);
        Await<GenerationAdWatchPanel>();
    }

    [Fact]
    public void A_newsreel_pays_the_takings_of_an_absence_once_more_unless_it_is_skipped()
    {
        Game.StartAt("mg_stage002");
        Open(Rooms[0]);
        Entrust(Rooms[0]);
        foreach (var (ending, doubles) in new[] { (Ending.Watched, true), (Ending.Skipped, false), (Ending.Failed, true) })
        {
            Game.ClearScreen();
            Game.Minimise(TimeSpan.FromHours(5));
            var earned = Await<WelcomeBackPanel>().Get<WelcomeBackView>()!.Earned;
            // Read with the panel already open, so the difference holds what the newsreel adds:
            // Earned once more, or nothing after a skip. The long absence keeps what the room
            // makes meanwhile small beside Earned.
            var before = Game.Balance(Glints);

            Newsreel(ending, () => Game.Click("UI/WelcomeBackPanel/Double"));

            // The room works on meanwhile.
            Assert.Equal(doubles ? 1 : 0, (Game.Balance(Glints) - before) / earned, 0.01);
            Assert.Equal(doubles, Game.TopPanel is WelcomeBackConfirmationPanel);
        }
    }
}
