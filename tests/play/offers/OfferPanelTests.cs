/*
 * Follows the game's own offers from the moment they trigger, through their panel and the key that
 * reopens it, to purchase, reward or expiry. Begin starts the game without stories and backend
 * gifts and skips to a chapter; the tests then move on, open rooms or claim jobs to bring an offer
 * about. Offers for money go through a shop dialogue, those for drops are charged to the balance
 * directly. Several tests restart or kill the game in between, because trigger times, purchases
 * and whether an offer was seen must outlast it.
 */
using Nerith.Offers;
using Platform;

namespace Tests.Offers;

/// <summary>The game's own offers, from their arrival to their end.</summary>
public class OfferPanelTests : OfferTest
{
    const string Wages = "mg_offer_1", Post = "mg_offer_3";

    void Begin(string stage)
    {
        Game.MeetsOffers = true;
        Game.SkipsStories = true;
        Game.Start();
        // Done after the start and before the skip, so that no backend gift, such as the one that
        // follows mg_stage003, steps between the tests and the offers.
        LocalBackend.Current.Offers.Clear();
        Game.SkipTo(stage);
    }

    IAPOfferPanel ArriveInChapterThree()
    {
        Begin("mg_stage002");
        NextStage();
        return GoOnTo<IAPOfferPanel>();
    }

    /// <summary>
    /// Judged by the drawing order of the canvas with the header and footer: above 0 counts as in
    /// front.
    /// </summary>
    static bool CountersAreInSight => Engine.Core.Scenes.Find<HeaderAndFooterSorter>()!.Get<Engine.Controls.Canvas>()!.SortingOrder > 0;

    /// <summary>
    /// Expects the offer panel to be open. The first click only brings up the shop's dialogue,
    /// where the purchase is then confirmed or, in one test, cancelled.
    /// </summary>
    void Pay()
    {
        Game.Click("Buy", Panel<IAPOfferPanel>().Object);
        Game.Click("UI/Shop/Buy");
    }

    [Fact]
    public void An_offer_shows_once_counts_down_over_restarts_and_ends()
    {
        var panel = ArriveInChapterThree();
        Game.Picture("offer-wages");
        Assert.Superset(new HashSet<string> { "First Wages", "45%", "× 200", "Drops", "+", "× 300", "Nuts", "£1.99", "1d 23h" }, Words(panel).ToHashSet());
        var trigger = Offer(Wages).TriggerTime;
        Game.Escape();
        Game.ClearScreen();
        Game.Picture("offer-key");

        // The offer lasts two days, so 47.5 hours away leave a little under 30 minutes, hence the
        // "29m" below.
        Game.Restart(away: TimeSpan.FromHours(47.5));
        Game.WaitUntil(() => Keys.Length == 1);
        Assert.Null(Game.Showing<IAPOfferPanel>());
        Game.ClearScreen();
        // Compared with a tolerance of a millisecond, as the time has been through the save. A
        // fresh trigger would restart the countdown.
        Assert.Equal(trigger, Offer(Wages).TriggerTime, TimeSpan.FromMilliseconds(1));
        Assert.Contains(Words(Keys[0]), word => word.StartsWith("29m"));
        Game.Click("Footer/Store");
        Game.WaitUntil(() => Keys.Length == 0);
        Game.Escape();
        Game.Click(Game.WaitFor<OfferAreaItem>());
        Assert.Contains(Words(Await<IAPOfferPanel>()), word => word.StartsWith("29m"));

        // Two frames of 900 seconds use up the half hour. The open panel stays and shows "0s",
        // while the key and the sale are gone.
        Game.Frames(2, 900);
        Assert.Contains("0s", Words(Panel<IAPOfferPanel>()));
        Assert.Empty(Keys);
        Assert.Empty(OnSale);
    }

    [Fact]
    public void An_offer_lets_the_chapter_begin_first()
    {
        Begin("mg_stage002");
        // Switched back on only after the skip, so that just the stories of the chapter entered
        // next are played.
        Game.SkipsStories = false;
        List<string> shown = [];
        PanelManager.onPanelShown += panel => shown.Add(panel.GetType().Name);
        NextStage();
        GoOnTo<IAPOfferPanel>();
        Assert.Equal(nameof(EpisodeTitlePanel), shown[0]);
        Assert.Contains(nameof(StorySequencePanel), shown);
        // The offer may come only when no story is running or waiting.
        Assert.False(Game.Get<IStorySequenceService>().IsBusy);
    }

