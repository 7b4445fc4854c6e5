/*
 * Opens each crate many times and compares how often an item comes with its share of the slot's
 * weights. Each reward is first replaced by one that pays 1 of a currency named after it, so the
 * currency paid tells which item was drawn.
 */
using Playing;
using Vantor.Implementation;

namespace Tests.Content;

public class CrateTests
{
    /// <summary>
    /// One opening is 0.001 %. Even at a share of 50 % chance strays by about 0.16 points, well
    /// inside the 0.5 allowed below.
    /// </summary>
    const int Openings = 100_000;

    /// <summary>Weights hold when every item can pay. So each item is replaced by one that always does, in a currency of its own.</summary>
    [Theory]
    [InlineData("mg_content")]
    [InlineData("ev-LR_run")]
    public void Each_item_comes_as_often_as_its_weight_says(string content)
    {
        using var ship = new Ship(GameTest.ContentOfGame, 1);
        ship.GoTo(content);
        var (loader, rewards) = (ship.Get<IDataLoaderService>(), ship.Get<IRewardService>());
        var crates = ship.All<IGachaReward>();
        Assert.NotEmpty(crates);
        foreach (var item in crates.SelectMany(crate => crate.gachaRewardData.gachaSlots).SelectMany(slot => slot.gachaItems).Select(item => item.rewardId).Distinct())
        {
            // The real reward must go first, as the new one takes over its id.
            loader.ClearData(rewards.GetReward<IReward>(item)!.rewardData);
            loader.LoadData(new CurrencyData(PaidBy(item), null, false, 1));
            loader.LoadData(new CurrencyRewardData(item, PaidBy(item), 1, 1));
        }

        foreach (var crate in crates)
        {
            var slots = crate.gachaRewardData.gachaSlots;
            // One count per slot, with every item at 0, so an item that never comes is still
            // compared.
            var counts = Array.ConvertAll(slots, slot => slot.gachaItems.ToDictionary(item => PaidBy(item.rewardId), _ => 0));
            for (var seed = 1; seed <= Openings; seed++)
                foreach (var (count, paid) in counts.Zip(rewards.CalculateRewards([crate.staticDataId], seed))) count[paid.currencyId!]++;
            foreach (var (slot, count) in slots.Zip(counts))
                foreach (var item in slot.gachaItems)
                {
                    var share = 100.0 * count[PaidBy(item.rewardId)] / Openings;
                    // Weights 1 and 3 in a slot mean 25 % and 75 %.
                    var expected = 100.0 * item.randomWeight / slot.gachaItems.Sum(i => i.randomWeight);
                    Assert.True(Math.Abs(share - expected) < 0.5, $"{item.rewardId} in {crate.staticDataId} came in {share} % of all openings, not {expected:0.0} %");
                }
        }
    }

    static string PaidBy(string reward) => "paid by " + reward;
}
