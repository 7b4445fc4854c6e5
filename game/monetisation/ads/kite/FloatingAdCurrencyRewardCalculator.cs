/*
 * Works out what a reward is worth, with separate rules for the game currency and the others.
 * Others pay rewardAmount as it stands.
 */
using Vantor.Implementation;

namespace Nerith;

/// <summary>The worth of a catch at the moment of the catch.</summary>
public class FloatingAdCurrencyRewardCalculator(bool hasActiveAutomatedGenerator, long endTimestamp, IGeneratorEntity? highestEarningGenerator,
    ICurrency gameCurrency, IProjectionService projectionService)
{
    public CurrencyAmount ConvertFloatingAdRewardToCurrencyAmount(FloatingAdData.FloatingAdReward reward, string rewardCurrencyId) =>
        new(rewardCurrencyId, rewardCurrencyId == gameCurrency.instanceId ? CalculateGameCurrencyEarned(reward) : reward.rewardAmount);

    public double CalculateGameCurrencyEarned(FloatingAdData.FloatingAdReward reward) =>
        hasActiveAutomatedGenerator ? GetProjectedEarnings()
        : highestEarningGenerator?.payoutAmountPerMillisecond * TimerUtil.SecondsToMilliseconds(reward.rewardAmount) ?? reward.rewardFallbackAmount;

    public double GetProjectedEarnings() => projectionService.GetProjectedEarnings(gameCurrency, endTimestamp, refreshPayout: true).currencyAmount;
}
