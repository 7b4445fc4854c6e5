using Engine.Core;

namespace Nerith.Offers;

static class RewardFlights
{
    /// <summary>Sends an icon for each reward from a panel to its counter. The icon bears the amount.</summary>
    public static void Start(IEnumerable<CurrencyAmount> rewards, Transform spawnPoint)
    {
        foreach (var reward in rewards)
            DooberManager.Instance?.CreateDoober(reward.currencyId!, spawnPoint, true, int.CreateSaturating(reward.currencyAmount), 0, storeDoober: true);
    }
}
