/*
 * Plays the store's parcels and its free post bag: when they are on sale, what they cost, how they
 * open and whether their stated odds hold. Unwrap taps an open parcel through to its end and
 * returns the amounts read from the cards, which tests compare with what was paid out.
 * AssertOddsAfterMeeting checks the odds for a given crew, and relies on DrawWithin to open ten
 * thousand of each parcel and hold them against the figures on the tile. The crew matters
 * throughout, because the cards a parcel may hold depend on who has been met.
 */
using System.Numerics;
using Engine.Controls;
using Engine.Core;
using Vantor.Implementation;

namespace Tests.Store;

public class ParcelTests : StoreTest
{
    const string Aunt = "mg_store_crate_1_aunt", Brown = "mg_store_crate_2_brown", Ribbon = "mg_store_crate_3_ribbon";

    /// <summary>
    /// The names are read from the tiles at each use, in the store's order, so a test sees a change
    /// after reopening the store.
    /// </summary>
    static string[] OnSale => [.. Store.Crates.InChildren<CrateStorePurchaseView>().Select(tile => tile.Name)];

    /// <returns>The amount on each card.</returns>
    List<string> Unwrap()
    {
        // The rewards panel must already be on its way, since this waits for it to settle. Each
        // tap must take exactly one card from the count.
        var view = Settled<RewardsPanel>().InChildren<RewardView>().Single();
        List<string> amounts = [];
        Game.Play(0.5);
        for (var left = view.CardsLeft; left > 0; left--)
        {
            Game.ClickAt(new(540, 960));
            // Once the last card lies there, the whole count goes, and these words with it.
            Game.Play(0.1);
            Assert.Equal(left > 1, Words(view).Contains("Click for the next"));
            Game.Play(1);
            Assert.Equal(left - 1, view.CardsLeft);
            // A card shows a single word beginning with "x ", and that is its amount.
            amounts.Add(Words(view.InChildren<PayoutCard>().Single()).Single(word => word.StartsWith("x ")));
        }
        Game.Picture("store-parcel-open");
        Assert.Contains("sfx_parcel_string", Game.Heard);
        // One more tap after the last card has to close the rewards panel.
        Game.ClickAt(new(540, 960));
        Assert.IsNotType<RewardsPanel>(Game.TopPanel);
        return amounts;
    }

    [Fact]
    public void A_parcel_bursts_as_its_box_opens_and_each_card_is_heard_before_it_lands()
    {
        StartWith("mg_card_generator01");
        SetBalance(Nuts, 40);
        OpenStore();
        Confirm(Choose<CratePurchasePanel>(Store.Crates.GetObjectForPurchase(Aunt)));
        var view = Settled<RewardsPanel>().InChildren<RewardView>().Single();
        Game.Play(0.5);
        Game.ClickAt(new(540, 960));
        Game.Play(0.1);
        Assert.Equal("sfx_parcel_open", Game.Heard[^1]);
        // The first card turns on its way, and must never be seen in mirror writing.
        var face = view.InChildren<PayoutCard>().Single().Transform;
        for (var frame = 0; frame < 20; frame++)
        {
            // This is the sideways direction of the card's face after its holder has turned. At
            // scale 1 a half turn gives -1, which is mirror writing, while a scale of -1 brings it
            // back to 1. The small allowance below zero is for a card seen edge-on.
            Assert.InRange(Vector3.Transform(Vector3.UnitX * face.LocalScale.X, face.Parent!.LocalRotation).X, -0.01f, 10);
            Game.Frames(1);
        }
        // The first card is already out, so the loop runs once more than there are cards left:
        // with 3 left it goes round four times and taps after the first three.
        for (var left = view.CardsLeft; left >= 0; left--)
        {
            Game.WaitUntil(() => Game.Heard[^1].StartsWith("sfx_get"), 0.7);
            // The card is still short of its full size when its sound is heard, so the sound comes
            // before the landing.
            Assert.True(view.InChildren<PayoutCard>().Single().Transform.Parent!.LocalScale.X < 0.9f);
            Game.Play(1);
            if (left > 0) Game.ClickAt(new(540, 960));
        }
    }

