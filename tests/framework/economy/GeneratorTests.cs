/*
 * Checks what generator units cost, how many a balance can buy, and how unit targets raise the
 * payout, with a plain collector at the end. Most tests bring a room to a given number of units
 * and a given balance through RoomWith, then compare prices, counts or the actions heard. Tests
 * that need other data build a Workshop of their own from records.
 */
using Vantor.Framework;
using Vantor.Implementation;

namespace Tests.Economy;

public sealed class GeneratorTests : IDisposable
{
    readonly Workshop workshop = new();

    public void Dispose() => workshop.Dispose();

    GeneratorEntity RoomWith(int units, double balance)
    {
        var room = workshop.Generator();
        var soft = workshop.Currency(Workshop.Soft);
        // Enough for the purchases below at any price the tests use; the balance asked for is set
        // afterwards. Buy already brings the first unit, hence units - 1.
        soft.Set(double.MaxValue, null);
        room.Buy();
        if (units > 1) room.IncrementGeneratorUnit(units - 1);
        soft.Set(balance, null);
        return room;
    }

    /// <summary>
    /// The price is for all units of the purchase together: from one unit, one more costs 12 and
    /// two more 24.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 12)]
    [InlineData(1, 2, 24)]
    [InlineData(25, 1, 53)]
    [InlineData(50, 1, 1424)]
    public void The_next_units_cost(int owned, int count, double price) =>
        Assert.Equal(price, RoomWith(owned, 0).GetIncrementGeneratorUnitCost(count, false));

    /// <summary>Bases, growths, discounts, units and balances at random: what can be afforded can be paid, and not one unit more.</summary>
    [Fact]
    public void Exactly_the_affordable_units_can_be_paid()
    {
        // A fixed seed, so that a failure comes back with the same numbers in the next run.
        var random = new Random(11);
        for (var round = 0; round < 30; round++)
        {
            // About a quarter of the rounds have a steady price; in the others it grows by 2 to 52
            // percent per unit.
            var growth = random.Next(4) == 0 ? 1 : 1.02 + random.NextDouble() * 0.5;
            using var shop = new Workshop([.. Workshop.Records(Workshop.Generator(Workshop.Room, unitCost: Math.Pow(10, random.Next(0, 9)), ramping: growth)),
                new BoostData("sale", [new ModifierData(true, "", "discount", random.NextDouble())], false)]);
            var sale = shop.Load<IBoost, IBoostData>("sale");
            var room = shop.Generator();
            var soft = shop.Currency(Workshop.Soft);
            soft.Set(50, null);
            room.Buy();
            // Written straight into the saved data, so these units cost nothing and the room
            // starts at any count up to 200.
            room.generatorEntitySavedData.IncrementGeneratorUnit(random.Next(0, 200));
            if (random.Next(2) == 0) sale.Activate();

            // Balances are multiples of the next unit's price. At a steady price that is also the number of units, each of which is added up.
            var price = room.GetIncrementGeneratorUnitCost(1, true);
            var magnitude = growth > 1 ? 12 : 3;
            // Spread evenly over powers of ten, from half a unit's price upwards. 0 and the
            // smallest positive double are there for balances that buy nothing.
            double[] balances = [0, double.Epsilon, .. Enumerable.Range(0, 100).Select(_ => price * Math.Pow(10, random.NextDouble() * magnitude - 0.3))];
            foreach (var balance in growth > 1 ? [.. balances, double.MaxValue] : balances)
            {
                soft.Set(balance, null);
                var units = room.GetMaxAffordableUnits(true, -1);
                // One unit more must be refused, which holds for a count of 0 as well. The checks
                // after it need at least one unit to pay for.
                Assert.False(room.CanIncrementGeneratorUnit(units + 1));
                if (units == 0) continue;
                Assert.True(room.CanIncrementGeneratorUnit(units));
                // The price itself is the edge: with exactly that balance the units can be had.
                var cost = room.GetIncrementGeneratorUnitCost(units, true);
                Assert.InRange(cost, 0, balance);
                soft.Set(cost, null);
                Assert.Equal(units, room.GetMaxAffordableUnits(true, -1));
            }
        }
    }

    [Fact]
    public void Units_that_money_has_no_end_for_are_counted_to_a_bound()
    {
        using var shop = new Workshop(Workshop.Records(Workshop.Generator(Workshop.Room, ramping: 1)));
        var room = shop.Generator();
        // At a steady price this balance would pay for more units than could ever be counted one
        // by one, so the count stops at 100,000.
        shop.Currency(Workshop.Soft).Set(double.MaxValue, null);
        room.Buy();
        Assert.Equal(100_000, room.GetMaxAffordableUnits(true, -1));
        Assert.True(room.CanIncrementGeneratorUnit(100_000));
    }

