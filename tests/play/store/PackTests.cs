/*
 * Plays purchases in the store through its panels, with money for Drops and the deal, and with
 * Drops for the jars. Balances are checked after each sale, so the figures in a test carry on from
 * one step to the next. When Drops run short, the upsell leads to the store and, for a level, back
 * to the panel that asked for them. The last test opens the store from each counter, then in an
 * outing and again at home, where the same sections must hold the goods of the content being
 * played.
 */
namespace Tests.Store;

/// <summary>Drops, the deal and the jars, and the ways into the store.</summary>
public class PackTests : StoreTest
{
    [Fact]
    public void Drops_are_sold_at_the_price_on_their_tile_and_the_deal_only_once()
    {
        StartWith();
        OpenStore();
        Game.Picture("store-top");
        Assert.Contains("music_store", Game.Heard);
        Assert.Equal(["x 80", "x 250", "x 600", "x 1300", "x 3500", "x 8000"], Store.Zerrium.entityViews.Select(tile => Words(tile)[1]));

        // Drops cost money, so their tiles must be out of reach while the game is offline.
        SetOffline(true);
        Assert.False(Game.Reach(Store.Zerrium.Items![0]));
        SetOffline(false);

        // The player starts with 50 Drops. The third tile adds 600, which makes 650, and the deal
        // adds 400, which makes 1050.
        foreach (var (tile, drops) in new[] { (Store.Zerrium.Items[2], 650), (Store.BestDeal.entityViews[0].Object, 1050) })
        {
            // The price is read from the tile first, then looked for on the panel and on the
            // shop's sheet, so the player is asked for one sum throughout.
            var price = PriceOn(tile);
            var panel = Choose<IapPurchasePanel>(tile);
            Assert.Equal(price, PriceOn(panel.Object));
            Confirm(panel);
            Game.WaitFor(price, within: Game.WaitFor<Platform.ShopSheet>().Object);
            Game.Click("UI/Shop/Buy");
            Game.Click("UI/PurchaseConfirmationPanel/Take");
            Game.WaitUntil(() => Game.TopPanel is null);
            Assert.Equal(drops, Game.Balance(Drops));
            OpenStore();
        }
        Assert.False(Game.Sees("Settling-In Jar"));
        // The sale of the deal has to outlast the session, so its absence is checked again after a
        // restart.
        Game.Restart();
        OpenStore();
        Assert.False(Game.Sees("Settling-In Jar"));

        // Without the deal the list is at its shortest above the parcels.
        Game.ClearScreen();
        Store.ShowAndScrollTo(0.7f);
        Game.Play(0.2);
        Assert.True(IsInView(Store.Crates.Items![2].InChildren<PriceKey>()[0].Object));

        GoOnOuting();
        OpenStore();
        Game.Picture("store-outing");
        Assert.False(Game.Sees("Settling-In Jar"));
    }

    [Fact]
    public void A_jar_costs_what_it_says_and_too_few_drops_lead_to_more()
    {
        StartWith();
        OpenStore();
        var jars = Store.SoftCurrency.Items!;
        Assert.Equal(["10", "45", "80"], jars.Select(PriceOn));
        // The key's actions run twice with no frame between them, as in a hasty double click. One
        // jar may be sold: 50 less 10 leaves 40 Drops, and the Nuts are 100 rather than 200.
        var key = Choose<SoftCurrencyPurchasePanel>(jars[0]).ConfirmButtonTransform.Get<PushButton>()!;
        key.onClickActions.Invoke();
        key.onClickActions.Invoke();
        Assert.Equal((40, 100), (Game.Balance(Drops), Game.Balance(Nuts)));
        Game.Click("UI/PurchaseConfirmationPanel/Take");
        Game.WaitUntil(() => Game.TopPanel is null && !Store.Object.Active);

        OpenStore();
        var panel = Choose<SoftCurrencyPurchasePanel>(jars[1]);
        AssertReads(panel, "x 500", "Big Jar of Nuts");
        // The jar costs 45 Drops and 40 are left, hence 5.
        AssertReads(panel, "Drops still to find: 5");
        Confirm(panel);
        Game.Click("UI/ZerriumUpsellPanel/Later");
        Game.WaitUntil(() => Game.TopPanel is null);

        OpenStore();
        Confirm(Choose<SoftCurrencyPurchasePanel>(jars[1]));
        Game.Click("UI/ZerriumUpsellPanel/More");
        Assert.False(panel.Object.ActiveInScene, "the question shines through the store");
        Game.Play(0.5);
        // The upsell and the jar's panel must both be gone, leaving the store alone and scrolled
        // to the Drops, with nothing spent on the way.
        Assert.Equal([Store], PanelManager.Instance!.GetActivePanels());
        Assert.True(IsInView(Store.Zerrium.Items![0]));
        Assert.Equal((40, 100), (Game.Balance(Drops), Game.Balance(Nuts)));
    }

