namespace Playing;

/// <summary>
/// Plays like the people the game is balanced for: taps twice a second, reads the stories, buys what pays back soonest
/// and leans towards open jobs, unless its habits say otherwise. After a long first sitting it looks in for ten minutes at a time, and leaves sooner
/// when nothing useful can be had within a minute. It never pays money.
/// </summary>
public sealed class SimulatedPlayer(Ship ship, int seed, Habits? habits = null) : Player(ship, seed, habits ?? new())
{
    /// <summary>Seconds.</summary>
    const double Tap = 0.5, Pan = 1, Glance = 5, Patience = 60, CardLook = 15, FirstSitting = 3 * 3600, LastQuarterHour = 15 * 60;
    /// <summary>Share of the income that a useful purchase adds.</summary>
    const double Visible = 0.01;
    /// <summary>A purchase that helps an open job counts as if it paid back in so many seconds.</summary>
    const double WantedPaysBack = 20;
    /// <summary>Who saves for something still buys what costs so small a part of it.</summary>
    const double SmallChange = 0.25;

    /// <summary>Something to spend Glints on.</summary>
    /// <param name="Cost">The price of the whole step, though it may be taken in parts.</param>
    /// <param name="Useful">Raises the income visibly, helps an open job or pays Nuts.</param>
    /// <param name="PaysBack">Seconds.</param>
    /// <param name="Do">Takes as much of it as one tap can; false when that is nothing.</param>
    readonly record struct Step(double Cost, bool Useful, double PaysBack, Func<bool> Do);

    double nextLookAtCards;
    int view;

    protected override void SettleIn()
    {
        while (!IsSettledIn && Ship.Now < FirstSitting) Act();
        Sit(LastQuarterHour);
    }

    protected override void LookIn() => Sit(chance.Next(7 * 60, 12 * 60));

    void Sit(double seconds)
    {
        for (var end = Ship.Now + seconds; Ship.Now < end && !HasArrived && Act();) { }
    }

    /// <returns>False when there is nothing to stay for.</returns>
    bool Act()
    {
        Read();
        var wait = 0.0;
        var isBusy = Array.Exists(ship.Stage.activeGoals, Claim) || CastOff(chance.Next(42, 60))
            || CheerUp() || kite.Catch(WatchNewsreel) || Collect() || LookAtCards() || Spend(out wait);
        // With every room entrusted there is nothing to tap in between, and few frames make a cheap run.
        Pass(isBusy || Array.Exists(Rooms, room => room.IsBought() && !room.IsAutomated() && Rate(room) > Income * Visible) ? Tap : Math.Clamp(wait, Tap, Glance));
        return wait <= Patience * (1 + kite.Worth);
    }

    // Rooms

    static double Rate(IGeneratorEntity room) => room.IsBought() ? room.payoutAmountPerMillisecond * 1000 : 0;
    double Income => Rooms.Sum(Rate);
    IEnumerable<IGoalData> OpenJobs => ship.Stage.activeGoals.Where(job => job is { canClaim: false }).Select(job => job!.goalData);

    /// <summary>The best round that is finished and worth a tap.</summary>
    bool Collect()
    {
        var room = Rooms.Where(room => !room.IsAutomated() && room.CanCollect()).MaxBy(room => room.payoutAmount);
        if (room is null || room.payoutAmount < Income * Tap && !OpenJobs.Any(job => job is CollectFromGeneratorTypeGoalData)) return false;
        GoTo(room);
        room.Collect(1);
        return true;
    }

    /// <param name="wait">Seconds until the rooms have earned something that this player wants.</param>
    bool Spend(out double wait)
    {
        if (Habits.Buys == Buying.WhatPaysBackSoonest) return BuyWell(out wait);
        var income = Income;
        var hasSpent = Habits.Buys switch
        {
            Buying.TheDearest => BuyDearest(out wait),
            Buying.WhatIsListed => FollowList(out wait),
            _ => BuyCheapest(out wait),
        };
        if (hasSpent && Income > income * (1 + Visible)) Diary.CountUseful();
        return hasSpent;
    }

