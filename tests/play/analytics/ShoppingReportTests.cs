/*
 * Buys in the store and checks what publisher, backend and install attribution each hear of it.
 * One purchase is cancelled and the same one then completed, and a crate is opened, before the
 * reports are uploaded and read together.
 */
using Platform;

namespace Tests.Analytics;

public class ShoppingReportTests : Store.StoreTest
{
    [Fact]
    public void What_is_bought_and_what_is_not_reaches_the_sinks_and_no_receipt_with_it()
    {
        StartWith("mg_card_generator01");
        // The refusal comes first, so one product yields both a failure and a purchase, and
        // neither report may appear twice.
        foreach (var answer in new[] { "UI/Shop/Cancel", "UI/Shop/Buy" })
        {
            OpenStore();
            Confirm(Choose<IapPurchasePanel>(Store.Zerrium.Items![2]));
            Game.Click(answer);
            Game.Play(1);
        }
        Game.Click("UI/PurchaseConfirmationPanel/Take");
        // Sets what the crate is to be paid with.
        SetBalance(Nuts, 40);
        OpenStore();
        Confirm(Choose<CratePurchasePanel>(Store.Crates.Items![0]));
        Game.Play(1);
        Game.ClearScreen();
        Game.Play(Reported.UploadTime);

        Assert.Equal(["drops_3 UserCancelled"], Reported.AtPublisher("purchaseFailed", "itemName", "failureReason"));
        Assert.Equal(["drops_3 8.99 GBP 600"], Reported.AtPublisher("purchase", "itemName", "cost", "currency", "itemAmount"));
        // The product itself holds the receipt.
        Assert.Equal(["drops_3"], Reported.AtBackend("purchase", "product"));
        // The attribution list must hold this one entry, so the cancelled attempt may not appear
        // there.
        Assert.Equal(["purchase drops_3"], InstallAttribution.Current.Reported);
        // Only the start of the reward is fixed, three cards of one worker; what follows the bar
        // may vary.
        Assert.Matches(@"^Store mg_store_crate_1_aunt mg_worker_01,3\|", Assert.Single(Reported.AtPublisher("gachaOpened", "source", "itemType", "reward")));
        Assert.Contains("character mg_worker_01", Reported.AtPublisher("unlock", "itemType", "itemName"));
    }
}
