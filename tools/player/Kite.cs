using Nerith;

namespace Playing;

/// <summary>The runaway kite, by the backend's settings. This player never misses it.</summary>
public sealed class Kite(Ship ship, Random chance)
{
    readonly FloatingAdConfigurationData settings = ship.Settings<FloatingAdConfigurationData>(FloatingAdFeatureConfiguration.FloatingAdsConfigurationKey);
    double next;
    int chapterAtStart;

    FloatingAdData Flight => ship.IsOut ? settings.EventFloatingAdData : settings.DefaultFloatingAdData;
    bool Flies => Flight.enabled && (ship.IsOut || chapterAtStart >= settings.MinimumEpisode);

    /// <summary>The kite's share in a second at the screen, in times of the rooms' income: on average, and without newsreels.</summary>
    public double Worth => !Flies ? 0
        : Flight.rewards.Where(reward => reward.currencyType == "game").Sum(reward => 1.0 * reward.chanceWeight * reward.rewardAmount)
            / Flight.rewards.Sum(reward => reward.chanceWeight) / Flight.maxResetTimeOnHit;

    /// <summary>The game asks only when it is started whether the kite's chapter has come.</summary>
    public void Start()
    {
        chapterAtStart = ship.Content.currentStageIndex + 1;
        Expect();
    }

    /// <summary>A sitting or a chapter begins.</summary>
    public void Expect() => next = Ship.Now + Between(Flight.minDelayOnSceneLoad, Flight.maxDelayOnSceneLoad);

    /// <param name="watchNewsreel">Asked when one is offered; true when it was watched.</param>
    public bool Catch(Func<bool> watchNewsreel)
    {
        if (Ship.Now < next || !Flies) return false;
        var lot = chance.Next(Flight.rewards.Sum(reward => reward.chanceWeight));
        var prize = Flight.rewards.First(reward => (lot -= reward.chanceWeight) < 0);
        var currency = ship.Currency("shrd_tag_currency_" + prize.currencyType);
        var rooms = ship.Get<IGeneratorService>();
        var amount = new FloatingAdCurrencyRewardCalculator(rooms.HasActiveAutomatedGenerator(), ship.Get<ITimerService>().gameTimestamp + prize.rewardAmount * 1000L,
            rooms.GetHighestEarningGenerator(), ship.Glints, ship.Get<IProjectionService>()).ConvertFloatingAdRewardToCurrencyAmount(prize, currency.instanceId).currencyAmount;
        ship.Gain(currency, chance.NextDouble() <= prize.adChance && watchNewsreel() ? amount * prize.adMultiplier : amount);
        next = Ship.Now + Between(Flight.minResetTimeOnHit, Flight.maxResetTimeOnHit);
        return true;
    }

    double Between(float least, float most) => least + chance.NextDouble() * (most - least);
}