    [Fact]
    public void A_parcel_costs_its_price_opens_card_by_card_and_the_aunts_gives_way_to_the_brown_one()
    {
        StartWith("mg_card_generator01");
        SetBalance(Nuts, 39);
        OpenStore();
        Assert.Equal([Aunt, Ribbon, "mg_store_crate_4_trunk"], OnSale);
        var panel = Choose<CratePurchasePanel>(Store.Crates.GetObjectForPurchase(Aunt));
        AssertReads(panel, "Nuts still to find: 1");
        // With 39 Nuts for a price of 40, confirming must leave the store on top and the balance
        // alone.
        Confirm(panel);
        Game.Play(0.3);
        Assert.Equal((Store, 39), (Game.TopPanel, Game.Balance(Nuts)));

        SetBalance(Nuts, 40);
        CurrencyAmount[] paid = [];
        // The payouts are caught as they are awarded, so that the cards can be compared with them
        // one by one and in order.
        CrateStorePurchase.onCratePayoutsAwarded += payouts => paid = payouts;
        panel = Choose<CratePurchasePanel>(Store.Crates.GetObjectForPurchase(Aunt));
        var place = Store.InChildren<ScrollView>().Single().VerticalPosition;
        Assert.Equal("40", PriceOn(panel.Object));
        AssertReads(panel, "Nuts", "up to 30", "Pim", "Common", "Galley", "Common");
        Confirm(panel);
        Assert.Equal(paid.Select(payout => $"x {payout.currencyAmount}"), Unwrap());
        // The parcel took all 40 Nuts, so the balance is now just what its own payouts brought.
        // Pim's three cards are counted apart from them.
        Assert.Equal((3, paid.Where(payout => payout.currencyId == Nuts).Sum(payout => payout.currencyAmount)), (Game.Balance(Pim), Game.Balance(Nuts)));
        Game.WaitUntil(() => Game.TopPanel is not (null or RewardsPanel or StorePanel), what: "the greeting of Pim");

        OpenStore();
        // Buying a parcel must not lose the player's place: the store opens again where it was
        // scrolled to before.
        Assert.Equal(place, Store.InChildren<ScrollView>().Single().VerticalPosition, 0.01f);
        Assert.Equal([Brown, Ribbon, "mg_store_crate_4_trunk"], OnSale);
        // Improving Pim uses up the player's cards of her.
        SetBalance(Pim, 0);
        Game.ClearScreen();
        OpenStore();
        Assert.Equal([Brown, Ribbon, "mg_store_crate_4_trunk"], OnSale);
        Game.Gain(Nuts, 150);
        // With every character met, no greeting can follow the parcel, so the player must land in
        // the store with its close button working.
        Welcome([.. Game.Get<ICurrencyService>().GetAllCurrencies<IUpgradeableCurrency>().Where(card => card.IsCharacter()).Select(card => card.staticDataId)]);
        OpenStore();
        Confirm(Choose<CratePurchasePanel>(Store.Crates.GetObjectForPurchase(Ribbon)));
        Assert.Equal(4, Unwrap().Count);
        Game.WaitUntil(() => Game.TopPanel is StorePanel && Game.CanClick(Store.closeButton!));
    }

    [Fact]
    public void The_odds_shown_are_the_odds_drawn_and_nothing_is_more_than_its_up_to()
    {
        // The odds are checked for a growing crew, first with nobody new, and then over again in
        // an outing with its own cards.
        StartWith();
        AssertOddsAfterMeeting();
        AssertOddsAfterMeeting("mg_card_generator01", Pim, Gus);
        AssertOddsAfterMeeting("mg_card_generator06", "mg_card_generator09", "mg_worker_06", "mg_worker_08", "mg_worker_10");
        Game.Play(0.4);
        Game.Picture("store-odds");

        Game.ClearScreen();
        GoOnOuting();
        AssertOddsAfterMeeting();
        AssertOddsAfterMeeting("ev-LR_card_generator01", "ev-LR_worker_01", "ev-LR_worker_03");
    }

