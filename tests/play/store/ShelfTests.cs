/*
 * Checks the store's shelf of cards: which cards it offers, how a price climbs with each purchase,
 * when the shelf is filled anew, and what a restart or a bad save leaves of it. Apart from the
 * outing's test, each begins with StartChapterThreeWith, which makes the cards known before the
 * chapter that draws them. The tests then buy or let time pass, and compare OnShelf and
 * MinutesLeft with what they expect. Both read the running game at each use, so they follow a
 * redraw or a restart without being set up again.
 */
using Nerith.Implementation;

namespace Tests.Store;

public class ShelfTests : StoreTest
{
    const string Galley = "mg_card_generator01", Bakery = "mg_card_generator03";
    const long Minute = 60_000;

    static UpgradeableStorePurchasePanel Shelf => Store.UpgradeableCurrencies;
    static UpgradeableStorePurchaseView[] Places => [.. Shelf.Items!.Select(place => place.Get<UpgradeableStorePurchaseView>()!)];
    /// <summary>
    /// The result is an array of values, so one kept in a variable stays as it was and can be
    /// compared with the shelf after a restart.
    /// </summary>
    static (string Card, int Bought)[] OnShelf => [.. Places.Select(place => (place.AssignedCurrency, place.PurchasedCount))];

    /// <summary>
    /// Both times are in milliseconds. The difference becomes a double before it is divided, so
    /// parts of a minute are kept: 5,430,000 gives 90.5.
    /// </summary>
    double MinutesLeft => (double)(Shelf.cardRefreshExpiry - Game.Now) / Minute;

    /// <summary>A stage draws its cards as it begins.</summary>
    void StartChapterThreeWith(params string[] cards)
    {
        // The cards have to be welcomed between the two stages: the shelf is still empty in the
        // second, and the third draws from what the player has by then.
        Game.StartAt("mg_stage002");
        Assert.Empty(OnShelf);
        Welcome(cards);
        Game.SkipTo("mg_stage003");
        Game.Gain(Nuts, 1000);
    }

    void BuyFirst()
    {
        // Buys without any clicks. It leaves the first place with a count above zero, by which the
        // refill test tells an old shelf from a new one.
        Places[0].Entity.SetNewRewardId(Places[0].AssignedCurrency, Places[0].PurchasedCount);
        Places[0].Entity.AttemptPurchase(new());
    }

    void Nap(double minutes)
    {
        // The length is handed over in seconds, so a nap of 30 minutes is passed as 1800.
        // Dispatching the action spares the test from owning a nap.
        Game.Get<IActionService>().Dispatch(new TimeSkipActivatedAction(new TimeSkipCurrencyData("nap", null, minutes * 60, false, 1), default));
        Game.Frames(3);
    }

    [Fact]
    public void Each_card_has_a_price_of_its_own_which_rises_and_is_remembered()
    {
        StartChapterThreeWith(Galley, Bakery, Pim, "mg_worker_02");
        OpenStore();
        // Four cards were welcomed, but the shelf has three places. Their order isn't fixed, so
        // both sides are compared sorted.
        Assert.Equal([Galley, Bakery, Pim], OnShelf.Select(place => place.Card).Order());
        var card = OnShelf[0].Card;
        var owned = Game.Balance(card);
        var panel = Choose<CharacterCurrencyPurchasePanel>(Shelf.Items![0]);
        foreach (var price in new[] { 8, 10, 12 })
        {
            Assert.Equal($"{price}", PriceOn(panel.Object));
            var before = Game.Balance(Nuts);
            Confirm(panel);
            Assert.Equal(before - price, Game.Balance(Nuts));
        }
        Assert.Equal(owned + 3, Game.Balance(card));
        AssertReads(panel, $"{owned + 3} / 3");
        Game.Escape();
        Game.Play(0.3);
        // Three purchases at 8, 10 and 12 bring the first card to 14, while its neighbours still
        // cost 8.
        Assert.Equal(["14", "8", "8"], Shelf.Items.Select(PriceOn));
        Assert.Equal("8", PriceOn(Choose<CharacterCurrencyPurchasePanel>(Shelf.Items[1]).Object));

        var shown = OnShelf;
        // Ninety minutes are less than the two hours of a shelf, so cards and counts must both
        // come back from the save.
        Game.Restart(TimeSpan.FromMinutes(90));
        Assert.Equal(shown, OnShelf);
        Game.ClearScreen();
        GoOnOuting();
        SwitchTo("mg_content");
        Assert.Equal(shown, OnShelf);
    }

