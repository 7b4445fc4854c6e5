/*
 * Checks that clicks made too soon, at a spot where the screen has just changed, neither spend nor
 * open anything, while deliberate ones still count. The tests note a spot on the screen and click
 * it blindly, whatever lies there by then, with measured pauses between. DoubleClick does this for
 * a pair of clicks, and WatchThePurse records each loss of currency in a list that the tests count
 * at the end. It has to be called before the clicks it is to judge. Many tests end with a later
 * click that must work, so that a key which is simply dead cannot pass.
 */
using Engine.Core;
using Nerith.Offers;
using Platform;

namespace Tests.Hud;

/// <summary>A click counts only on what the player has had time to see.</summary>
public class HastyClickTests : Offers.OfferTest
{
    const string Trunk = "mg_store_crate_4_trunk";

    /// <summary>
    /// xUnit builds a new instance for each case, so the list starts empty; within a test nothing
    /// clears it, and counts run on from the first purchase.
    /// </summary>
    readonly List<string> spent = [];

    void WatchThePurse() => Game.Get<IActionService>().Subscribe<CurrencyChangedAction>(action =>
    {
        // Gifts have a positive difference and are left out, so Gain may be called while the purse
        // is watched.
        if (action.difference < 0) spent.Add($"{-action.difference} {action.currency.staticDataId}");
    });

    void DoubleClick(Component control, double pause) => DoubleClick(control.Object, pause);

    /// <summary>
    /// The spot is taken right after the first click, so the second lands there even if the control
    /// has since moved or been covered. The wait is the pause in whole ticks less three, and never
    /// below zero: with a tick of 1/60, a pause of 0.5 would give 30 - 3 = 27 frames.
    /// </summary>
    void DoubleClick(SceneObject control, double pause)
    {
        Game.Click(control);
        var spot = Sight.Middle(control);
        Game.Frames(Math.Max(0, (int)(pause / Driver.Tick) - 3));
        Game.ClickBlindly(spot);
        Game.Play(1);
    }

    /// <summary>Two of the spots lie under keys of the offer that waits behind the story; both there and in the shop one buys.</summary>
    [Theory]
    [InlineData("mg_stage002", "EP003_S01_Returned", 722, 120), InlineData("mg_stage002", "EP003_S01_Returned", 968, 96)]
    [InlineData("mg_stage005", "EP006_S01_Lamp", 722, 120), InlineData("mg_stage005", "EP006_S01_Lamp", 968, 96)]
    public void Whoever_clicks_one_spot_once_a_second_through_a_story_and_on_spends_nothing(string before, string story, int x, int y)
    {
        (Game.MeetsOffers, Game.SkipsStories) = (true, true);
        Game.Start();
        LocalBackend.Current.Offers.Clear();
        Game.SkipTo(before);
        // Stories are skipped on the way to the stage and let through only now, so the one that
        // follows it really plays.
        Game.SkipsStories = false;
        NextStage();
        // With this much money, an empty list at the end cannot come from a lack of means.
        Game.Gain(Glints, 1e30);
        WatchThePurse();
        var seen = new HashSet<string?>();
        for (var second = 0; second < 30; second++)
        {
            seen.Add((Game.TopPanel as Nerith.StorySequencePanel)?.Script?.id);
            // The keys of these panels lie elsewhere.
            if (Game.TopPanel is EventTeaserPanel or GoalTypePanel) Game.TopPanel.Close();
            Game.ClickBlindly(new(x, y));
            Game.Frames(57);
        }
        // Without the story having been on screen, the checks below would prove nothing.
        Assert.Contains(story, seen);
        Assert.IsType<IAPOfferPanel>(Game.TopPanel);
        Assert.False(LocalShop.Current.IsAsking);
        Assert.Empty(spent);
        // A player who has looked up from the story can buy as ever.
        Game.Click("Buy", Panel<IAPOfferPanel>().Object);
        Game.WaitUntil(() => LocalShop.Current.IsAsking);
    }

