/*
 * Plays the store's naps in one test whose steps build on each other. A nap cannot be reached
 * until a room is entrusted. After that it pays what its panel promised, and is taken from the
 * naps the player holds or else bought with Drops. The last steps check that an open panel follows
 * a change in earnings, and that a nap beyond the player's means leads to the upsell.
 */
namespace Tests.Store;

public class NapTests : StoreTest
{
    const string CatNap = "shrd_currency_timeskip_tier2";

    [Fact]
    public void A_nap_pays_what_it_promised_and_is_bought_when_none_is_put_by()
    {
        StartWith();
        OpenStore();
        var naps = Store.TimeSkips.Items!;
        Assert.False(Game.Reach(naps[1]));
        Assert.True(Game.Sees("UI/StorePanel/EntrustFirst"));

        Game.ClearScreen();
        Open(Rooms[0]);
        Entrust(Rooms[0]);
        Game.Gain(CatNap, 1.5);
        // A round in the Galley takes four seconds.
        var aSecond = Rooms[0].Entity.GetPayoutAmount(applyModifiers: true) / 4;
        Assert.True(aSecond > 0);

        // The player takes the nap that was put by, then buys one: half a nap is none.
        foreach (var (left, drops) in new[] { (0.5, 50), (0.5, 35) })
        {
            // From 1.5 naps the first round uses one, leaving 0.5 and all 50 Drops. The second
            // finds less than a whole nap, so it buys one for 15 Drops and uses it, leaving 0.5
            // and 35.
            OpenStore();
            Assert.False(Game.Sees("UI/StorePanel/EntrustFirst"));
            var panel = Choose<UseTimeSkipConfirmationPanel>(naps[1]);
            // The nap is worth 14400 seconds, or four hours: at 2 Glints a second the promise is
            // 28800.
            var promise = CardTexts.Number(14400 * aSecond);
            AssertReads(panel, promise);
            var before = Game.Balance(Glints);
            panel.ConfirmButtonTransform.Get<PushButton>()!.onClickActions.Invoke();
            Assert.Equal(14400 * aSecond, Game.Balance(Glints) - before, tolerance: aSecond);
            Assert.Equal((left, drops), (Game.Balance(CatNap), Game.Balance(Drops)));
            AssertReads(Panel<TimeSkipCompletedPanel>(), promise);
            Game.Click("NapOver/Lovely");
            Game.WaitUntil(() => Game.TopPanel is null);
        }
        Assert.Contains("sfx_nap", Game.Heard);

        // The good mood runs out while the player thinks it over.
        Game.Get<IEntityResolver>().Resolve<ITimedBoost>("mg_boost_goodmood")!.Activate();
        OpenStore();
        var slow = Choose<UseTimeSkipConfirmationPanel>(naps[1]);
        var first = CardTexts.Number(slow.CalculateProjectedEarnings());
        AssertReads(slow, first);
        Game.Play(90);
        var second = CardTexts.Number(slow.CalculateProjectedEarnings());
        Assert.NotEqual(first, second);
        AssertReads(slow, second);
        Game.ClearScreen();

        OpenStore();
        Assert.Equal("40", PriceOn(naps[2]));
        // The nap costs 40 Drops and 35 are left, so confirming must spend nothing.
        Confirm(Choose<UseTimeSkipConfirmationPanel>(naps[2]));
        Assert.IsType<ZerriumUpsellPanel>(Game.TopPanel);
        Assert.Equal(35, Game.Balance(Drops));
    }
}
