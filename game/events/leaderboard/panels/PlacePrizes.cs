/*
 * Turns reward ids into one translated text, joining the payouts of the rewards with commas.
 */
namespace Nerith;

/// <summary>Says what the player's place on the noticeboard brings.</summary>
static class PlacePrizes
{
    const string Terms = "UI/LeaderboardEventPanel/";

    public static string Describe(string[] rewardIds, IRewardService rewards, IEntityResolver entities)
    {
        // An id without a reward adds nothing. Upgradeable currencies are worded with Card for an
        // amount of 1 and Cards otherwise; others get amount and name.
        var prizes = rewardIds.SelectMany(id => rewards.GetReward<IReward>(id)?.CalculatePayouts() ?? []).Select(prize =>
            entities.Resolve<ICurrency>(prize.currencyId) is IUpgradeableCurrency
                ? string.Format(QvTranslation.Get(Terms + (prize.currencyAmount == 1 ? "Card" : "Cards")), prize.currencyAmount)
                : $"{prize.currencyAmount} {QvTranslation.EntityIdToName(prize.currencyId!)}");
        return rewardIds.Length == 0 ? QvTranslation.Get(Terms + "NoPrize") : string.Format(QvTranslation.Get(Terms + "SoFar"), string.Join(", ", prizes));
    }
}