    /// <summary>
    /// A balance of 37 pays for three more units. -1 means no cap, while 0 and other negative caps
    /// allow none.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(-2, 0)]
    [InlineData(2, 2)]
    [InlineData(-1, 3)]
    public void A_cap_limits_what_is_affordable(int cap, int units) => Assert.Equal(units, RoomWith(1, 37).GetMaxAffordableUnits(false, cap));

    [Fact]
    public void Passing_two_targets_at_once_pays_both_and_raises_the_payout()
    {
        var room = RoomWith(9, 0);
        // Listening starts after RoomWith, so that its own purchases are not heard.
        var heard = workshop.Hear<BaseCollectorPayoutChangedAction>(action => $"{action.previousPayout} {action.currentPayout}");
        var targets = workshop.Hear<GeneratorUnitTargetHitStateAction>(action => $"{action.startingUnitTargetIndex} {action.finalUnitTargetIndex}");
        workshop.Currency(Workshop.Soft).Set(1e6, null);
        Assert.Equal(1, room.GetAffordableUnitsToNextTarget(true));
        // From 9 to 26 units, past the targets at 10 and 25. Each doubles the payout, so 9 * 5 =
        // 45 becomes 26 * 5 * 2 * 2 = 520, told in one action. With no target left, the units to
        // the next one are 0.
        room.IncrementGeneratorUnit(17);
        Assert.Equal(["0 2"], targets);
        Assert.Equal(["45 520"], heard);
        Assert.Equal(0, room.GetAffordableUnitsToNextTarget(true));
    }

    [Fact]
    public void A_target_without_a_payout_modifier_still_counts_its_units()
    {
        // These records leave out the modifier that doubles the payout, so ten units pay 10 * 5
        // even though the first target is reached.
        using var shop = new Workshop([new CurrencyData(Workshop.Soft, null, false, 1), .. Workshop.Generator(Workshop.Room)]);
        var room = shop.Generator();
        shop.Currency(Workshop.Soft).Set(1e6, null);
        room.Buy();
        room.IncrementGeneratorUnit(9);
        Assert.Equal(50, room.payoutAmount);
    }

    /// <summary>
    /// Progress is measured from the last target reached, not from 0: 16 units are (16 - 10) / (25
    /// - 10) = 0.4. Behind the last target it stays at 1.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0f)]
    [InlineData(5, 0, 0.5f)]
    [InlineData(10, 1, 0f)]
    [InlineData(16, 1, 0.4f)]
    [InlineData(25, 2, 1f)]
    [InlineData(90, 2, 1f)]
    public void Progress_to_the_next_target(int units, int index, float progress)
    {
        var targets = workshop.Generator().generatorUnitTargetSequence;
        Assert.Equal((index, progress), (targets.GetGeneratorUnitTargetIndex(units), targets.GetProgression(units)));
    }

    [Fact]
    public void Targets_outside_the_sequence()
    {
        LoggedErrors.Expect("cannot be < 0");
        var targets = workshop.Generator().generatorUnitTargetSequence;
        // An index past the end gives the last of the two targets, while a negative one gives null
        // and logs an error.
        Assert.Same(targets.generatorUnitTargets[1], targets.GetGeneratorUnitTarget(7));
        Assert.Null(targets.GetGeneratorUnitTarget(-1));
    }

    [Fact]
    public void A_purchase_needs_the_cards_it_names()
    {
        var records = Workshop.Records([]).Append(new CollectorData("mill", Workshop.Card)).Append(new CollectorEntityData("mill_entity", false, "mill", "mill_balance"))
            .Append(new CollectorBalanceData("mill_balance", 20, Workshop.Soft, [new(Workshop.Card, 1)], 4, true, 8, Workshop.Hard));
        using var shop = new Workshop(records);
        var mill = shop.Load<ICollectorEntity, ICollectorEntityData>("mill_entity");
        var card = (UpgradeableCurrency)shop.Currency(Workshop.Card);
        shop.Currency(Workshop.Soft).Set(200, null);
        // The purchase looks at the card's level and not at the number held: five cards at level 0
        // are refused. The upgrade uses up those five and 100 soft, after which the mill can be
        // bought for 20, leaving 80.
        card.Set(5, null);
        mill.Buy();
        Assert.False(mill.IsBought());
        card.Upgrade();
        mill.Buy();
        Assert.Equal((true, true, 80.0), (mill.IsBought(), card.available, shop.Currency(Workshop.Soft).Get()));

        // The mill's first cycle counts as finished, the second takes its time.
        mill.Collect(1);
        // Straight after the first, this call brings nothing; the next 4 come once 8 s have
        // passed.
        mill.Collect(1);
        Assert.Equal(4, shop.Currency(Workshop.Hard).Get());
        shop.Now += 8000;
        mill.Collect(1);
        Assert.Equal(8, shop.Currency(Workshop.Hard).Get());
    }
}