    [Fact]
    public void Drops_that_are_missing_for_a_level_are_fetched_from_the_store_and_the_player_comes_back()
    {
        StartWith(Gus);
        // With no Drops the improvement cannot be paid for, so the click on the requirements panel
        // brings the upsell.
        SetBalance(Drops, 0);
        Game.Click("UI/Cards/Improve", OpenDetails<CharacterUpgradeDetailsPanel>("Gus").Object);
        Game.Click(Settled<UpgradeRequirementsPanel>().FTUTargetObject);
        Game.Click("UI/ZerriumUpsellPanel/More");
        Confirm(Choose<IapPurchasePanel>(Store.Zerrium.Items![0]));
        Game.Click("UI/Shop/Buy");
        Game.Click("UI/PurchaseConfirmationPanel/Take");
        // Once the purchase is confirmed, the requirements panel must come back on top by itself.
        // The same click that failed before then raises the card to level 1.
        Game.WaitUntil(() => Game.TopPanel is UpgradeRequirementsPanel);
        Game.Click(Settled<UpgradeRequirementsPanel>().FTUTargetObject);
        Assert.Equal(1, Card(Gus).level);
    }

    [Fact]
    public void Each_counter_leads_to_its_section_and_an_outing_has_shelves_of_its_own()
    {
        StartWith();
        foreach (var (currency, section) in new (string, StorePanel.IStoreGroup)[] { (Nuts, Store.SoftCurrency), (Drops, Store.Zerrium), (Glints, Store.TimeSkips) })
        {
            Panel<FooterPanel>().OpenStorePanel(currency);
            Game.Play(0.2);
            Assert.True(IsInView(section.Items![0]), currency);
        }
        Game.ClearScreen();
        GoOnOuting();
        Game.Click("Footer/Post");
        Game.Play(0.4);
        Game.Picture("store-outing");
        // Nobody is met there yet, so the post brings no cards.
        Assert.False(Game.Sees("up to 0"));
        Assert.True(Game.CanClick(Store.Crates.FTUClaimButton));
        Assert.Equal(["ev-LR_store_crate_2_brown", "ev-LR_store_crate_3_ribbon"], Store.Crates.InChildren<CrateStorePurchaseView>().Select(tile => tile.Name));
        var panel = Choose<SoftCurrencyPurchasePanel>(Store.SoftCurrency.Items![0]);
        AssertReads(panel, "Small Jar of Corks");
        Confirm(panel);
        // The first jar costs 10 Drops here as well, so 50 become 40, but it pays out the outing's
        // own soft currency.
        Assert.Equal((100, 40), (Game.Balance("ev-LR_currency_soft"), Game.Balance(Drops)));

        Game.ClearScreen();
        // Switching content must close the store. Opened again, the same section has to offer Nuts
        // and no longer the outing's Corks.
        SwitchTo("mg_content");
        Assert.False(Store.Object.Active);
        OpenStore();
        AssertReads(Choose<SoftCurrencyPurchasePanel>(Store.SoftCurrency.Items![0]), "Small Jar of Nuts");
    }
}
