/*
 * Checks when the standard content offers a trade, what an answer does to the balances, and when
 * the next offer comes. The tests move the game clock, in play or away, and read the current trade
 * through Offer. An offer takes 30 seconds to appear, and the same wait starts again after an
 * answer or a search that found nothing.
 */
using Vantor.Framework;
using Vantor.Implementation;
using static Tests.SmallShip;

namespace Tests;

public class TradeTests : IDisposable
{
    readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Null while no offer stands. It is read from the content at each use, so it also holds after
    /// a restart.
    /// </summary>
    ITrade? Offer => ((IStandardContent)game.Content).activeTrade;

    [Fact]
    public void An_offer_waits_for_its_answer_and_the_next_one_for_the_cooldown()
    {
        game.Wait(29);
        Assert.Null(Offer);
        game.WaitAway(1);
        Assert.Equal((Soft, 5, Hard, 1), Amounts());
        // An unanswered offer does not run out, however long the player is away.
        game.WaitAway(1000);
        Assert.Equal((Soft, 5, Hard, 1), Amounts());

        var (soft, hard) = (game.Balance(Soft), game.Balance(Hard));
        Assert.True(Offer!.MakeTrade());
        Assert.Equal((soft - 5, hard + 1), (game.Balance(Soft), game.Balance(Hard)));
        Assert.Null(Offer);
        // The wait counts from the answer: the 1000 seconds that the offer stood open do not
        // shorten it.
        game.Wait(29);
        Assert.Null(Offer);
        game.Wait(1);
        Offer!.DeclineTrade();
        Assert.Null(Offer);
        Assert.Equal((soft - 5, hard + 1), (game.Balance(Soft), game.Balance(Hard)));

        (string?, double, string?, double) Amounts() => (Offer!.inputCurrencyAmount.currencyId, Offer.inputCurrencyAmount.currencyAmount,
            Offer.outputCurrencyAmount.currencyId, Offer.outputCurrencyAmount.currencyAmount);
    }

    [Fact]
    public void A_trade_that_can_no_longer_be_paid_stays_and_takes_nothing()
    {
        game.Wait(30);
        // One less than the price of 5, set after the offer was made.
        game.Get<ICurrencyService>().SetCurrencyAmount(Soft, 4, null);
        var offer = Offer!;
        Assert.False(offer.MakeTrade());
        Assert.Equal((4, 5), (game.Balance(Soft), game.Balance(Hard)));
        Assert.Same(offer, Offer);
    }

    [Fact]
    public void Without_a_possible_trade_the_search_goes_on()
    {
        game.Get<ICurrencyService>().SetCurrencyAmount(Soft, 0, null);
        game.Wait(40);
        Assert.Null(Offer);
        // The search at 30 seconds found nothing, and the money arrives at 40. It brings no offer
        // by itself; the next search is due at 60, which is 40 + 19 + 1.
        game.Gain(Soft, 5);
        game.Wait(19);
        Assert.Null(Offer);
        game.Wait(1);
        Assert.NotNull(Offer);
    }

    [Fact]
    public void An_offer_taken_out_of_the_content_makes_room_for_the_next()
    {
        game.Wait(30);
        var content = ((IStandardContent)game.Content).standardContentSavedData;
        // This trade is loaded into the running game alone. Saved as the active one, it has no
        // record to go with it after the restart, and the content must start with no offer.
        game.Load<ITrade>(new TradeData("gone", ["shrd_tag_soft"], ["shrd_tag_hard"], "shrd_rate", 5));
        content.Activate(game.Get<ITrade>("gone"));
        game.Save();
        game.KillAndRestart();
        Assert.Null(Offer);
        game.Wait(30);
        Assert.NotNull(Offer);
    }
}
