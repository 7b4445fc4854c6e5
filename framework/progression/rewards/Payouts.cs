namespace Vantor.Implementation;

/// <summary>Works out payments for all kinds of reward.</summary>
static class Payouts
{
    /// <summary>Whole amounts only; a half goes to the even neighbour.</summary>
    public static double RollAmount(this IRandomService randomService, double min, double max) =>
        Math.Round(randomService.GetRandomDouble(min, max), MidpointRounding.ToEven);

    public static CurrencyAmount[] PayNothing(this IReward reward)
    {
        VantorLog.LogException(new InvalidRewardClaimException("No valid reward found for reward: " + reward.rewardData.id));
        return [];
    }
}
