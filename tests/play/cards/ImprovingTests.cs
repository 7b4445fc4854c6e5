/*
 * Plays the raising of a card by one level: what it costs, how Drops fill a gap, when it is
 * refused and what is shown afterwards. The usual path goes from the details panel through its
 * Improve key to UpgradeRequirementsPanel, whose FTUTargetObject is the key that pays; some tests
 * show that panel directly with a card instead. The outcome is read from the card's level, the
 * balances left and the panel then on top.
 */
namespace Tests.Cards;

public class ImprovingTests : CardTest
{
    // The first level of a common card costs 3 cards and 25 Nuts. A missing card is 1 Drop, ten missing Nuts are 1.2.
    [Theory]
    [InlineData(4, 30, 0, 1, 1, 5, 0, "Improve|25")]
    [InlineData(1, 25, 2, 1, 0, 0, 0, "It takes 25 of your Nuts, and Drops for the rest.")]
    [InlineData(1, 5, 9, 1, 0, 0, 4, "It takes 5 of your Nuts, and Drops for the rest.")]
    [InlineData(1, 5, 4, 0, 1, 5, 4, "It takes 5 of your Nuts, and Drops for the rest.")]
    [InlineData(3, 0, 3, 1, 0, 0, 0, "Drops can make up the rest.")]
    public void A_level_is_paid_with_cards_and_nuts_and_drops_make_up_the_rest(
        int cards, int nuts, int drops, int level, int cardsLeft, int nutsLeft, int dropsLeft, string named)
    {
        // With 1 card, 5 Nuts and 9 Drops, 2 cards and 20 Nuts are missing: 2 + 2.4 = 4.4 Drops,
        // charged as 5, so 4 are left. With only 4 Drops the same gap can't be closed, and then
        // nothing at all is taken.
        StartWith(Gus);
        SetBalance(Gus, cards);
        SetBalance(Nuts, nuts);
        SetBalance(Drops, drops);

        var details = OpenDetails<CharacterUpgradeDetailsPanel>("Gus");
        AssertReads(details, "Level", "1", "2", "The Bakery pays", "x2", "x3");
        Game.Click("UI/Cards/Improve", details.Object);
        var panel = Settled<UpgradeRequirementsPanel>();
        Game.Picture($"improve-{cards}-{nuts}-{drops}");
        AssertReads(panel, "The Bakery has stayed behind for good. Spare cards are still worth a swap.");
        AssertReads(panel, named);
        Game.Click(panel.FTUTargetObject);
        Game.Play(0.4);

        Assert.Equal((level, cardsLeft, nutsLeft, dropsLeft), (Card(Gus).level, (int)Game.Balance(Gus), (int)Game.Balance(Nuts), (int)Game.Balance(Drops)));
        // The expected level also decides the panel: a paid level ends on the confirmation, and
        // one that stayed at 0 for want of Drops on the upsell.
        if (level == 1) AssertReads(Assert.IsType<CharacterUpgradeConfirmationPanel>(Game.TopPanel), "The Bakery has stayed behind for good. Spare cards are still worth a swap.");
        else Assert.IsType<ZerriumUpsellPanel>(Game.TopPanel);
    }

    [Fact]
    public void The_details_below_go_unseen_once_the_level_is_paid()
    {
        StartWith(Pim);
        Afford(Pim);
        var details = OpenDetails<CharacterUpgradeDetailsPanel>("Pim");
        Game.Click("UI/Cards/Improve", details.Object);
        var panel = Settled<UpgradeRequirementsPanel>();
        // The handler is called directly and no time is played before the check, so it sees the
        // moment of payment, when the paying panel is still there and the details are already
        // hidden.
        panel.FTUTargetObject.Get<PushButton>()!.onClickActions.Invoke();
        Assert.Equal((true, false), (panel.Object.ActiveInScene, details.Object.ActiveInScene));
        Game.Play(0.4);
        Assert.False(panel.Object.ActiveInScene);
    }

    [Fact]
    public void A_double_click_buys_one_level()
    {
        StartWith(Gus);
        Game.Gain(Gus, 100);
        Game.Gain(Nuts, 1000);
        Panel<UpgradeRequirementsPanel>().Show(Card(Gus));
        // The button is fetched once and its handler called twice with no time played between. The
        // stock is far above the 3 cards and 25 Nuts of the first level, so that want of means is
        // not what stops the second call.
        var key = Settled<UpgradeRequirementsPanel>().FTUTargetObject.Get<PushButton>()!;
        key.onClickActions.Invoke();
        key.onClickActions.Invoke();
        Assert.Equal(1, Card(Gus).level);
    }