    [Fact]
    public void The_trunk_comes_when_it_can_hold_something_rare_and_then_always_does()
    {
        const string trunk = "mg_store_crate_4_trunk";
        Game.StartAt("mg_stage004");
        OpenStore();
        Assert.DoesNotContain(trunk, OnSale);
        Game.SkipTo("mg_stage005");
        OpenStore();
        Assert.Contains(trunk, OnSale);
        var (rewards, currencies) = (Game.Get<IRewardService>(), Game.Get<ICurrencyService>());
        foreach (var newcomer in new[] { "mg_worker_01", "mg_worker_08", "mg_worker_11" })
        {
            // The guarantee is tested before each newcomer is welcomed, so the first round covers
            // the crew as it stands on reaching the stage. All 200 seeds must give at least one
            // rare or epic card, as a mere likelihood would not keep the promise.
            Assert.All(Enumerable.Range(0, 200), seed => Assert.Contains(rewards.CalculateRewards(["mg_crate_trunk"], seed),
                payout => currencies.GetCurrency(payout.currencyId)!.currencyData.rarityId is "shrd_rarity_rare" or "shrd_rarity_epic"));
            Welcome(newcomer);
        }
    }

    [Fact]
    public void A_parcel_promises_new_faces_only_while_some_may_come()
    {
        StartWith();
        OpenStore();
        AssertReads(Choose<CratePurchasePanel>(Store.Crates.GetObjectForPurchase(Ribbon)), "More cards, finer ones the further you get, and often a new face.");
        // Once every character is met no new face can come, so the text has to change when the
        // store is opened again.
        Welcome([.. Game.Get<ICurrencyService>().GetAllCurrencies<IUpgradeableCurrency>().Where(card => card.IsCharacter()).Select(card => card.staticDataId)]);
        OpenStore();
        AssertReads(Choose<CratePurchasePanel>(Store.Crates.GetObjectForPurchase(Ribbon)), "More cards, finer ones the further you get. Everybody who could be in it has come aboard.");
    }

    /// <summary>
    /// Welcomes the cards and reopens the store, so that the tiles show figures for the new crew.
    /// The post bag is held only against its tile, the parcels also against the panel that lists
    /// their chances.
    /// </summary>
    void AssertOddsAfterMeeting(params string[] cards)
    {
        Welcome(cards);
        OpenStore();
        var bag = Store.InChildren<NerithTimedRewardView>().Single();
        DrawWithin(bag, seed => Game.Get<IRewardService>().CalculateRewards([bag.Entity.timedRewardData.rewardId], seed));
        foreach (var tile in Store.Crates.InChildren<CrateStorePurchaseView>())
        {
            var parcel = tile.Entity.GetGachaReward()!;
            // The seed is ignored here because GetPayouts takes none. It is the call that a tile's
            // own purchase offers, so the draws come from there.
            var drawn = DrawWithin(tile, _ => ((CrateStorePurchase)tile.Entity).GetPayouts());
            Panel<GachaProbabilityPanel>().ConfigureAndShow(parcel);
            // Rows are keyed like the draws: by rarity for cards, and by currency for the rest,
            // where a tag ending in "soft" means the soft currency and any other means Drops.
            var rows = Panel<GachaProbabilityPanel>().InChildren<PotentialEarningsView>()
                .ToDictionary(row => row.RarityId.Length > 0 ? row.RarityId : row.CurrencyTagId.EndsWith("soft") ? NerithIdManager.SoftCurrencyId! : Drops, Words);
            // Equal sets fail both ways, for a kind that is drawn but not listed and for one that
            // is listed but never drawn.
            Assert.Equal(drawn.SelectMany(opened => opened.Keys).Distinct().Order(), rows.Keys.Order());
            foreach (var (kind, words) in rows)
            {
                Assert.InRange(drawn.Max(opened => opened.GetValueOrDefault(kind)), 1, Number(words[1]));
                Assert.DoesNotContain("99.9", words[2]);
                // A chance counts the parcels that hold the kind, however much of it is inside:
                // 2500 of 10,000 make 25 percent, and the row may then say 23 to 27.
                Assert.Equal(Number(words[2]), 100.0 * drawn.Count(opened => opened.ContainsKey(kind)) / drawn.Count, tolerance: 2);
            }
        }
    }

