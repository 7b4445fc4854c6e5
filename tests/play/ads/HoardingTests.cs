/*
 * Checks the hoarding that offers Nuts for a newsreel: when it appears, what it pays, how long it
 * then stays away and how it behaves in an outing. OpenOffer waits for it, brings it into reach
 * and opens its panel; the test then answers through Newsreel, by declining or with Escape.
 * ComesUp is the common test for its presence. Balances are compared before and after, as the
 * stage decides the amount.
 */
using Engine.Core;
using Platform;

namespace Tests.Ads;

public class HoardingTests : AdTest
{
    const string Hoarding = "SoftCurrencyAdView/Key", Watch = "UI/Ads/Watch";

    static readonly TimeSpan Cooldown = TimeSpan.FromHours(3);

    /// <summary>
    /// True as soon as the view holds exactly one button. A false answer uses up the whole wait, so
    /// that time has to be allowed for in checks close to the end of the cooldown.
    /// </summary>
    bool ComesUp => Game.TryWait(() => Scenes.Find<SoftCurrencyAdView>()!.InChildren<PushButton>() is [_], 5.5);

    void OpenOffer()
    {
        Assert.True(ComesUp);
        Game.Reach(Game.WaitFor(Hoarding));
        Game.Picture($"hoarding-{Game.Content.currentStageId}");
        Game.Click(Hoarding);
        Await<SoftCurrencyAdWatchPanel>();
    }

    [Fact]
    public void It_comes_with_chapter_four_and_an_arrow_leads_to_it()
    {
        Game.StartAt("mg_stage003");
        // Neither the hoarding nor its arrow may be there, since either one would make the
        // expression true.
        Assert.False(ComesUp || Game.Sees("Arrows/Up"));
        Game.SkipTo("mg_stage004");
        Assert.True(ComesUp);
        // It is up but out of sight; the arrow has to bring it within reach first.
        Assert.False(Game.CanClick(Hoarding));

        Game.Click("Arrows/Up");
        Game.Play(1.5);
        Game.Picture("hoarding");
        Assert.True(Game.CanClick(Hoarding));
        Assert.False(Game.Sees("Arrows/Up"));
    }

    [Fact]
    public void It_pays_unless_the_newsreel_is_skipped_and_every_answer_starts_the_cooldown()
    {
        Game.StartAt("mg_stage005");
        // A null ending stands for declining without a newsreel. Failed pays the same 40 as
        // Watched, while Skipped and null pay nothing.
        foreach (var (ending, paid) in new (Ending?, int)[] { (Ending.Watched, 40), (Ending.Failed, 40), (Ending.Skipped, 0), (null, 0) })
        {
            var before = Game.Balance(Nuts);
            OpenOffer();
            Game.Picture("sample");
            Assert.True(Game.Sees("x 40"));
            if (ending is null) Game.Click("UI/SoftCurrencyAdWatchPanel/Decline");
            else Newsreel(ending.Value, () => Game.Click(Watch));

            Assert.Equal((before + paid, paid > 0), (Game.Balance(Nuts), Game.TopPanel is SoftCurrencyAdCompletePanel));
            if (paid > 0) Game.Picture("sample-paid");
            Game.ClearScreen();
            // Tests the cooldown from both sides: at 2 h 59 min 30 s the hoarding must still be
            // away, and after the last 30 seconds the next pass opens it again.
            Game.Sleep(Cooldown - TimeSpan.FromSeconds(30));
            Assert.False(ComesUp, $"{ending}");
            Game.Sleep(TimeSpan.FromSeconds(30));
        }
    }

    [Fact]
    public void Escape_is_no_answer_and_the_cooldown_outlasts_a_restart()
    {
        Game.StartAt("mg_stage004");
        OpenOffer();
        // Escape leaves the offer open: it can be called up again a second later, with no cooldown
        // begun.
        Game.Escape();
        Game.Play(1);
        OpenOffer();

        AdNetwork.Current.Trouble = AdNetwork.Troubles.NoneAvailable;
        // The place of the key is noted before the first click, so that the second lands on the
        // same spot even if the panel has changed by then. Two clicks must pay once: 30 more, not
        // 60.
        var (before, key) = (Game.Balance(Nuts), Sight.Middle(Sight.ControlOf(Game.WaitFor(Watch))));
        Game.ClickAt(key);
        Game.ClickAt(key);
        Game.Play(6);
        Game.Restart(TimeSpan.FromHours(1), kill: true);

        // One of the three hours has passed over the restart, so the hoarding must still be away.
        Assert.Equal((before + 30, false), (Game.Balance(Nuts), ComesUp));
    }

    [Fact]
    public void An_outing_has_its_own_hoarding_and_good_mood()
    {
        Game.StartAt("mg_stage006");
        OpenOffer();
        // Starts the main game's cooldown. The outing's hoarding must come up all the same and pay
        // in the outing's own currency.
        Game.Click("UI/SoftCurrencyAdWatchPanel/Decline");
        EnterOuting();
        var before = Game.Balance("ev-LR_currency_soft");

        OpenOffer();
        Game.Picture("sample-outing");
        Newsreel(Ending.Failed, () => Game.Click(Watch));
        Assert.Equal(before + 30, Game.Balance("ev-LR_currency_soft"));

        Game.ClearScreen();
        Game.Click("GoodMood/Newsreel");
        Newsreel(Ending.Failed, () => Game.Click("UI/GenerationAdWatchPanel/Engage"));
        Assert.True(((IStandardContent)Game.Content).videoAdBoost!.isActive);
    }

    [Fact]
    public void An_outing_that_ends_behind_a_newsreel_leaves_time_running_and_the_main_games_Nuts_alone()
    {
        Game.StartAt("mg_stage006");
        var before = Game.Balance(Nuts);
        EnterOuting();
        OpenOffer();
        Game.Click(Watch);
        Game.Play(2);

        // Eleven hours exceed the nine that the outing has left, so it ends while the newsreel is
        // still showing.
        Game.Minimise(TimeSpan.FromHours(11));
        Game.WaitUntil(() => QvAdManager.RewardedAdAvailable, 12);
        Game.Play(1);
        // The payment panel may or may not have appeared by now, and it has to be closed before
        // the outing's end panel can be clicked.
        if (Game.TopPanel is SoftCurrencyAdCompletePanel) Game.Click("UI/SoftCurrencyAdCompletePanel/Close");
        Game.Click("UI/EventEndPanel/Home");
        Game.WaitForLoad();
        Game.ClearScreen();

        Assert.Equal((before, 1), (Game.Balance(Nuts), Clock.Scale));
    }
}
