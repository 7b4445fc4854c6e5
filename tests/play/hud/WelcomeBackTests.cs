/*
 * Sends the player away by restart, minimising or sleep and checks the panel that greets them with
 * what a room has earned meanwhile. The tests open and entrust a room, let game time pass, then
 * judge by the top panel, by the sum in the panel's view or by what can be seen and clicked. The
 * screen has to be clear before the absence begins, or set on purpose to a settings page, a letter
 * or a lesson, since the tests also fix which panel gives way to which.
 */
using Engine.Core;
using StorySequence;
using Vantor.Tools.Common;

namespace Tests.Hud;

public class WelcomeBackTests : HudTest
{
    /// <summary>
    /// Entrusting comes after opening because it needs the room, and the screen is cleared last so
    /// that no panel left from the setup stands where the greeting or the footer is looked for.
    /// </summary>
    void LeaveARoomInGoodHands()
    {
        Game.StartAt("mg_stage002");
        Open(Rooms[0]);
        Entrust(Rooms[0]);
        Game.ClearScreen();
    }

    /// <returns>The sum that the panel was told.</returns>
    static double Sum(WelcomeBackPanel panel) => panel.InChildren<WelcomeBackView>().Single().Earned;

    [Theory]
    [InlineData("restart", false)]
    [InlineData("restart", true)]
    [InlineData("minimise", false)]
    [InlineData("minimise", true)]
    [InlineData("sleep", false)]
    [InlineData("sleep", true)]
    public void It_shows_what_the_balance_gained(string how, bool boostEndsMeanwhile)
    {
        LeaveARoomInGoodHands();
        var boost = ((IStandardContent)Game.Content).videoAdBoost!;
        if (boostEndsMeanwhile) boost.Activate();
        // The absence outlasts the boost by an hour. With the boost activated just before, the sum
        // must therefore cover a boosted stretch and a plain one after it.
        var away = TimeSpan.FromMilliseconds(boost.timedBoostData.duration) + TimeSpan.FromHours(1);
        var (before, since) = (Game.Balance(Glints), Game.Now);

        if (how == "restart") Game.Restart(away);
        else if (how == "minimise") Game.Minimise(away);
        else Game.Sleep(away);
        if (Game.TopPanel is EpisodeTitlePanel) Game.Click("ChapterTitle/Next");
        Game.WaitUntil(() => Game.TopPanel is WelcomeBackPanel);

        // The room works on in the moments before the panel is there, at one round a second at most.
        var room = Rooms[0].Entity;
        // Time played beyond the absence, turned from milliseconds into rounds: 2500 ms over gives
        // 1 + 2.5 = 3.5, which the next check rounds up to 4 payouts.
        var rounds = 1 + (Game.Now - since - away.TotalMilliseconds) / 1000;
        var panel = Panel<WelcomeBackPanel>();
        // The balance may exceed the announced sum only by those late rounds. The tiny negative
        // bound leaves room for floating-point error when the two agree.
        Assert.InRange(Game.Balance(Glints) - before - Sum(panel), -1e-6, Math.Ceiling(rounds) * room.payoutAmount);
        Assert.Contains(NumberFormatter.FormatDouble(Sum(panel), roundDown: true), Words(panel));

        Game.Play(1);
        Game.Picture("welcome-back");
        Game.Click("UI/WelcomeBackPanel/Collect");
        // Fails only if the screen empties after collecting and a second greeting then turns up,
        // so one absence must not be greeted twice.
        Assert.False(Game.TryWait(() => Game.TopPanel is null, 2) && Game.TryWait(() => Game.TopPanel is WelcomeBackPanel, 2));
    }

    [Fact]
    public void It_waits_for_the_end_of_a_lesson_and_counts_each_absence_meanwhile()
    {
        LeaveARoomInGoodHands();
        Game.Get<IStorySequenceService>().QueueSequence(Assets.Load<StorySequenceScript>("stories/chapter-2/EP002_FTU_Parcel")!);
        Await<Nerith.StorySequencePanel>();
        // The view is looked up among inactive objects because the lesson keeps the greeting off
        // the screen, yet its sum must already grow.
        var (view, earned) = (Panel<WelcomeBackPanel>().InChildren<WelcomeBackView>(inactive: true).Single(), 0.0);
        for (var absence = 1; absence <= 2; absence++)
        {
            Game.Minimise(TimeSpan.FromMinutes(20));
            Game.Play(1);
            Assert.Equal((true, null), (Game.TopPanel is Nerith.StorySequencePanel, Game.Showing<WelcomeBackPanel>()));
            if (absence == 1) earned = view.Earned;
            // The first absence sets the measure and the second must double it, within 1% of one
            // absence: after 100 the view has to say between 199 and 201.
            Assert.Equal(absence * earned, view.Earned, earned / 100);
        }
    }