    [Theory, InlineData(0.1), InlineData(0.25), InlineData(0.45)]
    public void A_double_click_does_what_one_click_does(double pause)
    {
        Game.StartAt("mg_stage006");
        Game.Gain(Drops, 1000);
        Game.Gain(Glints, 1e12);
        WatchThePurse();

        // Otherwise the introduction would cover the key.
        Utils.Prefs.SetGeneratorAcquisitionViewed(Rooms[0].Entity.staticDataId);
        Pan.GlideToHeight(Rooms[0].Transform.Position.Y, 0);
        Game.Frames(2);
        DoubleClick(Key(Rooms[0], "Buy"), pause);
        // Two purchases would leave two entries.
        Assert.Single(spent);
        Assert.Equal(1, Echoes(Rooms[0]));
        Game.ClearScreen();

        foreach (var tab in (string[])["Rooms", "Crew", "Store"])
        {
            // A second click on a tab closes its panel again, so a panel still open shows that
            // only the first one counted.
            DoubleClick(Game.WaitFor($"Footer/{tab}").Get<PushButton>()!, pause);
            Assert.True(Game.TopPanel is not null, tab);
        }
        DoubleClick(Panel<StorePanel>().Crates.GetObjectForPurchase(Trunk)!.InChildren<PushButton>()[^1], pause);
        Assert.IsType<CratePurchasePanel>(Game.TopPanel);
        Game.ClearScreen();

        // Meets the card that the room's first automation requirement names, so that there is
        // someone to entrust it to.
        Meet(Rooms[0].Entity.generatorBalanceData.upgradeableCurrencyAutomationRequirements[0].upgradeableCurrencyId);
        Game.ClearScreen();
        DoubleClick(Key(Rooms[0], "Entrust"), pause);
        Assert.IsType<GeneratorAutomationPanel>(Game.TopPanel);
        // Still the single entry from the first purchase: tabs, crate and entrusting have cost
        // nothing.
        Assert.Single(spent);
    }

    [Theory, InlineData(0.5), InlineData(1.2)]
    public void A_room_takes_no_Echoes_before_it_has_come_to_light(double pause)
    {
        Game.StartAt("mg_stage006");
        Game.Gain(Glints, 1e12);
        WatchThePurse();
        Utils.Prefs.SetGeneratorAcquisitionViewed(Rooms[0].Entity.staticDataId);
        Pan.GlideToHeight(Rooms[0].Transform.Position.Y, 0);
        Game.Frames(2);
        var key = Key(Rooms[0], "Buy");
        DoubleClick(key, pause);
        Assert.Single(spent);
        // Once the key is interactable the next click must buy, which brings the count to two.
        Game.WaitUntil(() => key.Interactable);
        Game.Click(key);
        Assert.Equal(2, spent.Count);
    }

    [Fact]
    public void A_late_second_click_is_not_for_what_the_panel_had_covered()
    {
        Game.StartAt("mg_stage006");
        Open(Rooms[0]);
        Game.Gain(Glints, 1e12);
        Meet(Rooms[0].Entity.generatorBalanceData.upgradeableCurrencyAutomationRequirements[0].upgradeableCurrencyId);
        Game.ClearScreen();
        // The newsreels' key lies under the one that entrusts.
        Pan.GlideToHeight(-100, 0);
        Game.Click(Key(Rooms[0], "Entrust"));
        Await<GeneratorAutomationPanel>();
        // Noted beforehand, because the panel is gone after the first click and its key can no
        // longer be found.
        var spot = Sight.Middle(Game.WaitFor("Entrust", within: Panel<GeneratorAutomationPanel>().Object));
        DoubleClick(Game.WaitFor("Entrust", within: Panel<GeneratorAutomationPanel>().Object), 0.8);
        Assert.True(Rooms[0].IsAutomated);
        Assert.Null(Game.TopPanel);
        // The same spot now opens a panel, which proves that the late click did fall on a working
        // key and was held back.
        Game.ClickBlindly(spot);
        Await<GenerationAdWatchPanel>();
    }