    bool BuyWell(out double wait)
    {
        var (balance, income) = (ship.Glints.Get(), Math.Max(Income, 1e-9));
        double Wait(Step step) => Math.Max(0, step.Cost - balance) / income;
        var steps = Rooms.SelectMany(room => Steps(room, income)).OrderBy(step => Wait(step) + step.PaysBack).ToList();
        wait = steps.Where(step => step.Useful).Select(Wait).DefaultIfEmpty(double.MaxValue).Min();
        if (wait == 0) Diary.Gain();
        // A step that pays back before the best one can be paid does not delay it.
        foreach (var step in steps.Where((step, place) => place == 0 || step.PaysBack < Wait(steps[0]) && step.Cost <= balance))
        {
            if (!step.Do()) continue;
            if (step.Useful || Income > income * (1 + Visible)) Diary.CountUseful();
            wait = 0;
            return true;
        }
        return false;
    }

    bool BuyDearest(out double wait)
    {
        var hasSpent = Rooms.Reverse().Any(room => Open(room) || Entrust(room) || Call(room, EchoesToMark(room)));
        wait = hasSpent || !IsSettledIn ? 0 : double.MaxValue;
        return hasSpent;
    }

    /// <summary>All keys for Glints, the cheapest first.</summary>
    IEnumerable<(double Cost, bool IsListed, Func<bool> Press)> Keys()
    {
        var calls = Rooms.Select(room => (Cost: room.IsBought() ? room.GetIncrementGeneratorUnitCost(1, true) : room.costToBuy,
            IsListed: OpenJobs.Any(job => Wants(job, room)), Press: (Func<bool>)(() => Open(room) || Call(room, 1))));
        // A room that could be entrusted has a tag that asks for it, as if it were a job.
        var entrusts = Rooms.Where(MayEntrust).Select(room => (Cost: room.costToAutomate, IsListed: true, Press: (Func<bool>)(() => Entrust(room))));
        return calls.Concat(entrusts).OrderBy(key => key.Cost);
    }

    bool BuyCheapest(out double wait)
    {
        var cheapest = Keys().First();
        wait = SecondsTo(cheapest.Cost);
        return cheapest.Press();
    }

    bool FollowList(out double wait)
    {
        var keys = Keys().ToList();
        var (cost, _, press) = keys.Find(key => key.IsListed) is { Press: not null } listed ? listed : keys[0];
        wait = SecondsTo(cost);
        return press() || keys[0].Cost <= cost * SmallChange && keys[0].Press();
    }

    double SecondsTo(double cost) => Math.Max(0, cost - ship.Glints.Get()) / Math.Max(Income, 1e-9);

    IEnumerable<Step> Steps(IGeneratorEntity room, double income)
    {
        var wanted = OpenJobs.Any(job => Wants(job, room));
        Step To(double cost, double gain, Func<bool> act, double more = 0) =>
            new(cost, wanted || gain > income * Visible, Math.Min((cost + more) / gain, wanted ? WantedPaysBack : double.MaxValue), act);

        if (!room.IsBought())
        {
            // A room is bought for its first mark, not for its first Echo.
            var balance = room.generatorBalanceData;
            var payout = balance.basePayoutAmount * 20;
            ship.Get<IModifierService>().ApplyModifiers<GeneratorPayoutModifierFormula>(room, ref payout, []);
            yield return To(room.costToBuy, payout * 1000 / room.duration, () => Open(room), more: 10 * balance.baseGeneratorUnitCost);
            yield break;
        }
        var (rate, units, missing) = (Rate(room), Echoes(room), EchoesToMark(room));
        var toMark = CostToMark(room);
        yield return To(toMark, rate * (2.0 * (units + missing) / units - 1), () => Call(room, missing));
        yield return To(room.GetIncrementGeneratorUnitCost(1, true), rate / units, () => Call(room, missing));
        // A mark pays Nuts, however little its room earns by now.
        if (IsSettledIn && toMark < income * Patience && units < room.generatorUnitTargetSequence.generatorUnitTargets[^1].generatorUnitAmount)
            yield return new(toMark, true, Patience, () => Call(room, missing));
        // While the player is at the screen, an entrusted room only saves taps. Later it is all that earns between two visits.
        if (MayEntrust(room)) yield return To(room.costToAutomate, IsSettledIn ? Math.Max(rate, income * Visible) * 4 : rate / 4, () => Entrust(room));
    }

    static double CostToMark(IGeneratorEntity room) => room.GetIncrementGeneratorUnitCost(EchoesToMark(room), true);