    [Fact]
    public void One_for_money_is_granted_once_and_needs_a_connection()
    {
        var panel = ArriveInChapterThree();
        var (drops, nuts) = (Game.Balance(Drops), Game.Balance(Nuts));
        Utils.NetworkConnection.UpdateHasConnection(false);
        Assert.False(Game.CanClick("Buy", panel.Object));
        Utils.NetworkConnection.UpdateHasConnection(true);

        Game.Click("Buy", panel.Object);
        // A cancelled purchase must leave the offer on sale: its key is still there and leads back
        // to the panel.
        Game.Click("UI/Shop/Cancel");
        Game.ClearScreen();
        Game.Click(Assert.Single(Keys));
        Await<IAPOfferPanel>();
        Pay();
        var bought = Await<OfferPurchaseConfirmationPanel>();
        Game.Picture("offer-bought");
        Assert.True(CountersAreInSight);
        Assert.Contains(Words(bought), words => words.StartsWith("First Wages"));
        Assert.Contains("sfx_get_drop", Game.Heard);
        Assert.Empty(Keys);
        Assert.Equal(["offer_1"], Reported.AtBackend("purchase", "product"));
        // Repeated views are folded together by Distinct, so the check is that views name no other
        // product, not how often they were reported.
        Assert.Equal(["View Promo nerith.makedo.offer_1"], Reported.AtBackend("action", "name", "source").Where(report => report.StartsWith("View")).Distinct());

        Game.Restart(kill: true);
        Game.Frames(5);
        // The kill and the frames after it give the purchase a chance to be lost or granted again;
        // the sums allow neither.
        Assert.Equal((drops + 200, nuts + 300), (Game.Balance(Drops), Game.Balance(Nuts)));
        Assert.Empty(OnSale);
    }

    [Fact]
    public void One_that_was_never_seen_still_waits_after_the_next_start()
    {
        Begin("mg_stage003");
        // Resetting and then marking it as triggered builds the state of a game that ended between
        // the trigger and the panel.
        Offer(Wages).OfferSavedData.Reset();
        Offer(Wages).OfferSavedData.SetTriggered();
        Game.Restart();
        GoOnTo<IAPOfferPanel>();
    }

    [Fact]
    public void A_job_brings_its_offer_after_its_parcel_and_the_costume_is_introduced()
    {
        Begin("mg_stage004");
        Meet("mg_worker_02");
        Game.ClearScreen();
        ClaimJobsUntil(() => Jobs[0].staticDataId == "mg_goal_4a3");
        var card = OpenCard(Jobs[0]);
        // The claiming button is found as the first one not named "Close", so the order of the
        // card's buttons matters here.
        Game.Click(card.InChildren<PushButton>().First(key => key.Name != "Close"));
        Await<RewardsPanel>();
        // The parcel's rewards are on show, and the offer has to wait behind them.
        Assert.Null(Game.Showing<IAPOfferPanel>());
        Assert.Contains("Odile's Evening Out", Words(GoOnTo<IAPOfferPanel>()));
        Game.Picture("offer-opera");
        Pay();
        Await<OfferPurchaseConfirmationPanel>();
        Game.Click("UI/OffersPanel/Bought/Take");
        // The character who came in the parcel is introduced first.
        GoOnTo<CostumeObtainedPanel>();
        Assert.Equal(1, Game.Balance("mg_workercostume_02"));
    }