    [Theory, InlineData("Words/Next", 0.1), InlineData("Words/Next", 0.3), InlineData("Words/Anywhere", 0.2)]
    public void A_double_click_turns_one_page_of_a_story(string key, double pause)
    {
        Game.StartAt();
        Game.Get<IStorySequenceService>().QueueSequence(Game.Get<IDataResolver>().Resolve<StorySequence.StorySequenceScript>("EP001_S02_Echoes")!);
        var story = Await<Nerith.StorySequencePanel>();
        Game.Play(1);
        var before = story.StorySequencePlayer!.CurrentFrameIndex;
        // Each double click may add one page: starting from frame 0 the index must read 1, 2, 3,
        // where a counted second click would give 2 at once.
        for (var page = 1; page < 4; page++)
        {
            DoubleClick(Game.WaitFor(key, within: story.Object), pause);
            Assert.Equal(before + page, story.StorySequencePlayer.CurrentFrameIndex);
        }
    }

    [Theory, InlineData(2), InlineData(5)]
    public void Whoever_reads_on_calmly_opens_nothing_behind_the_last_page(double pause)
    {
        Game.StartAt("mg_stage004");
        Game.Get<IStorySequenceService>().QueueSequence(Game.Get<IDataResolver>().Resolve<StorySequence.StorySequenceScript>("EP004_S02_Leaning")!);
        var story = Await<Nerith.StorySequencePanel>();
        Game.Play(1);
        // The key for the next page lies over that of the settings.
        var spot = Sight.Middle(Game.WaitFor("Words/Next", within: story.Object));
        while (Game.TopPanel is Nerith.StorySequencePanel)
        {
            Game.ClickBlindly(spot);
            Game.Play(2);
        }

        // The last round of the loop has already played 2 after the click that closed the story,
        // so only the rest is left: nothing for 2, another 3 for 5.
        Game.Play(pause - 2);
        Game.ClickBlindly(spot);
        Game.Play(1);
        Assert.Null(Game.TopPanel);
        // The click before was swallowed, however long the pause; this one, a moment later, must
        // reach the settings key.
        Game.ClickBlindly(spot);
        Game.Play(1);
        Assert.IsType<SettingsPanel>(Game.TopPanel);
    }

    [Fact]
    public void The_world_takes_no_click_while_header_and_footer_are_away()
    {
        Game.StartAt("mg_stage004");
        Open(Rooms[0]);
        Meet("mg_card_generator01");
        Game.ClearScreen();
        Afford("mg_card_generator01");
        Game.Gain(Glints, 1e12);
        Card("mg_card_generator01").Upgrade();
        // Watched only from here on, so that the price of the upgrade above is not taken for a
        // purchase.
        WatchThePurse();
        var began = Clock.RealNow;
        while (WorldFocus.IsAnyRunning) Game.ClickBlindly(Sight.Middle(Key(Rooms[0], "Buy").Object));
        Assert.Empty(spent);
        // The first click that can be meant for the presentation ends it.
        Assert.InRange(Clock.RealNow - began, 0.3, 0.6);
        Game.Click("Footer/Crew");
        Await<CharacterCollectionBasePanel>();
    }

    [Theory, InlineData(2), InlineData(10)]
    public void Quick_clicks_past_the_last_mark_spend_no_more_than_the_key_said(int clicks)
    {
        Game.StartAt("mg_stage004");
        Open(Rooms[0]);
        var room = Rooms[0].Entity;
        var last = room.generatorUnitTargetSequence.generatorUnitTargets[^1].generatorUnitAmount;
        // Pays for and adds units until the room is ten short of its last mark. With a mark of 100
        // and 1 echo there, 89 are added, which makes 90.
        Game.Gain(Glints, room.GetIncrementGeneratorUnitCost(last - Echoes(Rooms[0]) - 10, applyModifiers: true));
        room.IncrementGeneratorUnit(last - Echoes(Rooms[0]) - 10);
        // Far more than the next ten cost, so it is not the purse that stops the quick clicks.
        Game.Gain(Glints, 1e4 * room.GetIncrementGeneratorUnitCost(10, applyModifiers: true));
        Game.Play(1);
        Game.ClearScreen();
        Pan.GlideToHeight(Rooms[0].Transform.Position.Y, 0);
        Game.Frames(2);

        Game.Click(Key(Rooms[0], "Buy"));
        // One click is already made, so this adds clicks - 1 more, three frames apart. They fall
        // after the mark is reached and the price has changed, and must not buy.
        for (; clicks > 1; clicks--, Game.Frames(3)) Game.ClickBlindly(Sight.Middle(Key(Rooms[0], "Buy").Object));
        Assert.Equal(last, Echoes(Rooms[0]));
        // Who has seen the new price may pay it.
        Game.Play(0.6);
        Game.ClickBlindly(Sight.Middle(Key(Rooms[0], "Buy").Object));
        // More than one echo has to come from this single click.
        Assert.True(Echoes(Rooms[0]) > last + 1);
    }

