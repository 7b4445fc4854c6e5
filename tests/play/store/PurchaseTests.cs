/*
 * Buys a pack of Drops with money and checks that it is granted exactly once, whatever goes wrong
 * between payment and confirmation. BuyUntil pays, holds back the shop's answer until its
 * listeners are in place, then cuts the power at the chosen step. AfterRestart kills and restarts
 * the game and returns the balance with the number of transactions still open at the shop. Those
 * two figures tell the outcomes apart: granted and closed, parked and closed, or still open. Other
 * tests cover failed sales, a disk that refuses saves, damaged records of parked purchases and
 * what the player is told.
 */
using Engine.Core;
using Platform;
using Vantor.Implementation;

namespace Tests;

/// <summary>Purchases with money, from the shop's sheet to its confirmation.</summary>
public class PurchaseTests : PlayTest
{
    const string Drops = "shrd_currency_hard", Pack = "shrd_store_drops_2";
    /// <summary>
    /// The pack holds 250 Drops, so a second grant would show as 550.
    /// </summary>
    const double AtFirst = 50, WithPack = 300;

    /// <summary>
    /// Paid and Confirmed lie just before and just after the delivery; the steps between are
    /// reported by callbacks while it runs.
    /// </summary>
    public enum Step { Paid, Answered, Granted, Announced, Saving, Confirming, Confirmed }

    readonly List<bool> answers = [];
    /// <summary>
    /// Read at each frame by the handler set up in the constructor, so it also takes effect after a
    /// restart, when the game has loaded its data anew.
    /// </summary>
    bool isPackAway;
    /// <summary>
    /// Set by BuyUntil to catch the moment of the answer; in the other tests it stays null.
    /// </summary>
    Action? onAnswer;

    static LocalShop Shop => LocalShop.Current;

    public PurchaseTests()
    {
        // The pack disappears, as an outing's item does while the main game is played.
        Game.Framed += () =>
        {
            if (isPackAway && Scenes.Find<NerithStartup>() is { IsPlaying: true } && Game.Container.CanResolve<IStorePurchase>(Pack))
                Game.Get<IDataLoaderService>().ClearData(Game.Container.Resolve<IStorePurchaseData>(Pack)!);
        };
        Game.StartAt();
        // Later kills fall back on the last save, so there has to be one with the opening balance.
        Save();
    }

    [Theory, Trait("Length", "Long")]
    [InlineData(Step.Paid), InlineData(Step.Answered), InlineData(Step.Granted), InlineData(Step.Announced)]
    [InlineData(Step.Saving), InlineData(Step.Confirming), InlineData(Step.Confirmed)]
    public void A_purchase_is_granted_once_wherever_the_power_fails(Step step)
    {
        BuyUntil(step);
        Assert.Equal((WithPack, 0), AfterRestart());
        // The second restart shows that the grant was kept and is not repeated.
        Assert.Equal((WithPack, 0), AfterRestart());
    }

    /// <summary>
    /// Granted and Announced are left out: nothing is granted while the pack is away, and BuyUntil
    /// fails if its step is never reached.
    /// </summary>
    [Theory, Trait("Length", "Long")]
    [InlineData(Step.Paid), InlineData(Step.Answered), InlineData(Step.Saving), InlineData(Step.Confirming), InlineData(Step.Confirmed)]
    public void An_outings_item_waits_for_its_outing_and_is_granted_once(Step step)
    {
        // The last outing entered is what lets the purchase be parked. The next test leaves it
        // unset, and there the purchase stays with the shop.
        QvPlayerPrefs.SetString(Utils.Prefs.LastEventEnteredId, "ev-LR_settings");
        Save();
        BuyUntil(step, awayMeanwhile: true);
        // The balance has not moved and yet the shop has nothing open, so the purchase must now be
        // in the parked list, once, under its outing's content.
        Assert.Equal((AtFirst, 0), AfterRestart());
        Assert.Single(NerithPurchaseManager.NerithInstance!.LoadPendingPurchaseDictionary()["ev-LR_content"]!);
        isPackAway = false;
        Assert.Equal((WithPack, 0), AfterRestart());
        Game.WaitFor(NerithPurchaseManager.PENDING_CONTENT_SPECIFIC_PURCHASE_CONFIRMATION_BODY_LOCALISATION_KEY);
        Assert.Equal((WithPack, 0), AfterRestart());
        Assert.False(NerithPurchaseManager.NerithInstance!.HasPendingPurchases());
    }