    [Fact]
    public void One_for_drops_takes_its_price_and_opens_the_parcel_that_it_paid()
    {
        Begin("mg_stage004");
        // One drop short of the price of 25, so that the first attempt must end at the upsell
        // panel with nothing taken.
        Game.Get<ICurrencyService>().SetCurrencyAmount(Drops, 24, null);
        foreach (var room in Rooms) Open(room);
        Assert.Equal([Post, Wages], OnSale);
        Assert.True(Offer(Post).OfferSavedData.Shown);
        Game.Picture("offer-keys");
        Game.Click(Keys[0]);
        var panel = Await<GameCurrencyOfferPanel>();
        Game.Picture("offer-post");
        Assert.Superset(new HashSet<string> { "Ribboned Parcel", "× 200", "25" }, Words(panel).ToHashSet());
        Game.Click("Buy", panel.Object);
        Await<ZerriumUpsellPanel>();
        Game.Escape();
        AssertNothingOpens();
        Assert.Equal((24, false), (Game.Balance(Drops), Offer(Post).IsPurchased));

        Game.Gain(Drops, 1);
        List<double> gains = [];
        Game.Get<IActionService>().Subscribe<CurrencyChangedAction>(action => gains.Add(action.difference));
        Game.Click(Keys[0]);
        Game.Click("Buy", Await<GameCurrencyOfferPanel>().Object);
        // The last two changes are the 200 and the price of 25. What was gained before them is the
        // parcel's content, paid before a card is dealt.
        Assert.Equal([200, -25], gains[^2..]);
        var paid = gains[..^2];
        Await<OfferPurchaseConfirmationPanel>();
        Game.Click("UI/OffersPanel/Bought/Take");
        // A card's amount is the word starting with "x "; cutting two characters turns "x 12" into
        // 12. Both lists are sorted, as cards may come in another order than the payments.
        var shown = DealAllCards().Select(card => double.Parse(card.Single(word => word.StartsWith("x "))[2..]));
        Assert.Equal(paid.Order(), shown.Order());
        Assert.Equal([Wages], OnSale);
    }

    [Fact]
    public void Whoever_came_in_the_parcel_is_introduced_once_it_was_opened()
    {
        Begin("mg_stage004");
        Game.Gain(Drops, 25);
        foreach (var room in Rooms) Open(room);
        // Lets a character arrive in the middle of the purchase, before the parcel is opened, so
        // that the introduction has a reason to come too early.
        Game.Get<IActionService>().Subscribe<GameCurrencyOfferPurchaseStateAction>(_ => Meet("mg_worker_05"));
        Game.Click(Keys[0]);
        Game.Click("Buy", Await<GameCurrencyOfferPanel>().Object);
        Await<OfferPurchaseConfirmationPanel>();
        Game.Click("UI/OffersPanel/Bought/Take");
        DealAllCards();
        Await<CharacterObtainedPanel>();
    }

    [Fact]
    public void Offers_wait_for_each_other_and_one_that_has_ended_meanwhile_is_left_out()
    {
        Begin("mg_stage001");
        // Keeps the screen occupied while the offers arrive. The brief one runs out behind it and
        // must not turn up later.
        PanelManager.Instance!.ShowPanel<QuitPanel>(clearActive: false);
        Load(At("now", Now), OfferRecord("brief", "now", "'_offerDuration':0.0001"), OfferRecord("one", "now"),
            OfferRecord("two", "now", rewards: "'mg_reward_worker_04_1','mg_reward_card_03_8','mg_reward_col_01'"));
        Await<QuitPanel>();
        Game.Escape();
        AssertNothingOpens();

        Game.Click(Keys[0]);
        Assert.DoesNotContain("+", Words(Await<GameCurrencyOfferPanel>()));
        Game.Click("Buy", Panel<GameCurrencyOfferPanel>().Object);
        Await<OfferPurchaseConfirmationPanel>();
        Game.Escape();
        // The next offer opens by itself once the confirmation is closed; no key is clicked for
        // it.
        var words = Words(Await<GameCurrencyOfferPanel>());
        Game.Picture("offer-cards");
        Assert.Superset(new HashSet<string> { "Bram", "0 / 3", "Bakery", "Tin Hen" }, words.ToHashSet());
        // Rewards are joined by plus signs, so three rewards show two, and the single-reward offer
        // before it showed none.
        Assert.Equal(2, words.Count(word => word == "+"));
        Game.Escape();
        AssertNothingOpens();
        Assert.Equal(42, Game.Balance(Drops));
    }

    [Fact]
    public void The_sixth_chapter_begins_with_a_birthday()
    {
        Begin("mg_stage005");
        // The offer is brought by the arrival in the sixth chapter, so the test starts in the
        // fifth. "2d 23h" means that a three-day countdown has just begun.
        NextStage();
        Assert.Superset(new HashSet<string> { "Gus's birthday hat", "× 600", "2d 23h" }, Words(GoOnTo<IAPOfferPanel>()).ToHashSet());
        Game.Picture("offer-birthday");
    }
}