    /// <summary>Whether more of this room helps an open job.</summary>
    bool Wants(IGoalData goal, IGeneratorEntity room) => goal switch
    {
        BuyGeneratorTypeGoalData buy => buy.generatorId == room.staticDataId,
        GetGeneratorUnitsForGeneratorTypeGoalData bring => bring.generatorId == room.staticDataId,
        GetGeneratorUnitsForAllGeneratorsGoalData all => Echoes(room) < all.amount,
        GetGeneratorUnitsForGeneratorsGoalData some => Echoes(room) < some.amount && Array.IndexOf(Rooms, room) < some.generatorAmount,
        GetTotalGeneratorUnitsGoalData or HitGeneratorUnitTargetsGoalData =>
            room == Rooms.Where(other => other.IsBought()).MinBy(CostToMark) && (IsSettledIn || CostToMark(room) < Income * WantedPaysBack),
        AutomateGeneratorTypeGoalData entrust => entrust.generatorId == room.staticDataId && !room.IsAutomated(),
        AutomateGeneratorsGoalData => !room.IsAutomated(),
        _ => false,
    };

    /// <summary>Two rooms are in view at a time.</summary>
    protected override void GoTo(IGeneratorEntity room)
    {
        var place = Array.IndexOf(Rooms, room) / 2;
        if (place == view) return;
        view = place;
        Pass(Pan);
    }

    // Cards

    /// <summary>Now and then the player opens the screens behind the footer. Once settled in, it stays there until all is done.</summary>
    bool LookAtCards()
    {
        if (Ship.Now < nextLookAtCards) return false;
        var hasActed = OpenBag() || VisitPet() || WatchForNuts() || Swap(IsWelcome) || Improve(NextToImprove) || Shop();
        if (!hasActed || !IsSettledIn) nextLookAtCards = Ship.Now + CardLook;
        return hasActed;
    }

    /// <summary>Nuts are kept for parcels, unless a job asks for a swap.</summary>
    bool IsWelcome(ITrade trade) => trade.inputCurrencyAmount.currencyId != ship.Nuts.staticDataId || OpenJobs.Any(job => job is MakeAnyTradeGoalData or MakeTradeTypeGoalData);

    /// <summary>The card's own copies come first, then Nuts.</summary>
    static IUpgradeRequirement[] Requirements(IUpgradeableCurrency card) => card.GetLevelUpgradeData(card.level)!.upgradeRequirements;
    static bool HasItsCards(IUpgradeableCurrency card) => card.Get() >= Requirements(card)[0].requiredAmount;

    /// <summary>Whether a job or an open room waits for this character.</summary>
    bool IsAwaited(IUpgradeableCurrency card) =>
        OpenJobs.Any(job => job is GetUpgradesForCurrencyTypeGoalData level && level.currencyId == card.staticDataId || job is UpgradeCurrenciesWithTagsGoalData && card.IsCharacter())
        || Rooms.Any(room => room.IsBought() && room.generatorBalanceData.upgradeableCurrencyAutomationRequirements
            .Any(needed => needed.upgradeableCurrencyId == card.staticDataId && needed.upgradeableCurrencyLevel > card.level));

    /// <summary>The card that Nuts are saved for.</summary>
    IUpgradeableCurrency? NextToImprove =>
        Cards.Where(card => HasItsCards(card) && Locks.CanImprove(card)).OrderByDescending(IsAwaited).ThenBy(card => Requirements(card)[1].requiredAmount).FirstOrDefault();

    bool Shop()
    {
        if (!Locks.HasStore) return false;
        var parcels = store.Parcels.ToList();
        // Nuts that a card waits for are kept, but not from the parcel that brings the cook.
        if (!IsSettledIn) return (!Cards.Any(HasItsCards) || !ship.Get<IUpgradeableCurrency>(Ship.Cook).obtained) && Buy(parcels[0]);

        bool IsForNuts(Store.Item item) => item.Cost.currencyId == ship.Nuts.staticDataId;
        bool IsNearlyThere(IUpgradeableCurrency card) => !card.isMaxLevel && Requirements(card)[0].requiredAmount - card.Get() is > 0 and <= 3;
        var collects = OpenJobs.Any(job => job is CollectUpgradeableCurrencyTypeGoalData or CollectCurrenciesWithTagsGoalData);
        return store.Cards.Any(item => ship.Get<IUpgradeableCurrency>(item.Name) is var card && IsAwaited(card) && IsNearlyThere(card) && Buy(item))
            || store.Offers.Any(Buy) || Buy(parcels.Find(parcel => !IsForNuts(parcel)))
            // The later crew is only in the better parcel.
            || (collects || NextToImprove is null) && Buy(parcels.FindLast(IsForNuts));
    }
}
