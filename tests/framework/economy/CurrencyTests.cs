/*
 * Checks balances, the actions they send out, and cards, which are currencies with levels. Tests
 * change a currency through its Workshop and read back the balance, the lines gathered by Hear or
 * the reports in Reported. What must survive saving is read from a second Workshop opened on the
 * same folder after the first was closed.
 */
using Vantor.Framework;
using Vantor.Implementation;

namespace Tests.Economy;

public sealed class CurrencyTests : IDisposable
{
    readonly Workshop workshop = new();

    public void Dispose() => workshop.Dispose();

    [Fact]
    public void Every_change_is_told_with_its_difference()
    {
        var soft = workshop.Currency(Workshop.Soft);
        // Listens to the base type and so hears both kinds. Whatever is not a change is cast to
        // CurrencyObtainedAction, so a third kind would throw here.
        var heard = workshop.Hear<CurrencyAction>(action => action is CurrencyChangedAction changed
            ? $"{changed.oldValue} {changed.newValue} {changed.difference}"
            : $"obtained {((CurrencyObtainedAction)action).obtained}");
        // Adding 0 still counts: it marks the currency as obtained, which is told first, and then
        // tells a change of 0. Removing more than there is takes the balance below zero, from 7 to
        // -2.
        soft.Add(0, null);
        soft.Add(10, null);
        soft.Set(7, null);
        soft.Remove(9, null);
        Assert.Equal(["obtained True", "0 0 0", "0 10 10", "10 7 -3", "7 -2 -9"], heard);
    }

    /// <summary>
    /// Infinities are kept as the largest finite double of their sign, and NaN becomes 0.
    /// </summary>
    [Theory]
    [InlineData(double.PositiveInfinity, double.MaxValue)]
    [InlineData(double.NegativeInfinity, -double.MaxValue)]
    [InlineData(double.NaN, 0)]
    public void A_balance_can_always_be_saved(double amount, double kept)
    {
        workshop.Currency(Workshop.Soft).Set(amount, null);
        workshop.Close();
        using var next = new Workshop(folder: workshop.Folder);
        Assert.Equal(kept, next.Currency(Workshop.Soft).Get());
    }

    [Fact]
    public void A_value_of_its_own_wins_over_that_of_the_rarity()
    {
        Assert.Equal(2, workshop.Currency(Workshop.Soft).GetExchangeValue());
        Assert.Equal(5, workshop.Currency(Workshop.Hard).GetExchangeValue());
        Assert.Equal([workshop.Currency(Workshop.Soft), workshop.Currency(Workshop.Card)], workshop.Get<ICurrencyService>().GetCurrenciesWithTag("common"));
    }

    [Fact]
    public void The_first_card_of_a_character_switches_its_modifier_on_and_is_reported()
    {
        var room = workshop.Generator();
        var heard = workshop.Hear<ModifierToggledAction>(action => $"{action.modifier.modifierId} {action.active}");
        workshop.Currency(Workshop.Soft).Set(50, null);
        room.Buy();
        Assert.Equal(5, room.payoutAmount);
        // The first card raises the payout from 5 to 7.5. The second must change nothing and send
        // neither a second action nor a second report.
        workshop.Currency(Workshop.Card).Add(1, null);
        workshop.Currency(Workshop.Card).Add(1, null);
        Assert.Equal(7.5, room.payoutAmount);
        Assert.Equal(["card True"], heard);
        Assert.Equal(["unlock source= subsource= itemType=character itemName=card"], workshop.Reported);
    }

    [Fact]
    public void A_card_goes_up_when_all_its_level_asks_for_is_there()
    {
        var card = (UpgradeableCurrency)workshop.Currency(Workshop.Card);
        var soft = workshop.Currency(Workshop.Soft);
        // The first level asks for 5 cards and 100 soft. With 99 soft the upgrade is refused as a
        // whole and takes no cards either.
        card.Set(6, null);
        soft.Set(99, null);
        card.Upgrade();
        Assert.Equal((0, 99), (card.level, soft.Get()));

        soft.Set(1150, null);
        // -1 stands for a currency the level does not ask for. The first upgrade leaves 1050 soft
        // and 1 card. The second takes 1000 soft and no card, which leaves 50 and 1 at the highest
        // level.
        Assert.Equal((100, 5, -1), (card.GetUpgradeRequirement(Workshop.Soft), card.GetUpgradeRequirement(Workshop.Card), card.GetUpgradeRequirement(Workshop.Hard)));
        card.Upgrade();
        card.Upgrade();
        Assert.Equal((2, 50, 1), (card.level, soft.Get(), card.Get()));
        Assert.True(card.isMaxLevel);
        Assert.False(card.CanUpgrade());
        Assert.Null(card.GetNextUpgradeRequirement());
    }

    /// <summary>
    /// The share owned is held between 0 and 1. A required amount of 0 logs an error and counts as
    /// reached, where dividing 0 by 0 would give NaN.
    /// </summary>
    [Theory]
    [InlineData(200, 50, 0.25)]
    [InlineData(200, 300, 1)]
    [InlineData(200, -5, 0)]
    [InlineData(0, 0, 1)]
    public void Progress_towards_an_amount(double required, double owned, float progress)
    {
        LoggedErrors.Expect("must be greater than 0");
        Assert.Equal(progress, new UpgradeRequirement(Workshop.Soft, required).GetUpgradeProgression(owned));
    }

    /// <summary>
    /// The exact amount is enough. A negative balance does not even cover 0, and a negative amount
    /// is refused although 10 is more than -1.
    /// </summary>
    [Theory]
    [InlineData(10, 10, true)]
    [InlineData(10, 10.5, false)]
    [InlineData(-2, 0, false)]
    [InlineData(10, -1, false)]
    public void Having_enough(double balance, double amount, bool enough)
    {
        LoggedErrors.Expect("Negative value");
        workshop.Currency(Workshop.Soft).Set(balance, null);
        Assert.Equal(enough, workshop.Get<ICurrencyService>().HasCurrencyAmount(Workshop.Soft, amount));
    }

    [Fact]
    public void An_unknown_currency_has_nothing_and_takes_nothing()
    {
        LoggedErrors.Expect("<b>nobody</b>");
        var service = workshop.Get<ICurrencyService>();
        // Adding to an unknown id must not create it: the amount read afterwards is 0, and the id
        // appears in the logged error.
        service.AddCurrencyAmount("nobody", 5, null);
        Assert.Equal(0, service.GetCurrencyAmount("nobody"));
    }
}