    [Fact]
    public void What_can_be_neither_granted_nor_parked_stays_with_the_shop()
    {
        LoggedErrors.Expect("Potential payment without reward", "Purchase failed");
        BuyUntil(Step.Confirmed, awayMeanwhile: true);
        Game.WaitFor<PaymentFailedPanel>();
        // The transaction stays open, so the shop can deliver it again once the pack is back.
        Assert.Equal((AtFirst, 1), AfterRestart());
        isPackAway = false;
        Assert.Equal((WithPack, 0), AfterRestart());
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void With_a_full_disk_it_stays_unconfirmed_and_is_granted_once(bool savesLater)
    {
        LoggedErrors.Expect("journal");
        // Saves begin with the two journals in turn, and a folder in the place of the next lets none through.
        var journal = Directory.GetFiles(Game.DataFolder, "journal.*", SearchOption.AllDirectories).Single();
        // If the save made so far is journal.0, the folder is named journal.1, and the other way
        // round.
        var nextJournal = Directory.CreateDirectory(Path.ChangeExtension(journal, journal.EndsWith('0') ? "1" : "0")).FullName;
        Ask();
        Game.Click("UI/Shop/Buy");
        Game.WaitUntil(() => answers.Count > 0);
        // The Drops are there in memory, but no save holds them, so the transaction must not be
        // confirmed yet.
        Assert.Equal((WithPack, 1), (Game.Balance(Drops), Shop.OpenTransactionCount));
        Directory.Delete(nextJournal);
        // With a later save the grant is on disk while the shop still has the transaction open,
        // and the next delivery must not grant it again. Without one the grant is lost with the
        // kill, and that delivery has to bring it.
        if (savesLater) Save();
        Assert.Equal((WithPack, 0), AfterRestart());
    }

    [Theory]
    [InlineData(LocalShop.Troubles.None, "UI/Shop/Cancel")]
    [InlineData(LocalShop.Troubles.None, "Escape")]
    [InlineData(LocalShop.Troubles.Declined, "UI/Shop/Buy")]
    [InlineData(LocalShop.Troubles.Failing, "UI/Shop/Buy")]
    [InlineData(LocalShop.Troubles.Unavailable, null)]
    public void A_purchase_that_fails_says_so_and_changes_nothing(LocalShop.Troubles trouble, string? key)
    {
        Shop.Trouble = trouble;
        Ask();
        if (key == "Escape")
        {
            Game.WaitFor<ShopSheet>();
            Game.Escape();
        }
        else if (key is not null) Game.Click(key);
        Game.WaitFor("UI/GenericPurchaseFailurePanel/GenericError");
        Game.Play(0.5);
        Game.Picture("store-no-sale");
        Game.Click("UI/GenericButtonText/Okay");
        Game.WaitUntil(() => Game.TopPanel is null);
        // The buyer's callback must be answered exactly once, with false.
        Assert.Equal([false], answers);
        Assert.Equal((AtFirst, 0), (Game.Balance(Drops), Shop.OpenTransactionCount));
    }

    [Fact]
    public void The_wait_for_the_shop_ends_while_time_stands_still_and_a_late_answer_is_granted()
    {
        Shop.Trouble = LocalShop.Troubles.NoAnswer;
        // The quit panel brings the clock's scale to 0, so the wait for the shop cannot be counted
        // in game time.
        PanelManager.Instance!.ShowPanel<QuitPanel>(clearActive: false);
        Ask();
        Game.Frames(4, seconds: 10);
        Game.Picture("store-sheet");
        Game.Click("UI/Shop/Buy");
        Game.Frames(29, seconds: 1);
        Assert.Equal((0f, 0), (Clock.Scale, answers.Count));
        Game.WaitFor("UI/GenericPurchaseFailurePanel/TimeoutError", seconds: 3);

        Shop.DeliverOpenTransactions();
        Game.WaitFor<GenericPurchaseConfirmationPanel>();
        Game.Play(0.5);
        Game.Picture("store-bought");
        Assert.Null(Game.Showing<PaymentFailedPanel>());
        // The callback was used up by the timeout. The late delivery grants the pack and shows its
        // confirmation, but must not answer a second time.
        Assert.Equal([false], answers);
        Assert.Equal((WithPack, 0), (Game.Balance(Drops), Shop.OpenTransactionCount));
    }

    [Theory]
    [InlineData("""{"other":[null,{"iapName":"drops_2"},{"iapName":"gone"},{"iapName":""}]}""", WithPack, "\"gone\"", "")]
    [InlineData("AAEAAAD/////", AtFirst, "", "AAEAAAD/////")]
    public void Nothing_that_is_parked_is_thrown_away(string stored, double balance, string staying, string putAside)
    {
        const string key = NerithPurchaseManager.PendingPurchasesKey;
        LoggedErrors.Expect("ProcessPurchasable", "Potential loss of purchasing data");
        QvPlayerPrefs.SetString(key, stored);
        // The next restart is a kill, so the prepared text has to be saved first.
        Save();
        Assert.Equal((balance, 0), AfterRestart());
        Assert.Contains(staying, QvPlayerPrefs.GetString(key));
        Assert.DoesNotContain("drops_2", QvPlayerPrefs.GetString(key));
        Assert.Equal(putAside, QvPlayerPrefs.GetString(key + "_unreadable"));
    }

    /// <summary>Frames between the click that pays and the closed window.</summary>
    [Theory, InlineData(0), InlineData(1), InlineData(2), InlineData(3), InlineData(30)]
    public void Who_closes_the_window_while_paying_is_told_at_the_next_start_what_arrived(int frames)
    {
        Ask();
        Game.Click("UI/Shop/Buy");
        // The more frames pass, the further the purchase has got when the window closes. In each
        // case the confirmation must show at the next start.
        Game.Frames(frames);
        Game.Restart();
        Game.WaitFor<GenericPurchaseConfirmationPanel>();
        Assert.Equal((WithPack, 0), (Game.Balance(Drops), Shop.OpenTransactionCount));
        Game.Play(1);
        Game.TopPanel!.Close();
        Game.Play(1);
        Game.Restart();
        // Once the player has closed the confirmation, it must not come back.
        Assert.False(Game.TryWait(() => Game.TopPanel is GenericPurchaseConfirmationPanel, 1));
    }

    [Fact]
    public void Of_two_packs_that_arrive_at_one_start_each_is_told()
    {
        // Without answers both transactions stay open, so the next start has two deliveries to
        // deal with at once.
        Shop.Trouble = LocalShop.Troubles.NoAnswer;
        foreach (var pack in (string[])[Pack, "shrd_store_drops_3"])
        {
            Game.Container.Resolve<IStorePurchase>(pack)!.AttemptPurchase(new(), null);
            Game.Click("UI/Shop/Buy");
            Game.Play(1);
        }
        Assert.Equal(2, Shop.OpenTransactionCount);
        Game.Restart();
        List<string> told = [];
        for (var packs = 0; packs < 2; packs++)
        {
            var panel = Game.WaitFor<GenericPurchaseConfirmationPanel>();
            Game.Play(1);
            told.Add(panel.InChildren<SimpleCurrencyDisplay>()[0].InChildren<Engine.Controls.Label>()[0].Text);
            Game.TopPanel!.Close();
            Game.Play(1);
        }
        // Different texts show that each pack had its own panel, not one of them twice.
        Assert.Distinct(told);
        Assert.Null(Game.Showing<GenericPurchaseConfirmationPanel>());
    }

    void Save() => Assert.True(Game.Get<SerializationService>().SaveAndWait());

    /// <summary>
    /// The answer is noted before the hook runs, so it is on record even when the hook cuts the
    /// power.
    /// </summary>
    void Ask() => Game.Container.Resolve<IStorePurchase>(Pack)!.AttemptPurchase(new(), bought =>
    {
        answers.Add(bought);
        onAnswer?.Invoke();
    });

    void BuyUntil(Step step, bool awayMeanwhile = false)
    {
        Ask();
        // The pack may go only after Ask, which has to find it in the container.
        isPackAway = awayMeanwhile;
        Shop.Trouble = LocalShop.Troubles.NoAnswer;
        Game.Click("UI/Shop/Buy");
        // The payment is now open at the shop but unanswered, so the listeners below are in place
        // before anything is granted.
        Game.WaitUntil(() => Shop.OpenTransactionCount == 1);

        var (bus, wasReached) = (Game.Get<IActionService>(), false);
        onAnswer = () => At(Step.Answered);
        bus.Subscribe<CurrencyChangedAction>(_ => At(Step.Granted));
        bus.Subscribe<IapItemPurchasedAction>(_ => At(Step.Announced));
        bus.Subscribe<PreSerializationAction>(_ => At(Step.Saving));
        Shop.Confirming += _ => At(Step.Confirming);
        At(Step.Paid);
        Shop.DeliverOpenTransactions();
        At(Step.Confirmed);
        // A step that never came would leave the power on and the test without meaning.
        Assert.True(wasReached);

        void At(Step reached)
        {
            // The delivery goes on after the cut and may report the same step again, so just the
            // first report counts.
            if (reached != step || wasReached) return;
            wasReached = true;
            Game.CutPower();
        }
    }

    (double Drops, int Open) AfterRestart()
    {
        // The game is killed, not closed, so what was not saved is lost. The frames after it give
        // the start time to handle deliveries and parked purchases.
        Game.Restart(kill: true);
        Game.Frames(3);
        return (Game.Balance(Drops), Shop.OpenTransactionCount);
    }
}
