/*
 * Times how long the modifier service takes to multiply thirty modifiers of 1.1 into a value,
 * against the NCalc formula from Formula.Peer, and checks the product on the way.
 */
using Tests.Economy;
using Vantor.Framework;
using Vantor.Implementation;

namespace Benchmarks;

/// <summary>Changes a room's payout by thirty modifiers, two of three of them cards and the others boosts.</summary>
public static class Apply
{
    public static void Run()
    {
        // Both arrays hold a single modifier and are shared by all the cards or boosts made below.
        ModifierData[] card = [new ModifierData(false, Workshop.Room, "payout", 1.1, 2)], boost = [new ModifierData(true, "", "payout", 1.1)];
        using var workshop = new Workshop(
        [
            .. Workshop.Records(),
            .. Enumerable.Range(0, 20).Select(i => new UpgradeableCurrencyData("card" + i, null, false, [], card, 1)),
            .. Enumerable.Range(0, 10).Select(i => new BoostData("boost" + i, boost, false)),
        ]);
        IModifiable room = workshop.Generator();
        // Owning one of a card and activating a boost come before the timing, so that only the
        // applying is measured.
        for (var i = 0; i < 20; i++) workshop.Currency("card" + i).Add(1, null);
        for (var i = 0; i < 10; i++) workshop.Load<IBoost, IBoostData>("boost" + i).Activate();

        var service = workshop.Get<IModifierService>();
        // About 17.449, which comes out only if the twenty cards and ten boosts together give
        // thirty factors of 1.1.
        var expected = Math.Pow(1.1, 30);
        Measure.Compare("apply", () =>
        {
            // Starts at 1 in each run, as the service changes it in place and a kept value would
            // grow from run to run.
            var value = 1.0;
            service.ApplyModifiers<GeneratorPayoutModifierFormula>(room, ref value);
            Formula.Expect(expected, value);
        }, "one NCalcSync formula", Formula.Peer());
    }
}
