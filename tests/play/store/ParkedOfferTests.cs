/*
 * Follows one offer that is paid for at home but delivered in the middle of an outing. The
 * delivery is put by, the shop's transaction is closed, and the contents are handed over on the
 * way home. The theory cuts the power at one step of that handover per case, then starts the game
 * twice to see that the contents arrived exactly once.
 */
using Platform;

namespace Tests.Store;

/// <summary>An offer that is paid for on the ship, and that the shop delivers only during an outing.</summary>
public class ParkedOfferTests : Events.OutingTest
{
    const string Wages = "mg_offer_1";

    public enum Step { Granted, Announced, Saving, Told }

    IOffer Offer => Game.Container.Resolve<IOffer>(Wages)!;

    [Theory, Trait("Length", "Long")]
    [InlineData(Step.Granted), InlineData(Step.Announced), InlineData(Step.Saving), InlineData(Step.Told)]
    public void It_is_handed_over_at_home_once_wherever_the_power_fails(Step step)
    {
        StartOn(StartOf(Regatta).AddHours(1));
        var (drops, nuts) = (Game.Balance(Drops), Game.Balance(Nuts));
        LocalShop.Current.Trouble = LocalShop.Troubles.NoAnswer;
        Offer.AttemptPurchase();
        Game.Click("UI/Shop/Buy");
        Game.Frames(4, seconds: 10);
        Game.ClearScreen();
        Enter();

        LocalShop.Current.DeliverOpenTransactions();
        Game.WaitFor(NerithPurchaseManager.PENDING_CONTENT_SPECIFIC_PURCHASE_NOTIFICATION_BODY_LOCALISATION_KEY);
        Game.Play(0.4);
        Game.Picture("store-put-by");
        // The shop has nothing open any more while the Drops are unchanged, so from here the game
        // alone remembers what is owed.
        Assert.Equal((drops, 0), (Game.Balance(Drops), LocalShop.Current.OpenTransactionCount));
        Game.ClearScreen();

        var (bus, wasReached) = (Game.Get<IActionService>(), false);
        bus.Subscribe<CurrencyChangedAction>(_ => At(Step.Granted));
        bus.Subscribe<IapItemPurchasedAction>(_ => At(Step.Announced));
        bus.Subscribe<PreSerializationAction>(_ => At(Step.Saving));
        GoHome();
        At(Step.Told);
        Assert.True(wasReached);

        // The first start must make good whatever the cut lost, and the second must add nothing:
        // 200 Drops and 300 Nuts in all.
        for (var starts = 0; starts < 2; starts++)
        {
            Game.Restart(kill: true);
            Game.ClearScreen();
            if (EventManager.IsInEvent) GoHome();
            Game.Frames(3);
            Assert.Equal((drops + 200, nuts + 300, true), (Game.Balance(Drops), Game.Balance(Nuts), Offer.IsPurchased));
        }

        void At(Step reached)
        {
            // Events that come before the Drops have arrived are passed over, so the cut falls
            // within the handover, and only once.
            if (reached != step || wasReached || Game.Balance(Drops) == drops) return;
            wasReached = true;
            Game.CutPower();
        }
    }
}