    [Fact]
    public void What_has_no_price_in_drops_is_not_sold()
    {
        StartWith(Gus);
        // NaN is false in every ordering comparison, so a NaN price could slip past a check such
        // as balance < price. The helper must answer with positive infinity, which no balance
        // reaches, and ProcessUpsell must then change neither level nor Drops.
        var rate = Fake.Of<IExchangeRateMultiplier>(("GetRate", double.NaN));
        var content = Fake.Of<IStandardContent>(("softCurrencyMissingResourcesMultiplier", rate), ("upgradeableCurrencyMissingResourcesMultiplier", rate));
        // The id must equal the contentInstanceId of the faked saved data below, which ties the
        // helper to this content. The binding is taken out again at the end.
        Game.Container.Bind<IContent>().ToInstance(content).ToId("priceless").Conclude();
        var upsell = new UpgradeableRequirementsUpsellHelper(
            Card(Gus), Drops, Fake.Of<IUserSavedData>(("contentInstanceId", "priceless")), Game.Get<IEntityResolver>());
        var drops = Game.Balance(Drops);

        Assert.Equal(double.PositiveInfinity, upsell.CalculateHardCurrencyExchange());
        upsell.ProcessUpsell(Game.Get<IActionService>());
        Assert.Equal((0, drops), (Card(Gus).level, Game.Balance(Drops)));
        Game.Container.Unbind<IContent>("priceless");
    }

    [Fact]
    public void A_guest_on_an_outing_is_told_to_wait_for_the_ship()
    {
        StartWith("shrd_prize_01");
        GoOnOuting();
        Game.Click("UI/Cards/Improve", OpenDetails<CharacterUpgradeDetailsPanel>("Hob Nettle").Object);
        Game.WaitFor("Your Nuts stayed on the ship");
        Assert.Null(Game.Showing<UpgradeRequirementsPanel>());
    }

    [Fact]
    public void At_the_last_level_nothing_is_offered()
    {
        StartWith(Bram);
        while (!Card(Bram).isMaxLevel) Improve(Bram);
        var details = OpenDetails<CharacterUpgradeDetailsPanel>("Bram");
        Game.Picture("details-complete");
        AssertReads(details, "Level", "8", "The Boiler Room pays", "x30", "Each click at casting off", "x50", "Could not be better");
        Assert.False(Game.Sees("UI/Cards/Improve"));
    }

    [Theory]
    [InlineData("mg_worker_02", "Odile is at level 2")]
    [InlineData("mg_card_generator02", "Mending Loft, level 2")]
    public void An_improvement_for_a_room_of_another_chapter_is_shown_on_a_panel(string card, string title)
    {
        StartWith(card);
        Game.Gain(card, 3);
        Game.Gain(Nuts, 25);
        Panel<UpgradeRequirementsPanel>().Show(Card(card));
        Game.Click(Panel<UpgradeRequirementsPanel>().FTUTargetObject);
        Game.WaitFor(title);
        Game.Play(0.5);
        Game.Picture("improved-" + card);
        Game.Click("UI/Cards/AllRight");
        Game.WaitUntil(() => Game.TopPanel is null);
    }

    [Fact]
    public void An_improvement_lasts_for_good_aboard_and_not_on_an_outing()
    {
        StartWith(Pim);
        AssertImproves(Pim, lasts: true);
        GoOnOuting();
        Welcome("ev-LR_worker_01");
        AssertImproves("ev-LR_worker_01", lasts: false);

        // Each call buys the first room and clears the screen before the card is improved, so the
        // second card starts under the same conditions as the first.
        void AssertImproves(string card, bool lasts)
        {
            Rooms[0].Entity.Buy();
            Game.ClearScreen();
            Improve(card);
            Game.WaitFor<DisplayMultiplierSequence>();
            Game.Play(1.5);
            Game.Picture($"improved-{card}");
            Assert.Equal(lasts, Game.Sees("UI/World/ForGood"));
            Game.ClearScreen();
        }
    }

    [Fact]
    public void An_improved_pet_is_presented_and_brings_more()
    {
        StartWith(Hen);
        Afford(Hen);
        var details = OpenDetails<CollectorUpgradeDetailsPanel>("Tin Hen");
        Game.Picture("details-pet");
        Game.Click("UI/Cards/Improve", details.Object);
        Game.Click(Settled<UpgradeRequirementsPanel>().FTUTargetObject);
        Game.WaitFor<DisplayMultiplierSequence>();
        Game.Play(2);
        Game.Picture("improved-pet", 1080);

        // Read after the level was paid, so the difference is the pet's pay alone: 30, against the
        // 15 that it brings before it is improved.
        var nuts = Game.Balance(Nuts);
        Game.Click("Collect", Array.Find(Engine.Core.Scenes.FindAll<WorldCollectorView>(), view => view.Entity.IsBought())!.Object);
        Assert.Equal(nuts + 30, Game.Balance(Nuts));
    }
}
