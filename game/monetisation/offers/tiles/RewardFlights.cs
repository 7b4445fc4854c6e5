using Engine.Core;

namespace Nerith.Offers;

static class RewardFlights
{
    /// <summary>One icon for each, which bears its amount, flies from a panel to its counter.</summary>
    public static void Start(IEnumerable<CurrencyAmount> rewards, Transform spawnPoint)
    {
        foreach (var reward in rewards)
            DooberManager.Instance?.CreateDoober(reward.currencyId!, spawnPoint, true, int.CreateSaturating(reward.currencyAmount), 0, storeDoober: true);
    }
}