    /// <summary>So many parcels that their shares are the chances to half a point. None may pass the tile's figures.</summary>
    List<Dictionary<string, double>> DrawWithin(Component tile, Func<int, CurrencyAmount[]> draw)
    {
        // Payouts of one kind are added up within a parcel, so 20 and 30 Nuts count as 50. The
        // list is made at once because a draw may be random, and counting over a lazy sequence
        // would open other parcels each time.
        var currencies = Game.Get<ICurrencyService>();
        var drawn = Enumerable.Range(0, 10_000).Select(seed => draw(seed)
            .GroupBy(payout => ParcelOdds.KindOf(currencies.GetCurrency(payout.currencyId)!), payout => payout.currencyAmount)
            .ToDictionary(kind => kind.Key, kind => kind.Sum())).ToList();
        // The figure may share a word with "up to" or stand in the next one, and both ways are
        // read.
        var mostNuts = Number(Words(tile).SkipWhile(word => !word.StartsWith("up to")).First(word => word != "up to"));
        // Where no card can come, none is spoken of.
        var mostCards = tile.InChildren<StoreGachaChipSummary>().Sum(cards => Number(Words(cards).Single()));
        Assert.InRange(drawn.Max(opened => opened.GetValueOrDefault(NerithIdManager.SoftCurrencyId!)), 1, mostNuts);
        Assert.InRange(drawn.Max(opened => opened.Where(kind => kind.Key.Contains("rarity")).Sum(kind => kind.Value)), 0, mostCards);
        return drawn;
    }

    /// <summary>
    /// Strips the wording around a figure, so "up to 30" gives 30 and "25 %" gives 25.
    /// </summary>
    static double Number(string text) => double.Parse(text.Replace("up to", "").Trim(' ', '%'));

    [Fact]
    public void The_post_bag_is_told_in_the_footer_opened_for_nothing_and_fills_again()
    {
        Game.StartAt("mg_stage003");
        Store.Show();
        // At this stage neither the bag nor its sign in the footer may show; both belong to the
        // next one.
        Assert.False(Game.Sees("Post Bag") || Game.Sees("Footer/Post"));
        Game.SkipTo("mg_stage004");
        Game.Restart();
        Game.ClearScreen();
        Game.Click("Footer/Post");
        Settled<StorePanel>();
        Assert.False(Game.Sees("Footer/Post"));
        Assert.True(IsInView(Store.Crates.FTUClaimButton));

        SetOffline(true);
        Game.Picture("store-post-offline");
        Assert.True(Game.Sees("UI/StorePanel/PostOffline") && !Game.CanClick(Store.Crates.FTUClaimButton));
        SetOffline(false);
        Game.Click(Store.Crates.FTUClaimButton);
        Assert.Equal(4, Unwrap().Count);
        Assert.InRange(Game.Balance(Nuts), 15, 60);
        var reminder = Platform.NotificationCentre.Current.Pending[(int)LocalNotificationTypes.Timer_Trunk];
        // The reminder is set for the moment the bag is full again, 240 minutes from now.
        Assert.Equal(240, (reminder.FireTime - Game.Date).TotalMinutes, tolerance: 1);
        Game.ClearScreen();
        Assert.False(Game.Sees("Footer/Post"));

        Game.Sleep(TimeSpan.FromHours(3));
        OpenStore();
        Game.BringIntoView(Game.WaitFor("PostBag/Filling"));
        Game.Picture("store-post-filling");
        // Three of the four hours have passed, and the moments since the bag was opened bring the
        // last hour down to 59 minutes.
        Assert.True(Game.Sees("0h 59m") && !Store.Crates.FTUClaimButton.ActiveInScene);
        Game.ClearScreen();
        Game.Sleep(TimeSpan.FromHours(1));
        Game.ClearScreen();
        Assert.True(Game.Sees("Footer/Post"));
    }

    [Fact]
    public void A_parcel_with_a_slot_that_cannot_pay_is_not_sold()
    {
        StartWith();
        SetBalance(Drops, 80);
        var loader = Game.Get<IDataLoaderService>();
        // The old reward is cleared before another is loaded under the same id, so whatever refers
        // to that id now meets a slot that cannot pay.
        loader.ClearData(Game.Container.Resolve<IRewardData>("mg_reward_soft_150_250")!);
        loader.LoadData(new RandomObtainedCurrencyRewardData("mg_reward_soft_150_250", 1, 1, new(), ""));
        OpenStore();
        Confirm(Choose<CratePurchasePanel>(Store.Crates.GetObjectForPurchase("mg_store_crate_4_trunk")));
        Game.Play(0.3);

        // More Drops would not help, so none are offered.
        Assert.Equal((Store, 80), (Game.TopPanel, Game.Balance(Drops)));
    }
}