    [Fact]
    public void The_shelf_is_filled_anew_every_two_hours_which_naps_shorten()
    {
        // Bram is raised to his highest level before the shelf is drawn again, which keeps him out
        // of the later draws and leaves just three candidates.
        StartChapterThreeWith(Galley, Bakery, Pim, Bram);
        while (!Card(Bram).isMaxLevel) Improve(Bram);
        // Rounding up makes sure that the old shelf runs out, so the steps start from a new one
        // with about 120 minutes left.
        Nap(Math.Ceiling(MinutesLeft));
        (Action Pass, bool IsNew, double MinutesLeft)[] steps =
        [
            (() => Nap(30), false, 90),
            (() => Game.Sleep(TimeSpan.FromMinutes(30)), false, 60),
            (() => Nap(180), true, 120),
            (() => Game.Sleep(TimeSpan.FromMinutes(130)), true, 110),
            (() => Game.Restart(TimeSpan.FromMinutes(290)), true, 60),
        ];
        foreach (var (pass, isNew, left) in steps)
        {
            // The same three cards come back at each draw, so only a count that returns to zero
            // shows that the shelf is new.
            BuyFirst();
            pass();
            Game.Frames(3);
            Assert.Equal(isNew, OnShelf.All(place => place.Bought == 0));
            Assert.Equal(left, MinutesLeft, tolerance: 1.5);
            Assert.Equal([Galley, Bakery, Pim], OnShelf.Select(place => place.Card).Order());
        }
    }

    [Fact]
    public void An_outings_bare_shelf_takes_the_first_cards_met_and_keeps_its_time()
    {
        const string stall = "ev-LR_card_generator01";
        StartWith();
        GoOnOuting();
        OpenStore();
        Assert.True(Game.Sees("UI/StorePanel/NoCards"));
        var expiry = Shelf.cardRefreshExpiry;

        Game.ClearScreen();
        Welcome(stall);
        Game.Gain("ev-LR_currency_soft", 8);
        var owned = Game.Balance(stall);
        OpenStore();
        Confirm(Choose<CharacterCurrencyPurchasePanel>(Assert.Single(Shelf.Items!)));
        // Neither filling the bare shelf nor buying from it may move the expiry noted while it was
        // empty.
        Assert.Equal((owned + 1, expiry), (Game.Balance(stall), Shelf.cardRefreshExpiry));

        OpenStore();
        Assert.Equal([(stall, 1)], OnShelf);
    }

    [Fact]
    public void What_is_stored_wrongly_is_drawn_anew()
    {
        StartChapterThreeWith(Galley, Bakery, Pim);
        // Of the three entries one names no known card and one is null. Both places are drawn
        // again with a count of 0, while Pim keeps his 2.
        QvPlayerPrefs.SetString(Utils.Prefs.StoreCyclingDataKey, $$$"""
            {"mg_stage003":{"UniqueStageId":"mg_stage003","ActiveCurrencies":[{"currencyId":"gone","purchaseCount":4},null,{"currencyId":"{{{Pim}}}","purchaseCount":2}]}}
            """);
        Game.Restart();
        Assert.Equal([(Galley, 0), (Bakery, 0), (Pim, 2)], OnShelf.Order());

        LoggedErrors.Expect("Failed to deserialize the saved store chips Active Cycle.");
        // Nothing can be read from this value, so the whole shelf is drawn again and Pim's count
        // falls from 2 to 0. The expected error is announced before the restart that logs it.
        QvPlayerPrefs.SetString(Utils.Prefs.StoreCyclingDataKey, "AAEAAAD/////AQAAAAAAAAAMAgAAAA==");
        Game.Restart();
        Assert.Equal([(Galley, 0), (Bakery, 0), (Pim, 0)], OnShelf.Order());
    }
}