    [Fact]
    public void Whoever_clicks_on_and_on_buys_as_soon_as_there_is_money()
    {
        Game.StartAt("mg_stage004");
        Open(Rooms[0]);
        Entrust(Rooms[0]);
        // With more, the first click would pass a mark and the price jump.
        Game.Gain(Glints, 100 - Game.Balance(Glints));
        Game.ClearScreen();
        var key = Key(Rooms[0], "Buy");
        for (var clicks = 0; clicks < 400; clicks++, Game.Frames(3))
        {
            // Read before the click, since the click itself changes both.
            var (could, before) = (key.IsInteractable, Echoes(Rooms[0]));
            Game.ClickBlindly(Sight.Middle(key.Object));
            // A click may fail only if the key was not interactable just before it.
            Assert.True(!could || Echoes(Rooms[0]) > before, $"Click {clicks} was lost at {string.Join(' ', Words(key))}.");
        }
        // Keeps the loop from passing with a key that was hardly ever ready.
        Assert.True(Echoes(Rooms[0]) > 20);
    }

    [Fact]
    public void A_card_stays_until_its_late_texts_could_be_read()
    {
        Game.StartAt("mg_stage004");
        Game.Gain(Glints, Rooms[0].Entity.costToBuy);
        Press(Rooms[0], "Buy");
        ClickAway<NewSimulationPanel>("Okay", "Words");
        Game.ClearScreen();
        Meet("mg_worker_05");
        ClickAway<CharacterObtainedPanel>("Welcome", "Details/About");
    }

    /// <summary>
    /// Clicks one spot until the panel closes and measures how long it stayed after its text first
    /// came into sight.
    /// </summary>
    void ClickAway<T>(string key, string text) where T : Component, IPanel
    {
        Game.WaitUntil(() => Game.TopPanel is T);
        var panel = (T)Game.TopPanel!;
        // If the text never shows, this stays infinite and the range check at the end fails.
        var readableFrom = double.PositiveInfinity;
        var spot = Sight.Middle(Sight.Find(key, panel.Object)[0]);
        for (var began = Clock.RealNow; Game.TopPanel == (IPanel)panel; Game.ClickBlindly(spot))
        {
            Assert.True(Clock.RealNow < began + 3, $"{panel} stays for ever.");
            if (Game.Sees(text, panel.Object)) readableFrom = Math.Min(readableFrom, Clock.RealNow);
        }
        // Less would be too short to read the text, more would ignore a player who wants to go on.
        Assert.InRange(Clock.RealNow - readableFrom, 0.35, 0.6);
    }

    [Fact]
    public void Quick_clicks_on_keys_that_were_there_all_count()
    {
        Game.StartAt("mg_stage004");
        Open(Rooms[0]);
        Open(Rooms[1]);
        Game.Gain(Glints, 1e12);
        // Halfway between the two rooms, so that both keys are on screen and no movement is needed
        // between clicks.
        Pan.GlideToHeight((Rooms[0].Transform.Position.Y + Rooms[1].Transform.Position.Y) / 2, 0);
        // A newly opened room takes no echoes at first, and clicks made before then would be lost.
        Game.WaitUntil(() => Rooms.Take(2).All(room => Key(room, "Buy").Interactable));
        var before = Rooms.Take(2).Sum(Echoes);
        WatchThePurse();
        // Six clicks go to the first room and four to the second, with no frames played in
        // between; as neither key is new, each must be one purchase.
        foreach (var room in (int[])[0, 0, 0, 0, 1, 0, 1, 1, 1, 0]) Game.ClickBlindly(Sight.Middle(Key(Rooms[room], "Buy").Object));
        Assert.Equal(10, spent.Count);
    }
}