    [Fact]
    public void A_letter_that_the_greeting_has_interrupted_is_safe_from_the_footer()
    {
        LeaveARoomInGoodHands();
        Game.Click("Footer/Settings");
        Game.Click("UI/SettingsPanel/Help");
        Game.Click("UI/SupportPanel/Write");
        var message = Game.WaitFor("Letter/Message").Get<Engine.Controls.TextField>()!;
        Game.Type(message, "The kettle won't stop whistling.");
        Game.Minimise(TimeSpan.FromMinutes(20));
        Game.WaitFor<WelcomeBackPanel>();
        // Nobody sees where this would go.
        Game.Devices.Type("x");
        Game.Frames();
        Game.Click("UI/WelcomeBackPanel/Collect");
        Game.Play(0.7);
        Game.Picture("letter-under-coins");
        // Just after collecting, the footer is already in sight but must not take clicks, as the
        // letter is still open.
        Assert.Equal((true, false), (Game.Sees("Footer/Settings"), Game.CanClick("Footer/Settings")));
        Game.Play(3);
        Game.Picture("letter-after-coins");
        // The letter still covers the footer, and the text lacks the "x" typed under the greeting,
        // so those keys never reached the field.
        Assert.Equal((false, "The kettle won't stop whistling."), (Game.CanClick("Footer/Settings"), message.Text));
        Game.Escape();
        Game.Escape();
        Assert.True(Game.TryWait(() => Game.CanClick("Footer/Settings"), 1));
    }

    /// <summary>
    /// The rows lie on both sides of two limits: a greeting begins somewhere between 9 and 11
    /// minutes, the offer to double between 11 and 16.
    /// </summary>
    [Theory]
    [InlineData(9, false, false)]
    [InlineData(11, true, false)]
    [InlineData(16, true, true)]
    public void A_short_absence_is_not_worth_a_greeting_or_a_newsreel(int minutes, bool greets, bool offersNewsreel)
    {
        LeaveARoomInGoodHands();
        Game.Minimise(TimeSpan.FromMinutes(minutes));
        Game.Play(1);
        Assert.Equal((greets, offersNewsreel), (Game.TopPanel is WelcomeBackPanel, Game.Sees("UI/WelcomeBackPanel/Double")));
    }

    [Theory]
    [InlineData(null), InlineData("Footer/Settings"), InlineData("Footer/Store")]
    public void It_is_answered_before_anything_else_is_opened_and_gives_back_what_it_covered(string? screen)
    {
        Game.StartAt("mg_stage004");
        Open(Rooms[0]);
        Entrust(Rooms[0]);
        Game.ClearScreen();
        if (screen is not null) Game.Click(screen);
        Game.Play(1);
        // Null when no screen was opened; the wait further down then expects an empty screen again
        // instead of a panel.
        var covered = Game.TopPanel;
        Game.Minimise(TimeSpan.FromHours(1));
        Await<WelcomeBackPanel>();
        foreach (var key in (string[])["Footer/Rooms", "Footer/Crew", "Footer/Store", "PostPlace", "Footer/Settings", "Header/Soft/Add"])
        {
            // Clicks the spot on the screen, not the button itself, so whatever lies on top gets
            // the click. The greeting has to swallow it.
            Game.ClickAt(Sight.Middle(Game.WaitFor(key)));
            Game.Play(0.5);
            Assert.IsType<WelcomeBackPanel>(Game.TopPanel);
        }
        Game.Picture("welcome-back-over-" + screen?.Split('/')[^1]);
        Game.Click("UI/WelcomeBackPanel/Double");
        Await<WelcomeBackConfirmationPanel>(20);
        Game.Click("UI/WelcomeBackPanel/Collect");
        Game.WaitUntil(() => Game.TopPanel == covered);
        Game.Play(1);
        if (covered is Component panel) Assert.True(Sight.Shows(panel.Object));
    }

    [Fact]
    public void A_double_press_of_Escape_at_the_title_card_leaves_it_to_be_read()
    {
        LeaveARoomInGoodHands();
        Game.Restart(TimeSpan.FromHours(1));
        Await<EpisodeTitlePanel>();
        Game.Escape();
        Game.Frames(25);
        Assert.IsType<WelcomeBackPanel>(Game.TopPanel);
        // Comes 25 frames after the Escape that closed the title card and must be ignored. The
        // same press a second later does close the greeting.
        Game.Devices.Cancel();
        Game.Play(1);
        Assert.IsType<WelcomeBackPanel>(Game.TopPanel);
        Game.Devices.Cancel();
        Game.WaitUntil(() => Game.TopPanel is null, 1);
    }
}
