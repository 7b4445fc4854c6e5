using Nerith;

namespace Playing;

/// <summary>The runaway kite, by the backend's settings. This player never misses it.</summary>
public sealed class Kite(Ship ship, Random chance)
{
    readonly FloatingAdConfigurationData settings = ship.Settings<FloatingAdConfigurationData>(FloatingAdFeatureConfiguration.FloatingAdsConfigurationKey);
    double next;

    FloatingAdData Flight => ship.IsOut ? settings.EventFloatingAdData : settings.DefaultFloatingAdData;
    bool Flies => Flight.enabled && (ship.IsOut || ship.Content.currentStageIndex + 1 >= settings.MinimumEpisode);

    /// <summary>How many times the rooms' income it adds to a second at the screen, on average and without newsreels.</summary>
    public double Worth => !Flies ? 0
        : Flight.rewards.Where(reward => reward.currencyType == "game").Sum(reward => 1.0 * reward.chanceWeight * reward.rewardAmount)
            / Flight.rewards.Sum(reward => reward.chanceWeight) / Flight.maxResetTimeOnHit;

    /// <summary>A sitting or a chapter begins.</summary>
    public void Expect() => next = Ship.Now + Between(Flight.minDelayOnSceneLoad, Flight.maxDelayOnSceneLoad);

    /// <param name="watchNewsreel">Asked when one is offered; true when it was watched.</param>
    public bool Catch(Func<bool> watchNewsreel)
    {
        if (Ship.Now < next || !Flies) return false;
        var lot = chance.Next(Flight.rewards.Sum(reward => reward.chanceWeight));
        var prize = Flight.rewards.First(reward => (lot -= reward.chanceWeight) < 0);
        var currency = ship.Currency("shrd_tag_currency_" + prize.currencyType);
        var amount = currency == ship.Glints ? Earnings(prize) : prize.rewardAmount;
        ship.Gain(currency, chance.NextDouble() <= prize.adChance && watchNewsreel() ? amount * prize.adMultiplier : amount);
        next = Ship.Now + Between(Flight.minResetTimeOnHit, Flight.maxResetTimeOnHit);
        return true;
    }

    /// <summary>Of the entrusted rooms; until there is one, of the best room.</summary>
    double Earnings(FloatingAdData.FloatingAdReward prize)
    {
        var rooms = ship.Stage.generatorEntities.Where(room => room.IsBought()).ToList();
        if (rooms.Exists(room => room.IsAutomated()))
            return ship.Get<IProjectionService>().GetProjectedEarnings(ship.Glints, ship.Get<ITimerService>().gameTimestamp + prize.rewardAmount * 1000L, true).currencyAmount;
        return rooms.Count == 0 ? prize.rewardFallbackAmount : rooms.Max(room => room.payoutAmountPerMillisecond) * 1000 * prize.rewardAmount;
    }

    double Between(float least, float most) => least + chance.NextDouble() * (most - least);
}
