using Playing;
using Vantor.Implementation;

namespace Tests.Content;

public class CrateTests
{
    const int Openings = 100_000;

    /// <summary>With a known and a new card of every kind that crates ask for, each item can pay.</summary>
    [Theory]
    [InlineData("mg_content")]
    [InlineData("ev-LR_run")]
    public void Each_item_comes_as_often_as_its_weight_says(string content)
    {
        using var ship = new Ship(GameTest.ContentOfGame, 1);
        ship.GoTo(content);
        var crates = ship.All<IGachaReward>();
        Assert.NotEmpty(crates);
        foreach (var tags in ship.All<IReward>().Select(r => r.rewardData).OfType<ITagRewardData>().Select(r => r.tagConsumerData.targetTagIds).DistinctBy(tags => string.Concat(tags)))
            foreach (var known in new[] { true, false })
            {
                var id = string.Join('-', [.. tags, known]);
                ship.Get<IDataLoaderService>().LoadData(new UpgradeableCurrencyData(id, null, false, [], [], 1, tags));
                var card = ship.Get<ICurrency>(id);
                card.SetAvailability(true);
                card.SetObtained(known);
            }

        var rewards = ship.Get<IRewardService>();
        foreach (var crate in crates)
        {
            var slots = crate.gachaRewardData.gachaSlots;
            var counts = Array.ConvertAll(slots, slot => new int[slot.gachaItems.Length]);
            var items = Array.ConvertAll(slots, slot => ship.All<ICurrency>().ToDictionary(currency => currency.staticDataId,
                currency => Array.FindIndex(slot.gachaItems, item => Pays(rewards.GetReward<IReward>(item.rewardId)!, currency))));
            for (var seed = 1; seed <= Openings; seed++)
            {
                var payouts = rewards.CalculateRewards([crate.staticDataId], seed);
                for (var slot = 0; slot < slots.Length; slot++) counts[slot][items[slot][payouts[slot].currencyId!]]++;
            }
            for (var slot = 0; slot < slots.Length; slot++)
                foreach (var (item, count) in slots[slot].gachaItems.Zip(counts[slot]))
                {
                    var expected = 100.0 * item.randomWeight / slots[slot].gachaItems.Sum(i => i.randomWeight);
                    Assert.True(Math.Abs(100.0 * count / Openings - expected) < 0.5,
                        $"{item.rewardId} in {crate.staticDataId} came in {100.0 * count / Openings} % of all openings, not {expected:0.0} %");
                }
        }
    }

    static bool Pays(IReward reward, ICurrency currency) => reward switch
    {
        ICurrencyReward plain => plain.currencyRewardData.currencyId == currency.staticDataId,
        _ => ((ITagRewardData)reward.rewardData).tagConsumerData.targetTagIds.All(tag => currency.tagDatas.Any(own => own?.id == tag))
            && reward is IRandomObtainedCurrencyReward == currency.obtained,
    };
}
